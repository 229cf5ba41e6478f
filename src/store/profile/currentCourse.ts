import type { Course } from '@/core/defaultCourse';
import { run, useRunValue } from '@/core/run';
import { distance, getCourseHome, standInCourse } from '@/core/Utils';
import type { Store } from '@/store';
import { useAppSelector } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';

/*
 * The current course: `useCurrentCourse` tells it and `changeCurrentCourse` changes it, for every page. The other
 * courses here are exceptions, each for the pages that its comment names.
 */

type Position = Parameters<typeof getCourseHome>[4];

/**
 * The course that the golfer plays next, and how many miles away it is; 0 while that isn't known. `here` is where the
 * phone is, and `isLooking` tells that a first look for it still runs.
 */
export function useCurrentCourse(here: Position, isLooking = false): { course: Course | null; distance: string | 0 } {
  const { profile, selected, nearby, last } = useCourses();
  const course = getCourseHome(profile, selected, nearby, isLooking, here, last);
  const miles = distance(here?.latitude, here?.longitude, course?.latitude, course?.longitude);
  return { course, distance: isLooking ? 0 : miles };
}

/** Makes a course the current one. A record without a name is none to play on, and changes nothing. */
export function changeCurrentCourse(dispatch: Store['dispatch'], course: Course): void {
  if (!course.courseName) return;
  setStandInCourse(course);
  dispatch(profileActions.setSelectedCourse(course));
}

/** For bets and problem reports: the home course counts however far away the golfer is. */
export function useCourseAtAnyDistance(): Course | null {
  const { profile, selected, nearby, last } = useCourses();
  return getCourseHome(profile, selected, nearby, false, null, last);
}

/** For the town under the golfer's name in the menu: neither the home course nor the built-in one tells it. */
export function useCourseBesidesHome(): Course | null {
  const { selected, nearby } = useCourses();
  return selected ?? nearby;
}

/** For the choice of a home course: the one there is, else one that it could be, whatever is played just now. */
export function useHomeCandidate(isLooking: boolean): Course | null {
  const { profile, nearby, last } = useCourses();
  return getCourseHome(profile, null, nearby, isLooking && !profile?.id_course, null, last);
}

/** What a page calls a course; that of the course that stands in where it has no name, or where there is none. */
export function useCourseName(course: Course | null | undefined): string | undefined {
  const { profile, last } = useCourses();
  return course?.courseName || standInCourse(profile, last)?.courseName;
}

/** For a course that the golfer found but hasn't decided for: it shows only where no other is known. */
export function setStandInCourse(course: Course): void {
  run.set('selectedCourse', course);
}

function useCourses() {
  return {
    profile: useAppSelector((state) => state.ProfileReducer.profileDetails?.data),
    selected: useAppSelector((state) => state.ProfileReducer.selectedCourseResponse),
    nearby: useAppSelector((state) => state.ProfileReducer.nearByCourseResponse),
    last: useRunValue('selectedCourse'),
  };
}
