import type { UserProfile } from '@/core/UserProfile';

const koreanClubTypes: ReadonlyMap<string, string> = new Map([
  ['Driver', '운전사'],
  ['Wood', '목재'],
  ['Iron', '철'],
  ['Wedge', '쐐기'],
  ['Hybrid', '하이브리드'],
  ['Utility', '유틸리티'],
]);

/** The type of a club in the profile's language, where that is Korean. */
export function getKoreanText(
  profileState: { profileDetails: { data?: UserProfile } | null } | null | undefined,
  clubType: string,
): string {
  const inKorean = profileState?.profileDetails?.data?.language === 'ko-US';
  return (inKorean && koreanClubTypes.get(clubType)) || clubType;
}
