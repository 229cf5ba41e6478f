/*
 * Walks the whole way into a tournament, through code, round, handicap and passcode, up to the
 * launch of the golf view. `TournamentEntry` is mounted before each test with the store of the
 * device link, and `joinLeaderBoard` or `openLeaderBoard` then make it ask, as a link or another
 * page would. `until` moves the link on in steps and `press` uses it to wait for a button, so a
 * test reads as the golfer's own steps. The outcome is read from the launch, the messages, or the
 * sandbox's requests and records.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, toasts } from '@sandbox/testing';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { run } from '@/core/run';
import { deviceState } from '@/device/deviceState';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { joinLeaderBoard, openLeaderBoard } from '@/social/joining/entry';
import { TournamentEntry } from '@/social/joining/TournamentEntry';
import { authActions } from '@/store/auth/slice';

const sandbox = sandboxForTests();
const link = deviceLinkForTests(sandbox);

/** In steps, after each of which the page is drawn. */
async function until(isSo: () => unknown) {
  // The condition is tried before the first step, so what is so already costs no time. After 101
  // steps it gives up, and the error shows the source of the condition, as a function in a
  // template string is written out.
  for (let steps = 0; !isSo(); steps++) {
    if (steps > 100) throw new Error(`Never came about: ${isSo}`);
    await act(() => link.pass(100));
  }
}
/**
 * Where several buttons share a name, the last one drawn is taken. Without a match this is
 * undefined, which `press` waits out and some tests expect.
 */
const button = (name: string) => screen.queryAllByRole('button', { name }).at(-1);
async function press(name: string) {
  await until(() => button(name));
  // The callback is async so that `act` also lets promises settle which the press has set going.
  await act(async () => void fireEvent.press(button(name) as never));
}
const tournament = (name: string) => {
  const found = sandbox.current.world.tournaments.find(({ tournament_name }) => tournament_name === name);
  if (!found) throw new Error(`There is no ${name}`);
  return found;
};
/**
 * Another kind of launch gives undefined as well, so `until(launched)` waits for a tournament.
 */
const launched = () => (phone.golfView.launch?.kind === 'tournament' ? phone.golfView.launch.round : undefined);

beforeEach(() => {
  render(
    <Provider store={link.store}>
      <TournamentEntry />
    </Provider>,
  );
});

test('who has joined picks the round and plays it; the next tournament begins with its first round', async () => {
  const cup = tournament('Alder Hollow Spring Cup');
  act(() => joinLeaderBoard(cup.invitation_code, true, cup.course_info[1]));
  await until(() => screen.queryByLabelText(/^R2, /));
  // Each round has its own PLAY, and `button` takes the last: hence the `roundSequence` of 2
  // below.
  await press('PLAY');
  await until(launched);
  expect(launched()).toMatchObject({
    code: cup.invitation_code,
    roundSequence: 2,
    passcode: '',
    courseLatitude: cup.course_info[1]?.courseLatitude,
  });

  const twilight = tournament('Heron Bend Twilight');
  act(() => openLeaderBoard(true));
  await press('YES');
  // Typed in small letters, with a blank in front, another after the fourth character and an x too
  // many. The field has to make the eight characters of the code out of that.
  fireEvent.changeText(
    screen.getByLabelText('Invitation Code'),
    ` ${twilight.invitation_code.toLowerCase().replace(/^..../, '$& ')}x`,
  );
  await press('JOIN TOURNAMENT');
  await until(() => screen.queryByRole('slider'));
  fireEvent(screen.getByRole('slider'), 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  // Noted before saving, to show after BACK that the ruler still stands where the golfer left it.
  const strokes = screen.getByRole('slider').props['aria-valuetext'];
  await press('SAVE & CONTINUE');
  await press('BACK');
  await until(() => screen.queryByRole('slider'));
  expect(screen.getByRole('slider').props['aria-valuetext']).toBe(strokes);
  await press('SAVE & CONTINUE');
  await press('CONTINUE');
  await until(() => screen.queryByLabelText('Leaderboard Passcode'));
  // The wrong passcode comes first and must leave the dialog open for the second. That one has
  // blanks inside and at its end, and is expected to be sent as "twilight".
  for (const passcode of ['wrong', 'twi light ']) {
    fireEvent.changeText(screen.getByLabelText('Leaderboard Passcode'), passcode);
    await press('JOIN LEADERBOARD');
    if (passcode === 'wrong') await until(() => screen.queryByText('This passcode is wrong.'));
  }
  // Compares the code because the launch of the cup is still there, and a plain `until(launched)`
  // would be content with it at once.
  await until(() => launched()?.code === twilight.invitation_code);
  expect(launched()).toMatchObject({ roundSequence: 1, passcode: 'twilight', courseLatitude: 0, courseLongitude: 0 });
});

test('a handicap that is not saved keeps the golfer out until it is', async () => {
  const { regular } = sandbox.current.world;
  const twilight = tournament('Heron Bend Twilight');
  act(() => joinLeaderBoard(twilight.invitation_code, true));
  await until(() => screen.queryByRole('slider'));
  fireEvent(screen.getByRole('slider'), 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  phone.set({ connected: false });
  // Sooner than the ruler reports by itself.
  await press('SAVE & CONTINUE');
  await press('CONTINUE');
  await until(() => toasts().length);
  // Time goes on after the toast, so that a passcode dialog which came late would be noticed too.
  await act(() => link.pass(2000));
  expect(screen.queryByLabelText('Leaderboard Passcode')).toBeNull();

  phone.set({ connected: true });
  // The same button again, now with a connection: the failed try must have left the golfer at this
  // step.
  await press('CONTINUE');
  await until(() => screen.queryByLabelText('Leaderboard Passcode'));
  expect(regular.profile.tournament_handicap).toBe(12.5);
});

test('a handicap that could not be saved gets into no other golfer’s profile', async () => {
  act(() => joinLeaderBoard(tournament('Heron Bend Twilight').invitation_code, true));
  await until(() => screen.queryByRole('slider'));
  fireEvent(screen.getByRole('slider'), 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  phone.set({ connected: false });
  await press('SAVE & CONTINUE');
  await until(() => button('CONTINUE'));
  phone.set({ connected: true });
  // Press and change of session follow each other without an await, so the token is another one
  // before any promise from the press can continue.
  await act(async () => {
    fireEvent.press(button('CONTINUE') as never);
    link.store.dispatch(authActions.getTokenSuccess('session of another golfer'));
  });
  await act(() => link.pass(2000));
  // Looks at the requests and not at a profile, since no attempt to save may have gone out at all,
  // whoever it was for.
  expect(sandbox.current.requests.filter(({ path }) => path.endsWith('update-profile'))).toEqual([]);
});

test('a link that is opened while another tournament asks ends that, and leads into its own', async () => {
  const twilight = tournament('Heron Bend Twilight');
  const cup = tournament('Alder Hollow Spring Cup');
  act(() => joinLeaderBoard(cup.invitation_code, true, cup.course_info[1]));
  await until(() => screen.queryByLabelText(/^R2, /));
  act(() => joinLeaderBoard(twilight.invitation_code, true, twilight.course_info[0]));
  await press('SAVE & CONTINUE');
  await until(() => button('CONTINUE'));

  act(() => openLeaderBoard(true, true, false, cup.invitation_code));
  // Asked without `until`: the earlier question has to be gone with the same drawing, not some
  // steps later.
  expect(button('CONTINUE')).toBeUndefined();
  // What another part of the app makes of it changes nothing.
  deviceState.set('tournamentCode', twilight.invitation_code);
  await press('YES');
  await press('JOIN TOURNAMENT');
  await until(() => screen.queryByLabelText(/^R1, /));
  await press('PLAY');
  await until(launched);
  // Neither the courses handed over with the two earlier calls nor a passcode may show up in this
  // launch.
  expect(launched()).toMatchObject({ code: cup.invitation_code, courseLatitude: 0, passcode: '' });
});

test('what is asked over a page ends when another one comes in front', async () => {
  let key = 'home';
  const listeners = new Set<() => void>();
  // `add` returns the set, which is truthy, so the expression ends in the function that
  // unsubscribes.
  const addListener = (_: string, listener: () => void) =>
    listeners.add(listener) && (() => listeners.delete(listener));
  act(() => run.set('staticNav', { getCurrentRoute: () => ({ key, name: '' }), addListener } as never));
  // Goes through a copy, so that listeners which are added or removed during the call don't change
  // who is told.
  const tell = () => act(() => [...listeners].forEach((listener) => void listener()));
  act(() => joinLeaderBoard(tournament('Heron Bend Twilight').invitation_code, true));
  // A page may tell late that it has come.
  tell();
  await until(() => button('SAVE & CONTINUE'));
  // Only another key ends the question: the call before this one came with "home" still in front
  // and had to leave the dialog open.
  key = 'chat';
  tell();
  expect(button('SAVE & CONTINUE')).toBeUndefined();
});

test('a team gets its name before it plays', async () => {
  act(() => {
    // Has to be set before the call, which is given no code of its own; the launch below shows
    // that this one was used.
    deviceState.set('tournamentCode', 'SCRAMBLE');
    openLeaderBoard(true, true);
  });
  await press('CONTINUE');
  await until(launched);
  expect(launched()).toMatchObject({ code: 'SCRAMBLE' });
  // Nothing was typed into the field, so the name is made from the golfer's first name.
  expect(tournament('Club Scramble').players[0]?.teamName).toBe("Miles's Team");
});

test('a code that leads nowhere closes the way, and the next one is checked anew', async () => {
  act(() => joinLeaderBoard('NOWHERE1', true));
  await until(() => toasts().length);
  // Gives a second message the time to appear, as the toast has to be the only one and no alert
  // may repeat it.
  await act(() => link.pass(1000));
  expect([toasts(), phone.alerts]).toEqual([['No leaderboard has this code.'], []]);
  expect(screen.queryByRole('progressbar')).toBeNull();
  const cup = tournament('Alder Hollow Spring Cup');
  act(() => joinLeaderBoard(cup.invitation_code, true));
  await until(() => screen.queryByLabelText(/^R2, /));
});

// Each row names the sandbox's situation, the toasts and the line under the field. A refusal is
// told by a toast and leaves the field without a line; the other two are told under the field and
// raise no toast.
test.each([
  ['refuse', ['The sandbox refuses this request.'], null],
  ['broken', [], 'Something went wrong in the sandbox.'],
  ['cut', [], 'Please connect with internet!'],
])('what is wrong with a code that was typed (%s) is told once, and another try is free', async (...row) => {
  const [situation, told, line] = row;
  act(() => openLeaderBoard(true));
  await press('YES');
  fireEvent.changeText(screen.getByLabelText('Invitation Code'), 'NOWHERE1');
  sandbox.play(`${situation}@tournament/status`);
  await press('JOIN TOURNAMENT');
  // Null when no alert is drawn, to match the first row.
  const shown = () => screen.queryByRole('alert')?.props.children ?? null;
  await until(() => toasts().length || shown());
  await act(() => link.pass(1000));
  expect([toasts(), shown()]).toEqual([told, line]);
  expect(button('JOIN TOURNAMENT')).toBeEnabled();
});
