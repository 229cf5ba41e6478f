/** The catalogue has no types of clubs: the server sends them in English. */
export const koreanClubTypes: ReadonlyMap<string, string> = new Map([
  ['Driver', '운전사'],
  ['Wood', '목재'],
  ['Iron', '철'],
  ['Wedge', '쐐기'],
  ['Hybrid', '하이브리드'],
  ['Utility', '유틸리티'],
]);
