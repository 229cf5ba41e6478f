import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ApiResponse } from '@/api/ApiService';
import { presentToken } from '@/core/storedSession';
import { family, familyReducers } from '@/store/families';
import { profileActions } from '@/store/profile/slice';

export type SignUp = {
  first_name: string;
  last_name: string;
  country_code: string;
  phone: string;
  want_newsletter: boolean;
  email: string;
  deviceToken: string;
};
export type PhoneNumber = { country_code: string; phone: string };
type CodeAnswer = { _id: string; email?: string };

const initialState = {
  status: '',
  /** The check of the stored session is running; the splash shows. */
  isLoading: true,
  /** The golfer has been let in and waits for the profile, which opens the session. */
  isOpening: false,
  /** The splash animation has ended. */
  splashAnimation: false,
  /** The session token; null while signed out. */
  getTokenResponse: null as string | null,
  /** The session began with a sign-up. */
  firstTime: false,
  /** Sign-in by face or fingerprint is still to be offered. */
  firstTimeBiometric: false,
  signupResponse: null as ApiResponse<CodeAnswer> | null,
  loginResponse: null as ApiResponse<CodeAnswer> | null,
  guestResponse: null as ApiResponse | null,
  sendRegEmailResponse: null as ApiResponse<CodeAnswer> | null,
  resendOtpverificationResponse: null as ApiResponse | null,
  logoutResponse: null as string | null,
  /** Whose answers the slices hold, after a sign-out too. */
  golferId: null as string | null,
  error: null as unknown,
};

const slice = createSlice({
  name: 'Auth',
  initialState,
  reducers: {
    ...familyReducers({
      signup: family<SignUp>({ answer: 'signupResponse' }),
      login: family<PhoneNumber>({ answer: 'loginResponse', keepsError: true }),
      guest: family<PhoneNumber & { guest_id: string }>({ answer: 'guestResponse', keepsError: true }),
      faceLogin: family<{ faceIdButton: 'On' | 'Off'; faceId?: string; androidFaceId?: string }>({ keepsError: true }),
      otpverification: family<{ userId: string; userOTP: string; versionIos?: string; versionAndroid?: string }>({
        keepsError: true,
      }),
      resendOtpverification: family<PhoneNumber & { forPhonenumberChange?: boolean }>({
        answer: 'resendOtpverificationResponse',
      }),
      deleteAccount: family(),
      requestRegOTPEmail: family<PhoneNumber & { email: string }>({ answer: 'sendRegEmailResponse' }),
      logout: family({ answer: 'logoutResponse' }),
    }),
    getTokenRequest(state, { type }: PayloadAction<void>) {
      state.isLoading = true;
      state.status = type;
    },
    getTokenSuccess(state, { type, payload }: PayloadAction<string | null>) {
      state.isLoading = false;
      state.isOpening = false;
      state.getTokenResponse = presentToken(payload);
      state.status = type;
    },
    getTokenFailure(state, { type }: PayloadAction<unknown>) {
      state.isLoading = false;
      state.status = type;
    },
    splashAnimation(state, { type, payload }: PayloadAction<boolean>) {
      state.splashAnimation = payload;
      state.status = type;
    },
    setFirstTime(state, { type, payload }: PayloadAction<boolean>) {
      state.firstTime = payload;
      state.status = type;
    },
    setFirstTimeBiometric(state, { type, payload }: PayloadAction<boolean>) {
      state.firstTimeBiometric = payload;
      state.status = type;
    },
    /** The golfer waits no longer, whatever became of the session. */
    setLoading(state) {
      state.isLoading = false;
      state.isOpening = false;
    },
    setGolferId(state, { payload }: PayloadAction<string>) {
      state.golferId = payload;
    },
    /** The golfer types on a page of signing in: no stored session opens under their hands. */
    enterSignIn() {},
    /** Its worker does the work. */
    softRefresh() {},
    logout(state, _action: PayloadAction<'logout'>) {
      state.signupResponse = null;
      state.loginResponse = null;
      state.guestResponse = null;
      state.sendRegEmailResponse = null;
      state.firstTimeBiometric = false;
    },
  },
  extraReducers: (builder) =>
    builder.addCase(profileActions.profiledetailsRequest, (state, { payload }) => {
      if (payload) state.isOpening = true;
    }),
});

export const authActions = slice.actions;
export default slice.reducer;
