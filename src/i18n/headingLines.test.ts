/*
 * Checks that the last word moves to the second line, which stays empty for a single word.
 */
import { headingLines } from '@/i18n/headingLines';

test.each([
  ['PICK YOUR GAME', ['PICK YOUR', 'GAME']],
  ['게임을 선택하세요', ['게임을', '선택하세요']],
  ['GAME', ['GAME', '']],
  ['', ['', '']],
])('"%s" stands on two lines', (text, lines) => {
  expect(headingLines(text)).toEqual(lines);
});
