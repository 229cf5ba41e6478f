/*
 * Checks how a message's text is cut into typed pieces and which address a tap on each piece
 * opens, the latter by running `addressOf` over what `separateNumberWithText` returns.
 */
import { addressOf, separateNumberWithText } from '@/social/chat/messageTokens';

const pieces = (text: string) => separateNumberWithText(text).map(({ text: piece, type }) => `${type}: ${piece}`);
const opened = (text: string) => separateNumberWithText(text).map(addressOf).filter(Boolean);

test.each([
  ['', ['text: ']],
  ['See you there.', ['text: See you there.']],
  ['Call +1 555 123 4567 now', ['text: Call ', 'number: +1 555 123 4567', 'text:  now']],
  ['I had 81, with 36 putts', ['text: I had ', 'text: 81', 'text: , with ', 'text: 36', 'text:  putts']],
  [
    'https://x.example/?id=1234567890-1234567 (map)',
    ['link: https://x.example/?id=1234567890-1234567', 'text:  (map)'],
  ],
  ['http://x.example/a@b.example', ['link: http://x.example/a@b.example']],
  ['Mail ada.2175550111@golfers.example.com!', ['text: Mail ', 'email: ada.2175550111@golfers.example.com', 'text: !']],
])('"%s" is taken apart', (text, expected) => {
  expect(pieces(text)).toEqual(expected);
});

// Only blanks are taken out of a number, so the dashes in 555-123-4567 fail the digits-only check
// and nothing opens; ten zeros pass it but aren't above 0.
test.each([
  ['+44 020 7946 0018', ['tel:+4402079460018']],
  ['0049301234567', ['tel:0049301234567']],
  ['555-123-4567', []],
  ['000 000 0000', []],
  ['18 holes', []],
  ['ada@golfers.example.com', ['mailto:ada@golfers.example.com']],
  ['https://courses.example/7', ['https://courses.example/7']],
])('a tap on "%s" opens %j', (text, addresses) => {
  expect(opened(text)).toEqual(addresses);
});

// Such repeats let a pattern begin at very many places; '111 ' comes 2,500 times. The joined
// tokens must give back the whole text, so nothing may get lost or doubled either.
test.each(['a', '1', '1 ', 'a-', '111 ', 'a@', 'a@b.', '+', 'https://'])(
  '10,000 letters of "%s" take no time',
  (part) => {
    const text = part.repeat(10_000 / part.length);
    const start = performance.now();
    const tokens = separateNumberWithText(text);
    expect(performance.now() - start).toBeLessThan(1000);
    expect(tokens.map((token) => token.text).join('')).toBe(text);
  },
);
