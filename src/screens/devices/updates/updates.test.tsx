import { phone } from '@sandbox/phone';
import type { SimulatedDevice } from '@sandbox/phone/devices/device';
import { storedRounds } from '@sandbox/phone/devices/storedRounds';
import { sandboxForTests, toasts } from '@sandbox/testing';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { changeDevice } from '@/device/deviceList';
import { deviceState, hiddenFirmwarePopup } from '@/device/deviceState';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { PendingRoundsPopup } from '@/device/overlays/PendingRoundsPopup';
import { slumoraPFirmwareUpdateProgress, slumoraPFirmwareUpdateStatus } from '@/device/transfers/lumoraFirmware';
import { KestrinSettings } from '@/screens/devices/settings/KestrinSettings';
import { DravikFirmwareUpdate } from '@/screens/devices/updates/DravikFirmwareUpdate';
import { KestrinFirmwareUpdate } from '@/screens/devices/updates/KestrinFirmwareUpdate';
import { LumoraPFirmwareUpdate } from '@/screens/devices/updates/LumoraPFirmwareUpdate';
import { openScreen } from '@/screens/screenForTests';

const sandbox = sandboxForTests();
const link = deviceLinkForTests(sandbox);
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

/** What timers change shows at the end of each `act`. */
async function until(isSo: () => unknown) {
  for (let passed = 0; !isSo(); passed += 100) {
    if (passed > 120_000) throw new Error(`Never came about: ${isSo}`);
    await act(() => link.pass(100));
  }
}

async function connectedDevice(model: 'dravik' | 'kestrin') {
  const slug = model === 'kestrin' ? 'kestrin_plus' : model;
  phone.devices.add(model, { rounds: 0 });
  await act(() => link.askForDevices());
  await until(() => link.entry(slug).connected && link.entry(slug).deviceInfo?.deviceInfo);
  const bytes = Buffer.alloc(20_000, 7);
  sandbox.current.world.pictures.set('new.bin', { type: 'application/octet-stream', bytes });
  const updateAvailable = { firmwareUrl: `${sandbox.current.address}/pictures/new.bin`, firmwareVersion: '9.9.9' };
  return { data: link.entry(slug), updateAvailable };
}

test('firmware shows its way to the Dravik, also to a golfer who comes back to the page', async () => {
  const parameters = await connectedDevice('dravik');
  openScreen({ DravikFirmwareUpdate }, link.store, parameters);
  press('UPDATE');
  await until(() => /[1-9]\d*%/.test(screen.queryByText(/%$/)?.props.children ?? ''));
  expect(screen.queryByRole('button', { name: 'BACK' })).toBeNull();
  screen.unmount();

  openScreen({ DravikFirmwareUpdate }, link.store, parameters);
  screen.getByText(/^[1-9]\d*%$/);
  await until(() => screen.queryByText(/^Your download is complete please restart your Dravik/));
  expect([phone.devices.of('dravik')?.transfers?.firmware?.length, toasts()]).toEqual([20_000, []]);
});

test('a Dravik that goes away meanwhile ends in a failure, and the next try begins anew', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const parameters = await connectedDevice('dravik');
  openScreen({ DravikFirmwareUpdate }, link.store, parameters);
  press('UPDATE');
  await until(() => screen.queryByText(/%$/));
  act(() => Object.assign(phone.devices.of('dravik') ?? {}, { inRange: false }));
  await until(() => screen.queryByText('Make sure you have a stable internet connection.'));
  expect(toasts()).toContain('Failed to update!');
  // The arrow at the top leaves the page.
  fireEvent.press(screen.getAllByRole('button', { name: 'BACK' }).at(-1) as never);
  expect(screen.getByRole('button', { name: 'UPDATE' })).toBeEnabled();
});

test('the page that sends new firmware is not covered by the news of it', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const parameters = await connectedDevice('kestrin');
  const watch = phone.devices.of('kestrin') as SimulatedDevice;
  const isOffered = () => deviceState.get('firmwarePopup').visible;
  await until(isOffered);
  openScreen({ KestrinFirmwareUpdate }, link.store, parameters);
  press('UPDATE');
  await until(() => screen.queryByText(/%$/));
  expect(isOffered()).toBe(false);
  await act(() => link.reconnect(watch));
  await until(() => screen.queryByText('Make sure you have a stable internet connection.'));
  await act(() => link.pass(20_000));
  expect([link.entry('kestrin_plus').notification, isOffered()]).toEqual([true, false]);

  fireEvent.press(screen.getAllByRole('button', { name: 'BACK' })[0] as never);
  await act(() => link.reconnect(watch));
  await until(isOffered);
});

test("new firmware is offered once with each link, and not above the watch's own pages", async () => {
  let offers = 0;
  const stop = deviceState.subscribe(() => {
    if (!deviceState.get('firmwarePopup').visible) return;
    offers++;
    deviceState.set('firmwarePopup', hiddenFirmwarePopup);
  });
  const { data } = await connectedDevice('kestrin');
  const watch = phone.devices.of('kestrin') as SimulatedDevice;
  const offersAfter = async (happen: () => Promise<unknown>) => {
    offers = 0;
    await act(happen);
    await act(() => link.pass(20_000));
    return offers;
  };
  expect(await offersAfter(() => link.reconnect(watch))).toBe(1);
  openScreen({ KestrinSettings }, link.store, { id: data.id });
  expect(await offersAfter(() => link.reconnect(watch))).toBe(0);
  stop();
});

test('a watch that is away is connected first', async () => {
  const { data, updateAvailable } = await connectedDevice('kestrin');
  act(() => changeDevice(data.id, { connected: false }));
  openScreen({ KestrinFirmwareUpdate }, link.store, { data, updateAvailable });
  press('UPDATE');
  screen.getByText(/IS NOT CONNECTED$/);
  press('OK');
  expect(screen.getByRole('button', { name: 'UPDATE' })).toBeEnabled();
});

const PageAndQuestion = () => (
  <>
    <KestrinFirmwareUpdate />
    <PendingRoundsPopup />
  </>
);

describe('a watch that holds a round', () => {
  async function ask(battery = 80) {
    const parameters = await connectedDevice('kestrin');
    const watch = phone.devices.of('kestrin') as SimulatedDevice;
    Object.assign(watch.history ?? {}, { stored: storedRounds('kestrin', { rounds: 1 }) });
    act(() => Object.assign(watch, { battery }));
    const { pages } = openScreen({ KestrinFirmwareUpdate: PageAndQuestion }, link.store, parameters);
    press('UPDATE');
    await until(() => screen.queryByRole('button', { name: 'NO' }));
    return { watch, pages };
  }

  test('gets its firmware once the golfer gives the round up', async () => {
    const { watch } = await ask();
    await act(() => link.pass(3000));
    expect(screen.queryByText(/%$/)).toBeNull();
    press('NO');
    await until(() => screen.queryByText(/^Your download is complete please restart your Kestrin\+/));
    expect(watch.transfers?.firmware).toHaveLength(20_000);
    // Until the watch has restarted, the app would offer the same once more.
    expect(link.entry('kestrin_plus')).toMatchObject({ notification: false, deviceInfo: { updateAvailable: null } });
  });

  test('gets none with a low battery all the same', async () => {
    await ask(39);
    press('NO');
    await until(() => screen.queryByText('BATTERY IS LOW!'));
    screen.getByText(/39/);
    // Beneath, the next try waits until the watch is charged.
    expect(screen.getByRole('button', { name: 'UPDATE', hidden: true })).toBeEnabled();
  });

  // The watch's answer comes before the page hears that there was one.
  test.each([0, 1000])(
    'gets none when the golfer leaves the question after %d ms, and the page with it',
    async (after) => {
      const { watch, pages } = await ask();
      if (after) await act(() => link.pass(after));
      press('CLOSE');
      await act(() => link.pass(60_000));
      expect([pages(), watch.transfers?.firmware]).toEqual([[], null]);
    },
  );
});

describe('the page of a Lumora', () => {
  async function open(os: 'android' | 'iphone') {
    await act(() => link.start(os));
    phone.devices.add('lumora');
    await act(() => link.askForDevices());
    await until(() => link.entry('lumora_p').connected);
    const data = link.entry('lumora_p');
    const updateAvailable = { lcd_firmwareVersion: '99', lcd_firmwareUrl: 'x', spk_firmwareVersion: '98' };
    act(() => changeDevice(data.id, { deviceInfo: { updateAvailable } }));
    const openAgain = () => openScreen({ LumoraPFirmwareUpdate }, link.store, { data });
    openAgain();
    await act(async () => fireEvent.press(screen.getAllByRole('button', { name: 'UPDATE' })[0] as never));
    return openAgain;
  }

  test('takes one press on an iPhone, whose updater says nothing at first', async () => {
    const openAgain = await open('iphone');
    expect(screen.getByRole('button', { name: 'UPDATE' })).toBeDisabled();
    screen.getByRole('button', { name: 'UPDATING...' });
    screen.unmount();
    openAgain();
    for (const button of screen.getAllByRole('button', { name: 'UPDATE' })) expect(button).toBeDisabled();
  });

  test('shows the update that the golfer left running, and its failure leaves the next try open', async () => {
    const openAgain = await open('android');
    screen.getByText('SCANNING', { exact: false });
    act(() => slumoraPFirmwareUpdateStatus(4));
    act(() => slumoraPFirmwareUpdateProgress(45.8));
    screen.unmount();
    openAgain();
    screen.getByText('45%');
    expect(screen.queryByRole('button', { name: 'UPDATE' })).toBeNull();
    await act(async () => slumoraPFirmwareUpdateStatus(5));
    expect(toasts()).toEqual(['Failed to update!']);
    fireEvent.press(screen.getAllByRole('button', { name: 'BACK' }).at(-1) as never);
    expect(screen.getAllByRole('button', { name: 'UPDATE' })[0]).toBeEnabled();
  });
});
