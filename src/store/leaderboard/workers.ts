/*
 * Sends the leaderboard requests to the server. Most are plain table entries that requestWorkers
 * turns into workers keyed by action type; creating has a worker of its own, which first looks at
 * the slice's error. After a failure without an answer it fetches the golfer's own leaderboards,
 * searches them with madeOf, and edits the match or creates anew. Either outcome of accepting an
 * invitation fetches today's invitations again.
 */
import { put, select } from 'redux-saga/effects';
import type { ApiResponse } from '@/api/ApiService';
import { errorMessage, holdsListOrNothing, holdsRecord, wasAnswered } from '@/api/answers';
import { showErrorAlert } from '@/core/ToastMessage';
import type { Tournament } from '@/store/leaderboard/records';
import { madeOf } from '@/store/leaderboard/selectors';
import { leaderboardActions } from '@/store/leaderboard/slice';
import type { StoreState } from '@/store/reducers';
import { requestWorkers, type Worker, type Workers } from '@/store/requestWorkers';
import { sessionEnds } from '@/store/unAuthorizedAccess';

const actions = leaderboardActions;
const encoded = encodeURIComponent;
const toasts = { error: true } as const;
const list = {
  method: 'POST',
  path: 'tournament/my/leaderboard',
  usable: holdsListOrNothing,
  toasts: { error: 'answered' },
} as const;

/**
 * The mark "saves" stands on the entries that change something, which the method alone doesn't
 * tell: inPlayDetails and the lists are POSTs without it.
 */
const ordinaryWorkers = requestWorkers<typeof actions>(
  actions,
  {
    createLeaderboard: { method: 'POST', saves: true, path: 'tournament/create/tournament', toasts },
    editLeaderboard: {
      method: 'PUT',
      saves: true,
      path: ({ _id }) => `tournament/edit/leaderboard/${encoded(_id)}`,
      toasts,
    },
    deleteLeaderBoard: { method: 'DELETE', saves: true, path: ({ id }) => `leaderboard/delete/${encoded(id)}`, toasts },
    myLeaderBoardDetails: {
      method: 'GET',
      path: ({ id }) => `tournament/details/${encoded(id)}`,
      usable: holdsRecord,
      toasts,
    },
    inviteLeaderboard: { method: 'PUT', saves: true, path: 'tournament/leaderboard/add/player', toasts },
    removeInviteLeaderboard: { method: 'PUT', saves: true, path: 'tournament/leaderboard/remove/player', toasts },
    joinLeaderboard: { method: 'POST', saves: true, path: 'tournament/leaderboard/join' },
    inPlayDetails: { method: 'POST', path: 'tournament/checkById', usable: holdsRecord, toasts },
    myLeaderBoardList: list,
    inPlayList: list,
    upComingList: list,
    recentPlayList: list,
    leaderBoardInvitation: {
      method: 'GET',
      path: 'tournament/leaderboard/todays/tournament',
      usable: holdsListOrNothing,
    },
    acceptleaderboard: { method: 'POST', saves: true, path: 'tournament/upcoming/acceptance', toasts },
  },
  sessionEnds.leaderboard,
);

/** Where an answer was lost, the leaderboard may be there already: then it is changed, and not made a second time. */
function* create(request: Parameters<Worker>[0]): ReturnType<Worker> {
  const { error }: StoreState['LeaderboardReducer'] = yield select((state: StoreState) => state.LeaderboardReducer);
  // No error, or one that the server itself gave, leaves no lost answer to look into, so the plan
  // goes out as it is.
  if (error === null || wasAnswered(error)) return yield* ordinary(request);

  const plan = request.payload as Plan;
  const list = yield* ordinary(actions.myLeaderBoardListRequest({ type: 'individual' }));
  if (!wasAnswered(list?.failure)) showErrorAlert(errorMessage(list?.failure));
  const own = list?.answer as ApiResponse<Tournament[] | undefined> | undefined;
  const made = madeOf(plan, own?.data);
  // Only a list that came and lacks the plan permits a new leaderboard. Without a list, made is
  // undefined as well, and the steps below end in Failure.
  if (own && !made) return yield* ordinary(request);

  const saved = made && (yield* ordinary(actions.editLeaderboardRequest({ ...plan, _id: made._id })));
  // The plan's values win over those of the record found, while what the plan lacks, such as _id,
  // stays.
  const answer = saved?.answer && { ...saved.answer, data: { ...made, ...plan } };
  // Failure repeats the error read at the start, so a failed lookup or edit doesn't take the place
  // of the first doubt.
  yield put(answer ? actions.createLeaderboardSuccess(answer) : actions.createLeaderboardFailure(error));
  return answer ? { answer } : { failure: error };
}

type Plan = ReturnType<typeof actions.createLeaderboardRequest>['payload'];
/**
 * Looks in ordinaryWorkers and not in leaderboardWorkers, where the create action would lead back
 * to create without end.
 */
const ordinary = (request: Parameters<Worker>[0]) => (ordinaryWorkers[request.type] as Worker)(request);

const todaysInvitations = ordinaryWorkers[actions.leaderBoardInvitationRequest.type] as Worker;

/**
 * Entries after the spread win, which puts create in place of the ordinary worker. It gets its
 * "saves" by hand, as it comes from no table entry.
 */
export const leaderboardWorkers: Workers = {
  ...ordinaryWorkers,
  [actions.createLeaderboardRequest.type]: Object.assign(create, { saves: true }),
  // An answered invitation changes today's; an answer that failed may have arrived all the same.
  [actions.acceptleaderboardSuccess.type]: todaysInvitations,
  [actions.acceptleaderboardFailure.type]: todaysInvitations,
};
