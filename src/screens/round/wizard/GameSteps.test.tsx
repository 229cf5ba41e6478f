/*
 * Plays passes through the wizard against a simulated phone and server, and compares the round
 * handed to the golf view with the one expected. `openWizard` signs in, changes the profile in the
 * store and opens the page; `press` and `choose` act as the golfer; `launched` reads the result.
 * `milesPlays` builds a complete expected round, in which a test replaces just what differs.
 * Changes to the home course, as in `playsAtNorthNine`, have to come before `openWizard`, because
 * signing in loads the profile.
 */
import { phone } from '@sandbox/phone';
import type { WorldCourse } from '@sandbox/server/world/courses';
import { sandboxForTests, signedInStore, toasts, untilEnded } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor, waitForElementToBeRemoved } from '@testing-library/react-native';
import { type ComponentProps, Profiler } from 'react';
import type { Routes } from '@/core/navigation';
import { run } from '@/core/run';
import { changeDevice, publishDevices } from '@/device/deviceList';
import type { DeviceEntry } from '@/device/deviceState';
import type { NewRound } from '@/native/golfView/types';
import type { USGACourseList } from '@/screens/handicap/USGACourseList';
import { GameSteps } from '@/screens/round/wizard/GameSteps';
import { openScreen } from '@/screens/screenForTests';
import { friendsOperations } from '@/social/friendsContext';
import { addGroupUser, roundPlayers, setGuest } from '@/social/players/roundPlayers';
import type { Friend } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';
import { profileActions } from '@/store/profile/slice';
import { initialsPicture } from '@/ui';

type CourseSearch = ComponentProps<typeof USGACourseList>;
/**
 * The name has to begin with `mock`: Jest moves `jest.mock` above the imports and lets its factory
 * refer to outer variables with that prefix.
 */
let mockSearch: CourseSearch;
// Draws nothing and keeps the props of the latest render, so that `post` can call `onCourseSelect`
// and `onCourseTeebox` as a search by hand would.
jest.mock('@/screens/handicap/USGACourseList', () => ({
  USGACourseList(search: CourseSearch) {
    mockSearch = search;
    return null;
  },
}));

const sandbox = sandboxForTests();
const button = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => fireEvent.press(button(name));
/**
 * Tees arrive from the server, so this waits for the option to appear; `press` expects its button
 * to be there already.
 */
const choose = async (name: string) => fireEvent.press(await screen.findByRole('radio', { name }));
/**
 * Null until a new round is launched, which lets `waitFor` repeat a comparison until the launch
 * has come.
 */
const launched = () => (phone.golfView.launch?.kind === 'new' ? phone.golfView.launch.round : null);

type Changes = { profile?: object; params?: Routes['GameSteps'] };

async function openWizard({ profile, params }: Changes = {}) {
  const { store, token } = await signedInStore(sandbox);
  const { profileDetails } = store.getState().ProfileReducer;
  const controls = { display_leaderboard_widget: 'no', usga_settings: 'no' };
  // `profile` is spread last and not merged deeply: a test that passes `controls` replaces both
  // defaults, so `{ usga_settings: 'yes' }` leaves `display_leaderboard_widget` unset.
  const data = { ...profileDetails?.data, controls, ...profile };
  store.dispatch(profileActions.profiledetailsSuccess({ type: 'success', message: '', data }));
  const page = openScreen({ GameSteps }, store, params);
  // The phone's position is there at once.
  await act(async () => undefined);
  return { page, store, token };
}

/**
 * Index 2 is the white tee, matching `position: 2` in the expected round. A hole without a third
 * tee counts 0 yards.
 */
const yardsOf = (course?: WorldCourse) => course?.holes.map(({ tees }) => tees[2]?.yards ?? 0) ?? [];

/** What opens a round of Miles on his home course. */
function milesPlays(token: string, changes: Partial<NewRound>): NewRound {
  const { world } = sandbox.current;
  const [home] = world.courses;
  const { settings, ...golfer } = { settings: `${sandbox.current.address}/`, ...world.regular.profile };
  // `title` and `subtitle` are the name cut before 'Golf', with the space kept on the first half:
  // 'Alder Hollow ' and 'Golf Course'. `changes` comes last and replaces a field whole, nested
  // objects included.
  return {
    token,
    userId: golfer._id,
    language: 'en_us',
    theme: 0,
    devices: [],
    golfMode: 2,
    course: {
      id: home?.id_course ?? '',
      name: 'Alder Hollow Golf Course',
      title: 'Alder Hollow ',
      subtitle: 'Golf Course',
      latitude: home?.latitude ?? 0,
      longitude: home?.longitude ?? 0,
      city: home?.city ?? '',
      state: 'IL',
    },
    secondCourse: null,
    tee: {
      name: 'White',
      order: 2,
      gender: 'men',
      yards: yardsOf(home),
      position: 2,
    },
    firstHole: 1,
    isNineHole: false,
    part: '',
    players: [golfer._id],
    guests: [],
    invitationCode: null,
    posting: null,
    scoringOptions: undefined,
    soundAddress: expect.stringContaining(settings),
    shopAddress: expect.stringContaining(settings),
    ...changes,
  };
}

test('the back nine from the white tee opens once, and the home follows', async () => {
  const { page, token } = await openWizard();
  press('Next');
  press('Next');
  expect(toasts()).toEqual(['Please select Teebox']);
  await choose('White');
  await choose('9');
  press('1 - 9');
  await choose('10 - 18');

  // The phone may report several changes for one launch. The set compares by identity, so the same
  // `launch` object counts once, while a second opening through the double press of Next would add
  // another.
  const openings: unknown[] = [];
  const stop = phone.on('change', () => openings.push(phone.golfView.launch));
  press('Next');
  press('Next');
  await waitFor(() => expect(page.pages()).toEqual([['Summary']]));
  stop();
  expect(new Set(openings).size).toBe(1);
  expect(launched()).toEqual(milesPlays(token, { firstHole: 10, isNineHole: true, part: 'BACK 9' }));
});

async function combine() {
  fireEvent.press(await screen.findByRole('button', { name: 'COMBINE ANOTHER COURSE' }));
  fireEvent.press(await screen.findByRole('button', { name: /South Nine/ }));
}

/** Makes a course of nine holes the home of Miles. */
function playsAtNorthNine(): WorldCourse {
  const { courses, regular } = sandbox.current.world;
  const north = courses[1] as WorldCourse;
  const { id_course, courseName, latitude, longitude, city } = north;
  Object.assign(regular.profile, { id_course, courseName, latitude, longitude, city, layoutHoles: 9 });
  return north;
}

test('two courses of nine holes are played alone, at once; another one can be dropped', async () => {
  const north = playsAtNorthNine();
  // One without a name doesn't count.
  sandbox.current.world.courses.push({ ...north, id_course: 'unnamed', courseName: null as unknown as string });
  const { id_course, courseName, latitude, longitude, city } = north;
  const { page, token } = await openWizard({ profile: { controls: { display_leaderboard_widget: 'yes' } } });
  press('Next');
  await choose('White');
  // A home of nine holes starts with 9 chosen. The second course makes it 18, and `firstHole: 1`
  // and `isNineHole: false` of the basic round then hold for both together.
  expect(screen.getByRole('radio', { name: '9' })).toBeChecked();
  await combine();
  press('REMOVE COMBINE COURSE');
  await combine();
  expect(screen.getByRole('radio', { name: '18' })).toBeChecked();

  // The combined round lists no players, not even the golfer, while `tee.yards` covers just the
  // nine holes of the first course.
  press('Next');
  await waitFor(() => expect(page.pages()).toEqual([['Summary']]));
  expect(launched()).toEqual(
    milesPlays(token, {
      course: {
        id: id_course,
        name: courseName,
        title: 'Prairie Bell ',
        subtitle: 'Golf Club North Nine',
        latitude,
        longitude,
        city,
        state: 'IL',
      },
      secondCourse: {
        id: sandbox.current.world.courses[2]?.id_course ?? '',
        name: 'Prairie Bell Golf Club South Nine',
        title: 'Prairie Bell ',
        subtitle: 'Golf Club South Nine',
      },
      tee: { name: 'White', order: 2, gender: 'men', yards: yardsOf(north), position: 2 },
      players: [],
    }),
  );
});

/** Fills in the panel of the first step, while the service can't be reached. */
async function post(holes: '18' | '9') {
  // With the service cut off the panel can still be completed, but no allocations come back: the
  // launched round then has `allocations: null`.
  sandbox.play('cut@ghin');
  fireEvent.press(screen.getByRole('checkbox', { name: /post your round/ }));
  press('Number of Hole');
  await choose(holes);
  // The course comes first and its tee sets second, before the tee list is opened. Both calls
  // change state outside an event, hence `act`.
  act(() => mockSearch.onCourseSelect?.(usgaCourse));
  act(() => mockSearch.onCourseTeebox?.([{ TeeSetRatingName: 'White', TeeSetRatingId: 500_012, Gender: 'Male' }]));
  press('Select Teebox');
  await choose('White (Male)');
  press('Score Type');
  await choose('Competition');
  press('SAVE');
  // `waitForElementToBeRemoved` fails if the title isn't there at the start, so elements hidden
  // from accessibility, as in a panel on its way out, are counted too.
  await waitForElementToBeRemoved(() => screen.queryByText('USGA® INFO', { includeHiddenElements: true }));
}

const usgaCourse = { CourseID: 50_001, CourseName: 'Alder Hollow Golf Course', State: 'IL', FacilityID: 60_001 };

test('eighteen holes that are posted are all played, though nine were chosen before', async () => {
  const { token } = await openWizard({ profile: { controls: { usga_settings: 'yes' } } });
  const [home] = sandbox.current.world.courses;
  press('Next');
  await choose('White');
  await choose('9');
  press('BACK');
  await post('18');

  press('Next');
  expect(screen.getByRole('radio', { name: '18' })).toBeChecked();
  expect(screen.getByRole('radio', { name: '9' })).toBeDisabled();
  press('Next');
  // The labels arrive as codes and the ids as text: 'Competition' becomes 'T', 'Male' becomes 'M'
  // and 50_001 becomes '50001'. `igolfCourseId` keeps the id of the course being played beside
  // that of the posted one.
  const details = {
    courseId: '50001',
    igolfCourseId: home?.id_course,
    course_name: 'Alder Hollow Golf Course',
    state: 'IL',
    facility_id: '60001',
    teeSetId: '500012',
    scoreType: 'T',
    gender: 'M',
    golferId: sandbox.current.world.handicaps[0]?.ghin,
    USGA_HOLE_COUNT: 18,
  };
  await waitFor(() => expect(launched()).toEqual(milesPlays(token, { posting: { details, allocations: null } })));
});

test('a second course goes when nine holes are posted', async () => {
  playsAtNorthNine();
  await openWizard({ profile: { controls: { usga_settings: 'yes' } } });
  press('Next');
  await choose('White');
  await combine();
  press('BACK');
  await post('9');
  press('Next');
  press('Next');
  const players = [sandbox.current.world.regular.profile._id];
  await waitFor(() => expect(launched()).toMatchObject({ secondCourse: null, players }));
});

test('a round has one code; it begins without the players, guests and choices of the last', async () => {
  const { store } = await openWizard();
  // The list must be loaded before one friend leaves it: `useNewGroup` finds who is gone by
  // comparing the new list with the one before.
  store.dispatch(friendsActions.friendsListRequest());
  await act(() => untilEnded(store, friendsActions.friendsListRequest.type));
  const [friend, other, ...others] = store.getState().FriendsReducer.friendsListRes?.data ?? [];
  const me = sandbox.current.world.regular.profile._id;
  act(() => addGroupUser([...roundPlayers.get('groupUser'), friend as Friend, other as Friend]));
  act(() => setGuest({ '2175550190': { name: 'Gil', phone: '2175550190', country_code: '+1' } }));
  press('ROUND LINK');
  await waitFor(() => expect(phone.shared).toHaveLength(1));
  await act(async () => undefined);
  press('ROUND LINK');
  await waitFor(() => expect(phone.shared).toHaveLength(2));
  const [code] = /CV_[A-Z]{2}[1-9]\d{7}$/.exec(phone.shared[0]?.message ?? '') ?? [];
  expect(phone.shared[1]).toEqual(phone.shared[0]);

  // One of them is no friend any more.
  act(() => friendsOperations.setMyFriends([friend as Friend, ...others]));
  press('Next');
  await choose('Red');
  press('Next');
  const guest = { name: 'Gil', phone: '2175550190', country_code: '+1', profile_image: initialsPicture('Gil') };
  await waitFor(() =>
    expect(launched()).toMatchObject({ players: [me, friend?.user_id], guests: [guest], invitationCode: code }),
  );

  // Players and guests outlive the page and the store is used again, so the new wizard itself has
  // to reset them. `other` still plays: the list already lacks that friend at the start, and
  // `useNewGroup` removes only those who leave it afterwards.
  screen.unmount();
  run.set('isInGolf', false);
  openScreen({ GameSteps }, store, { persistGroup: true, gorupData: other });
  press('Next');
  await choose('Red');
  press('Next');
  await waitFor(() =>
    expect(launched()).toMatchObject({ players: [me, other?.user_id], guests: [], invitationCode: null }),
  );
});

test.each([
  ['when the step shows next', ['BACK', 'Next']],
  ['when the golfer wants to go on', ['Next']],
])('tees that were not found are looked for again %s', async (_, presses) => {
  sandbox.play('broken@igolf');
  await openWizard();
  press('Next');
  // The failed search has to be over first; otherwise the tees could still come from that one
  // instead of a new search.
  await waitFor(() => expect(screen.queryByText(/loading/i)).toBeNull());
  expect(screen.queryByRole('radio', { name: 'White' })).toBeNull();
  sandbox.play('');
  presses.forEach(press);
  await choose('White');
});

const draws = jest.fn();
/**
 * `Profiler` calls `draws` when anything beneath it commits, so a redraw of a part inside the
 * wizard counts as well.
 */
function WatchedWizard() {
  return (
    <Profiler id="wizard" onRender={draws}>
      <GameSteps />
    </Profiler>
  );
}

test('a device that tells its battery leaves the wizard as it is', async () => {
  const { store } = await signedInStore(sandbox);
  openScreen({ GameSteps: WatchedWizard }, store);
  await act(async () => publishDevices([{ id: 'watch', battery: '80%' } as DeviceEntry]));
  // Shows that `draws` does record, without which the silence after `changeDevice` would mean
  // nothing. Clearing it leaves out the first draws.
  expect(draws).toHaveBeenCalled();
  draws.mockClear();
  act(() => changeDevice('watch', { battery: '79%' }));
  expect(draws).not.toHaveBeenCalled();
});
