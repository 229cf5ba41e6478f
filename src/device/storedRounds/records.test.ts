/*
 * Checks the readers of score and shot records against bytes laid out by hand. Known values are
 * written at their offsets, read through a DataView and compared field by field; records that are
 * cut short must throw instead of giving half a round.
 */
import { readScoreRecord, SCORE_RECORD_LENGTH } from './scoreRecord';
import { readShotRecord, shotRecordLengths } from './shotRecord';

/**
 * Offset and length are passed on so that a subarray looks as short as it is; its buffer alone
 * would still show the whole record.
 */
const viewOf = (bytes: Uint8Array) => new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
const hex = (text: string) => text.split(' ').map((token) => Number.parseInt(token, 16));

/** A round of nine holes, played on 3 May 2024 at 14:07:09. */
function scoreBytes(holes = 9): Uint8Array {
  const bytes = new Uint8Array(SCORE_RECORD_LENGTH);
  // Little-endian: 51 C3 is 0xC351, course 50001. Likewise 1F 1C below is 0x1C1F, 7199 seconds.
  bytes.set(hex('18 05 03 0E 07 09 51 C3 0C'));
  bytes[9] = holes;
  // The fairway bits of the first hole are set.
  bytes.set(hex('04 07 05 C5 02 05 03 0F 00 00 00 00'), 12);
  bytes.set(hex('1F 1C 00 00 88 13 00 00'), 120);
  return bytes;
}

test('a score record', () => {
  const { holes, ...record } = readScoreRecord(viewOf(scoreBytes()));
  expect(record).toEqual({
    time: { year: 24, month: 5, day: 3, hour: 14, minute: 7, second: 9 },
    courseNumber: 50_001,
    seconds: 7199,
  });
  expect(holes).toHaveLength(9);
  // The putts were written as C5; without the two upper bits 5 remains.
  expect(holes[0]).toEqual({ par: 4, hcp: 7, strokes: 5, putts: 5, drive: 2, approach: 5 });
  expect(holes[1]).toMatchObject({ par: 3, strokes: 0 });
});

test.each([
  [0, 0],
  [18, 18],
  // There is no room for more.
  [200, 18],
])('a record that tells of %d holes has %d', (told, holes) => {
  expect(readScoreRecord(viewOf(scoreBytes(told))).holes).toHaveLength(holes);
});

const time = hex('18 05 03 0E 07 09');
const place = hex('07 3D BE 13 F9 60 30 BA');

test.each([
  ['dravik', 127, 14, [], 0],
  ['kestrin_plus', 136, 15, [0x07], 7],
  ['kestrin_plus', 136, 15, [0x0b], 11],
  ['kestrin_plus', 136, 15, [0x11], 11],
] as const)('a shot record of a %s with blocks of %d bytes', (model, block, position, club, number) => {
  const bytes = new Uint8Array(shotRecordLengths[model]);
  bytes.set(hex('51 C3 12'));
  // A block is the shot count and nine positions: 1 + 9 * 14 = 127, or 1 + 9 * 15 = 136. The
  // second hole of a Dravik thus starts at 130.
  const secondHole = 3 + block;
  bytes[secondHole] = 1;
  bytes.set([...club, ...time, ...place], secondHole + 1 + position);
  const { courseNumber, holes } = readShotRecord(model, viewOf(bytes));
  expect([courseNumber, holes.length, holes[0]]).toEqual([50_001, 18, []]);
  expect(holes[1]).toHaveLength(9);
  expect(holes[1]?.[1]).toEqual({ club: number, lat: 33.1234567, long: -117.1234567 });
  expect(holes[1]?.[2]).toMatchObject({ lat: 0, long: 0 });
});

test('a record that is cut short is refused', () => {
  // The nine holes end at byte 66 and can still be read; it is the seconds at 120 that throw.
  expect(() => readScoreRecord(viewOf(scoreBytes().subarray(0, 100)))).toThrow(RangeError);
  const shots = new Uint8Array(shotRecordLengths.dravik - 2000).fill(1);
  expect(() => readShotRecord('dravik', viewOf(shots))).toThrow(RangeError);
});
