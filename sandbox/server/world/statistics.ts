/*
 * Derives statistics from a golfer's rounds anew on every call and stores nothing. Directions,
 * results and drives count the holes of all rounds, even unfinished ones, while average and best
 * scores come from finished rounds of comparable length. Resets hide older rounds from the
 * distances without deleting them, by comparing savedAt with the reset.
 */
import type { GolferClub, RoundAnalytics, RoundShot, RoundStatistics } from '@/store/master/records';
import { clubs } from './clubs';
import type { Golfer } from './golfers';
import { averageOf, countResults, directionsOf, drivesOf, type WorldRound } from './rounds';

/**
 * Sorts a copy, as sort would reorder the golfer's own list. ISO times compare as text in order of
 * time.
 */
export const latestFirst = (rounds: WorldRound[]) =>
  [...rounds].sort((one, other) => other.createdAt.localeCompare(one.createdAt));

export const finishedRounds = (rounds: WorldRound[]) => rounds.filter(({ isRoundComplete }) => isRoundComplete);

/** The rounds whose scores compare: the finished ones of eighteen holes, or of nine where there are no others. */
function comparable(rounds: WorldRound[]): WorldRound[] {
  // One finished round of 90 over eighteen holes outranks three of 45 over nine: those would
  // otherwise win as best and pull the average down.
  const finished = finishedRounds(rounds);
  const long = finished.filter(({ totalHoles }) => totalHoles > 9);
  return long.length ? long : finished;
}

export function statisticsOf({ rounds, resets }: Golfer): RoundStatistics {
  const holes = rounds.flatMap(({ roundData }) => roundData);
  const compared = comparable(rounds);
  // The last round may be a nine, even where comparable leaves nines out.
  const [last] = latestFirst(finishedRounds(rounds));
  const [best] = [...compared].sort((one, other) => one.totalScore - other.totalScore);
  // Drives count from unfinished rounds too; a round saved exactly at the reset is already too
  // old.
  const [longest] = rounds
    .filter(({ savedAt }) => savedAt > resets.longestDrive)
    .sort((one, other) => other.longest_drive - one.longest_drive);
  return {
    ...directionsOf(holes),
    ...countResults(holes),
    bestRound: best?.totalScore ?? 0,
    bestRoundHole: best?.totalHoles ?? 0,
    avgBestPar: best?.AverageScore ?? 0,
    lastRound: last?.totalScore ?? 0,
    lastRoundHole: last?.totalHoles ?? 0,
    LastPar: last?.AverageScore ?? 0,
    avgScore: Math.round(averageOf(compared.map(({ totalScore }) => totalScore))),
    avgbestPar: Math.round(averageOf(compared.map(({ AverageScore }) => AverageScore))),
    longest_drive: longest?.longest_drive ?? 0,
    longest_drive_course: longest?.courseName ?? '',
  };
}

export function analyticsOf({ rounds }: Golfer): RoundAnalytics {
  const holes = rounds.flatMap(({ roundData }) => roundData);
  const compared = comparable(rounds);
  const { total_fairwayCenter, approach_position_green_percentage } = directionsOf(holes);
  const toTenths = (value: number) => Math.round(value * 10) / 10;
  return {
    driving_distance: toTenths(averageOf(drivesOf(holes))),
    fairway_hit: total_fairwayCenter,
    greens_in_regulation: Number(approach_position_green_percentage),
    putts_per_round: toTenths(averageOf(compared.map(({ totalPutts }) => totalPutts))),
    avg_score: toTenths(averageOf(compared.map(({ totalScore }) => totalScore))),
  };
}

/** All clubs with the longest that the golfer has measured with each. */
export function golferClubs(golfer: Golfer): GolferClub[] {
  const bag = golfer.profile.selected_golfclub_ids as { clubId: string }[];
  // The 0 stands for a club without shots, where Math.max alone would give -Infinity.
  return clubs.map(({ _id, ...club }) => ({
    ...club,
    clubId: _id,
    isSelected: bag.some(({ clubId }) => clubId === _id),
    user_max_distance: Math.max(0, ...shotsWith(_id, golfer, 'longest').map(({ distance }) => distance)),
  }));
}

/** The average distance that the golfer has measured with each club. */
export function clubDistances(golfer: Golfer): { _id: string; distance: number }[] {
  // Clubs without shots are left out here instead of listed with 0, so averageOf never gets an
  // empty list.
  return clubs.flatMap(({ _id }) => {
    const shots = shotsWith(_id, golfer, 'average');
    return shots.length ? [{ _id, distance: Math.round(averageOf(shots.map(({ distance }) => distance))) }] : [];
  });
}

function shotsWith(club: string, { rounds, resets }: Golfer, use: 'average' | 'longest'): RoundShot[] {
  // Each club has one reset per use, so clearing its average keeps its longest. The round's
  // savedAt decides, so a round counts with all its shots of the club or none.
  const since = resets[use][club] ?? '';
  return rounds
    .filter(({ savedAt }) => savedAt > since)
    .flatMap(({ roundData }) => roundData.flatMap(({ allShots }) => allShots))
    .filter(({ clubId }) => clubId === club);
}
