export type Platform = 'android' | 'ios';

/** The versions of the app that the server knows. */
export const appVersions = { android: '1.6.1', ios: '1.6.0' } as const;

/** What a value in a request's body must be. */
export type Kind<Value> = {
  /** Gives the value as the server keeps it, or throws an error that says what is due in its place. */
  take(value: unknown, platform: Platform): Value;
};

function kind<Value>(due: string, fits: (value: unknown) => boolean): Kind<Value> {
  return {
    take(value) {
      if (fits(value)) return value as Value;
      throw new Error(value === undefined ? `${due} is missing` : `${due} is due, not ${shown(value)}`);
    },
  };
}

const shown = (value: unknown) => JSON.stringify(value).slice(0, 80);

const isText = (value: unknown): value is string => typeof value === 'string';
const isNumber = (value: unknown) => typeof value === 'number' && Number.isFinite(value);

export const anything = kind<unknown>('a value', (value) => value !== undefined);
export const text = kind<string>('a text', isText);
export const filled = kind<string>('a text that is not empty', (value) => isText(value) && value.trim() !== '');
export const flag = kind<boolean>('true or false', (value) => typeof value === 'boolean');
export const number = kind<number>('a number', isNumber);
/** Ids and amounts that reach the app as a number from one source and as text from another. */
export const textOrNumber = kind<string | number>('a text or a number', (value) => isText(value) || isNumber(value));
export const phone = kind<string>('8 to 15 digits', (value) => isText(value) && /^\d{8,15}$/.test(value));
export const dialCode = kind<string>(
  'a country code such as "+1"',
  (value) => isText(value) && /^\+\d[\d -]*$/.test(value),
);

export function oneOf<Value extends string | number | boolean>(...values: Value[]): Kind<Value> {
  return kind(values.map((value) => JSON.stringify(value)).join(' or '), (value) => values.includes(value as Value));
}

export function optional<Value>(inner: Kind<Value>): Kind<Value | undefined> {
  return { take: (value, platform) => (value === undefined ? undefined : inner.take(value, platform)) };
}

/** For what only the app on one platform sends: due there, out of place on the other. */
export function on<Value>(itsPlatform: Platform, inner: Kind<Value>): Kind<Value | undefined> {
  return {
    take(value, platform) {
      if (platform === itsPlatform) return inner.take(value, platform);
      if (value !== undefined) throw new Error(`only ${itsPlatform} sends it`);
      return undefined;
    },
  };
}

export function listOf<Value>(inner: Kind<Value>): Kind<Value[]> {
  return {
    take(value, platform) {
      if (!Array.isArray(value)) throw new Error(`a list is due, not ${shown(value)}`);
      return value.map((entry, index) => within(`entry ${index}`, () => inner.take(entry, platform)));
    },
  };
}

type Fields = Record<string, Kind<unknown>>;
type ValuesOf<Of extends Fields> = { [Name in keyof Of]: ReturnType<Of[Name]['take']> };

/** A record of exactly these fields. */
export function record<Of extends Fields>(fields: Of): Kind<ValuesOf<Of>> {
  return {
    take(value, platform) {
      const given = asRecord(value, fields);
      const taken = Object.entries(fields).map(([name, inner]) => [
        name,
        within(name, () => inner.take(given[name], platform)),
      ]);
      return Object.fromEntries(taken);
    },
  };
}

/** A record of at least these fields; others come along as they are. */
export function recordWith<Of extends Fields>(fields: Of): Kind<ValuesOf<Of> & Record<string, unknown>> {
  return {
    take(value, platform) {
      const given = asRecord(value, value as Fields);
      const due = Object.keys(fields).map((name) => [name, given[name]]);
      return { ...given, ...record(fields).take(Object.fromEntries(due), platform) };
    },
  };
}

/** A record of any of these fields; those that are absent stay absent. */
export function someOf<Of extends Fields>(fields: Of): Kind<Partial<ValuesOf<Of>>> {
  return {
    take(value, platform) {
      const taken = Object.entries(asRecord(value, fields)).map(([name, inner]) => [
        name,
        within(name, () => fields[name]?.take(inner, platform)),
      ]);
      return Object.fromEntries(taken);
    },
  };
}

function asRecord(value: unknown, fields: Fields): Record<string, unknown> {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) {
    throw new Error(`a record is due, not ${value === undefined ? 'nothing' : shown(value)}`);
  }
  const unexpected = Object.keys(value).filter((name) => !Object.hasOwn(fields, name));
  if (unexpected.length) throw new Error(`nothing named ${unexpected.join(', ')} is expected`);
  return value as Record<string, unknown>;
}

function within<Value>(place: string, take: () => Value): Value {
  try {
    return take();
  } catch (error) {
    throw new Error(`${place}: ${(error as Error).message}`);
  }
}
