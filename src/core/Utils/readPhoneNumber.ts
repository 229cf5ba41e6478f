import { parsePhoneNumberFromString } from 'libphonenumber-js/core';
import countries from 'libphonenumber-js/min/metadata';
import { plainDigits } from '@/core/Utils/texts';

/**
 * Reads a number however somebody has written it: "0412 345 678" gives "+61" and "412345678" where `ownCode`, which holds
 * for numbers without a country's code, is "+61". A text without a number gives no digits.
 */
export function readPhoneNumber(text: string, ownCode: string): { country_code: string; phone: string } {
  const own = ownCode.slice(1);
  const digits = plainDigits(text);
  const defaultCountry = countries.country_calling_codes[own]?.[0];
  const home = parsePhoneNumberFromString(digits, { defaultCountry }, countries);
  // Some leave out the plus before the code of another country, or write 00 wherever they are.
  const abroad = parsePhoneNumberFromString(digits.replace(/(00)?(?=\d)/, '+'), countries);
  const number = home?.isValid() || !abroad?.isValid() ? home : abroad;
  return { country_code: `+${number?.countryCallingCode ?? own}`, phone: number?.nationalNumber ?? '' };
}
