/*
 * Opens group rounds through sendTeamViewer and reads from the simulated phone what the golf view
 * was given. The first tests cover what is handed over: language, theme and devices, taken from
 * the profile and the device list at the moment of opening. The later ones cover what stands in
 * the way: a paused round, a round still being saved, or no session. The paused round belongs to a
 * golfer, so one test changes the signed-in profile halfway.
 */
import { phone } from '@sandbox/phone';
import type { Situation } from '@sandbox/phone/situations';
import { sandboxForTests, signedInStore } from '@sandbox/testing';
import { run } from '@/core/run';
import { changeDevice, findDevice } from '@/device/deviceList';
import type { DeviceEntry } from '@/device/deviceState';
import { openPendingTeam, sendTeamViewer } from '@/device/golfView/groupRound';
import { openNewRound, type RoundSetUp } from '@/device/golfView/newRound';
import { endPausedRound, findPausedRound, mayOpenRound } from '@/device/golfView/pausedRound';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { authActions } from '@/store/auth/slice';
import { profileActions } from '@/store/profile/slice';

const sandbox = sandboxForTests();
const link = deviceLinkForTests(sandbox);

/**
 * Waits for the entry alone, not for a connection; the tests set connected themselves.
 */
async function listDevices(): Promise<DeviceEntry> {
  link.askForDevices();
  await link.until(() => findDevice({ slug: 'dravik' }));
  return link.entry('dravik');
}

/**
 * Once sendTeamViewer has settled, the golf view has been opened or refused, so its round can be
 * read at once.
 */
async function launched(teamId: string) {
  await sendTeamViewer(teamId);
  return phone.golfViewRound;
}

// Hyphens become underscores and capitals become small letters; an empty language falls back to
// en-US. The themes light and classic are 1 and 2, and an empty one is 0.
test.each([
  [
    { language: 'pt-BR', theme: 'light' },
    { language: 'pt_br', theme: 1 },
  ],
  [
    { language: '', theme: 'classic' },
    { language: 'en_us', theme: 2 },
  ],
  [
    { language: 'en-US', theme: '' },
    { language: 'en_us', theme: 0 },
  ],
])('with a profile of %j the golf view opens with %j', async (profile, expected) => {
  const { profileDetails } = link.store.getState().ProfileReducer;
  const data = { ...profileDetails?.data, ...profile };
  link.store.dispatch(profileActions.profiledetailsSuccess({ type: 'success', message: '', data }));
  expect(await launched('team')).toMatchObject({ ...expected, teamId: 'team', golfMode: 2, isTeamResume: false });
  expect(run.get('isInGolf')).toBe(true);
});

test.each([
  ['android', 'androidSerialNumber', 'iosSerialNumber'],
  ['iphone', 'iosSerialNumber', 'androidSerialNumber'],
] as const)('the golf view gets the devices as it knows them on %s', async (situation, own, other) => {
  if (situation === ('iphone' satisfies Situation)) phone.set({ os: 'ios' });
  const { id, peripheralId } = await listDevices();
  const updateAvailable = { firmwareVersion: '2' };
  // Launches anew at each call, because the devices are put together when the golf view opens.
  // This works twice in a row since sendTeamViewer, unlike openNewRound, doesn't ask whether the
  // golf view is open.
  const deviceOf = async () => {
    const { devices = [] } = (await launched('team')) ?? {};
    return devices.find((device) => (device as { _id: string })._id === id);
  };
  // Firmware is on offer, but a device that isn't connected is not marked for it. An empty battery
  // text is read as 0.
  changeDevice(id, { connected: false, battery: '', basicSetting: { theme: 2 }, deviceInfo: { updateAvailable } });
  expect(await deviceOf()).toMatchObject({ battery: 0, connected: false, firmwareUpdate: false, theme: 2 });
  // The offer made above still stands and counts now that the device is connected. The title in
  // the settings wins over the entry's own text.
  changeDevice(id, { connected: true, battery: '85%', basicSetting: { title: 'Mine' } });
  expect(await deviceOf()).toMatchObject({
    battery: 85,
    firmwareUpdate: true,
    title: 'Mine',
    [own]: peripheralId,
    [other]: '',
  });
});

// An empty set-up is enough for the new round, because the paused round is looked for before the
// set-up is read.
test.each([
  ['of a group', () => sendTeamViewer('other')],
  ['that is new', () => openNewRound({} as RoundSetUp)],
])('a round %s leaves a paused one where it is, and leads to it', async (_, open) => {
  phone.set({ pausedRound: { holes: 13 } });
  open();
  await link.until(() => phone.alerts.length);
  expect([phone.golfView.launch, phone.alerts[0]?.title]).toEqual([null, 'Round In Progress']);
  phone.answerAlert('Resume Round');
  expect(phone.golfView.launch?.kind).toBe('resumed');
  // Holes without strokes are left out, so 13 shows that the paused card came back whole.
  expect((await phone.golfView.card()).holes.filter(({ strokes }) => strokes)).toHaveLength(13);
});

test("a group's paused round goes on, however it is opened", async () => {
  phone.set({ pausedRound: { holes: 13, inGroup: true } });
  sendTeamViewer('other');
  await link.until(() => phone.alerts.length);
  const teamId = (await findPausedRound())?.team_id ?? '';
  // Guards the fallback above: without a real id the next opening would prove nothing.
  expect(teamId).not.toBe('');
  await sendTeamViewer(teamId);
  // A fresh opening hands over isTeamResume false, so true tells that the paused round went on.
  expect(phone.golfViewRound).toMatchObject({ teamId, isTeamResume: true });
});

test('a round that is being saved holds up its golfer alone', async () => {
  phone.set({ pausedRound: { holes: 18 } });
  await findPausedRound();
  // Kept before the spy takes its place, so that other requests still reach the simulated server.
  const { fetch } = globalThis;
  let refuse: (() => void) | undefined;
  jest.spyOn(globalThis, 'fetch').mockImplementation((address, request) => {
    if (!String(address).endsWith('/rounds/played')) return fetch(address, request);
    // Leaves the save hanging until refuse is called, which gives the test time to change golfers.
    return new Promise((_, reject) => {
      refuse = () => reject(new TypeError('The network is gone'));
    });
  });
  const ended = endPausedRound();
  // Refuse is set once the save has really been sent.
  await link.until(() => refuse);
  expect(await mayOpenRound()).toBe(false);

  const { regular, newcomer } = sandbox.current.world;
  const { dispatch } = (await signedInStore(sandbox, newcomer)).store;
  expect(await mayOpenRound()).toBe(true);
  refuse?.();
  // The failure arrives after the golfer has changed, and is reported as a sign-out and not as the
  // network error.
  await expect(ended).rejects.toThrow('signed out');
  expect(await findPausedRound()).toBeNull();
  // With the first golfer's profile back, the round is found again: the failed save hasn't lost
  // it.
  dispatch(profileActions.profiledetailsSuccess({ type: 'success', message: '', data: regular.profile }));
  expect(await findPausedRound()).not.toBeNull();
});

test('without a session, and without a round that waits, nothing opens', async () => {
  openPendingTeam();
  // Without a token openGolfView returns before it sets isInGolf, so that stays false.
  link.store.dispatch(authActions.getTokenSuccess(null));
  expect(await launched('team')).toBeNull();
  expect(run.get('isInGolf')).toBe(false);
});
