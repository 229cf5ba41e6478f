import type { UserProfile } from '@/core/UserProfile';

/** The course for which an average score is asked. */
const PAR = 72;
/** What stands in place of a handicap that the server doesn't know; it shows as the highest score there is. */
const UNKNOWN_HANDICAP = 999;
const HIGHEST_SCORE = 127;

type Named = { first_name?: unknown; last_name?: unknown };

export function fullName(person: Named | UserProfile | null | undefined): string {
  return [person?.first_name, person?.last_name].filter(Boolean).join(' ');
}

/** A text of more than `most` characters ends in dots after the first `kept`. */
export function shorten(text: string | null | undefined, most: number, kept = most): string {
  // By whole characters: half an emoji shows as a box.
  const characters = [...(text ?? '')];
  return characters.length > most ? `${characters.slice(0, kept).join('')}...` : characters.join('');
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

/** Whether the golfer reads distances in yards, else in metres. */
export function readsYards(profile: UserProfile | null | undefined): boolean {
  return (profile?.customize_settings as { metrics?: string } | undefined)?.metrics === 'yards';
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
