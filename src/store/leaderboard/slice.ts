/*
 * Holds what the leaderboard requests brought back: named answers in fields of their own, beside
 * one shared status and one shared error. The reducers for the stages of a request come from the
 * family helpers, while the four lists put their own Success step in place, which keeps the bare
 * list. The worker that creates a leaderboard reads the shared error back to decide how to go
 * about it.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ApiResponse } from '@/api/ApiService';
import { type Family, family, familyReducers } from '@/store/families';
import type { NewTournament, Tournament, TournamentInvitation, TournamentQuery } from '@/store/leaderboard/records';

const initialState = {
  status: '',
  newLeaderboardRes: null as ApiResponse<Tournament> | null,
  inviteLeaderboardRes: null as ApiResponse<Tournament> | null,
  removeInviteLeaderboardRes: null as ApiResponse<Tournament> | null,
  joinLeaderboardRes: null as ApiResponse | null,
  inPlayDetailsRes: null as ApiResponse<Tournament> | null,
  error: null as unknown,
  /** The golfer's own leaderboards, or those nearby: whichever was asked for last. */
  myLeaderBoardRes: [] as Tournament[],
  inPlayRes: [] as Tournament[],
  upcomingListRes: [] as Tournament[],
  recentlyPlayedRes: [] as Tournament[],
  myLeaderBoardDetailsRes: null as ApiResponse<Tournament> | null,
  editLeaderboardRes: null as ApiResponse | null,
  /** Today's invitations. */
  invitationRes: null as ApiResponse<Tournament[]> | null,
};
type State = typeof initialState;

/**
 * NoInfer stops the surrounding type from filling in Payload, so a request that carries data has
 * to name its type here; left out, it is void, as for leaderBoardInvitation. A request without an
 * answer field, such as deleteLeaderBoard, names no place for its response.
 */
function keeping<Payload = void>(answer?: keyof State): Family<NoInfer<Payload>> {
  return family<Payload>({ answer, keepsError: true });
}

/** The Success of a list: only the list itself is kept. */
const keepingList =
  (field: 'myLeaderBoardRes' | 'inPlayRes' | 'upcomingListRes' | 'recentlyPlayedRes') =>
  (state: State, { type, payload }: PayloadAction<unknown>) => {
    const { data } = payload as ApiResponse<Tournament[] | null | undefined>;
    // The field stays an array whatever comes: an answer whose data is null or missing leaves [],
    // not the former list.
    state[field] = Array.isArray(data) ? data : [];
    // Set by hand, since this step writes the state itself; for the rounds in play it becomes
    // 'Leaderboard/inPlayListSuccess'.
    state.status = type;
  };

/** Leaderboards and tournaments. */
const slice = createSlice({
  name: 'Leaderboard',
  initialState,
  reducers: {
    ...familyReducers({
      createLeaderboard: keeping<NewTournament>('newLeaderboardRes'),
      editLeaderboard: keeping<NewTournament & { _id: string }>('editLeaderboardRes'),
      deleteLeaderBoard: keeping<{ id: string }>(),
      myLeaderBoardDetails: keeping<{ id: string }>('myLeaderBoardDetailsRes'),
      inviteLeaderboard: keeping<TournamentInvitation>('inviteLeaderboardRes'),
      removeInviteLeaderboard: keeping<{ tournament_id: string; user_id: string }>('removeInviteLeaderboardRes'),
      joinLeaderboard: keeping<{ round_sequence: number; tournament_code: string; passcode: string }>(
        'joinLeaderboardRes',
      ),
      inPlayDetails: keeping<{ tournamentId: string }>('inPlayDetailsRes'),
      myLeaderBoardList: keeping<TournamentQuery<'individual' | 'nearby'>>(),
      inPlayList: keeping<TournamentQuery<'inplay'>>(),
      upComingList: keeping<TournamentQuery<'upcoming'>>(),
      recentPlayList: keeping<TournamentQuery<'recentplay'>>(),
      leaderBoardInvitation: keeping('invitationRes'),
      acceptleaderboard: family<{ tournament_id: string; acceptance: 'yes' | 'no' }>(),
    }),
    myLeaderBoardListSuccess: keepingList('myLeaderBoardRes'),
    inPlayListSuccess: keepingList('inPlayRes'),
    upComingListSuccess: keepingList('upcomingListRes'),
    recentPlayListSuccess: keepingList('recentlyPlayedRes'),
    logout(state, _action: PayloadAction<'logout'>) {
      state.newLeaderboardRes = null;
      state.inviteLeaderboardRes = null;
    },
    // A returned value replaces the whole state, so error is null again and the next create takes
    // the ordinary path.
    leaderboardStateClear: () => initialState,
  },
});

export const leaderboardActions = slice.actions;
export default slice.reducer;
