import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ApiResponse } from '@/api/ApiService';
import { family, familyReducers } from '@/store/families';

const initialState = {
  status: '',
  /** The welcome pages; they outlive a sign-out. */
  welcomeSlider: null as ApiResponse<{ image: string }[]> | null,
  error: null as unknown,
};

const slice = createSlice({
  name: 'Master',
  initialState,
  reducers: {
    ...familyReducers({
      welcomeSlider: family({ answer: 'welcomeSlider', keepsError: true }),
    }),
    logout(_state, _action: PayloadAction<'logout'>) {},
  },
});

export const masterActions = slice.actions;
export default slice.reducer;
