import type { AppState } from '@/native/appState/types';
import type { AdapterState } from '@/native/bluetooth/types';
import { type BookEntry, fullPhoneBook, phoneBook } from './contacts';
import type { DeviceOptions } from './devices/device';
import type { Model } from './devices/models';
import type { PausedPlay } from './golfView';

/** What the golfer decided about a permission; one that is still "unasked" is granted when the app asks. */
export type Permission = 'unasked' | 'granted' | 'refused';

/** Everything that can be set about the simulated phone. */
export type Circumstances = {
  /** Its own, which an iPhone makes anew with each installation. */
  id: string;
  os: 'android' | 'ios';
  /** On Android the API level. */
  version: string;
  /** The language tag, its region included; null when the phone won't tell. */
  locale: string | null;
  /** Null while the phone hasn't found out; "unreadable" when asking fails. */
  connected: boolean | null | 'unreadable';
  /**
   * What passes between the phone and the servers, which `connected` doesn't tell: a phone notices a lost connection
   * late. With "outgoing" the servers get all that the app sends, but nothing that they send comes back. What is on its way
   * arrives some time after all passes again, for the phone tries again by itself, unless the app has broken it off.
   */
  traffic: 'all' | 'outgoing' | 'none';
  /** How long photos and stored rounds take to the servers, in milliseconds. */
  uploadTime: number;
  /** The Bluetooth adapter. */
  adapter: AdapterState;
  /** The permission to find devices nearby, which Android asks for. */
  nearbyPermission: Permission;
  /** The app on the smart watch that goes with an iPhone; null while there is none. */
  smartWatch: { battery: number; osVersion: string } | null;
  /** The speaker to which the phone sends its sound, "" for none. */
  speaker: string;
  /** The devices near the phone at its start, and what holds for each unless it is told otherwise. */
  devicesNearby: readonly Model[];
  deviceOptions: DeviceOptions;
  /** Whether a round is open in the golf view. */
  roundOpen: boolean;
  pausedRound: PausedPlay | null;
  /** Whether the golf view's list of courses answers; "fails" on Android says so, an iPhone's then has none. */
  courseList: 'answers' | 'fails' | 'silent';
  contacts: readonly BookEntry[];
  contactsPermission: Permission;
  /** The permission to write among the golfer's files, which an older Android asks for. */
  storagePermission: Permission;
  appState: AppState;
  biometrics: 'face' | 'fingerprint' | 'none';
  /** Whether the golfer passes the biometric prompt. */
  passesBiometrics: boolean;
  /** Null where the phone gets no fix. */
  position: { latitude: number; longitude: number } | null;
  positionPermission: Permission;
  pushPermission: Permission;
  cameraPermission: Permission;
  /** What the camera takes and the golfer chooses where there is no page to choose a file in; null cancels. */
  photo: Blob | null;
  /** What the system's bars and the notch cover, in points. */
  insets: { top: number; bottom: number };
  /** All of it, or the secure store alone; when it is "full", the ordinary one takes nothing more. */
  storageFails: boolean | 'secret' | 'full';
};

export const ordinaryPhone: Circumstances = {
  id: 'sandbox-phone',
  os: 'android',
  version: '34',
  locale: 'en-US',
  connected: true,
  traffic: 'all',
  uploadTime: 0,
  adapter: 'poweredOn',
  nearbyPermission: 'unasked',
  smartWatch: { battery: 64, osVersion: '11.2' },
  speaker: '',
  // A test puts there what it needs.
  devicesNearby: typeof document === 'undefined' ? [] : ['lumora', 'kestrin', 'dravik', 'lumoraGo'],
  deviceOptions: typeof document === 'undefined' ? {} : { rounds: 2 },
  roundOpen: false,
  pausedRound: null,
  courseList: 'answers',
  contacts: phoneBook,
  contactsPermission: 'unasked',
  storagePermission: 'unasked',
  appState: 'active',
  biometrics: 'fingerprint',
  passesBiometrics: true,
  position: { latitude: 39.7812, longitude: -89.6498 },
  positionPermission: 'unasked',
  pushPermission: 'unasked',
  cameraPermission: 'unasked',
  photo: null,
  insets: { top: 24, bottom: 24 },
  storageFails: false,
};

/** What tests and the page's address can name, alone or together: "?phone=iphone,offline". */
export const situations = {
  android: {},
  'old-android': { version: '29' },
  iphone: { os: 'ios', version: '18.5', biometrics: 'face', insets: { top: 59, bottom: 34 } },
  /** Not the phone on which golfers set up sign-in by face or fingerprint before. */
  'another-phone': { id: 'another-phone' },
  offline: { connected: false },
  /** The phone says that it is connected, and nothing arrives. */
  'no-coverage': { traffic: 'none' },
  'loses-answers': { traffic: 'outgoing' },
  'slow-uploads': { uploadTime: 90_000 },
  'bluetooth-off': { adapter: 'poweredOff' },
  'refuses-bluetooth': { nearbyPermission: 'refused' },
  'no-devices': { devicesNearby: [] },
  'all-devices': { devicesNearby: ['lumora', 'lumora2', 'lumoraGo', 'dravik', 'kestrin'] },
  'two-watches': { devicesNearby: ['kestrin', 'kestrin'] },
  /** One that nobody has registered yet. */
  'new-speaker': { devicesNearby: ['lumoraGo'] },
  /** Of each newer speaker one that is for sale and one that Ada has registered. */
  'more-speakers': { devicesNearby: ['lumora2', 'lumora2', 'lumoraGo', 'lumoraGo'] },
  'out-of-range': { deviceOptions: { inRange: false } },
  'refuses-link': { deviceOptions: { refusesLink: true } },
  'silent-devices': { deviceOptions: { silentAfter: 1 } },
  'breaks-link': { deviceOptions: { cutAfter: 4 } },
  'low-battery': { deviceOptions: { battery: 30 } },
  'no-stored-rounds': { deviceOptions: { rounds: 0 } },
  'paused-round': { pausedRound: { holes: 13 } },
  'paused-group-round': { pausedRound: { holes: 13, inGroup: true } },
  'no-course-list': { courseList: 'fails' },
  'silent-course-list': { courseList: 'silent' },
  'many-contacts': {
    get contacts() {
      return fullPhoneBook();
    },
  },
  /** The phone book may not be read. */
  'no-contacts': { contactsPermission: 'refused' },
  'refuses-storage': { version: '29', storagePermission: 'refused' },
  'no-biometrics': { biometrics: 'none' },
  'fails-biometrics': { passesBiometrics: false },
  'no-position': { position: null },
  'refuses-position': { positionPermission: 'refused' },
  'refuses-push': { pushPermission: 'refused' },
  'storage-fails': { storageFails: true },
  'storage-full': { storageFails: 'full' },
  /** Starts with nothing stored, as after an installation. */
  forgetful: {},
} satisfies Record<string, Partial<Circumstances>>;

export type Situation = keyof typeof situations;
