/*
 * Plays through the wizard against the sandbox, pressing and typing by role and label as a host
 * would. sandbox.play chooses how the server behaves, for instance "broken@tournament/create" for
 * a failing save, and phone.set takes the connection away. Several tests unmount the page and open
 * it again with the same store, to see which entries come back.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { Course } from '@/core/defaultCourse';
import { FinishNewLeaderboard } from '@/screens/leaderboard/wizard/FinishNewLeaderboard';
import { LeaderboardSteps } from '@/screens/leaderboard/wizard/LeaderboardSteps';
import { openScreen } from '@/screens/screenForTests';
import type { Store } from '@/store';
import { leaderboardActions } from '@/store/leaderboard/slice';

const sandbox = sandboxForTests();
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const type = (name: string, text: string) => fireEvent.changeText(screen.getByLabelText(name), text);
const created = () => sandbox.current.world.tournaments.find(({ tournament_name }) => tournament_name === 'Quarry Cup');

// The navigator doesn't like functions among the parameters of a page.
beforeEach(() => jest.spyOn(console, 'warn').mockImplementation());

/** Puts the start off by a year with the open wheels, and waits until its field says so. */
async function putOff(year: number) {
  // The wheel is turned by its accessibility action, one year at a time. Waiting for the new name
  // of the field lets DayFields draw again before the next step.
  const step = { nativeEvent: { actionName: 'increment' } };
  fireEvent(screen.getByRole('slider', { name: 'year' }), 'accessibilityAction', step);
  const name = new RegExp(`^Start Date, .* ${year}$`);
  await waitFor(() => screen.getByRole('button', { name, includeHiddenElements: true }));
}

/** Opens the wizard and chooses the course of the first round in the search. */
async function openWithCourse() {
  const { store } = await signedInStore(sandbox);
  const page = openScreen({ LeaderboardSteps }, store);
  const [, heron] = sandbox.current.world.courses;
  // Takes the place of the search page: it reads callBack from the parameters of the page on top,
  // uncovers the wizard and calls it with the second course of the sandbox. As callBack returns
  // the promise of chooseCourse, act also waits for the tees.
  const choose = async () => {
    press('Search by city, zip, or course name');
    const [, search] = page.pages().at(-1) as [string, { callBack: (course: Course) => void }];
    page.uncover();
    await act(async () => search.callBack(heron as unknown as Course));
  };
  return { store, page, choose };
}

test('a leaderboard that finds no connection or a broken server stays in the fields until it is saved', async () => {
  const { store, choose, ...opened } = await openWithCourse();
  let { page } = opened;
  press('Next');
  expect(toasts()).toEqual(['Please select course for  round 1']);
  await choose();
  fireEvent.press(await screen.findByRole('radio', { name: 'Blue' }));
  // The second round is added after the first has its course and tee, so it starts as a full copy
  // and passes the check.
  fireEvent.press(screen.getByRole('radio', { name: '2' }));
  press('Next');
  type('LEADERBOARD NAME', 'Quarry Cup');
  type('NUMBER OF PLAYERS', '12');
  type('SET PASSCODE (OPTIONAL)', 'fore ');
  press('Start Date');
  const year = new Date().getFullYear();
  // Two steps, because the end must follow the start beyond its first change. If it were set just
  // once, it would stay a year behind and the comparison of end_dt with start_dt below would fail.
  await putOff(year + 1);
  await putOff(year + 2);
  press('DONE');

  // Three failures follow: no connection, a broken server and a cut answer. Each shows its own
  // toast, and the wizard must still be the open page after them.
  phone.set({ connected: false });
  press('Next');
  await waitFor(() => expect(toasts().at(-1)).toBe('Please connect with internet!'));
  phone.set({ connected: true });
  sandbox.play('broken@tournament/create');
  press('Next');
  await waitFor(() => expect(toasts().at(-1)).toBe('Something went wrong in the sandbox.'));
  sandbox.play('cut@tournament/create');
  press('Next');
  await waitFor(() => expect(toasts().at(-1)).toBe('No answer came: it may not have arrived. Please try again.'));
  expect(page.pages()).toEqual([['LeaderboardSteps']]);

  sandbox.play('');
  screen.unmount();
  // Editing another leaderboard with the same store must not disturb the entries of the new one,
  // which are sent below without being typed again.
  const { plan } = await rename(store, 'Friends of Miles');
  await waitFor(() => expect(plan.tournament_name).toBe('Friends of Miles'));
  screen.unmount();
  page = openScreen({ LeaderboardSteps }, store);
  press('Next');
  press('Next');
  await waitFor(() => expect(page.pages()).toEqual([['FinishNewLeaderboard']]));
  expect(created()?.end_dt).toBe(created()?.start_dt);
  expect(created()).toMatchObject({ noOfPlayers: '12', passcode: 'fore', course_info: [{ startTBox: 'Blue' }, {}] });
});

test('tees that were not found are looked for again', async () => {
  const { choose } = await openWithCourse();
  sandbox.play('broken@igolf');
  await choose();
  await screen.findByText('No Tee Box');
  sandbox.play('');
  // Chooses the same course again. This must set loading anew, as withTees passes over rounds that
  // don't wait.
  press('SEARCH AGAIN');
  await screen.findByRole('radio', { name: 'Blue' });
});

/** Changes the name of a leaderboard to come. */
async function rename(signedIn?: Store, name = 'Quarry Cup') {
  const store = signedIn ?? (await signedInStore(sandbox)).store;
  const plan = sandbox.current.world.tournaments.find(({ tournament_name }) => tournament_name === 'Miles and Friends');
  if (!plan) throw new Error('Miles hosts no leaderboard to come.');
  // A deep copy, because plan is the live record of the sandbox: its name changes in place once
  // the edit arrives.
  const before = structuredClone(plan);
  store.dispatch(leaderboardActions.myLeaderBoardDetailsRequest({ id: plan._id }));
  await waitFor(() => expect(store.getState().LeaderboardReducer.myLeaderBoardDetailsRes).not.toBeNull());
  const editPayload = store.getState().LeaderboardReducer.myLeaderBoardDetailsRes?.data;
  const open = () => openScreen({ LeaderboardSteps }, store, { editMode: true, editPayload });
  const page = open();
  press('Next');
  type('LEADERBOARD NAME', name);
  press('SAVE CHANGES');
  return { page, open, plan, before };
}

test('an edited leaderboard keeps what was not changed', async () => {
  const { page, plan, before } = await rename();
  await waitFor(() => expect(page.pages()).toEqual([]));
  // The name alone may differ, so what storedPlan and storedRound read must come out of
  // newTournament and courseInfo unchanged.
  expect(plan).toEqual({ ...before, tournament_name: 'Quarry Cup' });
});

test('who leaves before the answer finds the entries again, and sends them no second time', async () => {
  sandbox.play('late@tournament/edit');
  const { open } = await rename();
  const sent = () => sandbox.current.requests.filter(({ path }) => path.includes('tournament/edit'));
  // Leaves only after the request has gone out, while its answer is still due.
  await waitFor(() => expect(sent()).toHaveLength(1));
  screen.unmount();

  const { pages } = open();
  press('Next');
  const covered = (name: string) => screen.getByLabelText(name, { includeHiddenElements: true });
  expect(covered('LEADERBOARD NAME').props.value).toBe('Quarry Cup');
  // Saves the same entries while the first request is running: the count of requests stays at 1,
  // and the page closes all the same.
  fireEvent.press(covered('SAVE CHANGES'));
  await waitFor(() => expect(pages()).toEqual([]));
  expect(sent()).toHaveLength(1);
});

test('a leaderboard that is there though its answer was lost leaves the fields to the next one', async () => {
  const { store } = await signedInStore(sandbox);
  const [plan] = sandbox.current.world.tournaments;
  store.running.sendFrom('new', leaderboardActions.createLeaderboardRequest(plan as never));
  openScreen({ LeaderboardSteps }, store);
  press('Next');
  expect(screen.getByLabelText('LEADERBOARD NAME')).toHaveProp('value', plan?.tournament_name);
  screen.unmount();
  // The list now holds the very leaderboard that was being created, so its entries are done with:
  // the wizard opens with an empty first round, and Next complains.
  store.dispatch(leaderboardActions.myLeaderBoardListSuccess({ type: 'success', data: [plan] }));
  openScreen({ LeaderboardSteps }, store);
  press('Next');
  expect(toasts()).toEqual(['Please select course for  round 1']);
});

test('what a new leaderboard lacks can’t be shared', async () => {
  const { store } = await signedInStore(sandbox);
  const invitation_url = 'https://corvane.example/t/ABCD1234';
  const data = { _id: 'cup', passcode: '', invitation_url } as never;
  store.dispatch(leaderboardActions.createLeaderboardSuccess({ type: 'success', message: '', data }));
  const page = openScreen({ FinishNewLeaderboard }, store);
  press('Passcode: N/A');
  expect([toasts(), phone.shared]).toEqual([['No passcode found!'], []]);
  press(`App Leaderboard URL: ${invitation_url}`);
  expect(phone.shared).toMatchObject([{ message: `App Leaderboard URL - ${invitation_url}` }]);

  press('INVITE FRIENDS');
  const invited = { members: ['ada'], users: [], combineusers: {} };
  const opened = () => page.pages().at(-1)?.[1] as { leaderboardusers: object; callback: (now: object) => void };
  // Returns the chosen friends as the invitation page would. Opened a second time, that page must
  // get them back as leaderboardusers, so that the choice isn't lost between two visits.
  await act(async () => opened().callback(invited));
  page.uncover();
  press('INVITE FRIENDS');
  await waitFor(() => expect(opened()).toMatchObject({ tournament_id: 'cup', leaderboardusers: invited }));
});
