/*
 * Tests the leaderboard requests against a sandbox server with a world of golfers and tournaments.
 * The table given to `testRequests` pairs each request with the call it should send and the state
 * it should leave. The tests after it cover what one such pair can't show: follow-up loads, lost
 * answers, repeated sends and toasts. The last test needs no server and puts success actions
 * straight into a fresh store.
 */
import { testRequests } from '@sandbox/requestCases';
import type { World } from '@sandbox/server/world';
import { tournamentCourse } from '@sandbox/server/world/tournaments';
import { sandboxForTests, signedInStore, toasts, untilEnded, untilStatus } from '@sandbox/testing';
import { run } from '@/core/run';
import { createStore } from '@/store';
import { leaderboardActions as actions } from '@/store/leaderboard/slice';

/**
 * Takes the first tournament of that name. An unknown name gives "", so a misspelt one shows up as
 * a request with an empty id and not as an exception here.
 */
const idOf = ({ tournaments }: World, name: string) =>
  tournaments.find(({ tournament_name }) => tournament_name === name)?._id ?? '';
/**
 * Looks golfers up by first name alone, and like `idOf` gives "" when there is none.
 */
const golferId = ({ golfers }: World, name: string) =>
  [...golfers.values()].find(({ profile }) => profile.first_name === name)?.profile._id ?? '';
/**
 * Gives one matcher for each name, in the order given, that looks at the name only, so the other
 * fields of a tournament are free to change.
 */
const named = (...names: string[]) => names.map((name) => expect.objectContaining({ tournament_name: name }));

const here = { latitude: 39.78, longitude: -89.65 };
/**
 * The base for creating and editing: the edit case adds an `_id`, and the lost-answer test swaps
 * the name and the number of players.
 */
const plan = {
  tournament_name: 'Winter Nine',
  start_dt: '2031-01-04T00:00:00.000Z',
  end_dt: '2031-01-05T00:00:00.000Z',
  scoring_options: [{ label: 'Gross', slug: 'gross' as const }],
  noOfPlayers: '4',
  passcode: '',
  course_info: [tournamentCourse(0, 1)],
};

// The cases are functions because ids and codes have to be read from the world that a case is
// given.
testRequests('LeaderboardReducer', {
  'a new leaderboard': () => ({
    request: actions.createLeaderboardRequest(plan),
    sends: 'POST tournament/create/tournament',
    body: plan,
    stores: {
      newLeaderboardRes: {
        data: {
          invitation_code: expect.stringMatching(/^[A-Z0-9]{8}$/),
          qr_code: expect.stringMatching(/^data:image\/png;base64,iVBOR/),
          invitation_url: expect.stringMatching(/\/t\/[A-Z0-9]{8}$/),
          admin_details: { full_name: 'Miles Okafor' },
          members: [],
        },
      },
    },
  }),
  'a changed leaderboard': (world) => {
    // The id is expected twice, in the path and in the body.
    const _id = idOf(world, 'Miles and Friends');
    return {
      request: actions.editLeaderboardRequest({ ...plan, _id }),
      sends: `PUT tournament/edit/leaderboard/${_id}`,
      body: { ...plan, _id },
      stores: { editLeaderboardRes: { type: 'success' } },
    };
  },
  'a deleted leaderboard': (world) => ({
    request: actions.deleteLeaderBoardRequest({ id: idOf(world, 'Miles and Friends') }),
    sends: `DELETE leaderboard/delete/${idOf(world, 'Miles and Friends')}`,
    stores: { myLeaderBoardDetailsRes: null },
  }),
  'its details': (world) => ({
    request: actions.myLeaderBoardDetailsRequest({ id: idOf(world, 'Miles and Friends') }),
    sends: `GET tournament/details/${idOf(world, 'Miles and Friends')}`,
    stores: { myLeaderBoardDetailsRes: { data: { members: [{ has_accepted: true }, { has_accepted: false }] } } },
  }),
  'an invited friend': (world) => {
    // The details case shows two members for this leaderboard, so the invited friend is expected
    // as the third.
    const body = { tournament_id: idOf(world, 'Miles and Friends'), exMember: golferId(world, 'Owen') };
    return {
      request: actions.inviteLeaderboardRequest(body),
      sends: 'PUT tournament/leaderboard/add/player',
      body,
      stores: { inviteLeaderboardRes: { data: { members: [{}, {}, { user_id: body.exMember }] } } },
    };
  },
  'an invited contact': (world) => {
    // Goes to the same path as a friend, but with `member` in place of `exMember`. The contact has
    // one `name`, while the stored member is expected to have "Falk" as its `last_name`.
    const member = { name: 'Ines Falk', phone: '15551234567', country_code: '' };
    const body = { tournament_id: idOf(world, 'Miles and Friends'), member };
    return {
      request: actions.inviteLeaderboardRequest(body),
      sends: 'PUT tournament/leaderboard/add/player',
      body,
      stores: { inviteLeaderboardRes: { data: { members: [{}, {}, { phone: member.phone, last_name: 'Falk' }] } } },
    };
  },
  'an invitation withdrawn': (world) => {
    // Two members less Ada leave one. Matching on `length` checks the count without saying who
    // remains.
    const body = { tournament_id: idOf(world, 'Miles and Friends'), user_id: golferId(world, 'Ada') };
    return {
      request: actions.removeInviteLeaderboardRequest(body),
      sends: 'PUT tournament/leaderboard/remove/player',
      body,
      stores: { removeInviteLeaderboardRes: { data: { members: { length: 1 } } } },
    };
  },
  'the way in': ({ tournaments }) => {
    // Takes the first tournament that has a passcode; "" is falsy, so open ones are passed over.
    // The passcode sent below has to fit that tournament.
    const code = tournaments.find(({ passcode }) => passcode)?.invitation_code ?? '';
    const body = { round_sequence: 1, tournament_code: code, passcode: 'twilight' };
    return {
      request: actions.joinLeaderboardRequest(body),
      sends: 'POST tournament/leaderboard/join',
      body,
      stores: { joinLeaderboardRes: { type: 'success' } },
    };
  },
  'the live leaderboard': (world) => ({
    request: actions.inPlayDetailsRequest({ tournamentId: idOf(world, 'Alder Hollow Spring Cup') }),
    sends: 'POST tournament/checkById',
    body: { tournamentId: idOf(world, 'Alder Hollow Spring Cup') },
    stores: {
      inPlayDetailsRes: {
        data: {
          members: expect.arrayContaining([
            expect.objectContaining({
              first_name: 'Miles',
              pos_data: expect.objectContaining({ thru: 7, total_playedHoles: 25, TOT: expect.any(Number) }),
            }),
            expect.objectContaining({ first_name: 'Yuki', joined_status: false, rounds: [] }),
          ]),
        },
      },
    },
  }),
  "the golfer's own": () => ({
    request: actions.myLeaderBoardListRequest({ type: 'individual' }),
    sends: 'POST tournament/my/leaderboard',
    body: { type: 'individual' },
    stores: { myLeaderBoardRes: named('Alder Hollow Spring Cup', 'Miles and Friends') },
  }),
  'those nearby': ({ newcomer }) => ({
    request: actions.myLeaderBoardListRequest({ type: 'nearby', ...here }),
    sends: 'POST tournament/my/leaderboard',
    body: { type: 'nearby', ...here },
    stores: {
      myLeaderBoardRes: named('Alder Hollow Spring Cup', 'Heron Bend Twilight', 'Prairie Open', 'Miles and Friends'),
    },
    golfer: newcomer,
  }),
  'those in play': () => ({
    request: actions.inPlayListRequest({ type: 'inplay', ...here }),
    sends: 'POST tournament/my/leaderboard',
    body: { type: 'inplay', ...here },
    stores: { inPlayRes: named('Alder Hollow Spring Cup', 'Heron Bend Twilight') },
  }),
  'those to come, without a position': () => ({
    request: actions.upComingListRequest({ type: 'upcoming' }),
    sends: 'POST tournament/my/leaderboard',
    body: { type: 'upcoming' },
    stores: {
      upcomingListRes: [
        { tournament_name: 'Heron Bend Twilight', isLive: true },
        { tournament_name: 'Miles and Friends', isLive: false },
      ],
    },
  }),
  'those played': () => ({
    request: actions.recentPlayListRequest({ type: 'recentplay', ...here }),
    sends: 'POST tournament/my/leaderboard',
    body: { type: 'recentplay', ...here },
    stores: { recentlyPlayedRes: named('Copper Oak Classic') },
  }),
  "today's invitations": () => ({
    request: actions.leaderBoardInvitationRequest(),
    sends: 'GET tournament/leaderboard/todays/tournament',
    stores: { invitationRes: { data: named('Heron Bend Twilight') } },
  }),
});

describe('answers that do more', () => {
  const sandbox = sandboxForTests();

  test.each(['', 'cut@tournament/upcoming'])(
    "a declined invitation loads today's anew, also where no answer comes (%s)",
    async (situation) => {
      const { store } = await signedInStore(sandbox);
      sandbox.play(situation);
      // The wait starts before the dispatch, so the awaited status can't go by unnoticed.
      const loaded = untilStatus(store, 'LeaderboardReducer', 'Leaderboard/leaderBoardInvitationSuccess');
      const tournament_id = idOf(sandbox.current.world, 'Heron Bend Twilight');
      store.dispatch(actions.acceptleaderboardRequest({ tournament_id, acceptance: 'no' }));
      // With "" the declined invitation is gone and 0 remain. With the cut situation the list is
      // still loaded anew, but the invitation is in it, which gives 1.
      expect((await loaded).invitationRes?.data).toHaveLength(situation ? 1 : 0);
    },
  );

  test('a wrong passcode is kept for the dialog, without a toast', async () => {
    const { store } = await signedInStore(sandbox);
    // Picks the third tournament by its place, so this test depends on the order in which the
    // world lists them.
    const [, , today] = sandbox.current.world.tournaments;
    const failed = untilStatus(store, 'LeaderboardReducer', 'Leaderboard/joinLeaderboardFailure');
    const tournament_code = today?.invitation_code ?? '';
    store.dispatch(actions.joinLeaderboardRequest({ round_sequence: 1, tournament_code, passcode: 'dawn' }));
    // The failure keeps the server's answer, from which the dialog can take the message.
    expect((await failed).error).toMatchObject({ response: { data: { message: 'This passcode is wrong.' } } });
    expect(toasts()).toEqual([]);
  });

  // The ids and codes need not exist, because with the connection cut no server gets to judge
  // them.
  test.each([
    actions.inviteLeaderboardRequest({ tournament_id: 'x', exMember: 'x' }),
    actions.removeInviteLeaderboardRequest({ tournament_id: 'x', user_id: 'x' }),
    actions.joinLeaderboardRequest({ round_sequence: 1, tournament_code: 'x', passcode: 'x' }),
  ])('the golfer hears that $type may be lost', async (request) => {
    const { store } = await signedInStore(sandbox);
    sandbox.play('cut');
    store.dispatch(request);
    await untilEnded(store, request.type);
    // The text says that the request may not have arrived, since a missing answer doesn't tell
    // whether the server acted on it.
    expect(toasts()).toEqual(['No answer came: it may not have arrived. Please try again.']);
  });

  test('a leaderboard whose answer was lost is found when it is sent again, and not made twice', async () => {
    const { store } = await signedInStore(sandbox);
    const { fetch } = globalThis;
    const lossy = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
      // The real call finishes first, so the server has made the leaderboard by the time the error
      // is thrown. This imitates an answer lost on its way back; other addresses get their answer
      // as usual.
      const answer = await fetch(address, options);
      if (String(address).includes('create/tournament')) throw new TypeError('Network request failed');
      return answer;
    });
    // Sends the plan under a name, waits for the request to end and gives the stored name, or
    // undefined while no answer is stored.
    const send = async (name: string, noOfPlayers = '4') => {
      store.dispatch(actions.createLeaderboardRequest({ ...plan, tournament_name: name, noOfPlayers }));
      await untilEnded(store, actions.createLeaderboardRequest.type);
      return store.getState().LeaderboardReducer.newLeaderboardRes?.data.tournament_name;
    };
    // Undefined although the sandbox has made the leaderboard: the app hasn't learned of it.
    expect(await send('Winter Nine')).toBeUndefined();
    lossy.mockRestore();
    sandbox.play('cut');
    // Drops the toasts of the first attempt, so the next check sees those of the second alone.
    run.set('toasts', []);
    // The elements are evaluated from left to right, so the toasts are read after the send has
    // ended.
    expect([await send('Winter Nine'), toasts()]).toEqual([undefined, ['Please connect with internet!']]);
    sandbox.play('');
    // "Winter Nine" goes out a third time, now for 6 players, and is answered. "Winter Ten" then
    // shows that another name still makes a leaderboard of its own.
    expect([await send('Winter Nine', '6'), await send('Winter Ten')]).toEqual(['Winter Nine', 'Winter Ten']);
    // Three sends of "Winter Nine" and one of "Winter Ten" must leave two tournaments, the first
    // with the 6 players of the last send.
    const made = sandbox.current.world.tournaments.filter(({ tournament_name }) => /^Winter/.test(tournament_name));
    expect(made).toMatchObject([{ noOfPlayers: '6' }, { tournament_name: 'Winter Ten' }]);
  });

  test('a list without data is empty, a failed one keeps what there was', async () => {
    const { store } = await signedInStore(sandbox);
    // Plays a situation, asks for the list in play and gives its length once the request ends as
    // named by `ending`.
    const ask = async (situation: string, ending: string) => {
      sandbox.play(situation);
      const done = untilStatus(store, 'LeaderboardReducer', `Leaderboard/inPlayList${ending}`);
      store.dispatch(actions.inPlayListRequest({ type: 'inplay', ...here }));
      return (await done).inPlayRes.length;
    };
    expect(await ask('', 'Success')).toBe(2);
    // The order matters: the 2 entries come from the successful load before, and a failure must
    // leave them. The next answer succeeds without data, which empties the list to 0.
    expect(await ask('broken', 'Failure')).toBe(2);
    expect(await ask('incomplete', 'Success')).toBe(0);
  });
});

test('a sign-out clears only what was created and who was invited', () => {
  const store = createStore();
  const initial = store.getState().LeaderboardReducer;
  const answer = { type: 'success', data: [{}] };
  // Fills one field that a sign-out clears and two that it keeps. The list in play stores only the
  // answer's `data`, while the invitations store the whole answer, hence the different
  // expectations below.
  for (const success of ['createLeaderboardSuccess', 'inPlayListSuccess', 'leaderBoardInvitationSuccess'] as const) {
    store.dispatch(actions[success](answer));
  }
  store.dispatch(actions.logout('logout'));
  expect(store.getState().LeaderboardReducer).toMatchObject({
    newLeaderboardRes: null,
    inPlayRes: [{}],
    invitationRes: answer,
  });
  // Unlike the sign-out, this has to bring back the complete initial state, so the comparison is
  // `toEqual`.
  store.dispatch(actions.leaderboardStateClear());
  expect(store.getState().LeaderboardReducer).toEqual(initial);
});
