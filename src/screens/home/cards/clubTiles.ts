import type { GolferClub, RoundSummary } from '@/store/master/records';

/** A club of the golfer's bag; distances in metres. */
export type ClubTile = GolferClub & { average: number; longest: number };

/** The clubs that the golfer carries, in their order. */
export function clubTiles(summary: RoundSummary | null): ClubTile[] {
  const averages = new Map(summary?.myClubDistance?.map(({ _id, distance }) => [_id, distance]));
  return (summary?.allClub ?? [])
    .filter(({ isSelected }) => isSelected)
    .sort((one, other) => one.short_number - other.short_number)
    .map((club) => ({ ...club, average: averages.get(club.clubId) ?? 0, longest: club.user_max_distance ?? 0 }));
}

/** In rows of three. */
export function tileRows(tiles: readonly ClubTile[]): ClubTile[][] {
  return Array.from({ length: Math.ceil(tiles.length / 3) }, (_, row) => tiles.slice(row * 3, row * 3 + 3));
}
