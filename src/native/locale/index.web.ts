/*
 * Takes both answers from `phone.locale`; when that is null, `tag` throws but `region` gives "".
 */
import { phone } from '@sandbox/phone';
import type { Locale } from './types';

export const locale: Locale = {
  tag() {
    if (phone.locale === null) throw new Error('The locale cannot be read');
    return phone.locale;
  },
  // "zh-Hant-TW" gives "TW".
  region: () => phone.locale?.match(/-([A-Z]{2})\b/)?.[1] ?? '',
};
