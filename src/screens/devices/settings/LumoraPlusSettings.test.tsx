/*
 * Runs the settings page of one speaker against the sandbox server, from signing in to what the
 * server has kept. Tests press what a golfer would press, then look at three things: the sandbox's
 * copy of the device, the toasts and the radios that are checked. Most waits are there because
 * saving goes through a request.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts, untilStatus } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { buildUserDevices, changeDevice, findDevice, learnProductNames, publishDevices } from '@/device/deviceList';
import { deviceState } from '@/device/deviceState';
import { LumoraPlusSettings } from '@/screens/devices/settings/LumoraPlusSettings';
import { openScreen } from '@/screens/screenForTests';
import { devicesActions } from '@/store/devices/slice';

const sandbox = sandboxForTests();

/**
 * The device has to be in the list before it can be found by its slug and changed. Its settings
 * are put in on the phone's side only, while the function returned reads the sandbox's copy, so
 * what it gives has come through a save.
 */
async function openSettings(settings: object, connected = true) {
  const { store } = await signedInStore(sandbox);
  deviceState.set('store', store);
  store.dispatch(devicesActions.deviceListRequest());
  const { deviceList } = await untilStatus(store, 'DevicesReducer', 'Devices/deviceListSuccess');
  learnProductNames(deviceList?.data.map(({ product }) => product));
  buildUserDevices(deviceList?.data ?? []);
  const id = findDevice({ slug: 'lumora_p' })?.id ?? '';
  changeDevice(id, { connected, loading: false, basicSetting: { ...settings } });
  openScreen({ LumoraPlusSettings }, store, { id });
  return () => sandbox.current.world.regular.devices.find(({ _id }) => _id === id)?.basicSetting;
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const option = (name: string) => screen.getByRole('radio', { name });
/**
 * Unlike getByRole, this gives an empty list when nothing is checked, which a test below relies
 * on.
 */
const chosen = () => screen.queryAllByRole('radio', { checked: true }).map((each) => each.props.accessibilityLabel);

// Code 8 is not among the options of the action button, so its field reads "Select". Three choices
// in a row are expected to leave a single toast.
test('each choice is kept, and the golfer hears of it', async () => {
  const saved = await openSettings({ theme: 0, units: 0, timeFormat: 1, actionButton: 8 });
  expect(chosen()).toEqual(['LIGHT MODE', 'YARDS', '12 HOUR']);
  fireEvent.press(option('DARK MODE'));
  fireEvent.press(option('METERS'));
  press('CHOOSE ACTION BUTTON, Select');
  fireEvent.press(option('Audible GPS Distances'));
  await waitFor(() => expect(saved()).toEqual({ theme: 1, units: 1, timeFormat: 1, actionButton: 9 }));
  await waitFor(() => expect(toasts()).toEqual(['Device setting updated successfully']));
  expect(chosen()).toEqual(['DARK MODE', 'METERS', '12 HOUR']);
});

// Each row holds a name, whether the speaker is connected, what goes wrong, the toasts and the
// choice shown in the end.
test.each([
  [
    'the server refuses',
    true,
    () => sandbox.play('refuse'),
    ['Failed to updated device setting', 'The sandbox refuses this request.'],
    ['METERS'],
  ],
  ['the phone is offline', true, () => phone.set({ connected: false }), ['Please connect with internet!'], ['YARDS']],
  [
    'the speaker is away',
    false,
    () => undefined,
    ['Lumora+ is disconnected so it will reflect once it connected.'],
    ['METERS'],
  ],
])('when %s, the page says so', async (_, connected, fail, messages, shown) => {
  await openSettings({ units: 0 }, connected);
  // Only now, since signing in and loading the list need a working server.
  fail();
  fireEvent.press(option('METERS'));
  // Toasts are sorted, so the expected ones have to stand in alphabetical order.
  await waitFor(() => expect(toasts().sort()).toEqual(messages));
  expect(chosen()).toEqual(shown);
});

test('the sound by which the speaker is found ends with the page', async () => {
  await openSettings({});
  press('PLAY SOUND');
  await screen.findByRole('button', { name: 'STOP SOUND' });
  expect(phone.sounds).toHaveLength(1);
  press('BACK');
  await waitFor(() => expect(deviceState.get('playerStatus')).toBe(false));
});

test('a device that goes while its page is open takes its settings along', async () => {
  await openSettings({ units: 0 });
  act(() => publishDevices([]));
  expect(chosen()).toEqual([]);
  const before = sandbox.current.requests.length;
  fireEvent.press(option('METERS'));
  fireEvent.press(screen.getByRole('button', { name: 'CONNECT' }));
  // That no request is sent can't be waited for, so a stray one gets 100 ms to show up.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(sandbox.current.requests).toHaveLength(before);
});
