/*
 * Asks for an e-mail address in a small dialog and stores it in the profile. A press runs
 * saveEmail, which hands submit a complaint about the trimmed text, if there is one, along with
 * the step that saves it. The dialog asks to be closed once that save reports success.
 */
import { useState } from 'react';
import { useTranslate } from '@/i18n/Localization';
import { useProfileSave } from '@/store/profile/useProfileField';
import { complaintAboutEmail, EmailField, Fields, Logo, MainButton, SmallDialog, submit } from '@/ui';

type EmailDialogProps = {
  visible: boolean;
  onClose: () => void;
  title: string;
  /** Why the address is asked for. */
  text: string;
  buttonName: string;
};

/** Asks a golfer without an e-mail address for one and saves it in the profile. */
export function EmailDialog({ visible, onClose, title, text, buttonName }: EmailDialogProps) {
  const translate = useTranslate();
  const [email, setEmail] = useState('');
  const { busy, save } = useProfileSave();

  async function saveEmail() {
    const typed = email.trim();
    const complaint = typed ? complaintAboutEmail(typed) : 'please enter your email';
    // Stays false if the save fails or isn't run at all; the dialog then stays open with the typed
    // text.
    let isSaved = false;
    await submit(complaint, async () => {
      isSaved = await save({ email: typed });
    });
    if (isSaved) onClose();
  }

  return (
    <SmallDialog visible={visible} onClose={onClose} head={<Logo size={50} />} title={title} text={text}>
      <Fields>
        <EmailField value={email} onChangeText={setEmail} placeholder={translate('please enter your email')} />
      </Fields>
      <MainButton name={busy ? translate('please wait') : buttonName} onPress={saveEmail} />
    </SmallDialog>
  );
}
