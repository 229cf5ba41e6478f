import { STANDSTILL } from '@/api/send';
import type { Course } from '@/core/defaultCourse';
import { within } from '@/core/sleep';
import { distance } from '@/core/Utils';
import { searchCourseData, storeCourseData } from '@/device/courses/courseServer';
import { deviceState } from '@/device/deviceState';
import { fetchLocation, hasPermission } from '@/device/phone/location';
import { golfView } from '@/native/golfView';
import { locale } from '@/native/locale';
import { appStore } from '@/store/appStore';
import { profileActions } from '@/store/profile/slice';

/*
 * The phone's own list of courses knows those of the whole world; the app server keeps the ones that golfers have come
 * across. No search goes on for ever: it fails when the phone's list does, or when that takes longer than a server may.
 */

type Place = { latitude: number; longitude: number };
/** Around which place a query looks, or for which name. */
type Wanted = { referenceLatitude: number; referenceLongitude: number; radius: number } | { courseName: string };

const PER_PAGE = 50;
/** How far around the golfer courses are looked for, in the provider's unit; a second nine lies closer. */
const AROUND = 10;
const NEXT_DOOR = 3;

/** The first courses that the phone's list has around the golfer's last position; the server gets to know them. */
export async function coursesNearby(most = PER_PAGE): Promise<Course[]> {
  const courses = (await coursesAround(deviceState.get('lastLocation'), AROUND)).slice(0, most);
  if (courses.length) storeCourseData(courses);
  return courses;
}

/** The courses of nine holes around the golfer, to go on with after another nine. */
export async function nineHoleCoursesNearby(): Promise<Course[]> {
  const courses = await coursesAround(deviceState.get('lastLocation'), NEXT_DOOR);
  return courses.filter(({ layoutHoles }) => Number(layoutHoles) === 9).slice(0, PER_PAGE);
}

/** Looks where the phone is, and keeps the course nearest to it for the pages that begin with one. */
export async function findNearByCourse(): Promise<void> {
  const store = appStore();
  const isAllowed = await new Promise<boolean>((resolve) => hasPermission(resolve));
  const here = isAllowed && (await new Promise<Place | false>((resolve) => fetchLocation(resolve)));
  if (!here) return;
  const courses = (await coursesAround(here, AROUND).catch(() => [])).slice(0, PER_PAGE);
  const [nearest] = nearestFirst(courses, here);
  if (nearest) store.dispatch(profileActions.setNearByCourse(nearest));
}

/** Courses with this name, the nearest first. The server's records go before the same courses of the phone's list. */
export async function searchCourses(courseName: string): Promise<Course[]> {
  const here = deviceState.get('lastLocation');
  const known = new Promise<unknown[]>((resolve) => searchCourseData(courseName, resolve));
  const listed = nearestFirst((await activeCourses({ courseName })).slice(0, PER_PAGE), here);
  if (listed.length) storeCourseData(listed);
  return nearestFirst(mergeCourses((await known).filter(isCourse), listed), here);
}

async function coursesAround(place: Place | null, radius: number): Promise<Course[]> {
  if (!place?.latitude || !place.longitude) return [];
  const query = { referenceLatitude: place.latitude, referenceLongitude: place.longitude, radius };
  return activeCourses(query);
}

async function activeCourses(wanted: Wanted): Promise<Course[]> {
  const query = { ...wanted, languageCode: languageCode(), resultsPerPage: PER_PAGE };
  const courses = await within(STANDSTILL, golfView.findCourses(query));
  if (!courses) throw new Error('The list of courses does not answer');
  return courses.filter(isCourse).filter(({ active }) => Number(active) === 1);
}

function languageCode(): string {
  try {
    return locale.tag().split('-')[0] || 'en';
  } catch {
    return 'en';
  }
}

const isCourse = (record: unknown): record is Course => typeof record === 'object' && record !== null;

function mergeCourses(first: readonly Course[], others: readonly Course[]): Course[] {
  const ids = new Set(first.map(({ id_course }) => id_course));
  return [...first, ...others.filter(({ id_course }) => !ids.has(id_course))];
}

/**
 * Writes into each record how many metres the golfer has to go, and sorts by it; courses of unknown place come last. A
 * record from the server may hold the way of another golfer.
 */
export function nearestFirst(courses: readonly Course[], here: Place | null): Course[] {
  return courses
    .map(({ distance: _, ...course }) => {
      const metres = distance(course.latitude, course.longitude, here?.latitude, here?.longitude, 'ML');
      return (metres === 0 ? course : { ...course, distance: Number(metres) }) as Course & { distance?: number };
    })
    .sort((one, other) => (one.distance ?? Number.MAX_VALUE) - (other.distance ?? Number.MAX_VALUE));
}
