import { plainDigits } from '@/core/Utils/texts';

type Text = string | null | undefined;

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

/** The digits of a number without the 0 before its area, which only some write. */
export const lineDigits = (text: Text) =>
  plainDigits(String(text ?? ''))
    .replace(/\D/g, '')
    .replace(/^0+/, '');

/** Whether two texts name one line, whether written with the country's code, with the 0 before an area, or without. */
export function isSameLine(one: Text, other: Text): boolean {
  const [shorter = '', longer = ''] = [lineDigits(one), lineDigits(other)].sort((a, b) => a.length - b.length);
  return shorter !== '' && (shorter === longer || (shorter.length >= LEAST_DIGITS && longer.endsWith(shorter)));
}

/** A function that tells, number by number, whether its line comes for the first time. Quick with thousands. */
export function newLines(): (phone: Text) => boolean {
  const known = new Map<string, Text[]>();
  return (phone) => {
    const end = lineDigits(phone).slice(-LEAST_DIGITS);
    const alike = known.get(end) ?? [];
    const isNew = !alike.some((other) => isSameLine(phone, other));
    if (isNew) known.set(end, [...alike, phone]);
    return isNew;
  };
}

/** The number in a text, for whose country `ownCode` stands unless it names one: see `readPhoneNumber`. */
export async function phoneNumberOf(text: string, ownCode: string) {
  // What it knows of the countries is large, and wanted only now and then.
  const { readPhoneNumber } = await import('@/core/Utils/readPhoneNumber');
  return readPhoneNumber(text, ownCode);
}

/** Whether a typed number can be one: 8 to 15 digits, however it is formatted. */
export function isPhoneNumber(text: Text): boolean {
  return /^\d{8,15}$/.test(removePhoneNoPattern(text));
}
