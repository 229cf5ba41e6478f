/*
 * Runs the profile's requests through a real store against the sandbox server, and checks what
 * ends up in the store, on the server and in the toasts. Most tests sign a golfer in, dispatch a
 * request, wait for the status text that ends it and then read the profile. Where the order or the
 * loss of answers matters, `fetch` is replaced for the test. The handicap cases at the end need
 * neither store nor server, as `handicapSteps` only computes a list of actions from its arguments.
 */
import { phone } from '@sandbox/phone';
import { openSession } from '@sandbox/server';
import { sandboxForTests, signedInStore, toasts, untilEnded, untilStatus } from '@sandbox/testing';
import { act, waitFor } from '@testing-library/react-native';
import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { run } from '@/core/run';
import type { UserProfile } from '@/core/UserProfile';
import { golfView } from '@/native/golfView';
import { createStore } from '@/store';
import { ask } from '@/store/appStore';
import { handicapSteps } from '@/store/profile/handicapSteps';
import { profileActions } from '@/store/profile/slice';
import { followStatus } from '@/store/statuses';

const sandbox = sandboxForTests();

test('a profile brings its theme and the address of the course data service', async () => {
  const { regular } = sandbox.current.world;
  regular.profile.theme = 'light';
  expect(AppConfig.BASE_URL_GOLF).toBe(`${sandbox.current.address}/igolf`);
  const { store } = await signedInStore(sandbox);
  // The theme reaches the phone's storage asynchronously, so it is read again and again until it
  // is there.
  await waitFor(async () => expect(await LocalStorageService.getItem('THEME')).toBe('light'));
  expect([run.get('theme'), store.getState().ProfileReducer.theme]).toEqual(['light', 'light']);
  const address = store.getState().ProfileReducer.profileDetails?.data.controls?.['igolf-end-point'];
  expect(address).toMatch(/^U2FsdGVkX1/);
  // The native view gets the address just as the profile carries it, while `run` and `AppConfig`
  // hold it in readable form.
  expect(phone.golfViewAddress).toBe(address);
  expect(run.get('ADMIN_URL_GOLF')).toBe(`${sandbox.current.address}/igolf`);
  expect(AppConfig.BASE_URL_GOLF).toBe(`${sandbox.current.address}/igolf`);
});

test('of two fetches only the later answer counts', async () => {
  const { store } = await signedInStore(sandbox);
  const seen: string[] = [];
  followStatus(store, 'test', 'ProfileReducer', (status) => seen.push(status));
  const answers: ((response: Response) => void)[] = [];
  // Each call to `fetch` stays open until the test resolves it, which lets the second request be
  // answered before the first.
  jest.spyOn(globalThis, 'fetch').mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  store.dispatch(profileActions.profiledetailsRequest());
  store.dispatch(profileActions.profiledetailsRequest());
  await waitFor(() => expect(answers).toHaveLength(2));
  answers[1]?.(Response.json({ type: 'success', data: { first_name: 'Second' } }));
  await untilStatus(store, 'ProfileReducer', 'Profile/profiledetailsSuccess');
  answers[0]?.(Response.json({ type: 'success', data: { first_name: 'First' } }));
  // One turn of the event loop lets the late first answer run its course; checked at once, the
  // name would be "Second" even if that answer still replaced it.
  await new Promise(setImmediate);
  expect(store.getState().ProfileReducer.profileDetails?.data.first_name).toBe('Second');
  // Two requests were dispatched, yet one request and one success are seen: the second request
  // leaves the status text as it is, and the outdated answer adds none.
  expect(seen).toEqual(['Profile/profiledetailsRequest', 'Profile/profiledetailsSuccess']);
});

test('a start whose profile can not be taken over still ends', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  // The server answers properly here, and the failure comes only while the app takes the profile
  // over. It must still end the request, or the store would stay loading and the start would never
  // finish.
  jest.spyOn(golfView, 'setIGolfBaseURL').mockImplementation(() => {
    throw new TypeError('The module is of an older app');
  });
  const { token } = openSession(sandbox.current.world, sandbox.current.world.regular);
  const store = createStore();
  store.dispatch(profileActions.profiledetailsRequest({ token }));
  await untilStatus(store, 'ProfileReducer', 'Profile/profiledetailsFailure');
  expect(store.getState().AuthReducer.isLoading).toBe(false);
});

describe('when the server fails', () => {
  test('a golfer whose profile is here keeps it and stays signed in', async () => {
    const { store, token } = await signedInStore(sandbox);
    for (const situation of ['broken', 'html', 'empty', 'incomplete', 'odd']) {
      sandbox.play(situation);
      for (const request of [profileActions.profiledetailsRequest(), profileActions.updateProfileRequest({})]) {
        store.dispatch(request);
        // From the second round on, the status left by the round before ends in "Failure" too. The
        // wait is still for the new request, because its dispatch has already put its own status
        // in place.
        await waitFor(() => expect(store.getState().ProfileReducer.status).toMatch(/Failure$/));
        expect(store.getState().ProfileReducer.profileDetails?.data).toMatchObject({ first_name: 'Miles' });
      }
      expect(store.getState().AuthReducer.getTokenResponse).toBe(token);
    }
    sandbox.play('');
    store.dispatch(profileActions.profiledetailsRequest());
    await untilStatus(store, 'ProfileReducer', 'Profile/profiledetailsSuccess');
  });
});

describe('a profile update', () => {
  const form = (fields: Record<string, string>) => {
    const filled = new FormData();
    for (const [name, value] of Object.entries(fields)) filled.append(name, value);
    return filled;
  };

  // Each row has an update and the toast it should lead to; null stands for no toast. The updates
  // come in the three shapes of `ProfileUpdate`: a bare form, a form under `datas`, and plain
  // fields.
  test.each([
    ['a form', form({ first_name: 'Mo' }), /profile/],
    ['fields of the account screen', { first_name: 'Mo', isForAccount: true }, /account/],
    ['club distances', { datas: form({ first_name: 'Mo' }), isClubDistance: true }, /^Clubs distances are updated/],
    ['a quiet form', { datas: form({ first_name: 'Mo' }), isDisplayToast: false }, null],
    ['a push token', { first_name: 'Mo', fcm_token_android: 'token', isDisplayToast: false }, null],
  ])('with %s is saved, and tells the golfer what it should', async (_, payload, told) => {
    const { store } = await signedInStore(sandbox);
    // Timers are faked only after the sign-in, and the three that stay real keep promises and the
    // exchange with the sandbox going. Only then can the update succeed while the toast's delay
    // stands still.
    jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
    store.dispatch(profileActions.updateProfileRequest(payload));
    await untilStatus(store, 'ProfileReducer', 'Profile/updateProfileSuccess');
    // The toast isn't shown together with the success but follows within the next 500 ms.
    expect(toasts()).toEqual([]);
    await act(() => jest.advanceTimersByTimeAsync(500));
    expect(toasts()).toEqual(told ? [expect.stringMatching(told)] : []);
    jest.useRealTimers();
    expect(store.getState().ProfileReducer.profileDetails?.data).toMatchObject({ first_name: 'Mo' });
    const update = sandbox.current.requests.find(({ path }) => path === '/api/user/update-profile');
    // `isForAccount` only tells the app how to treat the update, so it must not travel to the
    // server as a field of the profile.
    expect(update?.body).not.toHaveProperty('isForAccount');
  });

  test('of the app itself stores the profile and leaves other updates alone', async () => {
    const { store } = await signedInStore(sandbox);
    const seen: string[] = [];
    // Only statuses with "update" in them are collected, so those of `saveFields` don't count
    // here.
    followStatus(store, 'test', 'ProfileReducer', (status) => /update/.test(status) && seen.push(status));
    store.dispatch(profileActions.updateProfileRequest({ datas: form({ first_name: 'Mo' }), isDisplayToast: false }));
    store.dispatch(profileActions.saveFieldsRequest({ last_name: 'Ade' }));
    // Both requests run at once and either answer may come last, so neither may wipe out the name
    // that the other has saved.
    await waitFor(() =>
      expect(store.getState().ProfileReducer.profileDetails?.data).toMatchObject({
        first_name: 'Mo',
        last_name: 'Ade',
      }),
    );
    await untilEnded(store, profileActions.updateProfileRequest.type);
    expect(seen).toEqual(['Profile/updateProfileRequest', 'Profile/updateProfileSuccess']);
  });

  test('that takes back the one before it counts, though an equal one is still under way', async () => {
    await signedInStore(sandbox);
    const names = ['Mo', 'Al', 'Mo'];
    // All three go out without waiting for one another. Were the third dropped as a repeat of the
    // first, "Al" could be the last name to arrive and would stay.
    await Promise.all(names.map((first_name) => ask(profileActions.updateProfileRequest({ first_name }))));
    // They arrive in any order; what may have been undone goes out once more.
    await waitFor(() => expect(sandbox.current.world.regular.profile.first_name).toBe('Mo'));
  });

  test('whose answer was lost shows what arrived all the same', async () => {
    const { store } = await signedInStore(sandbox);
    // The real `fetch` is taken before the spy replaces it; otherwise the replacement would call
    // itself without end.
    const { fetch } = globalThis;
    jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
      const answer = await fetch(address, options);
      // The update has reached the server by now and only its answer is thrown away, with the kind
      // of error `fetch` gives when a connection breaks. Other addresses keep their answers.
      if (String(address).endsWith('update-profile')) throw new TypeError('lost');
      return answer;
    });
    const { answer } = await ask(profileActions.updateProfileRequest({ first_name: 'Mo' }));
    expect(answer).toBeUndefined();
    await waitFor(() =>
      expect(store.getState().ProfileReducer.profileDetails?.data).toMatchObject({ first_name: 'Mo' }),
    );
  });

  test('that is refused keeps the reason and the profile', async () => {
    const { store } = await signedInStore(sandbox);
    sandbox.play('refuse');
    store.dispatch(profileActions.updateProfileRequest({ first_name: 'Mo' }));
    const { error, profileDetails } = await untilStatus(store, 'ProfileReducer', 'Profile/updateProfileFailure');
    expect(error).toMatchObject({ type: 'error' });
    expect(profileDetails?.data).toMatchObject({ first_name: 'Miles' });
    expect(toasts()).toEqual(['The sandbox refuses this request.']);
  });
});

describe('the handicap service', () => {
  // A fixed time is passed to `handicapSteps`, so the hours since the sign-in don't depend on when
  // the test runs.
  const now = Date.parse('2026-06-01T12:00:00Z');
  const hoursAgo = (hours: number) => now - hours * 3_600_000;
  const profile = (details: UserProfile['usga_details'], usga_settings = 'yes') => ({
    controls: { usga_settings },
    usga_details: details,
  });
  const linked = { email: 'miles@golfers.example.com', ghin: '1000002' };

  // Whole hours count: 6.99 hours are rounded down to 6, which isn't more than 6, so the session
  // holds; 7 hours ask for a sign-in. Where a connected golfer needs both steps, the sign-in has
  // to come before the handicap.
  test.each([
    ['switched off', profile(linked, 'no'), null, []],
    ['no link, first start', profile({}), null, ['Usga/loginRequest onlyLogin']],
    ['link asked for', profile(linked), hoursAgo(7), ['Usga/loginRequest data']],
    ['link asked for, session still good', profile(linked), hoursAgo(6.99), []],
    ['connected', profile({ ...linked, is_connected: true }), hoursAgo(1), ['Usga/syncHDCPRequest ghin']],
    [
      'connected, session run out',
      profile({ ...linked, is_connected: true }),
      hoursAgo(7),
      ['Usga/loginRequest onlyLogin', 'Usga/syncHDCPRequest ghin'],
    ],
    ['no profile', undefined, null, []],
  ])('%s', (_, golfer, loginTime, expected) => {
    const steps = handicapSteps(golfer, loginTime, now) as { type: string; payload?: object }[];
    // Names each step by its type and the first of these fields at the top of its payload: "data"
    // for a sign-in that also links, "onlyLogin" for a plain one, "ghin" for fetching the
    // handicap.
    const named = steps.map(({ type, payload = {} }) => {
      return `${type} ${['data', 'onlyLogin', 'ghin'].find((field) => field in payload)}`;
    });
    expect(named).toEqual(expected);
  });
});
