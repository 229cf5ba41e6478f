import { useEffect } from 'react';
import { catalogueKey, phoneLanguage } from '@/i18n/catalogueKey';
import { switchLanguage } from '@/i18n/Localization';
import { languages } from '@/i18n/languages';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { profileActions, selectGolferId } from '@/store/profile/slice';

/** Shows the app, and asks for content, in the language of the golfer's profile, also when that changes. */
export function useProfileLanguage(): void {
  const dispatch = useAppDispatch();
  const isHere = Boolean(useAppSelector(selectGolferId));
  const known = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.language);
  // Whatever else the server sends names no language.
  const language = typeof known === 'string' ? known : '';

  useEffect(() => {
    if (!isHere) return;
    const key = languageOf(language);
    switchLanguage(key);
    dispatch(profileActions.setDefaultLanguage(key));
  }, [dispatch, isHere, language]);
}

/** The catalogue of the profile's language; of the phone's when the profile names none that the app speaks. */
function languageOf(language: string): string {
  const key = catalogueKey(language);
  return languages.some(({ languageTag }) => languageTag.replaceAll('-', '') === key) ? key : phoneLanguage();
}
