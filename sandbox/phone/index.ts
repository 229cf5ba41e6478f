import type { AppState } from '@/native/appState/types';
import type { ConnectionRecord, ValueRecord } from '@/native/bluetooth/types';
import type { LumoraUpdate } from '@/native/deviceUpdater/types';
import type { GolfViewAction } from '@/native/golfView/reports';
import type { TeamRound } from '@/native/golfView/types';
import type { MarketingProfile } from '@/native/marketing/types';
import type { PushMessage } from '@/native/push/types';
import type { RecordingSettings } from '@/native/sessionRecorder/types';
import type { AlertButton } from '@/native/systemAlert/types';
import { Surroundings } from './devices';
import type { DeviceOptions, PhoneRadio } from './devices/device';
import { type PhoneOfGolfView, SimulatedGolfView } from './golfView';
import { drawGolfView } from './golfView/surface';
import { networkOf } from './network';
import { type Circumstances, ordinaryPhone, type Situation, situations } from './situations';
import { drawSystemSurfaces } from './systemSurfaces';

export type ShownAlert = {
  title: string;
  message: string;
  /** The address of a picture that stands between text and buttons. */
  picture?: string;
  buttons: readonly AlertButton[];
};

/** What the app told the phone and its services. */
type Told = {
  /** The alerts that show just now, the topmost last. */
  alerts: readonly ShownAlert[];
  /** The addresses that the app opened outside itself, in order, and "settings" for its page in the phone's. */
  opened: readonly string[];
  /** The screens that analytics heard of, in order. */
  screenViews: readonly string[];
  /** Whom analytics takes the golfer for, and what else it heard of. */
  analyticsUser: { id: string | null; properties: Readonly<Record<string, string | null>> };
  analyticsEvents: readonly { name: string; parameters: object }[];
  crashAttributes: Readonly<Record<string, string>>;
  /** The addresses of the sounds that were played, in order. */
  sounds: readonly string[];
  /** Whether the app keeps itself running behind other apps. */
  runsInBackground: boolean;
  /** What was said aloud, in order. */
  spoken: readonly string[];
  /** Whether the screen is kept from going dark. */
  screenStaysOn: boolean;
  marketingProfile: MarketingProfile | null;
  /** What the golf view shows of a device's update. */
  updateDisplay: { percentage?: number; status?: number };
  /** The last speaker update that the phone was asked for. */
  lumoraUpdate: LumoraUpdate | null;
  /** The live rounds that the golf view was given. */
  roundsHandedOver: readonly object[];
  /** What the app on the smart watch was told about itself. */
  watchEntry: object | null;
  recording: {
    settings: RecordingSettings | null;
    /** Whether a session is being recorded. */
    running: boolean;
    screens: readonly string[];
    userProperties: Readonly<Record<string, string>>;
  };
  /** The address of the course data service that the golf view uses; null before it is told one. */
  golfViewAddress: string | null;
  /** The group round that the golf view was last opened with. */
  golfViewRound: TeamRound | null;
  /** The name of the theme that an iPhone's golf view was given. */
  golfViewTheme: string;
  /** What was handed to the share sheet, in order. */
  shared: readonly { title: string; message: string; picture?: string }[];
  savedPictures: readonly { name: string; picture: string }[];
  clipboard: string;
  /** The texts that showed in the middle of the screen, in order. */
  centerToasts: readonly string[];
  /** How often the app had the app store ask for a review. */
  reviewsAsked: number;
  /** This installation's push token; null until the app asks for one, and after it deletes it. */
  pushToken: string | null;
  /** The push messages that lie in the system's tray. */
  tray: readonly PushMessage[];
};

type PhoneEvents = {
  /** Something about the phone changed. */
  change: undefined;
  pushOpened: PushMessage;
  pushDelivered: PushMessage;
  linkChanged: ConnectionRecord;
  valueReported: ValueRecord;
  golfViewAction: GolfViewAction;
  appState: AppState;
  pictureInserted: Blob;
};

type Handlers = { [Name in keyof PhoneEvents]: Set<(detail: PhoneEvents[Name]) => void> };

const handlers: Handlers = {
  change: new Set(),
  pushOpened: new Set(),
  pushDelivered: new Set(),
  linkChanged: new Set(),
  valueReported: new Set(),
  golfViewAction: new Set(),
  appState: new Set(),
  pictureInserted: new Set(),
};

function emit<Name extends keyof PhoneEvents>(name: Name, detail: PhoneEvents[Name]): void {
  for (const handler of [...handlers[name]]) handler(detail);
}

function nothingTold(): Told {
  return {
    alerts: [],
    opened: [],
    screenViews: [],
    analyticsUser: { id: null, properties: {} },
    analyticsEvents: [],
    crashAttributes: {},
    sounds: [],
    runsInBackground: false,
    spoken: [],
    screenStaysOn: false,
    marketingProfile: null,
    updateDisplay: {},
    lumoraUpdate: null,
    roundsHandedOver: [],
    watchEntry: null,
    recording: { settings: null, running: false, screens: [], userProperties: {} },
    golfViewAddress: null,
    golfViewRound: null,
    golfViewTheme: '',
    shared: [],
    savedPictures: [],
    clipboard: '',
    centerToasts: [],
    reviewsAsked: 0,
    pushToken: null,
    tray: [],
  };
}

const page = typeof document === 'undefined' ? null : window;

const radio: PhoneRadio = {
  get os() {
    return phone.os;
  },
  connection: (record) => emit('linkChanged', record),
  value: (record) => emit('valueReported', record),
};

function changeAppState(appState: AppState): void {
  if (phone.appState === appState) return;
  phone.set({ appState });
  emit('appState', appState);
}

const actions = {
  devices: new Surroundings(radio, (): DeviceOptions => phone.deviceOptions),

  golfView: new SimulatedGolfView((): PhoneOfGolfView => phone),

  /** What rests on the phone. A browser keeps it, so that a reload finds the session. */
  disk: (page ? page.localStorage : {}) as Record<string, string>,

  /** Changes the phone while the app runs: `phone.set({ connected: false })`. */
  set(changes: Partial<Circumstances & Told>): void {
    Object.assign(phone, changes);
    if (phone.adapter !== 'poweredOn') phone.devices.loseAll();
    emit('change', undefined);
  },

  on<Name extends keyof PhoneEvents>(name: Name, handler: (detail: PhoneEvents[Name]) => void): () => void {
    handlers[name].add(handler);
    return () => handlers[name].delete(handler);
  },

  /** The golfer taps a push message in the system's tray. */
  openPush(message: PushMessage): void {
    phone.set({ tray: phone.tray.filter((other) => other !== message) });
    emit('pushOpened', message);
  },

  deliverPushInBackground(message: PushMessage): void {
    phone.set({ tray: [...phone.tray, message] });
    emit('pushDelivered', message);
  },

  /** The golf view reports something: `phone.actInGolfView({ name: 'speakerUpdateProgress', percentage: 40 })`. */
  actInGolfView(action: GolfViewAction): void {
    emit('golfViewAction', action);
  },

  /** The golfer turns to another app; `comeBack` after it. */
  goAway(): void {
    changeAppState('background');
  },

  comeBack(): void {
    changeAppState('active');
  },

  /** The golfer's keyboard puts a picture into the text field that takes some. */
  insertPicture(picture: Blob): void {
    emit('pictureInserted', picture);
  },

  /** The golfer presses a button of the topmost alert. */
  answerAlert(text: string): void {
    const alert = phone.alerts.at(-1);
    const button = alert?.buttons.find((candidate) => candidate.text === text);
    if (!button) throw new Error(`No alert with the button "${text}" shows.`);
    phone.set({ alerts: phone.alerts.filter((shown) => shown !== alert) });
    button.onPress?.();
  },

  /** A new phone as a page's address describes it: "?phone=iphone,offline&locale=fr-CA". */
  restartFrom(query: string, language: string): void {
    const parameters = new URLSearchParams(query);
    const names = (parameters.get('phone') ?? '').split(',').filter(Boolean);
    const unknown = names.find((name) => !Object.hasOwn(situations, name));
    if (unknown) {
      throw new Error(`No phone is "${unknown}"; a phone can be ${Object.keys(situations).join(', ')}.`);
    }
    phone.restart(...(names as Situation[]));
    phone.set({ locale: parameters.get('locale') ?? language });
  },

  /** A new phone in the situations named. Who listens to the old one listens to the new one. */
  restart(...names: Situation[]): void {
    if (!page) phone.disk = {};
    if (names.includes('forgetful')) for (const key of Object.keys(phone.disk)) delete phone.disk[key];
    const chosen = names.map((name): Partial<Circumstances> => situations[name]);
    const deviceOptions = Object.assign({}, ordinaryPhone.deviceOptions, ...chosen.map((each) => each.deviceOptions));
    phone.devices.clear();
    phone.golfView.reset();
    phone.set(Object.assign({}, ordinaryPhone, nothingTold(), ...chosen, { deviceOptions }));
    for (const model of phone.devicesNearby) phone.devices.add(model);
  },
};

/**
 * The phone that the app runs on in the browser and in tests: what it is, what happens to it and what the app told it.
 * In a browser's console it is `phone`.
 */
export const phone: Readonly<Circumstances & Told> & typeof actions = {
  ...ordinaryPhone,
  ...nothingTold(),
  ...actions,
};

if (page) {
  Object.assign(page, networkOf(phone, page));
  phone.restartFrom(page.location.search, page.navigator.language);
  Object.assign(page, { phone });
  drawSystemSurfaces(phone);
  drawGolfView(phone);
  page.document.addEventListener('visibilitychange', () =>
    changeAppState(page.document.hidden ? 'background' : 'active'),
  );
}
