/*
 * Keeps what the server has answered about rounds, clubs, analytics, help, surveys and game types.
 * Each entry given to `familyReducers` stands for one request with its actions, and `answer` names
 * the state field for its result. The workers are listed under the same keys and do the sending,
 * so an entry here and its worker belong together. Survey questions take a way of their own,
 * through `feedbackQuestionsSuccess`. Signing out empties the fields that belong to the golfer and
 * leaves the others.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ApiResponse } from '@/api/ApiService';
import { family, familyReducers } from '@/store/families';
import type {
  Club,
  FaqEntry,
  GameType,
  GolfRound,
  ProblemEntry,
  ProblemReport,
  RoundAnalytics,
  RoundList,
  RoundSummary,
  SurveyAnswers,
  SurveyQuestion,
  TournamentStatus,
} from '@/store/master/records';

/** What signing out empties. */
const ofTheGolfer = {
  rounds: null as RoundList | null,
  roundDetails: null as ApiResponse<GolfRound> | null,
  summeryDetails: null as RoundSummary | null,
  clubDistanceDetails: null as ApiResponse<Club[]> | null,
  resetClub: null as ApiResponse | null,
  resetLongDistRes: null as ApiResponse | null,
  resetLongestDriveRes: null as ApiResponse | null,
  analyticsRes: null as ApiResponse<RoundAnalytics> | null,
  /** What the golfer may see of the round analytics. */
  checkPermissionResponse: null as ApiResponse | null,
  tournamentStatusRes: null as ApiResponse<TournamentStatus> | null,
  updateTeamRes: null as ApiResponse | null,
  mediaList: null as ApiResponse<{ _id: string; social_media: string }[]> | null,
  purchaseList: null as ApiResponse<{ _id: string; purchase_from: string }[]> | null,
  faqList: null as ApiResponse<FaqEntry[]> | null,
  faqfeedbackResponse: null as ApiResponse | null,
  problemList: null as ApiResponse<ProblemEntry[]> | null,
  reportProblem: null as ApiResponse | null,
  feedbackQuestions: null as SurveyQuestion[] | null,
  feedbackSubmitRes: null as ApiResponse | null,
  initialClubBrandRes: null as ApiResponse | null,
};

/**
 * Fields listed here directly, such as `welcomeSlider` or `gameList`, keep their value on
 * `logout`; one that must go with the golfer belongs in `ofTheGolfer`. `gameList` starts as an
 * empty list and not as null, because its worker hands over the bare list instead of the whole
 * answer.
 */
const initialState = {
  status: '',
  ...ofTheGolfer,
  roundDelete: null as ApiResponse | null,
  guestroundDelete: null as ApiResponse | null,
  /** Whether the server wants the survey after a round shown. */
  show_survey_popup: undefined as boolean | undefined,
  /** The welcome pages. */
  welcomeSlider: null as ApiResponse<{ image: string }[]> | null,
  clubBrandsList: null as ApiResponse<{ _id: string; light_image: string }[]> | null,
  gameList: [] as GameType[],
  error: null as unknown,
};

/**
 * Shared by the families below so that the option can be passed in shorthand; `feedbackQuestion`
 * is the one entry that goes without it.
 */
const keepsError = true;

/**
 * The name and the keys make up the action types: `summery` has the creator `summeryRequest` and
 * ends with the type `Master/summerySuccess`. Code that waits for a status compares that text, so
 * renaming a key or the slice changes more than this object.
 */
const slice = createSlice({
  name: 'Master',
  initialState,
  reducers: {
    ...familyReducers({
      // Rounds, summary and clubs
      roundList: family<number | undefined>({ answer: 'rounds', keepsError }),
      roundDetails: family<string>({ answer: 'roundDetails', keepsError }),
      roundDelete: family<string>({ answer: 'roundDelete', keepsError }),
      guestroundDelete: family<string>({ answer: 'guestroundDelete', keepsError }),
      /** Says so where the golfer has just reset one of its figures. */
      summery: family<'reset' | undefined>({ answer: 'summeryDetails', keepsError }),
      clubDistance: family({ answer: 'clubDistanceDetails', keepsError }),
      resetClub: family<string>({ answer: 'resetClub', keepsError }),
      resetLongDist: family<string>({ answer: 'resetLongDistRes', keepsError }),
      resetLongestDrive: family({ answer: 'resetLongestDriveRes', keepsError }),
      analytics: family({ answer: 'analyticsRes', keepsError }),
      checkPermission: family({ answer: 'checkPermissionResponse', keepsError }),
      tournamentStatus: family<string>({ answer: 'tournamentStatusRes', keepsError }),
      updateTeamRes: family<{ tournament_id: string; team_name: string }>({ answer: 'updateTeamRes', keepsError }),
      // Reference data, help, surveys and game types
      welcomeSlider: family({ answer: 'welcomeSlider', keepsError }),
      mediaList: family<string>({ answer: 'mediaList', keepsError }),
      purchaseList: family<{ region: string; lang: string }>({ answer: 'purchaseList', keepsError }),
      faqList: family<string>({ answer: 'faqList', keepsError }),
      faqFeedback: family<{ faq_id: string; feedback_type: boolean }>({ answer: 'faqfeedbackResponse', keepsError }),
      problemList: family<string>({ answer: 'problemList', keepsError }),
      reportProblem: family<ProblemReport>({ answer: 'reportProblem', keepsError }),
      clubBrandsList: family({ answer: 'clubBrandsList', keepsError }),
      feedbackQuestion: family<{ lang: string; courseId: string | number }>(),
      feedbackSubmit: family<SurveyAnswers>({ answer: 'feedbackSubmitRes', keepsError }),
      initialClubNoti: family({ answer: 'initialClubBrandRes', keepsError }),
      gameType: family({ answer: 'gameList', keepsError }),
      selectedGame: family<{ votedGames: string[]; otherGame: string }>({ keepsError }),
    }),
    /** Takes the place of the survey questions' ordinary Success. */
    feedbackQuestionsSuccess(
      state,
      { type, payload }: PayloadAction<{ feedbackQuestions: SurveyQuestion[]; show_survey_popup?: boolean }>,
    ) {
      // Questions and flag come from the same answer and are replaced together. An answer without
      // the flag sets it to undefined, so a true from an earlier round doesn't stay.
      state.feedbackQuestions = payload.feedbackQuestions;
      state.show_survey_popup = payload.show_survey_popup;
      // Written by hand because this reducer stands outside `familyReducers`; whoever watches
      // `status` sees the full type, `Master/feedbackQuestionsSuccess`.
      state.status = type;
    },
    logout(state, _action: PayloadAction<'logout'>) {
      // Overwrites just the keys of `ofTheGolfer` and keeps the rest of the state. Its values are
      // all null, so using the same object at every sign-out can't bring back old data. A field
      // added there is emptied here without further work.
      Object.assign(state, ofTheGolfer);
    },
  },
});

export const masterActions = slice.actions;
export default slice.reducer;
