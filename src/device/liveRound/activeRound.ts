import dayjs from 'dayjs';
import type { CourseInfo } from '@/device/courses/courseInfo';
import type { LiveHole } from '@/device/liveRound/holeFrame';
import type { StartRoundData } from '@/device/liveRound/roundFrame';
import type { LiveShot } from '@/device/liveRound/shotFrame';
import type { getTeeBox } from '@/device/liveRound/teeBox';
import { deviceHole, drivesOf, figuresOf } from '@/device/storedRounds/deviceRound';
import type { GolferClub } from '@/store/master/records';

/** What a Kestrin+ has told of the round that runs on it. */
export type LiveRound = {
  roundId: number;
  holeNumber: number;
  holes: readonly LiveHole[];
  shots: readonly LiveShot[];
};

type Surroundings = {
  course: CourseInfo;
  /** What the watch told when the round began; null when the app wasn't there. */
  start: StartRoundData | null;
  tee: Awaited<ReturnType<typeof getTeeBox>>;
  clubs: readonly GolferClub[];
};

export type ActiveRound = ReturnType<typeof activeRound>;

const WALKING = 2;
const missingHole = { par: 0, hcp: 0, strokes: 0, putts: 0, drive: 0, approach: 0 };

/** The round as the server and the golf view take it. */
export function activeRound(
  { roundId, holeNumber, holes, shots }: LiveRound,
  { course, start, tee, clubs }: Surroundings,
) {
  const roundData = holeNumbers(holes, holeNumber).map((number) => {
    const hole = holes.find((told) => told.hole === number) ?? missingHole;
    const positions = shots.filter((shot) => shot.hole === number);
    return deviceHole(hole, number, positions, 'kestrin_plus', clubs);
  });
  return {
    teeBox: tee?.teeBox ?? '',
    ...(tee && { gender: tee.gender, displayOrder: tee.teeBoxOrder }),
    teeBoxLongitude: '0',
    teeBoxLatitude: '0',
    roundType: '',
    totalTime: 0,
    ...drivesOf(roundData),
    commute: start?.drivingOrWalking === WALKING ? 'WALKING' : 'DRIVING',
    kestrin_round_id: roundId,
    finishScorecard: true,
    isRoundComplete: roundData.every(({ isCompleted }) => isCompleted),
    isRoundSave: false,
    clubData: {},
    round_category: 'kestrin+',
    ...figuresOf(roundData),
    timeStamp: dayjs().format('DD-MM-YY h:mm:ss:SSS'),
    ...course,
    roundData,
  };
}

/** The numbers of a round's holes, of which the watch may not have told all. A round may be the second nine, from 10 on. */
function holeNumbers(holes: readonly LiveHole[], holeNumber: number): number[] {
  const numbers = new Set(holes.map(({ hole }) => hole));
  const nine = Math.max(...numbers) > holeNumber ? Math.floor((Math.min(...numbers) - 1) / 9) : 0;
  for (let number = 9 * nine + 1; numbers.size < holeNumber; number++) numbers.add(number);
  return [...numbers].sort((one, other) => one - other);
}
