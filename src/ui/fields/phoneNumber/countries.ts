import type { TCountryCode } from 'countries-list';
import { useEffect, useState } from 'react';

export type CountryEntry = {
  name: string;
  /** The dialling code: "+1". */
  code: string;
  /** The ISO country code, as profiles hold it: "US". */
  cn: string;
};

/** The name that golfers type, since searches go by its beginning, and codes that the data gives as they once were. */
const corrections: Partial<Record<TCountryCode, Partial<CountryEntry>>> = {
  TR: { name: 'Turkey' },
  VA: { code: '+39' },
  XK: { code: '+383' },
};

/** Several countries share each of these. The data adds their area codes, which golfers type with their number. */
const sharedCode = /^(1|47|599)(?=\d)/;

/** The countries by name. They load when they are first asked for; without them the list is empty. */
export async function loadCountries(): Promise<CountryEntry[]> {
  try {
    const { countries } = await import('countries-list');
    const entries = (Object.keys(countries) as TCountryCode[]).map((cn) => {
      const { name, phone } = countries[cn];
      const code = String(phone[0]);
      return { name, code: `+${sharedCode.exec(code)?.[0] ?? code}`, cn, ...corrections[cn] };
    });
    return entries.sort((one, other) => (one.name < other.name ? -1 : 1));
  } catch {
    return [];
  }
}

/** The same for a part that draws them. */
export function useCountries(): CountryEntry[] {
  const [countries, setCountries] = useState<CountryEntry[]>([]);
  useEffect(() => {
    loadCountries().then(setCountries);
  }, []);
  return countries;
}
