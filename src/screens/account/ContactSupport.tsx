import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useTranslate } from '@/i18n/Localization';
import { Header } from '@/ui/Header';
import { Icons } from '@/ui/Icons';
import { Page } from '@/ui/Page';
import { OtherButton, PageText, PageTitle } from '@/ui/PageParts';

/** For golfers whose account has no e-mail address, and who can't be sent a code therefore. */
export function ContactSupport() {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const translate = useTranslate();
  return (
    <Page isDark header={<Header isDark />}>
      <PageTitle first={translate('contact')} second={translate('support')} />
      <PageText>
        {translate(
          'No email has been found on this account. Contact support and provide phone number on your account.',
        )}
      </PageText>
      <OtherButton
        name={translate('Contact Support')}
        picture={Icons.next}
        onPress={() => navigation.navigate('ContactInformation', { sender: 'Login' })}
      />
    </Page>
  );
}
