import { sandboxForTests, signedInStore, untilStatus } from '@sandbox/testing';
import { renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { SocketSservice } from '@/api/SocketSservice';
import { useRealtimeConnection } from '@/social/realtime';
import { authActions } from '@/store/auth/slice';

const sandbox = sandboxForTests();
afterEach(() => SocketSservice.disconnect());

test('a signed-in golfer hears of news at once, also after a lost connection; signing out ends that', async () => {
  const { store } = await signedInStore(sandbox);
  const golfer = sandbox.current.world.regular;
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  renderHook(useRealtimeConnection, { wrapper });

  for (const round of ['at first', 'after the loss']) {
    await waitFor(() => expect(SocketSservice.isConnected).toBe(true));
    const reloaded = untilStatus(store, 'FriendsReducer', 'Friends/notificationSuccess');
    sandbox.current.tell(golfer.profile._id, `${golfer.profile._id}notification`, {});
    await expect(reloaded.then(() => round)).resolves.toBe(round);
    SocketSservice.socket?.io.engine.close();
    await waitFor(() => expect(SocketSservice.isConnected).toBe(false));
    SocketSservice.connect(SocketSservice.Token ?? '');
  }

  store.dispatch(authActions.logoutRequest());
  await waitFor(() => expect(SocketSservice.socket?.connected).toBe(false));
});
