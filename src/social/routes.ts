import type { Pages } from '@/core/navigation';
import type { PushMessage } from '@/native/push/types';
import type { ChatRoom } from '@/store/chat/records';

export type FriendsTab = 'contacts' | 'invite_friend' | 'my_friends' | 'friend_request' | 'block_friends';

/** Who has been invited to a leaderboard: golfers by id, others by phone number, and the ids by number. */
export type InvitedPlayers = { members: string[]; users: string[]; combineusers: Record<string, string> };

type SocialRoutes = {
  /**
   * `txt` is a tab's name as it shows. `viewMode` has the golfer choose who plays a round; `onlyInvite` invites to the
   * leaderboard `tournament_id`, and `callback` then hears of each change.
   */
  Friends:
    | {
        activeTab?: FriendsTab;
        tabDisplay?: { id: FriendsTab; txt: string }[];
        viewMode?: 'add_friend' | 'invite_friend';
        onlyInvite?: boolean;
        tournament_id?: string;
        leaderboardusers?: Partial<InvitedPlayers>;
        callback?: (invited: InvitedPlayers) => void;
      }
    | undefined;
  /** `data` is the push message that led here. */
  ListMessage: { data?: PushMessage } | undefined;
  /** A room or, where only that is known, its id. */
  ChatScreen: { _data: ChatRoom | string };
};

declare global {
  namespace ReactNavigation {
    interface RootParamList extends SocialRoutes {}
  }
}

export const socialRoutes: Pages<SocialRoutes> = {
  Friends: () => import('@/social/friends/Friends'),
  ListMessage: () => import('@/social/chat/ListMessage'),
  ChatScreen: () => import('@/social/chat/ChatScreen'),
};
