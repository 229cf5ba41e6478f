import { useState } from 'react';
import { useTranslate } from '@/i18n/Localization';
import { EmailDialog } from '@/screens/settings/help/EmailDialog';
import { useAppSelector } from '@/store/hooks';
import { Card, PageText } from '@/ui';

const REASON = 'Be the first to receive exclusive deals and get early access to new product launches.';

/** Asks golfers who signed up by phone for their e-mail address; the others don't see it. */
export function EmailCard() {
  const translate = useTranslate();
  // The server may still refuse an address that is being saved.
  const hasEmail = useAppSelector(
    ({ ProfileReducer: { savedProfile } }) => !savedProfile || Boolean(savedProfile.data?.email),
  );
  const [isOpen, setIsOpen] = useState(false);
  if (hasEmail) return null;
  const title = `${translate('finish your profile')} ${translate('by adding your email')}`.toUpperCase();
  return (
    <>
      <Card title={title} onPress={() => setIsOpen(true)}>
        <PageText style={{ textAlign: 'left' }}>{REASON}</PageText>
      </Card>
      <EmailDialog
        visible={isOpen}
        onClose={() => setIsOpen(false)}
        title={title}
        text={REASON}
        buttonName={translate('complete profile')}
      />
    </>
  );
}
