import type { Flag, GolfRound } from '@/store/master/records';

/** How a person stands to the golfer; absent for a stranger. */
export type FriendStatus = 'friend' | 'request_sent' | 'request_received';

/** A person of the friend lists and of the search. */
export type Friend = {
  /** Names the friendship or the request; for a stranger the person. */
  _id: string;
  user_id?: string;
  name: string;
  phone: string;
  /** A picture path, or "". */
  profile_image: string;
  status?: FriendStatus | '';
  is_user: boolean;
  /** The chat room with this friend, once there is one. */
  chat_room?: string;
  handicap?: number | null;
  /** The handicap service's text; counts only while `is_connected`. */
  handicap_display?: string | null;
  is_connected?: boolean;
  home_course?: string;
  last_round_score?: number;
  /** How many days ago. */
  last_round_played?: number;
  round_count?: number;
};

/** A number of the golfer's phone book. */
export type Contact = {
  /** Digits only. */
  phone: string;
  name: string;
  is_user: boolean;
  status?: FriendStatus | '';
  /** "" for a person without an account. */
  _id?: string;
  profile_image?: string;
};

export type FriendSummary = {
  first_name: string;
  last_name: string;
  profile_image: string;
  handicap: number | null;
  handicap_display: string | null;
  has_handicap: boolean;
  is_connected: boolean;
  courseName: string;
  bestRound: { best_round_course?: string; best_round_par?: number; best_round_score?: number };
  lastRound: { last_round_course?: string; last_round_par?: number; last_round_score?: number };
};

/** One player's part in a group's round. */
export type GroupGame = GolfRound & {
  user_profile: { first_name: string; profile_image: string; is_creator: Flag; is_guest: Flag };
};

/** Where a golfer stands with a group's round to which a code invites. */
export type RoundInvitation = { team_id: string; isJoined: boolean };

/** A hole as played from a tee; what the course data service doesn't know is absent. */
export type TeeHole = { tBoxDistance: number; startLat?: unknown; startLon?: unknown; par?: number; hcp?: number };

/** The tee from which a golfer plays a group's round. */
export type TeeChoice = {
  teeBoxOrder: number;
  teeBox: string;
  holeDetails: TeeHole[];
  gender: string;
  commute: 'WALKING';
};

/** Whether a golfer joins a group's round, and from which tee. */
export type GroupAnswer = { team_id: string; action: boolean } & Partial<TeeChoice>;

export type AppNotification = {
  _id: string;
  notification_type:
    | 'round_request_received'
    | 'tournament_start'
    | 'post_round_notification'
    | 'friend_request_received'
    | 'promo_notification'
    | 'link'
    | 'screen'
    | (string & {});
  title: string;
  /** For "tournament_start" it holds the leaderboard's code. */
  description: string;
  /** The picture of who or what it is about: a path, or "". */
  icon: string;
  createdAt: string;
  isRead: boolean;
  /** The golfer has seen it in the list. */
  isView: boolean;
  /** "high" shows it on the home screens too while unread. */
  priority: string;
  notification_data: {
    team_id?: string;
    round_id?: string;
    /** The post-round report is ready to be looked at; else it can be sent by e-mail. */
    view_now?: boolean;
    /** Names the friend request. */
    friend_id?: string;
    link_ios?: string;
    link_android?: string;
    /** A route's name. */
    screen?: string;
  };
};
