/*
 * Checks that one call of `ask` reaches exactly one native method on either system, without
 * arguments.
 */
import { callsOnPhones } from '../phoneSideForTests';

test('each phone asks for a review', () => {
  expect(callsOnPhones<typeof import('./index')>('storeReview', ({ storeReview }) => storeReview.ask())).toEqual({
    android: [['showReviewDialog']],
    iphone: [['checkAndAskForReview']],
  });
});
