import type { Course } from '@/core/defaultCourse';
import { run } from '@/core/run';
import type { UserProfile } from '@/core/UserProfile';

/** In decimal degrees, north and east positive; servers and devices send some as text. */
type Coordinate = number | string | null | undefined;

const MILES_PER_DEGREE = 60 * 1.1515;
const EARTH_RADIUS = 6_371_000;
/** Farther away than this, the golfer plays elsewhere than at home. */
const HOME_RANGE_IN_MILES = 50;

const inUnit: ReadonlyMap<string, number> = new Map([
  ['K', 1.609344],
  ['N', 0.8684],
  ['ML', 1609.34],
]);

const radians = (degrees: number) => (degrees * Math.PI) / 180;

/**
 * The distance between two points with two decimals, in miles ("M"), kilometres ("K"), nautical miles ("N") or metres
 * ("ML"); 0 when a point is unknown, and a coordinate of exactly 0 counts as unknown.
 */
export function distance(
  lat1: Coordinate,
  lon1: Coordinate,
  lat2: Coordinate,
  lon2: Coordinate,
  unit = 'M',
): string | 0 {
  const degrees = [lat1, lon1, lat2, lon2].map(Number);
  if (degrees.some((coordinate) => !coordinate)) return 0;
  const [north1, east1, north2, east2] = degrees.map(radians) as [number, number, number, number];
  const cosine = Math.sin(north1) * Math.sin(north2) + Math.cos(north1) * Math.cos(north2) * Math.cos(east1 - east2);
  // Rounding can carry it beyond what an angle has, and parts a point from itself.
  const samePoint = north1 === north2 && east1 === east2;
  const arc = samePoint ? 0 : Math.acos(Math.max(-1, Math.min(1, cosine)));
  const miles = ((arc * 180) / Math.PI) * MILES_PER_DEGREE;
  return (miles * (inUnit.get(unit) ?? 1)).toFixed(2);
}

/** The whole metres between two positions that a device recorded; 0 when one of them is unknown or unreadable. */
export function getDravikDistance(lat1: Coordinate, lon1: Coordinate, lat2: Coordinate, lon2: Coordinate): number {
  const coordinates = [lat1, lon1, lat2, lon2];
  if (coordinates.some((coordinate) => coordinate === undefined || coordinate === null || coordinate === '')) return 0;
  const [north1, east1, north2, east2] = coordinates.map((coordinate) => radians(Number(coordinate))) as [
    number,
    number,
    number,
    number,
  ];
  const halfChord =
    Math.sin((north2 - north1) / 2) ** 2 + Math.cos(north1) * Math.cos(north2) * Math.sin((east2 - east1) / 2) ** 2;
  const arc = 2 * Math.atan2(Math.sqrt(halfChord), Math.sqrt(1 - halfChord));
  return Math.floor(EARTH_RADIUS * arc) || 0;
}

/** The golfer's home course, which the profile holds in fields of its own; null while there is none. */
export function getCourse(profile: UserProfile | null | undefined): Course | null {
  if (!profile?.id_course) return null;
  const { id_course, courseName, city, stateShort, longitude, latitude, layoutHoles } = profile;
  return { id_course, courseName, city, stateShort, longitude, latitude, layoutHoles } as Course;
}

/**
 * Stands in where no course is known, and names one that has no name: the last course that the golfer looked at; until
 * then the home course, else the built-in one.
 */
export function standInCourse(
  profile: UserProfile | null | undefined,
  last: Course | null = run.get('selectedCourse'),
): Course | null {
  return last && !last.isDefault ? last : (getCourse(profile) ?? last);
}

/**
 * The order in which courses come into question: the one that the golfer selected, the home course unless `location` is
 * far from it, the nearby one, the one that stands in. Pages ask through `@/store/profile/currentCourse`.
 */
export function getCourseHome(
  profile: UserProfile | null | undefined,
  selected: Course | null | undefined,
  nearby: Course | null | undefined,
  locationLoading: boolean,
  location: { latitude?: Coordinate; longitude?: Coordinate } | null | undefined,
  last?: Course | null,
): Course | null {
  if (selected) return selected;
  if (locationLoading) return run.get('defaultCourse');
  const home = getCourse(profile);
  const miles = Number(distance(location?.latitude, location?.longitude, home?.latitude, home?.longitude));
  return (miles > HOME_RANGE_IN_MILES ? null : home) ?? nearby ?? standInCourse(profile, last);
}

/** In the order in which they are looked for. */
const courseWords = [
  /country club/i,
  /countryclub/i,
  /golf club/i,
  /golfclub/i,
  /golf course/i,
  /golfcourse/i,
  /golf park/i,
  /golfpark/i,
  /golf/i,
  /course/i,
  /club/i,
];

/**
 * Splits the name of a course before the words that say what it is: "Hill Valley " and "Golf Course". Gives the title,
 * or with `first` false the subtitle, which is null for a name without such words.
 */
export function getCourseName(name: string | null | undefined, first?: true): string;
export function getCourseName(name: string | null | undefined, first: boolean): string | null;
export function getCourseName(name: string | null | undefined, first = true): string | null {
  const whole = name ?? '';
  const words = courseWords.map((pattern) => pattern.exec(whole)).find((match) => match !== null);
  if (!words) return first ? whole : null;
  // A single character in front ("XGolf") belongs to the words.
  const joined = words.index === 1;
  const split = joined ? words[0].length + 1 : words.index;
  const parts = [whole.slice(0, split), whole.slice(split)] as const;
  return first === joined ? parts[1] : parts[0];
}
