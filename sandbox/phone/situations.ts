import type { AdapterState } from '@/native/bluetooth/types';

/** What the golfer decided about a permission; one that is still "unasked" is granted when the app asks. */
export type Permission = 'unasked' | 'granted' | 'refused';

/** Everything that can be set about the simulated phone. */
export type Circumstances = {
  os: 'android' | 'ios';
  /** On Android the API level. */
  version: string;
  /** The language tag, its region included; null when the phone won't tell. */
  locale: string | null;
  /** Null while the phone hasn't found out; "unreadable" when asking fails. */
  connected: boolean | null | 'unreadable';
  /** The Bluetooth adapter. */
  adapter: AdapterState;
  biometrics: 'face' | 'fingerprint' | 'none';
  /** Whether the golfer passes the biometric prompt. */
  passesBiometrics: boolean;
  /** Null where the phone gets no fix. */
  position: { latitude: number; longitude: number } | null;
  positionPermission: Permission;
  pushPermission: Permission;
  /** What the system's bars and the notch cover, in points. */
  insets: { top: number; bottom: number };
  storageFails: boolean;
};

export const ordinaryPhone: Circumstances = {
  os: 'android',
  version: '34',
  locale: 'en-US',
  connected: true,
  adapter: 'poweredOn',
  biometrics: 'fingerprint',
  passesBiometrics: true,
  position: { latitude: 39.7812, longitude: -89.6498 },
  positionPermission: 'unasked',
  pushPermission: 'unasked',
  insets: { top: 24, bottom: 24 },
  storageFails: false,
};

/** What tests and the page's address can name, alone or together: "?phone=iphone,offline". */
export const situations = {
  android: {},
  'old-android': { version: '29' },
  iphone: { os: 'ios', version: '18.5', biometrics: 'face', insets: { top: 59, bottom: 34 } },
  offline: { connected: false },
  'bluetooth-off': { adapter: 'poweredOff' },
  'no-biometrics': { biometrics: 'none' },
  'fails-biometrics': { passesBiometrics: false },
  'no-position': { position: null },
  'refuses-position': { positionPermission: 'refused' },
  'refuses-push': { pushPermission: 'refused' },
  'storage-fails': { storageFails: true },
  /** Starts with nothing stored, as after an installation. */
  forgetful: {},
} satisfies Record<string, Partial<Circumstances>>;

export type Situation = keyof typeof situations;
