/*
 * Holds what the server last answered about friends, requests, groups and notifications. A family
 * ties a request's payload type to the state field for its answer; `addPhone`, `readNotification`
 * and `viewNotification` name no such field. The workers beside this slice take the request
 * actions and end them with success or failure actions. Two reducers stand outside the families:
 * `logout` empties the answers, and `friendsStateClear` resets everything.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ApiResponse } from '@/api/ApiService';
import { family, familyReducers } from '@/store/families';
import type {
  AppNotification,
  Contact,
  Friend,
  FriendSummary,
  GroupAnswer,
  GroupGame,
  RoundInvitation,
} from '@/store/friends/records';

/**
 * Serves both as part of the initial state and as the patch that `logout` applies, so a field
 * added here starts as null and is cleared at sign-out without further work. The casts are needed
 * because a bare null would not admit an answer later.
 */
const answers = {
  contactSyncRes: null as ApiResponse<Contact[]> | null,
  addFriendRes: null as ApiResponse | null,
  searchFriendsRes: null as ApiResponse<Friend[]> | null,
  actionGroupRes: null as ApiResponse | null,
  unfriendRes: null as ApiResponse | null,
  friendRequestRes: null as ApiResponse | null,
  notificationRes: null as ApiResponse<AppNotification[]> | null,
  deleteNotificationRes: null as ApiResponse | null,
  clearNotificationRes: null as ApiResponse | null,
  frdRequestListRes: null as ApiResponse<Friend[]> | null,
  friendsListRes: null as ApiResponse<Friend[]> | null,
  friendsSummeryRes: null as ApiResponse<FriendSummary> | null,
  friendBlockRes: null as ApiResponse | null,
  friendUnBlockRes: null as ApiResponse | null,
  friendBlockListRes: null as ApiResponse<Friend[]> | null,
  gameInfoRes: null as ApiResponse<GroupGame[]> | null,
  sentPostRoundRes: null as ApiResponse | null,
};

const initialState = {
  status: '',
  ...answers,
  /** Outlives `logout`: the link that led to it may have come before the sign-in. */
  invitationRes: null as ApiResponse<RoundInvitation> | null,
};

/** Friends, requests, blocking, groups and notifications. */
const slice = createSlice({
  name: 'Friends',
  initialState,
  reducers: {
    ...familyReducers({
      contactSync: family<{ contacts: Contact[] }>({ answer: 'contactSyncRes' }),
      searchFriends: family<{ value: string }>({ answer: 'searchFriendsRes' }),
      addFriend: family<string>({ answer: 'addFriendRes' }),
      addPhone: family<{ phone: string }>(),
      friendRequest: family<{ id: string; accept: boolean }>({ answer: 'friendRequestRes' }),
      unfriend: family<string>({ answer: 'unfriendRes' }),
      frdRequestList: family({ answer: 'frdRequestListRes' }),
      friendsList: family({ answer: 'friendsListRes' }),
      friendsSummery: family<string>({ answer: 'friendsSummeryRes' }),
      friendBlock: family<string>({ answer: 'friendBlockRes' }),
      friendUnBlock: family<string>({ answer: 'friendUnBlockRes' }),
      friendBlockList: family({ answer: 'friendBlockListRes' }),
      actionGroup: family<GroupAnswer>({ answer: 'actionGroupRes' }),
      checkInvitation: family<{ invitation_code: string }>({ answer: 'invitationRes' }),
      gameInfo: family<string>({ answer: 'gameInfoRes' }),
      sentPostRoundEmail: family<{ round_id: string; notification_id?: string }>({ answer: 'sentPostRoundRes' }),
      notification: family({ answer: 'notificationRes' }),
      deleteNotification: family<string>({ answer: 'deleteNotificationRes' }),
      clearNotification: family({ answer: 'clearNotificationRes' }),
      readNotification: family<string>(),
      viewNotification: family(),
    }),
    // Copies the nulls of `answers` over the draft. `status` and `invitationRes` aren't among
    // them, so this reducer leaves both as they are.
    logout(state, _action: PayloadAction<'logout'>) {
      Object.assign(state, answers);
    },
    // Replaces the whole state instead of patching it, so unlike `logout` it drops `invitationRes`
    // too.
    friendsStateClear: () => initialState,
  },
});

export const friendsActions = slice.actions;
export default slice.reducer;
