/*
 * Guards the table of pictures against empty entries; an unknown name reads as undefined.
 */
import { Icons } from '@/ui/look/Icons';

test('every picture and animation is there', () => {
  expect(Object.values(Icons).every(Boolean)).toBe(true);
  expect(Icons.startRound).toEqual(Icons.start_round);
});

test('a name without a picture gives none', () => {
  expect(Icons.wolf).toBeUndefined();
});
