import { call, delay, put, select, spawn } from 'redux-saga/effects';
import { type Answer, type ApiResponse, getApi, postApi } from '@/api/ApiService';
import { AppConfig, decipher, getAPIFromAdmin } from '@/api/AppConfig';
import { run, themeName } from '@/app/run';
import { golfView } from '@/native/golfView';
import { selectSessionToken } from '@/store/auth/selectors';
import { authActions } from '@/store/auth/slice';
import { handicapSteps } from '@/store/profile/handicapSteps';
import { type ProfileUpdate, profileActions, type UserProfile } from '@/store/profile/slice';
import type { StoreState } from '@/store/reducers';
import { isSuccess, jsonHeaders, messageOf, requestWorkers, type Workers } from '@/store/requestWorkers';
import type { SagaGenerator } from '@/store/saga';
import { errorText, isOutdated, unAuthorizedAccess } from '@/store/unAuthorizedAccess';
import { LocalStorageService } from '@/ui/LocalStorageService';
import { showErrorAlert } from '@/ui/ToastMessage';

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
      toasts: { refusal: false },
    },
  }),
  [profileActions.profiledetailsRequest.type]: ({ payload }) => fetchProfile(payload as { token: string } | undefined),
  [profileActions.updateProfileRequest.type]: ({ payload }) => updateProfile(payload as ProfileUpdate),
};

/** The second half of every sign-in: the profile's arrival opens the session whose token the Request carries. */
function* fetchProfile(newSession: { token: string } | undefined): SagaGenerator {
  const { loginTime }: StoreState['UsgaReducer'] = yield select((state: StoreState) => state.UsgaReducer);
  const token: string | null = newSession?.token ?? (yield select(selectSessionToken));
  let answer: ApiResponse<UserProfile | undefined>;
  try {
    const { data }: Answer = yield call(getApi, 'user-details', jsonHeaders(token));
    answer = data as ApiResponse<UserProfile | undefined>;
  } catch (error) {
    yield put(authActions.setLoading());
    yield* unAuthorizedAccess(error, signOutWithoutProfile, { sentToken: token });
    yield put(profileActions.profiledetailsFailure(error));
    return;
  }

  if (yield* isOutdated(token)) {
    yield put(profileActions.profiledetailsFailure(answer));
  } else if (isSuccess(answer)) {
    yield* takeOver(answer as ApiResponse<UserProfile | undefined>, newSession?.token);
    yield put(authActions.setLoading());
    for (const action of handicapSteps(answer.data as UserProfile | undefined, loginTime)) yield put(action);
  } else {
    yield put(profileActions.profiledetailsFailure(answer));
    showErrorAlert(messageOf(answer));
    yield put(authActions.setLoading());
  }
}

function* takeOver(answer: ApiResponse<UserProfile | undefined>, newToken: string | undefined): SagaGenerator {
  const profile = answer.data;
  const address = profile?.controls?.['igolf-end-point'] || '';
  if (address) getAPIFromAdmin(decipher(address));
  golfView.setIGolfBaseURL(address);
  yield put(profileActions.profiledetailsSuccess(answer));
  if (newToken) yield put(authActions.getTokenSuccess(newToken));
  const theme = themeName(profile?.theme);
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

/** Sends changed fields; the server answers with the whole profile. */
function* updateProfile(payload: ProfileUpdate): SagaGenerator {
  const { form, clubs, toast, forAccount } = readUpdate(payload);
  const token: string | null = yield select(selectSessionToken);
  let answer: ApiResponse<UserProfile>;
  try {
    const headers = { ...jsonHeaders(token), contenttype: 'multipart/form-data' };
    const { data }: Answer = yield call(postApi, 'user/update-profile', form, headers);
    answer = data as ApiResponse<UserProfile>;
  } catch (error) {
    showErrorAlert(errorText(error));
    yield* unAuthorizedAccess(error, updateFailed, { sentToken: token });
    return;
  }

  if (yield* isOutdated(token)) {
    yield* updateFailed(answer);
  } else if (isSuccess(answer)) {
    yield put(profileActions.updateProfileSuccess(answer));
    const message = forAccount ? messageOf(answer).replaceAll('profile', 'account') : messageOf(answer);
    if (clubs) yield spawn(tellLater, 'Clubs distances are updated successfully!');
    else if (toast) yield spawn(tellLater, message);
  } else {
    yield* updateFailed(answer);
    showErrorAlert(messageOf(answer));
  }
}

function* updateFailed(reason: unknown): SagaGenerator {
  yield put(profileActions.updateProfileFailure(reason));
}

/** Shows its message even when another update has started meanwhile. */
function* tellLater(message: string): SagaGenerator {
  yield delay(500);
  showErrorAlert(message);
}

/** What to send, and what the golfer is to be told of it: nothing of a push token, which the app sends by itself. */
function readUpdate(payload: ProfileUpdate) {
  if (payload instanceof FormData) return { form: payload, clubs: false, toast: true, forAccount: false };
  const { isForAccount, ...update } = payload;
  const forAccount = isForAccount === true;
  if (update.datas instanceof FormData) {
    const { datas: form, isClubDistance, isDisplayToast } = update;
    return { form, clubs: isClubDistance === true, toast: isDisplayToast !== false, forAccount };
  }
  const toast = !('fcm_token_android' in update || 'fcm_token_ios' in update);
  return { form: formOf(update), clubs: false, toast, forAccount };
}

function formOf(record: Record<string, unknown>): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(record)) {
    if (value !== undefined) form.append(name, value === null ? '' : String(value));
  }
  return form;
}
