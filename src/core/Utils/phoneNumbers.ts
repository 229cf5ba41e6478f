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

/** Two numbers with fewer digits in common are different lines: emergency and service numbers are short. */
const LEAST_DIGITS = 7;

/** What is left of a number without a 0 before its area. */
const digitsOf = (text: Text) =>
  plainDigits(String(text ?? ''))
    .replace(/\D/g, '')
    .replace(/^0+/, '');

/** Whether two texts name one line, whether written with the country's code, with the 0 before an area, or without. */
export function isSameLine(one: Text, other: Text): boolean {
  const [shorter = '', longer = ''] = [digitsOf(one), digitsOf(other)].sort((a, b) => a.length - b.length);
  return shorter !== '' && (shorter === longer || (shorter.length >= LEAST_DIGITS && longer.endsWith(shorter)));
}

/** A function that tells, number by number, whether its line comes for the first time. Quick with thousands. */
export function newLines(): (phone: Text) => boolean {
  const known = new Map<string, Text[]>();
  return (phone) => {
    const end = digitsOf(phone).slice(-LEAST_DIGITS);
    const alike = known.get(end) ?? [];
    const isNew = !alike.some((other) => isSameLine(phone, other));
    if (isNew) known.set(end, [...alike, phone]);
    return isNew;
  };
}

/**
 * The country's code and the rest of a number, however somebody has written it. One without a code is of the country
 * whose code is given; a text without a number gives no digits.
 */
export async function phoneNumberOf(text: string, ownCode: string): Promise<{ country_code: string; phone: string }> {
  // Large, and wanted only now and then.
  const [{ parsePhoneNumberFromString }, { default: countries }] = await Promise.all([
    import('libphonenumber-js/core'),
    import('libphonenumber-js/min/metadata'),
  ]);
  const own = ownCode.slice(1);
  const digits = plainDigits(text);
  const home = parsePhoneNumberFromString(
    digits,
    { defaultCountry: countries.country_calling_codes[own]?.[0] },
    countries,
  );
  // Some leave out the plus before the code of another country, or write 00 wherever they are.
  const abroad = parsePhoneNumberFromString(digits.replace(/(00)?(?=\d)/, '+'), countries);
  const number = home?.isValid() || !abroad?.isValid() ? home : abroad;
  return { country_code: `+${number?.countryCallingCode ?? own}`, phone: number?.nationalNumber ?? '' };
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
