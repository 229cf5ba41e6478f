/*
 * Turns the golfer's answers into a complaint, the body of a registration or an analytics event.
 * The complaint should be asked for first, since the other two accept missing answers without
 * objecting.
 */
import { isEmail } from '@/core/Utils';
import type { Phrase } from '@/i18n/Localization';
import type { FoundDevice } from '@/screens/pairing/foundDevices';
import type { Registration } from '@/store/devices/records';

/**
 * The ids go into the registration, the readable texts into analytics.
 */
type PurchasePlace = { _id: string; purchase_from: string };
type MediaSource = { _id: string; social_media: string };

/** What the golfer tells about a device when registering it. */
export type Purchase = { email: string; place?: PurchasePlace; source?: MediaSource };

/** What keeps a registration from being sent. */
export function complaintAboutPurchase({ email, place, source }: Purchase): Phrase | undefined {
  const isChosen = place !== undefined && source !== undefined;
  // An empty address is named as the problem once both answers are there; before that, the golfer
  // is told to fill in everything. Anything typed that isn't an address is named at once.
  if (!isEmail(email.trim())) return isChosen || email !== '' ? 'please enter valid email' : 'please fill all';
  return isChosen ? undefined : 'please fill all';
}

/**
 * Answers not given become empty strings here.
 */
export function registrationOf({ device }: FoundDevice, { email, place, source }: Purchase): Registration {
  return {
    ...device,
    purchaseId: place?._id ?? '',
    socialMediaId: source?._id ?? '',
    email: email.trim(),
    isRegisterComplete: true,
  };
}

/** What analytics hears of it. */
export function registrationEvent({ device, product }: FoundDevice, { place, source }: Purchase) {
  // A serial number that couldn't be read is '-' and goes out as that; null stands for an empty
  // one.
  return {
    device_name: product.title,
    buy_from: place?.purchase_from,
    hear_from: source?.social_media,
    device_version: device.osVersion,
    register_date: new Date().toDateString(),
    device_serial_no: device.serialNumber || null,
  };
}
