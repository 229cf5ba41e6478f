import { sleep, within } from '@/core/sleep';
import { showErrorAlert } from '@/core/ToastMessage';
import { bluetooth } from '@/native/bluetooth';
import type { AdapterRecord, AdapterState, ConnectionRecord, ScanItem, ValueRecord } from '@/native/bluetooth/types';
import { platform } from '@/native/platform';

/** From Android's API level 31 on, the golfer decides whether the app finds devices nearby. */
const ASKS_SINCE = 31;
const BEFORE_SCAN = 1000;
/** Scans end sooner, but a phone whose adapter stays off may never say so. */
const SCAN_TIMEOUT = 30_000;
const BEFORE_ANDROID_READ = 400;
const READ_TIMEOUT = 4000;
const LINK_TIMEOUT = 6000;
const ANDROID_CONNECT_TIMEOUT = 25_000;
const SIZE_TIMEOUT = 1500;
/** In bytes: what every link carries. */
const SMALLEST_SIZE = 100;

/** Devices confirm nothing. Each command gets this time, in milliseconds, before its sender hears that it is done. */
const paces = {
  get command() {
    return platform.os === 'ios' ? 300 : 400;
  },
  bytes: 300,
  bytesWithoutResponse: 200,
  kestrinFirmware: 100,
};

/** What the phone answers, or nothing when it fails or the time is over. */
const inTime = <Answer>(milliseconds: number, asked: Promise<Answer>) =>
  within(milliseconds, asked).catch(() => undefined);

/** Requests that an event answers. A newer one takes the event from an older one, which only sees its time run out. */
class Requests<Event> {
  private readonly latest = new Map<string, (event: Event | false) => void>();

  /** The next event with this key, or false when the time is over. */
  next(key: string, milliseconds: number, giveUp: () => void = () => undefined): Promise<Event | false> {
    return new Promise((resolve) => {
      const isLatest = () => this.latest.get(key) === answer;
      const answer = (event: Event | false) => {
        clearTimeout(timer);
        if (isLatest()) this.latest.delete(key);
        resolve(event);
      };
      const timer = setTimeout(() => {
        // What a newer request began must go on.
        if (isLatest()) giveUp();
        answer(false);
      }, milliseconds);
      this.latest.set(key, answer);
    });
  }

  /** No event comes any more for the keys that begin so. */
  endAll(beginning: string): void {
    for (const [key, answer] of [...this.latest]) if (key.startsWith(beginning)) answer(false);
  }

  /** Whether a request was waiting for the event. */
  settle(key: string, event: Event): boolean {
    const answer = this.latest.get(key);
    answer?.(event);
    return !!answer;
  }
}

const links = new Requests<ConnectionRecord>();
const reads = new Requests<ValueRecord>();
const readKey = (peripheralId: string, characteristicId: string) => peripheralId + characteristicId;

type Handler<Event> = (event: Event) => void;

const handlers = {
  connection: (() => undefined) as Handler<ConnectionRecord>,
  adapter: (() => undefined) as Handler<AdapterRecord>,
  value: (() => undefined) as Handler<ValueRecord>,
};

/** Sends a device something, if the app may; the answer true tells that the device has had its time for it. */
async function send(peripheralId: string, command: () => void, pace = paces.command): Promise<boolean> {
  return (await mayReach(peripheralId)) && sendFreely(peripheralId, command, pace);
}

/** As `send`, for what needs no permission once the device is linked. */
async function sendFreely(peripheralId: string, command: () => void, pace = paces.command): Promise<boolean> {
  if (!peripheralId) return false;
  command();
  await sleep(pace);
  return true;
}

const mayReach = async (peripheralId: string) => !!peripheralId && BLEController.askBTPermissionAndroid();

/** Why an iPhone finds nothing. */
function showAdapterState(state: AdapterState): void {
  if (['unknown', 'unsupported', 'unauthorized'].includes(state)) {
    showErrorAlert('Corvane needs Bluetooth permission to scan devices', true);
  } else {
    showErrorAlert('Please turn on your bluetooth!');
  }
}

type Place = [peripheralId: string, service: string, characteristic: string];

/**
 * The app's way to the phone's Bluetooth. Nothing fails: what can't be done is answered with false, or with an empty list.
 * The answers to commands also pace the traffic to a device. Every event goes on to the handlers that the device link
 * installs. It knows no models: callers name services and characteristics by the texts of `gatt`.
 */
export const BLEController = {
  onBleConnectDisConnect(handler: Handler<ConnectionRecord>): void {
    handlers.connection = handler;
  },
  onBluetoothStatus(handler: Handler<AdapterRecord>): void {
    handlers.adapter = handler;
  },
  onReadValue(handler: Handler<ValueRecord>): void {
    handlers.value = handler;
  },

  init: () => bluetooth.start(),

  /** Android's list holds only devices that aren't linked, whatever `onlyDisconnected` says. */
  async scan(onlyDisconnected = false): Promise<ScanItem[]> {
    await sleep(BEFORE_SCAN);
    if (!(await BLEController.askBTPermissionAndroid())) return [];
    const items = (await inTime(SCAN_TIMEOUT, bluetooth.scan())) || [];
    return onlyDisconnected ? items.filter(({ peripheralStatus }) => peripheralStatus === 'disconnected') : items;
  },

  /** Answers with the next record of the link, which may say that it is down. */
  async connect(peripheralId: string): Promise<ConnectionRecord | false> {
    if (!(await mayReach(peripheralId))) return false;
    if (platform.os === 'ios') {
      const state = await bluetooth.adapterState();
      if (state !== 'poweredOn') {
        showErrorAlert('Unable to connect please turn on your bluetooth', true);
        showAdapterState(state);
        return false;
      }
    }
    const answer =
      platform.os === 'ios'
        ? links.next(peripheralId, LINK_TIMEOUT)
        : links.next(peripheralId, ANDROID_CONNECT_TIMEOUT, () => bluetooth.abandonConnect(peripheralId));
    bluetooth.connect(peripheralId);
    return answer;
  },

  async disconnect(peripheralId: string): Promise<{ peripheralId: string } | false> {
    if (!peripheralId) return false;
    if (platform.os === 'android') return (await inTime(LINK_TIMEOUT, bluetooth.disconnect(peripheralId))) ?? false;
    const answer = links.next(peripheralId, LINK_TIMEOUT);
    bluetooth.disconnect(peripheralId);
    return answer;
  },

  /** On Android this tells only that the app may use Bluetooth and that the adapter was asked to come on. */
  async bluetoothStatus(): Promise<boolean> {
    if (platform.os === 'android') return BLEController.askBTPermissionAndroid();
    const state = await bluetooth.adapterState();
    if (state !== 'poweredOn') showAdapterState(state);
    return state === 'poweredOn';
  },

  async read(...place: Place): Promise<ValueRecord | false> {
    const [peripheralId, , characteristic] = place;
    if (!peripheralId) return false;
    const answer = reads.next(readKey(peripheralId, characteristic), READ_TIMEOUT);
    if (platform.os === 'android') await sleep(BEFORE_ANDROID_READ);
    if (!(await mayReach(peripheralId))) return false;
    bluetooth.read(...place);
    return answer;
  },

  write: (...[peripheralId, ...setting]: [...Place, value: string]) =>
    send(peripheralId, () => bluetooth.write(peripheralId, ...setting)),

  writeDravikSettings: (...[peripheralId, ...settings]: [...Place, settings: object]) =>
    send(peripheralId, () => bluetooth.writeDravikSettings(peripheralId, ...settings)),

  writeKestrinSettings: (...[peripheralId, ...settings]: [...Place, settings: object]) =>
    send(peripheralId, () => bluetooth.writeKestrinSettings(peripheralId, ...settings)),

  writeByte: (
    peripheralId: string,
    service: string,
    characteristic: string,
    bytes: readonly number[],
    withResponse = true,
  ) =>
    send(
      peripheralId,
      () => bluetooth.writeBytes(peripheralId, service, characteristic, bytes, withResponse),
      withResponse ? paces.bytes : paces.bytesWithoutResponse,
    ),

  writeByteKestrinFWPkt: (...[peripheralId, ...packet]: [...Place, bytes: readonly number[]]) =>
    send(peripheralId, () => bluetooth.writeBytes(peripheralId, ...packet, false), paces.kestrinFirmware),

  writeBLETime: (...place: Place) => sendFreely(place[0], () => bluetooth.writeTime(...place)),

  writeKestrinWeather: (peripheralId: string) => send(peripheralId, () => bluetooth.writeKestrinWeather(peripheralId)),

  startNotification: (...place: Place) => sendFreely(place[0], () => bluetooth.notify(...place)),

  startNotificationAll: (peripheralId: string, service: string, characteristics: readonly string[]) =>
    sendFreely(peripheralId, () => bluetooth.notify(peripheralId, service, characteristics)),

  /** Whether the app may find devices. Where it may, an adapter that is off is asked to come on. */
  async askBTPermissionAndroid(): Promise<boolean> {
    if (platform.os === 'ios') return true;
    try {
      if (Number(platform.version) >= ASKS_SINCE && !(await bluetooth.askPermission())) {
        showErrorAlert('Corvane needs nearby devices permission to scan devices', true);
        return false;
      }
      // The golfer may take a while to agree; nothing waits for that.
      if ((await bluetooth.adapterState()) !== 'poweredOn') bluetooth.turnOn();
      return true;
    } catch {
      return false;
    }
  },

  /** Only an iPhone tells; Android answers that there is no link. */
  async getPeripheralStatus(peripheralId: string): Promise<{ peripheralName: string; peripheralStatus: string }> {
    if (platform.os === 'ios' && peripheralId) return bluetooth.linkStatus(peripheralId);
    return { peripheralName: '', peripheralStatus: 'disconnected' };
  },

  /** Whether the phone sends its sound to one of the maker's speakers. */
  async geClassicStatus(): Promise<boolean> {
    if (!(await BLEController.askBTPermissionAndroid())) return false;
    const names = await bluetooth.audioLinks().catch(() => []);
    return names.some((name) => /lumora|corvane/i.test(name));
  },

  async disconnectAll(): Promise<void> {
    if (await BLEController.askBTPermissionAndroid()) bluetooth.disconnectAll();
  },

  resetContext: () => bluetooth.refreshContext(),

  /** The number of bytes that the link carries at a time. */
  async getDeviceMTU(peripheralId: string, mtu = 512): Promise<number> {
    return (await inTime(SIZE_TIMEOUT, bluetooth.negotiateSize(peripheralId, mtu))) || SMALLEST_SIZE;
  },

  setPeripheralAddressFroAndroid(userDeviceId: string, peripheralId: string): void {
    if (peripheralId) bluetooth.rememberAddress(userDeviceId, peripheralId);
  },

  /** Whether a search can begin. An iPhone tells the golfer by itself when it can't. */
  checkBlueTooth: async () => platform.os === 'ios' || (await bluetooth.adapterState()) === 'poweredOn',
};

// A request has its answer before the app hears of the event.
bluetooth.listen({
  connection(record) {
    if (!record.peripheralId) return;
    links.settle(record.peripheralId, record);
    if ([record.value, record.peripheralStatus].includes('disconnected')) reads.endAll(record.peripheralId);
    handlers.connection(record);
  },
  adapter: (record) => handlers.adapter(record),
  value(record) {
    if (!record.peripheralId) return;
    // Settings are news only when the device tells them by itself: it answers a read with its old ones.
    const { dictionary: _, ...answer } = record;
    const isAnswer = reads.settle(readKey(record.peripheralId, record.characteristicId), answer);
    handlers.value(isAnswer ? answer : record);
  },
});
