/*
 * Runs presses and typed text through the answer functions, starting from a fresh entry of a
 * two-option question, and checks the value, the chosen options and whether the answer counts as
 * missing.
 */
import { isMissing, newAnswers, withOption, withText } from '@/screens/home/prompts/surveyAnswers';

const question = (answer_type: string) => ({
  _id: '1',
  question: 'How was it?',
  answer_type,
  answer: ['a', 'b'].map((option) => ({ option, value: option.toUpperCase() })),
});

// Presses run in order: for multi, a, b, a switches a off again and leaves ['B'], while for single
// a second press on a keeps it chosen.
test.each([
  ['single', ['a', 'b'], 'B', 'b'],
  ['single', ['a', 'a'], 'A', 'a'],
  ['multi', ['a', 'b', 'a'], ['B'], 'b'],
  ['multi', ['a', 'a'], [], ''],
])('of a %s question %j leave %j', (type, presses, value, chosen) => {
  const [first] = newAnswers([question(type)]);
  if (!first) throw new Error('No answer');
  const last = presses.reduce((answer, option) => withOption(answer, option, option.toUpperCase()), first);
  expect(last.value).toEqual(value);
  expect(
    Object.keys(last.answer)
      .filter((option) => last.answer[option])
      .join(),
  ).toBe(chosen);
  expect(isMissing(last)).toBe(chosen === '');
});

test('a text that was taken away is missing', () => {
  const [first] = newAnswers([question('textbox')]);
  if (!first) throw new Error('No answer');
  expect([isMissing(withText(first, 'Fine')), isMissing(withText(withText(first, 'Fine'), ''))]).toEqual([false, true]);
});
