/** A piece of a message's text; what was found in it is underlined. */
export type Token = { text: string; underline: boolean; type: 'number' | 'email' | 'link' | 'text' };

/**
 * Runs of digits with single blanks or dashes, e-mail addresses and web addresses, the first that fits at each place. No
 * part of an e-mail address is longer than these limits, which keep long texts from taking long.
 */
const findings =
  /((?:\+?\d{1,3}[ -]?)?(?:\d{3,}[ -]?)*\d{2,})|(\b[\w.%+-]{1,64}@[A-Za-z\d.-]{1,255}\.[A-Za-z]{2,}\b)|https?:\/\/\S+/g;
/** Shorter ones are scores, distances and times. */
const phoneNumber = /(?:^|[^\w:/])\d{3}[-\s]?\d{3}[-\s]?\d/;

export function separateNumberWithText(text: string): Token[] {
  const tokens: Token[] = [];
  let end = 0;
  const addPlain = (until: number) => {
    if (until > end) tokens.push({ text: text.slice(end, until), underline: false, type: 'text' });
  };
  for (const found of text.matchAll(findings)) {
    const [piece, digits, email] = found;
    addPlain(found.index);
    end = found.index + piece.length;
    tokens.push({ text: piece, underline: true, type: digits ? typeOfDigits(digits) : email ? 'email' : 'link' });
  }
  addPlain(text.length);
  return tokens.length ? tokens : [{ text, underline: false, type: 'text' }];
}

const typeOfDigits = (digits: string) => (phoneNumber.test(digits) ? 'number' : 'text');

/** What a tap on a token opens, if anything. */
export function addressOf({ text, type }: Token): string | null {
  if (type === 'link') return text;
  if (type === 'email') return `mailto:${text}`;
  const digits = text.replace(/ /g, '');
  return type === 'number' && /^\+?\d+$/.test(digits) && Number(digits) > 0 ? `tel:${digits}` : null;
}
