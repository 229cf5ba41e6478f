/*
 * Checks the ladder's rules for pairs of sent and accepted invitations: the next threshold and the
 * state of each of the five places.
 */
import { getNextThreshold, rewardState } from '@/screens/campaign/milestones';

// With 1 sent and 7 accepted, place 1 waits for the first milestone, while place 2 looks only at
// the accepted ones.
test.each([
  [0, 0, 2, 'active upcoming upcoming upcoming upcoming'],
  [1, 7, 2, 'active upcoming active upcoming upcoming'],
  [2, 0, 5, 'completed active upcoming upcoming upcoming'],
  [14, 12, 15, 'completed redeemed completed active upcoming'],
  [30, 27, undefined, 'completed redeemed completed completed completed'],
])('%i sent and %i accepted: the next reward asks for %s', (sent, accepted, next, states) => {
  const progress = { sent, accepted };
  expect(getNextThreshold(sent, accepted)).toBe(next);
  const redeemed = { milestone2Redeemed: true };
  expect([0, 1, 2, 3, 4].map((place) => rewardState(place, progress, redeemed)).join(' ')).toBe(states);
});
