import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ApiResponse } from '@/api/ApiService';
import type { Course } from '@/core/defaultCourse';
import type { ThemeName } from '@/core/run';
import type { UserProfile } from '@/core/UserProfile';
import { languages } from '@/i18n/languages';
import { family, familyReducers } from '@/store/families';
import { type ProfileFields, withFields } from '@/store/profile/fields';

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
  /** The golfer's profile as all pages read it: `savedProfile` with `pendingFields` in place of its own. */
  profileDetails: null as ApiResponse<UserProfile> | null,
  /** As the server has it, for all that the app knows. */
  savedProfile: null as ApiResponse<UserProfile> | null,
  /** What the golfer has chosen and the server hasn't confirmed yet. */
  pendingFields: {} as Readonly<Record<string, unknown>>,
  /** How many saves the server has confirmed: an answer that was asked for before the last one may lack it. */
  confirmedSaves: 0,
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
      profiledetails: family<{ token: string } | undefined>({ answer: 'savedProfile' }),
      updateProfile: family<ProfileUpdate>({ keepsError: true }),
      /** The golfer's choices, which stay pending until the server has them, and what the app saves by itself. */
      saveFields: family<FormData | ProfileFields>({ isQuiet: true }),
      updateProfilePhoneNumber: family<AccountUpdate>({ answer: 'updateProfilePhoneNumberDetails' }),
      otpverificationPhoneNumber: family<{ otp_code: string }>({
        answer: 'otpverificationPhoneNumberResponse',
        keepsError: true,
      }),
      skillLevel: family<string>({ answer: 'skillResponse' }),
    }),
    /** The server has confirmed a save. Its answer replaces the profile; without a usable one, what was saved does. */
    confirmSave(state, { payload }: PayloadAction<{ answer: ApiResponse<UserProfile> } | { fields: ProfileFields }>) {
      state.confirmedSaves++;
      if ('answer' in payload) state.savedProfile = payload.answer;
      else if (state.savedProfile) state.savedProfile.data = withFields(state.savedProfile.data, payload.fields);
    },
    setPendingFields(state, { payload }: PayloadAction<Readonly<Record<string, unknown>>>) {
      state.pendingFields = payload;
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
      state.savedProfile = null;
      state.pendingFields = {};
      state.skillResponse = null;
      state.nearByCourseResponse = null;
      state.selectedCourseResponse = null;
      state.fromEdit = false;
    },
  },
});

export const profileActions = slice.actions;
/** Whose profile it is; nothing while nobody is signed in. */
export const selectGolferId = ({ ProfileReducer }: { ProfileReducer: Pick<typeof initialState, 'savedProfile'> }) =>
  ProfileReducer.savedProfile?.data?._id;

const reducer: typeof slice.reducer = (before, action) => {
  const state = slice.reducer(before, action);
  const { savedProfile, pendingFields } = state;
  if (savedProfile === before?.savedProfile && pendingFields === before.pendingFields) return state;
  const data = savedProfile?.data && withFields(savedProfile.data, pendingFields);
  return { ...state, profileDetails: data ? { ...savedProfile, data } : savedProfile };
};
export default reducer;
