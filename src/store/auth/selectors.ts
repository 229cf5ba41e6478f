/*
 * Gives the session token out of the auth slice.
 */
import type { StoreState } from '@/store/reducers';

export const selectSessionToken = (state: StoreState) => state.AuthReducer.getTokenResponse;
