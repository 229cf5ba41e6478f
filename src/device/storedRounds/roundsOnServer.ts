import { getApi, jsonHeaders } from '@/api/ApiService';
import type { HistoryModel } from '@/device/deviceState';
import type { DeviceRound } from '@/device/storedRounds/deviceRound';
import { makers } from '@/device/storedRounds/shots';
import type { GolfRound, RoundList } from '@/store/master/records';

/**
 * Looks for rounds in the golfer's list; for those that were sent without an answer. One that isn't there for certain
 * counts as missing: better a round twice than none.
 */
export async function findOnServer(
  model: HistoryModel,
  rounds: ReadonlyMap<string, DeviceRound>,
  session: string | null,
): Promise<string[]> {
  try {
    const { data } = await getApi('user-golf-round/list', jsonHeaders(session));
    const listed = (data as RoundList).data.filter(({ round_category }) => round_category === makers[model]);
    return [...rounds].filter(([, round]) => listed.some((other) => isSame(round, other))).map(([id]) => id);
  } catch (error) {
    console.warn('The list of rounds could not be read', error);
    return [];
  }
}

/** What the list holds of a round; the device's time only where the server has kept it. */
type ListedRound = GolfRound & Partial<Pick<DeviceRound, 'timeStamp'>>;

/** Played on the same course at the same time, with the same score on every hole. */
function isSame({ courseId, timeStamp, totalScore, roundData }: DeviceRound, other: ListedRound): boolean {
  const [year, month, day] = timeStamp.split(/[- ]/).map(Number) as [number, number, number];
  // The server may date a round by its arrival, and in another time zone. Without strokes, rounds look all the same.
  const mayBeAtSameTime = totalScore > 0 && Date.parse(other.createdAt) > Date.UTC(2000 + year, month - 1, day - 1);
  return (
    String(other.courseId) === String(courseId) &&
    (other.timeStamp ? other.timeStamp === timeStamp : mayBeAtSameTime) &&
    other.roundData.length === roundData.length &&
    other.roundData.every(({ strokes }, hole) => strokes === roundData[hole]?.strokes)
  );
}
