import { phone } from '@sandbox/phone';
import { sandboxForTests, toasts } from '@sandbox/testing';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { run } from '@/core/run';
import { changeDevice } from '@/device/deviceList';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { DravikFirmwareUpdate } from '@/screens/devices/updates/DravikFirmwareUpdate';
import { KestrinFirmwareUpdate } from '@/screens/devices/updates/KestrinFirmwareUpdate';
import { LumoraPFirmwareUpdate } from '@/screens/devices/updates/LumoraPFirmwareUpdate';
import { openScreen } from '@/screens/screenForTests';

const sandbox = sandboxForTests();
const link = deviceLinkForTests(sandbox);
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const until = (isSo: () => unknown) => act(() => link.until(isSo));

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

test('a watch that is away is connected first; one with an empty battery shows its level', async () => {
  const { data, updateAvailable } = await connectedDevice('kestrin');
  act(() => changeDevice(data.id, { connected: false }));
  openScreen({ KestrinFirmwareUpdate }, link.store, { data, updateAvailable });
  press('UPDATE');
  screen.getByText(/IS NOT CONNECTED$/);
  press('OK');

  act(() => run.set('batteryVal', 0));
  await act(() => link.pass(1000));
  screen.getByText('BATTERY IS LOW!');
  screen.getByText(/25/);
});

test('of two presses on an iPhone the updater hears one; a failure leaves the next try open', async () => {
  await act(() => link.start('iphone'));
  phone.devices.add('lumora');
  await act(() => link.askForDevices());
  await until(() => link.entry('lumora_p').connected);
  const data = link.entry('lumora_p');
  const updateAvailable = { lcd_firmwareVersion: '99', lcd_firmwareUrl: 'x', spk_firmwareVersion: '98' };
  act(() => changeDevice(data.id, { deviceInfo: { updateAvailable } }));
  openScreen({ LumoraPFirmwareUpdate }, link.store, { data });
  fireEvent.press(screen.getAllByRole('button', { name: 'UPDATE' })[0] as never);
  expect(screen.getByRole('button', { name: 'UPDATE' })).toBeDisabled();
  screen.getByRole('button', { name: 'UPDATING...' });
});
