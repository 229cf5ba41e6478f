// biome-ignore lint/correctness/useReactNativePlatformComponents: for those who have found out that it is Android.
import { type Permission, PermissionsAndroid } from 'react-native';

let last: Promise<unknown> = Promise.resolve();

/** Asks the golfer for permissions one after the other: Android loses the answers when two questions meet. */
export function askInTurn<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const answer = last.catch(() => undefined).then(() => ask());
  last = answer;
  return answer;
}

/** Why the app wants a permission. Android says it to golfers who have refused before. */
export type Reason = { title: string; message: string };

export async function askAndroid(permission: Permission, reason: Reason): Promise<boolean> {
  const answer = await askInTurn(() => PermissionsAndroid.request(permission, { ...reason, buttonPositive: 'OK' }));
  return answer === 'granted';
}
