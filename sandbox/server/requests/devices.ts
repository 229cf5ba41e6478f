import { anything, filled, flag, on, optional, record, someOf, text, textOrNumber } from '../kinds';
import { type Rows, row } from './row';

/** A device as pairing found and read it. */
const pairing = {
  serialNumber: text,
  osVersion: text,
  battery: textOrNumber,
  productId: filled,
  peripheralName: text,
  peripheralId: text,
  androidSerialNumber: on('android', text),
  iosSerialNumber: on('ios', text),
  deviceName: filled,
};

const registration = { purchaseId: text, socialMediaId: text, email: text, isRegisterComplete: flag };

export const devicesRequests: Rows = {
  'GET product/list': row({ answer: ({ world }) => ({ data: world.products }) }),
  'GET user-device/list': row({}),
  'POST fleet-device/check/register': row({ body: record(pairing) }),
  // The capital is the server's.
  'POST User-device/register': row({ body: record({ ...pairing, ...registration }) }),
  'PUT user-device/update/:id': row({
    body: someOf({
      ...registration,
      basicSetting: anything,
      peripheralName: text,
      androidSerialNumber: on('android', text),
      iosSerialNumber: on('ios', text),
      batch_no: textOrNumber,
      osVersion: text,
    }),
  }),
  'PUT user-device/set/default': row({ body: record({ user_device_id: filled }) }),
  'DELETE user-device/delete/:id': row({}),
  'GET tutorials/list/:productId': row({ query: ['lang'] }),
  'GET warranty/list': row({}),
  'POST warranty/create': row({
    body: record({
      first_name: filled,
      last_name: filled,
      email: filled,
      phone: text,
      product_name: text,
      productId: textOrNumber,
      serial_number: text,
      city: text,
    }),
  }),
  'POST product/firmware/update': row({
    body: record({
      id_product: textOrNumber,
      firmwareVersion: text,
      batch_no: textOrNumber,
      firmwareType: optional(text),
    }),
  }),
};
