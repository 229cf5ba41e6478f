/*
 * Runs the app's device link against a simulated phone, simulated devices and a sandbox server,
 * and checks that the three agree. A case puts devices near the phone, has the app ask for the
 * golfer's devices, lets time pass and then compares the app's entry, the device's own state and
 * the account on the server. The order of these steps matters, as many cases depend on what
 * happens while a scan, an attempt or a cut is still under way. Several run once for each
 * platform, because links come up and go down differently there.
 */
import { phone } from '@sandbox/phone';
import { type Model, models } from '@sandbox/phone/devices/models';
import { registeredDevice } from '@sandbox/server/world/devices';
import { sandboxForTests } from '@sandbox/testing';
import { run } from '@/core/run';
import { _getUserDevices, getUserDevices } from '@/device/deviceList';
import { type BasicSetting, deviceState } from '@/device/deviceState';
import { connectDeviceManually, disconnectDeviceManually } from '@/device/link/connecting';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { changeDeviceSettings } from '@/device/link/deviceSettings';
import { devicesActions } from '@/store/devices/slice';

const sandbox = sandboxForTests();
const link = deviceLinkForTests(sandbox);

/**
 * A function, so that sandbox.current is read at the time of each call and not when the module
 * loads.
 */
const regular = () => sandbox.current.world.regular;
/**
 * The server's record of a device, in contrast to link.entry, which gives what the app holds.
 */
const registered = (slug: string) => regular().devices.find((device) => device.slug === slug);
const isConnected = (slug: string) => link.entry(slug).connected;

describe.each(['android', 'iphone'] as const)('on %s', (os) => {
  test("the golfer's devices connect by themselves, take the settings and say how they are", async () => {
    phone.restart(os);
    const { lumora_p2, lumora_go } = { lumora_p2: models.lumora2, lumora_go: models.lumoraGo };
    for (const { slug, name, osVersion, number } of [lumora_p2, lumora_go]) {
      // Only these two have to be added to the account; the other three slugs expected below are
      // in it already.
      regular().devices.push(registeredDevice(slug, name, osVersion, number));
    }
    const lumora = phone.devices.add('lumora', { battery: 64 });
    for (const model of ['lumora2', 'lumoraGo', 'dravik', 'kestrin'] as const) phone.devices.add(model);
    // Devices found by a scan are linked one after the other, each with 2 seconds of settling:
    // five need at least 10 of the 60 seconds.
    await link.askForDevices();
    await link.pass(60_000);

    const slugs = ['lumora_p', 'lumora_p2', 'lumora_go', 'dravik', 'kestrin_plus'];
    // Each slug is paired with its state, so a failure shows which device has no link.
    expect(slugs.map((slug) => [slug, isConnected(slug)])).toEqual(slugs.map((slug) => [slug, true]));
    expect(link.entry('lumora_p')).toMatchObject({
      battery: '64%',
      osVersion: models.lumora.osVersion,
      loading: false,
    });
    // These are the settings on the device itself: they show that the setup wrote to it, not just
    // that the app's entry is right.
    expect(lumora.settings).toEqual(expect.objectContaining({ theme: 1, units: 0, actionButton: 1, language: 0 }));
    expect(link.entry('lumora_p').deviceInfo?.updateAvailable).toMatchObject({ spk_firmwareVersion: '1.3.0' });
    expect(link.entry('kestrin_plus')).toMatchObject({
      notification: true,
      deviceInfo: { deviceInfo: { productId: 501 }, updateAvailable: { firmwareVersion: '2.2.0' } },
    });
    expect(deviceState.get('firmwarePopup')).toMatchObject({
      visible: true,
      title: 'Kestrin+ Firmware Update Available',
    });
    expect(phone.runsInBackground).toBe(true);
  });
});

test.each(['android', 'iphone'] as const)(
  'what is chosen while devices are away reaches them later on %s',
  async (os) => {
    phone.restart(os);
    const choices = {
      lumora: { units: 1 },
      lumora2: { units: 1 },
      lumoraGo: { actionButton: 2 },
      dravik: { units: 1 },
    };
    // Object.entries types its keys as plain strings, hence the cast back to Model.
    const chosen = Object.entries({ ...choices, kestrin: { units: 1 } }) as [Model, BasicSetting][];
    regular().devices = chosen.map(([model]) => {
      const { slug, name, osVersion, number } = models[model];
      return registeredDevice(slug, name, osVersion, number);
    });
    // Out of range from the start, so the choices below can't reach a device when they are made
    // and have to wait for its link.
    const devices = chosen.map(([model]) => phone.devices.add(model, { inRange: false }));
    await link.askForDevices();
    for (const [model, settings] of chosen) changeDeviceSettings(link.entry(models[model].slug).id, settings);
    await link.pass(30_000);
    // On a course the server may not answer to what a new link asks it.
    const { fetch } = globalThis;
    // Requests with "firmware" in the address get a promise that never settles. The others go to
    // the fetch taken before the spy; calling the global one here would lead back into this
    // function without end.
    const answer: typeof fetch = (address, request) =>
      String(address).includes('firmware') ? new Promise(() => {}) : fetch(address, request);
    jest.spyOn(globalThis, 'fetch').mockImplementation(answer);
    for (const device of devices) device.inRange = true;
    await link.askForDevices();
    await link.pass(60_000);
    // Only the chosen keys are compared, each device with its own choice by position; other
    // settings on it don't matter.
    expect(devices.map(({ settings }) => settings)).toMatchObject(chosen.map(([, settings]) => settings));
  },
);

test('a device that this phone has never linked is found by its serial number', async () => {
  const dravik = registered('dravik');
  if (dravik) dravik.androidSerialNumber = '';
  const device = phone.devices.add('dravik', { rounds: 0 });
  await link.askForDevices();
  // connectFound matches the scanned device by serial number and puts its peripheral id into the
  // entry before linking. The wait ends when the account has that id, too.
  await link.until(() => registered('dravik')?.androidSerialNumber === device.id);
  await link.until(() => link.entry('dravik').deviceInfo);
});

test.each(['android', 'iphone'] as const)('a link that the phone already holds counts on %s', async (os) => {
  phone.restart(os);
  const device = phone.devices.add('lumora');
  // The link exists before the app asks for its devices. On an iPhone no event would tell of it,
  // so link() reads the status and calls the handler itself.
  device.link();
  await link.pass(1000);
  await link.askForDevices();
  // An entry without a link shows 0%, so a real level proves that the handler got as far as
  // reading the battery.
  await link.until(() => link.entry('lumora_p').battery === '80%');
  expect(isConnected('lumora_p')).toBe(true);
});

test('a device out of range keeps nothing busy, and connects when the golfer comes back to the home', async () => {
  const dravik = phone.devices.add('dravik', { inRange: false });
  phone.devices.add('lumora');
  await link.askForDevices();
  await link.until(() => isConnected('lumora_p'));
  // The search by last known id marks the device as loading again, and only the failed answer
  // clears it.
  await link.until(() => !link.entry('dravik').loading);
  dravik.inRange = true;
  await link.askForDevices();
  await link.until(() => isConnected('dravik'));
});

test('Bluetooth that goes off and on ends an attempt, and the next one is a new one', async () => {
  const dravik = phone.devices.add('dravik', { inRange: false });
  await link.askForDevices();
  await link.pass(5000);
  // Going off empties the map of attempts. If the old attempt stayed there, connectDevice would
  // hand out its promise instead of starting anew.
  phone.set({ adapter: 'poweredOff' });
  // Back in range before the adapter comes on, so that the scan which poweredOn starts can find
  // it.
  dravik.inRange = true;
  phone.set({ adapter: 'poweredOn' });
  await link.pass(10_000);
  expect(isConnected('dravik')).toBe(true);
});

test('the app stays awake for a watch, whatever else disconnects', async () => {
  const lumora = phone.devices.add('lumora');
  phone.devices.add('kestrin');
  await link.askForDevices();
  await link.until(() => isConnected('lumora_p') && phone.runsInBackground);
  // Losing this link runs abandonRoundsOf, which stops the background service unless a
  // kestrin_plus is still connected.
  lumora.inRange = false;
  await link.until(() => !isConnected('lumora_p'));
  await link.pass(100);
  expect(phone.runsInBackground).toBe(true);
});

test('a device disconnected by hand during the search for others stays so', async () => {
  phone.devices.add('dravik');
  await link.askForDevices();
  const { peripheralId, id } = link.entry('dravik');
  // The disconnect starts first, and time passes alongside it, because cutLink may sleep until the
  // link is down. The search must then skip the entry, which is marked manually.
  await Promise.all([disconnectDeviceManually(peripheralId, id), link.pass(60_000)]);
  expect(link.entry('dravik')).toMatchObject({ manually: true, connected: false });
});

test('a device that one search missed is connected by the next', async () => {
  for (const device of regular().devices) device.androidSerialNumber = '';
  const dravik = phone.devices.add('dravik', { inRange: false });
  await link.askForDevices();
  await link.pass(2000);
  // Asked again while the device is still away. It comes into range 4.5 seconds after the first
  // request and 2.5 after this one, and no third request follows.
  await link.askForDevices();
  await link.pass(2500);
  dravik.inRange = true;
  await link.pass(10_000);
  expect(isConnected('dravik')).toBe(true);
});

test('a connection that the device refuses is none', async () => {
  const dravik = phone.devices.add('dravik', { refusesLink: true });
  await link.askForDevices();
  await link.pass(60_000);
  // A refused link must also clear loading, or the device would look busy for good.
  expect(link.entry('dravik')).toMatchObject({ connected: false, loading: false });
  dravik.refusesLink = false;
  const { peripheralId, id, serialnumber } = link.entry('dravik');
  connectDeviceManually(peripheralId, id, serialnumber);
  await link.until(() => isConnected('dravik'));
});

test('what the golfer disconnected stays so until the golfer connects it', async () => {
  for (const model of ['lumora', 'dravik'] as const) phone.devices.add(model);
  await link.askForDevices();
  await link.until(() => isConnected('lumora_p') && isConnected('dravik'));
  const { peripheralId, id, serialnumber, peripheralName } = link.entry('dravik');
  // The name matters on Android: with it, cutLink sets the device's mode before it disconnects.
  disconnectDeviceManually(peripheralId, id, peripheralName);
  await link.until(() => link.entry('dravik').manually);

  phone.set({ adapter: 'poweredOff' });
  // Nothing is awaited since the adapter went off: the handler resets the entries before its first
  // pause.
  expect([link.entry('lumora_p'), link.entry('dravik')]).toEqual(
    Array(2).fill(expect.objectContaining({ connected: false, battery: '0%', loading: false })),
  );
  phone.set({ adapter: 'poweredOn' });
  // Coming on marks even the device cut by hand as loading. That is cleared after the scan, and
  // the device isn't among those wanted.
  expect(link.entry('dravik').loading).toBe(true);
  await link.until(() => isConnected('lumora_p'));
  await link.askForDevices();
  await link.pass(30_000);
  expect(link.entry('dravik')).toMatchObject({ connected: false, loading: false });

  connectDeviceManually(peripheralId, id, serialnumber);
  // The link alone isn't enough to wait for: manually is cleared only after connectDevice has
  // answered, which includes the settling time.
  await link.until(() => isConnected('dravik') && !link.entry('dravik').manually);
});

// A pause of 0 asks for the link while the cut is still running, and 400 ms is within the 2000
// that a cut may wait for the link to go down. Out of range, there is an attempt to end instead of
// a link.
test.each([
  ['android', 'linked', 0],
  ['android', 'linked', 400],
  ['android', 'out of range', 400],
  ['iphone', 'linked', 0],
] as const)(
  'on %s a device that was %s connects again %d ms after the golfer disconnected it',
  async (os, was, pause) => {
    phone.restart(os);
    const dravik = phone.devices.add('dravik', { inRange: was === 'linked' });
    // A device out of range never shows as connected, so calls of its link method tell that an
    // attempt has begun.
    const connecting = jest.spyOn(dravik, 'link');
    await link.askForDevices();
    await link.until(() => (was === 'linked' ? isConnected('dravik') : connecting.mock.calls.length));
    const { peripheralId, id, serialnumber, peripheralName } = link.entry('dravik');
    disconnectDeviceManually(peripheralId, id, peripheralName);
    if (pause) await link.pass(pause);
    // This waits for the cut kept under the peripheral id; a link made earlier would go down with
    // it.
    connectDeviceManually(peripheralId, id, serialnumber);
    await link.pass(2000);
    dravik.inRange = true;
    await link.pass(15_000);
    expect(link.entry('dravik')).toMatchObject({ connected: true, manually: false, loading: false });
    // The device has to agree with the entry, which alone could claim a link that is gone.
    expect(dravik.linked).toBe(true);
  },
);

test('a reload that fails leaves the devices as they are; signing out lets go of them', async () => {
  phone.devices.add('kestrin');
  await link.askForDevices();
  await link.until(() => isConnected('kestrin_plus'));
  phone.set({ connected: false });
  link.store.dispatch(devicesActions.deviceListRequest());
  await link.pass(1000);
  expect(isConnected('kestrin_plus')).toBe(true);

  link.store.dispatch(devicesActions.logout('logout'));
  // Checked right after the dispatch: the entries go at once, while the links themselves get a
  // second to go down.
  expect(_getUserDevices()).toEqual([]);
  expect(getUserDevices(false, false, true).map(({ text }) => text)).toEqual(
    expect.arrayContaining(['Lumora+', 'Dravik']),
  );
  expect(phone.runsInBackground).toBe(false);
  await link.pass(1000);
  expect(phone.devices.linked).toEqual([]);
});

test('a link that was lost is taken up again where the server cannot be asked, too', async () => {
  const lumora = phone.devices.add('lumora');
  await link.askForDevices();
  // By then the search for the others is over, too.
  await link.pass(90_000);
  // The phone goes offline only now, when the entries are loaded, so the new link has to rely on
  // what the app already holds.
  phone.set({ connected: false });
  await link.reconnect(lumora);
  await link.until(() => isConnected('lumora_p'));
});

test('a device whose link comes up after the golfer has signed out is left to other phones', async () => {
  const lumora = phone.devices.add('lumora');
  const connecting = jest.spyOn(lumora, 'link');
  await link.askForDevices();
  // Signing out has to fall between the start of the attempt and its answer; the call of link
  // marks that moment.
  await link.until(() => connecting.mock.calls.length > 0);
  link.store.dispatch(devicesActions.logout('logout'));
  // The link does come up although nobody is signed in. link() then misses the entry it began with
  // and disconnects.
  await link.until(() => phone.devices.linked.length > 0);
  await link.pass(5000);
  expect(phone.devices.linked).toEqual([]);
});

describe('what devices tell', () => {
  test('settings that the golfer changes on them reach the account', async () => {
    const lumora = phone.devices.add('lumora');
    const kestrin = phone.devices.add('kestrin');
    await link.askForDevices();
    await link.until(() => isConnected('lumora_p') && isConnected('kestrin_plus'));
    // The entry counts as connected before battery, version and setup are through, so the changes
    // below wait until the app has finished writing its own settings.
    await link.pass(20_000);
    lumora.change({ theme: 0 });
    kestrin.change({ units: 1, weight: 70, height: 180 });
    await link.pass(1000);
    // Theme 0 is a choice and not a missing value, so it must reach the account, while
    // actionButton stays as it was.
    expect(registered('lumora_p')?.basicSetting).toMatchObject({ theme: 0, actionButton: 1 });
    // Weight 70 and height 180 arrive as 155 and 71, so the figures are converted on their way to
    // the account; live_sync isn't part of the change and stays.
    expect(registered('kestrin_plus')?.basicSetting).toMatchObject({
      units: 1,
      weight: 155,
      height: 71,
      live_sync: true,
    });
  });

  test('distances and a poor signal are spoken', async () => {
    const dravik = phone.devices.add('dravik');
    await link.askForDevices();
    await link.until(() => isConnected('dravik'));
    await link.pass(20_000);
    // Each distance takes two bytes, the lower one first: 0x04 and 0x01 make 4 + 1 × 256 = 260,
    // the spoken back distance.
    dravik.notify('Announcement_C', [0x0a, 140, 0, 150, 0, 0x04, 0x01, 1]);
    dravik.notify('Announcement_C', [0x0b]);
    expect(phone.spoken).toEqual(['Front 140 Center 150 Meters Back 260', 'GPS signal is poor']);
  });

  test.each([
    { actionButton: 2, isInGolf: false, plays: ['cheer.mp3'] },
    { actionButton: 1, isInGolf: false, plays: [] },
    { actionButton: 2, isInGolf: true, plays: [] },
  ])(
    'the button $actionButton of a Lumora GO plays $plays (golf view: $isInGolf)',
    async ({ actionButton, isInGolf, plays }) => {
      const { slug, name, osVersion, number } = models.lumoraGo;
      const device = registeredDevice(slug, name, osVersion, number);
      // The settings are in the account before the app loads the device, since celebrate reads
      // them from the entry.
      regular().devices.push({ ...device, basicSetting: { actionButton, announcementType: 1 } });
      const lumora = phone.devices.add('lumoraGo');
      await link.askForDevices();
      await link.until(() => isConnected('lumora_go'));
      await link.pass(10_000);
      run.set('isInGolf', isInGolf);
      // A single 0 byte arrives as 00, the value that counts as a press.
      lumora.notify('SinglePressC', [0]);
      // An empty plays becomes an empty list, so those rows demand that no sound was played.
      expect(phone.sounds).toEqual(plays.map((file) => expect.stringContaining(file)));
    },
  );
});
