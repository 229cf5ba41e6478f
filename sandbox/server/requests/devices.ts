/*
 * Keeps the devices that golfers pair, along with their warranties, tutorials and firmware.
 * Pairing first makes sure that no other golfer has the device, then either updates the golfer's
 * matching record or adds a new one; later requests change that same stored record. Devices are
 * stored with the slug of their product, while the app deals in product ids, so records are
 * translated on the way in and out. Adding, choosing and removing devices all take part in keeping
 * one default for each product a golfer has.
 */
import type { UserDevice } from '@/store/devices/records';
import { anything, filled, flag, on, optional, record, someOf, text, textOrNumber } from '../kinds';
import { Refusal } from '../Refusal';
import type { World } from '../world';
import { settingsOf } from '../world/devices';
import { firmwarePath } from '../world/files';
import { type Golfer, newId, type RegisteredDevice } from '../world/golfers';
import { listedProduct, type Product } from '../world/products';
import { tutorials } from '../world/reference';
import { warrantyOf, warrantyRecords } from '../world/warranties';
import { type AppRequest, type Rows, row } from './row';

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
  'GET product/list': row({ answer: ({ world }) => ({ data: world.products.map(listedProduct) }) }),
  'GET user-device/list': row({
    answer: ({ world, golfer }) => ({ data: golfer.devices.map((device) => listedDevice(world, device)) }),
  }),
  'POST fleet-device/check/register': row({
    body: record(pairing),
    answer({ world, golfer, body }) {
      // Has to come before register, which looks only at this golfer's devices and would add one
      // that belongs to someone else.
      refuseTaken(world, golfer, body.serialNumber);
      const is_fleet = FLEET.test(body.serialNumber);
      // Fleet devices are registered on the spot and need no further details. For others nothing
      // is stored here; the app learns that is_fleet is false, and the next request does the
      // registering.
      if (is_fleet) register(world, golfer, { ...body, is_fleet, isRegisterComplete: true });
      return { data: { is_fleet } };
    },
  }),
  // The capital is the server's.
  'POST User-device/register': row({
    body: record({ ...pairing, ...registration }),
    answer({ world, golfer, body }) {
      refuseTaken(world, golfer, body.serialNumber);
      const device = register(world, golfer, body);
      return { message: 'Your device has been registered.', data: listedDevice(world, device) };
    },
  }),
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
    answer(request) {
      const device = deviceOf(request, request.parameters.id);
      // deviceOf returns the stored object itself, so this changes the golfer's record directly.
      Object.assign(device, request.body);
      return { message: 'Your device has been updated.', data: listedDevice(request.world, device) };
    },
  }),
  'PUT user-device/set/default': row({
    body: record({ user_device_id: filled }),
    answer(request) {
      const chosen = deviceOf(request, request.body.user_device_id);
      for (const device of request.golfer.devices) {
        // Only devices of the same product are touched, so a golfer with two products keeps a
        // default for each. Comparing the objects themselves leaves exactly the chosen one set.
        if (device.slug === chosen.slug) device.is_default = device === chosen;
      }
      return { message: `${chosen.deviceName} is now your default device.` };
    },
  }),
  'DELETE user-device/delete/:id': row({
    answer(request) {
      const { golfer } = request;
      const gone = deviceOf(request, request.parameters.id);
      golfer.devices = golfer.devices.filter((device) => device !== gone);
      // The search runs on the list without the removed device. The first one left of the same
      // product inherits the default, but only if the removed one had it.
      const next = golfer.devices.find(({ slug }) => slug === gone.slug);
      if (gone.is_default && next) next.is_default = true;
      return { message: 'Your device has been removed.' };
    },
  }),
  'GET tutorials/list/:productId': row({
    query: ['lang'],
    answer({ world, parameters }) {
      // Called only for its refusal of an unknown product; the tutorials are the same for all
      // products.
      productOf(world, parameters.productId);
      return { data: tutorials };
    },
  }),
  'GET warranty/list': row({ answer: ({ golfer }) => ({ data: warrantyRecords(golfer) }) }),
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
    answer({ world, golfer, body }) {
      // Serial numbers are compared as exact text below, so a stray space would hide a match.
      const serialNumber = body.serial_number.trim();
      // This is the product's productId, not the _id that productOf looks for. It may come as text
      // or number, so both sides are compared as text: 12 matches "12".
      const product = world.products.find(({ productId }) => String(productId) === String(body.productId));
      if (!product?.warranty_available) throw new Refusal('There is no warranty for this product.');
      const owned = ownerOf(world, serialNumber) !== undefined;
      // A number passes if some golfer has registered the device or if it has the sandbox's
      // prefix. "SBX12" passes unregistered; "ABC12" has to be on someone's list.
      if (!owned && !SOLD.test(serialNumber)) throw new Refusal('No device has this serial number.');
      // All golfers' warranties are searched, since a serial number can have one warranty in all,
      // whoever applied for it.
      const known = [...world.golfers.values()].flatMap(({ warranties }) => warranties);
      if (known.some((warranty) => warranty.serialNumber === serialNumber)) {
        throw new Refusal('This serial number already has a warranty.', 409);
      }
      const warranty = warrantyOf({ serialNumber, slug: product.slug });
      golfer.warranties.push(warranty);
      const { transactionId, leadToken } = warranty;
      return { message: 'Your warranty has been applied for.', data: { lineItems: [{ transactionId, leadToken }] } };
    },
  }),
  'POST product/firmware/update': row({
    body: record({
      id_product: textOrNumber,
      firmwareVersion: text,
      batch_no: textOrNumber,
      firmwareType: optional(text),
    }),
    answer({ world, address, body: { id_product, firmwareType = '' } }) {
      const { slug, firmware } = productOf(world, String(id_product));
      // Firmware versions are kept by type, so a type this product lacks ends in the refusal
      // below.
      const firmwareVersion = firmware[firmwareType];
      if (!firmwareVersion) throw new Refusal('There is no such firmware.', 404);
      const firmwareUrl = `${address}/pictures/${firmwarePath(slug, firmwareType, firmwareVersion)}`;
      return { data: { firmwareVersion, firmwareUrl } };
    },
  }),
};

/** The serial numbers of the sandbox's devices; those of a fleet belong to a club, which lends them. */
const SOLD = /^SBX/i;
/**
 * The narrower of the two patterns: "SBXFLEET7" matches both, "sbx7" only the one above.
 */
const FLEET = /^SBXFLEET/i;

function productOf(world: World, id: string | undefined): Product {
  const product = world.products.find(({ _id }) => _id === id);
  if (!product) throw new Refusal('There is no such product.', 404);
  return product;
}

/**
 * Only the golfer's own devices are searched, so another golfer's device gets the same 404 as an
 * id that doesn't exist.
 */
function deviceOf({ golfer }: AppRequest, id: string | undefined): RegisteredDevice {
  const device = golfer.devices.find(({ _id }) => _id === id);
  if (!device) throw new Refusal('This device is not registered to your account.', 404);
  return device;
}

function listedDevice(world: World, { slug, ...device }: RegisteredDevice): UserDevice {
  // The cast relies on stored slugs belonging to a listed product. register keeps to this by
  // taking the slug from productOf.
  const product = world.products.find((each) => each.slug === slug) as Product;
  return { ...device, product: listedProduct(product), productId: product._id };
}

/** Devices that couldn't be read have no serial number. */
function ownerOf(world: World, serialNumber: string): Golfer | undefined {
  // Without this, two golfers whose devices both gave a blank serial number would seem to share
  // one device, and the second would be refused.
  if (!/\w/.test(serialNumber)) return undefined;
  return [...world.golfers.values()].find(({ devices }) =>
    devices.some((device) => device.serialNumber === serialNumber),
  );
}

function refuseTaken(world: World, golfer: Golfer, serialNumber: string): void {
  const owner = ownerOf(world, serialNumber);
  // The golfer's own device passes, which is what lets register bring it up to date.
  if (owner && owner !== golfer) throw new Refusal('This device is registered to another golfer.', 409);
}

/**
 * The three required fields are those that register needs to find the product and recognise a
 * known device.
 */
type Pairing = Partial<RegisteredDevice> & { productId: string; serialNumber: string; peripheralId: string };

/** Adds a device, or brings it up to date when the golfer pairs it again. */
function register(world: World, golfer: Golfer, paired: Pairing): RegisteredDevice {
  // The ids serve only to find the product and the known device. The battery reading is not stored
  // here; the realtime "device-status" event sets it.
  const { productId, battery: _, peripheralId, ...read } = paired;
  // What the other platform's app would have sent stays as it is.
  const details = Object.fromEntries(Object.entries(read).filter(([, value]) => value !== undefined));
  // An unknown product is refused here, before anything is changed.
  const { slug } = productOf(world, productId);
  // A device is known by its product and either a readable serial number or its peripheral id. If
  // the serial number came blank but peripheralId is "P1", a device of that product with
  // iosSerialNumber "P1" still matches.
  const known = golfer.devices.find(
    ({ serialNumber, androidSerialNumber, iosSerialNumber, ...device }) =>
      device.slug === slug &&
      ((/\w/.test(serialNumber) && serialNumber === paired.serialNumber) ||
        (peripheralId && [androidSerialNumber, iosSerialNumber].includes(peripheralId))),
  );
  // Only the fields that were sent are overwritten; the id, the default mark and the settings
  // survive a new pairing.
  if (known) return Object.assign(known, details);
  // The details are spread last, so what pairing read replaces the blanks. The first device of a
  // product becomes its default; later ones don't displace it.
  const device: RegisteredDevice = {
    _id: newId(),
    slug,
    deviceName: '',
    serialNumber: paired.serialNumber,
    osVersion: '',
    peripheralName: '',
    androidSerialNumber: '',
    iosSerialNumber: '',
    is_default: !golfer.devices.some((each) => each.slug === slug),
    isRegisterComplete: false,
    is_fleet: false,
    basicSetting: settingsOf(slug),
    ...details,
  };
  golfer.devices.push(device);
  return device;
}
