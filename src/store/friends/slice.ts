import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

/** Friends, requests, blocking, groups and notifications. */
const slice = createSlice({
  name: 'Friends',
  initialState: { status: '' },
  reducers: {
    logout(_state, _action: PayloadAction<'logout'>) {},
  },
});

export const friendsActions = slice.actions;
export default slice.reducer;
