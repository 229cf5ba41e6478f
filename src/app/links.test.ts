/*
 * Runs link parsing and push handling against the real `run` store, with a fake clock in one test
 * and a stub navigator in the other. The push test builds up state step by step, so its order
 * matters: `summeryLoaded` stays true once set.
 */
import { getStateFromPath } from '@react-navigation/native';
import { linking } from '@/app/links';
import { openPushMessage } from '@/core/pushMessages';
import { run } from '@/core/run';
import { codeOfLink } from '@/screens/home/linkCodes';

test('a link opens the home screen with a value that is the same only for a moment', () => {
  jest.useFakeTimers({ now: 1_700_000_000_000 });
  // Resolving the path runs the config's `parse`, so every `open()` may stamp a new time and also
  // writes `tournament_inv`.
  const open = () => getStateFromPath('/t/CV_AB-12', linking.config)?.routes[0];
  expect(open()).toMatchObject({ name: 'Summary', params: { code: 'CV_AB-12-1700000000000' } });
  jest.advanceTimersByTime(1499);
  expect(open()?.params).toEqual({ code: 'CV_AB-12-1700000000000' });
  // At exactly 1500 ms the timer clears the kept time, so the next resolution stamps
  // 1700000001500.
  jest.advanceTimersByTime(1);
  expect(open()?.params).toEqual({ code: 'CV_AB-12-1700000001500' });
  expect(run.get('tournament_inv')).toBe('CV_AB-12-1700000001500');
  expect(codeOfLink(run.get('tournament_inv') ?? '')).toBe('CV_AB-12');
  jest.useRealTimers();
});

test('a tapped push message waits for the home screen, then opens its own', () => {
  const navigate = jest.fn();
  const navigator = (...routeNames: string[]) => ({ navigate, getRootState: () => ({ routeNames }) }) as never;
  const chat = { data: { type: 'chat' } };
  run.set('staticNav', navigator('Notifications', 'ListMessage'));
  openPushMessage(chat);
  expect([run.get('remoteMessage'), navigate.mock.calls]).toEqual([chat, []]);

  run.set('summeryLoaded', true);
  openPushMessage(chat);
  openPushMessage({});
  expect(navigate.mock.calls).toEqual([
    ['ListMessage', { data: chat }],
    ['Notifications', { data: {} }],
  ]);
  expect(run.get('remoteMessage')).toBeNull();

  // This navigator knows neither target route, so the count stays at the two earlier calls.
  run.set('staticNav', navigator('WelcomeScreen'));
  openPushMessage(chat);
  expect(navigate).toHaveBeenCalledTimes(2);
});
