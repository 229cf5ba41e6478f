/*
 * Runs the settings pages of six models against the sandbox server. A test opens a page with
 * openSettings, presses what a golfer would press, and compares the sandbox's copy of the device,
 * the toasts and the checked radios with what is expected. The sandbox's world has a single device
 * at a time, so the first one there is the one under test. The device link runs along with a test
 * and is stopped after it.
 */
import { phone } from '@sandbox/phone';
import { registeredDevice } from '@sandbox/server/world/devices';
import { products } from '@sandbox/server/world/products';
import { sandboxForTests, signedInStore, toasts, untilStatus } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { buildUserDevices, learnProductNames } from '@/device/buildDeviceList';
import { changeDevice, findDevice, publishDevices } from '@/device/deviceList';
import { type BasicSetting, deviceState } from '@/device/deviceState';
import { startDeviceLink } from '@/device/link/deviceLink';
import { AppleWatchSettings } from '@/screens/devices/settings/AppleWatchSettings';
import { DravikSettings } from '@/screens/devices/settings/DravikSettings';
import { KestrinSettings } from '@/screens/devices/settings/KestrinSettings';
import { LumoraGoSettings } from '@/screens/devices/settings/LumoraGoSettings';
import { LumoraPlus2Settings } from '@/screens/devices/settings/LumoraPlus2Settings';
import { LumoraPlusSettings } from '@/screens/devices/settings/LumoraPlusSettings';
import { openScreen } from '@/screens/screenForTests';
import { devicesActions } from '@/store/devices/slice';

const sandbox = sandboxForTests();

/**
 * Keys are the slugs by which products and devices are found. Each value has one entry, since
 * openScreen takes the screen together with its name.
 */
const pages = {
  lumora_p: { LumoraPlusSettings },
  lumora_p2: { LumoraPlus2Settings },
  lumora_go: { LumoraGoSettings },
  dravik: { DravikSettings },
  kestrin_plus: { KestrinSettings },
  watch: { AppleWatchSettings },
};
type Model = keyof typeof pages;

/**
 * Does nothing at first, so that the cleanup also works when a test fails before its link has
 * started.
 */
let stopDeviceLink = () => {};
afterEach(() => stopDeviceLink());

/**
 * Puts the device into the sandbox's world before signing in, so the phone gets its settings from
 * the server's list rather than from the test. The connection is set last, because changeDevice
 * needs the id that exists once the list is built. The result's saved() reads the sandbox's copy
 * at the time of the call, so it can be polled with waitFor.
 */
async function openSettings(slug: Model, basicSetting: BasicSetting, connected = true) {
  phone.set({ os: 'ios' });
  const { regular } = sandbox.current.world;
  const device = registeredDevice(slug, products.find((each) => each.slug === slug)?.title ?? '', '1.0', 1);
  regular.devices = [{ ...device, basicSetting }];
  const { store } = await signedInStore(sandbox);
  stopDeviceLink = startDeviceLink(store);
  store.dispatch(devicesActions.deviceListRequest());
  const { deviceList } = await untilStatus(store, 'DevicesReducer', 'Devices/deviceListSuccess');
  learnProductNames(deviceList?.data.map(({ product }) => product));
  buildUserDevices(deviceList?.data ?? []);
  const id = findDevice({ slug })?.id ?? '';
  changeDevice(id, { connected, loading: false });
  // The cast gives the union of pages one shape for the type checker; the name that really opens
  // is the one under the slug.
  const opened = openScreen(pages[slug] as { LumoraPlusSettings: ComponentType }, store, { id });
  return { ...opened, id, saved: () => regular.devices[0]?.basicSetting };
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
/** Several settings of a page can offer the same. */
const choose = (name: string, place = 0) =>
  fireEvent.press(screen.getAllByRole('radio', { name })[place] as ReturnType<typeof screen.getByRole>);
/**
 * Gives the labels in the order of the page, so the expected lists depend on the order of its
 * cards.
 */
const chosen = () => screen.queryAllByRole('radio', { checked: true }).map((each) => each.props.accessibilityLabel);

test('each choice is kept, and the golfer hears of it', async () => {
  const { saved } = await openSettings('lumora_p', { theme: 0, units: 0, timeFormat: 1, actionButton: 8 });
  expect(chosen()).toEqual(['LIGHT MODE', 'YARDS', '12 HOUR']);
  choose('DARK MODE');
  choose('METERS');
  // A button that opens a list is named by its title and current choice. Code 8 isn't offered, so
  // it reads "Select" here.
  press('CHOOSE ACTION BUTTON, Select');
  choose('Audible GPS Distances');
  await waitFor(() => expect(saved()).toEqual({ theme: 1, units: 1, timeFormat: 1, actionButton: 9 }));
  await waitFor(() => expect(toasts()).toEqual(['Device setting updated successfully']));
  expect(chosen()).toEqual(['DARK MODE', 'METERS', '12 HOUR']);
});

// Each row holds a name, whether the speaker is connected, what goes wrong, the sorted toasts and
// the choice shown in the end. A choice that is refused or made offline goes back to YARDS, while
// one made for a speaker that is away stays.
test.each([
  [
    'the server refuses',
    true,
    () => sandbox.play('refuse@user-device/update'),
    ['Failed to updated device setting', 'The sandbox refuses this request.'],
    ['YARDS'],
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
  await openSettings('lumora_p', { units: 0 }, connected);
  // Comes after the page is open, since opening it needs the server and the network.
  fail();
  choose('METERS');
  await waitFor(() => expect(toasts().sort()).toEqual(messages));
  expect(chosen()).toEqual(shown);
});

test('the sound by which the speaker is found ends with the page', async () => {
  await openSettings('lumora_p', {});
  press('PLAY SOUND');
  await screen.findByRole('button', { name: 'STOP SOUND' });
  expect(phone.sounds).toHaveLength(1);
  // Leaving the page is what has to stop the sound; the stop button isn't pressed.
  press('BACK');
  await waitFor(() => expect(deviceState.get('playerStatus')).toBe(false));
});

test('a device that goes while its page is open takes its settings along', async () => {
  await openSettings('lumora_p', { units: 0 });
  // With the device gone the options remain, but none is checked, and pressing them must do
  // nothing.
  act(() => publishDevices([]));
  expect(chosen()).toEqual([]);
  const before = sandbox.current.requests.length;
  choose('METERS');
  press('CONNECT');
  // There is nothing to wait for when no request is expected, so a late one gets 100 ms to be
  // counted.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(sandbox.current.requests).toHaveLength(before);
});

// Code 3 is the driving distance and 4 is "Club Assist" while the button announces. Changing the
// action to celebrations has to reset the code to 0, here "Golf Clap", or 4 would stand for some
// celebration.
test('what the button of a Lumora GO plays goes with what it does', async () => {
  const { saved } = await openSettings('lumora_go', { actionButton: 1, announcementType: 3 });
  press('Choose Audible, Driving Distance');
  choose('Club Assist');
  await waitFor(() => expect(saved()).toEqual({ actionButton: 1, announcementType: 4 }));
  press('CHOOSE ACTION BUTTON, Audible Announcement');
  choose('Celebrations');
  await waitFor(() => expect(saved()).toEqual({ actionButton: 2, announcementType: 0 }));
  screen.getByRole('button', { name: 'Choose Celebration, Golf Clap' });
});

test('a Lumora+2 asks for more only where it matters', async () => {
  const { saved } = await openSettings('lumora_p2', { dynamic_audio: 0, dynamic_volume: 6, actionButton: 7 });
  expect(screen.queryByRole('radio', { name: '6' })).toBeNull();
  // The fourth "ON" of the page belongs to the dynamic audio. The volume of 6 was saved before, so
  // its row comes up with 6 already checked.
  choose('ON', 3);
  await waitFor(() => expect(chosen()).toEqual(['ON', '6']));
  press('CHOOSE ACTION BUTTON, Battery');
  choose('Audible');
  // The row for the announcement appears once the button's new action is in the settings, hence
  // findByRole.
  fireEvent.press(await screen.findByRole('button', { name: 'ANNOUNCEMENT TYPE, Select' }));
  await screen.findByRole('radio', { name: 'Hazard' });
  choose('Hazard');
  const all = { dynamic_audio: 1, dynamic_volume: 6, actionButton: 9, announcementType: 7 };
  await waitFor(() => expect(saved()).toEqual(all));
});

// Each row holds the settings before, the option pressed, which one of that name, and the settings
// after. At place 0 is scoredisplay, which takes advancescoringMode along both ways. At place 3 is
// advancescoringMode, which turns scoredisplay on with it but leaves it on when turned off. The
// key "mine" shows that other settings are kept.
test.each([
  [{ scoredisplay: 0, mine: 3 }, 'ON', 0, { scoredisplay: 1, advancescoringMode: 1, mine: 3 }],
  [{ scoredisplay: 1, advancescoringMode: 1 }, 'OFF', 0, { scoredisplay: 0, advancescoringMode: 0 }],
  [
    { scoredisplay: 0, simplescoringMode: 0 },
    'ON',
    3,
    { scoredisplay: 1, advancescoringMode: 1, simplescoringMode: 0 },
  ],
  [{ scoredisplay: 1, advancescoringMode: 1 }, 'OFF', 3, { scoredisplay: 1, advancescoringMode: 0 }],
])('on the smart-watch app %j becomes with "%s" of setting %i %j', async (before, name, place, after) => {
  const { saved } = await openSettings('watch', before);
  choose(name, place);
  await waitFor(() => expect(saved()).toEqual(after));
});

test('firmware is offered once and only to who is connected; sent away, it stays away for this visit', async () => {
  const { id, pages: open } = await openSettings('dravik', {});
  const deviceInfo = { mtu: 100, courseCount: 2, nandId: '00', productId: 1 };
  // Plays a device that reports 1.8.0 as installed, so an offer of the same version must show
  // nothing.
  const offer = (firmwareVersion: string, connected: boolean) =>
    act(() =>
      changeDevice(id, {
        connected,
        osVersion: '1.8.0',
        deviceInfo: { deviceInfo, updateAvailable: { firmwareVersion } },
      }),
    );
  const banner = () => screen.queryByText('Dravik OS Version: 1.9.0 is available for download');
  offer('1.8.0', true);
  expect(banner()).toBeNull();
  offer('1.9.0', false);
  expect(banner()).toBeNull();
  expect(screen.queryByRole('button', { name: 'UPDATE' })).toBeNull();
  offer('1.9.0', true);
  expect(banner()).toBeTruthy();
  press('CLOSE');
  // Losing the connection and getting it back must not bring a closed banner back.
  offer('1.9.0', false);
  offer('1.9.0', true);
  expect(banner()).toBeNull();
  // The banner's own button is gone by now, so the one "UPDATE" left is that of the courses, as
  // the opened screen proves.
  press('UPDATE');
  expect(open().at(-1)?.[0]).toBe('DravikCourseUpdate');
});

// Goes from metric to yards and feet halfway. 154 lb show as 70 kg, and 80 kg are kept as 177 lb.
// Changing the units then alters the label and the number shown, not the weight kept. Last, 6 feet
// and "05" inches make 77.
test('the account keeps pounds and inches, whatever the golfer of a watch reads', async () => {
  const { saved } = await openSettings('kestrin_plus', { units: 1, weight: 154, height: 71 });
  press('WEIGHT (KG) 70');
  fireEvent.changeText(await screen.findByLabelText('Enter Your Weight'), '996');
  press('SAVE');
  // The refused 996 has to leave the field open, since the next step types into it again.
  await waitFor(() => expect(toasts()).toEqual(['Enter a weight within 995 KG']));
  fireEvent.changeText(screen.getByLabelText('Enter Your Weight'), '80');
  press('SAVE');
  await waitFor(() => expect(saved()).toMatchObject({ weight: 177, height: 71 }));
  screen.getByRole('button', { name: 'WEIGHT (KG) 80' });
  choose('YARDS');
  await screen.findByRole('button', { name: 'WEIGHT (LB) 177' });
  press(`HEIGHT (FT) 5' 11"`);
  fireEvent.changeText(await screen.findByLabelText('Feet'), '6');
  fireEvent.changeText(screen.getByLabelText('Inches'), '05');
  press('SAVE');
  await waitFor(() => expect(saved()).toMatchObject({ units: 0, weight: 177, height: 77 }));
});
