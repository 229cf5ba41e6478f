import { type Phrase, translate } from '@/i18n/Localization';

export const bullet = (text: string) => `\u2022 ${text}`;

/** A text that the catalogues hold line by line; where its lines end is up to the screen. */
export const wholeText = (...lines: Phrase[]) => lines.map((line) => translate(line)).join(' ');
