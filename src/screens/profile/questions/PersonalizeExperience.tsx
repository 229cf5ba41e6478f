/*
 * Puts the shared game mode choice under a questionnaire title, and leaves reading and saving the
 * mode to that component.
 */
import { useTranslate } from '@/i18n/Localization';
import { GameModes } from '@/screens/settings/YourGameMode';
import { PageTitle } from '@/ui';

/** A step of the questionnaire. */
export function PersonalizeExperience() {
  const translate = useTranslate();
  return (
    <>
      <PageTitle first={translate('personalize')} second={translate('your_experience')} />
      <GameModes label={translate('map theme')} />
    </>
  );
}
