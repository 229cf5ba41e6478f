/*
 * Checks which complaint wins for combinations of address and answers.
 */
import { complaintAboutPurchase } from '@/screens/pairing/purchase';

const place = { _id: 'place', purchase_from: 'Golf Barn' };
const source = { _id: 'source', social_media: 'A friend' };

// Two blanks count as something typed, so they are told of a wrong address, while an empty field
// with an answer missing is told to fill in everything.
test.each([
  ['', {}, 'please fill all'],
  ['', { place }, 'please fill all'],
  ['', { place, source }, 'please enter valid email'],
  ['  ', {}, 'please enter valid email'],
  ['ada@golfers.info', { place, source }, 'please enter valid email'],
  ['ada@golfers.com', { place }, 'please fill all'],
  ['ada@golfers.com', { source }, 'please fill all'],
  [' ada-l.q@my-golf.club.uk ', { place, source }, undefined],
])('a registration with the e-mail address "%s" and %j is told: %s', (email, answers, complaint) => {
  expect(complaintAboutPurchase({ email, ...answers })).toBe(complaint);
});
