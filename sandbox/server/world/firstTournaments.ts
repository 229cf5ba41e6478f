/*
 * Builds the tournaments with which the world starts, covering one under way, one finished, some
 * open today and some still to come. Dates are counted from the moment of the call, so the set
 * stays current whenever the world begins. Two local helpers fill in the usual fields of a
 * tournament and of a player, and each tournament then overrides what sets it apart.
 */
import dayjs from 'dayjs';
import type { ScoringOption } from '@/store/leaderboard/records';
import type { Golfer } from './golfers';
import { type Player, roundIn, tournamentCourse, type WorldTournament } from './tournaments';
import { idOf } from './variation';

const gross: ScoringOption = { label: 'Gross', slug: 'gross' };
const net: ScoringOption = { label: 'Net', slug: 'net' };
const stableford: ScoringOption = { label: 'Stableford Net', slug: 'stableford_net' };

/** The tournaments and leaderboards that there are when the world begins. */
export function firstTournaments(regular: Golfer, ...[ada, tomas, priya, owen, yuki]: Golfer[]): WorldTournament[] {
  // The order matters: `strengths` and `secondDay` are matched to these golfers by index, so a
  // golfer added here needs an entry in both. Yuki is left out and added by hand where needed.
  const players = [regular, ada, tomas, priya, owen] as Golfer[];
  const strengths = [13, 8, 12, 16, 20];
  // Days are relative to today, and the span runs from the start of the first to the end of the
  // last, so [0, 0] is the whole of today. `more` is spread last and so replaces any default, such
  // as the derived invitation code.
  const tournament = (
    tournament_name: string,
    host: Golfer | undefined,
    [from, to]: [fromDay: number, toDay: number],
    more: Partial<WorldTournament> & Pick<WorldTournament, 'course_info'>,
  ): WorldTournament => ({
    _id: idOf(tournament_name),
    tournament_name,
    hostId: host?.profile._id ?? '',
    start_dt: dayjs().add(from, 'day').startOf('day').toISOString(),
    end_dt: dayjs().add(to, 'day').endOf('day').toISOString(),
    scoring_options: [gross, net],
    noOfPlayers: '12',
    passcode: '',
    invitation_code: idOf(`code of ${tournament_name}`).slice(0, 8).toUpperCase(),
    players: [],
    ...more,
  });
  // `joined` follows `accepted` unless given: `player(yuki, false)` has done neither, while
  // `player(ada, true, false)` has accepted but not joined.
  const player = (golfer: Golfer | undefined, accepted = true, joined = accepted): Player => ({
    _id: golfer?.profile._id ?? '',
    accepted,
    joined,
    rounds: [],
  });

  const twoCourses = [tournamentCourse(0, 1), tournamentCourse(3, 2)];
  // Holes played so far on the second course, by player; 0 means not started.
  const secondDay = [7, 12, 5, 9, 0];
  const running = tournament('Alder Hollow Spring Cup', regular, [-1, 1], {
    course_info: twoCourses,
    scoring_options: [gross, net, stableford],
    players: [
      ...players.map((golfer, index) => {
        const [first, second] = twoCourses as [(typeof twoCourses)[0], (typeof twoCourses)[0]];
        const overPar = strengths[index] as number;
        const { _id } = golfer.profile;
        // A 0 adds no second round at all, rather than an empty one, so Owen has just the first
        // day's.
        const played = secondDay[index] as number;
        return {
          ...player(golfer),
          rounds: [
            roundIn(first, _id, { overPar, played: 18, daysAgo: 1 }),
            ...(played ? [roundIn(second, _id, { overPar, played })] : []),
          ],
        };
      }),
      player(yuki, false),
    ],
  });

  const oneCourse = tournamentCourse(4, 1);
  // The rounds are dated 21 days ago to fall on the tournament's single day; change both together.
  const finished = tournament('Copper Oak Classic', ada, [-21, -21], {
    course_info: [oneCourse],
    players: players.map((golfer, index) => ({
      ...player(golfer),
      rounds: [
        roundIn(oneCourse, golfer.profile._id, { overPar: strengths[index] as number, played: 18, daysAgo: 21 }),
      ],
    })),
  });

  const today = tournament('Heron Bend Twilight', tomas, [0, 0], {
    course_info: [tournamentCourse(3, 1)],
    passcode: 'twilight',
    players: [player(tomas), player(owen), player(regular, false)],
  });
  const planned = tournament('Miles and Friends', regular, [12, 13], {
    course_info: [tournamentCourse(0, 1), tournamentCourse(4, 2)],
    noOfPlayers: '8',
    players: [player(ada, true, false), player(priya, false)],
  });
  const nearby = tournament('Prairie Open', yuki, [5, 5], {
    course_info: [tournamentCourse(4, 1)],
    noOfPlayers: '40',
    players: [player(yuki, true, false)],
  });
  const scramble = tournament('Club Scramble', owen, [0, 0], {
    course_info: [tournamentCourse(0, 1)],
    invitation_code: 'SCRAMBLE',
    players: [player(regular, true, false)],
    isScramble: true,
  });
  return [running, finished, today, planned, nearby, scramble];
}
