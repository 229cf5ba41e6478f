import type { TableName } from '@/device/link/gatt/tables';

export type Model = 'lumora' | 'lumora2' | 'lumoraGo' | 'dravik' | 'kestrin';

type ModelFacts = {
  slug: string;
  /** The advertised name. */
  name: string;
  table: TableName;
  osVersion: string;
  /** The number of the model's device that the sandbox server's regular golfer owns, or could register. */
  number: number;
};

export const models: Record<Model, ModelFacts> = {
  lumora: { slug: 'lumora_p', name: 'Lumora+', table: 'Lumora_P', osVersion: '1.2.0/1.1.2', number: 1 },
  lumora2: { slug: 'lumora_p2', name: 'Lumora+2', table: 'Lumora_P2', osVersion: '2.0.1/2.0.0', number: 4 },
  lumoraGo: { slug: 'lumora_go', name: 'Lumora GO', table: 'Lumora_Go', osVersion: '1.54', number: 5 },
  dravik: { slug: 'dravik', name: 'Dravik', table: 'Dravik_P', osVersion: '1.8.0', number: 3 },
  kestrin: { slug: 'kestrin_plus', name: 'Kestrin+', table: 'Kestrin_P', osVersion: '2.1.4', number: 2 },
};

/** How a device calls itself, and how each phone's Bluetooth knows it; the server registers devices under the same. */
export function identityOf(slug: string, number: number) {
  return {
    serialNumber: `SBX${slug.replaceAll('_', '').toUpperCase()}${number}`,
    android: `5A:4D:00:00:00:${String(number).padStart(2, '0')}`,
    ios: `5A4D0000-0000-4000-8000-${String(number).padStart(12, '0')}`,
  };
}
