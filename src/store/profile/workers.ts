/*
 * Carries out the profile's requests as sagas. Plain ones are described in a table that
 * `requestWorkers` turns into workers; an update of the profile is wrapped around its table entry,
 * and loading the profile has a saga of its own, which also completes a sign-in. Saves and loads
 * can overlap, so both compare the store's count of confirmed saves before and after: if it moved,
 * an answer may be older than what is stored and is not simply taken over.
 */
import type { Action } from '@reduxjs/toolkit';
import { call, delay, put, race, select, spawn, take } from 'redux-saga/effects';
import { type ApiResponse, getApi, jsonHeaders } from '@/api/ApiService';
import {
  holdsListOrNothing,
  holdsRecord,
  isRefusal,
  messageOf,
  type Outcome,
  outcomeOf,
  RequestError,
} from '@/api/answers';
import { AppConfig, decipher, getAPIFromAdmin } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { themeName } from '@/core/run';
import { showErrorAlert } from '@/core/ToastMessage';
import type { UserProfile } from '@/core/UserProfile';
import { golfView } from '@/native/golfView';
import { appStore } from '@/store/appStore';
import { beginsAnother, cameToNothing, untilAnswered } from '@/store/auth/newSession';
import { selectSessionToken } from '@/store/auth/selectors';
import { authActions } from '@/store/auth/slice';
import { followForm, loadChoices, PROFILE, pendingFields } from '@/store/pending/saveChoice';
import { formOf, type ProfileFields } from '@/store/profile/fields';
import { handicapSteps } from '@/store/profile/handicapSteps';
import { type ProfileUpdate, profileActions } from '@/store/profile/slice';
import type { StoreState } from '@/store/reducers';
import { requestWorkers, type SagaGenerator, type Worker, type Workers } from '@/store/requestWorkers';
import { isOutdated, unAuthorizedAccess } from '@/store/unAuthorizedAccess';

const update = {
  method: 'POST',
  path: 'user/update-profile',
  body: formOfUpdate,
  usable: holdsRecord,
} as const;

const ordinaryWorkers = requestWorkers<typeof profileActions>(profileActions, {
  saveFields: { ...update, sideBySide: true, onSuccess: confirmSave, toasts: { refusal: false } },
  updateProfile: {
    ...update,
    saves: true,
    onSuccess: function* (answer, sent, before) {
      // Goes first, so that whoever reacts to the success finds the save already confirmed in the
      // store.
      yield* confirmSave(answer, sent, before);
      yield put(profileActions.updateProfileSuccess(answer));
      // Spawned, not called: the half second's delay neither keeps this worker running nor is
      // cancelled along with it.
      yield spawn(tellLater, updateMessage(answer, sent));
    },
    toasts: { error: true },
  },
  updateProfilePhoneNumber: {
    method: 'POST',
    path: 'user/phone-update/otp',
    enciphered: true,
    toasts: { success: true, error: true },
  },
  otpverificationPhoneNumber: {
    method: 'POST',
    path: 'user/phone-update/validate',
    toasts: { success: true, error: true },
  },
  skillLevel: {
    method: 'GET',
    path: (language) => `skill-master/list?lang=${encodeURIComponent(language)}`,
    usable: holdsListOrNothing,
    toasts: { refusal: false, error: true },
  },
});

/**
 * Later keys win: the wrapper below replaces the table's own worker for `updateProfileRequest`,
 * which it still calls from `ordinaryWorkers`.
 */
export const profileWorkers: Workers = {
  ...ordinaryWorkers,
  [profileActions.updateProfileRequest.type]: Object.assign(updateProfile, { sideBySide: true }),
  [profileActions.profiledetailsRequest.type]: ({ payload }) => fetchProfile(payload as { token: string } | undefined),
};

/** Saves what was decided just now: an earlier choice of the same doesn't undo it later. */
function* updateProfile(request: Parameters<Worker>[0]): ReturnType<Worker> {
  followForm(fieldsOf(request.payload as ProfileUpdate), appStore().running.outcomeOf(request));
  // Looked up in `ordinaryWorkers`, since the entry in `profileWorkers` is this very function and
  // would call itself.
  const outcome = yield* (ordinaryWorkers[request.type] as Worker)(request);
  // It may have arrived all the same.
  if (outcome?.failure && !isRefusal(outcome.failure)) yield put(profileActions.profiledetailsRequest());
  return outcome;
}

/**
 * If the count of confirmed saves is the same as in `before`, say 3 and 3, the answer's whole
 * profile is taken. With 3 and 4 another save was confirmed meanwhile, so only the fields sent
 * here are confirmed and the profile is loaded again. For a ready form those fields are empty, and
 * the reload alone brings its contents.
 */
function* confirmSave(answer: ApiResponse, sent: ProfileUpdate, before: StoreState): SagaGenerator {
  const isNewest = selectConfirmedSaves(before) === (yield select(selectConfirmedSaves));
  const saved = isNewest ? { answer: answer as ApiResponse<UserProfile> } : { fields: fieldsOf(sent) };
  yield put(profileActions.confirmSave(saved));
  if (!isNewest) yield put(profileActions.profiledetailsRequest());
}

const selectConfirmedSaves = (state: StoreState) => state.ProfileReducer.confirmedSaves;

/** The second half of every sign-in: the profile's arrival opens the session whose token the Request carries. */
function* fetchProfile(newSession: { token: string } | undefined): SagaGenerator<Outcome<UserProfile>> {
  const openToken: string | null = yield select(selectSessionToken);
  const token = newSession?.token ?? openToken;
  const savesBefore: number = yield select(selectConfirmedSaves);
  const ask = () => outcomeOf<UserProfile>(getApi('user-details', jsonHeaders(token)), holdsRecord);
  // The loser of the race is cancelled, so just one of the two is set. A sign-in goes through
  // `untilAnswered` and gives way when `beginsAnother` matches; any other load asks once and gives
  // way to a sign-out.
  const { outcome, ended }: { outcome?: Outcome<UserProfile>; ended?: Action } = yield race({
    outcome: newSession ? call(untilAnswered, ask) : call(ask),
    ended: take(newSession ? beginsAnother : isSignOut),
  });
  if (newSession && ended && (yield* cameToNothing(ended))) return yield* fetchProfile(newSession);
  // It may lack what was saved meanwhile.
  const isOld = outcome?.answer && savesBefore !== (yield select(selectConfirmedSaves));
  // Starts over with a fresh count, so it ends with the first answer during which no save was
  // confirmed.
  if (isOld) return yield* fetchProfile(newSession);

  // A new session isn't open yet; any other must still be when the answer comes.
  const isOver = !outcome || (yield* isOutdated(newSession ? null : openToken));
  // Broken off or outdated counts as a failure of null: no profile is taken over, but the
  // `finally` below still runs.
  const { answer, failure }: Outcome<UserProfile> = isOver ? { failure: null } : outcome;
  try {
    if (answer) {
      yield* takeOver(answer, newSession?.token);
    } else {
      yield* unAuthorizedAccess(failure, { sentToken: token === null ? null : undefined });
      yield put(profileActions.profiledetailsFailure(failure));
      if (!(failure instanceof RequestError)) showErrorAlert(messageOf(failure));
    }
  } finally {
    // The splash waits for this, whatever the answer held.
    yield put(authActions.setLoading());
  }
  if (!answer) return { failure };
  const { loginTime }: StoreState['UsgaReducer'] = yield select((state: StoreState) => state.UsgaReducer);
  const { profileDetails }: StoreState['ProfileReducer'] = yield select((state: StoreState) => state.ProfileReducer);
  for (const action of handicapSteps(profileDetails?.data, loginTime)) yield put(action);
  return { answer };
}

function isSignOut({ type, payload }: { type: string; payload?: unknown }): boolean {
  // The same action opens a session with a token and closes it with null.
  return type === authActions.getTokenSuccess.type && payload === null;
}

/**
 * The order matters: pending fields are set before the profile arrives, and a new token is put
 * only after it, so that whatever reacts to the opened session finds its profile in the store.
 */
function* takeOver(answer: ApiResponse<UserProfile>, newToken: string | undefined): SagaGenerator {
  const profile = answer.data;
  const address = profile.controls?.['igolf-end-point'] || '';
  if (address) getAPIFromAdmin(decipher(address));
  golfView.setIGolfBaseURL(address);
  if (newToken && profile._id) {
    yield call(loadChoices);
    yield put(profileActions.setPendingFields(pendingFields(PROFILE, profile._id)));
  }
  yield put(profileActions.profiledetailsSuccess(answer));
  if (newToken) yield put(authActions.getTokenSuccess(newToken));
  const { profileDetails }: StoreState['ProfileReducer'] = yield select((state: StoreState) => state.ProfileReducer);
  const theme = themeName(profileDetails?.data.theme);
  yield put(profileActions.changeTheme(theme));
  // A failed write is swallowed: the theme is already changed in the store, and an error here
  // would keep `fetchProfile` from its last steps.
  yield call(() => LocalStorageService.setItem(AppConfig.THEME, theme).catch(() => undefined));
}

/** Shows its message even when another update has started meanwhile. */
function* tellLater(message: string): SagaGenerator {
  yield delay(500);
  showErrorAlert(message);
}

/** What the golfer is told of a saved update: nothing of a quiet one. */
function updateMessage(answer: ApiResponse, update: ProfileUpdate): string {
  if (update instanceof FormData) return messageOf(answer);
  // Asked before `isDisplayToast`, which therefore can't silence an update of club distances.
  if (update.datas && update.isClubDistance === true) return 'Clubs distances are updated successfully!';
  if (update.isDisplayToast === false) return '';
  return update.isForAccount === true ? messageOf(answer).replaceAll('profile', 'account') : messageOf(answer);
}

function formOfUpdate(update: ProfileUpdate): FormData {
  return update instanceof FormData ? update : (update.datas ?? formOf(fieldsOf(update)));
}

/** None of a ready form: such hold what is never pending. */
function fieldsOf(update: ProfileUpdate): ProfileFields {
  if (update instanceof FormData || update.datas) return {};
  // The two flags steer only what the golfer is told, so they are kept out of the form and the
  // store: `{ last_name: 'Okafor', isDisplayToast: false }` becomes `{ last_name: 'Okafor' }`.
  const { isForAccount: _, isDisplayToast: __, ...fields } = update;
  return fields as ProfileFields;
}
