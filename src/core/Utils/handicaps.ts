import { showErrorAlert } from '@/core/AlertMessage';
import type { UserProfile } from '@/core/UserProfile';

type Value = number | string | null | undefined;

/** The course for which an average score is asked. */
const PAR = 72;
/** What stands in place of a handicap that the server doesn't know; it shows as the highest score there is. */
const UNKNOWN_HANDICAP = 999;
const HIGHEST_SCORE = 127;

const noHandicap: readonly string[] = ['-0.0', '+0.0', '0'];
/** The handicap slider counts from here. */
const SCRATCH = 63;

/** A handicap as golfers write it: one below zero gets a plus. */
export function formatHandicapText<Empty extends Value>(handicap: Empty): string | Empty {
  if (!handicap) return handicap;
  const text = String(handicap);
  return noHandicap.includes(text) ? '0' : text.replace('-', '+');
}

/** The place of a handicap on the handicap slider. */
export function formatHandicapTextNew<Empty extends Value>(handicap: Empty): string | Empty {
  const places = Math.trunc(Number(handicap));
  return !handicap || Number.isNaN(places) ? handicap : String(SCRATCH + places);
}

/** The average score that a `handicap` without the handicap service stands for. */
export function averageScore(handicap: unknown): number {
  const strokes = Number(handicap) || 0;
  return strokes === UNKNOWN_HANDICAP ? HIGHEST_SCORE : Math.round(strokes + PAR);
}

/** Whether the handicap service is in use and knows the golfer whose profile it is. */
export function isHandicapLinked(profile: UserProfile | null | undefined): boolean {
  return profile?.usga_details?.is_connected === true && profile.controls?.usga_settings === 'yes';
}

type Player = {
  /** Of one's own profile it is `isHandicapLinked`. */
  is_connected?: boolean;
  handicap_display?: unknown;
  handicap?: unknown;
};

/** How well somebody plays: the handicap index while the handicap service tells it, else the average score. */
export function playingLevel(player: Player | null | undefined): { isIndex: boolean; figure: string } {
  const index = player?.is_connected === true ? player.handicap_display : undefined;
  if (typeof index === 'string' && index) return { isIndex: true, figure: index };
  return { isIndex: false, figure: String(averageScore(player?.handicap)) };
}

/** What golfers are told when a request to the handicap service ends with one of these; English in every language. */
const handicapServiceMessages: ReadonlyMap<unknown, string> = new Map([
  [400, 'There was an error with your request to the USGA®. Please check the information and try again.'],
  [
    401,
    'We are having trouble connecting to the USGA®. Please check your internet connection or try restarting the app.',
  ],
  [403, 'You do not have permission to access this USGA® resource. Please contact support for further assistance.'],
  [404, 'The requested USGA® resource could not be found. Please contact support for further assistance.'],
  [500, 'There is an issue with the USGA® server. Please try again later.'],
  [502, 'We are experiencing connectivity issues with the USGA®. Please try again later.'],
  [503, 'The USGA® service is currently unavailable. Please try again later.'],
  [504, 'The USGA® server took too long to respond. Please try again later.'],
]);

/** Shows the message for a failed request to the handicap service, or runs `otherwise` when its status has none. */
export function handleResponseCode(status: number | null | undefined, otherwise?: () => unknown): void {
  const message = handicapServiceMessages.get(status);
  if (message) showErrorAlert(message);
  else otherwise?.();
}
