/*
 * Carries out the three requests of the Usga slice: signing in and linking, refreshing a handicap,
 * and posting a round. A sign-in stores the service's token in the slice, and later calls to the
 * service read it from there, so it has to come first. Linking goes from the access check either
 * to a search for the golfer, whose details are saved in the profile, or to a request for access.
 * Calls run inside the current session, so that answers for a golfer who has signed out are not
 * stored. Failures end in a status and, depending on whether the golfer asked, in an alert.
 */
import { put, select } from 'redux-saga/effects';
import { type ApiResponse, jsonHeaders, postApi } from '@/api/ApiService';
import type { Answer } from '@/api/answers';
import { answerOf, complaintOf, errorText, messageOf, type Outcome, statusOf } from '@/api/answers';
import { getApiUSGA, postApiUSGA } from '@/api/handicapService';
import { showErrorAlert } from '@/core/AlertMessage';
import { decipher } from '@/core/AppConfig';
import { run } from '@/core/run';
import { handleResponseCode } from '@/core/Utils';
import { createValues } from '@/core/values';
import { translate } from '@/i18n/Localization';
import { systemAlert } from '@/native/systemAlert';
import { selectSessionToken } from '@/store/auth/selectors';
import { saveDecision } from '@/store/pending/saveChoice';
import type { StoreState } from '@/store/reducers';
import { type SagaGenerator, sendInSession, type Workers } from '@/store/requestWorkers';
import { inSession, sessionEnds } from '@/store/unAuthorizedAccess';
import { accessForm, golferForm, type HandicapGolfer } from '@/store/usga/profileForms';
import { type HandicapAccount, type HandicapLogin, today, usgaActions } from '@/store/usga/slice';

const actions = usgaActions;
/**
 * IDs go into paths and queries, where a slash or an ampersand would change the address: "10/2"
 * becomes "10%2F2".
 */
const encoded = encodeURIComponent;
const OK = 200;
const NOT_FOUND = 404;
/** In milliseconds. */
const QUIET_TIME = 20 * 60_000;

type Refresh = ReturnType<typeof actions.syncHDCPRequest>['payload'];

/**
 * The payloads are cast to what the slice's actions carry, so a change to a payload there has to
 * be followed here by hand.
 */
export const usgaWorkers: Workers = {
  [actions.loginRequest.type]: ({ payload }) => login(payload as HandicapLogin),
  [actions.syncHDCPRequest.type]: ({ payload }) => refreshHandicap(payload as Refresh | undefined),
  [actions.syncRoundRequest.type]: ({ payload }) => postRound(payload as string),
};

/** Signs the app in, links a golfer, or does one after the other. */
function* login({ usgaCreds, onlyLogin, toast, data }: HandicapLogin): SagaGenerator<Outcome> {
  // Without an enciphered address there is nothing to sign in with, and the token already in the
  // store is used.
  const account = usgaCreds?.e ? usgaCreds : null;
  let signedIn: Outcome = { failure: null };
  if (account) {
    try {
      signedIn = yield* signIn(account, toast !== false);
    } catch (error) {
      // A sign-in without link data, or for the check at a start, is the app's own doing, and its
      // failures are told only now and then. For a golfer who asked, isNews is not even called, so
      // the quiet time is not touched.
      const isAsked = data !== undefined && data.fromLogin !== true;
      if (isAsked || isNews(error)) report(error, toast !== false);
      // Only a refusal discards the token and moves the sign-in time. After a broken connection or
      // a server error both stay as they were.
      if (statusOf(error) === 401) yield put(actions.usgaTokenFailure(null));
      yield put(actions.loginFailure(error));
      return { failure: error };
    }
  }
  // checkAccess puts the status that ends the request itself, so nothing may be put after it.
  if (onlyLogin !== true) return yield* checkAccess(data);
  yield put(account ? actions.loginSuccess(null) : actions.loginFailure(null));
  return signedIn;
}

/**
 * Signs in with the deciphered account and stores the token. An answer other than 200, or one
 * without a user, clears the token and is returned as a failure; an error thrown on the way is
 * left to login.
 */
function* signIn({ e = '', p = '' }: HandicapAccount, tells: boolean): SagaGenerator<Outcome> {
  const user = { email: decipher(e), password: decipher(p), remember_me: true };
  const { status, data } = yield* inSession(() => postApiUSGA('users/login.json', { user }, jsonHeaders(null)));
  const answer = data as { user?: object; token: string } | null;
  if (status === OK && answer?.user) {
    yield put(actions.usgaTokenSuccess(answer.token));
    return { answer: data as ApiResponse };
  }
  yield put(actions.usgaTokenFailure(null));
  if (tells) showErrorAlert(messageOf(data));
  return { failure: data };
}

/** Links a golfer who lets the app read the handicap; the others are asked to. */
function* checkAccess(link: HandicapLogin['data']): SagaGenerator<Outcome> {
  const { email = '', ghin = '', fromLogin, isApprove } = link ?? {};
  try {
    const { status, data } = yield* ask(`users/accesses.json?golfer_ids=${encoded(ghin)}`);
    const access = firstGolfer<{ user_access?: { gpa_status?: string } }>(data);
    if (status !== OK) {
      yield put(actions.loginFailure(data));
      showErrorAlert(messageOf(data));
      return { failure: data };
    } else if (access?.user_access?.gpa_status === 'approved') {
      // linkGolfer catches its own errors and tells of them, so the catch below does not report
      // them again. The same holds for requestAccess.
      return yield* linkGolfer(email, ghin, fromLogin !== true);
    } else if (access && isApprove === true) {
      // Only for a golfer the service lists. One who claims approval but is missing from the
      // answer gets a new request instead, unless this is the check at a start.
      const text = 'You have not accepted the invitation yet. Please check your email or resend the request.';
      systemAlert.show('USGA®', text);
      yield put(actions.loginFailure(null));
    } else if (fromLogin === true) {
      // Has to stand before the last branch, which would send the golfer an invitation nobody
      // asked for.
      yield put(actions.loginFailure(null));
    } else {
      return yield* requestAccess(email, ghin);
    }
  } catch (error) {
    if (fromLogin !== true || isNews(error)) report(error, fromLogin !== true);
    yield put(actions.loginFailure(error));
    return { failure: error };
  }
  // Reached when access is merely lacking: loginFailure has been put, but there is no error to
  // hand on.
  return { failure: null };
}

/**
 * Asks the service to invite the golfer, then notes address and ID in the profile as not yet
 * connected. It succeeds only if both steps do. Alerts are delayed because the sheet may still be
 * open.
 */
function* requestAccess(email: string, ghin: string): SagaGenerator<Outcome> {
  try {
    const path = `users/golfers/${encoded(ghin)}/request_golfer_product_access.json`;
    const headers = jsonHeaders(yield select(selectToken));
    const { status, data } = yield* inSession(() => postApiUSGA(path, { email }, headers));
    // Such as the page of a hotel's network.
    const isAnswer = typeof data === 'object' && data !== null;
    // Status 200 is not enough, since a page in place of the answer would otherwise be noted as a
    // request sent.
    if (status !== OK || !isAnswer) {
      yield put(actions.loginFailure(data));
      later(() => showErrorAlert(messageOf(data) || translate('please connect with nternet')));
      return { failure: data };
    }
    const saved = yield* inSession(() => saveDecision(accessForm(email, ghin)));
    const { failure } = saved;
    later(() => showErrorAlert(failure ? complaintOf(failure) : 'Request has been sent!'));
    // Set before the status is put, so that whoever reacts to the status finds it. It stays false
    // when saving fails, even though the invitation has gone out.
    run.set('closeUSGA', !failure);
    yield put(failure ? actions.loginFailure(failure) : actions.loginSuccess(null));
    return saved;
  } catch (error) {
    later(() => report(error));
    yield put(actions.loginFailure(error));
    return { failure: error };
  }
}

/** Alone says how linking ended. A golfer who hasn't asked for it is told little. */
function* linkGolfer(email: string, ghin: string, isAsked: boolean): SagaGenerator<Outcome> {
  try {
    const { status, data } = yield* ask(searchOf(ghin));
    const golfer = firstGolfer<HandicapGolfer>(data);
    if (status === OK && golfer) {
      // "anew" also takes over the gender, which a refresh leaves alone.
      const saved = yield* inSession(() => saveDecision(golferForm(email, golfer, 'anew')));
      const { failure } = saved;
      if (failure && isAsked) showErrorAlert(complaintOf(failure));
      yield put(failure ? actions.loginFailure(failure) : actions.loginSuccess(data));
      return saved;
    }
    // The service answers an unknown ID with 200 and an empty list, so the words for a 404 are
    // chosen here.
    if (isAsked) handleResponseCode(NOT_FOUND);
    yield put(actions.loginFailure(data));
    return { failure: data };
  } catch (error) {
    if (isAsked) report(error);
    else if (isNews(error)) reportStatus(error);
    yield put(actions.loginFailure(error));
    return { failure: error };
  }
}

/** Brings a linked golfer's handicap up to date, once a day unless it is forced. */
function* refreshHandicap(request: Refresh | undefined): SagaGenerator {
  // Read once at the start. Without a request or a token, or when today's refresh is done, the
  // worker returns without putting a status, so callers can't count on an ending.
  const { syncHDCP, usgaToken }: StoreState['UsgaReducer'] = yield select((state: StoreState) => state.UsgaReducer);
  const isDue = request?.forceUpdate === true || syncHDCP !== today();
  if (!request || !isDue || !usgaToken) return;
  try {
    const { status, data } = yield* ask(searchOf(request.ghin));
    const golfer = firstGolfer<HandicapGolfer>(data);
    if (status === OK && golfer) {
      const { failure } = yield* inSession(() => saveDecision(golferForm(request.email, golfer, 'before')));
      // Success notes today's date, which holds back further refreshes until tomorrow. Failure
      // clears it, so the next request tries again the same day.
      yield put(failure ? actions.syncHDCPFailure(null) : actions.syncHDCPSuccess(null));
    } else {
      yield put(actions.syncHDCPFailure(null));
    }
  } catch (error) {
    if (request.forceUpdate || isNews(error)) reportStatus(error);
    yield put(actions.syncHDCPFailure(null));
  }
}

/** Has the app server post a round to the handicap service. */
function* postRound(roundId: string): SagaGenerator<Outcome> {
  // This is the app server's session token, not the handicap service's; the request and the
  // session check use the same one.
  const token: string | null = yield select(selectSessionToken);
  const post = () => postApi('usga/sync', { roundId }, jsonHeaders(token));
  const outcome = yield* sendInSession(post, { token, end: sessionEnds.handicap });
  const { answer, failure } = outcome;
  yield put(answer ? actions.syncRoundSuccess(answer) : actions.syncRoundFailure(failure));
  if (failure) handleResponseCode(statusOf(failure), () => showErrorAlert(complaintOf(failure)));
  return outcome;
}

const selectToken = (state: StoreState) => state.UsgaReducer.usgaToken;
const searchOf = (ghin: string) => `golfers/search.json?per_page=5&page=1&golfer_id=${encoded(ghin)}`;

/**
 * Reads the token at each call, so a sign-in just before is taken into account. Errors are thrown
 * to the caller, which decides whether to tell them.
 */
function* ask(path: string): SagaGenerator<Answer> {
  const headers = jsonHeaders(yield select(selectToken));
  return yield* inSession(() => getApiUSGA(path, headers));
}

/**
 * Gives undefined for null, for an answer without a list and for an empty list, so callers need a
 * single check.
 */
function firstGolfer<Golfer>(answer: unknown): Golfer | undefined {
  return (answer as { golfers?: Golfer[] } | null)?.golfers?.[0];
}

/**
 * One memory for all callers, holding just the last failure told. A 500, a 401 and another 500
 * within a minute are therefore all news, while two 500s in a row are told once.
 */
const lastFailure = createValues<{ status: number | undefined; time: number }>(() => ({ status: undefined, time: 0 }));

/** Golfers hear of the same failure of what they didn't ask for only now and then: the home page asks at each visit. */
function isNews(error: unknown): boolean {
  // Asking also records the failure, so call this last in a condition, when a true result leads to
  // the alert. A failure kept quiet doesn't renew the time: one that goes on is told again after
  // twenty minutes.
  const status = statusOf(error);
  if (lastFailure.get('status') === status && Date.now() - lastFailure.get('time') < QUIET_TIME) return false;
  lastFailure.set('status', status);
  lastFailure.set('time', Date.now());
  return true;
}

/** Tells what the service has against the golfer's details, else what the status means, else the service's word. */
function report(error: unknown, tellsOther = true): void {
  // Several complaints about the golfer are joined into one alert; an empty list counts as none.
  const { golfer } = (answerOf(error)?.errors ?? {}) as { golfer?: unknown };
  if (Array.isArray(golfer) && golfer.length) showErrorAlert(golfer.join(' '));
  else handleResponseCode(statusOf(error), () => tellsOther && showErrorAlert(complaintOf(error, serviceWord)));
}

const serviceWord = (error: unknown) => errorText(error, 'error');

/**
 * Unlike report, it leaves out complaints about the golfer's details and delays the service's own
 * words.
 */
function reportStatus(error: unknown): void {
  handleResponseCode(statusOf(error), () => later(() => showErrorAlert(serviceWord(error))));
}

/** After a sheet has closed, which would cover the alert; even when another worker has taken over meanwhile. */
function later(show: () => void): void {
  setTimeout(show, 1500);
}
