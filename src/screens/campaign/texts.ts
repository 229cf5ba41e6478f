import { type Phrase, translate } from '@/i18n/Localization';

export const bullet = (text: string) => `\u2022 ${text}`;

/** Phrases that the catalogues hold line by line. */
export const lines = (...phrases: Phrase[]) => phrases.map((phrase) => translate(phrase)).join('\n');
