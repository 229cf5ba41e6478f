/*
 * Builds and updates the survey's answers without changing the ones passed in. An entry starts
 * with an empty list as its value for multi and with null otherwise, presses and typing return
 * changed copies, and the check for a missing answer reads those same shapes. The starting value
 * and that check therefore have to change together.
 */
import type { SurveyAnswers, SurveyQuestion } from '@/store/master/records';

type Answer = SurveyAnswers['surveyFeedback'][number];

/** One unanswered entry for each question. */
export function newAnswers(questions: readonly SurveyQuestion[]): Answer[] {
  return questions.map(({ _id, question, answer_type: questionType, answer }) => ({
    _id,
    question,
    text_answer: '',
    value: questionType === 'multi' ? [] : null,
    answer: questionType === 'textbox' ? {} : Object.fromEntries((answer ?? []).map(({ option }) => [option, false])),
    questionType,
  }));
}

/** The answer after a press on one of its options: several can be chosen, or one takes the place of the other. */
export function withOption(answer: Answer, option: string, value: unknown): Answer {
  if (answer.questionType !== 'multi') {
    // Marks are rebuilt from the existing names, so pressing b on { a: true, b: false } gives { a:
    // false, b: true }.
    const chosen = Object.fromEntries(Object.keys(answer.answer).map((name) => [name, name === option]));
    return { ...answer, answer: chosen, value, text_answer: '' };
  }
  const isChosen = !answer.answer[option];
  // Relies on a multi answer holding a list, as newAnswers starts it; withText would put null
  // there. Unchoosing drops every equal value, so options need distinct ones.
  const values = answer.value as unknown[];
  return {
    ...answer,
    answer: { ...answer.answer, [option]: isChosen },
    value: isChosen ? [...values, value] : values.filter((other) => other !== value),
    text_answer: '',
  };
}

export const withText = (answer: Answer, text: string): Answer => ({
  ...answer,
  text_answer: text,
  answer: {},
  value: null,
});

export function isMissing({ questionType, text_answer, value }: Answer): boolean {
  if (questionType === 'textbox') return text_answer === '';
  return questionType === 'multi' ? (value as unknown[]).length === 0 : value === null;
}
