import { randomBytes } from 'node:crypto';
import type { UserDevice } from '@/store/devices/records';
import type { AppNotification } from '@/store/friends/records';
import { type Campaign, newCampaign } from './campaigns';
import type { WorldCourse } from './courses';
import type { WorldRound } from './rounds';
import type { Warranty } from './warranties';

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

/** A device of the golfer's; `slug` names its product. */
export type RegisteredDevice = Omit<UserDevice, 'product' | 'productId'> & { slug: string; [field: string]: unknown };

export type Golfer = {
  profile: Profile;
  /** With this and the phone number a guest signs in. */
  guestId?: string;
  /** Newest first. */
  notifications: AppNotification[];
  campaign: Campaign;
  rounds: WorldRound[];
  /** Since when shots count towards a club's average and longest distance, by club, and towards the longest drive. */
  resets: { average: Record<string, string>; longest: Record<string, string>; longestDrive: string };
  devices: RegisteredDevice[];
  warranties: Warranty[];
  /** The account as it will be once the code sent to its new phone number has come back. */
  nextAccount?: Partial<Profile>;
};

export const newId = () => randomBytes(12).toString('hex');

/** How the app is set until a golfer changes it. */
export const firstSettings = {
  metrics: 'yards',
  friend_request_permission: 'all',
  profile_visibility: 'public',
  survey_popup: true,
  /** Null until the golfer has been asked. */
  post_round_email: null,
};

export type Identity = Pick<Profile, 'first_name' | 'last_name' | 'email' | 'country_code' | 'phone'>;

export function newGolfer(identity: Identity, more: Partial<Profile> = {}): Golfer {
  return {
    profile: {
      _id: newId(),
      ...identity,
      country: 'US',
      // The app then speaks the phone's.
      language: '',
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
      customize_settings: { ...firstSettings },
      usga_details: null,
      ...more,
    },
    notifications: [],
    campaign: newCampaign(),
    rounds: [],
    resets: { average: {}, longest: {}, longestDrive: '' },
    devices: [],
    warranties: [],
  };
}

/** The flat fields in which a profile holds its home course. */
export function homeCourse({ holes, ...course }: WorldCourse) {
  const { id_course, courseName, city, stateShort, latitude, longitude } = course;
  const layout = { layoutTotalHoles: holes.length, layoutHoles: holes.length };
  return { id_course, courseName, city, stateShort, latitude, longitude, ...layout };
}
