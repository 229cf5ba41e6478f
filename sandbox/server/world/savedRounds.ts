import type { RoundHole, RoundShot } from '@/store/master/records';
import { type Golfer, newId } from './golfers';
import { flagsOf, newRound, resultOf, shownClub, type WorldRound } from './rounds';

/** A round as the app sends it; what the app has reckoned, the server reckons itself. */
export type SentRound = Partial<Omit<WorldRound, 'roundData'>> & {
  courseId: string | number;
  courseName: string;
  roundData: SentHole[];
};
type SentHole = Partial<RoundHole> & Pick<RoundHole, 'hole' | 'par' | 'strokes' | 'putts'>;

/** Keeps a round that a device has scored; one that is there already is brought up to date. */
export function saveRound(golfer: Golfer, sent: SentRound): WorldRound {
  const known = golfer.rounds.find((round) => isSameRound(round, sent));
  const { roundData, ...details } = sent;
  const round = newRound(
    {
      ...(known ?? { round_category: 'dravik', createdAt: playedAt(sent.timeStamp).toISOString() }),
      ...details,
      // Rounds that devices have stored are over.
      ...(known?.is_group && !sent.kestrin_round_id ? { game_over: true } : {}),
      ...(known?.kestrin_round_id ? { kestrin_round_id: known.kestrin_round_id } : {}),
      userId: golfer.profile._id,
    },
    roundData.map(wholeHole),
  );
  golfer.rounds = [round, ...golfer.rounds.filter((each) => each !== known)];
  return round;
}

/**
 * A device hands a round over again when it couldn't delete it. A watch numbers its live rounds; when it brings the same
 * round home later, the number is gone, and the day, the course and the scores tell.
 */
function isSameRound(round: WorldRound, sent: SentRound): boolean {
  if (round.courseId !== sent.courseId) return false;
  if (sent.kestrin_round_id) return round.kestrin_round_id === sent.kestrin_round_id;
  if (round.timeStamp && round.timeStamp === sent.timeStamp) return true;
  const sameDay = new Date(round.createdAt).toDateString() === playedAt(sent.timeStamp).toDateString();
  const sameScores = round.roundData.every(
    ({ isCompleted, strokes }, index) => !isCompleted || strokes === sent.roundData[index]?.strokes,
  );
  return Boolean(round.kestrin_round_id) && sameDay && sameScores;
}

/** "24-5-3 14:7:9" on the device's clock; now when the text is of another form, as for a live round. */
function playedAt(timeStamp = ''): Date {
  const [, year, month, day, hour, minute, second] =
    /^(\d\d?)-(\d\d?)-(\d\d?) (\d\d?):(\d\d?):(\d\d?)$/.exec(timeStamp)?.map(Number) ?? [];
  if (year === undefined) return new Date();
  return new Date(2000 + year, (month ?? 1) - 1, day, hour, minute, second);
}

function wholeHole(hole: SentHole): RoundHole & { isPuttsGiven: boolean } {
  return {
    fairwayLeft: 0,
    fairwayCenter: 0,
    fairwayRight: 0,
    approach_position_left: 0,
    approach_position_right: 0,
    approach_position_short: 0,
    approach_position_long: 0,
    approach_position_green: 0,
    isFairwaysGiven: false,
    isGirGiven: false,
    isPuttsGiven: hole.putts !== 0,
    tBoxDistance: 0,
    ...hole,
    _id: newId(),
    isCompleted: hole.strokes > 0,
    allShots: (hole.allShots ?? []).map((shot: RoundShot) => ({ ...shownClub(shot.clubId), ...shot })),
    ...flagsOf(resultOf(hole.strokes, hole.par)),
  };
}
