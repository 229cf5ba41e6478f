/*
 * Plays golfers' choices against a sandbox server over bad connections, and checks what arrives
 * there, what the page shows and what goes out again. Two clocks run side by side: `pass` moves
 * the app's timers by hand, while `until` and `wait` let real time go by for the requests. A step
 * that depends on one of the app's delays needs `pass` first, as `until` alone would wait for it
 * in vain. The tests sign in, `draw` a page, save through its hooks and disturb the phone or
 * `fetch` on the way.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { phone } from '@sandbox/phone';
import { openSession } from '@sandbox/server';
import type { Golfer } from '@sandbox/server/world/golfers';
import { sandboxForTests, signedInStore, toasts, untilEnded } from '@sandbox/testing';
import { act, cleanup, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { run } from '@/core/run';
import type { UserProfile } from '@/core/UserProfile';
import type { Store } from '@/store';
import { authActions } from '@/store/auth/slice';
import { profileActions } from '@/store/profile/slice';
import { useProfileChoice, useProfileField, useProfileSave } from '@/store/profile/useProfileField';

const sandbox = sandboxForTests();

beforeEach(() => {
  // Only the clock stands still; what goes through the network is real.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'setInterval', 'performance'] });
});
afterEach(() => jest.useRealTimers());

/**
 * Polls every 5 ms of real time and gives up after a good 5 seconds. The app's clock doesn't move
 * meanwhile, so this sees only what answers and promises bring about.
 */
const until = (isMet: () => unknown) =>
  act(async () => {
    for (let tries = 0; !isMet(); tries++) {
      if (tries > 1000) throw new Error('It never came');
      await wait(5);
    }
  });
/**
 * The async variant lets promises settle between timers, so a delay that starts only when another
 * has ended still runs within the same stretch.
 */
const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

const brandsOf = ({ favourite_club_brands }: UserProfile) =>
  ((favourite_club_brands ?? []) as { brand_id: string }[]).map(({ brand_id }) => brand_id);

const wrapperFor =
  (store: Store) =>
  ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;

/** A page with three choices, of which a page of the app has one each. */
function draw(store: Store) {
  const fields = () => ({
    hand: useProfileField<'right' | 'left'>('handSide'),
    share: useProfileField<boolean>('customize_settings.round_comunity_share', { quiet: true }),
    brands: useProfileChoice(brandsOf, (ids) => ({ favourite_club_brands: ids.map((brand_id) => ({ brand_id })) }), {
      quiet: true,
    }),
  });
  // `current` is replaced with each render. Read `page.current.hand` anew every time, since a
  // field that was taken out earlier keeps its old value.
  return renderHook(fields, { wrapper: wrapperFor(store) }).result;
}

const onServer = () => sandbox.current.world.regular.profile;
const shares = (profile: UserProfile) =>
  (profile.customize_settings as { round_comunity_share?: boolean }).round_comunity_share;

/** Lets the answers to these requests in only when it is called. */
function holdAnswers(path: string): () => void {
  // Taken before the spy replaces it: looked up inside the mock, `fetch` would be the mock and
  // call itself without end.
  const { fetch } = globalThis;
  let letThrough = () => {};
  const allowed = new Promise<void>((resolve) => {
    letThrough = resolve;
  });
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, request) => {
    // The request goes to the server first and only its answer waits, so the server has the change
    // while the app doesn't know. One promise serves all requests: once it is open, later answers
    // pass without delay.
    const answer = await fetch(address, request);
    if (String(address).endsWith(path)) await allowed;
    return answer;
  });
  return letThrough;
}

test('a save without an answer holds back no later one, and arrives with it', async () => {
  const { store } = await signedInStore(sandbox);
  const page = draw(store);
  phone.set({ traffic: 'none' });
  // `void` keeps the promise from `act`, which would otherwise turn asynchronous and wait for a
  // save that can't end before the clock moves.
  act(() => void page.current.hand.save('left'));
  await pass(1000);
  phone.set({ traffic: 'all' });
  act(() => void page.current.share.save(true));
  // 'left' went out at 0 s without an answer, and the save at 1 s waits until the 3 s of
  // `PATIENCE` are over. This leads to 4 s, by when `deliver` has taken up both, the hand first.
  await pass(3000);
  await until(() => shares(onServer()) && onServer().handSide === 'left');
});

test('of quick taps on slow answers the last state counts: a brand that was taken back stays away', async () => {
  const { store } = await signedInStore(sandbox);
  const page = draw(store);
  const letThrough = holdAnswers('update-profile');
  act(() => void page.current.hand.save('left'));
  // The clock stands still here, so the patience with the hand's request can't run out and the
  // brands pile up behind it. Once its answer comes, `onlyLatest` leaves just ['c'] of the three.
  for (const brands of [['a'], ['a', 'c'], ['c']]) {
    act(() => void page.current.brands.save(brands));
    await act(() => wait(20));
  }
  letThrough();
  await pass(10_000);
  await until(() => !page.current.brands.busy);
  expect([brandsOf(onServer()), page.current.brands.value]).toEqual([['c'], ['c']]);
});

test('a profile that was asked for before the last save undoes nothing when it comes late', async () => {
  const { store } = await signedInStore(sandbox);
  const page = draw(store);
  const letThrough = holdAnswers('user-details');
  act(() => void store.dispatch(profileActions.profiledetailsRequest()));
  // The request has to reach the server before the save does, so that its answer carries the hand
  // as it was before.
  await act(() => wait(100));
  act(() => void page.current.hand.save('left'));
  await until(() => !page.current.hand.busy);
  expect(page.current.hand.value).toBe('left');
  letThrough();
  await act(() => untilEnded(store, profileActions.profiledetailsRequest.type));
  expect(page.current.hand.value).toBe('left');
});

test('the answer to an earlier save undoes nothing when it comes late', async () => {
  const { store } = await signedInStore(sandbox);
  const page = draw(store);
  const { fetch } = globalThis;
  let letThrough = () => {};
  const allowed = new Promise<void>((resolve) => {
    letThrough = resolve;
  });
  // Only the first request is held, here the save of the share; those after it use the real
  // `fetch`. It reaches the server before the hand is chosen, so its answer can't know of 'left'.
  jest.spyOn(globalThis, 'fetch').mockImplementationOnce(async (...request) => {
    const answer = await fetch(...request);
    await allowed;
    return answer;
  });
  act(() => void page.current.share.save(true));
  await pass(1000);
  act(() => void page.current.hand.save('left'));
  await pass(2000);
  await until(() => !page.current.hand.busy);
  letThrough();
  await act(() => untilEnded(store, profileActions.saveFieldsRequest.type));
  expect(page.current.hand.value).toBe('left');
});

test('an older request that arrives last does not stay the last word', async () => {
  const { store } = await signedInStore(sandbox);
  const page = draw(store);
  const { fetch } = globalThis;
  let deliver = () => {};
  jest.spyOn(globalThis, 'fetch').mockImplementationOnce(async (...request) => {
    // Here the request itself is held, not its answer: the server gets 'left' only at `deliver()`,
    // after 'right'.
    await new Promise<void>((resolve) => {
      deliver = resolve;
    });
    return fetch(...request);
  });
  act(() => void page.current.hand.save('left'));
  await pass(1000);
  act(() => void page.current.hand.save('right'));
  await pass(2000);
  await until(() => !page.current.hand.busy);
  // Both requests were of `handSide` and under way together, so `collide` has marked each as one
  // that may be undone. The answer to 'right' therefore hasn't struck that choice off the list,
  // and it goes out once more after 'left' has landed.
  deliver();
  await until(() => onServer().handSide === 'left');
  await pass(20_000);
  await until(() => onServer().handSide === 'right');
  expect(page.current.hand.value).toBe('right');
});

const savesHand = ({ body }: { body: unknown }) => Boolean((body as UserProfile | null)?.handSide);

/** The app ends and starts again: only what rests on the phone is left. */
function closeApp() {
  cleanup();
  run.restart();
}

test('what was chosen on a dead connection shows at the next start, and then arrives', async () => {
  phone.set({ traffic: 'all' });
  const before = draw((await signedInStore(sandbox)).store);
  phone.set({ traffic: 'none' });
  act(() => void before.current.hand.save('left'));
  act(() => void before.current.brands.save(['a', 'b']));
  // Just as long as `TOLD_AFTER`. Two choices are waiting by then, but a single toast is expected.
  await pass(20_000);
  expect(toasts()).toEqual(['No answer yet. Your choice is kept and will be sent again.']);
  expect(before.current).toMatchObject({ hand: { value: 'left' }, brands: { value: ['a', 'b'] } });
  closeApp();

  phone.set({ traffic: 'all' });
  // Saves get no answer at this start, so the 'left' on the page can only come from the list on
  // the phone: the server still has 'right'.
  sandbox.play('silent@user/update-profile');
  const page = draw((await signedInStore(sandbox)).store);
  expect(page.current).toMatchObject({ hand: { value: 'left' }, brands: { value: ['a', 'b'] } });
  expect(onServer().handSide).toBe('right');
  sandbox.play('');
  await pass(20_000);
  await until(() => onServer().handSide === 'left' && brandsOf(onServer()).length === 2);
});

test('a store that has become full brings back no choice that is through', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const before = draw((await signedInStore(sandbox)).store);
  phone.set({ traffic: 'none' });
  act(() => void before.current.hand.save('left'));
  await pass(1000);
  // The list on the phone says 'left' by now, and there is no room for a new one. If it stayed,
  // the next start would send 'left' over 'right', so `write` removes it before it tries again.
  phone.set({ traffic: 'all', storageFails: 'full' });
  act(() => void before.current.hand.save('right'));
  await pass(3000);
  // Both have arrived, and whichever did last, the golfer's last word holds.
  await until(() => sandbox.current.requests.filter(savesHand).length > 1 && onServer().handSide === 'right');
  await until(() => !before.current.hand.busy);
  closeApp();

  // Requests of the first run stay in the sandbox's list, so only those from here on tell what the
  // new start sends.
  const requests = sandbox.current.requests.length;
  const page = draw((await signedInStore(sandbox)).store);
  await pass(3000);
  expect([page.current.hand.value, onServer().handSide]).toEqual(['right', 'right']);
  expect(sandbox.current.requests.slice(requests).filter(savesHand)).toEqual([]);
});

test('the next golfer neither sees nor sends it; it waits for who chose it', async () => {
  const { regular, newcomer } = sandbox.current.world;
  const { store } = await signedInStore(sandbox);
  const page = draw(store);
  const signIn = async (golfer: Golfer) => {
    const { token } = openSession(sandbox.current.world, golfer);
    store.dispatch(profileActions.profiledetailsRequest({ token }));
    await untilEnded(store, profileActions.profiledetailsRequest.type);
  };
  phone.set({ traffic: 'none' });
  act(() => void page.current.hand.save('left'));
  await pass(1000);
  await act(async () => {
    store.dispatch(authActions.logoutRequest());
    await untilEnded(store, authActions.logoutRequest.type);
  });
  // By then the request that had gone out is given up.
  await pass(60_000);
  phone.set({ traffic: 'all' });

  await act(() => signIn(newcomer));
  await pass(60_000);
  expect(page.current.hand.value).toBe(newcomer.profile.handSide);
  // Covers the whole test so far: neither golfer's session has brought the choice to the server.
  // It lies in the list under the id of who made it, and `deliver` takes only those of who is
  // signed in.
  expect(sandbox.current.requests.filter(savesHand)).toEqual([]);
  await act(() => signIn(regular));
  await until(() => regular.profile.handSide === 'left');
});

test('a refusal takes away what the server has against, and nothing that went along', async () => {
  const taken = String(sandbox.current.world.newcomer.profile.email);
  const { store } = await signedInStore(sandbox);
  const page = draw(store);
  const email = renderHook(() => useProfileSave(), { wrapper: wrapperFor(store) }).result;
  phone.set({ traffic: 'none' });
  act(() => void page.current.share.save(true));
  await pass(100);
  phone.set({ traffic: 'all' });
  let isSaved: boolean | undefined;
  act(
    () =>
      void email.current.save({ email: taken }).then((outcome) => {
        isSaved = outcome;
      }),
  );
  act(() => void page.current.hand.save('left'));
  // Leads to 3.1 s, just past the patience with the share's lost request. Then the share, the
  // email and the hand go out one after the other, each in a request of its own, so the refusal
  // hits the email alone.
  await pass(3000);
  await until(() => isSaved !== undefined);
  expect([isSaved, toasts()]).toEqual([false, [expect.stringMatching(/email|e-mail/i)]]);
  expect(store.getState().ProfileReducer.profileDetails?.data.email).toBe(onServer().email);
  await until(() => shares(onServer()) && onServer().handSide === 'left');
  await pass(60_000);
  const asked = sandbox.current.requests.filter(({ body }) => (body as UserProfile | null)?.email === taken);
  expect(asked).toHaveLength(1);
});

test('a repeated save that arrives late does not undo the choice after it', async () => {
  const { store } = await signedInStore(sandbox);
  const page = draw(store);
  const { fetch } = globalThis;
  const held: (() => void)[] = [];
  // The phone goes on sending what the app has given up.
  const connection = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    if (!String(address).endsWith('update-profile')) return fetch(address, options);
    const arrival = new Promise<void>((resolve) => held.push(resolve));
    // Giving up ends only the app's wait, as the race rejects. `arrival` still leads to the server
    // once its function in `held` is called, without the signal that would stop it.
    const givenUp = new Promise<never>((_, reject) => options?.signal?.addEventListener('abort', reject));
    return Promise.race([arrival.then(() => fetch(address, { ...options, signal: null })), givenUp]);
  });
  act(() => void page.current.hand.save('left'));
  await pass(5000);
  for (let seconds = 5; seconds < 71; seconds++) await pass(1000);
  // After 71 seconds the first try has been given up and a second one is out, both with 'left'.
  // The test decides when each of them lands.
  expect(held).toHaveLength(2);
  connection.mockRestore();
  held[0]?.();
  await until(() => onServer().handSide === 'left' && !page.current.hand.busy);
  act(() => void page.current.hand.save('right'));
  await pass(3000);
  await until(() => onServer().handSide === 'right' && !page.current.hand.busy);
  // This 'left' lands after 'right' was answered. Requests that were given up count as under way
  // for `STRAGGLING`, so 'right' is still on the list and goes out again.
  held[1]?.();
  await until(() => onServer().handSide === 'left');
  // Second by second: the app asks more than once, which takes real time.
  for (let seconds = 0; seconds < 180; seconds++) {
    await pass(1000);
    await act(() => wait(2));
  }
  await until(() => onServer().handSide === 'right');
  expect(page.current.hand.value).toBe('right');
});

test('a try that is under way when the coverage comes back arrives, however many have failed', async () => {
  const { store } = await signedInStore(sandbox);
  const page = draw(store);
  phone.set({ traffic: 'none' });
  act(() => void page.current.hand.save('left'));
  // Eight minutes of failures raise the count that `deliver` hands to `nextChance`; even so, the
  // 25 seconds after them have to be enough.
  await pass(480_000);
  phone.set({ traffic: 'all' });
  for (let seconds = 0; seconds < 25; seconds++) await pass(1000);
  await until(() => onServer().handSide === 'left');
});

test.each([
  ['the golfer comes back to the app', () => phone.goAway(), () => phone.comeBack()],
  ['the phone finds a connection', () => phone.set({ connected: false }), () => phone.set({ connected: true })],
])('when %s, what is pending goes out at once', async (_, lose, find) => {
  const { store } = await signedInStore(sandbox);
  const page = draw(store);
  phone.set({ traffic: 'none' });
  act(() => void page.current.hand.save('left'));
  await pass(200_000);
  lose();
  // Traffic flows before the event comes, so the try that it sets off can get through. Only 3
  // seconds follow, in which `nextChance` has to end on the event.
  phone.set({ traffic: 'all' });
  find();
  await pass(3000);
  await until(() => onServer().handSide === 'left');
});
