import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

/** Leaderboards and tournaments. */
const slice = createSlice({
  name: 'Leaderboard',
  initialState: { status: '' },
  reducers: {
    logout(_state, _action: PayloadAction<'logout'>) {},
  },
});

export const leaderboardActions = slice.actions;
export default slice.reducer;
