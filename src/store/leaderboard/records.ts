import type { HoleResult, RoundHole } from '@/store/master/records';

export type ScoringFormat =
  | 'gross'
  | 'net'
  | 'skins_net'
  | 'skins_bob'
  | 'stableford_net'
  | 'stableford_gross'
  | 'modified_stableford_net'
  | 'modified_stableford_gross';
export type PointsFormat = Extract<ScoringFormat, `${string}stableford${string}`>;

export type ScoringOption = { _id?: string; label: string; slug: ScoringFormat };

/** One round of a leaderboard: the course and the tee. */
export type TournamentCourse = {
  _id?: string;
  courseId: string;
  courseName: string;
  courseCity: string;
  courseState: string;
  courseCountry: string;
  courseLatitude: number;
  courseLongitude: number;
  totalHoles: number;
  /** 1 for the first round. */
  round_sequence: number;
  /** The tee's name. */
  startTBox: string;
  gender: string;
  /** "FRONT 9", "BACK 9", or "" for all holes. */
  roundType: string;
  isActive: boolean;
  /** 1 for the first of the course's tees, 3 for the last, 2 for any other. */
  teeBoxPos: number;
  teeBoxList: unknown[];
  /** Longitude first. */
  courseLocation: { type: 'Point'; coordinates: [number, number] };
};

/** Where a player stands; scores are over or under par. */
export type Standing = {
  TOT: number;
  netTOT: number;
  /** Holes played of the round that the player is on. */
  thru: number;
  total_playedHoles: number;
  total_scoring_value: Partial<Record<PointsFormat, number>>;
};

/** A hole with the score after handicap strokes and the points that it brings. */
export type TournamentHole = RoundHole & {
  net_strokes: number;
  scoring_value: Partial<Record<PointsFormat, number>>;
} & { [Result in Exclude<HoleResult, 'bogey'> as `net_user_${Result}`]: boolean };

export type TournamentRound = {
  _id: string;
  userId: string;
  tournament_id: string;
  /** The `round_sequence` of the leaderboard's round. */
  tournament_round_sequence: number;
  roundType: string;
  totalHoles: number;
  playedHoles: number;
  /** All holes of the course, in both. */
  roundData?: TournamentHole[];
  hole_data?: TournamentHole[];
  [field: string]: unknown;
};

export type TournamentMember = {
  /** The golfer's id, here and in `user_id`. */
  _id: string;
  user_id: string;
  first_name: string;
  last_name: string;
  member_image: string;
  profile_image: string;
  phone: string;
  team_name: string;
  joined_status: boolean;
  /** False while the invitation is open. */
  has_accepted: boolean;
  /** Counts in the standings. */
  active: boolean;
  is_tournament_HDCP: boolean;
  /** Absent before the first score. */
  pos_data?: Standing;
  rounds: TournamentRound[];
};

/** A leaderboard. */
export type Tournament = {
  _id: string;
  tournament_name: string;
  /** The first and the last day of play, as ISO texts. */
  start_dt: string;
  end_dt: string;
  course_info: TournamentCourse[];
  scoring_options: ScoringOption[];
  noOfPlayers: string | number;
  /** "" for none. */
  passcode: string;
  /** With this golfers join. */
  invitation_code: string;
  /** A PNG picture as a data address. */
  qr_code: string;
  /** The links into the app and to the public page. */
  invitation_url: string;
  public_url: string;
  /** The host. */
  admin_details: { _id: string; full_name: string; profile_image: string };
  members: TournamentMember[];
  /** Told by the upcoming list: it is being played now. */
  isLive?: boolean;
  loading?: boolean;
};

export type NewTournament = Pick<
  Tournament,
  'tournament_name' | 'start_dt' | 'end_dt' | 'scoring_options' | 'passcode' | 'course_info'
> & { noOfPlayers: string };

/** "individual" lists the golfer's own; the others go by the position, where one is known. */
export type TournamentQuery<Type extends string> = { type: Type; latitude?: number; longitude?: number };

/** A friend by id, or a phone contact with "" for what isn't known. */
export type TournamentInvitation = { tournament_id: string } & (
  | { exMember: string; member?: undefined }
  | { member: { name: string; phone: string; country_code: string }; exMember?: undefined }
);
