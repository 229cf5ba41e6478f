import type { Ref } from 'react';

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

export type UsgaCourseListHandle = {
  /** Finds the tees of a known course without showing the list. */
  loadTeeDetails(courseId: number | string, callback?: (tees: UsgaTeeSet[]) => void): void;
};

type USGACourseListProps = {
  ref?: Ref<UsgaCourseListHandle>;
  visible?: boolean;
  onCourseSelect?: (course: UsgaCourse) => void;
  /** The tees of the chosen course that are rated for the golfer. */
  onCourseTeebox?: (tees: UsgaTeeSet[]) => void;
  /** The list wants to be hidden. */
  onVisible?: (visible: false) => void;
  /** Of the backdrop. */
  backgroundColor?: string;
  opacity?: number;
};

/** Finds a course and its tees at the handicap service. */
export function USGACourseList(_: USGACourseListProps) {
  return null;
}
