import { pairRecords } from './pairRecords';

/** "A8 B32" are records of the courses A and B from the hours 8 and 32; "A?" is one of which the device knew no time. */
const recordsOf = (text: string) =>
  text.split(' ').map((name) => ({
    name,
    courseNumber: name.charCodeAt(0),
    time: Number(name.slice(1).replace('?', 'NaN')) * 3_600_000,
  }));

test.each([
  ['A8 A32 B56', 'A8 A32 B56', 'A8+A8 A32+A32 B56+B56'],
  // Each lacks one, of the same course and day.
  ['A8 A13', 'A13', 'A13+A13'],
  ['A8 A13', 'A8', 'A8+A8'],
  ['A13', 'A8 A13', 'A13+A13'],
  ['A8 B9 A13', 'B9 A13', 'B9+B9 A13+A13'],
  // They are of different rounds.
  ['A8', 'A32', ''],
  ['A8', 'B8', ''],
  // The time doesn't tell, or only of some.
  ['A8 A32 A56', 'A? A?', 'A8+A? A32+A?'],
  ['A8 A32', 'A? A32', 'A8+A? A32+A32'],
  ['A? A32', 'A32', 'A32+A32'],
  ['A99999 A32', 'A8 A32', 'A99999+A8 A32+A32'],
])('of the scores %s and the shots %s belong together: %s', (scores, shots, together) => {
  const pairs = [...pairRecords(recordsOf(scores), recordsOf(shots))].reverse();
  expect(pairs.map(([score, shot]) => `${score.name}+${shot.name}`).join(' ')).toBe(together);
});
