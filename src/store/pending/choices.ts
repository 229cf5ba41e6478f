import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { createValues } from '@/core/values';
import { readJson } from '@/native/readJson';

/** Something that a golfer has chosen and the server hasn't confirmed; `made` tells it from earlier and later ones. */
type Choice = { value: unknown; made: number };
/** By the names of the fields that they go into. */
export type Choices = Readonly<Record<string, Choice>>;
/** By the record on the server: the profile, or a device by its id. */
type Pending = Readonly<Record<string, Choices>>;

export const PROFILE = 'profile';

/** Of all golfers who have used this phone, by their ids: each finds only their own. */
const pending = createValues(() => ({ ofGolfers: {} as Readonly<Record<string, Pending>>, lastMade: 0 }));
let lastWrite: Promise<unknown> = Promise.resolve();

export const choicesOf = (golfer: string, record: string): Choices => pending.get('ofGolfers')[golfer]?.[record] ?? {};
export const recordsOf = (golfer: string): string[] => Object.keys(pending.get('ofGolfers')[golfer] ?? {});

export const valuesOf = (choices: Choices) =>
  Object.fromEntries(Object.entries(choices).map(([name, { value }]) => [name, value]));

/** Takes up what rests on the phone. */
export async function loadChoices(): Promise<void> {
  try {
    await lastWrite;
    pending.set('ofGolfers', readJson(await LocalStorageService.getItem(AppConfig.PENDING_CHOICES)) ?? {});
  } catch {
    // Where nothing can be kept, choices are pending for this run alone.
  }
}

export function addChoices(golfer: string, record: string, values: Readonly<Record<string, unknown>>): void {
  const made = Math.max(Date.now(), pending.get('lastMade') + 1);
  pending.set('lastMade', made);
  const added = Object.entries(values).map(([name, value]) => [name, { value, made }]);
  keep(golfer, record, { ...choicesOf(golfer, record), ...Object.fromEntries(added) });
}

export function dropChoices(golfer: string, record: string, concerns: (name: string, choice: Choice) => boolean): void {
  const choices = Object.entries(choicesOf(golfer, record));
  const others = choices.filter(([name, choice]) => !concerns(name, choice));
  if (others.length < choices.length) keep(golfer, record, Object.fromEntries(others));
}

function keep(golfer: string, record: string, choices: Choices): void {
  const { [record]: _, ...others } = pending.get('ofGolfers')[golfer] ?? {};
  const isEmpty = Object.keys(choices).length === 0;
  const own = isEmpty ? others : { ...others, [record]: choices };
  pending.set('ofGolfers', { ...pending.get('ofGolfers'), [golfer]: own });
  const write = () => LocalStorageService.setItem(AppConfig.PENDING_CHOICES, JSON.stringify(pending.get('ofGolfers')));
  lastWrite = lastWrite.then(write).catch(() => undefined);
}
