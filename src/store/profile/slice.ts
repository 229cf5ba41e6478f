import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ApiResponse } from '@/api/ApiService';
import type { Course } from '@/core/defaultCourse';
import type { ThemeName } from '@/core/run';
import type { UserProfile } from '@/core/UserProfile';
import { languages } from '@/i18n/languages';
import { family, familyReducers } from '@/store/families';

/** Fields of the profile to change, a form with them, or a form with what the golfer is to be told. */
export type ProfileUpdate =
  | FormData
  | { datas: FormData; isDisplayToast?: boolean; isClubDistance?: boolean; isForAccount?: boolean }
  | { datas?: undefined; isForAccount?: boolean; isDisplayToast?: boolean; [field: string]: unknown };

export type AccountUpdate = {
  first_name: string;
  last_name: string;
  country_code: string;
  phone: string;
  email?: string;
  country: string;
  language: string;
  isForAccount: true;
};

const initialState = {
  status: '',
  profileDetails: null as ApiResponse<UserProfile> | null,
  updateProfilePhoneNumberDetails: null as ApiResponse | null,
  otpverificationPhoneNumberResponse: null as ApiResponse | null,
  skillResponse: null as ApiResponse | null,
  nearByCourseResponse: null as Course | null,
  selectedCourseResponse: null as Course | null,
  /** The key of the catalogue that content is asked for in; "en" until a home screen has picked. */
  defaultLanguage: 'en',
  /** Device pairing and profile steps go back to where they were opened from instead of on to the next step. */
  fromEdit: false,
  theme: '' as ThemeName | '',
  spcNumber: 0,
  languages,
  error: null as unknown,
};

const slice = createSlice({
  name: 'Profile',
  initialState,
  reducers: {
    ...familyReducers({
      profiledetails: family<{ token: string } | undefined>({ answer: 'profileDetails' }),
      updateProfile: family<ProfileUpdate>({ answer: 'profileDetails', keepsError: true }),
      /** Through `saveFields`, which sends one after the other. */
      saveFields: family<ProfileUpdate>({ answer: 'profileDetails', keepsError: true }),
      updateProfilePhoneNumber: family<AccountUpdate>({ answer: 'updateProfilePhoneNumberDetails' }),
      otpverificationPhoneNumber: family<{ otp_code: string }>({
        answer: 'otpverificationPhoneNumberResponse',
        keepsError: true,
      }),
      skillLevel: family<string>({ answer: 'skillResponse' }),
    }),
    /** What the app saves by itself: its worker tells nobody, and leaves the golfer's own saves alone. */
    updateInBackground(_state, _action: PayloadAction<ProfileUpdate>) {},
    updatedInBackground(state, { payload }: PayloadAction<ApiResponse<UserProfile>>) {
      state.profileDetails = payload;
    },
    setNearByCourse(state, { type, payload }: PayloadAction<Course>) {
      state.nearByCourseResponse = payload;
      state.status = type;
    },
    setSelectedCourse(state, { type, payload }: PayloadAction<Course>) {
      state.selectedCourseResponse = payload;
      state.status = type;
    },
    setDefaultLanguage(state, { payload }: PayloadAction<string>) {
      state.defaultLanguage = payload;
    },
    setFromEdit(state, { payload }: PayloadAction<boolean>) {
      state.fromEdit = payload;
    },
    changeTheme(state, { payload }: PayloadAction<ThemeName>) {
      state.theme = payload;
    },
    /** Makes every screen that reads this slice redraw. */
    setSPC(state) {
      state.spcNumber = Math.floor(Math.random() * 50000);
    },
    logout(state, _action: PayloadAction<'logout'>) {
      state.profileDetails = null;
      state.skillResponse = null;
      state.nearByCourseResponse = null;
      state.selectedCourseResponse = null;
      state.fromEdit = false;
    },
  },
});

export const profileActions = slice.actions;
export default slice.reducer;
