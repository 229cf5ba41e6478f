/*
 * Runs useCampaign on fake timers with a start date 2.5 hours ahead, and steps from timer to timer
 * until none is left, checking the flag before each step.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { useCampaign } from '@/screens/home/useCampaign';
import { createStore } from '@/store';
import { profileActions } from '@/store/profile/slice';

const HOUR = 3_600_000;

afterEach(() => jest.useRealTimers());

test('a campaign starts at its time while the page is there, and wakes the phone once an hour at most until then', () => {
  jest.useFakeTimers();
  const store = createStore();
  const settings = { 'campaign-start-date': new Date(Date.now() + 2.5 * HOUR).toISOString() };
  store.dispatch(profileActions.profiledetailsSuccess({ type: 'success', message: '', data: { settings } }));
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result } = renderHook(useCampaign, { wrapper });
  let wakes = 0;
  // The hook waits an hour at most: it wakes after 1 h, after 2 h, and a millisecond past the
  // start, which makes 3. Then it sets no further timer and the loop ends.
  while (jest.getTimerCount() > 0) {
    expect(result.current.hasStarted).toBe(false);
    act(() => jest.advanceTimersToNextTimer());
    wakes++;
  }
  expect([result.current.hasStarted, wakes]).toEqual([true, 3]);
});
