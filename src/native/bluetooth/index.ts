// biome-ignore lint/correctness/useReactNativePlatformComponents: this is Android's side as well as the iPhone's.
import { NativeModules, PermissionsAndroid } from 'react-native';
import { platform } from '@/native/platform';
import { ask } from '../ask';
import { listen } from '../events';
import { askInTurn } from '../permissions';
import { readJson } from '../readJson';
import type { AdapterRecord, Bluetooth, ConnectionRecord, ScanItem, ValueRecord } from './types';

/**
 * Either can be undefined where the native side lacks it, hence the `?.` in front of the direct
 * calls below.
 */
const { BleReactModule, Counter } = NativeModules;

/** The kinds of the one event in which Android tells everything. */
const CONNECTED = 250;
const DISCONNECTED = 251;
const ADAPTER_STATE = 252;
const VALUE = 223;

/**
 * An adapter event carries `state` instead of the two peripheral fields, which is why it is cast
 * further down.
 */
type AndroidEvent = { event: number; peripheralId: string; peripheralName: string };
type AndroidValue = AndroidEvent & { characteristicId: string; value?: string; dictionary?: string };

/** Android writes a value as "0x01 5F" and its settings as JSON text. */
function valueRecord({ value, dictionary, ...event }: AndroidValue): ValueRecord {
  // "0x01 5F" becomes "01 5F" here and "015F" below. Only the first "0x" is taken out, and a
  // missing value gives "" for both. The dictionary is left out entirely when there is no text for
  // it.
  const valueArray = (value ?? '').replace('0x', '');
  return {
    ...event,
    value: valueArray.replaceAll(' ', ''),
    valueArray,
    ...(dictionary && { dictionary: readJson<Record<string, unknown>>(dictionary) }),
  };
}

/** The golfer's answer, shared by all who ask meanwhile. It holds while the app runs: taking it back ends the app. */
let permission: Promise<boolean> | undefined;

/**
 * Asks for both permissions in one request; finding devices and connecting to them need one each,
 * so a single refusal makes the answer false.
 */
async function mayUseDevicesNearby(): Promise<boolean> {
  const { BLUETOOTH_CONNECT, BLUETOOTH_SCAN } = PermissionsAndroid.PERMISSIONS;
  const results = await PermissionsAndroid.requestMultiple([BLUETOOTH_CONNECT, BLUETOOTH_SCAN]);
  return [BLUETOOTH_CONNECT, BLUETOOTH_SCAN].every((name) => results[name] === 'granted');
}

/**
 * Methods that return nothing call the native module directly and do nothing without it. Those
 * that need an answer go through `ask`, whose undefined is turned into a fallback such as 0 or an
 * empty list.
 */
const android: Bluetooth = {
  start: () => BleReactModule?.initBLE(),
  // One native event name serves all kinds, so the number in `event` decides which handler hears
  // it. A number that matches none of the four is dropped.
  listen: (events) =>
    listen<AndroidEvent>(BleReactModule, 'onBLEAction', (event) => {
      if (event.event === CONNECTED) events.connection({ ...event, value: 'connected' });
      if (event.event === DISCONNECTED) events.connection({ ...event, value: 'disconnected' });
      if (event.event === ADAPTER_STATE) events.adapter(event as AndroidEvent & AdapterRecord);
      if (event.event === VALUE) events.value(valueRecord(event as AndroidValue));
    }),
  async askPermission() {
    // `??=` lets calls made while the question is open share one request instead of asking again.
    // A request that fails counts as a refusal, so callers get false and no rejection.
    permission ??= askInTurn(mayUseDevicesNearby).catch(() => false);
    // Remembers which request this call waits for. Say two callers share a refusal: the first
    // clears `permission` and a new request starts before the second goes on. The second then
    // finds another promise there and must not clear it.
    const asked = permission;
    const isGranted = await asked;
    // A refusal is asked about again.
    if (!isGranted && permission === asked) permission = undefined;
    return isGranted;
  },
  async adapterState() {
    const isOn = await ask<boolean>(BleReactModule, 'checkIsBtON');
    // No answer at all differs from the answer false, which means that the adapter is off.
    if (isOn === undefined) return 'unsupported';
    return isOn ? 'poweredOn' : 'poweredOff';
  },
  turnOn: () => BleReactModule?.turnOnBluetooth(),

  // The answer is JSON text; the address serves as the peripheral id from here on. Without a
  // readable answer the list is empty.
  async scan() {
    const found = await ask<string>(BleReactModule, 'startScan');
    const items = readJson<{ name: string; address: string; serialNo: string }[]>(found) ?? [];
    return items.map(({ name, address, serialNo }) => ({
      peripheralName: name,
      peripheralId: address,
      serialNo,
      peripheralStatus: 'disconnected',
    }));
  },
  // The native method takes a callback, but its result is ignored: the link is reported through
  // `listen`.
  connect: (peripheralId) => BleReactModule?.connectBLE(peripheralId, () => undefined),
  abandonConnect: (peripheralId) => BleReactModule?.onConnectTimeout(peripheralId),
  // A fixed answer that says nothing about the real link; on Android that is known from the
  // events.
  linkStatus: async () => ({ peripheralName: '', peripheralStatus: 'disconnected' }),
  async disconnect(peripheralId) {
    const answer = await ask<string>(BleReactModule, 'disconnect', peripheralId);
    return readJson(answer);
  },
  disconnectAll: () => BleReactModule?.disconnectAllDevices(),
  // The native method takes the size first and the id second.
  negotiateSize: async (peripheralId, wanted) =>
    (await ask<number>(BleReactModule, 'requestMTU', wanted, peripheralId)) ?? 0,
  async audioLinks() {
    const answer = await ask<string>(BleReactModule, 'getAllClassicConnectedDevice');
    const links = readJson<{ classicName: string; classicStatus: string }[]>(answer) ?? [];
    return links.filter(({ classicStatus }) => classicStatus === 'connected').map(({ classicName }) => classicName);
  },

  read: (...place) => BleReactModule?.readCharacter(...place),
  // Android takes a number: '12' goes out as 12.
  write: (peripheralId, service, characteristic, value) =>
    BleReactModule?.writeCharacter(peripheralId, service, characteristic, Number.parseInt(value, 10)),
  // `withResponse` is not passed on, as the native method is given no such argument.
  writeBytes: (peripheralId, service, characteristic, bytes) =>
    BleReactModule?.writeByteCharacter(peripheralId, service, characteristic, bytes),
  // Android gets settings as JSON text, the iPhone as an object.
  writeDravikSettings: (peripheralId, service, characteristic, settings) =>
    BleReactModule?.writeDravikSettings(peripheralId, service, characteristic, JSON.stringify(settings)),
  writeKestrinSettings: (peripheralId, service, characteristic, settings) =>
    BleReactModule?.writeKestrinSettings(peripheralId, service, characteristic, JSON.stringify(settings)),
  writeTime: () => undefined,
  writeKestrinWeather: (peripheralId) => BleReactModule?.writeKestrinWeatherData(peripheralId),
  notify: (peripheralId, service, characteristics) =>
    BleReactModule?.setNotificationCharacter(peripheralId, service, characteristics),

  rememberAddress: (userDeviceId, peripheralId) => BleReactModule?.setPeripheralAddress(userDeviceId, peripheralId),
  refreshContext: () => BleReactModule?.setReactContext(),
};

/**
 * The native methods here take one object with named fields. The service is accepted for the sake
 * of the common type but not passed on, which is what `_` marks.
 */
const iphone: Bluetooth = {
  start: () => Counter?.activateBLE(),
  // Each kind of event has its own name and already comes in the app's form, so the handlers are
  // attached without any conversion.
  listen(events) {
    const stops = [
      listen<ConnectionRecord>(Counter, 'bleConnectDisConnect', events.connection),
      listen<AdapterRecord>(Counter, 'bluetoothStatus', events.adapter),
      listen<ValueRecord>(Counter, 'readValue', events.value),
    ];
    // The caller gets one function for all three listeners; leaving one out would keep its handler
    // attached.
    return () => {
      for (const stop of stops) stop();
    };
  },
  // No question is put here; the true lets callers wait for permission in the same way on both
  // platforms.
  askPermission: async () => true,
  // 'bluetoothStatus' is the name of this method and also of the event in `listen`.
  adapterState: async () => (await ask<AdapterRecord>(Counter, 'bluetoothStatus', {}))?.state ?? 'unsupported',
  turnOn: () => undefined,

  async scan() {
    const answer = await ask<{ scan_data?: ScanItem[] }>(Counter, 'scanDevice', { timeOut: 3 });
    return answer?.scan_data ?? [];
  },
  connect: (peripheral) => Counter?.directConnect({ peripheral }),
  abandonConnect: () => undefined,
  // Without an answer the device counts as disconnected and nameless.
  async linkStatus(peripheral) {
    const answer = await ask<ConnectionRecord>(Counter, 'getPeripheralConnectionStatus', { peripheral });
    return {
      peripheralName: answer?.peripheralName ?? '',
      peripheralStatus: answer?.peripheralStatus ?? 'disconnected',
    };
  },
  // Doesn't wait for the link to end; undefined leaves the caller to the event.
  async disconnect(peripheral) {
    Counter?.disConnectDevice({ peripheral });
    return undefined;
  },
  disconnectAll: () => Counter?.disconnectALLDevice({}),
  negotiateSize: async (peripheral) => (await ask<{ mtu?: number }>(Counter, 'getMTU', { peripheral }))?.mtu ?? 0,
  // The native side names one device at most, so the list has one entry or none.
  async audioLinks() {
    const answer = await ask<{ device?: string }>(Counter, 'getClassicList', {});
    return answer?.device ? [answer.device] : [];
  },

  read: (peripheral, _, characteristic) => Counter?.readBLE({ peripheral, characteristic }),
  // The value stays text here, unlike on Android.
  write: (peripheral, _, characteristic, data) => Counter?.writeBLE({ peripheral, characteristic, data }),
  writeBytes: (peripheral, _, characteristic, data, withResponse) =>
    Counter?.writeByte({ peripheral, characteristic, withResponse, data }),
  // This one's name has no "s" at its end.
  writeDravikSettings: (peripheral, _, characteristic, data) =>
    Counter?.writeDravikSetting({ peripheral, characteristic, data }),
  writeKestrinSettings: (peripheral, _, characteristic, data) =>
    Counter?.writeKestrinSettings({ peripheral, characteristic, data }),
  writeTime: (peripheral, _, characteristic) => Counter?.writeBLETime({ peripheral, characteristic }),
  writeKestrinWeather: (peripheral) => Counter?.writeKestrinWeatherData({ peripheral }),
  // `flat` makes a list of either form: 'a' becomes ['a'], and ['a', 'b'] stays as it is.
  notify: (peripheral, _, characteristics) =>
    Counter?.notifyBLE({ peripheral, characteristics: [characteristics].flat() }),

  rememberAddress: () => undefined,
  refreshContext: () => undefined,
};

/**
 * Chosen once, when the module loads; everything but 'ios' gets the Android side.
 */
export const bluetooth: Bluetooth = platform.os === 'ios' ? iphone : android;
