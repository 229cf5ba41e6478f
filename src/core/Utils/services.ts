import { showErrorAlert } from '@/core/AlertMessage';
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

/** What golfers are told when a request to the handicap service ends with one of these; English in every language. */
const handicapServiceMessages: ReadonlyMap<unknown, string> = new Map([
  [400, 'There was an error with your request to the USGA®. Please check the information and try again.'],
  [
    401,
    'We are having trouble connecting to the USGA®. Please check your internet connection or try restarting the app.',
  ],
  [403, 'You do not have permission to access this USGA® resource. Please contact support for further assistance.'],
  [404, 'The requested USGA® resource could not be found. Please contact support for further assistance.'],
  [500, 'There is an issue with the USGA® server. Please try again later.'],
  [502, 'We are experiencing connectivity issues with the USGA®. Please try again later.'],
  [503, 'The USGA® service is currently unavailable. Please try again later.'],
  [504, 'The USGA® server took too long to respond. Please try again later.'],
]);

/** Shows the message for a failed request to the handicap service, or runs `otherwise` when its status has none. */
export function handleResponseCode(status: number | null | undefined, otherwise?: () => unknown): void {
  const message = handicapServiceMessages.get(status);
  if (message) showErrorAlert(message);
  else otherwise?.();
}
