import { postApiGolf } from '@/api/courseData';
import { showErrorAlert } from '@/core/ToastMessage';
import { translate } from '@/i18n/Localization';

/** A tee box as the course data service lists it. */
export type CourseTee = {
  teeName: string;
  /** Six hexadecimal digits without "#". */
  teeColorValue: string;
  /** The service's number for it. */
  displayOrder: number;
  /** "wmn" for a women's tee. */
  gender: string;
  /** The length of each hole that it covers. */
  ydsHole?: readonly number[];
};

export type CourseTees = {
  tees: readonly CourseTee[];
  /** Of the whole course. */
  holeCount: number;
};

/** The tees of a course; null when the service doesn't tell, of which the golfer hears. */
export async function courseTees(id_course: string): Promise<CourseTees | null> {
  const answer = await postApiGolf('CourseTeeDetails', { id_course, detailLevel: '2' }).catch(() => null);
  const { teesList, courseNumHoles } = (answer?.data ?? {}) as { teesList?: unknown; courseNumHoles?: unknown };
  if (Array.isArray(teesList)) return { tees: teesList, holeCount: Number(courseNumHoles) || 18 };
  showErrorAlert(translate(answer?.status ? 'no record found' : 'please connect with nternet'));
  return null;
}

/** Where a tee stands, as the golf view and leaderboards have it: 1 for the first, 3 for the last, 2 in between. */
export function teePosition(tee: CourseTee, tees: readonly CourseTee[]): 1 | 2 | 3 {
  if (tee === tees[0]) return 1;
  return tee === tees.at(-1) ? 3 : 2;
}
