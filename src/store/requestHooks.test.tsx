import { NavigationContext } from '@react-navigation/native';
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts, untilEnded } from '@sandbox/testing';
import { act, render, renderHook, waitFor } from '@testing-library/react-native';
import { type ReactNode, useEffect } from 'react';
import { Provider } from 'react-redux';
import { RequestError } from '@/api/answers';
import { run } from '@/core/run';
import { createStore, type Store } from '@/store';
import { ask } from '@/store/appStore';
import { authActions } from '@/store/auth/slice';
import { chatActions } from '@/store/chat/slice';
import { devicesActions } from '@/store/devices/slice';
import { friendsActions } from '@/store/friends/slice';
import { useAppDispatch } from '@/store/hooks';
import { leaderboardActions } from '@/store/leaderboard/slice';
import { masterActions } from '@/store/master/slice';
import { profileActions } from '@/store/profile/slice';
import { useRequest, useStatus } from '@/store/requestHooks';
import { usgaActions } from '@/store/usga/slice';

const seen: string[] = [];
// Emptied in place, because the components below write to this same array in each test.
beforeEach(() => {
  seen.length = 0;
});

function Screen({ draft }: { draft: string }) {
  const dispatch = useAppDispatch();
  // Dispatches while the screen is still opening, and before `useStatus` in the order of effects:
  // the test demands that this status is heard nonetheless.
  useEffect(() => void dispatch(authActions.setFirstTime(true)), [dispatch]);
  // The draft in each entry tells which drawing's callback ran, so an outdated one would show up
  // as 'first' after the redraw.
  useStatus('Screen', 'AuthReducer', (status, { firstTime }) => seen.push(`${draft} ${status} ${firstTime}`));
  return null;
}

test('a screen sees the request that it sends while opening, and acts with what it drew last', () => {
  const store = createStore();
  const screen = (draft: string) => (
    <Provider store={store}>
      <Screen draft={draft} />
    </Provider>
  );
  const { rerender, unmount } = render(screen('first'));
  rerender(screen('second'));
  store.dispatch(authActions.splashAnimation(true));
  unmount();
  // Sent after the unmount, so a listener left behind would add a third entry.
  store.dispatch(authActions.setFirstTime(false));
  expect(seen).toEqual(['first Auth/setFirstTime true', 'second Auth/splashAnimation true']);
});

/** Stands in for a navigator, whose other screens can cover this one. */
function coverable() {
  let focused = true;
  const listeners = new Set<() => void>();
  const navigation = {
    isFocused: () => focused,
    // The event's name is ignored, since only 'focus' is ever announced here. The returned
    // function unsubscribes, as a real navigator's does.
    addListener(_: 'focus', listener: () => void) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
  return {
    // Tells no listener: a covered screen can learn of it only by asking `isFocused`.
    cover: () => {
      focused = false;
    },
    uncover: () => {
      focused = true;
      // `act` lets the updates that the listeners cause finish before the test looks at `seen`.
      act(() => {
        for (const listener of listeners) listener();
      });
    },
    draw: (store: Store, children: ReactNode) =>
      render(
        <Provider store={store}>
          <NavigationContext.Provider value={navigation as never}>{children}</NavigationContext.Provider>
        </Provider>,
      ),
  };
}

function Focused() {
  useStatus('Focused', 'AuthReducer', (status) => seen.push(status), { whileFocused: true });
  return null;
}

test('a screen that acts only in front looks once, on coming back, at what is then current', () => {
  const store = createStore();
  const { cover, uncover, draw } = coverable();
  draw(store, <Focused />);
  // Covered and uncovered with no action in between, so there is nothing to catch up on.
  cover();
  uncover();
  expect(seen).toEqual([]);
  cover();
  // Of these two only the second may be seen later: on coming back the screen looks at the current
  // status and not at a queue of those it missed.
  store.dispatch(authActions.setFirstTime(true));
  store.dispatch(authActions.splashAnimation(true));
  expect(seen).toEqual([]);
  uncover();
  // Coming to the front again without a new action must not repeat the last one.
  uncover();
  expect(seen).toEqual(['Auth/splashAnimation']);
  store.dispatch(authActions.setFirstTime(false));
  expect(seen).toEqual(['Auth/splashAnimation', 'Auth/setFirstTime']);
});

/**
 * Writes down whether the round in the store is the one this component asked for, so an outcome
 * that belongs to another sender shows up as 'false' or as an extra entry. Its latest `busy` and
 * `send` go into `controls`, where a test reaches them by name.
 */
function Rounds({ name, whileFocused }: { name: string; whileFocused?: boolean }) {
  const { busy, send } = useRequest(masterActions, 'roundDetails', {
    success: ({ roundDetails }, sent) => seen.push(`${name} ${roundDetails?.data?._id === sent}`),
    failure: (_, sent) => seen.push(`${name} failed with ${sent}`),
    whileFocused,
  });
  controls.set(name, { busy, send });
  return null;
}
/**
 * Refilled at each drawing, so a test has to ask `control` again rather than keep an entry, whose
 * `busy` would stay as it was.
 */
const controls = new Map<string, { busy: boolean; send: (id: string) => void }>();
const control = (name: string) => {
  const found = controls.get(name);
  if (!found) throw new Error(`${name} isn't drawn`);
  return found;
};

describe('a request of a screen', () => {
  const sandbox = sandboxForTests();

  test('runs until its own worker ends, whatever else the slice does, and only its sender hears of it', async () => {
    const { store } = await signedInStore(sandbox);
    const id = sandbox.current.world.regular.rounds[0]?._id ?? '';
    // Both components use the same request of the same slice; only the sender may log its outcome.
    coverable().draw(
      store,
      <>
        <Rounds name="list" />
        <Rounds name="other" />
      </>,
    );
    act(() => control('list').send(id));
    // Moves the slice on to another action while the round is still under way. `busy` must follow
    // the request's own worker, not the slice's last status.
    act(() => void store.dispatch(masterActions.summeryRequest()));
    expect(control('list').busy).toBe(true);
    await waitFor(() => expect(control('list').busy).toBe(false));
    expect(seen).toEqual(['list true']);

    act(() => control('other').send('no-such-round'));
    await waitFor(() => expect(control('other').busy).toBe(false));
    expect(seen).toEqual(['list true', 'other failed with no-such-round']);
  });

  test('gives way to a newer one, whose outcome is not its own', async () => {
    const { store } = await signedInStore(sandbox);
    const [first, second] = sandbox.current.world.regular.rounds.map(({ _id }) => _id);
    coverable().draw(
      store,
      <>
        <Rounds name="former" />
        <Rounds name="newer" />
      </>,
    );
    // The second request overtakes the first. The former sender logs neither a success nor a
    // failure, although the slice does receive a round.
    act(() => control('former').send(first ?? ''));
    act(() => control('newer').send(second ?? ''));
    await waitFor(() => expect(control('newer').busy).toBe(false));
    expect(seen).toEqual(['newer true']);
  });

  test('waits with its outcome while another screen covers its own', async () => {
    const { store } = await signedInStore(sandbox);
    const { cover, uncover, draw } = coverable();
    draw(store, <Rounds name="covered" whileFocused />);
    act(() => control('covered').send(sandbox.current.world.regular.rounds[0]?._id ?? ''));
    cover();
    // The request ends under cover, and `busy` falls with it; only the callback waits until the
    // screen is in front.
    await waitFor(() => expect(control('covered').busy).toBe(false));
    expect(seen).toEqual([]);
    uncover();
    expect(seen).toEqual(['covered true']);
  });

  const NO_ANSWER = 'No answer came: it may not have arrived. Please try again.';

  // The last column holds the toasts expected: the two that save must warn that the change may not
  // have arrived, while asking for a code gives none.
  test.each([
    ['saves', masterActions.faqFeedbackRequest({ faq_id: 'faq-1', feedback_type: true }), [NO_ANSWER]],
    ['saves a form of the profile', profileActions.updateProfileRequest({ last_name: 'Okafor' }), [NO_ANSWER]],
    ['asks for a code', authActions.loginRequest({ country_code: '+1', phone: '2175550102' }), []],
  ])(
    'that %s and gets no answer is given up after a minute',
    async (_, request, told) => {
      await signedInStore(sandbox);
      // Silenced only after the sign-in, which still needs its answers.
      sandbox.play('silent@faq-feedback+silent@user/update+silent@user-login');
      // The functions left out stay real, so asynchronous work that relies on them goes on while
      // the clock is faked.
      jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'performance'] });
      const outcome = ask(request);
      // Twelve steps of 5 seconds make up the minute. Each awaited step lets pending work run, so
      // timers set along the way are passed as well.
      for (let seconds = 0; seconds < 60; seconds += 5) await jest.advanceTimersByTimeAsync(5000);
      jest.useRealTimers();
      expect([await outcome, toasts()]).toEqual([{ failure: expect.any(RequestError) }, told]);
    },
    10_000,
  );

  test.each([
    ['has no connection', () => phone.set({ connected: false })],
    ['gets no answer', () => sandbox.play('cut')],
  ])('that %s is told to the golfer who has asked, and else to nobody', async (_, lose) => {
    await signedInStore(sandbox);
    lose();
    for (const request of [
      friendsActions.friendsListRequest(),
      friendsActions.notificationRequest(),
      friendsActions.viewNotificationRequest(),
      devicesActions.updateDeviceDataRequest({ id: 'x', data: {} }),
      leaderboardActions.myLeaderBoardListRequest({ type: 'individual' }),
      leaderboardActions.upComingListRequest({ type: 'upcoming' }),
    ]) {
      await ask(request);
      // The type is in both arrays merely to name the request that broke the rule, should the loop
      // fail.
      expect([request.type, ...toasts()]).toEqual([request.type]);
    }
    for (const request of [
      friendsActions.frdRequestListRequest(),
      friendsActions.friendBlockListRequest(),
      chatActions.chatListRequest({ id: 'x', page: 1 }),
      chatActions.createChatRoomRequest({ with_id: 'x' }),
      leaderboardActions.myLeaderBoardDetailsRequest({ id: 'x' }),
      leaderboardActions.inPlayDetailsRequest({ tournamentId: 'x' }),
      authActions.guestRequest({ guest_id: 'GUEST1', country_code: '+1', phone: '2175550102' }),
    ]) {
      await ask(request);
      expect([request.type, ...toasts()]).toEqual([request.type, 'Please connect with internet!']);
      // Emptied after each request, or the next one would be compared with two messages.
      run.set('toasts', []);
    }
  });

  test('that is told as lost is broken off: pressed again, it is saved once', async () => {
    jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'performance'] });
    await signedInStore(sandbox);
    phone.set({ traffic: 'none' });
    const save = () => ask(masterActions.faqFeedbackRequest({ faq_id: 'faq-1', feedback_type: true }));
    const first = save();
    await jest.advanceTimersByTimeAsync(60_000);
    expect(await first).toEqual({ failure: expect.any(RequestError) });
    expect(toasts()).toEqual([NO_ANSWER]);
    phone.set({ traffic: 'all' });
    expect(await save()).toMatchObject({ answer: { type: 'success' } });
    // Another minute passes after the successful save, so a first attempt that was merely delayed
    // would have time to arrive and be counted below.
    await jest.advanceTimersByTimeAsync(60_000);
    jest.useRealTimers();
    expect(sandbox.current.requests.filter(({ path }) => path.includes('faq-feedback'))).toHaveLength(1);
  });

  // An answer of type 'error' counts as a refusal under status 200 as well as under 500; without a
  // message of its own, the golfer gets the general one.
  test.each([500, 200])('that saves is told also where the server refuses it without a word (%s)', async (status) => {
    await signedInStore(sandbox);
    const { fetch } = globalThis;
    jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
      const isRefused = String(address).includes('faq-feedback');
      return isRefused ? Response.json({ type: 'error' }, { status }) : fetch(address, options);
    });
    await ask(masterActions.faqFeedbackRequest({ faq_id: 'faq-1', feedback_type: true }));
    expect(toasts()).toEqual(['Something went wrong']);
  });

  test('that takes the server long ends with its answer, and asks for nothing else while the app is out of sight', async () => {
    await signedInStore(sandbox);
    // Filled once the request has reached the mock, so the test decides when the server answers.
    let answer = () => {};
    const connection = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
      if (String(address).includes('faq-feedback')) {
        await new Promise<void>((resolve) => {
          answer = resolve;
        });
      }
      return Response.json({ type: 'success' });
    });
    jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'performance'] });
    const saved = ask(masterActions.faqFeedbackRequest({ faq_id: 'faq-1', feedback_type: true }));
    await jest.advanceTimersByTimeAsync(29_000);
    phone.goAway();
    // Counted as the app goes out of sight; the same number at the end proves that nothing more
    // was sent, neither a repeat nor a reload.
    const before = connection.mock.calls.length;
    // Makes 54 seconds with the 29 before, still within the minute after which a request is given
    // up.
    await jest.advanceTimersByTimeAsync(25_000);
    jest.useRealTimers();
    answer();
    expect([await saved, toasts()]).toMatchObject([{ answer: { type: 'success' } }, []]);
    expect(connection).toHaveBeenCalledTimes(before);
  });

  test('that went out before the app was out of sight has its answer once the golfer is back', async () => {
    jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'performance'] });
    await signedInStore(sandbox);
    phone.set({ traffic: 'none' });
    const asked = ask(masterActions.faqListRequest('en-US'));
    phone.goAway();
    // Stays below the minute too, so the request isn't given up while the app is away.
    await jest.advanceTimersByTimeAsync(50_000);
    // The network is back before the app is, so coming back finds a way to the server.
    phone.set({ traffic: 'all' });
    phone.comeBack();
    jest.useRealTimers();
    expect(await asked).toMatchObject({ answer: { type: 'success' } });
  });

  test.each([
    chatActions.deleteChatRequest('m1'),
    profileActions.saveFieldsRequest({ last_name: 'Okafor' }),
    usgaActions.syncRoundRequest('r1'),
  ])('that the server refuses ends with its refusal, $type', async (request) => {
    await signedInStore(sandbox);
    sandbox.play('refuse');
    // The failure is the server's own answer, with its type 'error', and not a `RequestError`,
    // which stands for a request without a usable answer.
    expect(await ask(request)).toEqual({ failure: expect.objectContaining({ type: 'error' }) });
  });

  test('of a form that was never saved is there again for whoever sent it, and for nobody after them', async () => {
    const store = createStore();
    // Draws the hook anew each time, as when a page is opened again, so what it finds as `unsaved`
    // can't come from a former drawing's state.
    const open = () => {
      const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
      return renderHook(() => useRequest(masterActions, 'reportProblem', { form: 'app' }), { wrapper }).result.current;
    };
    phone.set({ connected: false });
    // Null is a page used without a session. Each round leaves an unsaved report behind, and the
    // next must start without it.
    for (const session of [null, 'session of Miles', 'session of Nora']) {
      act(() => void store.dispatch(authActions.getTokenSuccess(session)));
      const form = open();
      expect(form.unsaved).toBeUndefined();
      // Names its session, so a report handed to the wrong one would differ from the one expected.
      const report = { problem: `Written in the ${session}`, problemId: 'app' };
      await act(async () => {
        form.send(report as never);
        await untilEnded(store, masterActions.reportProblemRequest.type);
      });
      expect(open().unsaved).toEqual(report);
    }
  });

  test('of a form that is pressed twice runs until it has ended', async () => {
    const { store } = await signedInStore(sandbox);
    const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
    const form = () => useRequest(masterActions, 'faqFeedback', { form: 'faq' });
    const { result, rerender } = renderHook(form, { wrapper });
    // Reads `result.current` at the press itself, so it uses the `send` of the latest drawing.
    const press = () => result.current.send({ faq_id: 'faq-1', feedback_type: true });
    act(press);
    // The second press comes while the first is under way; `busy` must hold until the form's work
    // is over, and then nothing may be left as unsaved.
    act(press);
    rerender({});
    expect(result.current.busy).toBe(true);
    await waitFor(() => expect(result.current.busy).toBe(false));
    expect(result.current.unsaved).toBeUndefined();
  });
});
