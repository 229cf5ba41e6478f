import type { UserProfile } from '@/core/UserProfile';
import { koreanClubTypes } from '@/i18n/koreanClubTypes';

type Value = number | string | null | undefined;

/** A score to par: above par with a plus, and with `cap` never above "+99". */
export function getParValue<Score extends Value>(score: Score, cap = false): string | Score {
  if (!(Number(score) > 0)) return score;
  return cap && Number(score) > 99 ? '+99' : `+${score}`;
}

/** In whole percent, as golfers read them at arm's length. */
export function getPercentageValue(value: Value, placeholder = '-'): string {
  const percent = Math.round(Number(value));
  return percent ? `${percent}%` : placeholder;
}

/** The duration of a round: "45 mins", "1 hr", "2 hrs 5 mins". */
export function minutesToHours(minutes: number | null | undefined): string {
  if (!minutes) return '-';
  const hours = Math.floor(minutes / 60);
  const rest = minutes % 60;
  const hoursText = `${hours} ${hours === 1 ? 'hr' : 'hrs'}`;
  const restText = `${rest} ${rest <= 1 ? 'min' : 'mins'}`;
  if (hours === 0) return restText;
  return rest === 0 ? hoursText : `${hoursText} ${restText}`;
}

/** The type of a club in the profile's language, where that is Korean. */
export function getKoreanText(
  profileState: { profileDetails: { data?: UserProfile } | null } | null | undefined,
  clubType: string,
): string {
  const inKorean = profileState?.profileDetails?.data?.language === 'ko-US';
  return (inKorean && koreanClubTypes.get(clubType)) || clubType;
}

/** A code as its field takes it, which has no blanks: they come along where it is pasted from a message. */
export const enteredCode = (text: string, mostLetters?: number) => text.replace(/\s/g, '').slice(0, mostLetters);
