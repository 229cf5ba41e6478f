import type { FaqEntry } from '@/store/master/records';

/** The questions that contain a text, in themselves or in their answer. */
export function matchingQuestions(questions: readonly FaqEntry[], text: string): FaqEntry[] {
  const query = text.trim().toLowerCase();
  return questions.filter(({ question, answer }) =>
    [question, answer].some((part) => (part ?? '').toLowerCase().includes(query)),
  );
}
