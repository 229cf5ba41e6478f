/*
 * Turns a compact table of models into full product records, with ids, picture paths and warranty
 * fields derived from each row. Callers that need the plain listing get it through a function that
 * leaves the firmware versions out.
 */
import type { Product as ListedProduct } from '@/store/devices/records';

export type Product = ListedProduct & {
  /** The latest firmware by part: "speaker" and "lcd" of a speaker, "" of a device that has only one. */
  firmware: Record<string, string>;
};

type Model = [slug: string, title: string, bluetoothNames: string[], warrantyYears: number, Product['firmware']];

/**
 * Row order matters: productId counts up from 4001, so a row put in the middle renumbers those
 * after it.
 */
const catalogue: Model[] = [
  ['lumora_p', 'Lumora+', ['Lumora+'], 2, { speaker: '1.3.0', lcd: '1.1.2' }],
  ['lumora_p2', 'Lumora+2', ['Lumora+2'], 2, { speaker: '2.1.0', lcd: '2.0.0' }],
  ['lumora_go', 'Lumora GO', ['Lumora GO'], 1, { '': '1.54' }],
  ['dravik', 'Dravik', ['Dravik'], 2, { '': '1.8.0' }],
  ['kestrin_plus', 'Kestrin+', ['Kestrin+'], 2, { '': '2.2.0' }],
  ['watch', 'Smart watch app', [], 0, {}],
];

export const products: Product[] = catalogue.map(
  ([slug, title, bluetoothDeviceName, warrantyYears, firmware], index) => ({
    _id: `product-${slug}`,
    productId: 4001 + index,
    title,
    slug,
    image: [`products/${slug}.png`, `products/${slug}-warranty.png`],
    bluetoothDeviceName,
    warranty_available: warrantyYears > 0,
    warranty_period: warrantyYears,
    firmware,
  }),
);

/**
 * Returns a new object without firmware; nested arrays are still shared with the product.
 */
export function listedProduct({ firmware: _, ...product }: Product): ListedProduct {
  return product;
}
