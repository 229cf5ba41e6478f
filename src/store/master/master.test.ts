/*
 * Checks the master slice against the sandbox server, from the dispatched action to the stored
 * answer and the toast. A table pairs each request with the call it must send and the state it
 * must leave; the tests after it cover what a single exchange can't show, such as refusals, lost
 * connections, signing out and requests that set off others. Those tests sign in a store of their
 * own, and most go through ask, which waits for the status that ends a request.
 */
import { testRequests } from '@sandbox/requestCases';
import { sandboxForTests, signedInStore, toasts, untilStatus } from '@sandbox/testing';
import { waitFor } from '@testing-library/react-native';
import { errorMessage, RequestError } from '@/api/answers';
import type { Store } from '@/store';
import { authActions } from '@/store/auth/slice';
import { masterActions } from '@/store/master/slice';
import { followStatus } from '@/store/statuses';

/**
 * Without data only the type is checked, so success() also accepts an answer that carries data;
 * success(x) demands that the data match x.
 */
const success = (data?: unknown) =>
  expect.objectContaining({ type: 'success', ...(data === undefined ? {} : { data }) });
/**
 * Passes if at least one entry has these fields, wherever it stands and whatever else the list
 * holds; an empty list fails.
 */
const listOf = (entry: object) => expect.arrayContaining([expect.objectContaining(entry)]);
const survey = { golfCourseId: 'SBX000000001', course_name: 'Alder Hollow', roundTime: 240, totalScore: 84 };

// Each case is a function of the sandbox's data, so ids such as that of the regular golfer's first
// round are looked up there and not written down. The stores part names only the fields of the
// slice that matter to the case.
testRequests('MasterReducer', {
  'the round list': ({ regular }) => ({
    request: masterActions.roundListRequest(1),
    sends: 'GET user-golf-round/list',
    stores: { rounds: success(listOf({ _id: regular.rounds[0]?._id, isCombine: false })) },
  }),
  'one round': ({ regular }) => ({
    request: masterActions.roundDetailsRequest(regular.rounds[1]?._id ?? ''),
    sends: `GET user-golf-round/${regular.rounds[1]?._id}`,
    stores: { roundDetails: success(expect.objectContaining({ courseName: 'Heron Bend Golf Links' })) },
  }),
  'deleting a round': ({ regular }) => ({
    request: masterActions.roundDeleteRequest(regular.rounds[0]?._id ?? ''),
    sends: `DELETE user-golf-round/${regular.rounds[0]?._id}`,
    stores: { roundDelete: success() },
    toasts: ['The round has been deleted.'],
  }),
  "deleting a guest's round": ({ guest }) => ({
    request: masterActions.guestroundDeleteRequest(guest.rounds[0]?._id ?? ''),
    sends: `DELETE user-golf-round/delete-guest-round/${guest.rounds[0]?._id}`,
    stores: { guestroundDelete: success() },
    toasts: ['The round has been deleted.'],
    golfer: guest,
  }),
  'the home summary': () => ({
    request: masterActions.summeryRequest(),
    sends: 'GET user-golf-round/summary',
    stores: {
      summeryDetails: expect.objectContaining({
        stats: expect.objectContaining({ lastRoundHole: 18, longest_drive_course: expect.any(String) }),
        latest_four: expect.objectContaining({ length: 4 }),
        allClub: listOf({ title: 'Driver', isSelected: true, user_max_distance: expect.any(Number) }),
        myClubDistance: listOf({ _id: 'club-7i', distance: expect.any(Number) }),
      }),
    },
  }),
  'the club catalogue': () => ({
    request: masterActions.clubDistanceRequest(),
    sends: 'GET user/golfclub/list',
    stores: { clubDistanceDetails: success(listOf({ title: 'P Wedge', short_title: 'PW' })) },
  }),
  'the analytics': () => ({
    request: masterActions.analyticsRequest(),
    sends: 'GET user-golf-round/analytic',
    stores: { analyticsRes: success(expect.objectContaining({ fairway_hit: expect.any(Number) })) },
  }),
  'the analytics permission': () => ({
    request: masterActions.checkPermissionRequest(),
    sends: 'GET user-golf-round/analytic/permission',
    stores: { checkPermissionResponse: success() },
  }),
  'a code for a leaderboard': () => ({
    request: masterActions.tournamentStatusRequest('scramble'),
    sends: 'GET tournament/status?invitation_code=scramble',
    stores: { tournamentStatusRes: success(expect.objectContaining({ tournament_type: 'scramble' })) },
  }),
  'the name of a team': ({ tournaments }) => {
    // The same object serves as payload and as expected body, which shows that the team goes out
    // unchanged.
    const team = { tournament_id: tournaments[0]?._id ?? '', team_name: 'Bogey Brothers' };
    return {
      request: masterActions.updateTeamResRequest(team),
      sends: 'POST tournament/update/team',
      body: team,
      stores: { updateTeamRes: success() },
    };
  },
  'the welcome pages': () => ({
    request: masterActions.welcomeSliderRequest(),
    sends: 'GET image/list',
    session: false,
    stores: { welcomeSlider: success(listOf({ image: 'welcome-1.jpg' })) },
  }),
  'where one hears of the maker': () => ({
    request: masterActions.mediaListRequest('en'),
    sends: 'GET social-media/list?lang=en',
    session: false,
    stores: { mediaList: success(listOf({ social_media: 'A friend' })) },
  }),
  'places of purchase': () => ({
    request: masterActions.purchaseListRequest({ region: 'US', lang: 'en' }),
    sends: 'GET purchase/list/US?lang=en',
    session: false,
    stores: { purchaseList: success(listOf({ purchase_from: 'Golf Barn' })) },
  }),
  'frequent questions': () => ({
    request: masterActions.faqListRequest('frCA'),
    sends: 'GET faq/list?lang=frCA',
    stores: { faqList: success(listOf({ _id: 'faq-1' })) },
  }),
  'feedback on an answer': () => ({
    request: masterActions.faqFeedbackRequest({ faq_id: 'faq-1', feedback_type: false }),
    sends: 'POST faq-feedback/submit',
    body: { faq_id: 'faq-1', feedback_type: false },
    stores: { faqfeedbackResponse: success() },
  }),
  'kinds of problems': () => ({
    request: masterActions.problemListRequest('en'),
    sends: 'GET problem/list?lang=en',
    stores: { problemList: success(listOf({ _id: 'problem-1-1', parent_problemId: 'problem-1' })) },
  }),
  "a golfer's report": () => ({
    request: masterActions.reportProblemRequest({ problemId: 'problem-5', problem: 'Rain' }),
    sends: 'POST problem/report/problem-5',
    body: { problemId: 'problem-5', problem: 'Rain' },
    stores: { reportProblem: success() },
  }),
  'a report of somebody signed out': () => {
    // The same action as in the case above, but without a session: it goes to guest/report/issue
    // instead of problem/report/problem-5, and the body also says who writes.
    const report = {
      problemId: 'problem-5',
      problem: 'Rain',
      first_name: 'Jo',
      last_name: 'Day',
      email: 'jo@day.example',
    };
    return {
      request: masterActions.reportProblemRequest(report),
      sends: 'POST guest/report/issue',
      body: report,
      session: false,
      stores: { reportProblem: success() },
    };
  },
  'club brands': () => ({
    request: masterActions.clubBrandsListRequest(),
    sends: 'GET golf/brand/list',
    stores: { clubBrandsList: success(listOf({ light_image: 'brands/1.svg' })) },
  }),
  'the survey questions': () => ({
    request: masterActions.feedbackQuestionRequest({ lang: 'en', courseId: 'SBX000000001' }),
    sends: 'GET survey-master/list?lang=en&courseId=SBX000000001',
    stores: {
      status: 'Master/feedbackQuestionsSuccess',
      feedbackQuestions: listOf({ answer_type: 'multi' }),
      show_survey_popup: true,
    },
  }),
  'the survey answers': () => ({
    request: masterActions.feedbackSubmitRequest({ ...survey, surveyFeedback: [] }),
    sends: 'POST user-survey/create',
    body: { ...survey, surveyFeedback: [] },
    stores: { feedbackSubmitRes: success() },
  }),
  'the welcome notice': () => ({
    request: masterActions.initialClubNotiRequest(),
    sends: 'GET user/send-welcome',
    stores: { initialClubBrandRes: success() },
  }),
  'the game types': () => ({
    request: masterActions.gameTypeRequest(),
    sends: 'GET game_type/list',
    stores: { gameList: listOf({ short_title: 'MP' }) },
  }),
  'the vote for the next games': () => ({
    request: masterActions.selectedGameRequest({ votedGames: ['game-n', 'game-w'], otherGame: '' }),
    sends: 'POST next_game_voting/save',
    body: { votedGames: ['game-n', 'game-w'], otherGame: '' },
    stores: {},
  }),
});

const sandbox = sandboxForTests();

/** Dispatches a Request and gives the slice as the next status of the given kind leaves it. */
function ask(store: Store, request: Parameters<Store['dispatch']>[0], ending = 'Success') {
  // The wait has to begin before the dispatch, or a quick answer could pass unseen. Only the end
  // of the type is exchanged: 'Master/roundListRequest' becomes 'Master/roundListSuccess', or
  // 'Master/roundListFailure' when the ending is 'Failure'.
  const answered = untilStatus(store, 'MasterReducer', request.type.replace(/Request$/, ending));
  store.dispatch(request);
  return answered;
}

// Two answers are fetched first because signing out treats them differently: the permission
// belongs to the golfer and the game types don't.
test('a refusal says why and keeps the earlier answer; signing out empties what is the golfer’s', async () => {
  const { store } = await signedInStore(sandbox);
  const { checkPermissionResponse } = await ask(store, masterActions.checkPermissionRequest());
  const { gameList } = await ask(store, masterActions.gameTypeRequest());

  sandbox.play('refuse');
  const refused = await ask(store, masterActions.checkPermissionRequest(), 'Failure');
  // The permission is compared with the one from before the refusal, so a Failure that emptied or
  // replaced it would be noticed here.
  expect(refused).toMatchObject({ checkPermissionResponse, error: { type: 'error' } });
  await waitFor(() => expect(toasts()).toEqual(['The sandbox refuses this request.']));

  store.dispatch(authActions.logoutRequest());
  await untilStatus(store, 'AuthReducer', 'Auth/logoutSuccess');
  // Auth's own status doesn't promise that this slice has been emptied yet, hence a second wait.
  await waitFor(() => expect(store.getState().MasterReducer.checkPermissionResponse).toBeNull());
  // The game types outlast the golfer, and the status is still that of the refused request:
  // emptying the slice doesn't set a new one.
  expect(store.getState().MasterReducer).toMatchObject({ gameList, status: 'Master/checkPermissionFailure' });
});

// Each row gives a name for the title, a request, the sandbox's situation and the toast expected.
// When the server is broken its own message is shown. When the connection is cut the words depend
// on the request: a vote may or may not have arrived, so the golfer is told to try again, while a
// list that was only asked for just calls for a connection.
test.each([
  ['a distance that stays', masterActions.resetLongestDriveRequest(), 'broken', 'Something went wrong in the sandbox.'],
  ['a page that stays empty', masterActions.faqListRequest('en'), 'broken', 'Something went wrong in the sandbox.'],
  [
    'a vote that may be lost',
    masterActions.selectedGameRequest({ votedGames: [], otherGame: '' }),
    'cut',
    'No answer came: it may not have arrived. Please try again.',
  ],
  ['a lost connection', masterActions.clubDistanceRequest(), 'cut', 'Please connect with internet!'],
])('the golfer hears of %s', async (_, request, situation, told) => {
  const { store } = await signedInStore(sandbox);
  sandbox.play(situation);
  store.dispatch(request);
  // The whole list of toasts is compared, so a second message beside the expected one would fail
  // as well.
  await waitFor(() => expect(toasts()).toEqual([told]));
});

// Needs no store, as errorMessage works on the error alone. A 502 with an HTML page counts as a
// missing connection, a 500 with a message passes that message on, and a 503 gives no words at
// all.
test.each([
  ['a proxy that answers in place of the server', 502, '<h1>Bad Gateway</h1>', 'Please connect with internet!'],
  ['the server', 500, { message: 'The list is too long.' }, 'The list is too long.'],
  ['a server under maintenance, which has a page of its own', 503, '', ''],
])('an error tells the word of %s', (_, status, data, told) => {
  expect(errorMessage(new RequestError({ status, data }))).toBe(told);
});

test('a code whose leaderboard is not open fails, and says why', async () => {
  const { store } = await signedInStore(sandbox);
  // Picked by the clock and not by a fixed id: any leaderboard whose start still lies ahead will
  // do. The sandbox has to hold at least one.
  const closed = sandbox.current.world.tournaments.find(({ start_dt }) => Date.parse(start_dt) > Date.now());
  const request = masterActions.tournamentStatusRequest(closed?.invitation_code ?? '');
  const { error } = await ask(store, request, 'Failure');
  // The server's answer is itself a success; it is the false tournament_status in it that makes
  // the request fail, and the answer is then kept as the error.
  expect(error).toMatchObject({ type: 'success', data: { tournament_status: false } });
  await waitFor(() => expect(toasts()).toEqual([expect.stringMatching(/not being played today/)]));
  // The characters &, # and ? have a meaning of their own in an address. The code must still end
  // as an ordinary unknown one, with the server's message.
  expect(await ask(store, masterActions.tournamentStatusRequest('a&b#?'), 'Failure')).toMatchObject({
    error: { message: 'No leaderboard has this code.' },
  });
});

test('a deleted round is gone from the list', async () => {
  const { store } = await signedInStore(sandbox);
  const before = await ask(store, masterActions.roundListRequest(1));
  // The first round of the list is the one to delete; the others keep their order for the
  // comparison below.
  const [latest, ...others] = before.rounds?.data ?? [];
  await ask(store, masterActions.roundDeleteRequest(latest?._id ?? ''));
  const { rounds } = await ask(store, masterActions.roundListRequest(1));
  // Comparing the ids in order also checks the length: a, b, c has to become b, c. This holds as
  // long as no round from a second page moves up into the gap.
  expect(rounds?.data.map(({ _id }) => _id)).toEqual(others.map(({ _id }) => _id));
});

test('a reset distance starts anew, and the summary that follows shows it', async () => {
  const { store } = await signedInStore(sandbox);
  const seen: string[] = [];
  // Follows from the start, so that the order of the statuses can be checked at the end.
  followStatus(store, 'test', 'MasterReducer', (status) => seen.push(status));
  // Waits for the summary and not for the end of the given request, since the summary is fetched
  // without being asked for here. It has to be the next summerySuccess: from the second call on,
  // the slice already carries that status from the call before.
  const summaryAfter = async (request: Parameters<Store['dispatch']>[0]) => {
    const answered = untilStatus(store, 'MasterReducer', 'Master/summerySuccess');
    store.dispatch(request);
    return (await answered).summeryDetails;
  };
  // Brings together the two places that hold a club's figures: the longest shot is found in
  // allClub by clubId, the average in myClubDistance by _id.
  const driver = async (request: Parameters<Store['dispatch']>[0]) => {
    const summary = await summaryAfter(request);
    const longest = summary?.allClub?.find(({ clubId }) => clubId === 'club-d')?.user_max_distance;
    return { average: summary?.myClubDistance?.find(({ _id }) => _id === 'club-d')?.distance, longest };
  };

  const { longest } = await driver(masterActions.resetClubRequest('club-d'));
  // A distance above zero shows that resetClubRequest leaves the longest shot alone, and that the
  // next reset has something to clear.
  expect(longest).toBeGreaterThan(0);
  // After both resets the driver has no average left, not an average of 0, while its longest shot
  // is the number 0.
  expect(await driver(masterActions.resetLongDistRequest('club-d'))).toEqual({ average: undefined, longest: 0 });
  // This is the longest drive among the golfer's overall statistics, kept apart from the longest
  // shot of the single club and reset by a request of its own.
  expect((await summaryAfter(masterActions.resetLongestDriveRequest()))?.stats).toMatchObject({ longest_drive: 0 });
  // The summary may only be requested once the reset has succeeded; asked for earlier, it could
  // still show the old distance. Only the last four statuses count, as the two resets before left
  // theirs in the list too.
  expect(seen.slice(-4)).toEqual([
    'Master/resetLongestDriveRequest',
    'Master/resetLongestDriveSuccess',
    'Master/summeryRequest',
    'Master/summerySuccess',
  ]);
});
