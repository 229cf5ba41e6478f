import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import dayjs from 'dayjs';
import type { ApiResponse } from '@/api/ApiService';
import { family, familyReducers } from '@/store/families';

/** The account with which the app signs in at the handicap service, enciphered as the app server sent it. */
export type HandicapAccount = { e?: string; p?: string };

/** A golfer's e-mail address and handicap ID, and what is asked about them. */
export type HandicapLink = {
  email: string;
  ghin: string;
  /** Only looks whether the app has access, and never asks for it. */
  fromLogin?: boolean;
  /** The golfer says that access was granted. */
  isApprove?: boolean;
};

export type HandicapLogin = {
  /** Signs the app in first. */
  usgaCreds?: HandicapAccount;
  /** Signs the app in and does nothing else. */
  onlyLogin?: boolean;
  /** False keeps quiet about a failed sign-in. */
  toast?: boolean;
  data?: HandicapLink;
};

/** A failed sign-in counts as one of this long ago, so that the next is due in twenty minutes. */
const FAILED_LOGIN_AGE = 400 * 60_000;

export const today = () => dayjs().format('YYYY-MM-DD');

const session = {
  /** What the last successful link answered. */
  userLoginRes: null as unknown,
  /** When the app last signed in at the handicap service, in milliseconds. */
  loginTime: null as number | null,
  /** The service's bearer token. */
  usgaToken: null as string | null,
  /** The day of the last handicap refresh. */
  syncHDCP: null as string | null,
  syncRound: null as ApiResponse | null,
};

const slice = createSlice({
  name: 'Usga',
  initialState: { status: '', ...session, error: null as unknown },
  reducers: {
    ...familyReducers({
      login: family<HandicapLogin>({ answer: 'userLoginRes', keepsError: true }),
      syncHDCP: family<{ ghin: string; email: string; forceUpdate?: boolean }>(),
      syncRound: family<string>({ answer: 'syncRound', keepsError: true }),
    }),
    usgaTokenSuccess(state, { type, payload }: PayloadAction<string>) {
      state.usgaToken = payload;
      state.loginTime = Date.now();
      state.status = type;
    },
    usgaTokenFailure(state, { type, payload }: PayloadAction<null>) {
      state.usgaToken = null;
      state.loginTime = Date.now() - FAILED_LOGIN_AGE;
      state.error = payload;
      state.status = type;
    },
    syncHDCPSuccess(state, { type }: PayloadAction<null>) {
      state.syncHDCP = today();
      state.status = type;
    },
    syncHDCPFailure(state, { type }: PayloadAction<null>) {
      state.syncHDCP = null;
      state.status = type;
    },
    logout(state, _action: PayloadAction<'logout'>) {
      Object.assign(state, session);
    },
  },
});

export const usgaActions = slice.actions;
export default slice.reducer;
