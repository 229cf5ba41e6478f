import type { Situation } from '@sandbox/phone/situations';
import type { Bluetooth } from './bluetooth/types';
import type { GolfView, NewRound } from './golfView/types';

/** Loads a module's phone side as a start of the app on that phone does, with these packages in place of the real ones. */
function start<Side>(path: string, packages: Record<string, object>, situation: Situation = 'android'): Side {
  jest.resetModules();
  for (const [name, stand] of Object.entries(packages)) jest.doMock(name, () => stand);
  require('@sandbox/phone').phone.restart(situation);
  return require(path);
}

/** What the platform's own modules answer when they are asked; false unless it stands here. */
let answers: Record<string, unknown> = {};
beforeEach(() => {
  answers = { bluetoothStatus: { state: 'unauthorized' } };
});

/** The platform's own modules: each notes the calls it gets and hands its events to whoever listens. */
function platformSide(...names: string[]) {
  const calls: unknown[][] = [];
  const listeners = new Map<string, (event: object) => void>();
  const module = new Proxy(
    {},
    {
      get:
        (_, method: string) =>
        (...parameters: unknown[]) => {
          calls.push([method, ...parameters.filter((parameter) => typeof parameter !== 'function')]);
          // Where there are two, the first is for errors.
          const answer = parameters.findLast((parameter) => typeof parameter === 'function') as (
            value: unknown,
          ) => void;
          answer?.(answers[method] ?? false);
        },
    },
  );
  class NativeEventEmitter {
    addListener(event: string, listener: (event: object) => void) {
      listeners.set(event, listener);
      return { remove: () => listeners.delete(event) };
    }
  }
  const NativeModules = Object.fromEntries(names.map((name) => [name, module]));
  return { calls, listeners, packages: { 'react-native': { NativeModules, NativeEventEmitter } } };
}

afterEach(() => jest.restoreAllMocks());

describe('the platform is called in its own form', () => {
  const url = 'https://courses.example';

  test.each([
    { situation: 'android', module: 'TestReactModule', calls: [['setIGolfBaseURL', url]] },
    { situation: 'iphone', module: 'Counter', calls: [['setIGolfBaseURL', { url }]] },
    { situation: 'iphone', module: 'none of it', calls: [] },
  ] as const)('golf view on $situation with $module', ({ situation, module, calls }) => {
    const side = platformSide(module);
    start<typeof import('./golfView')>('./golfView/index', side.packages, situation).golfView.setIGolfBaseURL(url);
    expect(side.calls).toEqual(calls);
  });

  test('the golf view opens a group round and reports back', () => {
    const [devices, token, language] = [[{ _id: 'watch' }], 'token', 'en_us'];
    const round = { teamId: 'T', devices, token, golfMode: 2, language, userId: 'U', isTeamResume: true, theme: 1 };
    const record = { token, devices, language, golfMode: 2, isRoundFirstTime: 'first' };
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
      const { golfView } = start<typeof import('./golfView')>('./golfView/index', side.packages, situation);
      golfView.openTeam(round);
      expect(side.calls).toEqual([call]);
      const heard: unknown[] = [];
      golfView.onAction((action) => heard.push(action));
      for (const number of [301, 999]) {
        side.listeners.get(event)?.({ [code]: number, id: 'watch', action: 'units', data: 1 });
      }
      expect(heard).toEqual([{ name: 'deviceRequest', id: 'watch', action: 'units', data: 1 }]);
    }
  });

  const opening = { devices: [{ _id: 'watch' }], token: 'T', golfMode: 2, language: 'en_us', userId: 'U', theme: 1 };
  const devices = '{"devices":[{"_id":"watch"}]}';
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
  const tee = { name: 'White', order: 2, gender: 'men', yards: [380, 165], position: 2 } as const;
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
  const secondCourse = { id: 'D', name: 'North Nine', title: 'North Nine', subtitle: null };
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
  const addresses = { device_sound_url: 'sound', lumora_plus_url: 'shop' };
  const alone = { USGA: false, USGADetails: null, USGA_HOLE_COUNT: 0 };
  const combined = { isCombine: true, combineCourseId: 'D', combineCourseName: 'North Nine', is_group: false };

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
      open(start<typeof import('./golfView')>('./golfView/index', side.packages, situation).golfView);
      const [[method, first, ...others] = []] = side.calls;
      const isRecord = situation === 'android' && typeof call[1] === 'object';
      expect([method, isRecord ? JSON.parse(first as string) : first, ...others]).toEqual(call);
    }
  });

  test('the list of courses gives what it has, and an error on Android only', async () => {
    const query = { courseName: 'Alder', languageCode: 'en', resultsPerPage: 50 };
    for (const [situation, method, call] of [
      ['android', 'reqCourseList', JSON.stringify(query)],
      ['iphone', 'loadCourseListData', query],
    ] as const) {
      const side = platformSide('TestReactModule', 'Counter');
      const { golfView } = start<typeof import('./golfView')>('./golfView/index', side.packages, situation);
      answers[method] = { courseList: [{ id_course: 'C' }] };
      expect(await golfView.findCourses(query)).toEqual([{ id_course: 'C' }]);
      answers[method] = { courseList: 'none' };
      expect(await golfView.findCourses(query)).toEqual([]);
      expect(side.calls[0]).toEqual([method, call]);
    }
    const failing = { reqCourseList: (_: string, fail: (message: string) => void) => fail('no provider') };
    for (const [TestReactModule, message] of [
      [failing, 'no provider'],
      [undefined, 'no list'],
    ] as const) {
      const packages = { 'react-native': { NativeModules: { TestReactModule } } };
      const { golfView } = start<typeof import('./golfView')>('./golfView/index', packages);
      await expect(golfView.findCourses(query)).rejects.toThrow(message);
    }
  });

  test('the round store tells of a paused round and ends it', async () => {
    const golfer = { token: 'T', userId: 'U' };
    const paused = { round_id: 'R', is_complete: false };
    const load = (situation: Situation) => {
      const side = platformSide('RealmReactModule', 'Counter');
      return { ...side, ...start<typeof import('./roundStore')>('./roundStore/index', side.packages, situation) };
    };

    const android = load('android');
    for (const [answer, expected] of [
      [{ status: 'success', ...paused }, paused],
      [JSON.stringify({ status: 'success', ...paused }), paused],
      [{ status: 'error' }, null],
      ['', null],
      ['{"status":', null],
      ['null', null],
    ] as const) {
      answers.isPreviousRoundAvailable = answer;
      const round = await android.roundStore.pausedRound(golfer);
      expect(round).toEqual(expected && expect.objectContaining(expected));
    }
    Object.assign(answers, { syncAllRoundApiCall: 'R', syncGameRoundApiCall: 'G' });
    expect(await android.roundStore.endRound('T')).toBe('R');
    expect(await android.roundStore.endTeamRound({ token: 'T', teamId: 'G', roundId: null })).toBe('G');
    expect([android.calls[0], ...android.calls.slice(-2)]).toEqual([
      ['isPreviousRoundAvailable', 'T', 'U'],
      ['syncAllRoundApiCall', 'T'],
      ['syncGameRoundApiCall', 'T', 'G', null],
    ]);

    const iphone = load('iphone');
    expect(await iphone.roundStore.pausedRound(golfer)).toBeNull();
    expect(await iphone.roundStore.endRound('T')).toBe('');
    Object.assign(answers, { shouldHavePauseRound: { status: true, ...paused }, syncRound: { roundID: 'R' } });
    answers.syncGameRoundApiCall = { team_id: 'G' };
    expect(await iphone.roundStore.pausedRound(golfer)).toMatchObject(paused);
    expect(await iphone.roundStore.endRound('T')).toBe('R');
    expect(await iphone.roundStore.endTeamRound({ token: 'T', teamId: 'G', roundId: null })).toBe('G');
    expect(iphone.calls.slice(2)).toEqual([
      ['shouldHavePauseRound', { user_id: 'U', token: 'T' }],
      ['syncRound', { token: 'T' }],
      ['syncGameRoundApiCall', { token: 'T', round_id: '', team_id: 'G' }],
    ]);
  });

  test('finding devices needs both permissions', async () => {
    for (const [scan, isAllowed] of [
      ['granted', true],
      ['denied', false],
    ] as const) {
      const PermissionsAndroid = {
        PERMISSIONS: { BLUETOOTH_CONNECT: 'connect', BLUETOOTH_SCAN: 'scan' },
        requestMultiple: async () => ({ connect: 'granted', scan }),
      };
      const packages = { 'react-native': { NativeModules: {}, PermissionsAndroid } };
      const { bluetooth } = start<typeof import('./bluetooth')>('./bluetooth/index', packages);
      expect(await bluetooth.askPermission()).toBe(isAllowed);
    }
  });

  test.each([
    { situation: 'android', module: 'BleReactModule', call: ['checkIsBtON'], state: 'poweredOff' },
    { situation: 'iphone', module: 'Counter', call: ['bluetoothStatus', {}], state: 'unauthorized' },
    { situation: 'iphone', module: 'none of it', call: null, state: 'unsupported' },
  ] as const)('Bluetooth adapter on $situation with $module', async ({ situation, module, call, state }) => {
    const side = platformSide(module);
    const { bluetooth } = start<typeof import('./bluetooth')>('./bluetooth/index', side.packages, situation);
    expect(await bluetooth.adapterState()).toBe(state);
    expect(side.calls).toEqual(call ? [call] : []);
  });

  const place = ['id', 'service', 'characteristic'] as const;
  const where = { peripheral: 'id', characteristic: 'characteristic' };
  const settings = { theme: 1 };

  test.each<[string, (side: Bluetooth) => unknown, unknown[], unknown[] | null]>([
    ['start', ({ start }) => start(), ['initBLE'], ['activateBLE']],
    ['scan', ({ scan }) => scan(), ['startScan'], ['scanDevice', { timeOut: 3 }]],
    ['connect', ({ connect }) => connect('id'), ['connectBLE', 'id'], ['directConnect', { peripheral: 'id' }]],
    ['abandon', ({ abandonConnect }) => abandonConnect('id'), ['onConnectTimeout', 'id'], null],
    ['cut', ({ disconnect }) => disconnect('id'), ['disconnect', 'id'], ['disConnectDevice', { peripheral: 'id' }]],
    ['cut all', ({ disconnectAll }) => disconnectAll(), ['disconnectAllDevices'], ['disconnectALLDevice', {}]],
    [
      'size',
      ({ negotiateSize }) => negotiateSize('id', 512),
      ['requestMTU', 512, 'id'],
      ['getMTU', { peripheral: 'id' }],
    ],
    ['audio', ({ audioLinks }) => audioLinks(), ['getAllClassicConnectedDevice'], ['getClassicList', {}]],
    ['read', ({ read }) => read(...place), ['readCharacter', ...place], ['readBLE', where]],
    [
      'write',
      ({ write }) => write(...place, '12'),
      ['writeCharacter', ...place, 12],
      ['writeBLE', { ...where, data: '12' }],
    ],
    [
      'bytes',
      ({ writeBytes }) => writeBytes(...place, [1, 2], false),
      ['writeByteCharacter', ...place, [1, 2]],
      ['writeByte', { ...where, withResponse: false, data: [1, 2] }],
    ],
    [
      'Dravik settings',
      ({ writeDravikSettings }) => writeDravikSettings(...place, settings),
      ['writeDravikSettings', ...place, '{"theme":1}'],
      ['writeDravikSetting', { ...where, data: settings }],
    ],
    [
      'Kestrin settings',
      ({ writeKestrinSettings }) => writeKestrinSettings(...place, settings),
      ['writeKestrinSettings', ...place, '{"theme":1}'],
      ['writeKestrinSettings', { ...where, data: settings }],
    ],
    ['time', ({ writeTime }) => writeTime(...place), [], ['writeBLETime', where]],
    [
      'weather',
      ({ writeKestrinWeather }) => writeKestrinWeather('id'),
      ['writeKestrinWeatherData', 'id'],
      ['writeKestrinWeatherData', { peripheral: 'id' }],
    ],
    [
      'notify',
      ({ notify }) => notify(...place),
      ['setNotificationCharacter', ...place],
      ['notifyBLE', { peripheral: 'id', characteristics: ['characteristic'] }],
    ],
    [
      'notify of several',
      ({ notify }) => notify('id', 'service', ['a', 'b']),
      ['setNotificationCharacter', 'id', 'service', ['a', 'b']],
      ['notifyBLE', { peripheral: 'id', characteristics: ['a', 'b'] }],
    ],
    [
      'address',
      ({ rememberAddress }) => rememberAddress('device', 'id'),
      ['setPeripheralAddress', 'device', 'id'],
      null,
    ],
    ['context', ({ refreshContext }) => refreshContext(), ['setReactContext'], null],
  ])('Bluetooth: %s', async (_, act, android, iphone) => {
    for (const [situation, module, call] of [
      ['android', 'BleReactModule', android],
      ['iphone', 'Counter', iphone],
    ] as const) {
      const side = platformSide(module);
      await act(start<typeof import('./bluetooth')>('./bluetooth/index', side.packages, situation).bluetooth);
      expect(side.calls).toEqual(call?.length ? [call] : []);
    }
  });

  const profile = { phone: '+12175550102', email: 'miles@golfers.example.com', firstName: 'Miles' };
  const update = { peripheralId: 'id', deviceName: 'Lumora+', serialNumber: 'S1', firmwareURL: url };

  test.each<[string, (load: <Side>(path: string) => Side) => unknown, unknown[] | null, unknown[] | null]>([
    [
      'speech',
      (load) => load<typeof import('./speech')>('./speech/index').speech.speak('Hi'),
      ['speakTTS', 'Hi'],
      ['speakTTS', { text: 'Hi' }],
    ],
    [
      'screen',
      (load) => load<typeof import('./screen')>('./screen/index').screen.stayOn(true),
      ['turnScreen', 1],
      ['turnScreen', { turn: true }],
    ],
    [
      'marketing profile',
      (load) => load<typeof import('./marketing')>('./marketing/index').marketing.identify(profile),
      ['setProfileForNotification', profile.email, profile.phone, 'Miles'],
      ['createKlavioEvent', profile],
    ],
    [
      'marketing forgets',
      (load) => load<typeof import('./marketing')>('./marketing/index').marketing.forget(),
      ['resetProfileForNotification'],
      ['resetKlavio', {}],
    ],
    [
      'update percentage',
      (load) => load<typeof import('./deviceUpdater')>('./deviceUpdater/index').deviceUpdater.showPercentage(71),
      ['updatePercentage', 71],
      ['updatePercentage', { percentage: 71 }],
    ],
    [
      'update status',
      (load) => load<typeof import('./deviceUpdater')>('./deviceUpdater/index').deviceUpdater.showStatus(2),
      ['updateStatus', 2],
      ['updateStatus', { status: 2 }],
    ],
    [
      'Lumora update',
      (load) => load<typeof import('./deviceUpdater')>('./deviceUpdater/index').deviceUpdater.updateLumora(update),
      ['startUpdate', 'Lumora+', 'S1', url],
      ['lumoraOTA', update],
    ],
    [
      'live round',
      (load) => load<typeof import('./roundStore')>('./roundStore/index').roundStore.insert({ hole: 1 }),
      ['insertDataInRealmFromReact', '{"hole":1}'],
      ['insertDatainRealmFromReact', { hole: 1 }],
    ],
    [
      'no live round',
      (load) => load<typeof import('./roundStore')>('./roundStore/index').roundStore.insert(),
      ['insertDataInRealmFromReact', ''],
      ['insertDatainRealmFromReact', {}],
    ],
    [
      'theme of the golf view',
      (load) => load<typeof import('./golfView')>('./golfView/index').golfView.setTheme('light'),
      null,
      ['setTheme', { appTheme: 'light' }],
    ],
    [
      'home page shows',
      (load) => load<typeof import('./golfView')>('./golfView/index').golfView.homeShows(),
      ['isItHomeScreen', true],
      null,
    ],
    [
      'round in the golf view',
      (load) => load<typeof import('./golfView')>('./golfView/index').golfView.isInRound(),
      ['isInTheRound'],
      ['isInRound', {}],
    ],
    [
      'text in the middle',
      (load) => load<typeof import('./centerToast')>('./centerToast/index').centerToast.show('Invited', 2),
      ['showCenterToast', 2, 'Invited'],
      ['showCenterToast', { text: 'Invited' }],
    ],
    [
      'review',
      (load) => load<typeof import('./storeReview')>('./storeReview/index').storeReview.ask(),
      ['showReviewDialog'],
      ['checkAndAskForReview'],
    ],
    [
      'watch app',
      (load) => load<typeof import('./watchApp')>('./watchApp/index').watchApp.update({ id: 'w' }),
      null,
      ['setAppleWatchInfo', { id: 'w' }],
    ],
  ])('%s', (_, act, android, iphone) => {
    for (const [situation, modules, call] of [
      ['android', ['BleReactModule', 'OtaReactModule', 'RealmReactModule', 'TestReactModule'], android],
      ['iphone', ['Counter'], iphone],
    ] as const) {
      const side = platformSide(...modules);
      act((path) => start(path, side.packages, situation));
      expect(side.calls).toEqual(call ? [call] : []);
    }
  });
});

test('Bluetooth events reach the app in one form', () => {
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  const device = { peripheralId: 'A', peripheralName: 'Dravik' };
  const value = { ...device, characteristicId: 'C' };
  const sent = {
    android: [
      ['onBLEAction', { event: 250, ...device }],
      ['onBLEAction', { event: 251, ...device }],
      ['onBLEAction', { event: 252, state: 'poweredOn' }],
      ['onBLEAction', { event: 223, ...value, value: '0x01 5F', dictionary: '{"theme":1}' }],
      ['onBLEAction', { event: 223, ...value, dictionary: '{' }],
      ['onBLEAction', { event: 999, ...value }],
    ],
    iphone: [
      ['bleConnectDisConnect', { ...device, peripheralStatus: 'connected' }],
      ['bleConnectDisConnect', { ...device, peripheralStatus: 'disconnected' }],
      ['bluetoothStatus', { state: 'poweredOn' }],
      ['readValue', { ...value, value: '015F', valueArray: '01 5F', dictionary: { theme: 1 } }],
      ['readValue', { ...value, value: '', valueArray: '' }],
    ],
  } as const;
  for (const [situation, module, status] of [
    ['android', 'BleReactModule', 'value'],
    ['iphone', 'Counter', 'peripheralStatus'],
  ] as const) {
    const side = platformSide(module);
    const { bluetooth } = start<typeof import('./bluetooth')>('./bluetooth/index', side.packages, situation);
    const heard: unknown[] = [];
    const note = (record: object) => heard.push(record);
    const stop = bluetooth.listen({ connection: note, adapter: note, value: note });
    for (const [name, event] of sent[situation]) side.listeners.get(name)?.(event);
    expect(heard).toEqual(
      [
        { ...device, [status]: 'connected' },
        { ...device, [status]: 'disconnected' },
        { state: 'poweredOn' },
        { ...value, value: '015F', valueArray: '01 5F', dictionary: { theme: 1 } },
        { ...value, value: '', valueArray: '' },
      ].map((record) => expect.objectContaining(record)),
    );
    stop();
    expect(side.listeners.size).toBe(0);
  }
});

test('the golfer gets one question at a time, and all who need its answer share it', async () => {
  const asked: string[] = [];
  let isOpen = false;
  /** A question that comes while another one is open counts as refused, as on Android. */
  const question =
    <Answer>(name: string, yes: Answer, no: Answer) =>
    async () => {
      asked.push(name);
      if (isOpen) return no;
      isOpen = true;
      await new Promise(setImmediate);
      isOpen = false;
      return yes;
    };
  const PermissionsAndroid = {
    PERMISSIONS: { BLUETOOTH_CONNECT: 'connect', BLUETOOTH_SCAN: 'scan' },
    requestMultiple: question('devices', { connect: 'granted', scan: 'granted' }, {}),
  };
  const { bluetooth } = start<typeof import('./bluetooth')>('./bluetooth/index', {
    'react-native': { NativeModules: {}, PermissionsAndroid },
    'expo-location': { requestForegroundPermissionsAsync: question('position', { granted: true }, { granted: false }) },
  });
  const { position } = require('./position/index') as typeof import('./position');
  const answers = [bluetooth.askPermission(), position.askPermission(), bluetooth.askPermission()];
  expect(await Promise.all(answers)).toEqual([true, true, true]);
  expect(asked).toEqual(['devices', 'position']);
});

test('an iPhone asks for the position when it is first looked for', async () => {
  let isAllowed = false;
  const { position } = start<typeof import('./position')>(
    './position/index',
    {
      'expo-location': {
        requestForegroundPermissionsAsync: async () => {
          isAllowed = true;
          return { granted: true };
        },
        getLastKnownPositionAsync: async () =>
          isAllowed
            ? { coords: { latitude: 1, longitude: 2 }, timestamp: 3 }
            : Promise.reject(new Error('Not allowed')),
      },
    },
    'iphone',
  );
  const found = await position.current({ timeout: 1, maximumAge: 1 });
  expect(found).toEqual({ latitude: 1, longitude: 2, time: 3 });
});

test('secrets last as long as the installation, though the keychain outlives it', async () => {
  let now = 0;
  jest.spyOn(Date, 'now').mockImplementation(() => ++now);
  const files = new Map<string, string>();
  const keychain = new Map<string, string>();
  const packages = {
    '@react-native-async-storage/async-storage': {
      getItem: async (key: string) => files.get(key) ?? null,
      setItem: async (key: string, value: string) => files.set(key, value),
      getAllKeys: async () => [...files.keys()],
      multiRemove: async (keys: string[]) => keys.map((key) => files.delete(key)),
    },
    'expo-secure-store': {
      getItemAsync: async (key: string) => keychain.get(key) ?? null,
      setItemAsync: async (key: string, value: string) => keychain.set(key, value),
    },
  };
  const startApp = () => start<typeof import('./storage')>('./storage/index', packages).storage;

  const first = startApp();
  await Promise.all([first.ordinary.set('THEME', 'dark'), first.secret.get('OTHER'), first.secret.set('TOKEN', 'one')]);
  await first.ordinary.set('ONBOARD', 'DONE');
  await first.ordinary.clear(['ONBOARD']);
  expect([await first.ordinary.get('THEME'), await first.ordinary.get('ONBOARD')]).toEqual([null, 'DONE']);
  expect(await startApp().secret.get('TOKEN')).toBe('one');

  files.clear();
  const reinstalled = startApp();
  expect(await reinstalled.secret.get('TOKEN')).toBeNull();
  await reinstalled.secret.set('TOKEN', 'two');
  expect(await startApp().secret.get('TOKEN')).toBe('two');
});

test('a push message counts when it is tapped while the app runs or arrives in the background', async () => {
  const notification = (date: number, type: string) => ({
    date,
    request: { identifier: 'same tag', content: { data: null }, trigger: { type: 'push', payload: { type } } },
  });
  const startingTap = { notification: notification(1, 'chat') };
  const AppState = { currentState: 'active' };
  let tap: (response: object) => void = () => undefined;
  let deliver: (task: object) => Promise<void> = async () => undefined;
  const { push } = start<typeof import('./push')>('./push/index', {
    'react-native': { AppState, NativeModules: {} },
    'expo-task-manager': { defineTask: (_: string, task: typeof deliver) => (deliver = task) },
    'expo-notifications': {
      registerTaskAsync: async () => null,
      getLastNotificationResponse: () => startingTap,
      addNotificationResponseReceivedListener: (listener: typeof tap) => {
        tap = listener;
      },
    },
  });
  const opened: unknown[] = [];
  const delivered: unknown[] = [];
  push.onOpened((message) => opened.push(message));
  push.onDeliveredInBackground((message) => delivered.push(message));

  tap(startingTap);
  tap({ notification: notification(2, 'friend') });
  expect(opened).toEqual([{ data: { type: 'friend' } }]);

  await deliver({ data: { notification: null, data: { type: 'seen at once' } } });
  AppState.currentState = 'background';
  await deliver({ data: { notification: null, data: { type: 'chat' } } });
  expect(delivered).toEqual([{ data: { type: 'chat' } }]);
});

test.each([
  ['market://details?id=club', true, [], ['market://details?id=club']],
  ['mailto:admin@club.example', false, ['Invalid URL!'], ['mailto:admin@club.example']],
  ['intent://club', true, ['Invalid URL!'], []],
])('%s on a phone that can open it: %s; the golfer is told %j', async (address, canOpen, told, opened) => {
  const alerts: string[] = [];
  const asked: string[] = [];
  const Linking = {
    async openURL(url: string) {
      asked.push(url);
      if (!canOpen) throw new Error('No app for it');
    },
  };
  jest.doMock('@/native/systemAlert', () => ({ systemAlert: { show: (title: string) => alerts.push(title) } }));
  await start<typeof import('./links')>('./links/index', { 'react-native': { Linking } }).links.open(address);
  expect([alerts, asked]).toEqual([told, opened]);
});

test.each<[Situation, object, string, string[]]>([
  ['android', {}, 'token of the phone', ['system']],
  ['iphone', {}, '', ['system']],
  [
    'iphone',
    {
      FirebaseToken: {
        getToken: async (token: string) => `Firebase's for the ${token}`,
        deleteToken: async () => deleted.push('Firebase'),
      },
    },
    "Firebase's for the token of the phone",
    ['Firebase', 'system'],
  ],
])('the push token of an %s with the modules %j is "%s"', async (situation, NativeModules, token, deletions) => {
  deleted.length = 0;
  const packages = {
    'react-native': { NativeModules },
    'expo-task-manager': { defineTask: () => undefined },
    'expo-notifications': {
      registerTaskAsync: async () => null,
      getLastNotificationResponse: () => null,
      getDevicePushTokenAsync: async () => ({ data: 'token of the phone' }),
      unregisterForNotificationsAsync: async () => deleted.push('system'),
    },
  };
  const { push } = start<typeof import('./push')>('./push/index', packages, situation);
  expect(await push.token()).toBe(token);
  await push.deleteToken();
  expect(deleted).toEqual(deletions);
});
const deleted: string[] = [];

test('a phone book is read as each phone writes names, once the golfer agrees', async () => {
  const people = [
    { givenName: 'Ada', familyName: 'Lindqvist', fullName: 'Ada Lindqvist', phones: [{ number: '1' }, {}] },
    { givenName: 'Nora', fullName: 'Nora' },
  ];
  let isGranted = true;
  const packages = {
    'react-native': {
      PermissionsAndroid: { request: async () => (isGranted ? 'granted' : 'never_ask_again') },
    },
    'expo-contacts': {
      ContactField: {},
      Contact: { getAllDetails: async () => people },
      requestPermissionsAsync: async () => ({ granted: isGranted }),
    },
  };
  const reason = { title: 'Contacts', message: 'To find friends' };
  for (const [situation, nora] of [
    ['android', 'Nora'],
    ['iphone', 'Nora '],
  ] as const) {
    isGranted = true;
    const { contacts } = start<typeof import('./contacts')>('./contacts/index', packages, situation);
    expect(await contacts.read(reason)).toEqual([
      { name: 'Ada Lindqvist', numbers: ['1'] },
      { name: nora, numbers: [] },
    ]);
    isGranted = false;
    expect(await contacts.read(reason)).toBe('refused');
  }
});

test('contacts that an earlier version has kept are read, without the way in which their numbers are written', async () => {
  const old = { is_user: 1, name: 'Ada', phone: '61412345678', profile_image: '', status: 'friend', _id: 'ada' };
  const database = { getFirstAsync: async () => ({ name: 'tblContacts' }), getAllAsync: async () => [old] };
  const packages = { 'expo-sqlite': { openDatabaseAsync: async () => database } };
  const { contactsCache } = start<typeof import('./contactsCache')>('./contactsCache/index', packages);
  expect(await contactsCache.read()).toEqual([{ ...old, is_user: true, written: '' }]);
});

test('a shared picture reaches other apps as a file, a saved one the photos', async () => {
  const written: unknown[] = [];
  const saved: string[] = [];
  class File {
    uri: string;
    constructor(...path: string[]) {
      this.uri = path.join('/');
    }
    write(...content: unknown[]) {
      written.push([this.uri, ...content]);
    }
  }
  const packages = {
    'expo-file-system': { File, Paths: { cache: 'cache' } },
    'expo-media-library': { Asset: { create: async (uri: string) => saved.push(uri) } },
    'expo-sharing': { shareAsync: async (uri: string) => saved.push(`shared ${uri}`) },
  };
  const code = 'data:image/png;base64,iVBORw==';
  const android = start<typeof import('./sharing')>('./sharing/index', packages).sharing;
  await android.savePicture(code, 'QR_Code_1');
  await android.sharePicture(code, 'Scan');
  await start<typeof import('./sharing')>('./sharing/index', packages, 'iphone').sharing.savePicture(code, 'QR - Code');
  expect(written[0]).toEqual(['cache/QR_Code_1.png', 'iVBORw==', { encoding: 'base64' }]);
  expect(saved).toEqual(['cache/QR_Code_1.png', 'shared cache/picture.png', 'shared cache/QR - Code.png']);
});

/** The phone's own requests, each of which ends with `event`; gives the parts of the forms that go out. */
function phoneRequests(event: 'onload' | 'onerror' | 'ontimeout' | 'onabort'): object[] {
  const { default: PhoneForm } = jest.requireActual('react-native/Libraries/Network/FormData');
  const parts: object[] = [];
  class XMLHttpRequest {
    status = 200;
    responseText = 'saved';
    upload = { onprogress: () => {} };
    onload?: () => void;
    onerror?: () => void;
    ontimeout?: () => void;
    onabort?: () => void;
    open() {}
    setRequestHeader() {}
    send(form: { getParts(): object[] }) {
      parts.push(...form.getParts());
      this.upload.onprogress();
      this[event]?.();
    }
  }
  // As in the app, where this is added to the phone's own forms.
  jest.requireActual('expo/src/winter/FormData').installFormDataPatch(PhoneForm);
  Object.assign(globalThis, { XMLHttpRequest });
  jest.spyOn(globalThis, 'FormData').mockImplementation(() => new PhoneForm());
  return parts;
}

const upload = (body: FormData, onProgress = () => {}) =>
  start<typeof import('./uploads')>('./uploads/index', {}).uploads.send(
    'https://corvane.example',
    { method: 'POST', headers: {}, body, signal: new AbortController().signal },
    onProgress,
  );

test('a photo goes out with all that the phone needs to find it, and tells when it moves', async () => {
  const parts = phoneRequests('onload');
  // Its fields are the class's, as those of the phone's files are.
  class PhoneFile {
    get uri() {
      return 'file:///ninth.jpg';
    }
    get name() {
      return 'ninth.jpg';
    }
    get type() {
      return 'image/jpeg';
    }
  }
  const body = new FormData();
  body.append('text', 'The ninth');
  body.append('files', new PhoneFile() as unknown as Blob);
  const onProgress = jest.fn();
  const answer = await upload(body, onProgress);
  expect([answer.ok, await answer.text(), onProgress.mock.calls.length]).toEqual([true, 'saved', 1]);
  expect(parts).toMatchObject([
    { fieldName: 'text', string: 'The ninth' },
    { fieldName: 'files', uri: 'file:///ninth.jpg', headers: { 'content-type': 'image/jpeg' } },
  ]);
});

test.each(['onerror', 'ontimeout', 'onabort'] as const)(
  'a photo whose request ends with %s has failed',
  async (event) => {
    phoneRequests(event);
    await expect(upload(new FormData())).rejects.toThrow('broken off');
  },
  5000,
);
