/*
 * Makes up played rounds as two byte arrays, one with a fixed score record per round, the other
 * with a longer record of where and when its shots were played. One pass fills both from the same
 * par, luck and course, so strokes, putts and the number of shots agree between them. Nothing is
 * random: equal arguments, `last` included, give equal bytes within one time zone. The model
 * changes only the shot records, where a `kestrin` position is one byte longer.
 */
import sandbox from '../../deployment';

export type StoredRounds = { scores: Uint8Array; shots: Uint8Array };

/** Courses of the sandbox's world, under the numbers by which the devices know them. */
const courses = [
  { number: 50_001, latitude: sandbox.defaultCourse.latitude, longitude: sandbox.defaultCourse.longitude },
  { number: 50_004, latitude: 39.85, longitude: -89.7 },
  { number: 50_005, latitude: 39.7, longitude: -89.58 },
];
/**
 * Read by the same index as `strokeIndexes`, so the two lists must stay equally long and in step.
 */
const pars = [4, 4, 3, 5, 4, 5, 3, 4, 4, 3, 5, 4, 4, 5, 4, 4, 3, 4];
const strokeIndexes = [7, 3, 15, 1, 11, 5, 17, 9, 13, 16, 2, 8, 12, 4, 10, 6, 18, 14];
/** From tee to green in metres, by par. */
const lengths: Record<number, number> = { 3: 160, 4: 370, 5: 490 };
/** Strokes over par, hole after hole. */
const luck = [1, 0, 1, 0, 2, 1, -1, 0, 1, 0, 1];
/** As the watch numbers them: driver, 5 iron, 8 iron, then the pitching wedge for what is left. */
const clubs = [1, 5, 8, 0x10];

const SCORE_RECORD = 128;
const HOLE_SCORE = 6;
/**
 * Room per hole for the tee and the spot after each shot. The longest case, par 5 and 2 over, is 7
 * strokes less 2 putts: 5 shots, so 6 places are filled and the rest stay zero.
 */
const POSITIONS = 9;
const METRES_PER_DEGREE = 111_320;
const DAY = 86_400_000;

/** The records of the rounds that a device has stored, one a day; `last` is when the last of them began. */
export function storedRounds(model: 'dravik' | 'kestrin', { rounds = 2, last = Date.now() - DAY } = {}): StoredRounds {
  const positionLength = model === 'kestrin' ? 15 : 14;
  const holeLength = 1 + POSITIONS * positionLength;
  const shotRecord = 3 + pars.length * holeLength;
  const scores = new Uint8Array(rounds * SCORE_RECORD);
  const shots = new Uint8Array(rounds * shotRecord);

  for (let round = 0; round < rounds; round++) {
    // Oldest first: of two rounds, the first begins a day before `last` and the second at `last`.
    const start = new Date(last - DAY * (rounds - 1 - round));
    const score = new DataView(scores.buffer, round * SCORE_RECORD, SCORE_RECORD);
    const shot = new DataView(shots.buffer, round * shotRecord, shotRecord);
    const course = courses[round % courses.length] as (typeof courses)[number];
    writeTime(score, 0, start, start.getFullYear() % 100);
    score.setUint16(6, course.number, true);
    score.setUint8(9, pars.length);
    shot.setUint16(0, course.number, true);
    shot.setUint8(2, pars.length);

    let total = 0;
    for (const [hole, par] of pars.entries()) {
      const over = luck[(round * 5 + hole) % luck.length] as number;
      const strokes = par + over;
      const putts = over < 0 ? 1 : 2;
      total += strokes;
      // True just for holes over par: a birdie has one putt, so its par - 1 - 1 doesn't exceed par
      // - 2.
      const missesGreen = strokes - putts > par - 2;
      const driven = par === 3 ? 0 : missesGreen ? 1 + 2 * (hole % 2) : 2;
      const entry = [par, strokeIndexes[hole] as number, strokes, putts, driven, missesGreen ? 1 + (hole % 4) : 5];
      scores.set(entry, score.byteOffset + 12 + HOLE_SCORE * hole);

      const at = 3 + hole * holeLength;
      const played = strokes - putts;
      shot.setUint8(at, played);
      for (let position = 0; position <= played; position++) {
        const entryAt = at + 1 + position * positionLength;
        if (model === 'kestrin' && position > 0)
          shot.setUint8(entryAt, clubs[Math.min(position, clubs.length) - 1] ?? 0);
        // A position ends with 14 bytes, 6 of time and 4 for each coordinate; on a `kestrin` this
        // steps over the club.
        const timeAt = entryAt + positionLength - 14;
        writeTime(
          shot,
          timeAt,
          new Date(start.getTime() + (hole * 13 + position * 3) * 60_000),
          start.getFullYear() - 2000,
        );
        // Each shot is shorter than the one before.
        const metres = (lengths[par] as number) * (position / played) ** 0.7;
        // Holes run north and south by turns. With 3 shots on a par 4, the ball lies about 171,
        // 279 and 370 metres from the tee.
        const north = (hole % 2 ? -metres : metres) / METRES_PER_DEGREE;
        shot.setInt32(timeAt + 6, Math.round((course.latitude + north) * 1e7), true);
        shot.setInt32(timeAt + 10, Math.round((course.longitude + hole * 0.0009) * 1e7), true);
      }
    }
    score.setUint16(10, total, true);
    // The 18 hole entries end right here: 12 + 18 * 6 = 120.
    score.setUint32(120, 4 * 3600 + round * 300, true);
    score.setUint32(124, 7200, true);
  }
  return { scores, shots };
}

function writeTime(record: DataView, at: number, time: Date, year: number): void {
  const fields = [year, time.getMonth() + 1, time.getDate(), time.getHours(), time.getMinutes(), time.getSeconds()];
  for (const [index, field] of fields.entries()) record.setUint8(at + index, field);
}
