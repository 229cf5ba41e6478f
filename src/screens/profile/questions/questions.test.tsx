/*
 * Tests the questionnaire as a whole and some of its steps, along with the goals that the home
 * asks for. Whole runs go through navigation and check the list of pages; single parts are
 * rendered with just a store around them. Answers are checked in the sandbox profile, and the
 * requests show when a save was, or was not, attempted.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { LocalStorageService } from '@/core/LocalStorageService';
import { TellUsAbout } from '@/screens/profile/questions/Gender';
import { YourGoal } from '@/screens/profile/questions/YourGoal';
import { YourGoals } from '@/screens/profile/questions/YourGoals';
import { RegistrationProcess } from '@/screens/profile/RegistrationProcess';
import { openScreen } from '@/screens/screenForTests';

const sandbox = sandboxForTests();

const press = (role: 'button' | 'link' | 'radio' | 'checkbox', name: string) =>
  act(async () => fireEvent.press(screen.getByRole(role, { name })));
/**
 * Gives the bodies of the save requests, so a test can tell that a tap sent nothing.
 */
const saved = () =>
  sandbox.current.requests.filter(({ path }) => path.endsWith('update-profile')).map(({ body }) => body);

/**
 * Takes the regular golfer unless told otherwise. The default is read at each call, so it comes
 * from the sandbox of the running test.
 */
async function show(part: React.ReactElement, golfer = sandbox.current.world.regular) {
  const { store } = await signedInStore(sandbox, golfer);
  render(part, { wrapper: ({ children }) => <Provider store={store}>{children}</Provider> });
}

describe('the questionnaire', () => {
  test('goes through its steps, keeps each answer at once and ends at home', async () => {
    const { newcomer } = sandbox.current.world;
    const { store } = await signedInStore(sandbox, newcomer);
    const { pages } = openScreen({ RegistrationProcess }, store);
    await press('radio', 'FEMALE');
    await press('button', 'Next');
    await press('radio', "I'm left handed");
    // Skipping moves on but doesn't drop the answer just given: `handSide` is expected to be kept.
    await press('link', 'SKIP');
    await waitFor(() => expect(newcomer.profile).toMatchObject({ gender: 'female', handSide: 'left' }));
    await press('button', 'BACK');
    // Coming back to the step shows the saved answer.
    expect(screen.getByRole('radio', { name: "I'm left handed" })).toBeChecked();

    // BACK led to step 2, so the nine presses for 2 to 10 end on step 11, where FINISH takes the
    // place of Next.
    for (let step = 2; step < 11; step++) await press('button', 'Next');
    screen.getByText('11/11');
    expect(screen.queryByRole('button', { name: 'Next' })).toBeNull();
    await press('button', 'FINISH');
    expect(pages()).toEqual([['Summary']]);
  });

  test('is left by the way back from its first step, or home once the golfer has confirmed it', async () => {
    const { store } = await signedInStore(sandbox);
    const { pages } = openScreen({ RegistrationProcess }, store);
    await press('link', 'SET UP PROFILE LATER');
    // NO keeps the golfer in the questionnaire; the link has to be pressed again before YES can
    // lead home.
    await press('button', 'NO');
    expect(pages()).toEqual([['RegistrationProcess']]);
    await press('link', 'SET UP PROFILE LATER');
    await press('button', 'YES');
    await waitFor(() => expect(pages()).toEqual([['Summary']]));

    // The first screen is taken down so that the second visit starts afresh on step 1, where BACK
    // leaves no page behind.
    screen.unmount();
    const again = openScreen({ RegistrationProcess }, store);
    await press('button', 'BACK');
    expect(again.pages()).toEqual([]);
  });
});

test('the gender can be chosen unless the handicap service says it', async () => {
  const { newcomer, regular } = sandbox.current.world;
  await show(<TellUsAbout />, regular);
  // The regular golfer's gender comes from the handicap service, so the choice is shown but can't
  // be changed.
  expect(screen.getByRole('radio', { name: 'FEMALE' })).toBeDisabled();
  screen.unmount();

  // Details that say `is_connected: false` don't lock the choice. The answer RATHER NOT SAY is
  // stored as `N/A`.
  newcomer.profile.usga_details = { is_connected: false };
  await show(<TellUsAbout />, newcomer);
  await press('radio', 'RATHER NOT SAY');
  await waitFor(() => expect(newcomer.profile.gender).toBe('N/A'));
});

// The first tap turns a goal off that was on, the second turns one on. `track_my_handicap` was on
// and never touched, so its true shows that a save carries the other goals along, and the second
// save builds on the first.
test('a tap on one goal saves all six as they stand', async () => {
  await show(<YourGoals />);
  await press('checkbox', 'KEEP MY SCORES');
  await press('checkbox', 'CONNECT WITH FRIENDS');
  await waitFor(() =>
    expect(sandbox.current.world.regular.profile.goal).toEqual({
      connect_my_device: false,
      keep_my_score: false,
      map_my_distance: false,
      start_lowering_my_score: false,
      track_my_handicap: true,
      connect_with_friends: true,
    }),
  );
});

describe('the goals that the home asks for', () => {
  const given = () => LocalStorageService.getItem('SETUP_GOAL_GIVEN');

  test('are saved together, and asked for until they are', async () => {
    const { newcomer } = sandbox.current.world;
    const closeButton = jest.fn();
    await show(<YourGoal closeButton={closeButton} />, newcomer);
    // Moves to the second question without answering the first; submitting with no answer at all
    // brings the toast.
    await press('button', 'NEXT');
    await press('button', 'SUBMIT');
    expect(toasts()).toContain('Please select atleast one goal');
    // Choosing sends nothing by itself here, unlike in the questionnaire.
    await press('radio', 'Improving mental game');
    expect(saved()).toEqual([]);

    phone.set({ connected: false });
    await press('button', 'SUBMIT');
    expect(toasts()).toContain('Please connect with internet!');
    // A failed save neither closes the question nor leaves a stamp, so the home would ask again.
    expect([closeButton.mock.calls, await given()]).toEqual([[], undefined]);

    phone.set({ connected: true });
    await press('button', 'SUBMIT');
    await waitFor(() => expect(closeButton).toHaveBeenCalledTimes(1));
    // The unanswered first question is left out rather than stored as empty.
    expect(newcomer.profile.set_goals).toEqual({ priority_game_improvement: 'Improving mental game' });
    // A missing or unreadable stamp parses to NaN, which is not greater than 0, so this also
    // proves that a date was written.
    expect(Date.parse(String(await given()))).toBeGreaterThan(0);
  });

  test('are not asked for again once the golfer has closed the question', async () => {
    const closeButton = jest.fn();
    await show(<YourGoal closeButton={closeButton} />);
    await press('button', 'CLOSE');
    expect(closeButton).toHaveBeenCalled();
    // The component doesn't wait for its storage write, so the stamp may come after `closeButton`
    // was called.
    await waitFor(async () => expect(await given()).toBeDefined());
    expect(saved()).toEqual([]);
  });
});
