import type { Task } from 'redux-saga';
import { call, delay, fork, join, put, race, select, spawn, take } from 'redux-saga/effects';
import { type ApiResponse, getApi, jsonHeaders, postApi } from '@/api/ApiService';
import { holdsListOrNothing, holdsRecord, isSuccess, messageOf, readAnswer } from '@/api/answers';
import { AppConfig, decipher, getAPIFromAdmin } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { themeName } from '@/core/run';
import { showErrorAlert } from '@/core/ToastMessage';
import type { UserProfile } from '@/core/UserProfile';
import { golfView } from '@/native/golfView';
import { beginsAnother, cameToNothing, untilAnswered } from '@/store/auth/newSession';
import { selectSessionToken } from '@/store/auth/selectors';
import { authActions } from '@/store/auth/slice';
import { followForm, loadChoices, PROFILE, pendingFields } from '@/store/pending/saveChoice';
import { formOf, type ProfileFields } from '@/store/profile/fields';
import { handicapSteps } from '@/store/profile/handicapSteps';
import { type ProfileUpdate, profileActions, selectGolferId } from '@/store/profile/slice';
import type { StoreState } from '@/store/reducers';
import { requestWorkers, type SagaGenerator, type Workers } from '@/store/requestWorkers';
import { outcomeOfSending, type SaveOutcome } from '@/store/saveOutcome';
import { isOutdated, unAuthorizedAccess } from '@/store/unAuthorizedAccess';

export const profileWorkers: Workers = {
  ...requestWorkers<typeof profileActions>(profileActions, {
    updateProfilePhoneNumber: {
      method: 'POST',
      path: 'user/phone-update/otp',
      enciphered: true,
      toasts: { success: true, error: 'before' },
    },
    otpverificationPhoneNumber: {
      method: 'POST',
      path: 'user/phone-update/validate',
      toasts: { success: true, error: 'before' },
    },
    skillLevel: {
      method: 'GET',
      path: (language) => `skill-master/list?lang=${encodeURIComponent(language)}`,
      usable: holdsListOrNothing,
      toasts: { refusal: false, error: 'before' },
    },
  }),
  [profileActions.profiledetailsRequest.type]: ({ payload }) => fetchProfile(payload as { token: string } | undefined),
  [profileActions.updateProfileRequest.type]: ({ payload }) => updateProfile(payload as ProfileUpdate),
  [profileActions.updateInBackground.type]: ({ payload }) => sendUpdate(payload as ProfileUpdate),
};

function* updateProfile(update: ProfileUpdate): SagaGenerator<unknown> {
  const token: string | null = yield select(selectSessionToken);
  const { answer, failure } = yield* sendDecision(update, true);
  if (answer && !(yield* isOutdated(token))) {
    yield put(profileActions.updateProfileSuccess(answer));
    yield spawn(tellLater, updateMessage(answer, update));
    return answer;
  }
  // An answer that comes too late is another golfer's.
  yield put(profileActions.updateProfileFailure(failure ?? null));
}

/** Saves what was decided just now: an earlier choice of the same doesn't undo it later. */
export function* sendDecision(update: ProfileUpdate, tells = false): SagaGenerator<SaveOutcome> {
  const golfer: string | undefined = yield select(selectGolferId);
  const saving: Task<SaveOutcome> = yield fork(sendUpdate, update, tells);
  followForm(golfer ?? '', fieldsOf(update), saving.toPromise());
  return yield join(saving);
}

function* sendUpdate(update: ProfileUpdate, tells = false): SagaGenerator<SaveOutcome> {
  const token: string | null = yield select(selectSessionToken);
  const savesBefore: number = yield select(selectConfirmedSaves);
  const outcome = yield* outcomeOfSending<UserProfile>({
    send: (headers) => postApi('user/update-profile', formOfUpdate(update), headers),
    usable: holdsRecord,
    tells,
  });
  if (outcome.answer && !(yield* isOutdated(token))) {
    const isNewest = savesBefore === (yield select(selectConfirmedSaves));
    yield put(profileActions.confirmSave(isNewest ? { answer: outcome.answer } : { fields: fieldsOf(update) }));
    if (!isNewest) yield put(profileActions.profiledetailsRequest());
  }
  return outcome;
}

const selectConfirmedSaves = (state: StoreState) => state.ProfileReducer.confirmedSaves;

/** The second half of every sign-in: the profile's arrival opens the session whose token the Request carries. */
function* fetchProfile(newSession: { token: string } | undefined): SagaGenerator<unknown> {
  const openToken: string | null = yield select(selectSessionToken);
  const token = newSession?.token ?? openToken;
  // A new session isn't open yet; any other must still be when the answer comes.
  const hasEnded = () => isOutdated(newSession ? null : openToken);
  const savesBefore: number = yield select(selectConfirmedSaves);
  let answer: ApiResponse<UserProfile>;
  try {
    const ask = (time?: number) => askForProfile(token, time);
    const { answered, ended } = yield race({
      answered: newSession ? call(untilAnswered, ask) : call(ask),
      ended: take(newSession ? beginsAnother : isSignOut),
    });
    if (!answered) {
      if (newSession && (yield* cameToNothing(ended))) return yield* fetchProfile(newSession);
      yield put(authActions.setLoading());
      yield put(profileActions.profiledetailsFailure(null));
      return;
    }
    answer = answered;
  } catch (error) {
    yield put(authActions.setLoading());
    if (!(yield* hasEnded())) yield* unAuthorizedAccess(error, { sentToken: token === null ? null : undefined });
    yield put(profileActions.profiledetailsFailure(error));
    return;
  }

  // It may lack what was saved meanwhile.
  if (savesBefore !== (yield select(selectConfirmedSaves))) return yield* fetchProfile(newSession);

  const outdated = yield* hasEnded();
  const accepted = isSuccess(answer) && !outdated;
  try {
    if (accepted) {
      yield* takeOver(answer, newSession?.token);
    } else {
      yield put(profileActions.profiledetailsFailure(outdated ? null : answer));
      if (!outdated) showErrorAlert(messageOf(answer));
    }
  } finally {
    // The splash waits for this, whatever the answer held.
    yield put(authActions.setLoading());
  }
  if (!accepted) return;
  const { loginTime }: StoreState['UsgaReducer'] = yield select((state: StoreState) => state.UsgaReducer);
  const { profileDetails }: StoreState['ProfileReducer'] = yield select((state: StoreState) => state.ProfileReducer);
  for (const action of handicapSteps(profileDetails?.data, loginTime)) yield put(action);
  return answer;
}

async function askForProfile(token: string | null, time?: number): Promise<ApiResponse<UserProfile>> {
  return readAnswer<UserProfile>(await getApi('user-details', jsonHeaders(token), time), holdsRecord);
}

function isSignOut({ type, payload }: { type: string; payload?: unknown }): boolean {
  return type === authActions.getTokenSuccess.type && payload === null;
}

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
  const { isForAccount: _, isDisplayToast: __, ...fields } = update;
  return fields as ProfileFields;
}
