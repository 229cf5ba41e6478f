/*
 * Tests the functions behind the wizard without drawing a page: those of plannedRounds that
 * change, check and convert rounds, and those of plan that do the same for the other entries. The
 * cases vary a shared round or plan by a field or two, which works because the functions return
 * new values and leave their input as it was.
 */
import type { CourseTee } from '@/device/courses/tees';
import {
  complaintAboutPlan,
  emptyPlan,
  newTournament,
  type Plan,
  playerNumber,
  storedPlan,
  toggled,
} from '@/screens/leaderboard/wizard/plan';
import {
  complaintAboutRounds,
  courseInfo,
  emptyRound,
  type PlannedRound,
  storedRound,
  withCount,
  withCourse,
  withTee,
  withTees,
} from '@/screens/leaderboard/wizard/plannedRounds';
import type { ScoringOption, Tournament, TournamentCourse } from '@/store/leaderboard/records';

const tee = (teeName: string, gender = 'men', holes = 18): CourseTee => ({
  teeName,
  gender,
  teeColorValue: 'FFFFFF',
  displayOrder: 1,
  ydsHole: Array(holes).fill(300),
});
/**
 * Two of them are named "Red" and differ in gender alone, so finding a tee by name is not enough.
 */
const [back, middle, front] = [tee('Black'), tee('Red'), tee('Red', 'wmn')] as const;
const course = (id: string) => ({ id_course: id, courseName: id, latitude: 39.8, longitude: -89.6 });
const round: PlannedRound = {
  course: course('bend'),
  tees: [back, middle, front],
  tee: middle,
  holes: '',
  loading: false,
};

describe('rounds', () => {
  test('further ones begin like the first, and the last ones go', () => {
    const other = { ...round, holes: 'BACK 9' } as const;
    expect(withCount([round, other], 4)).toEqual([round, other, round, round]);
    expect(withCount([round, other], 1)).toEqual([round]);
  });

  test('the tees of a course reach all rounds that wait for them, and no others', () => {
    // Stands twice in the list below: withTees goes by course and loading, not by place, so one
    // answer serves both rounds.
    const waiting = withCourse(round, course('mesa'));
    expect([waiting.tees, waiting.tee]).toEqual([[], null]);
    const elsewhere = withCourse(round, course('quarry'));
    const found = { tees: [front], holeCount: 9 };
    const answered = { loading: false, tees: [front], holes: 'FRONT 9', course: { layoutTotalHoles: 9 } };
    expect(withTees([round, waiting, elsewhere, waiting], 'mesa', found)).toMatchObject([
      round,
      answered,
      elsewhere,
      answered,
    ]);
    // With null for tees that weren't found, loading ends while the list stays empty, which makes
    // TeeChoice offer a new search.
    expect(withTees([waiting, elsewhere], 'mesa', null)).toEqual([{ ...waiting, loading: false }, elsewhere]);
  });

  // In order: name and gender match the third tee; they match the second; the gender fits neither
  // "Red", so the first of that name wins; no tee has the name, so the first of the whole list is
  // taken.
  test.each([
    [{ startTBox: 'Red', gender: 'wmn' }, front],
    [{ startTBox: 'Red', gender: 'men' }, middle],
    [{ startTBox: 'Red', gender: '' }, middle],
    [{ startTBox: 'Gold', gender: 'wmn' }, back],
  ])('a stored one with the tee %j', (stored, expected) => {
    const record = { ...stored, teeBoxList: [back, middle, front] } as unknown as TournamentCourse;
    expect(storedRound(record).tee).toBe(expected);
  });

  // The holes are changed only where both are short: a course of 9 with a tee for 9 gives "FRONT
  // 9". With 18 on either side, the holes that the round had remain.
  test.each([
    [9, 9, 'FRONT 9'],
    [9, 18, ''],
    [18, 9, ''],
  ])('on a course of %i holes a tee for %i gives "%s"', (layoutTotalHoles, covered, holes) => {
    const short = { ...round, course: { ...course('nine'), layoutTotalHoles } };
    expect(withTee(short, tee('Blue', 'men', covered)).holes).toBe(holes);
  });

  test('the first that is unfinished is complained about', () => {
    // The lack is put into round 2, and the emptyRound after it must not be reached. The second
    // case lacks both holes and tee, and the holes are asked for first.
    const complaints = [{ tee: null }, { holes: null, tee: null }, { course: null }].map((lack) =>
      complaintAboutRounds([round, { ...round, ...lack }, emptyRound]),
    );
    expect(complaints).toEqual([
      'Please select tee for round 2',
      'Please select holes for round 2',
      'Please select course for  round 2',
    ]);
    expect(complaintAboutRounds([round])).toBeUndefined();
  });

  test('the server gets their places and the tee’s, and numbers for the position', () => {
    // Latitude and longitude come as text here, and courseInfo must make numbers of them. The
    // coordinates name the longitude first, as GeoJSON has it.
    const text = { ...course('text'), latitude: '39.8', longitude: '-89.6' } as unknown as PlannedRound['course'];
    const info = courseInfo([round, { ...round, tee: front }, { ...round, course: text, tee: back, tees: [back] }]);
    const places = info.map(({ round_sequence, teeBoxPos, gender }) => [round_sequence, teeBoxPos, gender]);
    expect(places).toEqual([
      [1, 2, 'men'],
      [2, 3, 'wmn'],
      [3, 1, 'men'],
    ]);
    expect(info[2]).toMatchObject({ courseLatitude: 39.8, courseLocation: { coordinates: [-89.6, 39.8] } });
  });
});

describe('a plan', () => {
  const day = (number: number, hour = 12) => new Date(2031, 5, number, hour);
  // The start is at 18:00 and the end at 9:00 of the same day: earlier by nine hours, yet without
  // complaint, since whole days are compared.
  const plan: Plan = { ...emptyPlan, name: ' Cup ', start: day(5, 18), end: day(5, 9), players: '12' };

  test.each<[Partial<Plan>, string | undefined]>([
    [{}, undefined],
    [{ passcode: 'Abc123' }, undefined],
    [{ name: '  ', formats: [] }, 'Please enter leaderboard name!'],
    [{ formats: [] }, 'Please select at least 1 leaderboard format!'],
    [{ start: null, end: null }, 'Please select start date!'],
    [{ end: null }, 'Please select end date!'],
    [{ end: day(4) }, 'End date must be greater than or equal to start date!'],
    [{ players: '' }, 'Please enter number of players!'],
    [{ passcode: 'a b' }, 'Passcode can only contain letters, number'],
  ])('with %j: %j', (change, complaint) => expect(complaintAboutPlan({ ...plan, ...change })).toBe(complaint));

  test('goes out with trimmed name and labelled formats', () => {
    expect(newTournament({ ...plan, formats: ['gross', 'modified_stableford_net'] }, [])).toEqual({
      tournament_name: 'Cup',
      start_dt: day(5, 18).toISOString(),
      end_dt: day(5, 9).toISOString(),
      scoring_options: [
        { label: 'Gross', slug: 'gross' },
        { label: 'Modified Stableford Net', slug: 'modified_stableford_net' },
      ],
      noOfPlayers: '12',
      passcode: '',
      course_info: [],
    });
  });

  test.each([
    ['000', ''],
    ['012', '12'],
    ['1o5', '15'],
  ])('"%s" players are "%s"', (typed, kept) => expect(playerNumber(typed)).toBe(kept));

  test('"gross" stays, others come and go', () => {
    expect(toggled(['gross', 'net'], 'gross')).toEqual(['gross', 'net']);
    expect(toggled(['gross', 'net'], 'net')).toEqual(['gross']);
    expect(toggled(['net'], 'gross')).toEqual(['net', 'gross']);
  });

  test('of a stored one keeps both formats of skins, and none that the app doesn’t know', () => {
    // "skins_bob" brings in both formats of skins, in the order of skinsFormats; "skins_net"
    // brings them again and the Set drops the repeats. "quota" has no label and is filtered out.
    const scoring_options = ['net', 'skins_bob', 'skins_net', 'quota'].map((slug) => ({ slug }) as ScoringOption);
    const stored = storedPlan({ scoring_options, noOfPlayers: 24 } as Tournament);
    expect(stored).toMatchObject({ formats: ['net', 'skins_net', 'skins_bob'], players: '24', passcode: '' });
  });
});
