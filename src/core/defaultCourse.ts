import deployment from '@/deployment';

/** Who and where a course is, as the course data service lists it. */
export type CourseIdentity = {
  id_course: string;
  courseName: string;
  latitude: number;
  longitude: number;
  address1: string;
  address2: string;
  city: string;
  zipCode: string;
  stateFull: string;
  stateShort: string;
  id_state: number;
  otherState: string;
  countryFull: string;
  countryShort: string;
  id_country: number;
  email: string;
};

/** A course record as the course data service lists it; `isDefault` marks the built-in one. */
export type Course = Partial<CourseIdentity> & {
  id_course: string;
  courseName: string;
  layoutName?: string;
  layoutTotalHoles?: number;
  layoutHoles?: number;
  isDefault?: boolean;
  [field: string]: unknown;
};

/** Stands in wherever a course is shown before the golfer has chosen one. */
export function builtInCourse(): Course {
  return {
    favoriteCourse: 0,
    classification: 'public',
    conditionRating: 5,
    recommendRating: 5,
    syncOutputAvailable: 1,
    scorecardAvailable: 1,
    gpsAvailable: 1,
    teeTimesAvailable: 1,
    vectorAvailable: 1,
    active: 1,
    id_language: 1,
    layoutName: '18 Hole',
    layoutTotalHoles: 18,
    layoutHoles: 18,
    ...deployment.defaultCourse,
    isDefault: true,
  };
}

/** Shows while the course near the golfer is being looked up. */
export function loadingCourse(): Course {
  const { isDefault: _, ...course } = builtInCourse();
  return {
    ...course,
    id_course: '',
    courseName: 'Loading...',
    layoutName: '-',
    layoutTotalHoles: 0,
    layoutHoles: 0,
  };
}
