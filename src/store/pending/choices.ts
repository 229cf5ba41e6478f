import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { createValues } from '@/core/values';
import { readJson } from '@/native/readJson';

/**
 * Something that a golfer has chosen and the server hasn't confirmed. `made` tells it from earlier and later ones, and
 * `confirmed` is what the server has instead, where who chose has said so.
 */
type Choice = { value: unknown; made: number; confirmed?: unknown };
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

type Values = Readonly<Record<string, unknown>>;

export function addChoices(golfer: string, record: string, values: Values, confirmed: Values = {}): void {
  const made = Math.max(Date.now(), pending.get('lastMade') + 1);
  pending.set('lastMade', made);
  const earlier = choicesOf(golfer, record);
  const added = Object.entries(values).map(([name, value]) => {
    return [name, { value, made, confirmed: earlier[name] ? earlier[name].confirmed : confirmed[name] }];
  });
  keep(golfer, record, { ...earlier, ...Object.fromEntries(added) });
}

/** Takes over what `change` makes of each choice that is pending; nothing takes it away. */
export function changeChoices(
  golfer: string,
  record: string,
  change: (name: string, choice: Choice) => Choice | undefined,
): void {
  const changed = Object.entries(choicesOf(golfer, record)).map(([name, choice]) => [name, change(name, choice)]);
  keep(golfer, record, Object.fromEntries(changed.filter(([, choice]) => choice)));
}

function keep(golfer: string, record: string, choices: Choices): void {
  const { [record]: _, ...others } = pending.get('ofGolfers')[golfer] ?? {};
  const isEmpty = Object.keys(choices).length === 0;
  const own = isEmpty ? others : { ...others, [record]: choices };
  pending.set('ofGolfers', { ...pending.get('ofGolfers'), [golfer]: own });
  const write = () => LocalStorageService.setItem(AppConfig.PENDING_CHOICES, JSON.stringify(pending.get('ofGolfers')));
  lastWrite = lastWrite.then(write).catch(() => undefined);
}
