/*
 * Goes through both pages of PolicyModal offline and checks that the golfer gets out, is told
 * about the connection, and that the sandbox's profile remains as it was.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { PolicyModal } from '@/screens/home/prompts/PolicyModal';

const sandbox = sandboxForTests();

test('a golfer without a connection gets past the privacy settings, and is shown them another time', async () => {
  const { store } = await signedInStore(sandbox);
  const { profile } = sandbox.current.world.regular;
  profile.accepted_policy_code = '';
  phone.set({ connected: false });
  const leave = jest.fn();
  render(
    <Provider store={store}>
      <PolicyModal onBackDrop={leave} />
    </Provider>,
  );
  // The order matters: ACCEPT is only on the second page, which TELL ME MORE brings up.
  for (const name of ['TELL ME MORE', 'ACCEPT']) {
    await act(async () => fireEvent.press(screen.getByRole('button', { name })));
  }
  expect(leave).toHaveBeenCalledTimes(1);
  await waitFor(() => expect(toasts()).toEqual(['Please connect with internet!']));
  // Unchanged from the start: the dialog was left although the save didn't get through.
  expect(profile.accepted_policy_code).toBe('');
});
