import type { Situation } from '@sandbox/phone/situations';

/** Loads a module's phone side as a start of the app on that phone does, with these packages in place of the real ones. */
function start<Side>(path: string, packages: Record<string, object>, situation: Situation = 'android'): Side {
  jest.resetModules();
  for (const [name, stand] of Object.entries(packages)) jest.doMock(name, () => stand);
  require('@sandbox/phone').phone.restart(situation);
  return require(path);
}

/** The platform's own modules: each notes the calls it gets and hands its events to whoever listens. */
function platformSide(...names: string[]) {
  const calls: unknown[][] = [];
  const listeners = new Map<string, (event: object) => void>();
  const module = new Proxy(
    {},
    {
      get:
        (_, method: string) =>
        (...parameters: unknown[]) => {
          calls.push([method, ...parameters.filter((parameter) => typeof parameter !== 'function')]);
          const answer = parameters.find((parameter) => typeof parameter === 'function') as (value: unknown) => void;
          answer?.(method === 'bluetoothStatus' ? { state: 'unauthorized' } : false);
        },
    },
  );
  class NativeEventEmitter {
    addListener(event: string, listener: (event: object) => void) {
      listeners.set(event, listener);
      return { remove: () => listeners.delete(event) };
    }
  }
  const NativeModules = Object.fromEntries(names.map((name) => [name, module]));
  return { calls, listeners, packages: { 'react-native': { NativeModules, NativeEventEmitter } } };
}

afterEach(() => jest.restoreAllMocks());

describe('the platform is called in its own form', () => {
  const url = 'https://courses.example';

  test.each([
    { situation: 'android', module: 'TestReactModule', calls: [['setIGolfBaseURL', url]] },
    { situation: 'iphone', module: 'Counter', calls: [['setIGolfBaseURL', { url }]] },
    { situation: 'iphone', module: 'none of it', calls: [] },
  ] as const)('golf view on $situation with $module', ({ situation, module, calls }) => {
    const side = platformSide(module);
    start<typeof import('./golfView')>('./golfView/index', side.packages, situation).golfView.setIGolfBaseURL(url);
    expect(side.calls).toEqual(calls);
  });

  test.each([
    {
      situation: 'android',
      module: 'BleReactModule',
      call: ['checkIsBtON'],
      state: 'poweredOff',
      event: 'onBLEAction',
      others: [{ event: 250, peripheralId: 'A' }],
      change: { event: 252, state: 'poweredOn' },
    },
    {
      situation: 'iphone',
      module: 'Counter',
      call: ['bluetoothStatus', {}],
      state: 'unauthorized',
      event: 'bluetoothStatus',
      others: [],
      change: { state: 'poweredOn' },
    },
  ] as const)('Bluetooth adapter on $situation', async ({ situation, module, call, state, event, others, change }) => {
    const side = platformSide(module);
    const { bluetooth } = start<typeof import('./bluetooth')>('./bluetooth/index', side.packages, situation);
    expect(await bluetooth.adapterState()).toBe(state);
    expect(side.calls).toEqual([call]);

    const heard: string[] = [];
    const stop = bluetooth.onAdapterState((changed) => heard.push(changed));
    for (const sent of [...others, change]) side.listeners.get(event)?.(sent);
    expect(heard).toEqual(['poweredOn']);
    stop();
    expect(side.listeners.size).toBe(0);
  });
});

test('secrets last as long as the installation, though the keychain outlives it', async () => {
  let now = 0;
  jest.spyOn(Date, 'now').mockImplementation(() => ++now);
  const files = new Map<string, string>();
  const keychain = new Map<string, string>();
  const packages = {
    '@react-native-async-storage/async-storage': {
      getItem: async (key: string) => files.get(key) ?? null,
      setItem: async (key: string, value: string) => files.set(key, value),
      getAllKeys: async () => [...files.keys()],
      multiRemove: async (keys: string[]) => keys.map((key) => files.delete(key)),
    },
    'expo-secure-store': {
      getItemAsync: async (key: string) => keychain.get(key) ?? null,
      setItemAsync: async (key: string, value: string) => keychain.set(key, value),
    },
  };
  const startApp = () => start<typeof import('./storage')>('./storage/index', packages).storage;

  const first = startApp();
  await Promise.all([first.ordinary.set('THEME', 'dark'), first.secret.get('OTHER'), first.secret.set('TOKEN', 'one')]);
  await first.ordinary.clear();
  expect(await first.ordinary.get('THEME')).toBeNull();
  expect(await startApp().secret.get('TOKEN')).toBe('one');

  files.clear();
  const reinstalled = startApp();
  expect(await reinstalled.secret.get('TOKEN')).toBeNull();
  await reinstalled.secret.set('TOKEN', 'two');
  expect(await startApp().secret.get('TOKEN')).toBe('two');
});

test('a push message counts when it is tapped while the app runs or arrives in the background', async () => {
  const notification = (date: number, type: string) => ({
    date,
    request: { identifier: 'same tag', content: { data: null }, trigger: { type: 'push', payload: { type } } },
  });
  const startingTap = { notification: notification(1, 'chat') };
  const AppState = { currentState: 'active' };
  let tap: (response: object) => void = () => undefined;
  let deliver: (task: object) => Promise<void> = async () => undefined;
  const { push } = start<typeof import('./push')>('./push/index', {
    'react-native': { AppState },
    'expo-task-manager': { defineTask: (_: string, task: typeof deliver) => (deliver = task) },
    'expo-notifications': {
      registerTaskAsync: async () => null,
      getLastNotificationResponse: () => startingTap,
      addNotificationResponseReceivedListener: (listener: typeof tap) => {
        tap = listener;
      },
    },
  });
  const opened: unknown[] = [];
  const delivered: unknown[] = [];
  push.onOpened((message) => opened.push(message));
  push.onDeliveredInBackground((message) => delivered.push(message));

  tap(startingTap);
  tap({ notification: notification(2, 'friend') });
  expect(opened).toEqual([{ data: { type: 'friend' } }]);

  await deliver({ data: { notification: null, data: { type: 'seen at once' } } });
  AppState.currentState = 'background';
  await deliver({ data: { notification: null, data: { type: 'chat' } } });
  expect(delivered).toEqual([{ data: { type: 'chat' } }]);
});
