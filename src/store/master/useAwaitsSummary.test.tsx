/*
 * Runs the hook against a signed-in store with the sandbox server and records what it returns on
 * each render. Three requests in a row cover the first summary, a plain reload and a reset, so
 * their order matters.
 */
import { sandboxForTests, signedInStore, untilEnded, untilStatus } from '@sandbox/testing';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { masterActions } from '@/store/master/slice';
import { useAwaitsSummary } from '@/store/master/useAwaitsSummary';

const sandbox = sandboxForTests();
const { summeryRequest, resetLongestDriveRequest } = masterActions;

test('golfers wait for the first summary and for one without the figure that they reset, but for no other', async () => {
  const { store } = await signedInStore(sandbox);
  const drawn: boolean[] = [];
  renderHook(() => drawn.push(useAwaitsSummary()), {
    wrapper: ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>,
  });
  const drawnAfter = async (request: Parameters<typeof store.dispatch>[0]) => {
    drawn.length = 0;
    await act(async () => {
      // Begins to listen before the dispatch, so that a quick answer isn't missed.
      const answered = untilStatus(store, 'MasterReducer', 'Master/summerySuccess');
      store.dispatch(request);
      await answered;
      await untilEnded(store, summeryRequest.type);
    });
    return drawn;
  };
  expect(await drawnAfter(summeryRequest())).toEqual([true, false]);
  // A summary is known now and the payload isn't 'reset': the hook stays false and nothing renders
  // again.
  expect(await drawnAfter(summeryRequest())).toEqual([]);
  expect(await drawnAfter(resetLongestDriveRequest())).toEqual([true, false]);
});
