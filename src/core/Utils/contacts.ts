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

/** Whether a typed number can be one: 8 to 15 digits, however it is formatted. */
export function isPhoneNumber(text: Text): boolean {
  return /^\d{8,15}$/.test(removePhoneNoPattern(text));
}

/** Whether a text can be an e-mail address. Callers trim what was typed. */
export function isEmail(text: Text): boolean {
  // Each character has one way to match, so that texts of any length are answered at once.
  return /^\w+([.-]\w+)*@\w+([.-]\w+)*$/.test(text ?? '') && /\.\w{2,3}$/.test(text ?? '');
}
