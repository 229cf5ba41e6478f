import { useState } from 'react';
import { useTranslate } from '@/i18n/Localization';
import { useProfileSave } from '@/store/profile/useProfileField';
import { EmailField, Fields } from '@/ui/Fields';
import { complaintAboutEmail, submit } from '@/ui/forms';
import { Logo } from '@/ui/Header';
import { MainButton } from '@/ui/PageParts';
import { SmallDialog } from '@/ui/SmallDialog';

/** Asks a golfer without an e-mail address for one, where the answer to a report will go. */
export function EmailDialog({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const translate = useTranslate();
  const [email, setEmail] = useState('');
  const { busy, save } = useProfileSave();

  async function saveEmail() {
    const typed = email.trim();
    const complaint = typed ? complaintAboutEmail(typed) : 'please enter your email';
    let isSaved = false;
    await submit(complaint, async () => {
      isSaved = await save({ email: typed });
    });
    if (isSaved) onClose();
  }

  return (
    <SmallDialog
      visible={visible}
      onClose={onClose}
      head={<Logo size={50} />}
      title={translate('email please').toUpperCase()}
      text={translate('We need your email to submit any problem.')}
    >
      <Fields>
        <EmailField value={email} onChangeText={setEmail} placeholder={translate('please enter your email')} />
      </Fields>
      <MainButton name={translate(busy ? 'please wait' : 'submit')} onPress={saveEmail} />
    </SmallDialog>
  );
}
