import { leaderboardActions } from '@/store/leaderboard/slice';
import { holdsListOrNothing, holdsRecord, requestWorkers, type Worker, type Workers } from '@/store/requestWorkers';
import { sessionEnds } from '@/store/unAuthorizedAccess';

const actions = leaderboardActions;
const encoded = encodeURIComponent;
/** What a golfer planned, answered or opened seems done or missing unless they hear that the server failed. */
const toasts = { error: 'after', offline: true } as const;
const list = {
  method: 'POST',
  path: 'tournament/my/leaderboard',
  usable: holdsListOrNothing,
  toasts: { error: 'after' },
} as const;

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

export const leaderboardWorkers: Workers = {
  ...ordinaryWorkers,
  /** An answered invitation changes today's. */
  [actions.acceptleaderboardSuccess.type]: ordinaryWorkers[actions.leaderBoardInvitationRequest.type] as Worker,
};
