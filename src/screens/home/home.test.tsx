/*
 * Tests the home's helpers against a simulated phone and server: the language, signing out, the
 * push token, the offer of an update and the selection of notifications. Most tests change the
 * phone or the server's profile first, sign in to get a store, run the helper and then look at the
 * store, the toasts or the phone. Where an answer comes later, they wait for it and not for a set
 * time.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { AppConfig } from '@/core/AppConfig';
import { currentLanguage, switchLanguage } from '@/i18n/Localization';
import { countNew, importantOnes } from '@/screens/home/notifications/homeNotifications';
import { offerAppUpdate } from '@/screens/home/offerAppUpdate';
import { useProfileLanguage } from '@/screens/home/profileLanguage';
import { sendPushToken } from '@/screens/home/sendPushToken';
import { useSignOut } from '@/screens/home/signOut';
import type { AppNotification } from '@/store/friends/records';

const sandbox = sandboxForTests();

// A known language in an unknown region keeps its language, so fr-BE gives frUS. For xx-YY the
// phone's de-AT decides, which gives deUS.
test.each([
  ['fr-CA', 'en-US', 'frCA'],
  ['fr-BE', 'en-US', 'frUS'],
  ['xx-YY', 'de-AT', 'deUS'],
  ['', 'nl-NL', 'nl'],
])('a golfer with the language "%s" on a phone in %s sees the catalogue %s', async (language, locale, key) => {
  // The profile has to be changed before signing in, so that the store already gets this language.
  Object.assign(sandbox.current.world.regular.profile, { language });
  phone.set({ locale });
  const { store } = await signedInStore(sandbox);
  renderHook(useProfileLanguage, {
    wrapper: ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>,
  });
  await waitFor(() => expect(currentLanguage()).toBe(key));
  expect(store.getState().ProfileReducer.defaultLanguage).toBe(key);
  // The language lives outside the store, so it is put back for the tests that follow.
  await switchLanguage('enUS');
});

test('without a connection a golfer can still sign out; the push token goes once there is one', async () => {
  const { store } = await signedInStore(sandbox);
  await sendPushToken(store.dispatch);
  // The server must have the token before the connection goes, or there would be nothing to take
  // back later.
  await waitFor(() => expect(sandbox.current.world.regular.profile.fcm_token_android).toBe(phone.pushToken));
  phone.set({ connected: false });
  const { result } = renderHook(useSignOut, {
    wrapper: ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>,
  });
  // Turned on only now, after the sign-in and the first token have gone through with real timers.
  jest.useFakeTimers();
  result.current();
  phone.answerAlert('YES');
  await waitFor(() => expect(toasts()).toEqual(['User logged out successfully', 'Please connect with internet!']));
  // The golfer is signed out in the store although the phone still holds its push token, so the
  // one didn't wait for the other.
  expect([store.getState().AuthReducer.getTokenResponse, phone.pushToken]).toEqual([null, expect.any(String)]);
  phone.set({ connected: true });
  await waitFor(() => expect(phone.pushToken).toBeNull());
  jest.useRealTimers();
});

// Android asks for leave to notify from API level 33 on, so only the golfer on 34 can refuse and
// is told. The token reaches the server in both cases.
test.each([
  ['34', ['Please turn on your notification from app setting']],
  ['29', []],
])('on Android %s a golfer who refuses notifications is told %j', async (version, told) => {
  phone.set({ version, pushPermission: 'refused' });
  const { store } = await signedInStore(sandbox);
  await sendPushToken(store.dispatch);
  await waitFor(() => expect(sandbox.current.world.regular.profile.fcm_token_android).toBe(phone.pushToken));
  expect(toasts()).toEqual(told);
});

// An offer needs both the server's "yes" and a version beyond the installed one. The installed
// version itself or none at all gives no alert.
test.each([
  ['yes', '9.0', 1],
  ['yes', AppConfig.VERSION_IOS, 0],
  ['yes', undefined, 0],
  ['no', '9.0', 0],
])(
  'where golfers are told of updates (%s) and the latest version is %s, so many are offered: %s',
  (told, latest, count) => {
    phone.set({ os: 'ios' });
    // The Android version is set as well, so the second and third rows also show that it doesn't
    // count on iOS.
    const settings = { latest_ios_version: latest, latest_android_version: '8.0' };
    offerAppUpdate({ controls: { display_app_update: told }, settings });
    expect(phone.alerts).toHaveLength(count);
    if (count) phone.answerAlert('UPDATE NOW');
    expect(phone.opened).toEqual(count ? [AppConfig.STORE_URL_IOS] : []);
  },
);

test('the bell counts what is new; the home shows the first five that are important and unread', () => {
  const notification = { isView: false, isRead: false, priority: 'high' } as AppNotification;
  const others = [
    { ...notification, isView: true },
    { ...notification, isRead: true },
    { ...notification, priority: 'low' },
  ];
  const all = [...others, ...Array(6).fill(notification)];
  // Of the nine, the bell counts the six plain ones and just one of the three variants. The
  // important ones start with the one already viewed, as it is still unread; the read one and the
  // low one drop out, and four plain ones fill the five places.
  expect([countNew(all), importantOnes(all)]).toEqual([7, [others[0], ...Array(4).fill(notification)]]);
});
