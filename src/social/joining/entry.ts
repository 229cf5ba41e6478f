import { createValues } from '@/core/values';
import { deviceState } from '@/device';
import { pageInFront } from '@/social/useEndWithPage';
import type { TournamentCourse } from '@/store/leaderboard/records';

/** What a tournament asks of the golfer who joins it. */
export type JoinDetails = {
  /** The event gives the golfer the handicap in `tournament_HDCP`; else `HDCP` is a proposal. */
  is_tournament_HDCP: boolean;
  HDCP: number | null;
  tournament_HDCP: number | null;
  passwordRequired: boolean;
  /** "app" for a tournament that was made in the app. */
  createdFrom: string | null;
  /** The round that the golfer chose, 1 for the first; absent where there was no choice. */
  roundSequence?: number;
};

/** Where the first round of a tournament is played; servers and cards may lack either. */
type Place = Partial<Pick<TournamentCourse, 'courseLatitude' | 'courseLongitude'>>;

/** The questions on the way, in their order. */
type Sheet = 'check' | 'join' | 'handicap' | 'confirmation' | 'passcode';

type Entry = {
  /** The page over which the golfer is asked. */
  page: string | undefined;
  sheet: Sheet | null;
  /** The tournament's; at first it may be one to be checked, or to be proposed where the golfer types another. */
  code: string;
  /** The code is known already: it is checked at once. */
  skipCode: boolean;
  /** What the tournament asks of the golfer, once the server has accepted the code. */
  details: JoinDetails | null;
  /** The round of the tournament that the golfer plays, 1 for the first. */
  roundSequence: number;
  courseLatitude: number;
  courseLongitude: number;
};

/** The way into a tournament and how far the golfer has got. A new one ends the one before. */
export const entry = createValues<Entry>(() => ({
  page: undefined,
  sheet: null,
  code: '',
  skipCode: false,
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

/**
 * Opens the way into a tournament, with `check` for a code that came with a link; `show` false closes it. Without a code
 * the golfer is asked for one, and the last one is proposed.
 */
export function openLeaderBoard(
  show: boolean,
  check = false,
  skipCode = false,
  code = deviceState.get('tournamentCode'),
): void {
  const ask = () => entry.set('sheet', check ? 'check' : 'join');
  const isOnTheWay = entry.get('sheet') !== null;
  if (!show) {
    if (isAskingForCode()) closeEntry();
    return;
  }
  begin(code, skipCode);
  if (isOnTheWay) takeStep(PAUSE, ask);
  else ask();
}

/** Takes the golfer into the tournament with this code, which is asked for once more unless `skipCode` is true. */
export function joinLeaderBoard(code: string, skipCode: boolean, course?: Place): void {
  begin(String(code), skipCode, course);
  takeStep(PAUSE, () => entry.set('sheet', 'join'));
}

/** The way ends, whichever sheet shows. */
export function closeEntry(): void {
  clearTimeout(timer);
  entry.set('sheet', null);
}

/** The golfer goes on with this code; `tournamentCode` of the device side only tells of it. */
export function setCode(code: string): void {
  entry.set('code', code.trim());
  deviceState.set('tournamentCode', code.trim());
}

function begin(code: string, skipCode: boolean, course?: Place): void {
  closeEntry();
  entry.set('page', pageInFront());
  setCode(code);
  entry.set('skipCode', skipCode);
  entry.set('roundSequence', 1);
  entry.set('courseLatitude', Number(course?.courseLatitude) || 0);
  entry.set('courseLongitude', Number(course?.courseLongitude) || 0);
}

function isAskingForCode(): boolean {
  const sheet = entry.get('sheet');
  return sheet === 'check' || sheet === 'join';
}
