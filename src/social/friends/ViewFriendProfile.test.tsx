/*
 * Renders the profile sheet alone with a signed-in store and checks that it never shows one
 * golfer's figures under another.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { ViewFriendProfile } from '@/social/friends/ViewFriendProfile';

const sandbox = sandboxForTests();

test('shows the golfer who was tapped, and nobody else when the answer does not come', async () => {
  const { store } = await signedInStore(sandbox);
  // The two are taken in the order in which the sandbox holds its golfers, so Ada has to stand
  // before Tomas there.
  const [ada, tomas] = [...sandbox.current.world.golfers.values()]
    .map(({ profile }) => profile)
    .filter(({ first_name }) => ['Ada', 'Tomas'].includes(first_name));
  const popup = (userId: string | undefined, isVisible: boolean) => (
    <Provider store={store}>
      <ViewFriendProfile userId={userId} isVisible={isVisible} />
    </Provider>
  );
  const { rerender } = render(popup(ada?._id, true));
  await screen.findByRole('heading', { name: 'Ada Lindqvist' });
  screen.getByText('ALDER HOLLOW');

  rerender(popup(ada?._id, false));
  // Without a connection no summary of Tomas can arrive, so a heading with Ada's name could only
  // be left over from before.
  phone.set({ connected: false });
  rerender(popup(tomas?._id, true));
  await waitFor(() => expect(toasts()).toEqual(['Please connect with internet!']));
  expect(screen.queryByRole('heading', { name: 'Ada Lindqvist' })).toBeNull();
});
