/*
 * Checks how people are matched by phone number: in the phone book, in a search through it, and
 * among invited players. One helper builds the contacts for these, with numbers written both with
 * and without the leading 1. Searches that found nobody are also turned into the fields of a guest
 * form.
 */
import { findContacts, listedContacts } from '@/social/friends/listedPeople';
import { invitedId, invitedPlayers, isInvited } from '@/social/invitations/invitedPlayers';
import { guestFrom, knownFromSearch } from '@/social/players/useGuestForm';
import { createStore } from '@/store';

const contact = (name: string, phone: string, _id = '') => ({ name, phone, _id, is_user: _id !== '' });

test('the phone book shows each number and each golfer once, by name, without the golfer', () => {
  // The golfer's own number counts as seen from the start, which drops "Me". Entries with an
  // account go first, so Lena's 12175550116 is taken and Dad's 2175550116 is then a repeat,
  // although he stands earlier. "Lena at work" has a new number but repeats the id.
  const listed = listedContacts(
    [
      contact('adam', '2175550190'),
      contact(' Zed', '12175550111'),
      contact('Me', '12175550102', 'miles'),
      contact('', '3125550001'),
      contact('Dad ⛳', '2175550116'),
      contact('Lena', '12175550116', 'lena'),
      contact('Lena at work', '2175550117', 'lena'),
      contact('김 민준', '8225550195'),
    ],
    '2175550102',
  );
  // Capitals have lower codes than small letters, so " Zed" precedes "adam"; its blank is ignored
  // in sorting but kept in the entry.
  expect(listed.map(({ name }) => name)).toEqual(['Lena', ' Zed', 'adam', '김 민준', '']);
});

test.each([
  ['', 3],
  [' ada ', 1],
  ['(217) 555', 2],
  ['+1 217 555 0111', 1],
  ['민준', 1],
  ['.', 0],
])('%j finds %i contacts', (text, count) => {
  const contacts = [contact('Ada', '12175550111'), contact('Bo', '2175550112'), contact('김 민준', '8225550195')];
  // "." passes for the punctuation of a number but leaves no digits. Every number contains an
  // empty string, so without the check for that it would find all 3.
  expect(findContacts(contacts, text)).toHaveLength(count);
});

test.each([
  ['Gil', 'Gil', '', '+1'],
  ['0', '0', '', '+1'],
  ['(217) 555-0190', '', '(217) 555-0190', '+1'],
  ['+49 155 5123 4567', '', '(155) 512-34567', '+49'],
])('a search for %j in vain fills in the form for a guest', async (text, name, phone, country_code) => {
  createStore();
  expect(await guestFrom(knownFromSearch(text))).toEqual({ name, phone, country_code });
});

test('somebody without an account is known by the number, whether written with the country or without', () => {
  // The entry with neither id nor phone is there for "Nobody" below, who has neither as well: two
  // blanks must not count as a match.
  const invited = invitedPlayers([{ user_id: 'guest', phone: '2175550190' }, { user_id: 'ada' }, {}]);
  for (const gil of [contact('Gil', '12175550190'), contact('Gil', '2175550190')]) {
    expect([isInvited(gil, invited), invitedId(gil, invited)]).toEqual([true, 'guest']);
  }
  expect(isInvited(contact('Ada', '', 'ada'), invited)).toBe(true);
  expect(isInvited(contact('Nobody', ''), invited)).toBe(false);
});
