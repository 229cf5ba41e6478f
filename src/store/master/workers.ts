/*
 * Describes how each request of the master slice is sent: method, path, which answers are usable,
 * what the golfer is told and what follows. `requestWorkers` pairs the entries with the actions of
 * the same key, and the payload of a request reaches `path` as its argument. Most entries are
 * plain data; functions stand where a path depends on the payload or an answer needs more than
 * being stored.
 */
import { put } from 'redux-saga/effects';
import type { ApiResponse } from '@/api/ApiService';
import { holdsList, holdsListOrNothing, holdsRecord } from '@/api/answers';
import type { SurveyQuestion, TournamentStatus } from '@/store/master/records';
import { masterActions } from '@/store/master/slice';
import { profileActions } from '@/store/profile/slice';
import { requestWorkers } from '@/store/requestWorkers';

const actions = masterActions;
const encoded = encodeURIComponent;
/**
 * The payload matters: once a summary is known, `useAwaitsSummary` reports waiting just for a
 * running request with 'reset'. Without it the old figure would stay on the page with no sign that
 * a new one is coming.
 */
const reloadSummary = () => [actions.summeryRequest('reset')];
/** For what a golfer has pressed, or a page that has nothing else to show. */
const toasts = { error: true } as const;

export const masterWorkers = requestWorkers<typeof actions>(actions, {
  // Rounds, summary and clubs
  roundList: { method: 'GET', path: 'user-golf-round/list', usable: holdsList, toasts },
  roundDetails: {
    method: 'GET',
    path: (id) => `user-golf-round/${encoded(id)}`,
    usable: holdsRecord,
    // Opening a round also asks for the golfer's profile again.
    followUp: () => [profileActions.profiledetailsRequest()],
    toasts,
  },
  roundDelete: {
    method: 'DELETE',
    saves: true,
    path: (id) => `user-golf-round/${encoded(id)}`,
    toasts: { success: true, error: true },
  },
  guestroundDelete: {
    method: 'DELETE',
    saves: true,
    path: (id) => `user-golf-round/delete-guest-round/${encoded(id)}`,
    toasts: { success: true, error: true },
  },
  summery: { method: 'GET', path: 'user-golf-round/summary' },
  clubDistance: { method: 'GET', path: 'user/golfclub/list', usable: holdsListOrNothing, toasts },
  resetClub: {
    method: 'GET',
    saves: true,
    // A GET by method, yet it changes data on the server, so it is marked with `saves` like the
    // POST and DELETE entries.
    path: (clubId) => `user-golf-round/shot/reset?club_id=${encoded(clubId)}`,
    followUp: reloadSummary,
    toasts,
  },
  resetLongDist: {
    method: 'GET',
    saves: true,
    path: (clubId) => `user-golf-round/shot/reset-longest-distance?club_id=${encoded(clubId)}`,
    followUp: reloadSummary,
    toasts,
  },
  resetLongestDrive: {
    method: 'PUT',
    saves: true,
    path: 'user-golf-round/reset-longest-drive',
    // The request needs no fields, but sends an empty object as its body.
    body: () => ({}),
    followUp: reloadSummary,
    toasts,
  },
  analytics: { method: 'GET', path: 'user-golf-round/analytic', usable: holdsRecord },
  checkPermission: { method: 'GET', path: 'user-golf-round/analytic/permission' },
  tournamentStatus: {
    method: 'GET',
    path: (code) => `tournament/status?invitation_code=${encoded(code)}`,
    // Success hangs on the content of the answer: `tournament_status` must be exactly true. Null
    // or missing data, or a text such as "true", doesn't count.
    succeeded: ({ data }) => (data as TournamentStatus | null | undefined)?.tournament_status === true,
  },
  updateTeamRes: {
    method: 'POST',
    saves: true,
    path: 'tournament/update/team',
    toasts: { refusal: false, error: true },
  },

  // Reference data, help, surveys and game types
  welcomeSlider: { method: 'GET', path: 'image/list', usable: holdsListOrNothing, session: false },
  mediaList: {
    method: 'GET',
    path: (lang) => `social-media/list?lang=${encoded(lang)}`,
    usable: holdsListOrNothing,
    session: false,
    toasts,
  },
  purchaseList: {
    method: 'GET',
    // Both parts are encoded, so a slash or an ampersand in a value can't alter the path or the
    // query.
    path: ({ region, lang }) => `purchase/list/${encoded(region)}?lang=${encoded(lang)}`,
    usable: holdsListOrNothing,
    session: false,
    toasts,
  },
  faqList: { method: 'GET', path: (lang) => `faq/list?lang=${encoded(lang)}`, usable: holdsListOrNothing, toasts },
  faqFeedback: { method: 'POST', saves: true, path: 'faq-feedback/submit', toasts: { error: true } },
  problemList: {
    method: 'GET',
    path: (lang) => `problem/list?lang=${encoded(lang)}`,
    usable: holdsListOrNothing,
    toasts,
  },
  reportProblem: {
    method: 'POST',
    saves: true,
    // A first name marks a guest's report, which goes to one fixed address; without it the
    // problem's id becomes part of the path. An empty first name counts as none.
    path: ({ first_name, problemId }) => (first_name ? 'guest/report/issue' : `problem/report/${encoded(problemId)}`),
    // Tests the same field as `path`. The two must agree, or the guest address would be paired
    // with the session setting of a golfer's report.
    session: ({ first_name }) => !first_name,
    toasts: { error: true },
  },
  clubBrandsList: { method: 'GET', path: 'golf/brand/list', usable: holdsListOrNothing, toasts },
  feedbackQuestion: {
    method: 'GET',
    path: ({ lang, courseId }) => `survey-master/list?lang=${encoded(lang)}&courseId=${encoded(courseId)}`,
    usable: holdsListOrNothing,
    onSuccess: function* (answer) {
      // The survey flag stands beside `data` in the answer and not inside it, hence the wider
      // type.
      const { data, show_survey_popup } = answer as ApiResponse<SurveyQuestion[]> & { show_survey_popup?: boolean };
      // The family of this request names no `answer` field, so this action is what puts the
      // questions into the state, together with the flag.
      yield put(actions.feedbackQuestionsSuccess({ feedbackQuestions: data, show_survey_popup }));
    },
  },
  feedbackSubmit: {
    method: 'POST',
    saves: true,
    path: 'user-survey/create',
    toasts: { refusal: false, error: true },
  },
  initialClubNoti: { method: 'GET', path: 'user/send-welcome' },
  gameType: {
    method: 'GET',
    path: 'game_type/list',
    usable: holdsList,
    // Hands on the list alone, since `gameList` holds an array and not a whole answer; `holdsList`
    // is the check that goes with it.
    carries: ({ data }) => data,
    toasts,
  },
  selectedGame: { method: 'POST', saves: true, path: 'next_game_voting/save', toasts: { error: true } },
});
