/*
 * Checks both platform sides of the Bluetooth module without a phone. `start` loads the module for
 * a situation with the packages it is given; `platformSide` supplies those packages, records the
 * calls that reach the native module and holds the listeners added to it. The first tests go from
 * the app to the platform: they call a method and compare the recorded native call. The last one
 * goes the other way, sending native events in and expecting matching records from both platforms.
 */
import { platformSide, start } from '../phoneSideForTests';
import type { Bluetooth } from './types';

test('finding devices needs both permissions', async () => {
  // The module keeps a granted answer, so the second round can only get false because `start`
  // loads the module anew.
  for (const [scan, isAllowed] of [
    ['granted', true],
    ['denied', false],
  ] as const) {
    // The values 'connect' and 'scan' are also the keys of the answer below, as the module looks
    // each result up by the permission's value.
    const PermissionsAndroid = {
      PERMISSIONS: { BLUETOOTH_CONNECT: 'connect', BLUETOOTH_SCAN: 'scan' },
      // Connecting is granted in both rounds, so the refusal of scanning alone has to make the
      // whole answer false.
      requestMultiple: async () => ({ connect: 'granted', scan }),
    };
    const packages = { 'react-native': { NativeModules: {}, PermissionsAndroid } };
    const { bluetooth } = start<typeof import('./index')>('bluetooth', packages);
    expect(await bluetooth.askPermission()).toBe(isAllowed);
  }
});

// In the last row neither native module exists: the state falls back to 'unsupported' and no call
// is recorded.
test.each([
  { situation: 'android', module: 'BleReactModule', call: ['checkIsBtON'], state: 'poweredOff' },
  { situation: 'iphone', module: 'Counter', call: ['bluetoothStatus', {}], state: 'unauthorized' },
  { situation: 'iphone', module: 'none of it', call: null, state: 'unsupported' },
] as const)('Bluetooth adapter on $situation with $module', async ({ situation, module, call, state }) => {
  const side = platformSide(module);
  // Set for every row, but only the iPhone side asks for `bluetoothStatus`; Android asks
  // `checkIsBtON` and turns the answer into a state itself.
  side.answers.bluetoothStatus = { state: 'unauthorized' };
  const { bluetooth } = start<typeof import('./index')>('bluetooth', side.packages, situation);
  expect(await bluetooth.adapterState()).toBe(state);
  expect(side.calls).toEqual(call ? [call] : []);
});

/**
 * Android gets these three as separate arguments in this order. The iPhone gets the object below,
 * which leaves the service out.
 */
const place = ['id', 'service', 'characteristic'] as const;
const where = { peripheral: 'id', characteristic: 'characteristic' };
const settings = { theme: 1 };

// Each row holds a name, the action, the call expected on Android and the one expected on an
// iPhone. An empty list or null means that the platform must call nothing. Functions among the
// arguments don't show in the expected calls: `connectBLE` is handed a callback too. The rows also
// fix differences in form, such as 12 as a number on Android and '12' as text on an iPhone, or the
// size standing before the id in `requestMTU`.
test.each<[string, (side: Bluetooth) => unknown, unknown[], unknown[] | null]>([
  ['start', ({ start }) => start(), ['initBLE'], ['activateBLE']],
  ['scan', ({ scan }) => scan(), ['startScan'], ['scanDevice', { timeOut: 3 }]],
  ['connect', ({ connect }) => connect('id'), ['connectBLE', 'id'], ['directConnect', { peripheral: 'id' }]],
  ['abandon', ({ abandonConnect }) => abandonConnect('id'), ['onConnectTimeout', 'id'], null],
  ['cut', ({ disconnect }) => disconnect('id'), ['disconnect', 'id'], ['disConnectDevice', { peripheral: 'id' }]],
  ['cut all', ({ disconnectAll }) => disconnectAll(), ['disconnectAllDevices'], ['disconnectALLDevice', {}]],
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
  ['address', ({ rememberAddress }) => rememberAddress('device', 'id'), ['setPeripheralAddress', 'device', 'id'], null],
  ['context', ({ refreshContext }) => refreshContext(), ['setReactContext'], null],
])('Bluetooth: %s', async (_, act, android, iphone) => {
  for (const [situation, module, call] of [
    ['android', 'BleReactModule', android],
    ['iphone', 'Counter', iphone],
  ] as const) {
    // A new side for each platform, so that the calls of one don't show up in the other's list.
    const side = platformSide(module);
    // Some actions return a promise and others nothing; `await` takes both.
    await act(start<typeof import('./index')>('bluetooth', side.packages, situation).bluetooth);
    expect(side.calls).toEqual(call?.length ? [call] : []);
  }
});

test('Bluetooth events reach the app in one form', () => {
  // Keeps warnings out of the test's output: one Android event below carries the dictionary '{',
  // which is not valid JSON.
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  const device = { peripheralId: 'A', peripheralName: 'Dravik' };
  const value = { ...device, characteristicId: 'C' };
  // Android sends six events and the iPhone five, yet both must lead to the same five steps: 999
  // is a kind the module doesn't know and has to be passed over. The fifth record has no bytes;
  // Android leaves `value` out there, while the iPhone sends empty texts.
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
    const { bluetooth } = start<typeof import('./index')>('bluetooth', side.packages, situation);
    const heard: unknown[] = [];
    const note = (record: object) => heard.push(record);
    // All three handlers write into one list, so the order across the kinds of event is checked as
    // well.
    const stop = bluetooth.listen({ connection: note, adapter: note, value: note });
    for (const [name, event] of sent[situation]) side.listeners.get(name)?.(event);
    // Only the named fields are compared, since Android's records still carry the event's number.
    // The length of the list counts too, so a record for event 999 would fail the test.
    expect(heard).toEqual(
      [
        { ...device, [status]: 'connected' },
        { ...device, [status]: 'disconnected' },
        { state: 'poweredOn' },
        { ...value, value: '015F', valueArray: '01 5F', dictionary: { theme: 1 } },
        { ...value, value: '', valueArray: '' },
      ].map((record) => expect.objectContaining(record)),
    );
    // On an iPhone this has to remove three listeners, on Android one.
    stop();
    expect(side.listeners.size).toBe(0);
  }
});
