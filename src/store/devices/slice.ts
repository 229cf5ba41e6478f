import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

/** The product catalogue and the devices registered to the account. */
const slice = createSlice({
  name: 'Devices',
  initialState: { status: '' },
  reducers: {
    logout(_state, _action: PayloadAction<'logout'>) {},
  },
});

export const devicesActions = slice.actions;
export default slice.reducer;
