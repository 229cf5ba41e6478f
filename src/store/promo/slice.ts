import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

/** The referral campaign. */
const slice = createSlice({
  name: 'Promo',
  initialState: { status: '' },
  reducers: {
    logout(_state, _action: PayloadAction<'logout'>) {},
  },
});

export const promoActions = slice.actions;
export default slice.reducer;
