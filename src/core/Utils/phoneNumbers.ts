type Text = string | null | undefined;

/** A text whose Arabic, Persian and full-width digits are written as the others are. */
export function plainDigits(text: string): string {
  // The last four bits of such a digit are its value.
  return text.normalize('NFKC').replace(/[\u0660-\u0669\u06f0-\u06f9]/g, (digit) => String(digit.charCodeAt(0) & 0xf));
}

/** A phone number without what formats it: brackets, dashes and white space. */
export function removePhoneNoPattern(text: Text): string {
  return text?.replace(/[()\-\s]/g, '') ?? '';
}

/** Formats a number while it is being typed: "(217) 555-0102". */
export function setPhoneNoPattern(text: Text): string {
  const number = removePhoneNoPattern(text);
  if (number.length <= 3) return number;
  const start = `(${number.slice(0, 3)}) ${number.slice(3, 6)}`;
  return number.length > 6 ? `${start}-${number.slice(6)}` : start;
}

/** Formats the last ten characters of a number; what stands before them is its country code: "+1(217) 555-0102". */
export function setPhoneNoPatternRight(text: Text): string {
  const number = removePhoneNoPattern(text);
  return number.length < 10 ? number : number.slice(0, -10) + setPhoneNoPattern(number.slice(-10));
}

/** Whether two texts name one line, whether written with the country's code, with the 0 before an area, or without. */
export function isSameLine(one: Text, other: Text): boolean {
  const [shorter = '', longer = ''] = [one, other]
    .map((text) =>
      plainDigits(String(text ?? ''))
        .replace(/\D/g, '')
        .replace(/^0+/, ''),
    )
    .sort((a, b) => a.length - b.length);
  return shorter !== '' && (shorter === longer || (shorter.length > 6 && longer.endsWith(shorter)));
}

/** At the beginning of a number: no country's code is the beginning of another. */
const countryCodes = /^(1|7|2[07]|3[0-469]|4[013-9]|5[1-8]|6[0-6]|8[1246]|9[0-58]|[2-9]\d\d)/;
/** Where the 0 before an area is dialled from abroad too. */
const keepsZero = /^\+(39|378|225|229|24[12])$/;

/**
 * The country's code and the rest of a number, however a phone book writes it. One without a code is of the golfer's own
 * country; a text without a number gives no digits.
 */
export function phoneNumberOf(written: string, ownCode: string): { country_code: string; phone: string } {
  // What follows a letter, a comma or a semicolon is dialled only once the line stands.
  const dialled = /[+\d][^a-z,;#]*/i.exec(plainDigits(written))?.[0] ?? '';
  const digits = dialled.replace('(0)', '').replace(/[^+\d]/g, '');
  const own = ownCode.slice(1);

  let country_code = ownCode;
  let phone = digits;
  const international = digits.replace(ownCode === '+1' ? /^(\+|00|011)/ : /^(\+|00)/, '');
  // Too long for one within a country, a number has a code though nothing stands before it.
  const isWhole = international !== digits || (digits[0] !== '0' && digits.length > (ownCode === '+1' ? 10 : 11));
  const code = isWhole && countryCodes.exec(international)?.[0];
  if (code) {
    country_code = `+${code}`;
    phone = international.slice(code.length);
  } else if (digits.startsWith(own) && digits.length >= own.length + 10) {
    phone = digits.slice(own.length);
  }
  phone = phone.replace(/\D/g, '');
  return { country_code, phone: keepsZero.test(country_code) ? phone : phone.replace(/^0+/, '') };
}

/** Whether a typed number can be one: 8 to 15 digits, however it is formatted. */
export function isPhoneNumber(text: Text): boolean {
  return /^\d{8,15}$/.test(removePhoneNoPattern(text));
}

/** Whether a text can be an e-mail address. Callers trim what was typed. */
export function isEmail(text: Text): boolean {
  // Each character has one way to match, so that texts of any length are answered at once.
  return /^\w+([.-]\w+)*@\w+([.-]\w+)*$/.test(text ?? '') && /\.\w{2,3}$/.test(text ?? '');
}
