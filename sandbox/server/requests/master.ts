import { anything, filled, flag, listOf, optional, record, text, textOrNumber } from '../kinds';
import { type Rows, row } from './row';

export const masterRequests: Rows = {
  // Rounds, summary and clubs
  'GET user-golf-round/list': row({}),
  'GET user-golf-round/summary': row({}),
  'GET user-golf-round/analytic': row({}),
  'GET user-golf-round/analytic/permission': row({ answer: () => ({ data: { permission: true } }) }),
  'GET user-golf-round/shot/reset': row({ query: ['club_id'] }),
  'GET user-golf-round/shot/reset-longest-distance': row({ query: ['club_id'] }),
  'PUT user-golf-round/reset-longest-drive': row({ body: record({}) }),
  'GET user-golf-round/:id': row({}),
  'DELETE user-golf-round/:id': row({}),
  'DELETE user-golf-round/delete-guest-round/:id': row({}),
  'GET user/golfclub/list': row({}),
  'GET tournament/status': row({ query: ['invitation_code'] }),
  'POST tournament/update/team': row({ body: record({ tournament_id: filled, team_name: text }) }),
  // Rounds that the devices hand over
  'POST user-golf-round/save/round': row({ body: listOf(anything) }),
  'POST logger/dravik': row({ body: anything }),
  'POST golf-round/device/sync': row({ body: anything }),
  'GET golf-round/device/exists': row({ query: ['kestrinRoundId'] }),
  // Courses that the app's users have met
  'POST course-master/search': row({ body: record({ courseName: text }) }),
  'POST course-master/save': row({ body: listOf(anything) }),
  // Reference data, help, surveys and game types
  'GET image/list': row({
    session: 'none',
    answer: () => ({ data: [1, 2, 3].map((page) => ({ image: `welcome-${page}.jpg` })) }),
  }),
  'GET social-media/list': row({ session: 'none', query: ['lang'] }),
  'GET purchase/list/:region': row({ session: 'none', query: ['lang'] }),
  'GET faq/list': row({ query: ['lang'] }),
  'POST faq-feedback/submit': row({ body: record({ faq_id: filled, feedback_type: flag }) }),
  'GET problem/list': row({ session: 'either', query: ['lang'] }),
  'POST problem/report/:id': row({
    body: record({ problemId: filled, problem: text, courseName: optional(text) }),
  }),
  'POST guest/report/issue': row({
    session: 'none',
    body: record({
      problemId: filled,
      problem: text,
      courseName: optional(text),
      first_name: filled,
      last_name: text,
      email: filled,
    }),
  }),
  'GET golf/brand/list': row({}),
  'GET survey-master/list': row({ query: ['lang', 'courseId'] }),
  'POST user-survey/create': row({
    body: record({
      golfCourseId: textOrNumber,
      course_name: text,
      roundTime: textOrNumber,
      totalScore: textOrNumber,
      surveyFeedback: listOf(anything),
    }),
  }),
  'GET user/send-welcome': row({}),
  'GET game_type/list': row({}),
  'POST next_game_voting/save': row({ body: record({ votedGames: listOf(filled), otherGame: text }) }),
};
