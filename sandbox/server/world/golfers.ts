import { randomBytes } from 'node:crypto';
import { courses, tees, type WorldCourse } from './courses';
import { variation } from './variation';

/** What the golfer owns of a `UserProfile`; the app server adds its switches and settings when it sends one. */
export type Profile = {
  _id: string;
  first_name: string;
  last_name: string;
  email: string;
  country_code: string;
  phone: string;
  is_guest: boolean;
  faceId: string;
  androidFaceId: string;
  [field: string]: unknown;
};

/** A round as it was played; the records that the app reads are worked out of it. */
export type PlayedRound = {
  _id: string;
  id_course: string;
  playedAt: string;
  teeName: string;
  holes: { strokes: number; putts: number }[];
};

export type RegisteredDevice = {
  _id: string;
  /** Which product of the catalogue it is. */
  slug: string;
  deviceName: string;
  serialNumber: string;
  osVersion: string;
  peripheralName: string;
  androidSerialNumber: string;
  iosSerialNumber: string;
  is_default: boolean;
  isRegisterComplete: boolean;
  is_fleet: boolean;
  basicSetting: Record<string, unknown>;
};

export type Golfer = {
  profile: Profile;
  /** With this and the phone number a guest signs in. */
  guestId?: string;
  friends: { golferId: string; status: 'friend' | 'request_sent' | 'request_received' }[];
  rounds: PlayedRound[];
  devices: RegisteredDevice[];
  /** The account as it will be once the code sent to its new phone number has come back. */
  nextAccount?: Partial<Profile>;
};

export const newId = () => randomBytes(12).toString('hex');

export type Identity = Pick<Profile, 'first_name' | 'last_name' | 'email' | 'country_code' | 'phone'>;

export function newGolfer(identity: Identity, more: Partial<Profile> = {}): Golfer {
  return {
    profile: {
      _id: newId(),
      ...identity,
      country: 'US',
      language: 'en-US',
      profile_image: '',
      createdAt: new Date().toISOString(),
      is_guest: false,
      theme: 'dark',
      personalize_experince: 'dark_mode',
      want_newsletter: false,
      faceId: '',
      androidFaceId: '',
      favourite_club_brands: [],
      selected_golfclub_ids: [],
      goal: {},
      set_goals: {},
      customize_settings: { metrics: 'yards', friend_request_permission: 'all', profile_visibility: 'public' },
      usga_details: null,
      ...more,
    },
    friends: [],
    rounds: [],
    devices: [],
  };
}

/** The flat fields in which a profile holds its home course. */
export function homeCourse({ holes, ...course }: WorldCourse) {
  const { id_course, courseName, city, stateShort, latitude, longitude } = course;
  const layout = { layoutTotalHoles: holes.length, layoutHoles: holes.length };
  return { id_course, courseName, city, stateShort, latitude, longitude, ...layout };
}

/** Rounds of a golfer who plays about so many strokes over par, the latest one first. */
export function playedRounds(count: number, overPar: number): PlayedRound[] {
  return Array.from({ length: count }, (_, index) => {
    const course = courses[index % courses.length] as WorldCourse;
    const days = 3 + index * 8;
    return {
      _id: newId(),
      id_course: course.id_course,
      playedAt: new Date(Date.now() - days * 86_400_000).toISOString(),
      teeName: tees[2].teeName,
      holes: course.holes.map(({ par }, hole) => {
        const luck = variation(index * 31 + hole);
        const strokes = par + Math.round(overPar / 18 + (luck - 0.5) * 3);
        return { strokes, putts: Math.min(strokes - 1, luck > 0.8 ? 3 : luck > 0.25 ? 2 : 1) };
      }),
    };
  });
}

export function registeredDevice(slug: string, name: string, osVersion: string, number: number): RegisteredDevice {
  return {
    _id: newId(),
    slug,
    deviceName: `My ${name}`,
    serialNumber: `SBX${slug.replaceAll('_', '').toUpperCase()}${number}`,
    osVersion,
    peripheralName: name,
    androidSerialNumber: `5A:4D:00:00:00:${String(number).padStart(2, '0')}`,
    iosSerialNumber: `5A4D0000-0000-4000-8000-${String(number).padStart(12, '0')}`,
    is_default: true,
    isRegisterComplete: true,
    is_fleet: false,
    basicSetting: {},
  };
}
