/*
 * Runs whole downloads of stored rounds against a simulated phone, device and server, from the
 * connection to the emptied device. Most tests wait for a certain moment in deviceState or in the
 * device's memory, disturb the process there, and let it go on. They then check three places: the
 * uploads the server received, the rounds the device still holds, and what the golfer sees as an
 * overlay, toast or prompt.
 */
import { phone } from '@sandbox/phone';
import type { SimulatedDevice } from '@sandbox/phone/devices/device';
import { registeredDevice } from '@sandbox/server/world/devices';
import { sandboxForTests, toasts } from '@sandbox/testing';
import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { deviceState } from '@/device/deviceState';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { isReadingHistory } from '@/device/storedRounds/history';
import { checkUnsyncedRound, pendingRoundsAnswer, readPendingRounds } from '@/device/storedRounds/pendingRounds';
import { authActions } from '@/store/auth/slice';

const sandbox = sandboxForTests();
const link = deviceLinkForTests(sandbox);

const SAVE = 'user-golf-round/save/round';
const uploads = () => sandbox.current.requests.filter(({ path }) => path.endsWith(SAVE));
const uploadedRounds = () => uploads().flatMap(({ body }) => body as object[]);

const watch = () => phone.devices.of('kestrin') as SimulatedDevice;
const holds = (device: SimulatedDevice) => device.history?.rounds;
const isEmpty = (device: SimulatedDevice) => holds(device) === 0;
/**
 * Shots are deleted a second before the scores, so an empty shot store marks the time between the
 * two deletions.
 */
const isBeingEmptied = (device: SimulatedDevice) => device.history?.stored.shots.length === 0;

test.each(['dravik', 'kestrin'] as const)(
  'the rounds that a %s stored come to the server once it connects, and then leave it',
  async (model) => {
    const device = phone.devices.add(model, { rounds: 2 });
    await link.askForDevices();
    await link.until(() => deviceState.get('syncLoader').loading);
    await link.until(() => isEmpty(device));
    expect(uploadedRounds()).toHaveLength(2);
    expect(deviceState.get('syncLoader')).toMatchObject({ done: true, heading2: 'SYNC COMPLETED' });
  },
);

test.each([
  ['once the server has the rounds', () => deviceState.get('syncLoader').done],
  ['between the two deletions', () => isBeingEmptied(watch())],
])('a link that breaks %s leads to no second upload', async (_, isMoment) => {
  phone.devices.add('kestrin', { rounds: 2 });
  // The app deletes in the very moment in which it says that it is done.
  const stop = deviceState.subscribe(() => {
    // Runs inside the state change itself, so the link is gone before the deletion that follows
    // can be sent.
    if (isMoment()) watch().inRange = false;
  });
  await link.askForDevices();
  await link.until(isMoment);
  // Without this, the listener would break the link again during the second download.
  stop();
  await link.reconnect(watch());
  await link.until(() => isEmpty(watch()));
  // The device still holds records and is read a second time, but the server has their rounds
  // already, so nothing more is posted.
  expect(uploads()).toHaveLength(1);
});

test('two watches are read one after the other, and each round of all devices is a round of the account', async () => {
  const { regular } = sandbox.current.world;
  regular.devices.push(registeredDevice('kestrin_plus', 'Kestrin+', '2.1.4', 12));
  const before = regular.rounds.length;
  // The two Kestrin watches share one place for a running download, so one has to wait, while the
  // Dravik has a place of its own.
  const devices = (['kestrin', 'kestrin', 'dravik'] as const).map((model) => phone.devices.add(model, { rounds: 2 }));
  watch().startRound({ holesPlayed: 18 });
  watch().finishRound();
  await link.askForDevices();
  await link.until(() => devices.every(isEmpty));
  // Three devices with 2 rounds each and the one played here make 7. The second number leaves out
  // the rounds that the account had before.
  expect([uploadedRounds().length, regular.rounds.length - before]).toEqual([7, 7]);
});

test.each([
  ['during a download', () => deviceState.get('syncLoader').loading],
  ['between the two deletions', () => phone.devices.of('dravik')?.history?.stored.shots.length === 0],
])('a round that ends %s is read before its scores are deleted', async (_, isMoment) => {
  const device = phone.devices.add('dravik', { rounds: 2 });
  device.startRound({ holesPlayed: 18 });
  await link.askForDevices();
  await link.until(isMoment);
  // The device announces its rounds anew, which puts it on the waiting list. As long as it is
  // there, no further deletion is sent, and the next download reads the third round.
  device.finishRound();
  await link.until(() => isEmpty(device));
  // The second download brings the first two rounds again; a count of 3 shows that they weren't
  // posted twice.
  expect(uploadedRounds()).toHaveLength(3);
});

test('a download that breaks off says so, also when another device has just finished', async () => {
  phone.devices.add('dravik', { rounds: 2 });
  phone.devices.add('kestrin', { rounds: 2, silentAfter: 2 });
  await link.askForDevices();
  await link.until(() => deviceState.get('syncLoader').done);
  await link.until(() => toasts().length);
  expect(toasts()).toEqual([expect.stringContaining('Your rounds are still on your device')]);
  // An interrupted download resets the overlay only while it shows loading, so the other device's
  // success message stays.
  expect(deviceState.get('syncLoader').done).toBe(true);
});

test('the app stays covered while a watch is read, though the rounds of another device are refused', async () => {
  phone.devices.add('dravik', { rounds: 1 });
  phone.devices.add('kestrin', { rounds: 2 });
  sandbox.play(`refuse@${SAVE}`);
  await link.askForDevices();
  // The Dravik is through first: its shots end after 2 seconds of silence, those of the watch
  // after 5.
  await link.until(() => toasts().length);
  const isReading = () => isReadingHistory(link.entry('kestrin_plus'));
  expect([deviceState.get('syncLoader').loading, isReading()]).toEqual([true, true]);
  await link.until(() => !isReading());
  // The watch's rounds are refused as well, and now nobody is waited for, so the overlay goes.
  expect(deviceState.get('syncLoader').loading).toBe(false);
});

test('signing out in the middle leaves nothing on the screen', async () => {
  const device = phone.devices.add('kestrin', { rounds: 2 });
  await link.askForDevices();
  await link.until(() => deviceState.get('syncLoader').loading && deviceState.get('firmwarePopup').visible);
  link.store.dispatch(authActions.logoutRequest());
  // Twice the 30 seconds that a device has to begin sending, so any timer left from the download
  // has run out.
  await link.pass(60_000);
  expect([deviceState.get('syncLoader').loading, deviceState.get('firmwarePopup').visible]).toEqual([false, false]);
  expect([uploads(), holds(device)]).toEqual([[], 2]);
});

test('a download that the golfer waited for says that it was interrupted', async () => {
  const device = phone.devices.add('dravik', { rounds: 2 });
  await link.askForDevices();
  await link.until(() => deviceState.get('syncLoader').loading);
  // Ends the link during the download, which gives up at once instead of waiting for the silence
  // to last.
  phone.set({ adapter: 'poweredOff' });
  await link.pass(1000);
  expect(deviceState.get('syncLoader').loading).toBe(false);
  expect(toasts()).toEqual([expect.stringContaining('Your rounds are still on your device')]);
  phone.set({ adapter: 'poweredOn' });
  // Nobody asks for the rounds here; the device offers them again once it is connected.
  await link.until(() => isEmpty(device));
});

test.each([
  { hours: 23, isAsked: false, storageFails: false },
  { hours: 25, isAsked: true, storageFails: false },
  { hours: 25, isAsked: true, storageFails: 'full' },
] as const)('a watch that was away for $hours hours is asked for rounds: $isAsked', async (watched) => {
  const { hours, isAsked, storageFails } = watched;
  const before = new Date(Date.now() - hours * 3_600_000).toISOString();
  // Written before storage starts to fail, since the old time has to be there to be compared.
  await LocalStorageService.setItem(AppConfig.DEVICE_CONNECT_TIME, before);
  phone.set({ storageFails });
  phone.devices.add('kestrin', { rounds: 0 });
  await link.askForDevices();
  await link.until(() => phone.runsInBackground);
  await link.pass(1000);
  expect(deviceState.get('unsyncedQueryPending')).toBe(isAsked);
  const last = (await LocalStorageService.getItem(AppConfig.DEVICE_CONNECT_TIME)) ?? '';
  // With a full store the old time remains, 25 hours or 90,000,000 milliseconds back, far beyond
  // the 10,000 allowed here.
  expect(Date.now() - Date.parse(last) < 10_000).toBe(!storageFails);
});

test('a watch whose rounds could not be stored gives them when the golfer wants it', async () => {
  phone.devices.add('kestrin', { rounds: 2 });
  sandbox.play(`refuse@${SAVE}`);
  await link.askForDevices();
  await link.until(() => uploads().length);
  // The server accepts rounds again, but the refused ones are still on the watch and have to be
  // read anew.
  sandbox.play('');
  const { peripheralId, peripheralName } = link.entry('kestrin_plus');
  // Both run side by side, so that time goes on while the check is still under way.
  await Promise.all([checkUnsyncedRound(peripheralId, peripheralName), link.pass(1000)]);
  expect(deviceState.get('pendingRoundsPrompt')).toMatchObject({ title: 'Golf Data Found', peripheralId });
  readPendingRounds();
  expect(await pendingRoundsAnswer()).toBe('read');
  await link.until(() => isEmpty(watch()));
  expect(deviceState.get('pendingRoundsVisible')).toBe(false);
});
