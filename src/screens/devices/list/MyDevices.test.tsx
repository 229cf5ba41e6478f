/*
 * Plays the device list page against a sandbox account: removing, the refusal for an unconnected
 * watch, failed removals and the choice of a default. Each test opens the page through openList
 * and then compares what the screen lists with what the account in the sandbox holds, and in some
 * cases with the toasts. The device link runs on the same store as the page and is stopped after
 * each test.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { changeDevice, findDevice } from '@/device/deviceList';
import { startDeviceLink } from '@/device/link/deviceLink';
import { MyDevices } from '@/screens/devices/list/MyDevices';
import { openScreen } from '@/screens/screenForTests';

const sandbox = sandboxForTests();
/**
 * Does nothing at first, so that the clean-up can run even when a test fails before its link has
 * started.
 */
let stop = () => {};
// The arrow reads the variable after the test; handing over stop itself would register the empty
// function above.
afterEach(() => stop());

async function openList() {
  const { store } = await signedInStore(sandbox);
  stop = startDeviceLink(store);
  const opened = openScreen({ MyDevices }, store);
  // The list arrives by request, and the tests press buttons without waiting, so the page counts
  // as open only once a card is there.
  await screen.findByRole('button', { name: 'Delete My Dravik' });
  return opened;
}

/**
 * getByRole throws unless exactly one button matches, so every press also checks that the name is
 * unique on the screen.
 */
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const registered = () => sandbox.current.world.regular.devices.map(({ slug }) => slug);
/**
 * The query form gives an empty array instead of throwing when no card is left. The labels come in
 * the order of the screen.
 */
const listed = () => screen.queryAllByRole('button', { name: /^Delete/ }).map((each) => each.props.accessibilityLabel);

test('a device that is removed leaves the account and the list', async () => {
  await openList();
  press('Delete My Dravik');
  await screen.findByText('You want to remove My Dravik from your account?');
  // Dravik is still expected at the end, which shows that "no" removes nothing.
  press('NO');
  press('Delete My Lumora+');
  press('YES');
  await waitFor(() => expect(listed()).toEqual(['Delete My Kestrin+', 'Delete My Dravik']));
  expect(registered()).toEqual(['kestrin_plus', 'dravik']);
  expect(toasts()).toEqual(['Your device has been removed.']);
});

test('a watch can be removed only while it is connected, also when its link breaks at the question', async () => {
  await openList();
  press('Delete My Kestrin+');
  await screen.findByText('KESTRIN+ IS NOT CONNECTED');
  press('OK');
  const id = findDevice({ slug: 'kestrin_plus' })?.id ?? '';
  act(() => changeDevice(id, { connected: true }));
  press('Delete My Kestrin+');
  await screen.findByText('You want to remove My Kestrin+ from your account?');
  // The question is already open here, so the refusal below can only come from the second check,
  // made when "yes" is pressed.
  act(() => changeDevice(id, { connected: false }));
  press('YES');
  await screen.findByText('KESTRIN+ IS NOT CONNECTED');
  expect(registered()).toContain('kestrin_plus');
});

test.each([
  ['offline', () => phone.set({ connected: false }), 'Please connect with internet!'],
  ['refused', () => sandbox.play('refuse'), 'The sandbox refuses this request.'],
])('%s, a removal leaves the list as it was', async (_, fail, message) => {
  // The list is noted before the failure is set off, so that it holds the three devices as they
  // were loaded.
  const { cover, uncover } = await openList();
  const before = listed();
  fail();
  press('Delete My Dravik');
  press('YES');
  await waitFor(() => expect(toasts()).toEqual([message]));
  // The list is asked for anew, in vain.
  cover();
  // Coming back into focus runs the page's focus effect again, the one that loads the list at the
  // start.
  uncover();
  // Nothing on the screen marks the end of a failed load, so a fixed pause gives a wrong change
  // the time to show.
  await new Promise((resolve) => setTimeout(resolve, 200));
  expect(listed()).toEqual(before);
  expect(registered()).toHaveLength(3);
});

test('one device of each model is the default', async () => {
  const { regular } = sandbox.current.world;
  const [speaker] = regular.devices;
  // A second entry of the first device's model, added before the page loads. It makes four devices
  // of three models, hence three defaults before and after, and just one button that offers to set
  // a default.
  if (speaker) regular.devices.push({ ...speaker, _id: 'other', deviceName: 'Old one', is_default: false });
  await openList();
  press('Set as default');
  await waitFor(() => expect(findDevice({ slug: 'lumora_p', isDefault: true })?.id).toBe('other'));
  expect(screen.getAllByRole('button', { name: '✓ Default' })).toHaveLength(3);
  expect(regular.devices.filter(({ is_default }) => is_default)).toHaveLength(3);
});
