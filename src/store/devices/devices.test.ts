/*
 * Runs the device requests against the sandbox server and checks what is sent, what the slice
 * keeps and which toasts appear. A table covers each request by itself: a case builds the action
 * and names the expected method, path, body and stored fields. The tests after it play sequences
 * through `ask`, which dispatches one request and waits for its ending, so each step sees what the
 * one before it left on the server and in the store.
 */
import { phone } from '@sandbox/phone';
import { testRequests } from '@sandbox/requestCases';
import { sandboxForTests, signedInStore, toasts, untilStatus } from '@sandbox/testing';
import { waitFor } from '@testing-library/react-native';
import type { Store } from '@/store';
import { devicesActions } from '@/store/devices/slice';

const success = expect.objectContaining({ type: 'success' });
/**
 * Matches an answer whose list holds at least one entry with these fields. Other entries and their
 * order don't matter, so the sandbox's data can grow without breaking a case.
 */
const listOf = (entry: object) =>
  expect.objectContaining({ data: expect.arrayContaining([expect.objectContaining(entry)]) });

/**
 * What pairing reads from a device. The registration below adds the account's fields to it, and
 * the fleet check sends it as it is, so a field changed here changes the expected bodies of both.
 */
const paired = {
  serialNumber: 'SBXLUMORAGO77',
  osVersion: '1.50',
  battery: '80',
  productId: 'product-lumora_go',
  peripheralName: 'Lumora GO',
  peripheralId: '5A:4D:00:00:00:77',
  androidSerialNumber: '5A:4D:00:00:00:77',
  deviceName: 'Bag speaker',
};
const registration = {
  ...paired,
  purchaseId: 'purchase-us-1',
  socialMediaId: 'media-1',
  email: 'miles@golfers.example.com',
  isRegisterComplete: true,
} as const;
const application = {
  first_name: 'Miles',
  last_name: 'Okafor',
  email: 'miles@golfers.example.com',
  phone: '2175550102',
  product_name: 'Kestrin+',
  productId: 4005,
  serial_number: 'SBXKESTRINPLUS2',
  city: 'Golf Barn',
};

// Cases are functions, so those that need an id can take it from the sandbox's world. Where
// `devices[0]` is missing the request carries "" but the expected path ends in "undefined", so
// such a case fails rather than passing on an empty id.
testRequests('DevicesReducer', {
  'the catalogue': () => ({
    request: devicesActions.productListRequest(),
    sends: 'GET product/list',
    stores: { productList: listOf({ slug: 'dravik', bluetoothDeviceName: ['Dravik'] }) },
  }),
  'the registered devices': () => ({
    request: devicesActions.deviceListRequest(),
    sends: 'GET user-device/list',
    stores: {
      deviceList: listOf({
        productId: 'product-kestrin_plus',
        product: expect.objectContaining({ title: 'Kestrin+' }),
      }),
    },
  }),
  'a registration': () => ({
    request: devicesActions.registerDeviceRequest(registration),
    sends: 'POST User-device/register',
    body: registration,
    stores: { registerDeviceRes: success },
  }),
  'the tutorials': () => ({
    request: devicesActions.tutorialListRequest({ id: 'product-dravik', lang: 'en' }),
    sends: 'GET tutorials/list/product-dravik?lang=en',
    stores: { tutorialList: listOf({ youtubeVideoLink: expect.any(String) }) },
  }),
  'a deletion': ({ regular: { devices } }) => ({
    request: devicesActions.deleteDeviceRequest(devices[0]?._id ?? ''),
    sends: `DELETE user-device/delete/${devices[0]?._id}`,
    stores: { deleteDeviceRes: success },
    toasts: ['Your device has been removed.'],
  }),
  'new settings': ({ regular: { devices } }) => ({
    request: devicesActions.updateDeviceDataRequest({
      id: devices[0]?._id ?? '',
      data: { basicSetting: { theme: 0 } },
    }),
    sends: `PUT user-device/update/${devices[0]?._id}`,
    body: { basicSetting: { theme: 0 } },
    stores: { deviceDataResponse: success },
  }),
  'the default device': ({ regular: { devices } }) => ({
    request: devicesActions.defaultDeviceRequest({ user_device_id: devices[0]?._id ?? '' }),
    sends: 'PUT user-device/set/default',
    body: { user_device_id: devices[0]?._id },
    stores: { defaultDeviceResponse: success },
  }),
  'the warranties': () => ({
    request: devicesActions.warrantyListRequest(),
    sends: 'GET warranty/list',
    stores: { warrantyListResponse: listOf({ isPaid: true }) },
  }),
  'an application for a warranty': () => ({
    request: devicesActions.warrantyApplyRequest(application),
    sends: 'POST warranty/create',
    body: application,
    stores: { warrantyApplyResponse: success },
    toasts: ['Your warranty has been applied for.'],
  }),
  'the fleet check': () => ({
    request: devicesActions.registerFleetDeviceRequest(paired),
    sends: 'POST fleet-device/check/register',
    body: paired,
    stores: { registerFleetDeviceRes: expect.objectContaining({ data: { is_fleet: false } }) },
  }),
});

const sandbox = sandboxForTests();

/**
 * Resolves with the slice's state once the request has ended, which is why callers can take fields
 * such as `deviceList` straight from it. Pass "Failure" as `ending` where a refusal is expected;
 * with the default, the wait would be for a success that doesn't come.
 */
function ask(store: Store, request: Parameters<Store['dispatch']>[0], ending = 'Success') {
  // The ending's type is derived from the request's: "Devices/productListRequest" becomes
  // "Devices/productListSuccess". The wait is set up before the dispatch, so that a status which
  // is soon replaced isn't missed.
  const answered = untilStatus(store, 'DevicesReducer', request.type.replace(/Request$/, ending));
  store.dispatch(request);
  return answered;
}

test('a registered device is in the list, once however often it is paired, and goes when it is deleted', async () => {
  const { store } = await signedInStore(sandbox, sandbox.current.world.newcomer);
  // Loads the list anew at each call, so what is compared is the server's view and not what an
  // earlier step left in the store.
  const names = async () => {
    const { deviceList } = await ask(store, devicesActions.deviceListRequest());
    return deviceList?.data.map(({ deviceName, is_default }) => [deviceName, is_default]);
  };
  expect(await names()).toEqual([]);
  await ask(store, devicesActions.registerDeviceRequest(registration));
  // The same serial number under another name: the one entry expected below carries the later
  // name, so pairing again updates the device instead of adding a second.
  await ask(store, devicesActions.registerDeviceRequest({ ...registration, deviceName: 'Cart speaker' }));
  expect(await names()).toEqual([['Cart speaker', true]]);
  // The last call of `names` has left the list in the store, and the id that the server gave the
  // device is read from there.
  const [device] = store.getState().DevicesReducer.deviceList?.data ?? [];
  await ask(store, devicesActions.deleteDeviceRequest(device?._id ?? ''));
  expect(await names()).toEqual([]);
});

test('a device of a fleet is registered by the check, and another golfer’s is refused', async () => {
  const { store } = await signedInStore(sandbox, sandbox.current.world.newcomer);
  const fleet = { ...paired, serialNumber: 'SBXFLEET12' };
  // The check does more than answer: for a fleet's device it also registers it, which the list
  // loaded next has to show.
  const { registerFleetDeviceRes } = await ask(store, devicesActions.registerFleetDeviceRequest(fleet));
  expect(registerFleetDeviceRes?.data).toEqual({ is_fleet: true });
  const { deviceList } = await ask(store, devicesActions.deviceListRequest());
  expect(deviceList?.data).toMatchObject([{ serialNumber: 'SBXFLEET12', is_fleet: true }]);

  const taken = { ...paired, serialNumber: 'SBXDRAVIK3' };
  // This family keeps its error in the slice, so the refusal can be read from the state after the
  // Failure.
  const { error } = await ask(store, devicesActions.registerFleetDeviceRequest(taken), 'Failure');
  expect(error).toMatchObject({
    response: { status: 409, data: { message: expect.stringMatching(/another golfer/) } },
  });
  // The worker asks for no toasts for this check, so not even the 409 may show one.
  expect(toasts()).toEqual([]);
});

test('without an answer there are no devices, and the catalogue stays', async () => {
  const { store } = await signedInStore(sandbox);
  const { productList } = await ask(store, devicesActions.productListRequest());
  await ask(store, devicesActions.deviceListRequest());
  // From here on requests get no answer. Both lists are loaded before this, so that there is
  // something to keep or to lose.
  phone.set({ connected: false });
  await ask(store, devicesActions.productListRequest(), 'Failure');
  // The two failures differ in the slice: that of the catalogue writes only `status`, so the
  // earlier answer stays, while that of the devices puts an empty list in place of the old one.
  expect(await ask(store, devicesActions.deviceListRequest(), 'Failure')).toMatchObject({
    productList,
    deviceList: { data: [] },
  });
  expect(toasts()).toEqual([]);
});

test.each([
  ['another serial number', { serial_number: 'X1' }, 'No device has this serial number.'],
  ['one that has a warranty', { serial_number: 'SBXLUMORAP1' }, 'This serial number already has a warranty.'],
])('an application with %s says why it is refused', async (_, change, message) => {
  const { store } = await signedInStore(sandbox);
  // `change` is spread last, so its serial number replaces the valid one and is the only thing
  // that can cause the refusal.
  await ask(store, devicesActions.warrantyApplyRequest({ ...application, ...change }), 'Failure');
  // The toast may come later than the Failure that `ask` waits for, so it is polled for instead of
  // being read at once.
  await waitFor(() => expect(toasts()).toEqual([message]));
});
