/*
 * Puts a yes-or-no question to the golfer and saves either answer in the profile. A close through
 * the dialog itself calls `crossmodal` alone and leaves the setting untouched.
 */
import { useTranslate } from '@/i18n/Localization';
import { useProfileSave } from '@/store/profile/useProfileField';
import { ButtonRow, MainButton, OtherButton, SmallDialog } from '@/ui';

type PostRoundModalProps = {
  modalVisible: boolean;
  /** The question has been answered or put aside. */
  crossmodal: () => void;
};

/** Asks whether the golfer wants a report by e-mail after each round. */
export function PostRoundModal({ modalVisible, crossmodal }: PostRoundModalProps) {
  const translate = useTranslate();
  const { save } = useProfileSave({ quiet: true });

  function answer(wantsReport: boolean) {
    // The no is saved as well, as false: the survey popup offers the report again only where this
    // setting is exactly false, not where it is unset. The dialog's end doesn't wait for the save.
    save({ 'customize_settings.post_round_email': wantsReport });
    crossmodal();
  }

  return (
    <SmallDialog
      visible={modalVisible}
      onClose={crossmodal}
      isClosedByBack={false}
      text={translate('Receive your Post Round Report to see')}
    >
      <ButtonRow>
        <OtherButton name={translate('not now_up')} onPress={() => answer(false)} />
        <MainButton name={translate('Send To Me')} onPress={() => answer(true)} />
      </ButtonRow>
    </SmallDialog>
  );
}
