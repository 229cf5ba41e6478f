/*
 * Checks the records that the golf view gets when a new round begins or a hole of a saved one is
 * corrected, in the form for either phone. A set-up goes through openNewRound or a saved round
 * through openSavedHole; the launch is then read from the simulated phone and turned into the
 * Android or iPhone record. Both records carry the same facts under different names and shapes,
 * such as a list of yards on one and joined text on the other. The remaining tests cover what
 * decides whether a round opens, and the tees from which it is set up.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, toasts } from '@sandbox/testing';
import { run } from '@/core/run';
import { type CourseTee, courseTees, teePosition } from '@/device/courses/tees';
import { changeDevice, findDevice } from '@/device/deviceList';
import { hasGameStep, openNewRound, type RoundSetUp } from '@/device/golfView/newRound';
import { openSavedHole } from '@/device/golfView/savedRound';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { androidHole, androidRound, iphoneHole, iphoneRound } from '@/native/golfView/launchRecords';
import { authActions } from '@/store/auth/slice';
import type { GolfRound } from '@/store/master/records';
import { profileActions } from '@/store/profile/slice';

const sandbox = sandboxForTests();
const link = deviceLinkForTests(sandbox);

const phones = ['android', 'ios'] as const;

/**
 * Lays the changes over the profile in the store, which the opening code reads afresh each time.
 */
function changeProfile(changes: object): void {
  const { profileDetails } = link.store.getState().ProfileReducer;
  const data = { ...profileDetails?.data, ...changes };
  link.store.dispatch(profileActions.profiledetailsSuccess({ type: 'success', message: '', data }));
}

/**
 * Two distances are enough to tell a list from the text '380,165'.
 */
const tee = (teeName: string, displayOrder: number): CourseTee => ({
  teeName,
  displayOrder,
  teeColorValue: 'FFFFFF',
  gender: 'men',
  ydsHole: [380, 165],
});
/**
 * The display orders leave gaps, so an order can't pass for an index in the list.
 */
const tees = [tee('Black', 0), tee('White', 2), tee('Red', 4)] as const;
/**
 * A tee without distances, which must give an empty list or an empty text.
 */
const bare = { ...tee('Junior', 5), ydsHole: undefined };

const posting = { details: { USGA_HOLE_COUNT: 9, teeSetId: 'T9' }, allocations: [7, 15] };
const guests = [{ name: 'Gil', phone: '2175550190' }];
/**
 * The back nine of a course with eighteen holes, posted as nine: partOf finds nothing that makes
 * it whole, and the first hole 10 gives 'BACK 9'.
 */
const eighteen: RoundSetUp = {
  course: {
    id_course: 'C',
    courseName: 'Alder Hollow Golf Course',
    latitude: 39.5,
    longitude: -89.5,
    city: 'Springfield',
    stateShort: 'IL',
  },
  tees,
  tee: tees[1],
  holeCount: 18,
  firstHole: 10,
  isNineHole: true,
  players: ['me', 'ada'],
  guests,
  invitationCode: 'CV_AB12345678',
  posting,
};
/**
 * Still has isNineHole true, but a course of nine holes is played whole, so the record must say
 * false.
 */
const nine = { ...eighteen, holeCount: 9, firstHole: 1, posting: null, invitationCode: null } as const;
const secondCourse = { id_course: 'D', courseName: 'North Nine' };

/** The record for each phone; `both` has the same names on either. */
type Expected = { both: object; android: object; ios: object };

/**
 * The full record of the first set-up, on which the other rows build by naming just the fields
 * that differ. The course name is split into two lines, and the first keeps its trailing space.
 * The language de-US arrives as de_us.
 */
const backNine: Expected = {
  both: {
    courseName: 'Alder Hollow Golf Course',
    isCombine: false,
    gender: 'men',
    roundId: '',
    selectedHole: 10,
    city: 'Springfield',
    stateShort: 'IL',
    isNineHole: true,
    teeboxPosition: 2,
    golfMode: 2,
    members: ['me', 'ada'],
    USGADetails: posting.details,
    USGA: true,
    guest: guests,
    is_group: true,
    invitation_code: 'CV_AB12345678',
    playedBy: 'WALKING',
    USGA_HOLE_COUNT: 9,
  },
  android: {
    courseId: 'C',
    s1: 'Alder Hollow ',
    s2: 'Golf Course',
    s3: '',
    s4: null,
    teeBoxOrder: 2,
    teeBoxName: 'White',
    totalYardsHole: [380, 165],
    accessToken: 'token',
    lng: -89.5,
    lat: 39.5,
    roundType: 'BACK 9',
    languageCode: 'de_us',
    device_sound_url: 'sound',
    lumora_plus_url: 'shop',
    hcpList: [7, 15],
  },
  ios: {
    id_course: 'C',
    courseTitle: 'Alder Hollow ',
    courseSubtitle: 'Golf Course',
    courseTitle2: '',
    courseSubtitle2: null,
    displayOrder: 2,
    teeName: 'White',
    ydsHole: '380,165',
    token: 'token',
    longitude: -89.5,
    latitude: 39.5,
    isRoundFirstTime: 'first',
    selectedPlayType: 'BACK 9',
    language: 'de_us',
    devices: [],
    hcpList: '7,15',
    user_id: 'me',
  },
};
/**
 * What a record holds when posting and the invitation code are null.
 */
const unposted = { USGADetails: null, USGA: false, USGA_HOLE_COUNT: 0, invitation_code: null };
const whole = { ...unposted, isNineHole: false, selectedHole: 1 };

test.each<[string, RoundSetUp, Expected]>([
  ['the back nine of eighteen holes, posted', eighteen, backNine],
  [
    'a course of nine holes, whose record lacks nearly all',
    { ...nine, course: { id_course: '', courseName: 'The Nine' }, tee: bare, tees: [...tees, bare] },
    {
      both: { ...whole, courseName: 'The Nine', city: '', stateShort: '', teeboxPosition: 3 },
      android: {
        courseId: 'WMi1DLt5Fs3P',
        s1: 'The Nine',
        s2: null,
        lat: 0,
        lng: 0,
        teeBoxOrder: 5,
        teeBoxName: 'Junior',
        totalYardsHole: [],
        roundType: '',
        hcpList: null,
      },
      ios: {
        id_course: 'WMi1DLt5Fs3P',
        courseTitle: 'The Nine',
        courseSubtitle: null,
        latitude: 0,
        longitude: 0,
        displayOrder: 5,
        teeName: 'Junior',
        ydsHole: '',
        selectedPlayType: '',
        hcpList: '',
      },
    },
  ],
  [
    'two courses of nine holes, which are played alone',
    { ...nine, secondCourse },
    {
      both: {
        ...whole,
        isCombine: true,
        combineCourseId: 'D',
        combineCourseName: 'North Nine',
        members: [],
        guest: [],
        is_group: false,
      },
      android: { s3: 'North Nine', roundType: '', hcpList: null },
      ios: { courseTitle2: 'North Nine', selectedPlayType: '', hcpList: '' },
    },
  ],
  [
    'eighteen holes to be posted, though nine were chosen before',
    { ...eighteen, posting: { details: { USGA_HOLE_COUNT: 18 }, allocations: null } },
    {
      both: { isNineHole: false, USGADetails: { USGA_HOLE_COUNT: 18 }, USGA_HOLE_COUNT: 18 },
      android: { roundType: '', hcpList: null },
      ios: { selectedPlayType: '', hcpList: '' },
    },
  ],
])('a round begins on %s', async (_, setUp, expected) => {
  const settings = { find_device_sound_url: 'sound', lumora_plus_webpage_url: 'shop' };
  changeProfile({ _id: 'me', language: 'de-US', settings });
  link.store.dispatch(authActions.getTokenSuccess('token'));
  for (const os of phones) {
    phone.set({ os });
    // The round opened for the previous phone leaves this true, and openNewRound would refuse the
    // next one.
    run.set('isInGolf', false);
    // Not awaited, because the answer comes a full second after the opening; the launch is there
    // well before.
    openNewRound(setUp);
    await link.pass(100);
    const { launch } = phone.golfView;
    // Another kind of launch gives null, which then fails the comparison.
    const round = launch?.kind === 'new' ? launch.round : null;
    const record = round && (os === 'ios' ? iphoneRound(round) : androidRound(round));
    // As the record travels.
    expect(JSON.parse(JSON.stringify(record))).toEqual({
      ...backNine.both,
      ...backNine[os],
      ...expected.both,
      ...expected[os],
    });
  }
});

// Each call looks at isInGolf after waiting for mayOpenRound, and openGolfView sets it with no
// wait in between. Whichever call gets there first therefore shuts out the other; a look before
// the wait would let both through.
test('a second press opens no second round, and the home leaves out one refresh', async () => {
  const opened: unknown[] = [];
  const stop = phone.on('change', () => opened.push(phone.golfView.launch));
  const answers = [openNewRound(eighteen), openNewRound(eighteen)].map((answer) => answer.then((value) => value));
  // As long as openNewRound waits for the golf view to cover the page, so the first answer is
  // ready too.
  await link.pass(1000);
  stop();
  expect(await Promise.all(answers)).toEqual([true, false]);
  // A set compares objects by identity, so one member means that the same launch was seen at each
  // change.
  expect(new Set(opened).size).toBe(1);
  expect([run.get('isInGolf'), run.get('notFocus')]).toEqual([true, true]);
});

// A second course rules the games out even where the profile says yes.
test('the games are picked where the server wants it, but not for two courses', () => {
  const answers = ['yes', 'no'].map((display_leaderboard_widget) => {
    changeProfile({ controls: { display_leaderboard_widget } });
    return [hasGameStep({}), hasGameStep({ secondCourse })];
  });
  expect(answers).toEqual([
    [true, false],
    [false, false],
  ]);
});

test('a new round knows of new firmware for the devices', async () => {
  phone.devices.add('dravik');
  await link.askForDevices();
  // The offer goes into deviceInfo, so the device's own information is awaited first.
  await link.until(() => findDevice({ slug: 'dravik', connected: true })?.deviceInfo);
  changeDevice(link.entry('dravik').id, { deviceInfo: { updateAvailable: { firmwareVersion: '9' } } });
  openNewRound(eighteen);
  await link.pass(100);
  const { launch } = phone.golfView;
  const devices = launch?.kind === 'new' ? launch.round.devices : [];
  // The mark needs both a connection and an offer, and openNewRound leaves the offering of
  // firmware switched on.
  expect(devices).toContainEqual(expect.objectContaining({ slug: 'dravik', firmwareUpdate: true }));
});

/**
 * Coordinates are texts in a saved round and have to come out as numbers; the distances lie in the
 * holes that were played.
 */
const saved = {
  _id: 'R',
  roundType: 'BACK 9',
  roundData: [{ tBoxDistance: 380 }, { tBoxDistance: 165 }],
  courseId: 'C',
  courseName: 'Alder Hollow Golf Course',
  courseCity: 'Springfield',
  courseState: 'IL',
  courseLatitude: '39.5',
  courseLongitude: '-89.5',
  teeBox: 'White',
  teeBoxOrder: 2,
} as unknown as GolfRound;

// For a back nine, Android gets nine zeros in front, so that 380 stands at index 9, the tenth
// hole; the iPhone gets the played holes alone. The second round lacks most fields: its distances
// are empty, its coordinates and tee order 0, and its numeric course id stays a number.
test.each([
  [
    saved,
    { courseName: 'Alder Hollow Golf Course', city: 'Springfield', stateShort: 'IL', isNineHole: true },
    {
      courseId: 'C',
      s1: 'Alder Hollow ',
      s2: 'Golf Course',
      teeBoxOrder: 2,
      teeBoxName: 'White',
      totalYardsHole: [0, 0, 0, 0, 0, 0, 0, 0, 0, 380, 165],
      lat: 39.5,
      lng: -89.5,
      roundType: 'BACK 9',
    },
    {
      id_course: 'C',
      courseTitle: 'Alder Hollow ',
      courseSubtitle: 'Golf Course',
      displayOrder: 2,
      teeName: 'White',
      ydsHole: '380,165',
      latitude: 39.5,
      longitude: -89.5,
      selectedPlayType: 'BACK 9',
    },
  ],
  [
    { _id: 'R', courseId: 7, courseName: 'The Links', teeBox: 'Red' } as GolfRound,
    { courseName: 'The Links', city: '', stateShort: '', isNineHole: false },
    {
      courseId: 7,
      s1: 'The Links',
      s2: null,
      teeBoxOrder: 0,
      teeBoxName: 'Red',
      totalYardsHole: [],
      lat: 0,
      lng: 0,
      roundType: '',
    },
    {
      id_course: 7,
      courseTitle: 'The Links',
      courseSubtitle: null,
      displayOrder: 0,
      teeName: 'Red',
      ydsHole: '',
      latitude: 0,
      longitude: 0,
      selectedPlayType: '',
    },
  ],
])('a hole of a saved round is corrected: %#', (round, both, android, ios) => {
  changeProfile({ language: '', theme: 'classic' });
  link.store.dispatch(authActions.getTokenSuccess('token'));
  // Opens without waiting, unlike a new round, so the launch can be read on the next line.
  expect(openSavedHole(round, { hole: 12 })).toBe(true);
  const { launch } = phone.golfView;
  const hole = launch?.kind === 'history' ? launch.round : null;
  const same = { ...both, roundId: 'R', selectedHole: 12 };
  expect(hole && androidHole(hole)).toEqual({ ...same, ...android, accessToken: 'token', languageCode: 'en_us' });
  // The theme is checked on the launch itself, since the Android record compared above has no
  // field for it.
  expect(hole?.theme).toBe(2);
  expect(hole && iphoneHole(hole)).toEqual({
    ...same,
    ...ios,
    token: 'token',
    language: 'en_us',
    isRoundFirstTime: 'first',
  });
});

// Refused with a message before anything opens; the hole number plays no part.
test('a round on two courses stays as it is', () => {
  expect(openSavedHole({ ...saved, isCombine: true }, { hole: 3 })).toBe(false);
  expect([phone.golfView.isOpen, toasts()]).toEqual([false, ["You can't update combine round data."]]);
});

test("a course's tees come with its holes, and nothing when the service can't be asked", async () => {
  const [course] = sandbox.current.world.courses;
  const found = await courseTees(course?.id_course ?? '');
  expect(found).toMatchObject({ holeCount: 18 });
  expect(found?.tees[0]).toMatchObject({ displayOrder: 0, ydsHole: { length: 18 } });
  // The position is no index: the first tee gives 1, the last 3 and those between 2. That is also
  // why the last of four tees above has position 3.
  expect(found?.tees.map((each) => teePosition(each, found.tees))).toEqual([1, 2, 2, 2, 3]);
  phone.set({ connected: false });
  // The same course was found a moment ago, so null shows that the earlier answer isn't used again
  // without a connection.
  expect(await courseTees(course?.id_course ?? '')).toBeNull();
  expect(toasts()).toEqual(['Please connect with internet!']);
});
