import { useSyncExternalStore } from 'react';
import english from '@/i18n/catalogues/enUS';
import type { untranslated } from '@/i18n/untranslated';

/** What the app can ask for: a key of the English catalogue, or a phrase that no catalogue has yet. */
export type Phrase = keyof typeof english | (typeof untranslated)[number];

/** Shown texts by the English phrase that screens ask for; a Map, so that no phrase meets an object's own names. */
type Catalogue = ReadonlyMap<string, string>;

const asCatalogue = (rows: Record<string, string>): Catalogue => new Map(Object.entries(rows));

const fallback = asCatalogue(english);
const loaders = new Map<string, () => Promise<{ default: Record<string, string> }>>([
  ['koUS', () => import('@/i18n/catalogues/koUS')],
  ['jaUS', () => import('@/i18n/catalogues/jaUS')],
  ['deUS', () => import('@/i18n/catalogues/deUS')],
  ['svUS', () => import('@/i18n/catalogues/svUS')],
  ['frUS', () => import('@/i18n/catalogues/frUS')],
  ['frCA', () => import('@/i18n/catalogues/frCA')],
  ['esES', () => import('@/i18n/catalogues/esES')],
  ['itUS', () => import('@/i18n/catalogues/itUS')],
  ['zhHantHK', () => import('@/i18n/catalogues/zhHantHK')],
  ['zhHansUS', () => import('@/i18n/catalogues/zhHansUS')],
  ['ptUS', () => import('@/i18n/catalogues/ptUS')],
]);

let current = { key: '', catalogue: fallback };
let lastSwitch = 0;
const listeners = new Set<() => void>();

/** The shown text of an English phrase: in the current language, else in English, else the phrase itself. */
export function translate(phrase: Phrase): string {
  return current.catalogue.get(phrase) ?? fallback.get(phrase) ?? phrase;
}

/** For texts from servers and devices, which may be phrases: any other comes back as it is. */
export function translateOutsideText(text: string): string {
  return translate(text as Phrase);
}

/** For components: `translate`, and a redraw when the language changes. */
export function useTranslate(): typeof translate {
  useSyncExternalStore(
    subscribe,
    () => current,
    () => current,
  );
  return translate;
}

export function currentLanguage(): string {
  return current.key;
}

/**
 * Makes a catalogue key ("frCA") the current language once its catalogue is here; a key that names none shows English.
 * Of several switches under way the last one counts.
 */
export async function switchLanguage(key: string): Promise<void> {
  const thisSwitch = ++lastSwitch;
  const catalogue = await loadCatalogue(key);
  if (thisSwitch !== lastSwitch) return;
  current = { key, catalogue };
  for (const listener of [...listeners]) listener();
}

async function loadCatalogue(key: string): Promise<Catalogue> {
  const load = loaders.get(key);
  if (!load) return fallback;
  try {
    return asCatalogue((await load()).default);
  } catch {
    return fallback;
  }
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}
