import { getParValue } from '@/core/Utils';
import type { PointsFormat, ScoringFormat, TournamentMember } from '@/store/leaderboard/records';

/** The formats that hosts choose from, in the order of their buttons, with the label that goes to the server. */
export const offeredFormats: readonly { slug: ScoringFormat; label: string; button: string }[] = [
  { slug: 'gross', label: 'Gross', button: 'GROSS' },
  { slug: 'net', label: 'Net', button: 'NET' },
  { slug: 'stableford_net', label: 'Stableford Net', button: 'STABLEFORD NET' },
  { slug: 'stableford_gross', label: 'Stableford Gross', button: 'STABLEFORD GROSS' },
  { slug: 'modified_stableford_net', label: 'Modified Stableford Net', button: 'MOD. STABLEFORD NET' },
  { slug: 'modified_stableford_gross', label: 'Modified Stableford Gross', button: 'MOD. STABLEFORD GROSS' },
];

/** These two come and go as a pair; no button makes them. */
export const skinsFormats: readonly { slug: ScoringFormat; label: string }[] = [
  { slug: 'skins_net', label: 'Skins Net' },
  { slug: 'skins_bob', label: 'Skins Bob' },
];

const isPoints = (format: string): format is PointsFormat => format.includes('stableford');

/** Whether holes bring points, beside their strokes. */
export const showsPoints = (format: string) => format !== 'gross' && format !== 'net';

/** What heads the column of scores. */
export const scoreHeading = (format: string) => (showsPoints(format) ? 'PTS' : 'TOT');

/** Whether the holes show the strokes as played, and not after the handicap's. */
export const showsGross = (format: string) => format.endsWith('gross');

/** The number that a format ranks a player by; none before the first score, and for skins. */
export function standingValue({ pos_data: standing }: TournamentMember, format: string): number | undefined {
  const value = isPoints(format)
    ? standing?.total_scoring_value?.[format]
    : { gross: standing?.TOT, net: standing?.netTOT }[format];
  return value ?? undefined;
}

/** The same as the standings write it: "E" for level par, "-" before the first hole. */
export function standingText(member: TournamentMember, format: string): string {
  const value = standingValue(member, format);
  if (value === undefined || (value === 0 && !member.pos_data?.thru)) return '-';
  if (isPoints(format)) return String(value);
  return value === 0 ? 'E' : String(getParValue(value));
}

/** Below zero when the first of two values is the better one: few strokes, many points. */
export const compareValues = (format: string, one: number, other: number) =>
  isPoints(format) ? other - one : one - other;
