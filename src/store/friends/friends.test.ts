/*
 * Runs the friends, group and notification requests against the sandbox server. A table checks
 * each request by itself: what is sent, what the slice stores and which toasts show. The tests
 * after it look at what a request sets off: reloaded notifications, joined duplicates, messages to
 * the golfer and the end of a session. Most of them put the sandbox into a situation first,
 * dispatch, and wait for a status before they compare. The last one drives the reducer alone,
 * without any server.
 */
import { testRequests } from '@sandbox/requestCases';
import type { World } from '@sandbox/server/world';
import { sandboxForTests, signedInStore, toasts, untilEnded, untilStatus } from '@sandbox/testing';
import { waitFor } from '@testing-library/react-native';
import { createStore } from '@/store';
import { ask } from '@/store/appStore';
import { friendsActions as actions } from '@/store/friends/slice';

/**
 * Finds a golfer's profile by first name. It throws when there is none, so that a misspelt name
 * stops the test here instead of sending a request with an undefined id.
 */
const byName = ({ golfers }: World, name: string) => {
  const golfer = [...golfers.values()].find(({ profile }) => profile.first_name === name);
  if (!golfer) throw new Error(`Nobody is named ${name}`);
  return golfer.profile;
};
/**
 * The id of the friendship that the named golfer began with the signed-in one. It looks in that
 * direction only: for a request that went the other way it gives "", as it does where there is no
 * friendship.
 */
const friendshipWith = (world: World, name: string) => {
  const { _id } = byName(world, name);
  const own = world.regular.profile._id;
  return world.friendships.find(({ from, to }) => from === _id && to === own)?._id ?? '';
};
/**
 * Expects exactly these people in this order, since the list is a plain array and only its entries
 * are matched loosely. One person more or fewer fails the case.
 */
const named = (...names: string[]) => ({ data: names.map((name) => expect.objectContaining({ name })) });

testRequests('FriendsReducer', {
  'the phone book': () => {
    // Three kinds of number: a friend's with the country's 1 in front, that of somebody whose
    // request waits, without it, and one that belongs to nobody. All go out as `is_user: false`,
    // so a true in the answer has to come from the server.
    const contacts = ['12175550111', '2175550115', '5550000'].map((phone) => ({ phone, name: 'x', is_user: false }));
    return {
      request: actions.contactSyncRequest({ contacts }),
      sends: 'POST friend/contact/check',
      body: { contacts },
      stores: {
        contactSyncRes: {
          data: [
            { phone: '12175550111', is_user: true, status: 'friend' },
            { phone: '2175550115', is_user: true, status: 'request_received' },
            { phone: '5550000', is_user: false, _id: '' },
          ],
        },
      },
    };
  },
  'the search': () => ({
    request: actions.searchFriendsRequest({ value: 'bell' }),
    sends: 'POST friend/search',
    body: { value: 'bell' },
    stores: { searchFriendsRes: named('Marcus Bell') },
  }),
  'a new friend': (world) => ({
    request: actions.addFriendRequest(byName(world, 'Marcus')._id),
    sends: `GET friend/add/${byName(world, 'Marcus')._id}`,
    stores: { addFriendRes: { type: 'success' } },
    toasts: ['Your request has been sent to Marcus Bell.'],
  }),
  'the requests received': () => ({
    request: actions.frdRequestListRequest(),
    sends: 'GET friend/request/list',
    stores: { frdRequestListRes: named('Yuki Tanabe', 'Lena Hofmann') },
  }),
  'the friends': () => ({
    request: actions.friendsListRequest(),
    sends: 'GET friend',
    stores: { friendsListRes: named('Owen Blackwood', 'Priya Nair', 'Tomas Reyes', 'Ada Lindqvist') },
  }),
  'the friends of somebody new': ({ newcomer }) => ({
    request: actions.friendsListRequest(),
    sends: 'GET friend',
    stores: { friendsListRes: { data: [] } },
    golfer: newcomer,
  }),
  "a friend's summary": (world) => ({
    request: actions.friendsSummeryRequest(byName(world, 'Ada')._id),
    sends: `GET friend/summary/${byName(world, 'Ada')._id}`,
    stores: {
      friendsSummeryRes: { data: { first_name: 'Ada', bestRound: { best_round_score: expect.any(Number) } } },
    },
  }),
  'an ended friendship': (world) => ({
    request: actions.unfriendRequest(friendshipWith(world, 'Ada')),
    sends: `GET friend/request/decline/${friendshipWith(world, 'Ada')}`,
    stores: { unfriendRes: { message: 'You are no longer friends.' } },
  }),
  'a block': (world) => ({
    request: actions.friendBlockRequest(byName(world, 'Ada')._id),
    sends: `PUT friend/block/${byName(world, 'Ada')._id}`,
    body: {},
    stores: { friendBlockRes: { type: 'success' } },
  }),
  'the blocked': (world) => {
    // Blocks a friend directly in the world, before the request is made. The expected name shows
    // that the first friendship is the one with Ada, so reordering the sandbox's friendships would
    // break this case.
    world.friendships[0]?.blockedBy.push(world.regular.profile._id);
    return {
      request: actions.friendBlockListRequest(),
      sends: 'GET friend/block/list',
      stores: { friendBlockListRes: named('Ada Lindqvist') },
    };
  },
  'an end to a block': (world) => ({
    request: actions.friendUnBlockRequest(friendshipWith(world, 'Ada')),
    sends: `PUT friend/unblock/${friendshipWith(world, 'Ada')}`,
    body: {},
    stores: { friendUnBlockRes: { type: 'success' } },
  }),
  "a yes to a group's round": ({ teams }) => {
    // Kept in a variable because the same object is both the request's payload and the expected
    // body: the yes has to reach the server unchanged.
    const answer = {
      team_id: teams[0]?._id ?? '',
      action: true,
      teeBoxOrder: 1,
      teeBox: 'Blue',
      holeDetails: [{ tBoxDistance: 380, par: 4 }],
      gender: 'men',
      commute: 'WALKING' as const,
    };
    return {
      request: actions.actionGroupRequest(answer),
      sends: 'POST team/join/action',
      body: answer,
      stores: { actionGroupRes: { type: 'success' } },
    };
  },
  'the code of a link': ({ teams }) => ({
    request: actions.checkInvitationRequest({ invitation_code: teams[0]?.code ?? '' }),
    sends: 'POST team/invite/code',
    body: { invitation_code: teams[0]?.code },
    stores: { invitationRes: { data: { team_id: teams[0]?._id, isJoined: false } } },
  }),
  "a group's round": ({ teams }) => ({
    request: actions.gameInfoRequest(teams[0]?._id ?? ''),
    sends: `GET team/details/${teams[0]?._id}?type=all`,
    stores: {
      gameInfoRes: {
        data: [
          { user_profile: { first_name: 'Ada', is_creator: true } },
          { user_profile: { first_name: 'Priya', is_creator: false } },
        ],
      },
    },
  }),
  'the report of a round': ({ regular }) => ({
    request: actions.sentPostRoundEmailRequest({ round_id: regular.rounds[0]?._id ?? '' }),
    sends: 'POST user-golf-round/post/round/mail',
    body: { round_id: regular.rounds[0]?._id },
    stores: { sentPostRoundRes: { type: 'success' } },
  }),
  'the notifications': () => ({
    request: actions.notificationRequest(),
    sends: 'GET notification/list',
    stores: {
      notificationRes: {
        data: expect.arrayContaining([
          expect.objectContaining({ notification_type: 'round_request_received', isRead: false }),
        ]),
      },
    },
  }),
  'an empty list of notifications': () => ({
    request: actions.clearNotificationRequest(),
    sends: 'DELETE notification/clearall',
    stores: { clearNotificationRes: { type: 'success' } },
  }),
  'an id that another phone has chosen': (world) => {
    // Puts a copy of the first notification in front, under an id full of characters that mean
    // something in a URL, so that the server has something to delete.
    world.regular.notifications.unshift({
      ...(world.regular.notifications[0] as never as object),
      _id: 'a/b?c#',
    } as never);
    // The slash, the question mark and the hash have to arrive as %2F, %3F and %23. Unescaped, the
    // slash would split the id into two segments, and what follows the question mark would no
    // longer belong to the path.
    return {
      request: actions.deleteNotificationRequest('a/b?c#'),
      sends: 'DELETE notification/delete/a%2Fb%3Fc%23',
      stores: { deleteNotificationRes: { type: 'success' } },
    };
  },
});

describe('what follows', () => {
  const sandbox = sandboxForTests();

  // Each row builds its request from two ids, the friendship's and the notification's, and takes
  // the one it needs; the look at the list takes neither. The last two entries are the field that
  // must have changed and its new value.
  test.each([
    ['an accepted request', (id: string) => actions.friendRequestRequest({ id, accept: true }), 'isRead', true],
    ['a read notification', (_: string, news: string) => actions.readNotificationRequest(news), 'isRead', true],
    ['a look at the list', () => actions.viewNotificationRequest(), 'isView', true],
  ])('%s loads the notifications anew', async (_, request, field, value) => {
    const { world } = sandbox.current;
    const { store } = await signedInStore(sandbox);
    const news = world.regular.notifications.find(({ title }) => title.startsWith('Yuki'));
    // Waits for the Success of the notifications, though a different request is dispatched below.
    // Nothing here asks for the list, so the wait ends only if the answered request leads to a new
    // load.
    const loaded = untilStatus(store, 'FriendsReducer', 'Friends/notificationSuccess');
    store.dispatch(request(friendshipWith(world, 'Yuki'), news?._id ?? ''));
    const { notificationRes } = await loaded;
    // Looks the notification up again by its id in the newly loaded list, so the changed field is
    // the server's and not one set on the phone.
    expect(notificationRes?.data.find(({ _id }) => _id === news?._id)).toMatchObject({ [field]: value });
  });

  // Yes and no are both tried, because a refusal has to reach the golfer whichever answer was
  // given.
  test.each([true, false])('a refused answer to a request (accept %s) is told', async (accept) => {
    const { store } = await signedInStore(sandbox);
    sandbox.play('refuse');
    const failed = untilStatus(store, 'FriendsReducer', 'Friends/friendRequestFailure');
    store.dispatch(actions.friendRequestRequest({ id: 'x', accept }));
    await failed;
    expect(toasts()).toEqual(['The sandbox refuses this request.']);
  });

  test('what is pressed again while it is sent goes out once, and every request is told of', async () => {
    const { world, requests } = sandbox.current;
    await signedInStore(sandbox);
    // Two golfers, each asked for twice below: four requests, of which the third and fourth repeat
    // the first two while those are still on their way.
    const ids = ['Marcus', 'Nora'].map((name) => byName(world, name)._id);
    const answers = [...ids, ...ids].map((id) => {
      const request = actions.addFriendRequest(id);
      return ask(request);
    });
    // Checked before anything is awaited: the two repeats together bring one "Please wait", and it
    // shows at once.
    expect(toasts()).toEqual(['Please wait']);
    const success = { answer: expect.objectContaining({ type: 'success' }) };
    // The repeats aren't dropped: all four promises resolve with a success, although only two
    // calls reached the server, as the next line checks.
    expect(await Promise.all(answers)).toEqual([success, success, success, success]);
    expect(requests.filter(({ path }) => path.includes('friend/add/'))).toHaveLength(2);
  });

  // A refusal is an answer, so nothing is told. Only when the connection is cut is it unknown
  // whether the invitation arrived, and then the golfer is asked to try again.
  test.each([
    ['refuse', []],
    ['cut', ['No answer came: it may not have arrived. Please try again.']],
  ])('of an invitation by phone number the golfer hears only that it may be lost (%s)', async (situation, told) => {
    const { store } = await signedInStore(sandbox);
    sandbox.play(situation);
    store.dispatch(actions.addPhoneRequest({ phone: '2175550177' }));
    // Waits for the request to end in either way, as the test is about the toasts and not about
    // the ending.
    await untilEnded(store, actions.addPhoneRequest.type);
    expect(toasts()).toEqual(told);
  });

  test("an error's message shows before a 401 signs the golfer out", async () => {
    const { store } = await signedInStore(sandbox);
    sandbox.play('unauthorised');
    // The wait is for the auth slice, not the friends': the 401 to an ordinary list request has to
    // end in a logout. The toast is compared only after that, so it must have been shown by then
    // and must be the only one.
    const signedOut = untilStatus(store, 'AuthReducer', 'Auth/logoutSuccess');
    store.dispatch(actions.friendsListRequest());
    await signedOut;
    expect(toasts()).toEqual(['Your session has ended.']);
  });

  test('notifications that are no list leave those that show', async () => {
    const { store } = await signedInStore(sandbox);
    const loaded = untilStatus(store, 'FriendsReducer', 'Friends/notificationSuccess');
    store.dispatch(actions.notificationRequest());
    // The answer of a good load is kept here to be compared with what the state holds after the
    // bad one.
    const { notificationRes } = await loaded;
    sandbox.play('odd');
    const failed = untilStatus(store, 'FriendsReducer', 'Friends/notificationFailure');
    store.dispatch(actions.notificationRequest());
    // `toBe` asks for the same object, not an equal one: the failed load must not have written to
    // the field at all.
    expect((await failed).notificationRes).toBe(notificationRes);
  });

  test('notifications asked for without a session fail in silence', async () => {
    const store = createStore();
    // The store is a new one in which nobody has signed in, so there is no session to send the
    // request with.
    store.dispatch(actions.notificationRequest());
    // Read straight after the dispatch with no wait between, so the Failure has to come
    // synchronously.
    expect(store.getState().FriendsReducer.status).toBe('Friends/notificationFailure');
    await waitFor(() => expect(sandbox.current.requests).toHaveLength(1));
    // Leaves time for late effects. If the failure were taken for the end of a session, the auth
    // slice's status or a toast would show it by now.
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(store.getState().AuthReducer.status).toBe('');
    expect(toasts()).toEqual([]);
  });
});

test('keeps the invitation of a link when everything else is emptied', () => {
  const store = createStore();
  store.dispatch(actions.checkInvitationSuccess({ type: 'success' }));
  store.dispatch(actions.friendsListSuccess({ type: 'success' }));
  // Both answers are filled first, so the comparison can tell the kept field from the emptied one.
  // Logging out writes no status of its own, which is why the last Success is still expected
  // there.
  store.dispatch(actions.logout('logout'));
  expect(store.getState().FriendsReducer).toMatchObject({
    status: 'Friends/friendsListSuccess',
    friendsListRes: null,
    invitationRes: { type: 'success' },
  });
});
