/*
 * Tests the device card in its two uses: as an advertisement that leads to the shop or to
 * connecting a device, and as a registered device with settings and a link that fails. The
 * simulated phone keeps the opened addresses and the alerts, and pages() tells where the
 * navigation went.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { buildUserDevices } from '@/device/buildDeviceList';
import { changeDevice, findDevice } from '@/device/deviceList';
import { useDevice } from '@/device/useDevice';
import { DeviceRenderItem } from '@/screens/devices/card/DeviceRenderItem';
import { openScreen } from '@/screens/screenForTests';
import type { UserDevice } from '@/store/devices/records';

const sandbox = sandboxForTests();
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

/**
 * ShopCard reads this when it renders, so a test has to set it before opening the page.
 */
let shopURL = '';
const ShopCard = () => <DeviceRenderItem isAd showConnectButton shopURL={shopURL} />;
const MyCard = () => <DeviceRenderItem data={useDevice('mine')} />;

test.each([
  ['https://shop.example.com/lumora', ['https://shop.example.com/lumora'], []],
  ['', [], ['Invalid URL!']],
  ['javascript:alert(1)', [], ['Invalid URL!']],
])('the shop at "%s" opens outside the app or not at all', async (address, opened, alerts) => {
  shopURL = address;
  const { store } = await signedInStore(sandbox);
  const { pages } = openScreen({ Summary: ShopCard }, store);
  press('SHOP $199');
  expect([phone.opened, phone.alerts.map(({ title }) => title)]).toEqual([opened, alerts]);
  press('CONNECT');
  await waitFor(() => expect(pages().at(-1)).toEqual(['ConnectDevice']));
  expect(store.getState().ProfileReducer.fromEdit).toBe(true);
});

test("a device leads to its settings, and one that can't be linked says so", async () => {
  const { store } = await signedInStore(sandbox);
  // The device exists but refuses to be linked, which leads ConnectionButton to its error message.
  const { id } = phone.devices.add('dravik', { refusesLink: true });
  const product = { slug: 'dravik', title: 'Dravik' };
  // The phone's id in androidSerialNumber ties this entry to the simulated device.
  buildUserDevices([{ _id: 'mine', serialNumber: 'SBX', androidSerialNumber: id, product } as UserDevice]);
  // The button is disabled while the entry is loading, so the press below would do nothing without
  // this.
  changeDevice('mine', { loading: false });
  const { pages } = openScreen({ Summary: MyCard }, store);
  press('CONNECT');
  await screen.findByRole('button', { name: 'CONNECTING...' });
  await waitFor(() => expect(toasts()).toEqual(['Dravik is not connected']));
  // Loading must end after a failure too, or the button would stay disabled.
  expect(findDevice({ id: 'mine' })?.loading).toBe(false);
  press('SETTINGS');
  await waitFor(() => expect(pages().at(-1)).toEqual(['DravikSettings', { id: 'mine' }]));
});
