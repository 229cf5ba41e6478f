import type { Situation } from '@sandbox/phone/situations';
import type { Bluetooth } from './bluetooth/types';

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

  test('the golf view opens a group round and reports back', () => {
    const [devices, token, language] = [[{ _id: 'watch' }], 'token', 'en_us'];
    const round = { teamId: 'T', devices, token, golfMode: 2, language, userId: 'U', isTeamResume: true, theme: 1 };
    const record = { token, devices, language, golfMode: 2, isRoundFirstTime: 'first' };
    for (const [situation, event, code, call] of [
      [
        'android',
        'onNativeAction',
        'event',
        ['reqOpenTeam', 'T', JSON.stringify({ devices }), token, 2, language, 'U', true, 1],
      ],
      [
        'iphone',
        'bottomBarSelected',
        'value',
        ['changeToNativeView', { ...record, team_id: 'T', user_id: 'U', isTeamResume: true }],
      ],
    ] as const) {
      const side = platformSide('TestReactModule', 'ChangeViewBridge', 'Counter');
      const { golfView } = start<typeof import('./golfView')>('./golfView/index', side.packages, situation);
      golfView.openTeam(round);
      expect(side.calls).toEqual([call]);
      const heard: unknown[] = [];
      golfView.onAction((action) => heard.push(action));
      side.listeners.get(event)?.({ [code]: 301, id: 'watch', action: 'units', data: 1 });
      expect(heard).toEqual([expect.objectContaining({ code: 301, id: 'watch', action: 'units', data: 1 })]);
    }
  });

  test('finding devices needs both permissions', async () => {
    for (const [scan, isAllowed] of [
      ['granted', true],
      ['denied', false],
    ] as const) {
      const PermissionsAndroid = {
        PERMISSIONS: { BLUETOOTH_CONNECT: 'connect', BLUETOOTH_SCAN: 'scan' },
        requestMultiple: async () => ({ connect: 'granted', scan }),
      };
      const packages = { 'react-native': { NativeModules: {}, PermissionsAndroid } };
      const { bluetooth } = start<typeof import('./bluetooth')>('./bluetooth/index', packages);
      expect(await bluetooth.askPermission()).toBe(isAllowed);
    }
  });

  test.each([
    { situation: 'android', module: 'BleReactModule', call: ['checkIsBtON'], state: 'poweredOff' },
    { situation: 'iphone', module: 'Counter', call: ['bluetoothStatus', {}], state: 'unauthorized' },
    { situation: 'iphone', module: 'none of it', call: null, state: 'unsupported' },
  ] as const)('Bluetooth adapter on $situation with $module', async ({ situation, module, call, state }) => {
    const side = platformSide(module);
    const { bluetooth } = start<typeof import('./bluetooth')>('./bluetooth/index', side.packages, situation);
    expect(await bluetooth.adapterState()).toBe(state);
    expect(side.calls).toEqual(call ? [call] : []);
  });

  const place = ['id', 'service', 'characteristic'] as const;
  const where = { peripheral: 'id', characteristic: 'characteristic' };
  const settings = { theme: 1 };

  test.each<[string, (side: Bluetooth) => unknown, unknown[], unknown[] | null]>([
    ['start', ({ start }) => start(), ['initBLE'], ['activateBLE']],
    ['scan', ({ scan }) => scan(), ['startScan'], ['scanDevice', { timeOut: 3 }]],
    ['connect', ({ connect }) => connect('id'), ['connectBLE', 'id'], ['directConnect', { peripheral: 'id' }]],
    ['abandon', ({ abandonConnect }) => abandonConnect('id'), ['onConnectTimeout', 'id'], null],
    ['adopt', ({ adoptLink }) => adoptLink('id'), ['connectIfAlreadyConnect', 'id'], null],
    ['cut', ({ disconnect }) => disconnect('id'), ['disconnect', 'id'], ['disConnectDevice', { peripheral: 'id' }]],
    ['cut all', ({ disconnectAll }) => disconnectAll(), ['disconnectAllDevices'], ['disconnectALLDevice', {}]],
    ['known', ({ knownDevices }) => knownDevices(), ['getAllConnectedDevice'], ['getScanDeviceList', {}]],
    [
      'size',
      ({ negotiateSize }) => negotiateSize('id', 512),
      ['requestMTU', 512, 'id'],
      ['getMTU', { peripheral: 'id' }],
    ],
    ['audio', ({ audioLinks }) => audioLinks(), ['getAllClassicConnectedDevice'], ['getClassicList', {}]],
    ['read', ({ read }) => read(...place), ['readCharacter', ...place], ['readBLE', where]],
    [
      'write',
      ({ write }) => write(...place, '12'),
      ['writeCharacter', ...place, 12],
      ['writeBLE', { ...where, data: '12' }],
    ],
    [
      'bytes',
      ({ writeBytes }) => writeBytes(...place, [1, 2], false),
      ['writeByteCharacter', ...place, [1, 2]],
      ['writeByte', { ...where, withResponse: false, data: [1, 2] }],
    ],
    [
      'Dravik settings',
      ({ writeDravikSettings }) => writeDravikSettings(...place, settings),
      ['writeDravikSettings', ...place, '{"theme":1}'],
      ['writeDravikSetting', { ...where, data: settings }],
    ],
    [
      'Kestrin settings',
      ({ writeKestrinSettings }) => writeKestrinSettings(...place, settings),
      ['writeKestrinSettings', ...place, '{"theme":1}'],
      ['writeKestrinSettings', { ...where, data: settings }],
    ],
    ['time', ({ writeTime }) => writeTime(...place), [], ['writeBLETime', where]],
    [
      'weather',
      ({ writeKestrinWeather }) => writeKestrinWeather('id'),
      ['writeKestrinWeatherData', 'id'],
      ['writeKestrinWeatherData', { peripheral: 'id' }],
    ],
    [
      'notify',
      ({ notify }) => notify(...place),
      ['setNotificationCharacter', ...place],
      ['notifyBLE', { peripheral: 'id', characteristics: ['characteristic'] }],
    ],
    [
      'notify of several',
      ({ notify }) => notify('id', 'service', ['a', 'b']),
      ['setNotificationCharacter', 'id', 'service', ['a', 'b']],
      ['notifyBLE', { peripheral: 'id', characteristics: ['a', 'b'] }],
    ],
    ['round', ({ isRoundOpen }) => isRoundOpen(), ['isInTheRound'], ['isInRound', {}]],
    [
      'address',
      ({ rememberAddress }) => rememberAddress('device', 'id'),
      ['setPeripheralAddress', 'device', 'id'],
      null,
    ],
    ['context', ({ refreshContext }) => refreshContext(), ['setReactContext'], null],
  ])('Bluetooth: %s', async (_, act, android, iphone) => {
    for (const [situation, module, call] of [
      ['android', 'BleReactModule', android],
      ['iphone', 'Counter', iphone],
    ] as const) {
      const side = platformSide(module);
      await act(start<typeof import('./bluetooth')>('./bluetooth/index', side.packages, situation).bluetooth);
      expect(side.calls).toEqual(call?.length ? [call] : []);
    }
  });

  const profile = { phone: '+12175550102', email: 'miles@golfers.example', firstName: 'Miles' };
  const update = { peripheralId: 'id', deviceName: 'Lumora+', serialNumber: 'S1', firmwareURL: url };

  test.each<[string, (load: <Side>(path: string) => Side) => unknown, unknown[] | null, unknown[] | null]>([
    [
      'speech',
      (load) => load<typeof import('./speech')>('./speech/index').speech.speak('Hi'),
      ['speakTTS', 'Hi'],
      ['speakTTS', { text: 'Hi' }],
    ],
    [
      'screen',
      (load) => load<typeof import('./screen')>('./screen/index').screen.stayOn(true),
      ['turnScreen', 1],
      ['turnScreen', { turn: true }],
    ],
    [
      'marketing profile',
      (load) => load<typeof import('./marketing')>('./marketing/index').marketing.identify(profile),
      ['setProfileForNotification', profile.email, profile.phone, 'Miles'],
      ['createKlavioEvent', profile],
    ],
    [
      'marketing forgets',
      (load) => load<typeof import('./marketing')>('./marketing/index').marketing.forget(),
      ['resetProfileForNotification'],
      ['resetKlavio', {}],
    ],
    [
      'update percentage',
      (load) => load<typeof import('./deviceUpdater')>('./deviceUpdater/index').deviceUpdater.showPercentage(71),
      ['updatePercentage', 71],
      ['updatePercentage', { percentage: 71 }],
    ],
    [
      'update status',
      (load) => load<typeof import('./deviceUpdater')>('./deviceUpdater/index').deviceUpdater.showStatus(2),
      ['updateStatus', 2],
      ['updateStatus', { status: 2 }],
    ],
    [
      'Lumora update',
      (load) => load<typeof import('./deviceUpdater')>('./deviceUpdater/index').deviceUpdater.updateLumora(update),
      ['startUpdate', 'Lumora+', 'S1', url],
      ['lumoraOTA', update],
    ],
    [
      'live round',
      (load) => load<typeof import('./roundStore')>('./roundStore/index').roundStore.insert({ hole: 1 }),
      ['insertDataInRealmFromReact', '{"hole":1}'],
      ['insertDatainRealmFromReact', { hole: 1 }],
    ],
    [
      'no live round',
      (load) => load<typeof import('./roundStore')>('./roundStore/index').roundStore.insert(),
      ['insertDataInRealmFromReact', ''],
      ['insertDatainRealmFromReact', {}],
    ],
    [
      'watch app',
      (load) => load<typeof import('./watchApp')>('./watchApp/index').watchApp.update({ id: 'w' }),
      null,
      ['setAppleWatchInfo', { id: 'w' }],
    ],
  ])('%s', (_, act, android, iphone) => {
    for (const [situation, modules, call] of [
      ['android', ['BleReactModule', 'OtaReactModule', 'RealmReactModule'], android],
      ['iphone', ['Counter'], iphone],
    ] as const) {
      const side = platformSide(...modules);
      act((path) => start(path, side.packages, situation));
      expect(side.calls).toEqual(call ? [call] : []);
    }
  });
});

test('Bluetooth events reach the app in one form', () => {
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  const device = { peripheralId: 'A', peripheralName: 'Dravik' };
  const value = { ...device, characteristicId: 'C' };
  const sent = {
    android: [
      ['onBLEAction', { event: 250, ...device }],
      ['onBLEAction', { event: 251, ...device }],
      ['onBLEAction', { event: 252, state: 'poweredOn' }],
      ['onBLEAction', { event: 223, ...value, value: '0x01 5F', dictionary: '{"theme":1}' }],
      ['onBLEAction', { event: 223, ...value, dictionary: '{' }],
      ['onBLEAction', { event: 999, ...value }],
    ],
    iphone: [
      ['bleConnectDisConnect', { ...device, peripheralStatus: 'connected' }],
      ['bleConnectDisConnect', { ...device, peripheralStatus: 'disconnected' }],
      ['bluetoothStatus', { state: 'poweredOn' }],
      ['readValue', { ...value, value: '015F', valueArray: '01 5F', dictionary: { theme: 1 } }],
      ['readValue', { ...value, value: '', valueArray: '' }],
    ],
  } as const;
  for (const [situation, module, status] of [
    ['android', 'BleReactModule', 'value'],
    ['iphone', 'Counter', 'peripheralStatus'],
  ] as const) {
    const side = platformSide(module);
    const { bluetooth } = start<typeof import('./bluetooth')>('./bluetooth/index', side.packages, situation);
    const heard: unknown[] = [];
    const note = (record: object) => heard.push(record);
    const stop = bluetooth.listen({ connection: note, adapter: note, value: note });
    for (const [name, event] of sent[situation]) side.listeners.get(name)?.(event);
    expect(heard).toEqual(
      [
        { ...device, [status]: 'connected' },
        { ...device, [status]: 'disconnected' },
        { state: 'poweredOn' },
        { ...value, value: '015F', valueArray: '01 5F', dictionary: { theme: 1 } },
        { ...value, value: '', valueArray: '' },
      ].map((record) => expect.objectContaining(record)),
    );
    stop();
    expect(side.listeners.size).toBe(0);
  }
});

test('the golfer gets one question at a time, and all who need its answer share it', async () => {
  const asked: string[] = [];
  let isOpen = false;
  /** A question that comes while another one is open counts as refused, as on Android. */
  const question =
    <Answer>(name: string, yes: Answer, no: Answer) =>
    async () => {
      asked.push(name);
      if (isOpen) return no;
      isOpen = true;
      await new Promise(setImmediate);
      isOpen = false;
      return yes;
    };
  const PermissionsAndroid = {
    PERMISSIONS: { BLUETOOTH_CONNECT: 'connect', BLUETOOTH_SCAN: 'scan' },
    requestMultiple: question('devices', { connect: 'granted', scan: 'granted' }, {}),
  };
  const { bluetooth } = start<typeof import('./bluetooth')>('./bluetooth/index', {
    'react-native': { NativeModules: {}, PermissionsAndroid },
    'expo-location': { requestForegroundPermissionsAsync: question('position', { granted: true }, { granted: false }) },
  });
  const { position } = require('./position/index') as typeof import('./position');
  const answers = [bluetooth.askPermission(), position.askPermission(), bluetooth.askPermission()];
  expect(await Promise.all(answers)).toEqual([true, true, true]);
  expect(asked).toEqual(['devices', 'position']);
});

test('an iPhone asks for the position when it is first looked for', async () => {
  let isAllowed = false;
  const { position } = start<typeof import('./position')>(
    './position/index',
    {
      'expo-location': {
        requestForegroundPermissionsAsync: async () => {
          isAllowed = true;
          return { granted: true };
        },
        getLastKnownPositionAsync: async () =>
          isAllowed
            ? { coords: { latitude: 1, longitude: 2 }, timestamp: 3 }
            : Promise.reject(new Error('Not allowed')),
      },
    },
    'iphone',
  );
  const found = await position.current({ timeout: 1, maximumAge: 1 });
  expect(found).toEqual({ latitude: 1, longitude: 2, time: 3 });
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
