import { useMemo } from 'react';
import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { createValues, useValue } from '@/core/values';
import { readJson } from '@/native/readJson';
import type { ChatMessage } from '@/store/chat/records';

/** A text that a golfer wrote, as long as the server's messages don't hold it. */
export type UnsentText = ChatMessage & {
  custom_id: string;
  room_id: string;
  /** When the newest message came that the room had then, by the server's clock; "" where none was known. */
  after: string;
  /** Deleted again, but it may be on its way. */
  isWithdrawn?: boolean;
};

/** In the order written. Those of others who use this phone wait until they sign in again. */
const unsent = createValues(() => ({ texts: [] as readonly UnsentText[] }));
/** What is read and written of them on the phone, one after the other. */
let storing: Promise<void> = Promise.resolve();

/** Takes up what lies on the phone, when a golfer's session begins. */
export function readUnsentTexts(golferId: string): Promise<void> {
  storing = storing.then(async () => {
    const text = await LocalStorageService.getItem(AppConfig.UNSENT_TEXTS).catch(() => undefined);
    const read = readJson<UnsentText[]>(text);
    const stored = Array.isArray(read) ? read : [];
    const isNew = ({ custom_id }: UnsentText) => !stored.some((each) => each.custom_id === custom_id);
    unsent.set('texts', [...stored, ...unsentTexts(golferId).filter(isNew)]);
  });
  return storing;
}

function change(make: (texts: readonly UnsentText[]) => readonly UnsentText[]): void {
  unsent.set('texts', make(unsent.get('texts')));
  storing = storing
    .then(() => LocalStorageService.setItem(AppConfig.UNSENT_TEXTS, JSON.stringify(unsent.get('texts'))))
    .catch((error) => console.warn('Unsent texts last only for this run', error));
}

export function unsentTexts(golferId: string): readonly UnsentText[] {
  return unsent.get('texts').filter(({ from_id }) => from_id === golferId);
}

/** What a room shows of them, newest first. */
export function useUnsentTexts(golferId: string, room: string): readonly UnsentText[] {
  const texts = useValue(unsent, 'texts');
  return useMemo(
    () =>
      texts
        .filter(({ from_id, room_id, isWithdrawn }) => from_id === golferId && room_id === room && !isWithdrawn)
        .reverse(),
    [texts, golferId, room],
  );
}

export function keepUnsent(text: UnsentText): void {
  change((texts) => [...texts, text]);
}

export function dropUnsent({ custom_id }: UnsentText): void {
  change((texts) => texts.filter((each) => each.custom_id !== custom_id));
}

export function withdrawUnsent({ custom_id }: ChatMessage): void {
  change((texts) => texts.map((each) => (each.custom_id === custom_id ? { ...each, isWithdrawn: true } : each)));
}
