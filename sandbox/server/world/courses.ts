import type { CourseIdentity } from '@/core/defaultCourse';
import sandbox from '../../deployment';
import { variation } from './variation';

export type Position = { latitude: number; longitude: number };

export type Hole = {
  par: number;
  /** 1 for the hardest. */
  strokeIndex: number;
  green: Position;
  /** Where each of the course's tees stands on this hole, in their order. */
  tees: (Position & { yards: number })[];
};

export type WorldCourse = CourseIdentity & {
  /** The number by which the devices know the course. */
  id_courseInt: number;
  holes: Hole[];
};

/** Every course has these, from the back to the front; `share` is of the back tee's length. */
export const tees = [
  { teeName: 'Black', teeColorValue: '000000', gender: 'men', share: 1 },
  { teeName: 'Blue', teeColorValue: '1F5FBF', gender: 'men', share: 0.94 },
  { teeName: 'White', teeColorValue: 'FFFFFF', gender: 'men', share: 0.88 },
  { teeName: 'Gold', teeColorValue: 'D9A441', gender: 'men', share: 0.8 },
  { teeName: 'Red', teeColorValue: 'C0392B', gender: 'wmn', share: 0.73 },
] as const;

const METRES_PER_YARD = 0.9144;
const METRES_PER_DEGREE = 111_320;
/** From the middle of one fairway to the middle of the next, in metres. */
const FAIRWAYS_APART = 80;
const usualYards: Record<string, number> = { 3: 175, 4: 400, 5: 535 };

const illinois = { stateFull: 'Illinois', stateShort: 'IL', id_state: 14 };
const unitedStates = { countryFull: 'United States', countryShort: 'USA', id_country: 840 };
const ireland = { countryFull: 'Ireland', countryShort: 'IRL', id_country: 372 };

type Place = Partial<CourseIdentity> & { courseName: string; latitude: number; longitude: number; pars?: string };

/** The first is the built-in course; the next four lie within ten miles of it, the two nine-hole ones within three. */
const places: Place[] = [
  sandbox.defaultCourse,
  {
    courseName: 'Prairie Bell Golf Club North Nine',
    latitude: 39.801,
    longitude: -89.63,
    address1: '45 Prairie Bell Lane',
    city: 'Springfield',
    zipCode: '62702',
    pars: '443545344',
  },
  {
    courseName: 'Prairie Bell Golf Club South Nine',
    latitude: 39.7965,
    longitude: -89.629,
    address1: '45 Prairie Bell Lane',
    city: 'Springfield',
    zipCode: '62702',
    pars: '453443454',
  },
  {
    courseName: 'Heron Bend Golf Links',
    latitude: 39.85,
    longitude: -89.7,
    address1: '900 River Road',
    city: 'Heron Bend',
    zipCode: '62719',
  },
  {
    courseName: 'Copper Oak Country Club',
    latitude: 39.7,
    longitude: -89.58,
    address1: '1 Copper Oak Drive',
    city: 'Copper Oak',
    zipCode: '62718',
  },
  {
    courseName: 'Saltwhistle Dunes Golf Course',
    latitude: 43.12,
    longitude: -124.41,
    address1: '77 Shore Pine Way',
    city: 'Saltwhistle',
    zipCode: '97400',
    stateFull: 'Oregon',
    stateShort: 'OR',
    id_state: 38,
  },
  {
    courseName: 'Red Lantern Mesa Golf Club',
    latitude: 33.62,
    longitude: -111.87,
    address1: '3300 Lantern Trail',
    city: 'Lantern Wells',
    zipCode: '85200',
    stateFull: 'Arizona',
    stateShort: 'AZ',
    id_state: 3,
  },
  {
    courseName: 'Juniper Rise Golf Park',
    latitude: 39.55,
    longitude: -105.1,
    address1: '210 Juniper Rise',
    city: 'Juniper',
    zipCode: '80100',
    stateFull: 'Colorado',
    stateShort: 'CO',
    id_state: 6,
  },
  {
    courseName: 'Harrow Lake Country Club',
    latitude: 44.75,
    longitude: -85.55,
    address1: '12 Harrow Lake Road',
    city: 'Harrow Lake',
    zipCode: '49600',
    stateFull: 'Michigan',
    stateShort: 'MI',
    id_state: 23,
  },
  {
    courseName: 'Kilbracken Strand Golf Club',
    latitude: 52.93,
    longitude: -9.34,
    address1: 'Strand Road',
    city: 'Kilbracken',
    zipCode: 'V95',
    stateFull: '',
    stateShort: '',
    id_state: 0,
    otherState: 'County Clare',
    ...ireland,
  },
];

export const courses: WorldCourse[] = places.map(({ pars = '443545344454354434', ...place }, index) => ({
  id_course: `SBX${String(index + 1).padStart(9, '0')}`,
  address1: '',
  address2: '',
  city: '',
  zipCode: '',
  ...illinois,
  otherState: '',
  ...unitedStates,
  email: `proshop${index + 1}@courses.example`,
  ...place,
  id_courseInt: 50_001 + index,
  holes: layOut(place, pars, index * 100),
}));

/** The course as lists of courses show it. */
export function listedCourse({ holes, ...course }: WorldCourse) {
  return {
    ...course,
    active: 1,
    classification: 'public',
    favoriteCourse: 0,
    conditionRating: 4,
    recommendRating: 4,
    syncOutputAvailable: 1,
    scorecardAvailable: 1,
    gpsAvailable: 1,
    teeTimesAvailable: 0,
    vectorAvailable: 1,
    id_language: 1,
    layoutName: `${holes.length} Hole`,
    layoutTotalHoles: holes.length,
    layoutHoles: holes.length,
  };
}

/** Fairways side by side, played north and south in turn, so that each tee lies near the green before it. */
function layOut(clubHouse: Position, pars: string, seed: number): Hole[] {
  const at = (east: number, north: number): Position => ({
    latitude: round(clubHouse.latitude + north / METRES_PER_DEGREE),
    longitude: round(clubHouse.longitude + east / METRES_PER_DEGREE / Math.cos((clubHouse.latitude * Math.PI) / 180)),
  });
  let north = 0;
  const lengths = Array.from(pars, (_, index) => 0.9 + 0.2 * variation(seed + index));
  return [...pars].map((par, index) => {
    const direction = index % 2 ? -1 : 1;
    const east = (index - pars.length / 2) * FAIRWAYS_APART;
    const yards = (usualYards[par] ?? 0) * (lengths[index] ?? 1);
    const green = north + direction * yards * METRES_PER_YARD;
    north = green;
    return {
      par: Number(par),
      strokeIndex: strokeIndex(lengths, index),
      green: at(east, green),
      tees: tees.map(({ share }) => {
        const fromTee = Math.round(yards * share);
        return { yards: fromTee, ...at(east, green - direction * fromTee * METRES_PER_YARD) };
      }),
    };
  });
}

/** The longer a hole is for its par, the harder; of eighteen holes the first nine have the odd numbers. */
function strokeIndex(lengths: number[], index: number): number {
  const second = index >= 9;
  const nine = second ? lengths.slice(9) : lengths.slice(0, 9);
  const rank = nine.filter((length) => length > (lengths[index] ?? 0)).length;
  return lengths.length > 9 ? rank * 2 + (second ? 2 : 1) : rank + 1;
}

/** To about ten centimetres. */
function round(degrees: number): number {
  return Math.round(degrees * 1e6) / 1e6;
}
