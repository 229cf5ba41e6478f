/*
 * Shows the settings under a title and closes the questionnaire with a button that only moves to
 * Summary: it submits nothing, so whatever is set above has to be kept by the settings themselves.
 */
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { YourSetting } from '@/screens/profile/questions/YourSetting';
import { MainButton, PageTitle } from '@/ui';

/** The last step of the questionnaire, which leads home. */
export function CustomizeSettings() {
  const navigation = useNavigation();
  const translate = useTranslate();
  return (
    <>
      <PageTitle first={translate('customize_your')} second={`${translate('settings')}.`} />
      <YourSetting />
      <MainButton name={translate('finish')} onPress={() => navigation.popTo('Summary')} />
    </>
  );
}
