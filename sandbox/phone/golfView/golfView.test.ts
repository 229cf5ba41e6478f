/*
 * Plays rounds through the app's golf view and round store, then compares three things: what the
 * sandbox's server holds, what still lies paused on the phone, and which actions the app was told
 * of. The simulated phone stands in for the golfer's fingers, entering scores and ending or
 * pausing. Each test signs in a new session for the world's regular golfer and begins with an
 * empty list of actions. Opening a view loads nothing yet; the round begins or is fetched with the
 * first score or card asked for, so the order of these calls matters.
 */
import { golfView } from '@/native/golfView';
import type { NewRound } from '@/native/golfView/types';
import { roundStore } from '@/native/roundStore';
import deployment from '../../deployment';
import { openSession } from '../../server';
import { sandboxForTests } from '../../testing';
import { phone } from '../index';

const sandbox = sandboxForTests();
const actions: unknown[] = [];
// Registered once for all tests and bound to this one array, which is why it is emptied between
// tests and not replaced.
golfView.onAction((action) => actions.push(action));
let golfer: { token: string; userId: string };

beforeEach(() => {
  const { regular } = sandbox.current.world;
  golfer = { token: openSession(sandbox.current.world, regular).token, userId: regular.profile._id };
  actions.length = 0;
});

/**
 * Functions, so that each use reads the world and the golfer of the running test and not those at
 * load time.
 */
const rounds = () => sandbox.current.world.regular.rounds;
const opening = () => ({ ...golfer, devices: [], golfMode: 2, language: 'en_us', theme: 0 });

/**
 * The back nine for one golfer, unless `more` says otherwise; it is spread last and so wins over
 * the defaults.
 */
function newRound(more: Partial<NewRound> = {}): NewRound {
  const { id_course, courseName, ...place } = deployment.defaultCourse;
  const { latitude, longitude, city, stateShort } = place;
  const shown = { title: courseName, subtitle: null, latitude, longitude, city, state: stateShort };
  return {
    ...opening(),
    course: { id: id_course, name: courseName, ...shown },
    secondCourse: null,
    tee: { name: 'Blue', order: 1, gender: 'men', yards: [], position: 2 },
    firstHole: 10,
    isNineHole: true,
    part: 'BACK 9',
    players: [golfer.userId],
    guests: [],
    invitationCode: null,
    posting: null,
    soundAddress: '',
    shopAddress: '',
    ...more,
  };
}

test.each([
  ['android', 'roundEnded'],
  ['iphone', 'roundEndedWithStatistics'],
] as const)('a round played alone on an %s lies on the server, and its end is reported', async (situation, name) => {
  phone.restart(situation);
  const before = rounds().length;
  golfView.openNew(newRound());
  await phone.golfView.score(10, 7, 3);
  // A round alone has no id on the server yet, so scoring a hole sends nothing and the count stays
  // as it was.
  expect(rounds()).toHaveLength(before);
  // Only holes without strokes are filled in at par, so the 7 on hole 10 must survive.
  await phone.golfView.playOn();
  await phone.golfView.end();

  const [round] = rounds();
  expect(round).toMatchObject({ roundType: 'BACK 9', teeBox: 'Blue', isRoundComplete: true, totalHoles: 9 });
  expect(round?.roundData[0]).toMatchObject({ hole: 10, strokes: 7, putts: 3 });
  expect(actions).toEqual([{ name, roundId: round?._id }]);
  expect(await roundStore.pausedRound(golfer)).toBeNull();
});

test('a round that could not be brought home waits on the phone and arrives once', async () => {
  golfView.openNew(newRound());
  // The round must begin while there is a connection, since its card comes from the server; only
  // then is the phone cut off.
  await phone.golfView.score(10, 4);
  phone.set({ connected: false });
  // The upload fails, the round goes back to the disk, and `end` falls back to pausing, hence
  // `roundLeft` in place of an ended round.
  await phone.golfView.end();
  expect(actions).toEqual([{ name: 'roundLeft' }]);
  expect(await roundStore.endRound(golfer.token)).toBe('');
  expect(await roundStore.pausedRound(golfer)).toMatchObject({ team_id: '', is_complete: false, total_score: 4 });

  phone.set({ connected: true });
  golfView.resume(opening());
  await phone.golfView.score(11, 5);
  await phone.golfView.pause();
  const before = rounds().length;
  // Both calls start before either has an answer. The first takes the round off the disk before it
  // waits for the server, so the second finds none and yields an empty id.
  const ids = await Promise.all([roundStore.endRound(golfer.token), roundStore.endRound(golfer.token)]);
  expect(ids).toEqual([rounds()[0]?._id, '']);
  expect(rounds()).toHaveLength(before + 1);
  // 4 from before the connection was lost and 5 after it; two holes of nine leave the round
  // incomplete.
  expect(rounds()[0]).toMatchObject({ totalStrokes: 9, isRoundComplete: false });
});

test('a round with others is on the server from its start, open to friends, and over with its host', async () => {
  const { world } = sandbox.current;
  const [ada] = [...world.golfers.values()].filter(({ profile }) => profile.first_name === 'Ada');
  const players = [golfer.userId, ada?.profile._id ?? ''];
  const guests = [{ name: 'Ines Roy', phone: '2175550190', country_code: '+1' }];
  // An empty object is enough, as the start of a round only records whether `posting` is null.
  const posting = {} as NewRound['posting'];
  golfView.openNew(newRound({ players, guests, posting, invitationCode: 'CV_AB12345678' }));
  await phone.golfView.score(10, 4);
  const team = world.teams.find(({ code }) => code === 'CV_AB12345678');
  expect(ada?.notifications[0]).toMatchObject({ notification_data: { team_id: team?._id } });
  // Unlike a round alone, this one has its id from the start, so the score was sent as soon as it
  // was entered.
  expect(rounds()[0]).toMatchObject({ team_id: team?._id, game_over: false, totalStrokes: 4, hdcp_required: true });
  await phone.golfView.pause();

  expect(await roundStore.pausedRound(golfer)).toMatchObject({ team_id: team?._id, is_creator: true });
  // The paused copy on the phone is taken up if its team matches; otherwise the round is fetched
  // from the server.
  golfView.openTeam({ ...opening(), teamId: team?._id ?? '', isTeamResume: true });
  await phone.golfView.end();
  expect(actions.at(-1)).toEqual({ name: 'groupRoundEnded', team_id: team?._id, roundId: rounds()[0]?._id });
  expect(rounds()[0]).toMatchObject({ game_over: true, totalStrokes: 4 });
  const guest = [...world.golfers.values()].find(({ profile }) => profile.first_name === 'Ines');
  // The test enters no score for the guest, yet expects a finished round for them too, with 5
  // strokes to the host's 4.
  expect(guest).toMatchObject({ profile: { is_guest: true }, rounds: [{ game_over: true, totalStrokes: 5 }] });
});

test('a corrected hole is saved and reported', async () => {
  const [round] = rounds();
  const { course, tee } = newRound();
  golfView.openHistory({ ...opening(), roundId: round?._id ?? '', hole: 3, course, tee, part: '' });
  await phone.golfView.score(3, 9, 1);
  // For a saved hole, `score` changes only the card on the phone; it is `end` that sends the
  // correction.
  await phone.golfView.end();
  expect(actions).toEqual([{ name: 'roundCorrected' }]);
  expect(rounds()[0]?.roundData[2]).toMatchObject({ hole: 3, strokes: 9, putts: 1 });
});

test("a leaderboard's round has its holes and tee, and is played where others see it", async () => {
  const tournament = sandbox.current.world.tournaments.find(({ tournament_name }) => /Twilight/.test(tournament_name));
  const place = { courseLatitude: 0, courseLongitude: 0 };
  const code = tournament?.invitation_code ?? '';
  golfView.openTournament({ ...opening(), ...place, code, roundSequence: 1, passcode: 'twilight' });
  // This still counts although the view is already open, because the round is fetched only when
  // `card` is called below.
  Object.assign(tournament?.course_info[0] ?? {}, { roundType: 'FRONT 9', startTBox: 'Red', gender: 'wmn' });
  const course = sandbox.current.world.courses.find(
    ({ id_course }) => id_course === tournament?.course_info[0]?.courseId,
  );
  const { holes } = await phone.golfView.card();
  // Nine holes for the front nine, and the tee at index 4 must be the one meant by the colour and
  // gender set above.
  expect(holes.map(({ yards }) => yards)).toEqual(course?.holes.slice(0, 9).map(({ tees }) => tees[4]?.yards));
  await phone.golfView.score(1, 3);
  await phone.golfView.end();
  const player = tournament?.players.find(({ _id }) => _id === golfer.userId);
  expect(player?.rounds[0]?.round.totalStrokes).toBe(3);
  // Leaderboard rounds don't lie in the round store, so their end is reported without a round id.
  expect(actions).toEqual([{ name: 'roundEnded' }]);
});

test.each([
  ['paused-round', false],
  ['paused-group-round', true],
] as const)('a phone can start with a %s, which is gone once it has ended', async (situation, isGroup) => {
  phone.restart(situation);
  // Has to come before the round is ended: this call prepares the paused round and tells the store
  // whose it is, while the calls that end it pass no user id.
  const round = await roundStore.pausedRound(golfer);
  expect(round).toMatchObject({ is_complete: false, total_score: expect.any(Number), round_time: expect.any(Number) });
  const { team_id: teamId = '' } = round ?? {};
  expect(Boolean(teamId)).toBe(isGroup);
  const end = isGroup
    ? roundStore.endTeamRound({ token: golfer.token, teamId, roundId: null })
    : roundStore.endRound(golfer.token);
  // A group's round answers with the id of its team, a round alone with its own.
  expect(await end).toBe(isGroup ? teamId : rounds()[0]?._id);
  expect(rounds()[0]?.roundData.filter(({ isCompleted }) => isCompleted)).toHaveLength(13);
  expect(await roundStore.pausedRound(golfer)).toBeNull();
});

test('the list of courses finds by place and by name', async () => {
  const asked = { languageCode: 'en', resultsPerPage: 50 };
  const here = { referenceLatitude: 39.7812, referenceLongitude: -89.6498 };
  expect(await golfView.findCourses({ ...asked, ...here, radius: 10 })).toHaveLength(5);
  // Lower case on purpose: the search must find "Mesa" regardless of case.
  const named = await golfView.findCourses({ ...asked, courseName: 'mesa' });
  expect(named).toEqual([expect.objectContaining({ courseName: 'Red Lantern Mesa Golf Club', active: 1 })]);
});
