/*
 * Plays pairing through as a golfer would, against a sandbox phone and server. The helpers press,
 * type and let time pass; the tests then compare the stack of pages, the toasts and what the
 * server received. An empty stack means that the page under test has closed itself.
 */
import { phone } from '@sandbox/phone';
import type { Model } from '@sandbox/phone/devices/models';
import { sandboxForTests, toasts } from '@sandbox/testing';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { ConnectDevice } from '@/screens/pairing/ConnectDevice';
import { DeviceProcess } from '@/screens/pairing/DeviceProcess';
import { PairDeviceInstruction } from '@/screens/pairing/PairDeviceInstruction';
import { openScreen } from '@/screens/screenForTests';
import { profileActions } from '@/store/profile/slice';

const sandbox = sandboxForTests();
const link = deviceLinkForTests(sandbox);

/**
 * Time moves inside act, so that the state changes it causes are rendered before the next line
 * looks at the screen.
 */
const pass = (milliseconds: number) => act(() => link.pass(milliseconds));
const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
const type = (name: string, text: string) => fireEvent.changeText(screen.getByLabelText(name), text);
/**
 * The waits let the list of answers open, and then close, before anything else is pressed.
 */
const choose = async (question: RegExp, answer: string) => {
  press(question);
  await pass(1000);
  fireEvent.press(screen.getByRole('radio', { name: answer }));
  await pass(1000);
};

/** Waits for a button. */
async function until(name: string | RegExp): Promise<void> {
  // Looks before it waits, so a button already there costs no 200 ms steps. It gives up after 201
  // of them, about 40 seconds of passed time.
  for (let tries = 0; !screen.queryByRole('button', { name }); tries++) {
    if (tries > 200) throw new Error(`No button ${name} came`);
    await pass(200);
  }
  // What the new page asks for has come.
  await pass(100);
}

/** The stepper with the device nearby that it has found. */
async function found(model: Model = 'lumoraGo') {
  // The device has to be nearby before the page opens, since the search starts with it. As it is
  // the sole one, the stepper skips picking and arrives at CONNECT.
  const device = phone.devices.add(model);
  await link.askForDevices();
  const page = openScreen({ DeviceProcess }, link.store);
  await until('CONNECT');
  return { device, page };
}

// The columns are the title, the speaker the phone plays through, whether the golfer came from
// home, and the page expected. The last row shows that a missing speaker comes before the way
// home.
test.each([
  ['home, where the phone plays through a speaker', 'Lumora GO', true, ['Summary']],
  ['to the profile of a new account', 'Lumora GO', false, ['Register']],
  ['to the instructions for its sound', '', true, ['PairDeviceInstruction']],
])('a speaker is read, named and registered, which leads %s', async (_, speaker, fromEdit, next) => {
  const { device, page } = await found();
  phone.set({ speaker });
  if (fromEdit) link.store.dispatch(profileActions.setFromEdit(true));
  press('CONNECT');
  await until('REGISTER');
  // The link is held just for reading: it is closed again by the time a name is asked for.
  expect(device.linked).toBe(false);

  // Blanks alone don't count as a name. Those around a real one are dropped, as the field shows
  // after going back.
  type('NAME YOUR DEVICE', '  ');
  press('REGISTER');
  await pass(100);
  expect(toasts()).toEqual(['Device name required!']);
  type('NAME YOUR DEVICE', ' Bag speaker ');
  press('REGISTER');
  await until('FINISH REGISTER');
  type('Email', ' miles@golfers.com ');
  await choose(/^WHERE DID YOU BUY/, 'Golf Barn');
  press('FINISH REGISTER');
  await pass(100);
  // The address passes despite its blanks and the place is chosen, so the complaint is about the
  // missing source.
  expect(toasts()).toContain('Please fill all the fields!');

  // Going back and forth must lose neither the name nor the place already chosen.
  press('BACK');
  await until('REGISTER');
  expect(screen.getByLabelText('NAME YOUR DEVICE').props.value).toBe('Bag speaker');
  press('REGISTER');
  await until('WHERE DID YOU BUY YOUR DEVICE?, Golf Barn');
  await choose(/^HOW DID YOU HEAR/, 'A friend');
  // Pressed twice on purpose: the list of requests below must still hold a single registration.
  press('FINISH REGISTER');
  press('FINISH REGISTER');
  await pass(1000);
  expect(page.pages()).toEqual([next]);
  const registrations = sandbox.current.requests.filter(({ path }) => path.endsWith('/User-device/register'));
  // The version, battery and serial number are those read from the device, not the defaults a scan
  // starts with, and the address arrives trimmed.
  expect(registrations.map(({ body }) => body)).toEqual([
    {
      serialNumber: device.serialNumber,
      osVersion: '1.54',
      battery: 80,
      productId: 'product-lumora_go',
      peripheralName: 'Lumora GO',
      peripheralId: device.id,
      androidSerialNumber: device.id,
      deviceName: 'Bag speaker',
      purchaseId: expect.any(String),
      socialMediaId: expect.any(String),
      email: 'miles@golfers.com',
      isRegisterComplete: true,
    },
  ]);
  expect(phone.analyticsEvents).toMatchObject([{ name: 'registered_devices', parameters: { buy_from: 'Golf Barn' } }]);
});

// No setFromEdit is dispatched here, so a speaker would lead to the profile or the instructions;
// the watch goes home instead.
test('a watch has no sound to pair the phone for: also a golfer with a new account is home at once', async () => {
  const { page } = await found('kestrin');
  press('CONNECT');
  await until('REGISTER');
  type('NAME YOUR DEVICE', 'Wrist');
  press('REGISTER');
  await until('FINISH REGISTER');
  await choose(/^WHERE DID YOU BUY/, 'Golf Barn');
  await choose(/^HOW DID YOU HEAR/, 'A friend');
  press('FINISH REGISTER');
  await pass(1000);
  expect(page.pages()).toEqual([['Summary']]);
});

// Each row spoils one property of the device and then restores it, so the second attempt differs
// from the first in nothing else.
test.each([
  ['refuses the link', { refusesLink: true }, { refusesLink: false }],
  ['is out of range', { inRange: false }, { inRange: true }],
])('a device that %s can be tried again', async (_, trouble, remedy) => {
  const { device, page } = await found();
  Object.assign(device, trouble);
  // The failed attempt must leave the golfer on the same page with one message, and CONNECT there
  // to be pressed again.
  press('CONNECT');
  await until('CONNECT');
  expect(toasts()).toEqual([expect.stringContaining('Make sure your device is powered on')]);
  expect(page.pages()).toEqual([['DeviceProcess']]);
  Object.assign(device, remedy);
  press('CONNECT');
  await until('REGISTER');
});

// Out of range after one second, the device is lost in the middle of being read. Uncovered, the
// page closes with a message; covered, it must neither move the stack nor show a toast.
test.each([
  ['ends pairing with a message', false, [], [expect.stringContaining('did not find any Serial Number')]],
  ['leaves the page alone that the golfer has opened meanwhile', true, [['DeviceProcess'], ['cover']], []],
])('a device that falls silent %s', async (_, isCovered, pages, messages) => {
  const { device, page } = await found();
  press('CONNECT');
  await pass(1000);
  device.inRange = false;
  if (isCovered) page.cover();
  await pass(20_000);
  expect([page.pages(), toasts()]).toEqual([pages, messages]);
});

// An Android phone is led back to the question, where Bluetooth can be asked for, while on an
// iPhone the page just closes. Under another page neither platform may navigate.
test.each([
  ['android', false, [['ConnectDevice']]],
  ['android', true, [['DeviceProcess'], ['cover']]],
  ['iphone', false, []],
  ['iphone', true, [['DeviceProcess'], ['cover']]],
] as const)('without Bluetooth on an %s, covered: %s, the search leads to %j', async (name, isCovered, pages) => {
  await link.start(name);
  phone.set({ adapter: 'unauthorized' });
  const page = openScreen({ DeviceProcess }, link.store);
  if (isCovered) page.cover();
  await pass(5000);
  expect(page.pages()).toEqual(pages);
});

// Two devices bring up the page for picking, where the serial number tells apart two of the same
// model.
test("of several devices the golfer picks one; another golfer's is refused, and can be named anew", async () => {
  phone.devices.add('lumoraGo');
  const { serialNumber } = phone.devices.add('lumoraGo');
  await link.askForDevices();
  const page = openScreen({ DeviceProcess }, link.store);
  await until(new RegExp(serialNumber));
  press(new RegExp(serialNumber));
  press('CONNECT');
  await until('REGISTER');
  type('NAME YOUR DEVICE', 'Mine');
  press('REGISTER');
  await until('OK');
  screen.getByText('This device is registered to another golfer.');
  // Closing the refusal returns to naming with the typed name kept, and the stack hasn't changed.
  press('OK');
  await pass(1000);
  expect(screen.getByLabelText('NAME YOUR DEVICE').props.value).toBe('Mine');
  expect(page.pages()).toEqual([['DeviceProcess']]);
});

// Naming leads directly to the instructions, without the purchase page. The server gets
// 'SBXFLEET12', because the hyphen is stripped when the serial number is read.
test('a device of a fleet needs no registration', async () => {
  const device = phone.devices.add('lumoraGo');
  Object.assign(device, { serialNumber: 'SBXFLEET-12' });
  await link.askForDevices();
  const page = openScreen({ DeviceProcess }, link.store);
  await until('CONNECT');
  press('CONNECT');
  await until('REGISTER');
  type('NAME YOUR DEVICE', 'Cart 12');
  press('REGISTER');
  await pass(1000);
  expect(page.pages()).toEqual([['PairDeviceInstruction']]);
  expect(sandbox.current.world.regular.devices.at(-1)).toMatchObject({ serialNumber: 'SBXFLEET12', is_fleet: true });
});

test('the catalogue is asked for until it is there, and pairing begins once Bluetooth has come on', async () => {
  phone.set({ connected: false, adapter: 'unknown' });
  const page = openScreen({ ConnectDevice }, link.store);
  await pass(100);
  expect(toasts()).toEqual(['Please connect with internet!']);
  phone.set({ connected: true });
  // Coming back to the front makes the page ask for the catalogue again, now with a connection.
  page.cover();
  page.uncover();
  await pass(500);
  expect(link.store.getState().DevicesReducer.productList?.data.length).toBeGreaterThan(0);

  // Bluetooth isn't on yet, so this yes is remembered rather than followed.
  press('YES');
  await pass(100);
  // Has to come before the adapter is switched on: the app's state is looked at when the Bluetooth
  // status changes, and going to the background alone opens nothing.
  act(() => phone.set({ appState: 'background' }));
  expect(page.pages()).toEqual([['ConnectDevice']]);
  act(() => phone.set({ adapter: 'poweredOn' }));
  await pass(100);
  expect(page.pages()).toEqual([['ConnectDevice'], ['DeviceProcess']]);
});

// One row for each way out: replaced by the profile, closed to what lies below, and replaced by
// home where there is nothing below.
test.each([
  [false, false, [['Register']]],
  [true, false, []],
  [true, true, [['Summary']]],
])('who needs no device (from home: %s, first page: %s) goes to %j', async (fromEdit, isFirst, pages) => {
  link.store.dispatch(profileActions.setFromEdit(fromEdit));
  const page = openScreen({ ConnectDevice }, link.store, undefined, isFirst);
  press('NO THANKS');
  await pass(100);
  expect(page.pages()).toEqual(pages);
});

// Only the first row keeps the instructions in the stack. The settings must have been opened by
// the first button and not by the second.
test.each([
  [false, 'GO TO SETTINGS', [['PairDeviceInstruction'], ['Register']]],
  [false, 'SETUP BLUETOOTH PAIRING LATER', [['Register']]],
  [true, 'GO TO SETTINGS', [['Summary']]],
  [true, 'SETUP BLUETOOTH PAIRING LATER', [['Summary']]],
])('from the instructions (from home: %s), "%s" leads to %j', async (fromEdit, name, pages) => {
  link.store.dispatch(profileActions.setFromEdit(fromEdit));
  const page = openScreen({ PairDeviceInstruction }, link.store);
  fireEvent.press(screen.getByLabelText(name));
  await pass(100);
  expect(page.pages()).toEqual(pages);
  expect(phone.opened).toEqual(name.startsWith('GO') ? ['Bluetooth settings'] : []);
});
