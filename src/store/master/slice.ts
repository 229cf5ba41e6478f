import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ApiResponse } from '@/api/ApiService';
import { family, familyReducers } from '@/store/families';

const initialState = {
  status: '',
  /** The welcome pages; they outlive a sign-out. */
  welcomeSlider: null as ApiResponse<{ image: string }[]> | null,
  /** What the golfer may see of the round analytics. */
  checkPermissionResponse: null as ApiResponse | null,
  error: null as unknown,
};

const slice = createSlice({
  name: 'Master',
  initialState,
  reducers: {
    ...familyReducers({
      welcomeSlider: family({ answer: 'welcomeSlider', keepsError: true }),
      checkPermission: family({ answer: 'checkPermissionResponse', keepsError: true }),
    }),
    logout(state, _action: PayloadAction<'logout'>) {
      state.checkPermissionResponse = null;
    },
  },
});

export const masterActions = slice.actions;
export default slice.reducer;
