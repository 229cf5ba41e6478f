import type { PushMessage } from '@/native/push/types';
import type { RecordingSettings } from '@/native/sessionRecorder/types';
import type { AlertButton } from '@/native/systemAlert/types';
import { type Circumstances, ordinaryPhone, type Situation, situations } from './situations';
import { drawSystemSurfaces } from './systemSurfaces';

export type ShownAlert = { title: string; message: string; buttons: readonly AlertButton[] };

/** What the app told the phone and its services. */
type Told = {
  /** The alerts that show just now, the topmost last. */
  alerts: readonly ShownAlert[];
  /** The screens that analytics heard of, in order. */
  screenViews: readonly string[];
  recording: {
    settings: RecordingSettings | null;
    /** Whether a session is being recorded. */
    running: boolean;
    screens: readonly string[];
    userProperties: Readonly<Record<string, string>>;
  };
  /** The address of the course data service that the golf view uses; null before it is told one. */
  golfViewAddress: string | null;
  /** This installation's push token; null until the app asks for one, and after it deletes it. */
  pushToken: string | null;
};

type PhoneEvents = {
  /** Something about the phone changed. */
  change: undefined;
  pushOpened: PushMessage;
  pushDelivered: PushMessage;
};

type Handlers = { [Name in keyof PhoneEvents]: Set<(detail: PhoneEvents[Name]) => void> };

const handlers: Handlers = { change: new Set(), pushOpened: new Set(), pushDelivered: new Set() };

function emit<Name extends keyof PhoneEvents>(name: Name, detail: PhoneEvents[Name]): void {
  for (const handler of [...handlers[name]]) handler(detail);
}

function nothingTold(): Told {
  return {
    alerts: [],
    screenViews: [],
    recording: { settings: null, running: false, screens: [], userProperties: {} },
    golfViewAddress: null,
    pushToken: null,
  };
}

const page = typeof document === 'undefined' ? null : window;

const actions = {
  /** What rests on the phone. A browser keeps it, so that a reload finds the session. */
  disk: (page ? page.localStorage : {}) as Record<string, string>,

  /** Changes the phone while the app runs: `phone.set({ connected: false })`. */
  set(changes: Partial<Circumstances & Told>): void {
    Object.assign(phone, changes);
    emit('change', undefined);
  },

  on<Name extends keyof PhoneEvents>(name: Name, handler: (detail: PhoneEvents[Name]) => void): () => void {
    handlers[name].add(handler);
    return () => handlers[name].delete(handler);
  },

  /** The golfer taps a push message in the system's tray. */
  openPush(message: PushMessage): void {
    emit('pushOpened', message);
  },

  deliverPushInBackground(message: PushMessage): void {
    emit('pushDelivered', message);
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
    phone.set(Object.assign({}, ordinaryPhone, nothingTold(), ...names.map((name) => situations[name])));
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
  phone.restartFrom(page.location.search, page.navigator.language);
  Object.assign(page, { phone });
  drawSystemSurfaces(phone);
}
