/*
 * Drives the handicap workers through a real store against the sandbox's servers and checks what
 * golfers end up with: the status of the Usga slice, the alerts on the sandbox phone, the stored
 * profile and the requests sent. Most cases sign a golfer in, wait for the app's own token from
 * the handicap service, then dispatch one request and wait for the status that ends it. Failures
 * come either from situations played by the sandbox or from a replaced fetch that changes a single
 * answer. The sandbox's world is shared state, and tests change its handicap records to decide
 * whether access has been granted.
 */
import { phone } from '@sandbox/phone';
import { testRequests } from '@sandbox/requestCases';
import { sandboxForTests, signedInStore, untilEnded, untilStatus } from '@sandbox/testing';
import { waitFor } from '@testing-library/react-native';
import { NO_ANSWER } from '@/api/answers';
import { run } from '@/core/run';
import type { Store } from '@/store';
import { authActions } from '@/store/auth/slice';
import { masterActions } from '@/store/master/slice';
import { profileActions } from '@/store/profile/slice';
import { followStatus } from '@/store/statuses';
import { today, usgaActions } from '@/store/usga/slice';

testRequests('UsgaReducer', {
  'posting a round': ({ regular: { rounds } }) => ({
    request: usgaActions.syncRoundRequest(rounds[0]?._id ?? ''),
    sends: 'POST usga/sync',
    body: { roundId: rounds[0]?._id },
    stores: { syncRound: expect.objectContaining({ type: 'success' }) },
  }),
});

const sandbox = sandboxForTests();
const nora = { email: 'nora@golfers.example.com', ghin: '1000001' };
const alerts = () => phone.alerts.map(({ title, message }) => title + message);
const linkOf = (store: Store) => store.getState().ProfileReducer.profileDetails?.data.usga_details;

/** Signs a golfer in and waits until the app itself has signed in at the handicap service. */
async function connectedStore(golfer = sandbox.current.world.regular) {
  // The token has to be there before a test goes on: a refresh without one returns without putting
  // any status, so a test waiting for its end would hang.
  const { store } = await signedInStore(sandbox, golfer);
  await waitFor(() => expect(store.getState().UsgaReducer.usgaToken).toEqual(expect.any(String)));
  return store;
}

function ask(store: Store, request: Parameters<Store['dispatch']>[0], status = 'Usga/loginSuccess') {
  // The wait starts before the dispatch, so that a status reached at once is not missed.
  const answered = untilStatus(store, 'UsgaReducer', status);
  store.dispatch(request);
  return answered;
}

test('a golfer asks for the link, accepts it by e-mail and is linked', async () => {
  const store = await connectedStore(sandbox.current.world.newcomer);
  // Fakes setTimeout, so that the test can jump over the 1.5 seconds by which the alert is
  // delayed. The functions listed stay real, since promises and requests need them to go on.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'Date'] });
  await ask(store, usgaActions.loginRequest({ data: { ...nora, isApprove: false } }));
  // Already set when the status arrives, because the worker sets it before it puts loginSuccess.
  expect(run.get('closeUSGA')).toBe(true);
  jest.advanceTimersByTime(1500);
  jest.useRealTimers();
  expect(alerts()).toEqual(['Request has been sent!']);
  // Asking for access stores the address and ID with is_connected false; linking later turns it to
  // true.
  await waitFor(() => expect(linkOf(store)).toMatchObject({ ...nora, is_connected: false }));

  const accepted = usgaActions.loginRequest({ data: { ...nora, isApprove: true } });
  // The service knows the golfer but has no approval yet, so isApprove leads to an alert and a
  // failure instead of a second request for access.
  await ask(store, accepted, 'Usga/loginFailure');
  expect(alerts().at(-1)).toMatch(/^USGA®You have not accepted the invitation yet/);

  // Lets the access of each record begin in the past, after which the service answers "approved"
  // and the same action links the golfer.
  for (const record of sandbox.current.world.handicaps) record.accessFrom = 0;
  await ask(store, accepted);
  // The service's own letter is kept in usga_details, while the profile's gender below is the word
  // made from it: "F" becomes "female".
  await waitFor(() => expect(linkOf(store)).toMatchObject({ ...nora, is_connected: true, gender: 'F' }));
  expect(store.getState().ProfileReducer.profileDetails?.data).toMatchObject({
    handicap: 24.9,
    handicap_display: '24.9',
    gender: 'female',
    ghinNumber: nora.ghin,
    has_handicap: true,
  });
});

// An empty list with status 200 is told as a 404, but not to a golfer who asked for nothing; a 500
// is told as trouble at the service. The first two differ only in who started the check.
test.each([
  ['is not found', { isApprove: true }, 200, [expect.stringMatching(/^The requested USGA® resource could not be/)]],
  ['is not found by the check at a start', { fromLogin: true }, 200, []],
  ['can not be fetched', { isApprove: true }, 500, [expect.stringMatching(/^There is an issue with the USGA®/)]],
])('a golfer who grants access but whose record %s is not linked', async (_, reason, status, told) => {
  const store = await connectedStore(sandbox.current.world.newcomer);
  for (const record of sandbox.current.world.handicaps) record.accessFrom = 0;
  const { fetch } = globalThis;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    if (String(address).includes('golfers/search')) return new Response('{"golfers":[]}', { status });
    return fetch(address, options);
  });
  const statuses: string[] = [];
  followStatus(store, 'test', 'UsgaReducer', (reached) => statuses.push(reached));
  store.dispatch(usgaActions.loginRequest({ data: { ...nora, ...reason } }));
  // Waits for the worker to end and not just for the first failure, so that a second loginFailure
  // would show up in the list below. Linking puts the ending itself, and its callers must not add
  // another.
  await untilEnded(store, usgaActions.loginRequest.type);
  expect(statuses).toEqual(['Usga/loginRequest', 'Usga/loginFailure']);
  expect(alerts()).toEqual(told);
});

// The service grants access and finds the golfer, but the app server does not store the result.
// Linking counts as done only once the profile is saved, so both cases must end in loginFailure.
test.each([
  ['refuse', 'The sandbox refuses this request.'],
  ['cut', NO_ANSWER],
])('a golfer whose profile can not take the handicap (%s) is not linked, and told so', async (situation, told) => {
  const store = await connectedStore(sandbox.current.world.newcomer);
  for (const record of sandbox.current.world.handicaps) record.accessFrom = 0;
  sandbox.play(`${situation}@user/update-profile`);
  await ask(store, usgaActions.loginRequest({ data: { ...nora, isApprove: true } }), 'Usga/loginFailure');
  expect(alerts()).toEqual([told]);
});

test('the check at a start never asks a golfer for access', async () => {
  const store = await connectedStore(sandbox.current.world.newcomer);
  // Access has not been granted here, so without fromLogin the same data would send a request to
  // the golfer.
  await ask(store, usgaActions.loginRequest({ data: { ...nora, fromLogin: true } }), 'Usga/loginFailure');
  expect(sandbox.current.requests.filter(({ path }) => path.includes('request_golfer'))).toEqual([]);
  expect(alerts()).toEqual([]);
});

test('a wrong e-mail address is refused in the words of the service', async () => {
  const store = await connectedStore(sandbox.current.world.newcomer);
  // The slashes in the ID check the encoding. Put into the path as it stands, "10/../01" would be
  // resolved to the address of golfer "01"; encoded, it stays one segment.
  const link = { email: 'someone@else.example', ghin: '10/../01' };
  await ask(store, usgaActions.loginRequest({ data: link }), 'Usga/loginFailure');
  await waitFor(() => expect(alerts()).toEqual(['No golfer has this handicap ID and e-mail address.']));
  expect(sandbox.current.requests.at(-1)?.path).toContain('/users/golfers/10%2F..%2F01/request_golfer');
});

// The link is asked of the handicap service itself and the round goes through the app server, yet
// both must tell the same thing, and once.
test.each([
  ['asks for the link', usgaActions.loginRequest({ data: nora }), 'Usga/loginFailure'],
  ['posts a round', usgaActions.syncRoundRequest('1'), 'Usga/syncRoundFailure'],
])('a golfer who %s is told when the connection breaks off', async (_, request, status) => {
  const store = await connectedStore(sandbox.current.world.newcomer);
  sandbox.play('cut+cut@ghin');
  await ask(store, request, status);
  expect(alerts()).toEqual([NO_ANSWER]);
});

test('a handicap is brought up to date once a day, and whenever it is forced', async () => {
  const store = await connectedStore();
  const [record] = sandbox.current.world.handicaps;
  const refresh = { ghin: record?.ghin ?? '', email: 'miles@golfers.example.com' };
  // Counts the searches sent so far, which is how the test tells a refresh that ran from one that
  // was skipped.
  const searches = () => sandbox.current.requests.filter(({ path }) => path.includes('golfers/search')).length;
  // A handicap better than zero is a negative number shown with a plus. Value and display text are
  // stored side by side, so neither may be derived from the other.
  Object.assign(record ?? {}, { hi_value: -1.2, hi_display: '+1.2' });
  const { syncHDCP } = await ask(store, usgaActions.syncHDCPRequest(refresh), 'Usga/syncHDCPSuccess');
  expect(syncHDCP).toBe(today());
  await waitFor(() =>
    expect(store.getState().ProfileReducer.profileDetails?.data).toMatchObject({
      handicap: -1.2,
      handicap_display: '+1.2',
    }),
  );

  // The day is already noted, so this one returns without a search. The forced one after it brings
  // the count to 2, not 3.
  store.dispatch(usgaActions.syncHDCPRequest(refresh));
  await ask(store, usgaActions.syncHDCPRequest({ ...refresh, forceUpdate: true }), 'Usga/syncHDCPSuccess');
  expect(searches()).toBe(2);

  // The other way round from the linking test: here the date is faked and setTimeout stays real,
  // so that requests run as usual while today() gives another day.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'setTimeout', 'clearTimeout'] });
  const nextMonth = new Date();
  nextMonth.setMonth(nextMonth.getMonth() + 1);
  jest.setSystemTime(nextMonth);
  await ask(store, usgaActions.syncHDCPRequest(refresh), 'Usga/syncHDCPSuccess');
  jest.useRealTimers();
  expect(searches()).toBe(3);
});

// The session changes once while the search is under way and once while the profile is being
// saved, the two points at which a refresh waits for a server.
test.each(['golfers/search', 'user/update-profile'])(
  'a refresh whose golfer signs out before the answer of %s leaves the next one alone',
  async (request) => {
    const store = await connectedStore();
    const { world } = sandbox.current;
    const { fetch } = globalThis;
    jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
      const answer = await fetch(address, options);
      // Dispatched after the server has answered but before the worker gets the answer, so the
      // worker resumes in a session that is no longer its own.
      if (String(address).includes(request)) store.dispatch(authActions.getTokenSuccess('session of another golfer'));
      return answer;
    });
    const { syncHDCP } = store.getState().UsgaReducer;
    store.dispatch(
      usgaActions.syncHDCPRequest({ ghin: '1000002', email: 'miles@golfers.example.com', forceUpdate: true }),
    );
    await untilEnded(store, usgaActions.syncHDCPRequest.type);
    // The status still names the request, since the worker puts neither success nor failure, and
    // the day of the last refresh is as it was.
    expect(store.getState().UsgaReducer).toMatchObject({ status: 'Usga/syncHDCPRequest', syncHDCP });
    expect(world.newcomer.profile.usga_details).toBeNull();
  },
);

// A 401 sets the sign-in time 400 minutes back; other failures leave it untouched, which is null
// at a first sign-in.
test.each([
  ['unauthorised', /^We are having trouble connecting to the USGA®/, 400],
  ['broken', /^There is an issue with the USGA® server/, null],
])(
  'a sign-in at the service that ends in "%s" is told, and tried again in time',
  async (situation, told, minutesAgo) => {
    sandbox.play(`${situation}@ghin`);
    const { store } = await signedInStore(sandbox);
    await waitFor(() => expect(store.getState().UsgaReducer.status).toBe('Usga/loginFailure'));
    expect(alerts()).toEqual([expect.stringMatching(told)]);
    const { loginTime } = store.getState().UsgaReducer;
    if (minutesAgo === null) expect(loginTime).toBeNull();
    else expect((Date.now() - (loginTime ?? 0)) / 60_000).toBeCloseTo(minutesAgo, 0);
  },
);

test('a web page in place of the answer to a request for access is no success', async () => {
  const store = await connectedStore(sandbox.current.world.newcomer);
  const { fetch } = globalThis;
  // Status 200 with HTML, so that the status alone would pass for success.
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    return String(address).includes('request_golfer') ? new Response('<p>Welcome</p>') : fetch(address, options);
  });
  await ask(store, usgaActions.loginRequest({ data: { ...nora, isApprove: false } }), 'Usga/loginFailure');
  // Nothing may be noted as asked for: the sheet's flag stays false and the profile has no link.
  expect([run.get('closeUSGA'), linkOf(store)]).toEqual([false, null]);
  await waitFor(() => expect(alerts()).toEqual(['Please connect with internet!']));
});

test('golfers hear of the same failure of what they did not ask for once in twenty minutes', async () => {
  const store = await connectedStore();
  sandbox.play('broken@ghin');
  // Not forced, because a forced refresh tells of each failure and would bypass the quiet time.
  const refresh = { ghin: '1000002', email: 'miles@golfers.example.com', forceUpdate: false };
  const fail = async () => {
    await ask(store, usgaActions.syncHDCPRequest(refresh), 'Usga/syncHDCPFailure');
    // Moves the status away from syncHDCPFailure, so that the next round waits for a failure of
    // its own.
    store.dispatch(usgaActions.usgaTokenSuccess('token'));
  };
  // Clears the day of the last refresh; had one succeeded today, the refreshes below would be
  // skipped before they could fail.
  store.dispatch(usgaActions.syncHDCPFailure(null));
  store.dispatch(usgaActions.usgaTokenSuccess('token'));
  await fail();
  await fail();
  const earlier = alerts().length;
  expect(earlier).toBe(1);
  const now = Date.now();
  // Exactly twenty minutes on is enough, as the worker stays quiet only while less than that has
  // passed since the alert.
  jest.spyOn(Date, 'now').mockReturnValue(now + 20 * 60_000);
  await fail();
  expect(alerts()).toHaveLength(2);
});

test('a posted round says so when it is opened again, and can not be posted twice', async () => {
  const store = await connectedStore();
  const id = sandbox.current.world.regular.rounds[0]?._id ?? '';
  await ask(store, usgaActions.syncRoundRequest(id), 'Usga/syncRoundSuccess');
  const opened = untilStatus(store, 'MasterReducer', 'Master/roundDetailsSuccess');
  store.dispatch(masterActions.roundDetailsRequest(id));
  expect((await opened).roundDetails?.data).toMatchObject({ hdcp_sync: true, usga_sync: { status: 'Validated' } });
  await untilStatus(store, 'ProfileReducer', profileActions.profiledetailsSuccess.type);
  // The app does not hold the second post back itself; the app server refuses it, and its words
  // are what the golfer reads.
  await ask(store, usgaActions.syncRoundRequest(id), 'Usga/syncRoundFailure');
  await waitFor(() => expect(alerts()).toEqual(['This round has been posted already.']));
});
