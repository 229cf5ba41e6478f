import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { family, familyReducers } from '@/store/families';

/** The account with which the app signs in at the handicap service, as the app server sent it. */
export type HandicapAccount = { e?: string; p?: string };

const initialState = {
  status: '',
  /** When the app last signed in at the handicap service, in milliseconds. */
  loginTime: null as number | null,
  error: null as unknown,
};

const slice = createSlice({
  name: 'Usga',
  initialState,
  reducers: {
    ...familyReducers({
      login: family<{
        usgaCreds: HandicapAccount;
        toast: boolean;
        onlyLogin?: boolean;
        data?: { email: string; ghin: string; fromLogin?: boolean };
      }>(),
      syncHDCP: family<{ ghin: string; email: string }>(),
    }),
    logout(state, _action: PayloadAction<'logout'>) {
      state.loginTime = null;
    },
  },
});

export const usgaActions = slice.actions;
export default slice.reducer;
