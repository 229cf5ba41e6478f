export type Product = {
  _id: string;
  /** The product's number at the warranty service. */
  productId: number;
  title: string;
  slug: string;
  /** The list picture and the warranty picture. */
  image: string[];
  bluetoothDeviceName: string[];
  warranty_available: boolean;
  /** In years. */
  warranty_period: number;
};

const catalogue: [slug: string, title: string, bluetoothNames: string[], warrantyYears: number][] = [
  ['lumora_p', 'Lumora+', ['Lumora+'], 2],
  ['lumora_p2', 'Lumora+2', ['Lumora+2'], 2],
  ['lumora_go', 'Lumora GO', ['Lumora GO'], 1],
  ['dravik', 'Dravik', ['Dravik'], 2],
  ['kestrin_plus', 'Kestrin+', ['Kestrin+'], 2],
  ['watch', 'Smart watch app', [], 0],
];

export const products: Product[] = catalogue.map(([slug, title, bluetoothDeviceName, warrantyYears], index) => ({
  _id: `product-${slug}`,
  productId: 4001 + index,
  title,
  slug,
  image: [`${slug}.png`, `${slug}-warranty.png`],
  bluetoothDeviceName,
  warranty_available: warrantyYears > 0,
  warranty_period: warrantyYears,
}));
