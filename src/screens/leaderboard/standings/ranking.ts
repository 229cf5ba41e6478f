import { compareValues, offeredFormats, standingValue } from '@/screens/leaderboard/standings/scoringFormats';
import type { Tournament, TournamentMember } from '@/store/leaderboard/records';

/** A player with the place: 3, or "T3" where several share it. */
export type RankedMember = TournamentMember & { pos: number | string };

/** Hands over the standings in one scoring format. Without a leaderboard the caller keeps what it had. */
export function leaderBoardCalculation(
  tournament: Pick<Tournament, 'members'> | null | undefined,
  format: string,
  receive: (ranked: RankedMember[]) => void,
): void {
  if (!tournament) return;
  const sorted = (tournament.members ?? [])
    .filter(({ active }) => active)
    .sort((one, other) => compareMembers(one, other, format));
  receive(withPlaces(sorted, format));
}

/** The same, for a caller that keeps nothing. */
export function standingsOf(tournament: Pick<Tournament, 'members'> | null | undefined, format: string) {
  let standings: RankedMember[] = [];
  leaderBoardCalculation(tournament, format, (ranked) => {
    standings = ranked;
  });
  return standings;
}

function compareMembers(one: TournamentMember, other: TournamentMember, format: string): number {
  return (
    Number(Boolean(other.joined_status)) - Number(Boolean(one.joined_status)) ||
    Number(hasPlayed(other)) - Number(hasPlayed(one)) ||
    compareStandings(standingValue(one, format), standingValue(other, format), format)
  );
}

const hasPlayed = ({ pos_data }: TournamentMember) => Boolean(pos_data?.total_playedHoles);

/** Those without a value come last: between the others they would part what belongs in order. */
function compareStandings(one: number | undefined, other: number | undefined, format: string): number {
  if (one === undefined || other === undefined) return Number(one === undefined) - Number(other === undefined);
  return compareValues(format, one, other);
}

function withPlaces(sorted: TournamentMember[], format: string): RankedMember[] {
  const sharesPlaces = offeredFormats.some(({ slug }) => slug === format);
  const value = (member: TournamentMember | undefined) => member && standingValue(member, format);
  /** The position that each member's place counts from. */
  const firsts: number[] = [];
  for (const [index, member] of sorted.entries()) {
    const isShared = index > 0 && sharesPlaces && value(member) === value(sorted[index - 1]);
    firsts.push(isShared ? (firsts[index - 1] as number) : index + 1);
  }
  return sorted.map((member, index) => {
    const first = firsts[index] as number;
    const isShared = first !== index + 1 || firsts[index + 1] === first;
    return { ...member, pos: isShared ? `T${first}` : first };
  });
}
