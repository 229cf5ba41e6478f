/*
 * Follows one store through three sessions to show what outlasts a sign-out. The first golfer
 * fills some slices and signs out; when the same golfer returns, the contents must equal those
 * left behind, and when another golfer signs in, they must equal those of a fresh store. The
 * comparison is made at the moment the token enters the auth slice, so that answers fetched later
 * don't blur it.
 */
import { openSession } from '@sandbox/server';
import type { Golfer } from '@sandbox/server/world/golfers';
import { sandboxForTests, signedInStore, untilStatus } from '@sandbox/testing';
import { waitFor } from '@testing-library/react-native';
import { createStore, type Store } from '@/store';
import { authActions } from '@/store/auth/slice';
import { chatActions } from '@/store/chat/slice';
import { friendsActions } from '@/store/friends/slice';
import { leaderboardActions } from '@/store/leaderboard/slice';
import { profileActions } from '@/store/profile/slice';
import { promoActions } from '@/store/promo/slice';

const sandbox = sandboxForTests();

/** What the slices hold of a golfer, whatever their last action was. */
function contentsOf(store: Store) {
  // The sign-in itself changes these two slices, so they can't be compared.
  const { AuthReducer: _, ProfileReducer: __, ...others } = store.getState();
  return Object.fromEntries(Object.entries(others).map(([key, slice]) => [key, { ...slice, status: '' }]));
}

async function signOut(store: Store) {
  // The wait begins before the dispatch, or the status could pass unseen.
  const done = untilStatus(store, 'AuthReducer', 'Auth/logoutSuccess');
  store.dispatch(authActions.logoutRequest());
  await done;
}

/** Signs a golfer in and gives what the slices held when the session opened. */
async function signIn(store: Store, golfer: Golfer) {
  const { token } = openSession(sandbox.current.world, golfer);
  const found = new Promise((resolve) => {
    // Subscribed before the request goes out, and unsubscribed at the first state that holds the
    // new token.
    const stop = store.subscribe(() => {
      if (store.getState().AuthReducer.getTokenResponse !== token) return;
      stop();
      resolve(contentsOf(store));
    });
  });
  store.dispatch(profileActions.profiledetailsRequest({ token }));
  return found;
}

test('a golfer finds what they left, the next one finds nothing of it', async () => {
  const { regular, newcomer } = sandbox.current.world;
  const { store } = await signedInStore(sandbox);
  // The app signs in at the handicap service meanwhile.
  await waitFor(() => expect(store.getState().UsgaReducer.usgaToken).not.toBeNull());
  const listed = untilStatus(store, 'ChatReducer', 'Chat/chatUserListSuccess');
  store.dispatch(chatActions.chatUserListRequest());
  await listed;
  // One made-up answer gives further slices something to lose.
  const answer = { type: 'success', message: '', data: [{}] };
  for (const success of [
    chatActions.chatListFailure,
    friendsActions.checkInvitationSuccess,
    leaderboardActions.leaderBoardInvitationSuccess,
    promoActions.getCampaignDetailsSuccess,
  ]) {
    store.dispatch(success(answer));
  }

  await signOut(store);
  const left = contentsOf(store);
  // Guards the comparison: two empty states would be equal as well.
  expect(left.ChatReducer).toMatchObject({ chatUserListRes: { data: { length: 4 } } });
  expect(await signIn(store, regular)).toEqual(left);

  await signOut(store);
  expect(await signIn(store, newcomer)).toEqual(contentsOf(createStore()));
});
