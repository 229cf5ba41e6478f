import { put } from 'redux-saga/effects';
import type { ApiResponse } from '@/api/ApiService';
import type { SurveyQuestion, TournamentStatus } from '@/store/master/records';
import { masterActions } from '@/store/master/slice';
import { profileActions } from '@/store/profile/slice';
import { holdsList, requestWorkers } from '@/store/requestWorkers';

const actions = masterActions;
const encoded = encodeURIComponent;
const reloadSummary = () => [actions.summeryRequest()];

export const masterWorkers = requestWorkers<typeof actions>(actions, {
  // Rounds, summary and clubs
  roundList: { method: 'GET', path: 'user-golf-round/list', usable: holdsList, toasts: { error: 'after' } },
  roundDetails: {
    method: 'GET',
    path: (id) => `user-golf-round/${encoded(id)}`,
    followUp: () => [profileActions.profiledetailsRequest()],
    toasts: { error: 'after' },
  },
  roundDelete: {
    method: 'DELETE',
    path: (id) => `user-golf-round/${encoded(id)}`,
    toasts: { success: true, error: 'after' },
  },
  guestroundDelete: {
    method: 'DELETE',
    path: (id) => `user-golf-round/delete-guest-round/${encoded(id)}`,
    toasts: { success: true, error: 'after' },
  },
  summery: { method: 'GET', path: 'user-golf-round/summary' },
  clubDistance: { method: 'GET', path: 'user/golfclub/list' },
  resetClub: {
    method: 'GET',
    path: (clubId) => `user-golf-round/shot/reset?club_id=${encoded(clubId)}`,
    followUp: reloadSummary,
  },
  resetLongDist: {
    method: 'GET',
    path: (clubId) => `user-golf-round/shot/reset-longest-distance?club_id=${encoded(clubId)}`,
    followUp: reloadSummary,
  },
  resetLongestDrive: {
    method: 'PUT',
    path: 'user-golf-round/reset-longest-drive',
    body: () => ({}),
    followUp: reloadSummary,
  },
  analytics: { method: 'GET', path: 'user-golf-round/analytic' },
  checkPermission: { method: 'GET', path: 'user-golf-round/analytic/permission' },
  tournamentStatus: {
    method: 'GET',
    path: (code) => `tournament/status?invitation_code=${encoded(code)}`,
    succeeded: ({ data }) => (data as TournamentStatus | null | undefined)?.tournament_status === true,
  },
  updateTeamRes: { method: 'POST', path: 'tournament/update/team', toasts: { refusal: false, error: 'before' } },

  // Reference data, help, surveys and game types
  welcomeSlider: { method: 'GET', path: 'image/list', session: false },
  mediaList: { method: 'GET', path: (lang) => `social-media/list?lang=${encoded(lang)}`, session: false },
  purchaseList: {
    method: 'GET',
    path: ({ region, lang }) => `purchase/list/${encoded(region)}?lang=${encoded(lang)}`,
    session: false,
  },
  faqList: { method: 'GET', path: (lang) => `faq/list?lang=${encoded(lang)}` },
  faqFeedback: { method: 'POST', path: 'faq-feedback/submit', toasts: { error: 'before' } },
  problemList: { method: 'GET', path: (lang) => `problem/list?lang=${encoded(lang)}` },
  reportProblem: {
    method: 'POST',
    path: ({ first_name, problemId }) => (first_name ? 'guest/report/issue' : `problem/report/${encoded(problemId)}`),
    session: ({ first_name }) => !first_name,
    toasts: { error: 'before' },
  },
  clubBrandsList: { method: 'GET', path: 'golf/brand/list' },
  feedbackQuestion: {
    method: 'GET',
    path: ({ lang, courseId }) => `survey-master/list?lang=${encoded(lang)}&courseId=${encoded(courseId)}`,
    onSuccess: function* (answer) {
      const { data, show_survey_popup } = answer as ApiResponse<SurveyQuestion[]> & { show_survey_popup?: boolean };
      yield put(actions.feedbackQuestionsSuccess({ feedbackQuestions: data, show_survey_popup }));
    },
  },
  feedbackSubmit: { method: 'POST', path: 'user-survey/create', toasts: { refusal: false, error: 'before' } },
  initialClubNoti: { method: 'GET', path: 'user/send-welcome' },
  gameType: {
    method: 'GET',
    path: 'game_type/list',
    usable: ({ data }) => Array.isArray(data),
    carries: ({ data }) => data,
  },
  selectedGame: { method: 'POST', path: 'next_game_voting/save', toasts: { error: 'before' } },
});
