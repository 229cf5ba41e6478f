import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { currentLanguage, switchLanguage } from '@/i18n/Localization';
import { useProfileLanguage } from '@/screens/home/profileLanguage';
import { sendPushToken } from '@/screens/home/sendPushToken';
import { askToSignOut } from '@/screens/home/signOut';

const sandbox = sandboxForTests();

test.each([
  ['fr-CA', 'en-US', 'frCA'],
  ['fr-BE', 'en-US', 'frUS'],
  ['xx-YY', 'de-AT', 'deUS'],
  ['', 'nl-NL', 'nl'],
])('a golfer with the language "%s" on a phone in %s sees the catalogue %s', async (language, locale, key) => {
  Object.assign(sandbox.current.world.regular.profile, { language });
  phone.set({ locale });
  const { store } = await signedInStore(sandbox);
  renderHook(useProfileLanguage, {
    wrapper: ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>,
  });
  await waitFor(() => expect(currentLanguage()).toBe(key));
  expect(store.getState().ProfileReducer.defaultLanguage).toBe(key);
  await switchLanguage('enUS');
});

test('without a connection a golfer can still sign out; the push token waits', async () => {
  const { store } = await signedInStore(sandbox);
  await sendPushToken(store.dispatch);
  await waitFor(() => expect(sandbox.current.world.regular.profile.fcm_token_android).toBe(phone.pushToken));
  phone.set({ connected: false });
  askToSignOut(store.dispatch);
  phone.answerAlert('YES');
  await waitFor(() => expect(toasts()).toEqual(['User logged out successfully', 'Please connect with internet!']));
  expect([store.getState().AuthReducer.getTokenResponse, phone.pushToken]).toEqual([null, expect.any(String)]);
});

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
