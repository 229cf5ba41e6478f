import { useMemo } from 'react';
import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { createValues, useValue } from '@/core/values';
import { readJson } from '@/native/readJson';

/** Something that a golfer has done and the server hasn't shown to have. `id` tells it from all others. */
type PendingEntry = { id: string; golfer: string };

/** For each list, how one golfer's entries leave it. */
const forgetting: ((golfer: string) => void)[] = [];

/** Takes away all that is pending of a golfer whose account is gone; what others left on this phone stays. */
export function forgetPending(golfer: string): void {
  for (const forget of forgetting) forget(golfer);
}

/**
 * A list of what golfers have done, oldest first, which the phone keeps over a restart. Each golfer finds only their own
 * entries; those of others who use this phone wait until they sign in again. `release` gives up what an entry has kept
 * elsewhere.
 */
export function createPendingList<Entry extends PendingEntry>(
  key: 'PENDING_CHOICES' | 'PENDING_MESSAGES',
  release: (entry: Entry) => unknown = () => undefined,
) {
  const list = createValues(() => ({ entries: [] as readonly Entry[], loading: null as Promise<void> | null }));
  let writing: Promise<unknown> = Promise.resolve();

  function change(make: (entries: readonly Entry[]) => readonly Entry[]): void {
    const before = list.get('entries');
    const entries = make(before);
    if (entries === before) return;
    list.set('entries', entries);
    writing = writing
      .then(() => write(JSON.stringify(entries)))
      .catch((error) => console.warn('What is pending lasts only for this run', error));
  }

  /** Where the store is full, the list before must make room: at the next start it would bring back what is through. */
  async function write(text: string): Promise<void> {
    const set = () => LocalStorageService.setItem(AppConfig[key], text);
    await set().catch(() => LocalStorageService.removeItem(AppConfig[key]).then(set));
  }

  /** Takes up what rests on the phone, once in a run; to be awaited before a golfer's session opens. */
  function load(): Promise<void> {
    const loading = list.get('loading') ?? writing.then(read);
    list.set('loading', loading);
    return loading;
  }

  async function read(): Promise<void> {
    const text = await LocalStorageService.getItem(AppConfig[key]).catch(() => undefined);
    const stored = readJson<Entry[]>(text);
    if (!Array.isArray(stored)) return;
    list.set('entries', [...stored.filter(({ id, golfer }) => id && golfer), ...list.get('entries')]);
  }

  const entriesOf = (golfer: string) => list.get('entries').filter((entry) => entry.golfer === golfer);

  forgetting.push((golfer) => {
    entriesOf(golfer).forEach(release);
    change((entries) => entries.filter((entry) => entry.golfer !== golfer));
  });

  return {
    load,
    entriesOf,
    change,
    add: (entry: Entry) => change((entries) => [...entries, entry]),
    strikeOut(struck: Entry) {
      change((entries) => entries.filter(({ id }) => id !== struck.id));
      release(struck);
    },
    subscribe: list.subscribe,
    useEntriesOf(golfer: string): readonly Entry[] {
      const entries = useValue(list, 'entries');
      return useMemo(() => entries.filter((entry) => entry.golfer === golfer), [entries, golfer]);
    },
  };
}
