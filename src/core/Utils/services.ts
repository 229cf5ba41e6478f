import { locale } from '@/native/locale';

/** The two-letter country of the phone's region setting. */
export function getCountryName(): string {
  return locale.region();
}

/** A deep copy, without functions and absent fields. */
export function unfreeze<Value>(value: Value): Value {
  return value === undefined || value === null ? value : JSON.parse(JSON.stringify(value));
}

/** Runs the callback; what it throws before it first waits is dropped. */
export function handleError(callback: () => unknown): void {
  try {
    callback();
  } catch (error) {
    if (__DEV__) console.error('A guarded call failed', error);
  }
}
