import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

/** Chat rooms and messages. */
const slice = createSlice({
  name: 'Chat',
  initialState: { status: '' },
  reducers: {
    logout(_state, _action: PayloadAction<'logout'>) {},
  },
});

export const chatActions = slice.actions;
export default slice.reducer;
