import { createValues } from '@/core/values';
import { deviceState } from '@/device';
import type { JoinDetails } from '@/social/joining/JoinTournament';
import type { TournamentCourse } from '@/store/leaderboard/records';

/** Where the first round of a tournament is played; servers and cards may lack either. */
type Place = Partial<Pick<TournamentCourse, 'courseLatitude' | 'courseLongitude'>>;

type Entry = {
  /**
   * The sheet that shows: the code is checked, asked for, the handicap confirmed, the passcode asked for. The code
   * itself is `tournamentCode` of the device side.
   */
  sheet: 'check' | 'join' | 'handicap' | 'passcode' | null;
  /** The code is known already: it is checked at once. */
  skipCode: boolean;
  /** The code that the server has accepted, and what the tournament asks of the golfer. */
  code: string;
  details: JoinDetails | null;
  /** The round of the tournament that the golfer plays, 1 for the first. */
  roundSequence: number;
  courseLatitude: number;
  courseLongitude: number;
};

/** How far the golfer has got into a tournament. Each entry begins anew, with the first round. */
export const entry = createValues<Entry>(() => ({
  sheet: null,
  skipCode: false,
  code: '',
  details: null,
  roundSequence: 1,
  courseLatitude: 0,
  courseLongitude: 0,
}));

/** How long the sheet or page before has to go, in milliseconds. */
const PAUSE = 800;

let timer: ReturnType<typeof setTimeout> | undefined;

/** Takes the next step after so many milliseconds, unless the golfer has gone elsewhere by then. */
export function takeStep(pause: number, step: () => void): void {
  clearTimeout(timer);
  timer = setTimeout(step, pause);
}

/** Opens the way into a tournament, with `check` for a code that came with a link; `show` false closes it. */
export function openLeaderBoard(show: boolean, check = false, skipCode = false): void {
  if (show) enter(check ? 'check' : 'join', skipCode);
  else if (isAskingForCode()) closeEntry();
}

/** Takes the golfer into the tournament with this code, which is asked for once more unless `skipCode` is true. */
export function joinLeaderBoard(code: string, skipCode: boolean, course?: Place): void {
  deviceState.set('tournamentCode', String(code).trim());
  takeStep(PAUSE, () => enter('join', skipCode, course));
}

/** The way ends, whichever sheet shows. */
export function closeEntry(): void {
  clearTimeout(timer);
  entry.set('sheet', null);
}

function enter(sheet: 'check' | 'join', skipCode: boolean, course?: Place): void {
  clearTimeout(timer);
  entry.set('skipCode', skipCode);
  entry.set('roundSequence', 1);
  entry.set('courseLatitude', Number(course?.courseLatitude) || 0);
  entry.set('courseLongitude', Number(course?.courseLongitude) || 0);
  entry.set('sheet', sheet);
}

function isAskingForCode(): boolean {
  const sheet = entry.get('sheet');
  return sheet === 'check' || sheet === 'join';
}
