/*
 * Tries the sandbox's services over real connections: signed course requests, the handicap
 * service's login and delayed access, and the realtime sockets. The lengths of the holes are
 * checked in the world itself. Each test starts and closes its own sandbox, and those that depend
 * on time replace `Date.now`.
 */
import { io } from 'socket.io-client';
import { openSession, type Sandbox, startSandbox } from './index';
import { serviceAccount } from './world/handicaps';

/**
 * Set before each test, so the helpers read it only when called. The table of `test.each` is built
 * earlier and can't use it.
 */
let sandbox: Sandbox;
beforeEach(async () => {
  sandbox = await startSandbox();
});
afterEach(async () => {
  // Brings the real clock back, so that a mocked time doesn't reach the next test.
  jest.restoreAllMocks();
  await sandbox.close();
});

describe('the course data service', () => {
  // 13:45:01 with an offset of one hour is 12:45:01 UTC: 59 seconds before the mocked 12:46:00,
  // but almost 61 minutes before 13:46:00, which is refused as too far off.
  const time = '240315134501+0100+0100+01:00';
  // Belongs to `CourseDetails` at exactly the time above; a change to either needs a new
  // signature.
  const signature = 'cmr0W7z8eyInCveoAJ9hhcX3KQmb4y4LLgZ_JHXSLrM';
  const path = (operation: string, itsSignature = signature, itsTime = time) =>
    `${operation}/sandbox-course-key/1.1/2.0/HmacSHA256/${itsSignature}/${itsTime}/JSON`;
  const ask = async (signedPath: string) => {
    const body = JSON.stringify({ id_course: 'SBX000000001', detailLevel: '2' });
    const headers = { 'content-type': 'application/json' };
    const response = await fetch(`${sandbox.address}/igolf/${signedPath}`, { method: 'POST', headers, body });
    // A `status` in the body would replace the HTTP one, as it is spread later.
    return { status: response.status, ...(await response.json()) };
  };

  test('answers a request that is signed as agreed', async () => {
    jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2024-03-15T12:46:00Z'));
    expect(await ask(path('CourseDetails'))).toMatchObject({
      status: 200,
      courseName: 'Alder Hollow Golf Course',
      layoutHoles: 18,
    });
  });

  // Each case spoils one thing. `replace` changes the first match only, so the seconds go from 01
  // to 02 and the offsets stay.
  test.each([
    ['another operation', path('CourseTeeDetails'), '2024-03-15T12:46:00Z', /signature/],
    ['another time', path('CourseDetails', signature, time.replace('01+', '02+')), '2024-03-15T12:46:00Z', /signature/],
    ['an encoded time', path('CourseDetails', signature, encodeURIComponent(time)), '2024-03-15T12:46:00Z', /pattern/],
    ['an old time', path('CourseDetails'), '2024-03-15T13:46:00Z', /too far/],
  ])('refuses %s', async (_, signedPath, now, message) => {
    jest.spyOn(Date, 'now').mockReturnValue(Date.parse(now));
    expect(await ask(signedPath)).toMatchObject({ status: 403, message: expect.stringMatching(message) });
  });
});

test('every hole is as long as its tees and its green lie apart', () => {
  // One scale serves both axes: longitude isn't shortened with latitude, so the courses must be
  // laid out the same way.
  const metresPerDegree = 111_320;
  expect(sandbox.world.courses).toHaveLength(10);
  for (const { holes } of sandbox.world.courses) {
    // Sorted, the indexes must run from 1 to the number of holes, without gaps or repeats. `map`
    // has made a new array, so sorting leaves the world's holes in order.
    expect(holes.map(({ strokeIndex }) => strokeIndex).sort((a, b) => a - b)).toEqual(
      holes.map((_, index) => index + 1),
    );
    for (const { green, tees } of holes) {
      for (const { latitude, longitude, yards } of tees) {
        const north = (green.latitude - latitude) * metresPerDegree;
        const east = (green.longitude - longitude) * metresPerDegree;
        // A precision of 0 allows less than half a yard of difference: 111.32 metres are 121.74
        // yards and pass for 122.
        expect(Math.hypot(north, east) / 0.9144).toBeCloseTo(yards, 0);
      }
    }
  }
});

test('the handicap service grants access some time after the app has asked for it', async () => {
  let token = '';
  const ask = async (path: string, body?: object) => {
    const response = await fetch(`${sandbox.address}/ghin/v1/${path}`, {
      method: body ? 'POST' : 'GET',
      headers: { 'content-type': 'application/json', ...(token ? { authorization: `Bearer ${token}` } : {}) },
      body: JSON.stringify(body),
    });
    return { status: response.status, ...(await response.json()) };
  };
  const access = async () => (await ask('users/accesses.json?golfer_ids=1000001')).golfers[0]?.user_access.gpa_status;
  const request = 'users/golfers/1000001/request_golfer_product_access.json';

  expect(await ask('golfers/search.json?per_page=5&page=1&golfer_id=1000001')).toMatchObject({ status: 401 });
  // The parentheses make this an assignment to the outer `token`, which `ask` sends from here on.
  ({ token } = await ask('users/login.json', { user: { ...serviceAccount, remember_me: true } }));
  expect(await access()).toBeUndefined();
  expect(await ask(request, { email: 'someone@else.example' })).toMatchObject({
    errors: { golfer: [expect.any(String)] },
  });
  await ask(request, { email: 'nora@golfers.example.com' });
  expect(await access()).toBe('pending');
  // The argument is worked out before the mock gets its value, so the clock stands one minute
  // after the real present.
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_000);
  expect(await access()).toBe('approved');
});

test('the realtime endpoint lets sessions in, situations in the address or not, and reaches their golfer', async () => {
  const { regular } = sandbox.world;
  const connect = (token: string, platform: string, situations = '') =>
    io(sandbox.address + situations, {
      transports: ['websocket'],
      forceNew: true,
      reconnection: false,
      auth: { 'x-access-token': token },
      extraHeaders: { platform },
    });
  const { token } = openSession(sandbox.world, regular);
  // Settles only on a refusal; a socket that is let in would leave the test to time out.
  const refusal = (socket: ReturnType<typeof connect>) =>
    new Promise((resolve) => socket.on('connect_error', ({ message }) => resolve(message)));
  expect(await refusal(connect('other', 'ios'))).toMatch('no session');
  expect(await refusal(connect(token, 'web'))).toMatch('"platform"');

  const event = `${regular.profile._id}notification`;
  // The client takes a path in the address as a namespace, so the second socket asks for another
  // one than the first.
  const sockets = [connect(token, 'ios'), connect(token, 'android', '/~late%40user')];
  await Promise.all(sockets.map((socket) => new Promise<void>((resolve) => socket.on('connect', resolve))));
  // Listeners must be in place before `tell`, since an event that finds none is lost.
  const received = Promise.all(sockets.map((socket) => new Promise((resolve) => socket.on(event, resolve))));
  sandbox.tell(regular.profile._id, event, { new: 1 });
  expect(await received).toEqual([{ new: 1 }, { new: 1 }]);
});
