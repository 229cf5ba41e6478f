import type { UserProfile } from '@/core/UserProfile';
import { getKoreanText } from '@/core/Utils';
import type { GameType } from '@/store/master/records';

const MOST_VOTES = 3;

/** The ids after a tap on a game; null when there would be too many. Some games can't be given up again. */
export function votesAfter(voted: readonly string[], { _id, short_title }: GameType): readonly string[] | null {
  if (voted.includes(_id)) return short_title?.toUpperCase() === 'D' ? voted : voted.filter((id) => id !== _id);
  return voted.length < MOST_VOTES ? [...voted, _id] : null;
}

/** The first two words, in capitals. */
export function gameTitle({ name }: GameType, profileState: { profileDetails: { data?: UserProfile } | null }): string {
  const words = name.split(' ').slice(0, 2);
  const last = getKoreanText(profileState, words.pop() ?? '');
  return [...words, last].join(' ').toUpperCase();
}
