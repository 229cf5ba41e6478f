/*
 * Follows a golfer's session from the first check at the start through signing up or in to signing
 * out, deleting the account and losing the session to a 401 or a 503. A test arranges the phone,
 * the stored values or the server's answer, takes a store, dispatches an action as a screen would,
 * and waits for the status or the end of that request. It then compares the slices, the phone's
 * storage, the toasts and the requests that reached the sandbox. All tests share one sandbox,
 * whose current world has to be looked up anew in each test.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { phone } from '@sandbox/phone';
import { openSession } from '@sandbox/server';
import { sandboxForTests, signedInStore, toasts, untilEnded, untilStatus } from '@sandbox/testing';
import { waitFor } from '@testing-library/react-native';
import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { run } from '@/core/run';
import { storedToken } from '@/core/storedSession';
import { createStore, type Store } from '@/store';
import { authActions } from '@/store/auth/slice';
import { friendsActions } from '@/store/friends/slice';
import { masterActions } from '@/store/master/slice';
import { createPendingList } from '@/store/pending/pendingList';
import { profileActions } from '@/store/profile/slice';

const sandbox = sandboxForTests();

/**
 * Leaves out keys without a value, so that an empty object means that none of these seven is
 * stored, and toEqual also catches a key that should be gone.
 */
const storedValues = async () => {
  const keys = [
    'TOKEN',
    'ONBOARD',
    'STAY_SINED',
    'THEME',
    'REVIEW_GIVEN',
    'BIOMETRIC_VERIFY',
    'BIOMETRIC_GOLFER',
  ] as const;
  const values = await Promise.all(keys.map(async (key) => [key, await LocalStorageService.getItem(AppConfig[key])]));
  return Object.fromEntries(values.filter(([, value]) => value !== undefined));
};

/**
 * Takes the keys as they are, while storedValues looks them up in AppConfig. Comparing the two
 * works as long as each AppConfig value used here equals its own name.
 */
async function store(values: Record<string, string>) {
  for (const [key, value] of Object.entries(values)) await LocalStorageService.setItem(key, value);
}

const signOutAndWait = async (signedIn: Store) => {
  // The watch begins before the dispatch, here and in the tests below, so that a status that comes
  // quickly isn't missed.
  const done = untilStatus(signedIn, 'AuthReducer', 'Auth/logoutSuccess');
  signedIn.dispatch(authActions.logoutRequest());
  await done;
};

describe('the check of the stored session', () => {
  // Each row gives the stored values, the closing status, the theme and firstTimeBiometric.
  // "sepia" falls back to dark, a token that is the text "null" counts as none, and only the value
  // that can't be parsed ends in a Failure.
  test.each([
    ['nothing stored', {}, 'Auth/getTokenSuccess', 'dark', true],
    ['a theme of an earlier run', { THEME: 'light', BIOMETRIC_VERIFY: 'Yes' }, 'Auth/getTokenSuccess', 'light', false],
    ['a theme that is none', { THEME: 'sepia' }, 'Auth/getTokenSuccess', 'dark', true],
    ['a session that says null', { TOKEN: '{"token":"null"}' }, 'Auth/getTokenSuccess', 'dark', true],
    ['a session that is no JSON', { TOKEN: 'not JSON' }, 'Auth/getTokenFailure', 'dark', true],
  ])('with %s shows the way in', async (_, values, status, theme, firstTimeBiometric) => {
    await store(values);
    const started = createStore();
    const done = untilStatus(started, 'AuthReducer', status);
    started.dispatch(authActions.getTokenRequest());
    // The watch resolves with the slice as it is at that status, so the fields can be checked
    // without reading the state again.
    expect(await done).toMatchObject({ isLoading: false, getTokenResponse: null, firstTimeBiometric });
    expect(run.get('theme')).toBe(theme);
    // The theme is held twice, in the run values and in the profile slice, and both have to agree
    // after the check.
    expect(started.getState().ProfileReducer.theme).toBe(theme);
    // The check neither repairs nor removes anything here: "sepia" and the broken session stay
    // stored as they were.
    expect(await storedValues()).toEqual(values);
  });

  describe('with a session', () => {
    const login = authActions.loginRequest({ country_code: '+1', phone: '2175550102' });
    // The rows below share this very array, because one test compares with it by identity to
    // choose how long to wait. An equal copy would not match.
    const connectionIsMissing = ['Please connect with internet!'];

    /** Starts the app, lets time pass, and gives what tells of the wait. */
    async function start(seconds: number) {
      const { token } = openSession(sandbox.current.world, sandbox.current.world.regular);
      await store({ TOKEN: JSON.stringify({ token }) });
      // The clock is faked only once the storage has been filled. The four functions named here
      // stay real, so that work which doesn't hang on a timer goes on between the steps of the
      // fake clock.
      jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'performance'] });
      const started = createStore();
      started.dispatch(authActions.getTokenRequest());
      // Moves the fake clock only: with 90, the app lives through 90,000 ms of its timers while
      // the test hardly waits.
      await jest.advanceTimersByTimeAsync(seconds * 1000);
      return { started, token, isWaiting: () => started.getState().AuthReducer.isLoading };
    }

    /** Lets the time pass in which the app asks again where it is due, and waits for the server's answer. */
    async function sessionAfterwards(started: Store, isDue = true) {
      await jest.advanceTimersByTimeAsync(30_000);
      const session = () => started.getState().AuthReducer.getTokenResponse;
      // Polls in real time, since nothing moves the fake clock in this loop. A session that is due
      // gets up to 1000 tries of 5 ms, about five seconds; where none may come, 20 tries or about
      // 100 ms must do to show that it stays away.
      for (let tries = 0; tries < (isDue ? 1000 : 20) && !session(); tries++) await wait(5);
      return session();
    }
    // Also runs after a test that failed, so that the tests further down don't hang on a clock
    // that nobody moves.
    afterEach(() => jest.useRealTimers());

    // The number is the seconds that pass before the first look. Without traffic the app still
    // waits silently after 12, but has given up and said so after 90; without a connection it has
    // stopped waiting after 1 and shows no toast.
    test.each<[string, Parameters<typeof phone.set>[0], number, boolean, string[]]>([
      ['soon has coverage', { traffic: 'none' }, 12, true, []],
      ['has coverage after a while', { traffic: 'none' }, 90, false, connectionIsMissing],
      ['is connected later', { connected: false }, 1, false, []],
    ])('a phone that %s opens it by itself', async (_, circumstances, seconds, isWaiting, told) => {
      phone.set(circumstances);
      const { started, token, isWaiting: waits } = await start(seconds);
      expect([waits(), toasts()]).toEqual([isWaiting, told]);
      // Sets both values, so that the same line ends either kind of trouble.
      phone.set({ connected: true, traffic: 'all' });
      expect(await sessionAfterwards(started)).toBe(token);
    });

    test.each<[string, () => Response, unknown[]]>([
      ["a hotel's page", () => new Response('<html>'), connectionIsMissing],
      ['half a profile', () => Response.json({ type: 'success' }), connectionIsMissing],
      ['an error', () => Response.json({}, { status: 500 }), ['Getting error from server! please reopen the app']],
    ])('%s in place of a profile is told, and the app goes on asking', async (_, answer, told) => {
      // Makes a new Response for each call, because the body of one can be read only once and the
      // app asks repeatedly.
      const answers = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => answer());
      const { started, token, isWaiting } = await start(16);
      expect([isWaiting(), toasts()]).toEqual([false, told]);
      answers.mockRestore();
      // A server with a fault is left in peace for a minute.
      await jest.advanceTimersByTimeAsync(told === connectionIsMissing ? 0 : 40_000);
      // After the error the 40 seconds above and the 30 of the helper make 70, which is past the
      // minute. The other two rows need only the helper's 30.
      expect(await sessionAfterwards(started)).toBe(token);
    });

    test('it opens also where the golfer has begun to sign in meanwhile, but that gets no answer', async () => {
      phone.set({ traffic: 'none' });
      const { started, token } = await start(16);
      started.dispatch(login);
      // The sign-in stays without an answer during this minute, so it must not count as a golfer
      // who is busy signing in.
      await jest.advanceTimersByTimeAsync(60_000);
      phone.set({ traffic: 'all' });
      expect(await sessionAfterwards(started)).toBe(token);
    });

    test('a golfer who types on a page of signing in is left alone', async () => {
      phone.set({ traffic: 'none' });
      const { started } = await start(16);
      // Comes before the traffic is back, so that no check can open the session in between. Unlike
      // the unanswered login above, this action alone keeps the stored session closed.
      started.dispatch(authActions.enterSignIn());
      phone.set({ traffic: 'all' });
      expect(await sessionAfterwards(started, false)).toBeNull();
    });

    test('a golfer who has been sent a code meanwhile is left alone', async () => {
      phone.set({ traffic: 'none' });
      const { started } = await start(16);
      const sent = untilStatus(started, 'AuthReducer', 'Auth/loginSuccess');
      phone.set({ traffic: 'all' });
      started.dispatch(login);
      // The fake clock stands still until the code has been sent; only then does the helper let
      // the time for the next check pass.
      await sent;
      expect(await sessionAfterwards(started, false)).toBeNull();
    });
  });
});

test('a golfer signs up with a phone number and a code', async () => {
  const opened = createStore();
  const sent = untilStatus(opened, 'AuthReducer', 'Auth/signupSuccess');
  opened.dispatch(
    authActions.signupRequest({
      first_name: 'Ann',
      last_name: "O'Neil",
      country_code: '+1',
      phone: '2175550199',
      want_newsletter: false,
      email: 'ann@golfers.example',
      deviceToken: '',
    }),
  );
  const { signupResponse, firstTime } = await sent;
  expect(firstTime).toBe(true);

  const signedIn = untilStatus(opened, 'AuthReducer', 'Auth/getTokenSuccess');
  // The code is the last six characters of what the sandbox printed last, so nothing else may be
  // printed between the sign-up and this line.
  const userOTP = sandbox.printed.at(-1)?.slice(-6) ?? '';
  const userId = signupResponse?.data._id ?? '';
  opened.dispatch(authActions.otpverificationRequest({ userId, userOTP, versionAndroid: AppConfig.VERSION_ANDROID }));
  const { getTokenResponse } = await signedIn;
  // Read without a further wait: the session must be on the phone, and the profile in its slice,
  // by the time the status says success.
  expect(JSON.parse((await LocalStorageService.getItem('TOKEN')) ?? '').token).toBe(getTokenResponse);
  expect(opened.getState().ProfileReducer.profileDetails?.data).toMatchObject({ last_name: "O'Neil" });
});

// The second value is what the next start finds. If only the secure store fails, no session is
// left, not even the old one; with "full" the new one is kept; if everything fails, the earlier
// golfer's remains.
test.each<[typeof phone.storageFails, string | null]>([
  ['secret', null],
  ['full', 'new session'],
  // Where neither store takes or loses anything, nothing can be done about it.
  [true, 'session of the golfer before'],
])('a store that fails (%s) signs the golfer in, and the next start finds: %s', async (storageFails, found) => {
  jest.spyOn(console, 'warn').mockImplementation();
  await store({ TOKEN: JSON.stringify({ token: 'session of the golfer before' }) });
  const { token } = openSession(sandbox.current.world, sandbox.current.world.regular);
  // Replaces only the first answer, the one to the code. The token comes from the sandbox's own
  // world, so that requests sent with it afterwards can be answered there.
  jest.spyOn(globalThis, 'fetch').mockResolvedValueOnce(Response.json({ type: 'success', data: { token } }));
  // Storage fails only from here on, since the earlier session above had to be written first, and
  // it works again before the last line reads it.
  phone.set({ storageFails });
  const opened = createStore();
  const signedIn = untilStatus(opened, 'AuthReducer', 'Auth/getTokenSuccess');
  opened.dispatch(authActions.otpverificationRequest({ userId: '1', userOTP: '123456' }));
  expect((await signedIn).getTokenResponse).toBe(token);
  phone.set({ storageFails: false });
  // The token is made while the test runs, so the row can only name it by the words "new session".
  expect(await storedToken()).toBe(found === 'new session' ? token : found);
});

describe('a sign-in that fails', () => {
  const login = authActions.loginRequest({ country_code: '+1', phone: '2175550102' });

  // Each row gives what the sandbox plays, the error the slice keeps and the toasts. Only the
  // refusal brings a toast, with the server's words. A 500 keeps its response, while an answer
  // that can't be used is kept without one.
  test.each([
    ['refuse', expect.objectContaining({ type: 'error' }), ['The sandbox refuses this request.']],
    ['broken', expect.objectContaining({ response: expect.objectContaining({ status: 500 }) }), []],
    ['html', expect.objectContaining({ response: undefined }), []],
    ['incomplete', expect.objectContaining({ response: undefined }), []],
    ['cut', expect.objectContaining({ response: undefined }), []],
  ])('keeps what came back (%s), tells the golfer and leaves the next try open', async (situation, error, told) => {
    const opened = createStore();
    sandbox.play(situation);
    const failed = untilStatus(opened, 'AuthReducer', 'Auth/loginFailure');
    opened.dispatch(login);
    expect((await failed).error).toEqual(error);
    expect(toasts()).toEqual(told);

    sandbox.play('');
    const sent = untilStatus(opened, 'AuthReducer', 'Auth/loginSuccess');
    // Goes out from the same store after the failure: a request still held to be running, or a
    // watcher that had ended, would keep the code from being sent.
    opened.dispatch(login);
    await sent;
  });

  test('in a way nobody thought of ends like any other, and the next try is open', async () => {
    // RootSaga logs what a worker throws while in development, which would fill the output of the
    // tests.
    jest.spyOn(console, 'error').mockImplementation();
    const opened = createStore();
    // Two rounds, because the watcher has to outlive what the first one brings.
    for (let attempt = 0; attempt < 2; attempt++) {
      const failed = untilStatus(opened, 'AuthReducer', 'Auth/resendOtpverificationFailure');
      // RootSaga turns what a worker throws into the action named after its request:
      // resendOtpverificationRequest becomes resendOtpverificationFailure, which is the status
      // awaited here.
      opened.dispatch(authActions.resendOtpverificationRequest(undefined as never));
      await failed;
    }
  });

  test('a code answer without a token opens no session', async () => {
    const opened = createStore();
    sandbox.play('incomplete');
    const failed = untilStatus(opened, 'AuthReducer', 'Auth/otpverificationFailure');
    opened.dispatch(authActions.otpverificationRequest({ userId: '1', userOTP: '123456' }));
    await failed;
    expect(await storedValues()).toEqual({});
  });
});

// The text about a field wins over the general message: with an entry for email its first line is
// shown, and without data the message itself.
test.each([
  ['Validation Error.', { email: ['This address is taken.'] }, 'This address is taken.'],
  ['Validation Error.', undefined, 'Validation Error.'],
  ['Try again tomorrow.', undefined, 'Try again tomorrow.'],
])('a sign-up refused with "%s" and %j says "%s"', async (message, data, toast) => {
  const opened = createStore();
  jest.spyOn(globalThis, 'fetch').mockResolvedValueOnce(Response.json({ message, data }, { status: 422 }));
  const failed = untilStatus(opened, 'AuthReducer', 'Auth/signupFailure');
  opened.dispatch(authActions.signupRequest({} as never));
  await failed;
  // Lets one more turn of promises pass, for a toast that comes just after the status.
  await Promise.resolve();
  expect(toasts()).toEqual([toast]);
});

test('a code for a changed phone number goes out with the session and without its mark', async () => {
  // The store is renamed here and below, because `store` in these tests is the function that fills
  // the phone's storage.
  const { store: signedIn, token } = await signedInStore(sandbox);
  const again = authActions.resendOtpverificationRequest;
  const payload = { country_code: '+1', phone: '2175550102', forPhonenumberChange: true };
  signedIn.dispatch(again(payload));
  const sent = () => sandbox.current.requests.find(({ path }) => path === '/api/user/phone-update/otp/resend');
  // Polls for the request itself, as what matters is what reached the server and not how the slice
  // ended.
  await waitFor(() =>
    expect(sent()).toMatchObject({
      headers: { 'x-access-token': token },
      body: { country_code: '+1', phone: '2175550102' },
    }),
  );
  // The mark may be missing from what is sent, but the payload of the dispatched action must not
  // be changed for that.
  expect(payload.forPhonenumberChange).toBe(true);
});

describe('signing out', () => {
  const values = {
    ONBOARD: 'DONE',
    STAY_SINED: 'true',
    REVIEW_GIVEN: '2026-05-01',
    BIOMETRIC_GOLFER: 'id',
    BIOMETRIC_VERIFY: 'Yes',
  };

  test('keeps what belongs to the phone, however often it is asked for at once', async () => {
    const { store: signedIn } = await signedInStore(sandbox);
    await store({ ...values, THEME: 'classic', TOKEN: '{"token":"x"}' });
    signedIn.dispatch(authActions.logoutRequest());
    signedIn.dispatch(authActions.logoutRequest());
    // Sends a third request on top of the two above, all before the first can have finished.
    await signOutAndWait(signedIn);
    // Of the values stored above, only BIOMETRIC_VERIFY and the token go; the theme and the rest
    // outlast a sign-out.
    const { BIOMETRIC_VERIFY: _, ...kept } = values;
    expect(await storedValues()).toEqual({ ...kept, THEME: 'classic' });
    expect(signedIn.getState().AuthReducer.getTokenResponse).toBeNull();
    expect(signedIn.getState().ProfileReducer.profileDetails).toBeNull();
  });

  test('with the account deletes it at the server and keeps less', async () => {
    const { store: signedIn } = await signedInStore(sandbox);
    await store(values);
    const done = untilStatus(signedIn, 'AuthReducer', 'Auth/logoutSuccess');
    signedIn.dispatch(authActions.deleteAccountRequest());
    await done;
    // Deleting the account also takes the date of the review and the golfer kept for biometrics,
    // which a plain sign-out leaves.
    expect(await storedValues()).toEqual({ ONBOARD: 'DONE', STAY_SINED: 'true' });
    const { regular, golfers } = sandbox.current.world;
    expect(golfers.has(regular.profile._id)).toBe(false);
  });

  test.each([
    ['signs out', authActions.logoutRequest(), true],
    ['deletes the account', authActions.deleteAccountRequest(), false],
  ])(
    'a golfer who %s loses nothing that is pending of others, even while it is being written',
    async (_, end, stays) => {
      const pending = createPendingList('PENDING_MESSAGES');
      const { store: signedIn } = await signedInStore(sandbox);
      const { _id: own } = sandbox.current.world.regular.profile;
      pending.add({ id: 'own', golfer: own });
      const others: string[] = [];
      // Adds an entry for another golfer at each change of the store, and so in the midst of the
      // sign-out. push returns the new length, so the ids run "1", "2", "3" and the array's length
      // is the number of entries to expect.
      const stop = signedIn.subscribe(() => pending.add({ id: `${others.push('')}`, golfer: 'ada' }));
      signedIn.dispatch(end);
      const ended = untilEnded(signedIn, end.type);
      // Adds one entry per turn of promises, 50 in all, so that some fall between the steps in
      // which the list is cleared and written.
      for (let step = 0; step < 50; step++) {
        pending.add({ id: `${others.push('')}`, golfer: 'ada' });
        await Promise.resolve();
      }
      await ended;
      stop();
      run.restart();
      // Loaded anew after the restart, so that the counts below hold for the next start of the app
      // too.
      await pending.load();
      expect(pending.entriesOf('ada')).toHaveLength(others.length);
      // The golfer's own entry waits for the next sign-in after a sign-out, but goes with a
      // deleted account.
      expect(pending.entriesOf(own)).toHaveLength(stays ? 1 : 0);
    },
  );
});

test('a golfer who signed out stays so, even where the secure store kept the token', async () => {
  const { store: signedIn, token } = await signedInStore(sandbox);
  await store({ TOKEN: JSON.stringify({ token }) });
  // Makes the removal of the token fail during the sign-out; the check two lines after it proves
  // that the token was indeed left behind.
  phone.set({ storageFails: 'secret' });
  await signOutAndWait(signedIn);
  phone.set({ storageFails: false });
  expect(await storedValues()).toMatchObject({ TOKEN: JSON.stringify({ token }) });

  const next = createStore();
  const checked = untilStatus(next, 'AuthReducer', 'Auth/getTokenSuccess');
  next.dispatch(authActions.getTokenRequest());
  // The token is still on the phone, so this null must come from something else that the sign-out
  // has left. The same check then removes the token, now that the storage works.
  expect((await checked).getTokenResponse).toBeNull();
  expect(await storedValues()).not.toHaveProperty('TOKEN');
});

describe('a failed request of a signed-in golfer', () => {
  const ask = profileActions.skillLevelRequest('enUS');

  test('with 401 ends the session here and on the phone', async () => {
    const { store: signedIn } = await signedInStore(sandbox);
    await store({ TOKEN: '{"token":"x"}' });
    sandbox.play('unauthorised');
    // Nobody asks for the sign-out in this test: the 401 alone has to bring it about.
    const done = untilStatus(signedIn, 'AuthReducer', 'Auth/logoutSuccess');
    signedIn.dispatch(ask);
    await done;
    expect(await storedValues()).toEqual({ STAY_SINED: 'false', THEME: 'dark' });
    // Whoever waits for the answer, now or after the next sign-in, must hear that none comes.
    expect(signedIn.getState().ProfileReducer.status).toBe('Profile/skillLevelFailure');
  });

  test('with 401 leaves the session alone that did not go along', async () => {
    const { store: signedIn, token } = await signedInStore(sandbox);
    sandbox.play('unauthorised@image');
    const failed = untilStatus(signedIn, 'MasterReducer', 'Master/welcomeSliderFailure');
    signedIn.dispatch(masterActions.welcomeSliderRequest());
    await failed;
    // This request went out without the session, so its 401 says nothing about whether the session
    // still holds.
    expect(signedIn.getState().AuthReducer.getTokenResponse).toBe(token);
  });

  test.each([
    ['maintenance', { title1: 'Under', title2: 'Maintenance' }],
    [
      'maintenance-bare',
      { title1: 'Server', title2: 'Error', message: 'Server is under maintenance.\nPlease try after sometime.' },
    ],
  ])('with 503 (%s) shows the server-error page and keeps the stored session', async (situation, texts) => {
    const { store: signedIn } = await signedInStore(sandbox);
    await store({ TOKEN: '{"token":"x"}' });
    sandbox.play(situation);
    signedIn.dispatch(ask);
    // The page is told through a run value and not through a slice's status, hence the polling. An
    // answer without texts of its own gets the fixed ones of the second row.
    await waitFor(() => expect(run.get('serverError')).toMatchObject(texts));
    expect(signedIn.getState().AuthReducer.getTokenResponse).toBeNull();
    expect(signedIn.getState().ProfileReducer.profileDetails).toBeNull();
    // Unlike a 401, maintenance takes the session only out of the store. It stays on the phone for
    // a later start to find.
    expect(await storedValues()).toMatchObject({ TOKEN: '{"token":"x"}' });
  });

  /** Sends a request whose answer is what the function given is called with. */
  async function holdBack(signedIn: Store, request: Parameters<Store['dispatch']>[0], path: string) {
    // Kept before the spy takes its place, so that requests to other paths still go through.
    const { fetch } = globalThis;
    // Resolves with a function. `sent` serves as the executor of the promise that fetch returns,
    // so it is called with that promise's own resolve, which becomes `answer`. Only the first
    // request to the path can be answered this way; a second one would stay open.
    const answering = new Promise<(answer: Response) => void>((sent) => {
      jest.spyOn(globalThis, 'fetch').mockImplementation((address, options) => {
        return String(address).includes(path) ? new Promise(sent) : fetch(address, options);
      });
    });
    signedIn.dispatch(request);
    // Returns only once the request has reached fetch, so whatever the test does next happens
    // while the answer is outstanding.
    return { answer: await answering };
  }

  test.each([
    ['a profile', () => Response.json({ type: 'success', data: {} })],
    ['an error', () => new Response('{}', { status: 500 })],
  ])('whose answer, %s, comes after the sign-out brings nothing back', async (_, response) => {
    const { store: signedIn } = await signedInStore(sandbox);
    const { answer } = await holdBack(signedIn, profileActions.profiledetailsRequest(), 'user-details');
    await signOutAndWait(signedIn);
    answer(response());
    await untilEnded(signedIn, profileActions.profiledetailsRequest.type);
    expect(signedIn.getState().ProfileReducer.profileDetails).toBeNull();
    // Even the late 500 stays silent, since the golfer it concerned has gone.
    expect(toasts()).toEqual([]);
  });

  test('ends with the session, so that the next sign-in waits for nothing', async () => {
    const { store: signedIn } = await signedInStore(sandbox);
    // The answer is never given. The request can end only through the sign-out, and otherwise the
    // wait below would not finish.
    await holdBack(signedIn, profileActions.profiledetailsRequest(), 'user-details');
    const ended = untilEnded(signedIn, profileActions.profiledetailsRequest.type);
    signedIn.dispatch(authActions.logoutRequest());
    await ended;
  });

  test('for a sign-in that comes after another one has opened a session leaves that one alone', async () => {
    const opened = createStore();
    const { answer } = await holdBack(opened, authActions.otpverificationRequest({ userId: '1', userOTP: '1' }), 'otp');
    opened.dispatch(authActions.getTokenSuccess('session of Miles'));
    answer(Response.json({ type: 'success', data: { token: 'session of Nora' } }));
    await untilEnded(opened, authActions.otpverificationRequest.type);
    expect(opened.getState().AuthReducer.getTokenResponse).toBe('session of Miles');
    // The late answer has to be dropped before a profile is loaded with its token, not just before
    // the session is replaced.
    expect(sandbox.current.requests.filter(({ path }) => path.endsWith('user-details'))).toEqual([]);
  });

  // The phone holds a session that this new store hasn't read, so its requests go out without one,
  // and their 401 must not delete what is stored.
  test('with 401 that had no session to send along deletes none', async () => {
    await store({ TOKEN: '{"token":"x"}' });
    const signedOut = createStore();
    sandbox.play('unauthorised');
    for (const request of [profileActions.profiledetailsRequest(), friendsActions.notificationRequest()]) {
      signedOut.dispatch(request);
      await untilEnded(signedOut, request.type);
    }
    expect(await storedValues()).toMatchObject({ TOKEN: '{"token":"x"}' });
  });

  test('sent under an earlier session leaves the new one alone', async () => {
    const { store: signedIn } = await signedInStore(sandbox);
    const { answer } = await holdBack(signedIn, ask, 'skill-master');
    // The held request still ends as failed, so whoever waits for it hears so; only its effect on
    // the session is left out.
    const failed = untilStatus(signedIn, 'ProfileReducer', 'Profile/skillLevelFailure');
    signedIn.dispatch(authActions.getTokenSuccess('another session'));
    answer(new Response('{}', { status: 401 }));
    await failed;
    expect(signedIn.getState().AuthReducer.getTokenResponse).toBe('another session');
    expect(signedIn.getState().ProfileReducer.profileDetails).not.toBeNull();
  });
});
