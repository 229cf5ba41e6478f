import type { WarrantyRecord } from '@/store/devices/records';
import { type Golfer, newId, type RegisteredDevice } from './golfers';
import { type Product, products } from './products';

/** How long after the application the protection plan is paid for, in milliseconds. */
const UNTIL_PAID = 60_000;

export type Warranty = {
  serialNumber: string;
  slug: string;
  appliedAt: number;
  transactionId: string;
  leadToken: string;
};

/** A warranty applied for so many days ago. */
export function warrantyOf(
  { serialNumber, slug }: Pick<RegisteredDevice, 'serialNumber' | 'slug'>,
  daysAgo = 0,
): Warranty {
  const appliedAt = Date.now() - daysAgo * 86_400_000;
  return { serialNumber, slug, appliedAt, transactionId: newId(), leadToken: newId() };
}

/** The golfer's warranties as the warranty service lists them. */
export function warrantyRecords({ warranties, devices }: Golfer): WarrantyRecord[] {
  return warranties.map(({ serialNumber, slug, appliedAt, transactionId, leadToken }) => {
    const { image, warranty_period } = products.find((product) => product.slug === slug) as Product;
    const expires = new Date(appliedAt);
    expires.setFullYear(expires.getFullYear() + warranty_period);
    return {
      expiry_date: expires.toISOString(),
      isPaid: appliedAt + UNTIL_PAID <= Date.now(),
      line_item: {
        transactionId,
        leadToken,
        product: {
          slug,
          image,
          custom_device_name: devices.find((device) => device.serialNumber === serialNumber)?.deviceName,
          identifiers: { barcode: serialNumber },
        },
      },
    };
  });
}
