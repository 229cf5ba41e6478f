import { translate } from '@/i18n/Localization';

/** A way to count points; stroke play is always counted beside it. */
export type PointsGame = 'stableford' | 'modified_stableford';

/** The formats that the golf view counts, in the order in which they were chosen: each with handicap and without. */
export function scoringOptions(chosen: readonly PointsGame[]): string[] {
  return ['gross', 'net', ...chosen.flatMap((game) => [`${game}_net`, `${game}_gross`])];
}

/** "STROKE PLAY,STABLEFORD MATCH" */
export function matchCaption(chosen: readonly PointsGame[]): string {
  const games = [
    translate('STROKE PLAY'),
    chosen.includes('stableford') && translate('STABLEFORD'),
    chosen.includes('modified_stableford') && translate('MOD. STABLEFORD'),
  ];
  return `${games.filter(Boolean).join(',')} ${translate('MATCH')}`;
}
