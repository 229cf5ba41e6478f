import type { Phrase } from '@/i18n/Localization';

type Answer = {
  /** What is kept, whatever language it was given in. */
  value: string;
  phrase: Phrase;
  /** Follows the phrase. */
  score?: number;
};
export type GoalQuestion = { field: string; question: Phrase; answers: readonly Answer[] };

/** What golfers are asked about their goals; `field` is a member of the profile's `set_goals`. */
export const goalQuestions: readonly GoalQuestion[] = [
  {
    field: 'goal_with_game',
    question: 'do you have a goal with your game',
    answers: [100, 90, 80, 70].map((score) => ({ value: `Breaking ${score}`, phrase: 'breaking', score })),
  },
  {
    field: 'priority_game_improvement',
    question: 'whats the priority for your game improvement',
    answers: [
      { value: 'Consistency in ball striking', phrase: 'consistency in ball striking' },
      { value: 'Lowering overall score', phrase: 'lowering overall score' },
      { value: 'Improving mental game', phrase: 'improving mental game' },
      { value: 'Mastering short game and putting', phrase: 'mastering short game and putting' },
    ],
  },
];
