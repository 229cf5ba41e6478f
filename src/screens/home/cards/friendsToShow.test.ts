/*
 * Checks which three friends the card shows, with and without a search, and in what order.
 */
import { findFriends, firstFriends } from '@/screens/home/cards/friendsToShow';
import type { Friend } from '@/store/friends/records';

const friend = (name: string, last_round_played?: unknown, phone = '') =>
  ({ _id: name, name, phone, last_round_played }) as Friend;
/**
 * Dora's days are a string and count as 20; Eve and Finn have no known round.
 */
const friends = [
  friend('Ada', 50),
  friend('Ben', 10, '+1 555 0142'),
  friend('Cleo', 40),
  friend('Dora', '20'),
  friend('Adam', 30),
  friend('Eve', null),
  friend('Finn'),
];
const names = (shown: Friend[]) => shown.map(({ name }) => name);

test('the card begins with the first three friends, those who played last before the others', () => {
  // The first three are taken before sorting, so Dora stays out although her 20 is less than
  // Cleo's 40.
  expect(names(firstFriends(friends))).toEqual(['Ben', 'Cleo', 'Ada']);
  // Two unknown rounds are equal and keep their order.
  expect(names(firstFriends([friend('Finn'), friend('Eve', ''), friend('Ben', 10)]))).toEqual(['Ben', 'Finn', 'Eve']);
});

// A search sorts before it cuts: the empty text matches everyone, and 10, 20 and 30 days win.
test.each([
  ['', ['Ben', 'Dora', 'Adam']],
  ['  ADA ', ['Adam', 'Ada']],
  ['555 01', ['Ben']],
  ['e', ['Ben', 'Cleo', 'Eve']],
  ['(555) 01', ['Ben']],
  ['nobody', []],
])('a search for "%s" among all friends finds %j', (text, found) => {
  expect(names(findFriends(friends, text))).toEqual(found);
});
