/*
 * Runs the phone side of push messages against faked packages. The first test catches the listener
 * and the background task that the module registers, then calls them itself to play taps and
 * deliveries. The second gets and deletes a token on three kinds of phone and compares which
 * services were told of the deletion.
 */
import type { Situation } from '@sandbox/phone/situations';
import { start } from '../phoneSideForTests';

test('a push message counts when it is tapped while the app runs or arrives in the background', async () => {
  const notification = (date: number, type: string) => ({
    date,
    request: { identifier: 'same tag', content: { data: null }, trigger: { type: 'push', payload: { type } } },
  });
  // This one object is both the last response and the first tap below, so the module can recognise
  // the tap that started the app. Only the later "friend" tap may reach `opened`.
  const startingTap = { notification: notification(1, 'chat') };
  const AppState = { currentState: 'active' };
  let tap: (response: object) => void = () => undefined;
  let deliver: (task: object) => Promise<void> = async () => undefined;
  const { push } = start<typeof import('./index')>('push', {
    'react-native': { AppState, NativeModules: {} },
    'expo-task-manager': { defineTask: (_: string, task: typeof deliver) => (deliver = task) },
    'expo-notifications': {
      registerTaskAsync: async () => null,
      getLastNotificationResponse: () => startingTap,
      addNotificationResponseReceivedListener: (listener: typeof tap) => {
        tap = listener;
      },
    },
  });
  const opened: unknown[] = [];
  const delivered: unknown[] = [];
  push.onOpened((message) => opened.push(message));
  push.onDeliveredInBackground((message) => delivered.push(message));

  tap(startingTap);
  tap({ notification: notification(2, 'friend') });
  expect(opened).toEqual([{ data: { type: 'friend' } }]);

  await deliver({ data: { notification: null, data: { type: 'seen at once' } } });
  // The module holds this same object, so changing the field moves the app to the background for
  // the next delivery. The message before it came while the app was active and must not count.
  AppState.currentState = 'background';
  await deliver({ data: { notification: null, data: { type: 'chat' } } });
  expect(delivered).toEqual([{ data: { type: 'chat' } }]);
});

/**
 * The fakes in the table are built before any case runs and push into this one array. Each case
 * therefore empties it instead of making a new one.
 */
const deleted: string[] = [];

test.each<[Situation, object, string, string[]]>([
  ['android', {}, 'token of the phone', ['system']],
  ['iphone', {}, '', ['system']],
  [
    'iphone',
    {
      FirebaseToken: {
        // Wrapping the token it is given shows in the result that the system's token was handed to
        // Firebase.
        getToken: async (token: string) => `Firebase's for the ${token}`,
        deleteToken: async () => deleted.push('Firebase'),
      },
    },
    "Firebase's for the token of the phone",
    ['system', 'Firebase'],
  ],
])('the push token of an %s with the modules %j is "%s"', async (situation, NativeModules, token, deletions) => {
  deleted.length = 0;
  const packages = {
    'react-native': { NativeModules },
    'expo-task-manager': { defineTask: () => undefined },
    'expo-notifications': {
      registerTaskAsync: async () => null,
      getLastNotificationResponse: () => null,
      getDevicePushTokenAsync: async () => ({ data: 'token of the phone' }),
      unregisterForNotificationsAsync: async () => deleted.push('system'),
    },
  };
  const { push } = start<typeof import('./index')>('push', packages, situation);
  expect(await push.token()).toBe(token);
  await push.deleteToken();
  // The order counts too: the system is told before Firebase.
  expect(deleted).toEqual(deletions);
});
