import { callsOnPhones, platformSide, start } from '../phoneSideForTests';
import type { GolfView, NewRound } from './types';

const url = 'https://courses.example';

// The last case leaves the iPhone without its module: the call must then pass silently, with
// nothing recorded.
test.each([
  { situation: 'android', module: 'TestReactModule', calls: [['setIGolfBaseURL', url]] },
  { situation: 'iphone', module: 'Counter', calls: [['setIGolfBaseURL', { url }]] },
  { situation: 'iphone', module: 'none of it', calls: [] },
] as const)('golf view on $situation with $module', ({ situation, module, calls }) => {
  const side = platformSide(module);
  start<typeof import('./index')>('golfView', side.packages, situation).golfView.setIGolfBaseURL(url);
  expect(side.calls).toEqual(calls);
});

test('the golf view opens a group round and reports back', () => {
  // The token, language and devices stand apart because both the round and the iPhone's record use
  // them.
  const [devices, token, language] = [[{ _id: 'watch' }], 'token', 'en_us'];
  const round = { teamId: 'T', devices, token, golfMode: 2, language, userId: 'U', isTeamResume: true, theme: 1 };
  // No theme here: the iPhone must not receive the one that the round carries. A resumed group
  // round still says "first", and isTeamResume alone tells that it was paused.
  const record = { token, devices, language, golfMode: 2, isRoundFirstTime: 'first' };
  // Each row holds the platform, its event, the field that carries the report's number, and the
  // call expected for opening the round.
  for (const [situation, event, code, call] of [
    [
      'android',
      'onNativeAction',
      'event',
      ['reqOpenTeam', 'T', JSON.stringify({ devices }), token, 2, language, 'U', true, 1],
    ],
    [
      'iphone',
      'bottomBarSelected',
      'value',
      ['changeToNativeView', { ...record, team_id: 'T', user_id: 'U', isTeamResume: true }],
    ],
  ] as const) {
    const side = platformSide('TestReactModule', 'ChangeViewBridge', 'Counter');
    const { golfView } = start<typeof import('./index')>('golfView', side.packages, situation);
    golfView.openTeam(round);
    expect(side.calls).toEqual([call]);
    const heard: unknown[] = [];
    golfView.onAction((action) => heard.push(action));
    // 301 is the number of deviceRequest; 999 belongs to no report and must not reach the handler.
    for (const number of [301, 999]) {
      // The number travels under "event" on Android and under "value" on the iPhone.
      side.listeners.get(event)?.({ [code]: number, id: 'watch', action: 'units', data: 1 });
    }
    // One entry proves that 999 was dropped, and the missing number field that it is taken out
    // before the handler is called.
    expect(heard).toEqual([{ name: 'deviceRequest', id: 'watch', action: 'units', data: 1 }]);
  }
});

const opening = { devices: [{ _id: 'watch' }], token: 'T', golfMode: 2, language: 'en_us', userId: 'U', theme: 1 };
/**
 * Android's form of the devices: a JSON text with the list under one key, also where the round
 * itself is a record.
 */
const devices = '{"devices":[{"_id":"watch"}]}';
/**
 * What the iPhone's resumed and leaderboard rounds share; each case adds its own isRoundFirstTime
 * and user_id.
 */
const onIphone = { token: 'T', devices: opening.devices, language: 'en_us', golfMode: 2 };
const course = {
  id: 'C',
  name: 'Alder Hollow Golf Course',
  title: 'Alder Hollow',
  subtitle: 'Golf Course',
  latitude: 39.5,
  longitude: -89.5,
  city: 'Springfield',
  state: 'IL',
};
/**
 * Two lengths suffice to tell Android's list from the iPhone's "380,165". Without "as const" the
 * position would widen to number and no longer fit 1, 2 or 3.
 */
const tee = { name: 'White', order: 2, gender: 'men', yards: [380, 165], position: 2 } as const;
/**
 * A round with every optional part filled except the second course; the next case overrides just
 * secondCourse and posting.
 */
const newRound: NewRound = {
  ...opening,
  course,
  secondCourse: null,
  tee,
  firstHole: 10,
  isNineHole: true,
  part: 'BACK 9',
  players: ['U', 'ada'],
  guests: [{ name: 'Gil' }],
  invitationCode: 'CV_AB12345678',
  posting: { details: { USGA_HOLE_COUNT: 9, tee: 'T9' }, allocations: [7, 15] },
  scoringOptions: ['gross', 'net'],
  soundAddress: 'sound',
  shopAddress: 'shop',
};
/**
 * The null subtitle checks that it arrives as null, while a missing title becomes "".
 */
const secondCourse = { id: 'D', name: 'North Nine', title: 'North Nine', subtitle: null };
/**
 * Shared by Android's new round and saved hole. In a new round isNineHole is copied; for a saved
 * hole it follows from the part, and "BACK 9" gives true in both.
 */
const android = {
  courseId: 'C',
  courseName: 'Alder Hollow Golf Course',
  s1: 'Alder Hollow',
  s2: 'Golf Course',
  teeBoxOrder: 2,
  teeBoxName: 'White',
  accessToken: 'T',
  lng: -89.5,
  lat: 39.5,
  selectedHole: 10,
  city: 'Springfield',
  stateShort: 'IL',
  isNineHole: true,
  roundType: 'BACK 9',
  languageCode: 'en_us',
};
/**
 * The same course, tee and hole in the iPhone's words, again for both a new round and a saved
 * hole.
 */
const iphone = {
  id_course: 'C',
  courseName: 'Alder Hollow Golf Course',
  courseTitle: 'Alder Hollow',
  courseSubtitle: 'Golf Course',
  displayOrder: 2,
  teeName: 'White',
  ydsHole: '380,165',
  token: 'T',
  longitude: -89.5,
  latitude: 39.5,
  isRoundFirstTime: 'first',
  selectedHole: 10,
  city: 'Springfield',
  stateShort: 'IL',
  isNineHole: true,
  selectedPlayType: 'BACK 9',
  language: 'en_us',
};
/**
 * What a new round adds under the same names on both platforms. The count of 9 appears twice:
 * inside the posting's details and copied out beside them.
 */
const company = {
  members: ['U', 'ada'],
  guest: [{ name: 'Gil' }],
  is_group: true,
  USGA: true,
  USGADetails: { USGA_HOLE_COUNT: 9, tee: 'T9' },
  USGA_HOLE_COUNT: 9,
  invitation_code: 'CV_AB12345678',
  playedBy: 'WALKING',
  teeboxPosition: 2,
  golfMode: 2,
  gender: 'men',
  roundId: '',
  scoring_options: ['gross', 'net'],
};
/**
 * Only Android's record carries these two addresses.
 */
const addresses = { device_sound_url: 'sound', lumora_plus_url: 'shop' };
/**
 * Replaces the posting fields of a round that isn't posted, so it has to be spread after the
 * shared ones.
 */
const alone = { USGA: false, USGADetails: null, USGA_HOLE_COUNT: 0 };
/**
 * A second course also turns is_group to false, which is why this too is spread last.
 */
const combined = { isCombine: true, combineCourseId: 'D', combineCourseName: 'North Nine', is_group: false };

// Each case gives the opening call, then the whole expected call on Android and on the iPhone. For
// the saved hole on Android, nine zeros come before 380 and 165, which puts hole 10 at index 9.
test.each<[string, (view: GolfView) => void, unknown[], unknown[]]>([
  [
    'new round',
    (view) => view.openNew(newRound),
    [
      'reqOpenNew',
      {
        ...android,
        ...company,
        ...addresses,
        totalYardsHole: [380, 165],
        hcpList: [7, 15],
        isCombine: false,
        s3: '',
        s4: null,
      },
      devices,
      'T',
      2,
      1,
    ],
    [
      'changeToNativeView',
      {
        ...iphone,
        ...company,
        devices: opening.devices,
        hcpList: '7,15',
        user_id: 'U',
        isCombine: false,
        courseTitle2: '',
        courseSubtitle2: null,
      },
    ],
  ],
  [
    'new round on two courses, not posted',
    (view) => view.openNew({ ...newRound, secondCourse, posting: null }),
    [
      'reqOpenNew',
      {
        ...android,
        ...company,
        ...addresses,
        totalYardsHole: [380, 165],
        hcpList: null,
        ...alone,
        ...combined,
        s3: 'North Nine',
        s4: null,
      },
      devices,
      'T',
      2,
      1,
    ],
    [
      'changeToNativeView',
      {
        ...iphone,
        ...company,
        devices: opening.devices,
        hcpList: '',
        user_id: 'U',
        ...alone,
        ...combined,
        courseTitle2: 'North Nine',
        courseSubtitle2: null,
      },
    ],
  ],
  [
    'paused round',
    (view) => view.resume(opening),
    ['reqResume', devices, 'T', 2, 'en_us', 1],
    ['changeToNativeView', { ...onIphone, isRoundFirstTime: 'resume', user_id: 'U' }],
  ],
  [
    "leaderboard's round",
    (view) =>
      view.openTournament({
        ...opening,
        code: 'A1',
        roundSequence: 3,
        passcode: 'P',
        courseLatitude: 39.5,
        courseLongitude: -89.5,
      }),
    ['reqOpenTournament', 'A1', devices, 'T', 2, 'en_us', 'U', 1, 3, 'P', 39.5, -89.5],
    [
      'goToTournamentView',
      {
        ...onIphone,
        isRoundFirstTime: 'first',
        user_id: 'U',
        tournament_id: 'A1',
        roundSequence: 3,
        passcode: 'P',
        courseLatitude: 39.5,
        courseLogitude: -89.5,
      },
    ],
  ],
  [
    'saved hole',
    (view) =>
      view.openHistory({
        token: 'T',
        language: 'en_us',
        theme: 1,
        roundId: 'R',
        hole: 10,
        course,
        tee: { name: 'White', order: 2, yards: [380, 165] },
        part: 'BACK 9',
      }),
    ['reqOpenHistory', { ...android, roundId: 'R', totalYardsHole: [...Array(9).fill(0), 380, 165] }, 'T', 1],
    ['changeToRoundHistoryView', { ...iphone, roundId: 'R' }],
  ],
])('golf view: %s', (_, open, onAndroid, onPhoneOfApple) => {
  for (const [situation, call] of [
    ['android', onAndroid],
    ['iphone', onPhoneOfApple],
  ] as const) {
    const side = platformSide('TestReactModule', 'ChangeViewBridge', 'Counter');
    open(start<typeof import('./index')>('golfView', side.packages, situation).golfView);
    // The default keeps a case that made no call from failing here; it fails in the comparison
    // below instead.
    const [[method, first, ...others] = []] = side.calls;
    // Only a record expected as Android's first argument is parsed. A paused round expects the
    // devices' JSON text itself, so that is compared as it is.
    const isRecord = situation === 'android' && typeof call[1] === 'object';
    // Parsing frees the comparison from key order. Trailing arguments count too, so an extra or
    // missing one fails.
    expect([method, isRecord ? JSON.parse(first as string) : first, ...others]).toEqual(call);
  }
});

// Both platforms get the same query, as JSON text on Android and as a record on the iPhone.
test('the list of courses gives what it has, and an error on Android only', async () => {
  const query = { courseName: 'Alder', languageCode: 'en', resultsPerPage: 50 };
  for (const [situation, method, call] of [
    ['android', 'reqCourseList', JSON.stringify(query)],
    ['iphone', 'loadCourseListData', query],
  ] as const) {
    const side = platformSide('TestReactModule', 'Counter');
    const { golfView } = start<typeof import('./index')>('golfView', side.packages, situation);
    side.answers[method] = { courseList: [{ id_course: 'C' }] };
    expect(await golfView.findCourses(query)).toEqual([{ id_course: 'C' }]);
    // A list that isn't an array counts as empty, not as an error.
    side.answers[method] = { courseList: 'none' };
    expect(await golfView.findCourses(query)).toEqual([]);
    expect(side.calls[0]).toEqual([method, call]);
  }
  // Calls the failure callback at once, which comes before the one for the answer in Android's
  // order.
  const failing = { reqCourseList: (_: string, fail: (message: string) => void) => fail('no provider') };
  // A reported message must come through in the error; a missing module must reject too, with the
  // app's own text, of which "no list" is a part.
  for (const [TestReactModule, message] of [
    [failing, 'no provider'],
    [undefined, 'no list'],
  ] as const) {
    const packages = { 'react-native': { NativeModules: { TestReactModule } } };
    const { golfView } = start<typeof import('./index')>('golfView', packages);
    await expect(golfView.findCourses(query)).rejects.toThrow(message);
  }
});

// An empty list means that the call must leave that platform's modules alone.
test.each<[string, (view: GolfView) => unknown, unknown[][], unknown[][]]>([
  ['learns the theme', (view) => view.setTheme('light'), [], [['setTheme', { appTheme: 'light' }]]],
  ['hears that the home shows', (view) => view.homeShows(), [['isItHomeScreen', true]], []],
  ['tells whether a round is open', (view) => view.isInRound(), [['isInTheRound']], [['isInRound', {}]]],
])('the golf view %s', (_, act, android, iphone) => {
  const calls = callsOnPhones<typeof import('./index')>('golfView', ({ golfView }) => act(golfView));
  expect(calls).toEqual({ android, iphone });
});
