/*
 * Presses the controls of the settings screen and compares three things: what the screen shows,
 * what the app holds and what the sandbox server has stored in the profile. Most steps wait for
 * the server's copy, since a choice can show before it is saved.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { run } from '@/core/run';
import { openScreen } from '@/screens/screenForTests';
import { Settings } from '@/screens/settings/Settings';

const sandbox = sandboxForTests();

const pressed = (role: 'radio' | 'switch' | 'button', name: string | RegExp) =>
  act(async () => fireEvent.press(screen.getByRole(role, { name })));
const profile = () => sandbox.current.world.regular.profile;

test('the app wears the chosen theme at once, and the stored one again when the choice could not be saved', async () => {
  const { store } = await signedInStore(sandbox);
  // The theme is held in two places, the run values and the profile's state, and both have to
  // agree at each step.
  const worn = () => [run.get('theme'), store.getState().ProfileReducer.theme];
  openScreen({ Settings }, store);
  fireEvent.press(screen.getByRole('radio', { name: 'LIGHT' }));
  expect(worn()).toEqual(['light', 'light']);
  await waitFor(() => expect(profile().theme).toBe('light'));
  await waitFor(() => expect(toasts()).toHaveLength(1));

  // Goes offline only after LIGHT was stored and its toast has come, so 'light' is what the failed
  // choice of CLASSIC must fall back to.
  phone.set({ connected: false });
  await pressed('radio', 'CLASSIC');
  expect(toasts()).toContain('Please connect with internet!');
  expect(worn()).toEqual(['light', 'light']);
  expect(screen.getByRole('radio', { name: 'LIGHT' })).toBeChecked();
});

test('who sees the golfer can be chosen once rounds are shared; one choice always stands', async () => {
  // Without stored settings, Incognito counts as chosen.
  Object.assign(profile(), { customize_settings: {} });
  const { store } = await signedInStore(sandbox);
  openScreen({ Settings }, store);
  expect(screen.getByRole('switch', { name: /^Incognito/ })).toBeChecked();
  // This press has no effect, because rounds aren't shared yet: Incognito is still the only choice
  // when it is pressed below, hence the toast. The same press after sharing is on takes over from
  // Incognito.
  await pressed('switch', /^Private/);
  await pressed('switch', 'Round Community Share');
  await pressed('switch', /^Incognito/);
  expect(toasts()).toEqual(['At least one option should be selected']);
  await pressed('switch', /^Private/);
  expect(screen.getByRole('switch', { name: /^Incognito/ })).not.toBeChecked();
  await waitFor(() =>
    expect(profile().customize_settings).toEqual({ round_comunity_share: true, profile_visibility: 'private' }),
  );
});

test('friends of friends alone may ask to be friends', async () => {
  const { store } = await signedInStore(sandbox);
  openScreen({ Settings }, store);
  await pressed('button', 'WHO CAN SEND YOU FRIEND REQUESTS?, Everyone');
  await pressed('radio', 'Friends Of Friends');
  // The server knows this choice as 'mutual', not by its label.
  await waitFor(() => expect(profile().customize_settings).toMatchObject({ friend_request_permission: 'mutual' }));
  await waitFor(() => expect(screen.queryByRole('radio', { name: 'Everyone' })).toBeNull());
});
