import type { UserProfile } from '@/core/UserProfile';
import type { NewRound } from '@/native/golfView/types';
import { askHandicapService, type UsgaCourse, type UsgaTeeSet } from '@/screens/handicap/courseCatalogue';

export type HoleNumber = 18 | 9;
/** Played at home, away or in a competition. */
export type ScoreType = 'H' | 'A' | 'T';

/** What the golfer has chosen for the handicap service. */
export type PostingChoices = {
  /** The round is to be posted. */
  isWanted: boolean;
  holes: HoleNumber | null;
  course: UsgaCourse | null;
  /** Of the course, those rated for the golfer. */
  teeSets: readonly UsgaTeeSet[];
  teeSet: UsgaTeeSet | null;
  scoreType: ScoreType | null;
  /** Each hole's place by difficulty from the chosen tees, once the service has told. */
  allocations: readonly number[] | null;
};

export const nothingChosen: PostingChoices = {
  isWanted: false,
  holes: null,
  course: null,
  teeSets: [],
  teeSet: null,
  scoreType: null,
  allocations: null,
};

/** Whether all is chosen that a round can't be posted without. */
export const isComplete = ({ holes, teeSet, scoreType }: PostingChoices) => Boolean(holes && teeSet && scoreType);

/** How the round on a course goes to the handicap service; null when it doesn't. */
export function postingOf(
  { isWanted, holes, course, teeSet, scoreType, allocations }: PostingChoices,
  profile: UserProfile | null | undefined,
  igolfCourseId: string | undefined,
): NewRound['posting'] {
  if (!isWanted || !holes || !teeSet || !scoreType) return null;
  const { gender, ghin } = profile?.usga_details ?? {};
  return {
    details: {
      courseId: String(course?.CourseID ?? ''),
      igolfCourseId,
      course_name: course?.CourseName ?? '',
      state: course?.State ?? '',
      facility_id: String(course?.FacilityID ?? ''),
      teeSetId: String(teeSet.TeeSetRatingId),
      scoreType,
      gender: gender || 'M',
      golferId: String(ghin ?? ''),
      USGA_HOLE_COUNT: holes,
    },
    allocations,
  };
}

type RatedTeeSet = { TeeSetRatingId: number; HolesNumber?: number; Holes?: { Allocation: number }[] };

/** The tee sets of a course with their holes; null when the service doesn't tell, of which the golfer hears. */
export async function ratedTeeSets(courseId: number, token: string | null): Promise<RatedTeeSet[] | null> {
  const path = `courses/${encodeURIComponent(courseId)}.json`;
  const answer = await askHandicapService<{ TeeSets?: RatedTeeSet[] }>(path, token);
  return Array.isArray(answer?.TeeSets) ? answer.TeeSets : null;
}

/** A course of fewer holes than this can't be posted on. */
const FEWEST_HOLES = 9;

/** What is wrong with a course for a round of so many holes. */
export function complaintAboutCourse([teeSet]: readonly RatedTeeSet[], holes: HoleNumber | null): string | undefined {
  const count = Number(teeSet?.HolesNumber) || 0;
  if (count >= FEWEST_HOLES) return undefined;
  return `You are playing for ${holes} holes course, But you have selected a ${count || '-'} holes course. Please select a ${holes} holes course and continue.`;
}

export function allocationsFrom(teeSets: readonly RatedTeeSet[], teeSet: UsgaTeeSet | null): readonly number[] | null {
  const rated = teeSets.find(({ TeeSetRatingId }) => TeeSetRatingId === teeSet?.TeeSetRatingId);
  return rated?.Holes?.map(({ Allocation }) => Allocation) ?? null;
}
