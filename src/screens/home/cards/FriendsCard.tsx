import type { Friend } from '@/store/friends/records';

export type FriendsCardProps = {
  /** The search field has the keyboard: the home's bar makes way for it. */
  onTyping: (isTyping: boolean) => void;
  onOpenProfile: (userId: string) => void;
  /** Asks for the report first where the golfer hasn't been asked. */
  onStartRound: (friend: Friend) => void;
};

/** Three friends, and a search among all. */
export function FriendsCard(_: FriendsCardProps) {
  return null;
}
