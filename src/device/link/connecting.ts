import { run } from '@/core/run';
import { sleep } from '@/core/sleep';
import { createValues } from '@/core/values';
import { BLEController } from '@/device/BLEController';
import { changeDevice, changeDevices, findDevice, liveEntries, takeBatteryLevel } from '@/device/deviceList';
import { updateDeviceInformation, updateOSInformation } from '@/device/deviceRecord';
import { type DeviceEntry, deviceState } from '@/device/deviceState';
import { disconnectDevice, gertBLEName, isDeviceConnectd, setDeviceMode } from '@/device/link/devicePrimitives';
import { getBatteryStatus, getDeviceVersion } from '@/device/link/deviceReads';
import { prepareConnectedDevice } from '@/device/link/setUp';
import { abandonLiveRound } from '@/device/liveRound/liveRound';
import { stopBGService } from '@/device/phone/backgroundService';
import { abandonHistoryOf } from '@/device/storedRounds/history';
import { isWithUpdater } from '@/device/transfers/runningTransfers';
import type { ConnectionRecord, ScanItem } from '@/native/bluetooth/types';
import { platform } from '@/native/platform';

/** How long after the link is up, in milliseconds, a device is ready for its first command. */
const SETTLING = 2000;

/** What holds for a device without a link; each new link carries 100 bytes at a time until more are agreed on. */
const unlinked = { battery: '0%', connected: false, loading: false, mtu: 100 };

const isUp = (record: ConnectionRecord) =>
  (platform.os === 'ios' ? record.peripheralStatus : record.value) === 'connected';

/** The devices that connect by themselves. The smart-watch app never does, nor what the golfer disconnected by hand. */
function waitingDevices(): DeviceEntry[] {
  return liveEntries().filter(({ connected, manually, slug }) => !connected && !manually && slug !== 'watch');
}

type Linked = Promise<ConnectionRecord | false>;

/** The attempts under way, by peripheral id. A second one would end with the time of the first. */
const attempts = createValues(() => ({ byId: new Map<string, Linked>() }));

/** The links that the golfer has cut just now, by peripheral id: what connects meanwhile would go down with them. */
const cuts = createValues(() => ({ byId: new Map<string, Promise<void>>() }));
/** In milliseconds: how long a link may take to go down, and how often to look. */
const GOING_DOWN = 2000;
const BETWEEN_LOOKS = 50;

/**
 * Links a device. Its answer comes when the device takes commands; false means that there is no link. Everything that
 * follows from a link happens in `handleConnectDisconnectResponse`.
 */
export function connectDevice(peripheralId: string, serialNumber = ''): Linked {
  const underWay = attempts.get('byId');
  const other = underWay.get(peripheralId);
  if (other) return other;
  const attempt = link(peripheralId, serialNumber).finally(() => {
    if (underWay.get(peripheralId) === attempt) underWay.delete(peripheralId);
  });
  underWay.set(peripheralId, attempt);
  return attempt;
}

async function link(peripheralId: string, serialNumber: string): Linked {
  const entry = findDevice({ peripheralId, serialnumber: serialNumber });
  if (isWithUpdater(peripheralId)) {
    if (entry) changeDevice(entry.id, { loading: false });
    return false;
  }
  if (entry) changeDevice(entry.id, { loading: true });
  if (platform.os === 'ios') {
    const held = { ...(await BLEController.getPeripheralStatus(peripheralId)), peripheralId };
    if (isUp(held)) {
      // No event will tell of a link that the phone already holds.
      handleConnectDisconnectResponse(held);
      return held;
    }
  }
  const answer = await BLEController.connect(peripheralId);
  if (entry) changeDevice(entry.id, { loading: false });
  if (!answer || !isUp(answer)) return false;
  if (entry && !findDevice({ id: entry.id })) {
    // The golfer has signed out meanwhile.
    await disconnectDevice(peripheralId);
    return false;
  }
  await sleep(SETTLING);
  return answer;
}

/** Connects all devices that wait for it: those that a scan finds, and when it misses some, the rest by their ids. */
export async function connectWaitingDevices(): Promise<void> {
  const wanted = waitingDevices().map(({ serialnumber }) => serialnumber);
  // Without the catalogue no device is recognised.
  if (wanted.length && deviceState.get('productByBleName').size) await scanAndConnect(wanted);
}

async function scanAndConnect(wanted: readonly string[], isAskedFor = false): Promise<void> {
  await connectFound(await scanFor(wanted), wanted, isAskedFor);
}

/** Scans for the maker's devices. Those wanted are busy from now on; those not found only until the scan answers. */
async function scanFor(wanted: readonly string[]): Promise<ScanItem[]> {
  changeDevices(({ serialnumber }) => wanted.includes(serialnumber), { loading: true });
  const items = await BLEController.scan();
  const found = items.filter(({ peripheralName }) => deviceState.get('productByBleName').has(peripheralName));
  changeDevices(({ serialnumber }) => wanted.includes(serialnumber) && !isAmong(found, serialnumber), {
    loading: false,
  });
  return found;
}

const isAmong = (found: readonly ScanItem[], serialNumber: string) =>
  found.some(({ serialNo }) => serialNo === serialNumber);

async function connectFound(found: readonly ScanItem[], wanted: readonly string[], isAskedFor = false): Promise<void> {
  for (const { peripheralId, peripheralName, serialNo } of found) {
    const entry = findDevice({ serialnumber: serialNo });
    if (!entry || entry.connected || !wanted.includes(serialNo)) continue;
    // The golfer may have disconnected it since the scan began.
    if (entry.manually && !isAskedFor) continue;
    // The event of the link finds the entry by this id, which the phone may have learned only now.
    changeDevice(entry.id, { peripheralId, peripheralName: gertBLEName(entry, peripheralName) });
    await connectDevice(peripheralId, serialNo);
  }
  if (wanted.some((serialNumber) => !isAmong(found, serialNumber))) await reconnectBySearch();
}

/** Tries one device after the other under the id by which this phone knew it last. */
async function reconnectBySearch(): Promise<void> {
  for (const { id } of waitingDevices()) {
    const entry = waitingDevices().find((waiting) => waiting.id === id);
    if (entry) await connectDevice(entry.peripheralId, entry.serialnumber);
  }
}

/** Connects a device because the golfer asks for it, which also lets it connect by itself again. */
export async function connectDeviceManually(peripheralId: string, id: string, serialNumber: string): Promise<void> {
  if (!peripheralId) return scanAndConnect([serialNumber], true);
  await cuts.get('byId').get(peripheralId);
  if (platform.os === 'ios') {
    changeDevice(id, { loading: true });
    // An iPhone links only what it has seen lately.
    await BLEController.scan();
  }
  const linked = await connectDevice(peripheralId, serialNumber);
  if (!linked && platform.os === 'ios') await scanAndConnect([serialNumber], true);
  if (findDevice({ id, connected: true })) changeDevice(id, { manually: false });
}

/** Disconnects a device because the golfer asks for it: only the golfer connects it again. */
export function disconnectDeviceManually(peripheralId: string, id: string, name = ''): Promise<void> {
  const cut = cutLink(peripheralId, id, name);
  cuts.get('byId').set(peripheralId, cut);
  return cut;
}

async function cutLink(peripheralId: string, id: string, name: string): Promise<void> {
  if (platform.os === 'android' && name) await setDeviceMode(peripheralId, name, 1);
  await disconnectDevice(peripheralId);
  changeDevice(id, { manually: true });
  // Android answers before the link is down.
  for (let passed = 0; passed < GOING_DOWN && isDeviceConnectd(peripheralId); passed += BETWEEN_LOOKS) {
    await sleep(BETWEEN_LOOKS);
  }
  changeDevice(id, unlinked);
  // An attempt that was under way has ended with it, even if nobody says so.
  attempts.get('byId').delete(peripheralId);
}

/** Ends what a device was doing when its link went. The app stays awake only for a watch that is still linked. */
export function abandonRoundsOf(entries: readonly DeviceEntry[]): void {
  for (const entry of entries) {
    abandonHistoryOf(entry);
    abandonLiveRound(entry);
  }
  if (!findDevice({ slug: 'kestrin_plus', connected: true })) stopBGService();
}

/** What follows when the phone's Bluetooth goes off or comes on. */
export async function handleBluetoothStatusResponse({ state }: { state: string }): Promise<void> {
  if (state === 'poweredOff') {
    changeDevices(() => true, unlinked);
    abandonRoundsOf(liveEntries());
    // The adapter has forgotten what it was trying.
    attempts.set('byId', new Map());
  }
  if (state !== 'poweredOn') return;
  const waiting = waitingDevices();
  const wanted = waiting.map(({ serialnumber }) => serialnumber);
  const others = liveEntries().filter((entry) => !waiting.includes(entry));
  changeDevices(() => true, { loading: true });
  const found = wanted.length ? await scanFor(wanted) : [];
  changeDevices(({ id }) => others.some((other) => other.id === id), { loading: false });
  if (wanted.length) await connectFound(found, wanted);
}

/** What follows when a link came up or went down, whoever asked for it. */
export async function handleConnectDisconnectResponse(record: ConnectionRecord): Promise<void> {
  const { peripheralId } = record;
  const entry = findDevice({ peripheralId });
  if (!entry) return;
  if (!isUp(record)) {
    changeDevice(entry.id, unlinked);
    abandonRoundsOf([entry]);
    return;
  }
  // It is the updater's link.
  if (isWithUpdater(peripheralId)) return;

  const { id, slug } = entry;
  const name = gertBLEName(entry, record.peripheralName);
  changeDevice(id, { connected: true, peripheralName: name, loading: false });
  BLEController.setPeripheralAddressFroAndroid(id, peripheralId);
  if (platform.os === 'android' && slug !== 'dravik' && run.get('isInGolf')) await setDeviceMode(peripheralId, name, 1);
  takeBatteryLevel(id, await getBatteryStatus(peripheralId, name));

  const osVersion = await getDeviceVersion(peripheralId, name);
  const linked = findDevice({ id, connected: true });
  if (!linked) return;
  if (osVersion && osVersion !== '-') {
    const offered = linked.deviceInfo?.updateAvailable?.firmwareVersion;
    changeDevice(id, { osVersion, ...(offered && { notification: offered !== osVersion }) });
    updateOSInformation(id, osVersion);
  }
  updateDeviceInformation(id, peripheralId, name);
  await prepareConnectedDevice(linked, name);
}
