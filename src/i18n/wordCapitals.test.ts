/*
 * Checks that a hyphen begins a new word as a space does, and that accented capitals are lowered
 * too.
 */
import { wordCapitals } from '@/i18n/wordCapitals';

test.each([
  ['GEBEN SIE IHRE E-MAIL-ADRESSE EIN', 'Geben Sie Ihre E-Mail-Adresse Ein'],
  ['INTRODUCE TU CORREO ELECTRÓNICO', 'Introduce Tu Correo Electrónico'],
])('"%s" with word capitals', (text, expected) => {
  expect(wordCapitals(text)).toBe(expected);
});
