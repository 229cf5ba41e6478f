/*
 * Describes how the requests of the friends slice reach the server: method, path, check of the
 * answer, toasts and what to load afterwards. `requestWorkers` makes the workers from that table,
 * and `friendsWorkers` hands them on with one replaced. The replaced one loads the notifications
 * and first looks for a session token: with one it runs the ordinary worker, without one it asks
 * the server by `askWithoutSession`.
 */
import { put, select } from 'redux-saga/effects';
import { getApi, jsonHeaders } from '@/api/ApiService';
import {
  errorText,
  holdsList,
  holdsListOrNothing,
  messageOf,
  type Outcome,
  outcomeOf,
  RequestError,
} from '@/api/answers';
import { showErrorAlert } from '@/core/ToastMessage';
import { selectSessionToken } from '@/store/auth/selectors';
import { friendsActions } from '@/store/friends/slice';
import { profileActions } from '@/store/profile/slice';
import { requestWorkers, type SagaGenerator, type Worker, type Workers } from '@/store/requestWorkers';
import { inSession, sessionEnds, unAuthorizedAccess } from '@/store/unAuthorizedAccess';

const actions = friendsActions;
/**
 * Keeps an id within one segment of the path: "a/b" becomes "a%2Fb".
 */
const encoded = encodeURIComponent;
const toasts = { error: true } as const;
/** For what the app also asks for by itself. */
const unasked = { error: 'answered' } as const;

/**
 * Loads the list anew after a request that changes it. The `notification` entry has no follow-up
 * of its own, so the chain ends there.
 */
const reloadNotifications = () => [actions.notificationRequest()];

const ordinaryWorkers = requestWorkers<typeof actions>(
  actions,
  {
    contactSync: { method: 'POST', path: 'friend/contact/check', usable: holdsListOrNothing, toasts },
    searchFriends: { method: 'POST', path: 'friend/search', usable: holdsListOrNothing, toasts },
    addFriend: {
      method: 'GET',
      saves: true,
      path: (id) => `friend/add/${encoded(id)}`,
      toasts: { ...toasts, success: true },
    },
    /** The server tells the golfer once the number signs up. */
    addPhone: { method: 'POST', saves: true, path: 'notification/addphone', toasts: { refusal: false } },
    friendRequest: {
      method: 'GET',
      saves: true,
      // `accept` picks the segment: { id: '7', accept: false } gives "friend/request/decline/7",
      // the same path that `unfriend` uses.
      path: ({ id, accept }) => `friend/request/${accept ? 'accept' : 'decline'}/${encoded(id)}`,
      followUp: reloadNotifications,
      toasts,
    },
    unfriend: { method: 'GET', saves: true, path: (id) => `friend/request/decline/${encoded(id)}`, toasts },
    frdRequestList: { method: 'GET', path: 'friend/request/list', usable: holdsListOrNothing, toasts },
    friendsList: { method: 'GET', path: 'friend', usable: holdsList, toasts: unasked },
    friendsSummery: { method: 'GET', path: (id) => `friend/summary/${encoded(id)}`, toasts },
    friendBlock: { method: 'PUT', saves: true, path: (id) => `friend/block/${encoded(id)}`, body: () => ({}), toasts },
    friendUnBlock: {
      method: 'PUT',
      saves: true,
      path: (id) => `friend/unblock/${encoded(id)}`,
      // The id already travels in the path, so the body is an empty object.
      body: () => ({}),
      toasts,
    },
    friendBlockList: { method: 'GET', path: 'friend/block/list', usable: holdsListOrNothing, toasts },
    actionGroup: { method: 'POST', saves: true, path: 'team/join/action', toasts },
    checkInvitation: { method: 'POST', path: 'team/invite/code', toasts },
    gameInfo: {
      method: 'GET',
      // Only the id is encoded; the query must stay outside, or its "?" would become part of the
      // id.
      path: (teamId) => `team/details/${encoded(teamId)}?type=all`,
      usable: holdsList,
      followUp: () => [profileActions.profiledetailsRequest()],
      toasts,
    },
    sentPostRoundEmail: { method: 'POST', saves: true, path: 'user-golf-round/post/round/mail', toasts },
    notification: { method: 'GET', path: 'notification/list', usable: holdsListOrNothing, toasts: unasked },
    deleteNotification: {
      method: 'DELETE',
      saves: true,
      path: (id) => `notification/delete/${encoded(id)}`,
      toasts,
    },
    clearNotification: { method: 'DELETE', saves: true, path: 'notification/clearall', toasts },
    readNotification: {
      method: 'GET',
      path: (id) => `notification/read/${encoded(id)}`,
      followUp: reloadNotifications,
      toasts,
    },
    viewNotification: { method: 'GET', path: 'notification/view/', followUp: reloadNotifications, toasts: unasked },
  },
  sessionEnds.social,
);

export const friendsWorkers: Workers = {
  ...ordinaryWorkers,
  // Must come after the spread, because the later of two equal keys wins. The replaced worker
  // stays reachable through `ordinaryWorkers`, which the next lines rely on.
  *[actions.notificationRequest.type](action) {
    // Read when the action arrives, not when the workers are built, so a sign-in or sign-out in
    // between counts.
    const hasSession = Boolean(yield select(selectSessionToken));
    return yield* hasSession ? (ordinaryWorkers[action.type] as Worker)(action) : askWithoutSession();
  },
};

/** A screen that still shows after a sign-out may ask: the golfer must not hear what the server thinks of it. */
function* askWithoutSession(): SagaGenerator<Outcome> {
  // Ends the request with an empty failure before the server is even asked. The action put after
  // the answer is therefore a second ending of the same request.
  yield put(actions.notificationFailure({}));
  const outcome = yield* inSession(() => outcomeOf(getApi('notification/list', jsonHeaders(null))));
  const { answer, failure } = outcome;
  // Leaves before anything more is put or shown, so the empty failure above remains the last word.
  if (errorText(failure)) return outcome;
  // A null `sentToken` matches the headers above, which were built without a token.
  yield* unAuthorizedAccess(failure, { end: sessionEnds.social, sentToken: null });
  yield put(answer ? actions.notificationSuccess(answer) : actions.notificationFailure(failure));
  if (!(failure instanceof RequestError)) showErrorAlert(messageOf(failure));
  return outcome;
}
