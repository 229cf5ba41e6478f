/*
 * Shows a fixed explanation and one button that leads to ContactInformation, without a request of
 * its own. Login opens it when a failed sign-in reports has_email as false, and the sender passed
 * on is the one that Login's own problem link uses.
 */
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { Header, Icons, OtherButton, Page, PageText, PageTitle } from '@/ui';

/** For golfers whose account has no e-mail address, and who can't be sent a code therefore. */
export function ContactSupport() {
  const navigation = useNavigation();
  const translate = useTranslate();
  return (
    <Page isDark header={<Header />}>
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
