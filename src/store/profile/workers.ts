import { call, delay, put, race, select, spawn, take } from 'redux-saga/effects';
import { type Answer, type ApiResponse, getApi, postApi, RequestError } from '@/api/ApiService';
import { AppConfig, decipher, getAPIFromAdmin } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { run, themeName } from '@/core/run';
import { showErrorAlert } from '@/core/ToastMessage';
import type { UserProfile } from '@/core/UserProfile';
import { golfView } from '@/native/golfView';
import { selectSessionToken } from '@/store/auth/selectors';
import { authActions } from '@/store/auth/slice';
import { handicapSteps } from '@/store/profile/handicapSteps';
import { type ProfileUpdate, profileActions } from '@/store/profile/slice';
import type { StoreState } from '@/store/reducers';
import {
  holdsListOrNothing,
  isSuccess,
  jsonHeaders,
  messageOf,
  type RequestRow,
  requestWorkers,
  type SagaGenerator,
  type Workers,
} from '@/store/requestWorkers';
import { isOutdated, unAuthorizedAccess } from '@/store/unAuthorizedAccess';

const UPDATE_PATH = 'user/update-profile';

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
    updateProfile: updateRow(profileActions.updateProfileSuccess),
    saveFields: updateRow(profileActions.saveFieldsSuccess),
    skillLevel: {
      method: 'GET',
      path: (language) => `skill-master/list?lang=${encodeURIComponent(language)}`,
      usable: holdsListOrNothing,
      toasts: { refusal: false, error: 'before' },
    },
  }),
  [profileActions.profiledetailsRequest.type]: ({ payload }) => fetchProfile(payload as { token: string } | undefined),
  *[profileActions.updateInBackground.type]({ payload }) {
    yield* updateInBackground(payload as ProfileUpdate);
  },
};

function updateRow(success: typeof profileActions.updateProfileSuccess | typeof profileActions.saveFieldsSuccess) {
  return {
    method: 'POST',
    path: UPDATE_PATH,
    body: formOf,
    usable: holdsProfile,
    onSuccess: function* (answer, update) {
      yield put(success(answer));
      yield spawn(tellLater, updateMessage(answer, update));
    },
    toasts: { error: 'before' },
  } satisfies RequestRow<ProfileUpdate>;
}

/** Returns what went wrong: the server's refusal or an error, and nothing once the profile is saved. */
export function* updateInBackground(update: ProfileUpdate): SagaGenerator<unknown> {
  const token: string | null = yield select(selectSessionToken);
  try {
    const { data }: Answer = yield call(postApi, UPDATE_PATH, formOf(update), jsonHeaders(token));
    const answer = data as ApiResponse<UserProfile>;
    if (!isUsable(answer)) throw new RequestError();
    if (!isSuccess(answer)) return answer;
    if (!(yield* isOutdated(token))) yield put(profileActions.updatedInBackground(answer));
  } catch (error) {
    yield* unAuthorizedAccess(error, { sentToken: token });
    return error;
  }
}

/** The second half of every sign-in: the profile's arrival opens the session whose token the Request carries. */
function* fetchProfile(newSession: { token: string } | undefined): SagaGenerator {
  const openToken: string | null = yield select(selectSessionToken);
  const token = newSession?.token ?? openToken;
  // A new session isn't open yet; any other must still be when the answer comes.
  const hasEnded = () => isOutdated(newSession ? null : openToken);
  let answer: ApiResponse<UserProfile>;
  try {
    const request = call(getApi, 'user-details', jsonHeaders(token));
    const { answered, ended } = yield race({ answered: request, ...(newSession ? {} : { ended: take(endsSession) }) });
    if (ended) {
      yield put(profileActions.profiledetailsFailure(null));
      return;
    }
    answer = (answered as Answer).data as ApiResponse<UserProfile>;
    if (!isUsable(answer)) throw new RequestError();
  } catch (error) {
    yield put(authActions.setLoading());
    if (!(yield* hasEnded()) && !(yield* unAuthorizedAccess(error, { sentToken: token === null ? null : undefined })))
      yield* signOutWithoutProfile();
    yield put(profileActions.profiledetailsFailure(error));
    return;
  }

  const outdated = yield* hasEnded();
  const accepted = isSuccess(answer) && !outdated;
  try {
    if (accepted) {
      yield* takeOver(answer, newSession?.token);
    } else {
      yield put(profileActions.profiledetailsFailure(answer));
      if (!outdated) showErrorAlert(messageOf(answer));
    }
  } finally {
    // The splash waits for this, whatever the answer held.
    yield put(authActions.setLoading());
  }
  if (!accepted) return;
  const { loginTime }: StoreState['UsgaReducer'] = yield select((state: StoreState) => state.UsgaReducer);
  for (const action of handicapSteps(answer.data, loginTime)) yield put(action);
}

function endsSession({ type, payload }: { type: string; payload?: unknown }): boolean {
  return type === authActions.getTokenSuccess.type && payload === null;
}

/** A page in place of an answer, or a success without a profile, is as good as no answer. */
function isUsable(answer: ApiResponse): boolean {
  return typeof answer?.type === 'string' && (!isSuccess(answer) || holdsProfile(answer));
}

function holdsProfile({ data }: ApiResponse): boolean {
  return typeof data === 'object' && data !== null;
}

function* takeOver(answer: ApiResponse<UserProfile>, newToken: string | undefined): SagaGenerator {
  const profile = answer.data;
  const address = profile.controls?.['igolf-end-point'] || '';
  if (address) getAPIFromAdmin(decipher(address));
  golfView.setIGolfBaseURL(address);
  yield put(profileActions.profiledetailsSuccess(answer));
  if (newToken) yield put(authActions.getTokenSuccess(newToken));
  const theme = themeName(profile.theme);
  run.set('theme', theme);
  yield put(profileActions.changeTheme(theme));
  yield call(() => LocalStorageService.setItem(AppConfig.THEME, theme).catch(() => undefined));
}

/** The server can't be reached or fails: a golfer whose profile is here stays signed in, a start ends signed out. */
function* signOutWithoutProfile(): SagaGenerator {
  const { profileDetails }: StoreState['ProfileReducer'] = yield select((state: StoreState) => state.ProfileReducer);
  if (profileDetails?.data) return;
  yield put(authActions.getTokenSuccess(null));
  showErrorAlert('Getting error from server! please reopen the app', true);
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

/** The server takes a form, with one field for each field of a record. */
function formOf(update: ProfileUpdate): FormData {
  if (update instanceof FormData) return update;
  if (update.datas) return update.datas;
  const { isForAccount: _, isDisplayToast: __, ...fields } = update;
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) {
    if (value !== undefined) form.append(name, value === null ? '' : String(value));
  }
  return form;
}
