/*
 * Tests finding a course, starting a round on it, and the leaderboards nearby, mostly through the
 * drawn screens. A sandbox plays the server and the phone, and the native course search is
 * replaced where the order of its answers matters. The last test calls `cardOf` directly with a
 * table of golfers and dates.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { Course } from '@/core/defaultCourse';
import { run } from '@/core/run';
import { deviceState } from '@/device/deviceState';
import { golfView } from '@/native/golfView';
import { CourseList } from '@/screens/round/courses/CourseList';
import { cardOf } from '@/screens/round/courses/nearbyLeaderboard';
import { SearchCourseScreen } from '@/screens/round/courses/SearchCourseScreen';
import { openScreen } from '@/screens/screenForTests';
import type { Tournament } from '@/store/leaderboard/records';
import { leaderboardActions } from '@/store/leaderboard/slice';

const sandbox = sandboxForTests();

// Puts the phone at the sandbox's first course, so that a search nearby has something to find.
// This must be in place before a screen opens, because the search starts on mounting.
beforeEach(() => {
  const [home] = sandbox.current.world.courses;
  const { latitude = 0, longitude = 0 } = home ?? {};
  deviceState.set('lastLocation', { latitude, longitude, latitudeDelta: 0, longitudeDelta: 0, time: 0 } as never);
});

test('a round starts on a course that was searched for, without a way back to the search', async () => {
  // The navigator doesn't like functions among the parameters of a page.
  jest.spyOn(console, 'warn').mockImplementation();
  const { store } = await signedInStore(sandbox);
  const { pages } = openScreen({ SearchCourseScreen }, store);
  await screen.findByRole('button', { name: /^Heron Bend Golf Links/ });
  fireEvent.press(screen.getByRole('button', { name: 'Search by city, zip, or course name' }));
  // Takes the second page on the stack and its parameters. The test then calls the callback
  // itself, as the search page would after a choice.
  const [, [, search]] = pages() as [unknown[], [string, { goBack: false; callBack: (course: Course) => void }]];
  expect(search.goBack).toBe(false);

  const mesa = { id_course: 'mesa', courseName: 'Red Lantern Mesa Golf Club' };
  await act(async () => search.callBack(mesa));
  // One page is left of two: `GameSteps` has replaced both the screen and the search on top of it,
  // so going back can't lead to either.
  await waitFor(() => expect(pages()).toEqual([['GameSteps']]));
  // The chosen course must arrive in both places where it is kept, the running values and the
  // store.
  expect([run.get('selectedCourse'), store.getState().ProfileReducer.selectedCourseResponse]).toEqual([mesa, mesa]);
});

test('courses of the wanted name stay though those nearby come later; one without a name does not show', async () => {
  const { store } = await signedInStore(sandbox);
  const course = (courseName: string) => ({ id_course: courseName, courseName, active: 1 });
  // Holds the resolver of the nearby search, so that the test decides when that answer comes. The
  // empty function merely satisfies the type until the mock is called.
  let tellNearby: (courses: object[]) => void = () => undefined;
  jest.spyOn(golfView, 'findCourses').mockImplementation(async (query) => {
    // A query by name is answered at once, with one nameless course among the results; a query
    // without a name stays pending.
    if ('courseName' in query) return [course(''), course('Quarry Nine')];
    return new Promise((resolve) => {
      tellNearby = resolve;
    });
  });
  const onCourseSelect = jest.fn();
  const onVisible = jest.fn();
  render(
    <Provider store={store}>
      <CourseList visible onCourseSelect={onCourseSelect} onVisible={onVisible} />
    </Provider>,
  );
  fireEvent.changeText(await screen.findByLabelText('SEARCH BY COURSE NAME'), 'quarry');
  const found = await screen.findByRole('button', { name: 'Quarry Nine' });
  // The older search is answered after the newer one. Its course must not replace the results for
  // the typed name.
  await act(async () => tellNearby([course('Next Door')]));
  expect(screen.queryByRole('button', { name: 'Next Door' })).toBeNull();
  expect(screen.queryByRole('button', { name: '' })).toBeNull();

  fireEvent.press(found);
  await waitFor(() => expect(onCourseSelect.mock.calls).toMatchObject([[{ id_course: 'Quarry Nine' }]]));
  // Choosing asks for the list to be hidden exactly once.
  expect(onVisible.mock.calls).toEqual([[false]]);
});

// Two different failures, one in the phone and one in the course list, must end alike: an empty
// list and the same toast.
test.each([
  { connected: false },
  // The phone says that it is connected, and the list can't be reached.
  { courseList: 'fails' as const },
])('the golfer hears why no course is found: %p', async (circumstances) => {
  const { store } = await signedInStore(sandbox);
  phone.set(circumstances);
  openScreen({ SearchCourseScreen }, store);
  await screen.findByText('No Course Found');
  await waitFor(() => expect(toasts()).toContain('Please connect with internet!'));
});

test('whoever accepts an invitation, leaderboards nearby are asked for anew', async () => {
  const { store } = await signedInStore(sandbox);
  openScreen({ SearchCourseScreen }, store);
  await screen.findByRole('button', { name: /^Heron Bend Golf Links/ });
  // Counts requests by the end of their path, and is a function because the list grows during the
  // test.
  const asked = () => sandbox.current.requests.filter(({ path }) => path.endsWith('tournament/my/leaderboard'));
  // Waits for the first answer; without it there would be no leaderboard, and `_id` would fall
  // back to an empty string.
  await waitFor(() => expect(store.getState().LeaderboardReducer.myLeaderBoardRes).not.toEqual([]));
  const [{ _id = '' } = {}] = store.getState().LeaderboardReducer.myLeaderBoardRes;
  act(
    () => void store.dispatch(leaderboardActions.acceptleaderboardRequest({ tournament_id: _id, acceptance: 'yes' })),
  );
  // One request from opening the screen and one after the accepted invitation. The bodies are
  // matched loosely, so coordinates may come along with the type.
  await waitFor(() => expect(asked()).toHaveLength(2));
  expect(asked()).toMatchObject([{ body: { type: 'nearby' } }, { body: { type: 'nearby' } }]);
});

/**
 * A moment that many days from now, as an ISO string: `day(-2)` is 48 hours ago and `day(0)` is
 * now.
 */
const day = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString();

// Each row gives a golfer, the answers of member 'bo', the start and end in days from now, and
// what the card should know. [0, 0] is live, since a board that starts and ends today counts; [-2,
// -1] ended yesterday and isn't. In the last row the golfer's id is undefined, as before a profile
// is loaded.
test.each([
  ['its host', 'ada', [], [0, 0], { isHost: true, isInvited: false, hasAccepted: false, isLive: true }],
  ['an invited golfer', 'bo', [false], [-2, -1], { isHost: false, isInvited: true, hasAccepted: false, isLive: false }],
  ['one who plays', 'bo', [true], [-2, 1], { isHost: false, isInvited: true, hasAccepted: true, isLive: true }],
  ['a stranger', undefined, [true], [1, 2], { isHost: false, isInvited: false, hasAccepted: false, isLive: false }],
] as const)('the card of a leaderboard knows %s, and whether it is played today', (_, golfer, answers, days, known) => {
  const [start, end] = days;
  const tournament = {
    admin_details: { _id: 'ada', full_name: 'Ada', profile_image: '' },
    members: answers.map((has_accepted) => ({ user_id: 'bo', has_accepted })),
    start_dt: day(start),
    end_dt: day(end),
  };
  // The subtitle is empty because the tournament has no `course_info`, which `cardOf` must bear.
  expect(cardOf(tournament as unknown as Tournament, golfer)).toMatchObject({ ...known, subTitle: '' });
});
