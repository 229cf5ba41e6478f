import type { Phrase } from '@/i18n/Localization';

/** Which holes of the course are played. */
export type Holes = {
  /** Only nine of them. */
  isNineHole: boolean;
  firstHole: 1 | 10;
};

export const wholeCourse: Holes = { isNineHole: false, firstHole: 1 };
export const frontNine: Holes = { isNineHole: true, firstHole: 1 };

/** The holes for which a round is posted to the handicap service; 0 when it isn't. */
type Posted = number;

/** What becomes of the choice when the course's number of holes is known anew, or how the round is posted. */
export function holesFor(chosen: Holes, posted: Posted, holeCount: number, formerCount = holeCount): Holes {
  if (posted === 9) return frontNine;
  if (posted > 0) return { isNineHole: chosen.isNineHole && holeCount <= 9, firstHole: 1 };
  if (holeCount <= 9) return frontNine;
  // The nine holes weren't chosen: the course before had no more.
  return formerCount <= 9 ? wholeCourse : chosen;
}

/** What there is to choose beside eighteen or nine holes: where to begin, or another nine to go on with. */
export function furtherChoice(posted: Posted, layoutHoles: unknown): 'nines' | 'secondCourse' | null {
  const holes = Number(layoutHoles);
  if (posted === 9) return holes === 18 ? 'nines' : null;
  return holes === 9 ? 'secondCourse' : 'nines';
}

type Choices = { course: unknown; tee: unknown; secondCourse: unknown; layoutHoles: unknown; posted: Posted };

/** What keeps the round from beginning. */
export function complaintAboutRound({ course, tee, secondCourse, layoutHoles, posted }: Choices): Phrase | undefined {
  if (!course) return 'please select course first';
  if (!tee) return 'Please select Teebox';
  const needsSecond = posted === 18 && Number(layoutHoles) === 9;
  return needsSecond && !secondCourse ? 'Please select the combine course' : undefined;
}
