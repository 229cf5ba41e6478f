/*
 * Checks how a locale tag becomes a catalogue key, and how lookups fall back and switch. The tests
 * share the module's current language, so a switch made in one is still in force in the next.
 */
import { catalogueKey } from '@/i18n/catalogueKey';
import { currentLanguage, switchLanguage, translate, translateOutsideText } from '@/i18n/Localization';

test.each([
  ['en-GB', 'enUS'],
  ['fr-CA', 'frCA'],
  ['fr-BE', 'frUS'],
  ['es-MX', 'esES'],
  ['pt-BR', 'ptUS'],
  ['zh-Hant-HK', 'zhHantHK'],
  ['zh-Hant-TW', 'zhHansUS'],
  ['nl-NL', 'nl'],
  ['fil-PH', 'fil'],
  ['dev-IN', 'dev'],
  ['', ''],
])('the locale %s picks the catalogue "%s"', (tag, key) => {
  expect(catalogueKey(tag)).toBe(key);
});

test('texts follow the language, then English, then the phrase itself', async () => {
  const phrase = 'please connect with nternet';
  expect(translate(phrase)).toBe('Please connect with internet!');
  await switchLanguage('jaUS');
  expect(translate(phrase)).toBe('インターネットに接続してください！');
  for (const unknown of ['constructor', 'toString', '__proto__', 'not a phrase. at: all']) {
    expect(translateOutsideText(unknown)).toBe(unknown);
  }
  // "en-GB" is a locale tag and no catalogue key, so no loader is found and English shows.
  await switchLanguage('en-GB');
  expect(translate(phrase)).toBe('Please connect with internet!');
});

// "nl" has no catalogue to load and may be done before Korean, whose late result must then be
// dropped; "join" comes from English.
test('of two switches under way the last one counts', async () => {
  await Promise.all([switchLanguage('koUS'), switchLanguage('nl')]);
  expect(currentLanguage()).toBe('nl');
  expect(translate('join')).toBe('JOIN');
});
