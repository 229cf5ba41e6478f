import { showErrorAlert } from '@/core/ToastMessage';
import { bluetooth } from '@/native/bluetooth';
import type { AdapterRecord, ConnectionRecord, ScanItem, ValueRecord } from '@/native/bluetooth/types';
import { deviceUpdater } from '@/native/deviceUpdater';
import type { LumoraUpdate } from '@/native/deviceUpdater/types';
import { marketing } from '@/native/marketing';
import type { MarketingProfile } from '@/native/marketing/types';
import { platform } from '@/native/platform';
import { roundStore } from '@/native/roundStore';
import { screen } from '@/native/screen';
import { speech } from '@/native/speech';
import { watchApp } from '@/native/watchApp';

export type { AdapterRecord, ConnectionRecord, ScanItem, ValueRecord } from '@/native/bluetooth/types';

export type PeripheralStatus = { peripheralName: string; peripheralStatus: string };

type Answer<Value> = (answer: Value) => void;
const nobody = () => undefined;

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

/** Lets one answer through: the first, or false when the time is over. */
function answerOnce<Value>(
  milliseconds: number,
  callback: Answer<Value | false>,
  atTimeout: () => void = nobody,
): Answer<Value | false> {
  let isAnswered = false;
  const answer = (value: Value | false) => {
    if (isAnswered) return;
    isAnswered = true;
    clearTimeout(timer);
    callback(value);
  };
  const timer = setTimeout(() => {
    atTimeout();
    answer(false);
  }, milliseconds);
  return answer;
}

/** Requests that an event answers. A newer one takes the event from an older one, which only sees its time run out. */
class Requests<Event> {
  private readonly latest = new Map<string, Answer<Event | false>>();

  add(key: string, milliseconds: number, callback: Answer<Event | false>, giveUp: () => void = nobody) {
    const isLatest = () => this.latest.get(key) === answer;
    const answer = answerOnce<Event>(
      milliseconds,
      (event) => {
        if (isLatest()) this.latest.delete(key);
        callback(event);
      },
      // What a newer request began must go on.
      () => isLatest() && giveUp(),
    );
    this.latest.set(key, answer);
    return answer;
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

const handlers = {
  connection: nobody as Answer<ConnectionRecord>,
  adapter: nobody as Answer<AdapterRecord>,
  value: nobody as Answer<ValueRecord>,
};

function install<Name extends keyof typeof handlers>(name: Name, handler: (typeof handlers)[Name]): void {
  if (typeof handler === 'function') handlers[name] = handler;
}

/** Sends a device something, if the app may; the answer true tells that the device has had its time for it. */
function send(peripheralId: string, pace: number, callback: Answer<boolean>, command: () => void): void {
  withPermission(peripheralId, callback, () => {
    command();
    setTimeout(callback, pace, true);
  });
}

/** As `send`, for what needs no permission once the device is linked. */
function sendFreely(peripheralId: string, callback: Answer<boolean>, command: () => void): void {
  if (peripheralId) {
    command();
    setTimeout(callback, paces.command, true);
  } else {
    callback(false);
  }
}

function withPermission(peripheralId: string, refuse: Answer<false>, act: () => void): void {
  if (peripheralId) BLEController.askBTPermissionAndroid((isAllowed) => (isAllowed ? act() : refuse(false)));
  else refuse(false);
}

async function mayFindDevices(): Promise<boolean> {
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
}

/**
 * The app's way to the phone's Bluetooth. It answers each request once, after a time that also paces the traffic to a
 * device, and passes every event on to the handlers that the device context installs. It knows no models: callers name
 * services and characteristics by the texts of `gatt`.
 */
export const BLEController = {
  onBleConnectDisConnect: (handler: Answer<ConnectionRecord>) => install('connection', handler),
  onBluetoothStatus: (handler: Answer<AdapterRecord>) => install('adapter', handler),
  onReadValue: (handler: Answer<ValueRecord>) => install('value', handler),

  /** The subscriptions last as long as the app: there is nothing to remove. */
  removeEvents(): void {},

  init: () => bluetooth.start(),

  /** Android's list holds only devices that aren't linked, whatever `onlyDisconnected` says. */
  scan(callback: Answer<ScanItem[]> = nobody, onlyDisconnected = false): void {
    const begin = () => {
      const answer = answerOnce<ScanItem[]>(SCAN_TIMEOUT, (found) => {
        const items = found || [];
        callback(
          onlyDisconnected ? items.filter(({ peripheralStatus }) => peripheralStatus === 'disconnected') : items,
        );
      });
      bluetooth.scan().then(answer, () => answer(false));
    };
    setTimeout(
      () => BLEController.askBTPermissionAndroid((isAllowed) => (isAllowed ? begin() : callback([]))),
      BEFORE_SCAN,
    );
  },

  /** Answers with the next record of the link, which may say that it is down. */
  connect(peripheralId: string, callback: Answer<ConnectionRecord | false> = nobody): void {
    withPermission(peripheralId, callback, () => {
      if (platform.os === 'android') {
        links.add(peripheralId, ANDROID_CONNECT_TIMEOUT, callback, () => bluetooth.abandonConnect(peripheralId));
        bluetooth.connect(peripheralId);
        return;
      }
      BLEController.bluetoothStatus((isOn) => {
        if (isOn) {
          links.add(peripheralId, LINK_TIMEOUT, callback);
          bluetooth.connect(peripheralId);
        } else {
          showErrorAlert('Unable to connect please turn on your bluetooth', true);
          callback(false);
        }
      });
    });
  },

  disconnect(peripheralId: string, callback: Answer<{ peripheralId: string } | false> = nobody): void {
    if (!peripheralId) {
      callback(false);
    } else if (platform.os === 'ios') {
      links.add(peripheralId, LINK_TIMEOUT, callback);
      bluetooth.disconnect(peripheralId);
    } else {
      const answer = answerOnce(LINK_TIMEOUT, callback);
      bluetooth.disconnect(peripheralId).then(
        (record) => answer(record ?? false),
        () => answer(false),
      );
    }
  },

  /** On Android this tells only that the app may use Bluetooth and that the adapter was asked to come on. */
  async bluetoothStatus(callback: Answer<boolean> = nobody): Promise<void> {
    if (platform.os === 'android') return BLEController.askBTPermissionAndroid(callback);
    const state = await bluetooth.adapterState();
    callback(state === 'poweredOn');
    if (state === 'poweredOn') return;
    if (['unknown', 'unsupported', 'unauthorized'].includes(state)) {
      showErrorAlert('Corvane needs Bluetooth permission to scan devices', true);
    } else {
      showErrorAlert('Please turn on your bluetooth!');
    }
  },

  read(
    peripheralId: string,
    service: string,
    characteristic: string,
    callback: Answer<ValueRecord | false> = nobody,
  ): void {
    if (!peripheralId) {
      callback(false);
      return;
    }
    const answer = reads.add(readKey(peripheralId, characteristic), READ_TIMEOUT, callback);
    const ask = () => withPermission(peripheralId, answer, () => bluetooth.read(peripheralId, service, characteristic));
    if (platform.os === 'ios') ask();
    else setTimeout(ask, BEFORE_ANDROID_READ);
  },

  write(
    peripheralId: string,
    service: string,
    characteristic: string,
    value: string,
    callback: Answer<boolean> = nobody,
  ): void {
    send(peripheralId, paces.command, callback, () => bluetooth.write(peripheralId, service, characteristic, value));
  },

  writeDravikSettings(
    peripheralId: string,
    service: string,
    characteristic: string,
    record: object,
    callback: Answer<boolean> = nobody,
  ): void {
    send(peripheralId, paces.command, callback, () =>
      bluetooth.writeDravikSettings(peripheralId, service, characteristic, record),
    );
  },

  writeKestrinSettings(
    peripheralId: string,
    service: string,
    characteristic: string,
    record: object,
    callback: Answer<boolean> = nobody,
  ): void {
    send(peripheralId, paces.command, callback, () =>
      bluetooth.writeKestrinSettings(peripheralId, service, characteristic, record),
    );
  },

  writeByte(
    peripheralId: string,
    service: string,
    characteristic: string,
    bytes: readonly number[],
    callback: Answer<boolean> = nobody,
    withResponse = true,
  ): void {
    send(peripheralId, withResponse ? paces.bytes : paces.bytesWithoutResponse, callback, () =>
      bluetooth.writeBytes(peripheralId, service, characteristic, bytes, withResponse),
    );
  },

  writeByteKestrinFWPkt(
    peripheralId: string,
    service: string,
    characteristic: string,
    bytes: readonly number[],
    callback: Answer<boolean> = nobody,
  ): void {
    send(peripheralId, paces.kestrinFirmware, callback, () =>
      bluetooth.writeBytes(peripheralId, service, characteristic, bytes, false),
    );
  },

  writeBLETime(
    peripheralId: string,
    service: string,
    characteristic: string,
    callback: Answer<boolean> = nobody,
  ): void {
    sendFreely(peripheralId, callback, () => bluetooth.writeTime(peripheralId, service, characteristic));
  },

  writeKestrinWeather(peripheralId: string, callback: Answer<boolean> = nobody): void {
    send(peripheralId, paces.command, callback, () => bluetooth.writeKestrinWeather(peripheralId));
  },

  startNotification(
    peripheralId: string,
    service: string,
    characteristic: string,
    callback: Answer<boolean> = nobody,
  ): void {
    sendFreely(peripheralId, callback, () => bluetooth.notify(peripheralId, service, characteristic));
  },

  startNotificationAll(
    peripheralId: string,
    service: string,
    characteristics: readonly string[],
    callback: Answer<boolean> = nobody,
  ): void {
    sendFreely(peripheralId, callback, () => bluetooth.notify(peripheralId, service, characteristics));
  },

  /** Whether the app may find devices. Where it may, an adapter that is off is asked to come on. */
  askBTPermissionAndroid(callback: Answer<boolean> = nobody): void {
    if (platform.os === 'ios') callback(true);
    else mayFindDevices().then(callback);
  },

  getAllConnectedDevice(callback: Answer<unknown> = nobody): void {
    BLEController.askBTPermissionAndroid((isAllowed) => {
      if (isAllowed) bluetooth.knownDevices().then(callback);
      else callback([]);
    });
  },

  /** Only an iPhone tells; Android answers that there is no link. */
  getPeripheralStatus(peripheralId: string, callback: Answer<PeripheralStatus> = nobody): void {
    if (platform.os === 'ios' && peripheralId) bluetooth.linkStatus(peripheralId).then(callback);
    else callback({ peripheralName: '', peripheralStatus: 'disconnected' });
  },

  /** Whether the phone sends its sound to one of the maker's speakers, whichever that is. */
  geClassicStatus(_peripheralId: string, callback: Answer<boolean> = nobody): void {
    BLEController.askBTPermissionAndroid(async (isAllowed) => {
      const names = isAllowed ? await bluetooth.audioLinks().catch(() => []) : [];
      callback(names.some((name) => /lumora|corvane/i.test(name)));
    });
  },

  reconnectAndroid(peripheralId: string, callback: Answer<ConnectionRecord | false> = nobody): void {
    if (platform.os === 'ios') return;
    withPermission(peripheralId, callback, () => {
      links.add(peripheralId, LINK_TIMEOUT, callback);
      bluetooth.adoptLink(peripheralId);
    });
  },

  disconnectAll(): void {
    BLEController.askBTPermissionAndroid((isAllowed) => {
      if (isAllowed) bluetooth.disconnectAll();
    });
  },

  resetContext: () => bluetooth.refreshContext(),

  speak(text: string): void {
    if (text) speech.speak(text);
  },

  klaviyoNotify(profile?: MarketingProfile): void {
    if (profile) marketing.identify(profile);
  },

  turnScreen: (turn = false) => screen.stayOn(turn),

  /** Hears of each update that a device could get; nothing on the phone wants to know. */
  dravik_updateAvailable(_notice: object): void {},

  _deviceUpdatePercentage: (percentage: number) => deviceUpdater.showPercentage(percentage),
  _deviceUpdateStatus: (status: number) => deviceUpdater.showStatus(status),

  /** Answers once with the number of bytes that the link carries at a time. */
  getDeviceMTU(peripheralId: string, mtu = 512, callback: Answer<number> = nobody): void {
    const answer = answerOnce<number>(SIZE_TIMEOUT, (size) => callback(size || SMALLEST_SIZE));
    bluetooth.negotiateSize(peripheralId, mtu).then(answer, () => answer(false));
  },

  firmwareUpdateLumoraP(request?: LumoraUpdate): void {
    if (request) deviceUpdater.updateLumora(request);
  },

  setPeripheralAddressFroAndroid(userDeviceId: string, peripheralId: string): void {
    if (peripheralId) bluetooth.rememberAddress(userDeviceId, peripheralId);
  },

  getAppleWatchInfo: () => watchApp.askForState(),
  setAppleWatchInfo: (entry: object) => watchApp.update(entry),

  /** Runs one of the two; neither when the golf view can't be asked. */
  async isInRound(notInRound: () => void = nobody, inRound: () => void = nobody): Promise<void> {
    const isOpen = await bluetooth.isRoundOpen().catch(() => undefined);
    if (isOpen === undefined) return;
    if (isOpen) inRound();
    else notInRound();
  },

  /** Whether the adapter is on. An iPhone never answers. */
  async checkBlueTooth(callback: Answer<boolean> = nobody): Promise<void> {
    if (platform.os === 'ios') return;
    const state = await bluetooth.adapterState();
    if (state !== 'unsupported') callback(state === 'poweredOn');
  },

  sendActiveRoundDatatoNativeEnd: (record?: object) => roundStore.insert(record),
};

// A request hears of its event before the app does.
bluetooth.listen({
  connection(record) {
    if (!record.peripheralId) return;
    links.settle(record.peripheralId, record);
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
