import { jsonHeaders } from '@/api/ApiService';
import { errorMessage, errorText, RequestError } from '@/api/answers';
import { getApiUSGA } from '@/api/handicapService';
import { showErrorAlert } from '@/core/ToastMessage';
import { handleResponseCode } from '@/core/Utils';

/** A course as the handicap service lists it. */
export type UsgaCourse = {
  CourseID: number;
  CourseName: string;
  State: string;
  FacilityID: number;
  [field: string]: unknown;
};

/** A tee of such a course, with the gender that it is rated for. */
export type UsgaTeeSet = { TeeSetRatingName: string; TeeSetRatingId: number; Gender: 'Male' | 'Female' };

const MOST_COURSES = 50;

/** The courses whose name holds the text; none when the service can't say. */
export async function findCourses(text: string, token: string | null): Promise<UsgaCourse[]> {
  const answer = await askHandicapService<{ courses?: UsgaCourse[] }>(
    `courses/search.json?name=${encodeURIComponent(text)}`,
    token,
  );
  const courses = listOf(answer?.courses).filter(({ CourseID, CourseName }) => CourseID && CourseName);
  return courses.slice(0, MOST_COURSES);
}

/** The tees of a course that are rated for the golfer's gender ("M" or another letter); nothing without an answer. */
export async function findTees(
  courseId: number | string,
  gender: unknown,
  token: string | null,
): Promise<UsgaTeeSet[] | undefined> {
  const path = `courses/${encodeURIComponent(courseId)}/tee_set_ratings.json`;
  const answer = await askHandicapService<{ TeeSets?: UsgaTeeSet[] }>(path, token);
  const teeSets = listOf(answer?.TeeSets);
  if (!teeSets.length) return undefined;
  const wanted = gender === 'M' ? 'Male' : 'Female';
  return teeSets
    .filter(({ Gender }) => !gender || Gender === wanted)
    .map(({ TeeSetRatingName, TeeSetRatingId, Gender }) => ({ TeeSetRatingName, TeeSetRatingId, Gender }));
}

/** Whatever the service puts in a list's place. */
function listOf<Entry>(answered: Entry[] | undefined): Entry[] {
  return Array.isArray(answered) ? answered.filter(Boolean) : [];
}

/** What the service answers; null when it doesn't tell, of which the golfer hears. */
export async function askHandicapService<Data>(path: string, token: string | null): Promise<Data | null> {
  try {
    const { status, data } = await getApiUSGA(path, jsonHeaders(token));
    if (status === undefined) showErrorAlert(errorMessage(data));
    // Text is a web page, such as that of a hotel's network.
    return status !== undefined && typeof data === 'object' ? (data as Data | null) : null;
  } catch (error) {
    const status = error instanceof RequestError ? error.response?.status : undefined;
    const wordOf = (refusal: unknown) => errorText(refusal, 'error');
    handleResponseCode(status, () => showErrorAlert(errorMessage(error, wordOf)));
    return null;
  }
}
