/*
 * Does the work behind signing up, in and out, and behind restoring a stored session. Plain
 * requests are entries in a table for requestWorkers; the rest are sagas keyed by action type. The
 * ways in meet at a profile request that carries the token, and its success lets makeRoomFor clear
 * out another golfer's data. The ways out meet in endSession, which drops the token before the
 * slices are emptied.
 */
import { all, call, put, select, spawn } from 'redux-saga/effects';
import type { ApiResponse } from '@/api/ApiService';
import { answerOf, messageOf, wordOf } from '@/api/answers';
import { AppConfig } from '@/core/AppConfig';
import { connectionrequest } from '@/core/connectionrequest';
import { builtInCourse } from '@/core/defaultCourse';
import { LocalStorageService } from '@/core/LocalStorageService';
import { removeDeviceToken } from '@/core/pushToken';
import { run, themeName } from '@/core/run';
import { keepSession, presentToken, storedToken } from '@/core/storedSession';
import { showErrorAlert } from '@/core/ToastMessage';
import type { UserProfile } from '@/core/UserProfile';
import { authActions } from '@/store/auth/slice';
import { clearStoredValues } from '@/store/auth/storedValues';
import { chatActions } from '@/store/chat/slice';
import { devicesActions } from '@/store/devices/slice';
import { friendsActions } from '@/store/friends/slice';
import { leaderboardActions } from '@/store/leaderboard/slice';
import { masterActions } from '@/store/master/slice';
import { forgetPending } from '@/store/pending/pendingList';
import { profileActions, selectGolferId } from '@/store/profile/slice';
import { promoActions } from '@/store/promo/slice';
import type { StoreState } from '@/store/reducers';
import { requestWorkers, type SagaGenerator, type Workers } from '@/store/requestWorkers';
import { emptySlices } from '@/store/unAuthorizedAccess';
import { usgaActions } from '@/store/usga/slice';

const actions = authActions;

/**
 * The checks named in this table are function declarations from further down, which are hoisted.
 * As constants holding arrow functions they would be read here before they have a value.
 */
const ordinaryWorkers = requestWorkers<typeof actions>(actions, {
  signup: {
    method: 'POST',
    path: 'user-registration/otp-send',
    usable: namesAccount,
    enciphered: true,
    session: false,
    onSuccess: function* (answer) {
      // Both flags are set before the success, so whoever reacts to it finds them in place.
      yield put(actions.setFirstTime(true));
      yield put(actions.setFirstTimeBiometric(true));
      yield put(actions.signupSuccess(answer));
    },
    toasts: { error: true, word: signUpComplaint },
  },
  login: {
    method: 'POST',
    path: 'user-login/otp-send',
    usable: namesAccount,
    enciphered: true,
    session: false,
    onSuccess: function* (answer) {
      // A sign-up earlier in the same run may have left this true, and the slice's logout doesn't
      // reset it.
      yield put(actions.setFirstTime(false));
      yield put(actions.setFirstTimeBiometric(true));
      yield put(actions.loginSuccess(answer));
    },
  },
  guest: {
    method: 'POST',
    path: 'guest/login',
    opensSession: true,
    usable: hasToken,
    enciphered: true,
    session: false,
    onSuccess: function* (answer) {
      // The profile request goes out first, so isOpening is already true when guestSuccess
      // arrives.
      yield* openSession(answer);
      yield put(actions.guestSuccess(answer));
    },
    toasts: { error: true },
  },
  faceLogin: {
    method: 'POST',
    path: 'user/verify-Id',
    opensSession: true,
    usable: hasToken,
    session: false,
    onSuccess: (answer) => openSession(answer, actions.setFirstTime(false), actions.setFirstTimeBiometric(false)),
    toasts: { success: true },
  },
  otpverification: {
    method: 'POST',
    path: 'user/verify-otp',
    opensSession: true,
    usable: hasToken,
    session: false,
    // Leaves firstTime alone: it still says whether a sign-up or a login asked for the code.
    onSuccess: (answer) => openSession(answer, actions.setFirstTimeBiometric(true)),
    toasts: { success: true, error: true },
  },
  resendOtpverification: {
    method: 'POST',
    path: ({ forPhonenumberChange }) => (forPhonenumberChange ? 'user/phone-update/otp/resend' : 'user/resend-otp'),
    // The flag only picks the path and the session. With it set, a phone number goes to the
    // phone-update path within the session, and the body holds just country_code and phone.
    body: ({ forPhonenumberChange: _, ...phoneNumber }) => phoneNumber,
    enciphered: true,
    session: ({ forPhonenumberChange }) => Boolean(forPhonenumberChange),
    toasts: { success: true, error: true },
  },
  requestRegOTPEmail: {
    method: 'POST',
    path: 'user-registration/email/otp-send',
    usable: namesAccount,
    session: false,
    toasts: { success: true, error: true },
  },
  deleteAccount: {
    method: 'DELETE',
    path: 'user/delete',
    onSuccess: function* (answer) {
      // Pending entries outlast an ordinary sign-out, but here the account is gone. The id is read
      // before signOut empties the slices.
      forgetPending((yield select(selectGolferId)) ?? '');
      // Without arguments, so the theme, the review mark and the biometric golfer are not kept,
      // unlike after logoutRequest.
      yield* signOut();
      showErrorAlert(messageOf(answer));
    },
    toasts: { error: true },
  },
});

export const authWorkers: Workers = {
  ...ordinaryWorkers,
  [actions.getTokenRequest.type]: checkStoredSession,
  // Wrapped in a function, or the action would arrive as the list of keys to keep.
  [actions.logoutRequest.type]: () => signOut(['THEME', 'REVIEW_GIVEN', 'BIOMETRIC_GOLFER']),
  // Ends the session in memory without clearing the stored values, which signOut would do.
  [actions.softRefresh.type]: () => endSession(),
  [profileActions.profiledetailsSuccess.type]: ({ payload }) => makeRoomFor(payload as ApiResponse<UserProfile>),
};

/**
 * Some slices keep their contents when a golfer signs out; the next golfer must not see them. Everything is emptied in
 * one step, which comes before the step that opens the session.
 */
function* makeRoomFor({ data }: ApiResponse<UserProfile | undefined>): SagaGenerator {
  const { golferId }: StoreState['AuthReducer'] = yield select((state: StoreState) => state.AuthReducer);
  // The same golfer coming back keeps everything, and a profile without an id changes nothing.
  if (!data?._id || data._id === golferId) return;
  const emptying = [
    devicesActions.logout('logout'),
    masterActions.logout('logout'),
    friendsActions.friendsStateClear(),
    chatActions.chatStateClear(),
    usgaActions.logout('logout'),
    leaderboardActions.leaderboardStateClear(),
    promoActions.logout('logout'),
  ];
  // With no golfer known before, only the id is set. When golfer A is followed by golfer B, B's id
  // and the seven emptying actions go out together.
  yield all([actions.setGolferId(data._id), ...(golferId ? emptying : [])].map((action) => put(action)));
}

/** Keeps the new session on the phone and asks for its profile, whose arrival signs the golfer in. */
function* openSession(
  answer: ApiResponse,
  ...first: ReturnType<(typeof actions)['setFirstTime' | 'setFirstTimeBiometric']>[]
): SagaGenerator {
  // The cast relies on the table: the entries that lead here name hasToken as their check. A
  // refresh token may be missing.
  const { token, refreshToken } = answer.data as { token: string; refreshToken?: string };
  yield call(keepSession, { token, refreshToken });
  // These go before the profile request, so the flags are settled by the time the profile arrives.
  for (const action of first) yield put(action);
  yield put(profileActions.profiledetailsRequest({ token }));
}

/** At the start of the app: the stored theme and session. */
function* checkStoredSession(): SagaGenerator {
  // A failed read ends in getTokenFailure, which also ends isLoading, so the splash doesn't wait
  // for ever.
  try {
    const biometricVerify: string | undefined = yield call(
      [LocalStorageService, 'getItem'],
      AppConfig.BIOMETRIC_VERIFY,
    );
    const storedTheme: string | undefined = yield call([LocalStorageService, 'getItem'], AppConfig.THEME);
    // Nothing stored under this key means that the offer is still to be made.
    yield put(actions.setFirstTimeBiometric(!biometricVerify));
    const theme = themeName(storedTheme);
    // Comes before the token is looked at, so the theme holds for a signed-out golfer too.
    yield put(profileActions.changeTheme(theme));
    const token: string | null = yield call(storedToken);
    if (!token) {
      yield put(actions.getTokenSuccess(null));
      return;
    }
    yield put(actions.setFirstTime(false));
    yield put(profileActions.profiledetailsRequest({ token }));
    // The splash has told so, and would only keep the golfer waiting.
    const isConnected: unknown = yield call(() => connectionrequest().catch((connected) => connected));
    // A rejection has been turned into a plain value above. Only an exact false ends the wait; any
    // other value leaves it to the profile's answer.
    if (isConnected === false) yield put(actions.setLoading());
  } catch {
    yield put(actions.getTokenFailure('The stored session could not be read'));
  }
}

/** Signs out on this phone alone. */
function* signOut(kept?: Parameters<typeof clearStoredValues>[0]): SagaGenerator {
  // Storage comes first: if the app is closed halfway, the next start should find no session to
  // restore.
  yield call(clearStoredValues, kept);
  yield* endSession();
  // Spawned, so it is detached: the sign-out neither waits for it nor fails with it.
  yield spawn(removeDeviceToken);
}

function* endSession(): SagaGenerator {
  yield put(actions.getTokenSuccess(null));
  yield put(actions.logoutSuccess('logout'));
  yield* emptySlices();
  // The selected course lives outside the store, so emptying the slices doesn't reach it.
  run.set('selectedCourse', builtInCourse());
}

/** What the server has against a sign-up: its word on the e-mail address where it gives one, else its message. */
function signUpComplaint(error: unknown): string {
  const message = wordOf(error);
  // Only this general message is worth replacing; any other is shown as it is.
  if (message !== 'Validation Error.') return message;
  const data = answerOf(error)?.data as { email?: unknown } | null | undefined;
  // An email of ['Already taken'] gives 'Already taken'. A missing or empty list gives undefined,
  // and the general message stays.
  const [complaint] = Array.isArray(data?.email) ? data.email : [];
  return typeof complaint === 'string' ? complaint : message;
}

/** A code can only be checked for the account that it was sent to. */
function namesAccount({ data }: ApiResponse): boolean {
  return Boolean((data as { _id?: string } | null | undefined)?._id);
}

function hasToken({ data }: ApiResponse): boolean {
  // Uses the same function as getTokenSuccess in the slice, so an answer whose token would be
  // stored as null is not usable.
  return presentToken((data as { token?: unknown } | null | undefined)?.token) !== null;
}
