/*
 * Reads the phone's first locale anew at each call.
 */
import { getLocales } from 'expo-localization';
import type { Locale } from './types';

export const locale: Locale = {
  tag: () => getLocales()[0].languageTag,
  region: () => getLocales()[0].regionCode ?? '',
};
