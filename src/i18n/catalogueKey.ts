import { languages } from '@/i18n/languages';
import { locale } from '@/native/locale';

/**
 * The catalogue key for a language tag: the language with just this tag, else the first one of the same language
 * ("fr-BE" gives "frUS"). A language that the app doesn't speak gives its own code, which names no catalogue.
 */
export function catalogueKey(tag: string): string {
  const code = tag.split('-')[0] ?? '';
  const language =
    languages.find(({ languageTag }) => languageTag === tag) ??
    languages.find(({ languageCode }) => languageCode === code);
  return language ? language.languageTag.replaceAll('-', '') : code;
}

/** The catalogue key of the phone's locale; English when the phone doesn't tell. */
export function phoneLanguage(): string {
  try {
    return catalogueKey(locale.tag());
  } catch {
    return 'enUS';
  }
}
