export type Language = {
  /** The language's own name, as lists show it. */
  countryCode: string;
  languageTag: string;
  languageCode: string;
  scriptCode?: 'Hans' | 'Hant';
  isRTL: false;
};

/** The languages offered to the golfer, in the order of every list and of every search by language code. */
export const languages: Language[] = [
  { countryCode: 'English', languageTag: 'en-US', languageCode: 'en', isRTL: false },
  { countryCode: '한국인', languageTag: 'ko-US', languageCode: 'ko', isRTL: false },
  { countryCode: '日本語', languageTag: 'ja-US', languageCode: 'ja', isRTL: false },
  { countryCode: 'Deutsch', languageTag: 'de-US', languageCode: 'de', isRTL: false },
  { countryCode: 'Svenska', languageTag: 'sv-US', languageCode: 'sv', isRTL: false },
  { countryCode: 'Français', languageTag: 'fr-US', languageCode: 'fr', isRTL: false },
  { countryCode: 'Français canadien', languageTag: 'fr-CA', languageCode: 'fr', isRTL: false },
  { countryCode: 'Español', languageTag: 'es-ES', languageCode: 'es', isRTL: false },
  { countryCode: 'Italiano', languageTag: 'it-US', languageCode: 'it', isRTL: false },
  { countryCode: '中国普通话', languageTag: 'zh-Hans-US', languageCode: 'zh', scriptCode: 'Hans', isRTL: false },
  { countryCode: '中國粵語', languageTag: 'zh-Hant-HK', languageCode: 'zh', scriptCode: 'Hant', isRTL: false },
  { countryCode: 'Português', languageTag: 'pt-US', languageCode: 'pt', isRTL: false },
];
