/*
 * Plays the member's home against a sandboxed phone and server. `openHome` signs a golfer in,
 * mounts the home and returns the store with the means to read, cover and uncover the pages. The
 * tests then act as the golfer through `press`, as the golf view through `report`, or change the
 * phone itself, and compare pages, requests and toasts with what they expect. They share the state
 * in `run`, `phone` and the sandbox's world, so whatever the home has to find at its start must be
 * set before it is opened.
 */
import { phone } from '@sandbox/phone';
import type { Circumstances } from '@sandbox/phone/situations';
import { joinRound } from '@sandbox/server/world/teams';
import { sandboxForTests, signedInStore, toasts, untilEnded } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { loadingCourse } from '@/core/defaultCourse';
import { LocalStorageService } from '@/core/LocalStorageService';
import type { Routes } from '@/core/navigation';
import { run } from '@/core/run';
import { deviceState } from '@/device/deviceState';
import { sendTeamViewer } from '@/device/golfView/groupRound';
import { golfView } from '@/native/golfView';
import type { GolfViewAction, GolfViewReport } from '@/native/golfView/reports';
import { roundStore } from '@/native/roundStore';
import * as bottomBar from '@/screens/home/member/BottomBar';
import { Summary } from '@/screens/home/Summary';
import { openScreen } from '@/screens/screenForTests';
import { invitations } from '@/social/invitations/invitations';
import { entry } from '@/social/joining/entry';
import { friendsActions } from '@/store/friends/slice';
import { profileActions } from '@/store/profile/slice';

const sandbox = sandboxForTests();
/**
 * Fails when no button or more than one has the name. Where the home shows several START ROUND
 * buttons, the tests take them from `getAllByRole` instead.
 */
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * Waits inside `act` until the updates that follow from the report are through. The cast lets a
 * row leave out fields, as those that test a report without an id do.
 */
const report = (name: GolfViewReport, fields: object = {}) =>
  act(async () => phone.actInGolfView({ name, ...fields } as GolfViewAction));
/**
 * Compares the whole path, so `friend` doesn't count requests to paths below it. The list is read
 * anew at each call and holds what has been sent up to then.
 */
const sent = (path: string) => sandbox.current.requests.filter((request) => request.path === `/api/${path}`);

/**
 * `params` go to the route, `profile` is laid over the golfer's own, and `seen` is what the phone
 * has stored under `ONBOARD`.
 */
type Opening = { params?: Routes['Summary']; profile?: object; seen?: string };

/** Nora's home; she has answered all that it asks. */
async function openHome({ params, profile = {}, seen = 'DONE' }: Opening = {}) {
  const { newcomer } = sandbox.current.world;
  const answered = { accepted_policy_code: '1.0', customize_settings: { post_round_email: true } };
  // The later objects win, so a test's `profile` can undo the answers above it. The merge is
  // shallow: `{ customize_settings: {} }` replaces the whole object and leaves no
  // `post_round_email` behind.
  Object.assign(newcomer.profile, answered, { show_tournament_widget: true }, profile);
  await LocalStorageService.setItem('ONBOARD', seen);
  const { store } = await signedInStore(sandbox, newcomer);
  const home = openScreen({ Summary }, store, params, true);
  // The analytics serve as the sign that the first loading has got far enough; a test that acted
  // sooner would mix its own requests with those of the start.
  await waitFor(() => expect(store.getState().MasterReducer.analyticsRes).not.toBeNull());
  return { newcomer, store, ...home };
}

// The course nearby takes a moment, and no test needs it.
beforeEach(() => phone.set({ positionPermission: 'refused' }));
// The last test puts in fake timers, which would otherwise stay in place for whatever runs after
// it.
afterEach(() => jest.useRealTimers());

test.each([
  ['android', false],
  ['ios', false],
  ['android', true],
  ['ios', true],
] as const)('on %s a paused round (of a group: %s) ends once and leads to its statistics', async (os, inGroup) => {
  phone.set({ os, pausedRound: { holes: 18, inGroup } });
  const { newcomer, pages } = await openHome();
  await screen.findByRole('button', { name: 'END' });
  // Both presses come without a wait between them, so RESUME is pressed while the round is already
  // ending. The golf view must stay closed all the same, and the server must hold one round, not
  // two.
  press('END');
  press('RESUME');
  await waitFor(() => expect(pages()).toHaveLength(2));
  const [round] = newcomer.rounds;
  // A group's round is found by its team, any other by its own id, which the route takes under the
  // key `rounndId`, spelled just so.
  const statistics = inGroup
    ? ['GameStats', { teamId: round?.team_id, direct: true }]
    : ['SummaryStats', { rounndId: round?._id, direct: true }];
  expect([pages()[1], newcomer.rounds.length]).toEqual([statistics, 1]);
  expect([screen.queryByRole('button', { name: 'RESUME' }), phone.golfView.isOpen]).toEqual([null, false]);
});

test('a round that the server refuses stays on the phone, and the golfer hears of it', async () => {
  phone.set({ pausedRound: { holes: 18 } });
  // The accepted friendship puts a friend on the home, whose START ROUND button the end of this
  // test presses.
  const { newcomer, regular, friendships } = sandbox.current.world;
  const [from, to] = [newcomer.profile._id, regular.profile._id];
  friendships.push({ _id: 'F', from, to, accepted: true, blockedBy: [] });
  const { pages } = await openHome();
  await screen.findByRole('button', { name: 'END' });
  phone.set({ connected: false });
  press('END');
  await waitFor(() => expect(toasts()).toContain('Please connect with internet!'));
  expect(screen.getByRole('button', { name: 'END' })).toBeTruthy();

  // The second try has a connection but gets no round back from the store, so it fails in another
  // way and with another message than the first.
  phone.set({ connected: true });
  jest.spyOn(roundStore, 'endRound').mockResolvedValue('');
  press('END');
  await waitFor(() => expect(toasts()).toContain('Something went wrong'));
  // The button has to be enabled again, or the golfer couldn't try once more.
  await waitFor(() => expect(screen.getByRole('button', { name: 'END' })).toBeEnabled());
  expect(pages()).toHaveLength(1);

  // Nor does a round with a friend take its place.
  fireEvent.press(await screen.findByRole('button', { name: 'START ROUND' }));
  await waitFor(() => expect(phone.alerts.at(-1)?.title).toBe('Round In Progress'));
  expect(pages()).toHaveLength(1);
});

test('while a paused round is on its way to the server the home says so, and no other round opens', async () => {
  phone.set({ pausedRound: { holes: 18 } });
  const { pages } = await openHome();
  await screen.findByRole('button', { name: 'END' });
  // Taken before the spy is set: the spy passes other addresses on to it, and reading `fetch` from
  // inside the spy would lead back into the spy.
  const { fetch } = globalThis;
  let refuse = () => {};
  // Only the request that saves the round hangs. Its `reject` is kept in `refuse`, so the test
  // decides when the saving fails.
  jest.spyOn(globalThis, 'fetch').mockImplementation((address, request) => {
    if (!String(address).endsWith('/rounds/played')) return fetch(address, request);
    return new Promise((_, reject) => {
      refuse = () => reject(new TypeError('The network is gone'));
    });
  });
  press('END');
  await screen.findByRole('status', { name: /^The round is being saved/ });
  expect([screen.queryByRole('button', { name: 'END' }), screen.queryByRole('button', { name: /RESUME/i })]).toEqual([
    null,
    null,
  ]);
  // Two ways into another round are tried, a group's round and the button. The one toast expected
  // below is the sum of both.
  await act(() => sendTeamViewer('other'));
  press('START ROUND');
  await waitFor(() => expect(toasts()).toEqual(['The round is being saved. The next one can start after that.']));

  // Once the saving has failed, the round is paused as before and can be resumed; neither attempt
  // from above is made up for later.
  await act(async () => refuse());
  await screen.findByRole('button', { name: 'RESUME' });
  expect([phone.golfView.launch, pages()]).toEqual([null, [['Summary']]]);
});

test('a paused round opens in the golf view; one that the phone no longer knows leaves no button behind', async () => {
  phone.set({ pausedRound: { holes: 9 } });
  await openHome();
  await screen.findByRole('button', { name: 'RESUME' });
  press('RESUME');
  await waitFor(() => expect([phone.golfView.launch?.kind, run.get('isInGolf')]).toEqual(['resumed', true]));
  await act(() => phone.golfView.pause());
  expect(run.get('isInGolf')).toBe(false);

  // Takes the round from the phone's disk while the home still shows its button, so the press asks
  // for something that is gone.
  for (const place of Object.keys(phone.disk)) if (place.startsWith('rounds/')) delete phone.disk[place];
  press('RESUME');
  // Looks for all of them, since more than one button may have this name once no round is paused.
  await screen.findAllByRole('button', { name: 'START ROUND' });
  expect([phone.golfView.isOpen, run.get('isInGolf')]).toEqual([false, false]);
});

const statistics = ['SummaryStats', { rounndId: 'R', direct: true }];
const scorecard = ['GameStats', { teamId: 'T', direct: true }];

// The columns are the system, the report, its fields, the page that opens above the home, and the
// page in front when the report comes while another page covers the home. `undefined` means that
// nothing opens, `cover` that the covering page stays, and `Summary` that the golfer is led back
// home. The rows without ids show that a report lacking them opens no page.
test.each<[Circumstances['os'], GolfViewReport, object, unknown, string]>([
  ['android', 'roundEnded', { roundId: 'R' }, statistics, 'SummaryStats'],
  ['ios', 'roundEnded', { roundId: 'R' }, undefined, 'cover'],
  ['ios', 'roundEndedWithStatistics', { roundId: 'R' }, statistics, 'SummaryStats'],
  ['android', 'roundEnded', {}, undefined, 'Summary'],
  ['android', 'roundLeft', {}, undefined, 'Summary'],
  ['ios', 'groupRoundEnded', { team_id: 'T', roundId: 'R' }, scorecard, 'GameStats'],
  ['android', 'groupRoundEnded', {}, undefined, 'Summary'],
  [
    'android',
    'leaderboardWanted',
    { leaderboardID: 'L' },
    ['HeronfieldInvitational', { id: 'L' }],
    'HeronfieldInvitational',
  ],
  ['ios', 'leaderboardWanted', {}, undefined, 'cover'],
  ['android', 'roundCorrected', {}, undefined, 'cover'],
])('on %s the golf view closes with %s %j: it leads to %j, or from another page to %s', async (...row) => {
  const [os, name, fields, page, fromElsewhere] = row;
  phone.set({ os });
  const { pages, cover } = await openHome();
  // Set by hand, as no round was really opened; otherwise the flag would be false from the start
  // and prove nothing.
  run.set('isInGolf', true);
  await report(name, fields);
  expect([run.get('isInGolf'), pages()[1]]).toEqual([false, page]);
  cover();
  // The same report again, now with a page above the home, which gives the last column.
  await report(name, fields);
  expect(pages().at(-1)?.[0]).toBe(fromElsewhere);
  screen.unmount();
});

test('the golf view closes without a word where there is no connection', async () => {
  const { store } = await openHome();
  // Cut off only after the home has loaded, so the failure belongs to the loading that the report
  // sets off. The store notes it, but the golfer gets no toast.
  phone.set({ connected: false });
  await report('roundLeft');
  await act(() => untilEnded(store, friendsActions.friendsListRequest.type));
  expect([store.getState().FriendsReducer.status, toasts()]).toEqual(['Friends/friendsListFailure', []]);
});

// The columns are the code, the profile, the bodies sent to the invitation request, the tournament
// that opens, and the toasts.
test.each([
  ['CV_AB-12', {}, [{ invitation_code: 'CV_AB-12' }], null, ['This invitation is no longer valid.']],
  ['AB-12', {}, [], 'AB-12', []],
  [
    'AB-12',
    { show_tournament_toggle: false, show_tournament_widget: false },
    [],
    null,
    ["You don't have permission to join the Tournament"],
  ],
])('the link %s of a golfer with %j is followed once', async (code, profile, asked, tournament, told) => {
  // The time follows the last dash, so `CV_AB-12-1700000000000` has to come out as `CV_AB-12`,
  // with its own dash kept.
  const params = { code: `${code}-1700000000000` };
  // The same link also waits in the run, as one from before the sign-in would; following it has to
  // clear that place too.
  run.set('tournament_inv', params.code);
  await openHome({ params, profile });
  await waitFor(() => expect(run.get('tournament_inv')).toBeNull());
  await waitFor(() => expect([entry.get('sheet'), toasts()]).toEqual([tournament && 'check', told]));
  expect(deviceState.get('tournamentCode')).toBe(tournament ?? '');

  act(() => entry.set('sheet', null));
  screen.unmount();
  await openHome({ params, profile });
  // Longer than the 800 ms that a link waits before it is followed. A second following would show
  // by now as another request or an open sheet.
  await act(() => new Promise((resolve) => setTimeout(resolve, 1000)));
  expect([sent('team/invite/code').map(({ body }) => body), entry.get('sheet')]).toEqual([asked, null]);
});

test.each([false, true])(
  'a link to a group asks or, for a golfer who plays in it (%s), opens the round',
  async (plays) => {
    const { world } = sandbox.current;
    const [team] = world.teams;
    if (!team) throw new Error('No group plays');
    if (plays) joinRound(team, world.newcomer);
    await openHome({ params: { code: `${team.code}-1` } });
    // Exactly one of the two may happen: a golfer outside the group gets the question and no
    // round, one who plays in it the round and no question.
    await waitFor(() =>
      expect([invitations.get('teeingUpID'), phone.golfViewRound?.teamId]).toEqual(
        plays ? [null, team._id] : [team._id, undefined],
      ),
    );
  },
);

test.each([
  [{ post_round_email: true }, 'DONE', 'GameSteps'],
  [{ post_round_email: true }, '', 'Onboarding'],
  [{}, 'DONE', 'GameSteps'],
])('a golfer with %j, who knows how a round works ("%s"), starts at %s', async (customize_settings, seen, page) => {
  const { pages } = await openHome({ profile: { customize_settings }, seen });
  // Presses every such button in turn and still expects a single page above the home.
  for (const start of screen.getAllByRole('button', { name: 'START ROUND' })) fireEvent.press(start);
  await waitFor(() => expect(pages().slice(1)).toEqual([[page]]));
});

test('a golfer who is asked about reports first answers, and the round that was pressed begins', async () => {
  // A `null` answer together with this control brings up the question; the row above with no
  // answer at all starts without one.
  const { pages } = await openHome({
    profile: { customize_settings: { post_round_email: null }, controls: { post_round_email_analytics: 'yes' } },
  });
  fireEvent.press(screen.getAllByRole('button', { name: 'START ROUND' }).at(-1) as never);
  // The golfer doesn't press START ROUND again: the answer itself has to carry on with the round.
  fireEvent.press(await screen.findByRole('button', { name: 'NOT NOW' }));
  await waitFor(() => expect(pages().slice(1)).toEqual([['GameSteps']]));
});

test('from the head of the home no round starts before a course is known', async () => {
  run.set('defaultCourse', loadingCourse());
  phone.set({ positionPermission: 'granted' });
  // Kept from before the spy, which holds each search back until `answer` is called and then lets
  // the real one run.
  const { findCourses } = golfView;
  let answer = () => {};
  const answers = new Promise<void>((resolve) => {
    answer = resolve;
  });
  jest.spyOn(golfView, 'findCourses').mockImplementation((query) => answers.then(() => findCourses(query)));
  const { pages } = await openHome({ profile: { show_tournament_widget: false } });
  // The first of these buttons is the one in the head, which needs a course.
  const start = () => fireEvent.press(screen.getAllByRole('button', { name: 'START ROUND' })[0] as never);
  start();
  expect([toasts(), pages()]).toEqual([['Please select course first!'], [['Summary', undefined]]]);
  answer();
  await screen.findByText(/MILES AWAY/);
  start();
  await waitFor(() => expect(pages().at(-1)).toEqual(['GameSteps']));
  // What is on its way now concerns nobody.
  screen.unmount();
});

test('the drawer in the head of the home stays open when an invitation comes', async () => {
  const { store } = await signedInStore(sandbox);
  // Makes the answer about the leaderboard late, so that the drawer is already open when the
  // invitation appears.
  sandbox.play('late@tournament/leaderboard/todays');
  openScreen({ Summary }, store, undefined, true);
  fireEvent.press(screen.getAllByRole('button', { name: 'SHOW MORE' })[0] as never);
  expect(screen.queryByText('YOU ARE INVITED TO PLAY')).toBeNull();
  await screen.findByText('YOU ARE INVITED TO PLAY');
  expect(screen.getByRole('button', { name: 'SEARCH COURSE' })).toBeTruthy();
});

test('the home loads anew when the golfer comes back to it or to the app, but not behind a round that begins', async () => {
  const { cover, uncover } = await openHome();
  const friends = () => sent('friend').length;
  const before = friends();
  cover();
  // The flag uses up one return: the first uncovering resets it and loads nothing, the second
  // loads. That is why the count rises by one and not by two.
  run.set('notFocus', true);
  uncover();
  await waitFor(() => expect(run.get('notFocus')).toBe(false));
  cover();
  uncover();
  await waitFor(() => expect(friends()).toBe(before + 1));

  // The phone gets the round only now, after the home has looked once, so the button can come only
  // from looking again on return.
  phone.set({ pausedRound: { holes: 9 } });
  run.set('cameBackAt', Date.now() - 1600);
  act(() => phone.goAway());
  act(() => phone.comeBack());
  await screen.findAllByRole('button', { name: /RESUME/ });
});

test('a message that the golfer tapped to start the app opens above the home', async () => {
  // The route wraps the whole message in a `data` of its own, hence the two levels in the expected
  // params.
  run.set('remoteMessage', { data: { type: 'chat' } });
  const { pages } = await openHome();
  await waitFor(() => expect(pages().slice(1)).toEqual([['ListMessage', { data: { data: { type: 'chat' } } }]]));
});

test('neither a page that opens above the home nor another answer about the golfer redraws it', async () => {
  // It reads nothing of the golfer itself.
  const draws = jest.spyOn(bottomBar, 'BottomBar');
  const { store, cover, uncover } = await openHome();
  expect(draws).toHaveBeenCalled();
  draws.mockClear();
  cover();
  // Equal in content but made of new objects, so a home that selected an object from the profile
  // would be redrawn by it.
  const answer = structuredClone(store.getState().ProfileReducer.savedProfile);
  act(() => void store.dispatch(profileActions.profiledetailsSuccess(answer)));
  uncover();
  expect(draws).not.toHaveBeenCalled();
});

test('a home that nobody touches lets the phone rest', async () => {
  const { store } = await signedInStore(sandbox);
  // The fake clock also moves along with the real one, or `waitFor` would get stuck. The three
  // left out stay real, so that promises go on settling.
  jest.useFakeTimers({ advanceTimers: true, doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  openScreen({ Summary }, store, undefined, true);
  await waitFor(() => expect(store.getState().MasterReducer.analyticsRes).not.toBeNull());
  // Steps of a second leave room for effects to set their next timers, as the prompts do with 2000
  // and then 600 ms. An interval or a timer that renews itself would still be counted at the end.
  for (let second = 0; second < 60; second++) await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(jest.getTimerCount()).toBe(0);
});
