/*
 * Tests the profile's answers as a golfer changes them, against a sandbox server and phone. What
 * was saved is read from the golfer's profile on the server, not from the screen alone.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { EditExperience } from '@/screens/profile/EditExperience';
import { HandicapScreen } from '@/screens/profile/HandicapScreen';
import { openScreen } from '@/screens/screenForTests';

const sandbox = sandboxForTests();
const press = (name: string | RegExp) => act(async () => fireEvent.press(screen.getByRole('button', { name })));

test('a phone without a credential of the golfer offers to set one up', async () => {
  const { newcomer } = sandbox.current.world;
  // Without this credential the card offers the set-up instead of the removal.
  Object.assign(newcomer.profile, { faceId: undefined });
  const { store } = await signedInStore(sandbox, newcomer);
  const { pages } = openScreen({ EditExperience }, store);
  await press('Setup Your Biometric');
  expect(pages().at(-1)).toEqual(['BiometricSetup', { isBack: true }]);
});

test('a golfer leaves the handicap service only with a connection, and has an average score from then on', async () => {
  const { regular } = sandbox.current.world;
  const { store } = await signedInStore(sandbox, regular);
  openScreen({ EditExperience }, store, { section: 'handicap' });
  screen.getByText(/^USGA® Connected \(Handicap ID - /);
  // The first press happens offline and must only bring the message; the same button is still
  // there for the second, once the connection is back.
  phone.set({ connected: false });
  await press('DISCONNECT USGA® HANDICAP');
  await waitFor(() => expect(toasts()).toContain('Please connect with internet!'));
  phone.set({ connected: true });
  await press('DISCONNECT USGA® HANDICAP');
  await screen.findByRole('button', { name: 'CONNECT WITH USGA®' });
  screen.getByText('84');
  // The screen could show the average score without the server knowing, so the server's record is
  // checked too.
  expect(regular.profile.usga_details).toBeNull();
});

test('a reading of the ruler is saved though the golfer goes on before it is told', async () => {
  const { newcomer } = sandbox.current.world;
  const { store } = await signedInStore(sandbox, newcomer);
  openScreen({ HandicapScreen }, store);
  const ruler = screen.getByRole('slider');
  fireEvent(ruler, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  // Unmounted right after the step, before any wait: the save must not depend on the page still
  // being there. One increment brings the newcomer's handicap to 1.
  screen.unmount();
  await waitFor(() => expect(newcomer.profile.handicap).toBe(1));
});
