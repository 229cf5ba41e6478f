import { useTranslate } from '@/i18n/Localization';
import { ButtonRow, MainButton, OtherButton } from '@/ui/PageParts';
import { SmallDialog } from '@/ui/SmallDialog';

type ConfirmProps = {
  visible: boolean;
  title: string;
  description: string;
  /** The caller then hides the dialog. */
  onYesPress: () => void;
  /** Called by "no", by a tap beside the card and by the back button; the caller hides it. */
  onNoPress: () => void;
};

/** Asks whether something shall really be done. */
export function Confirm({ visible, title, description, onYesPress, onNoPress }: ConfirmProps) {
  const translate = useTranslate();
  return (
    <SmallDialog visible={visible} onClose={onNoPress} title={title} text={description}>
      <ButtonRow>
        <OtherButton name={translate('no')} onPress={onNoPress} />
        <MainButton name={translate('yes')} onPress={onYesPress} />
      </ButtonRow>
    </SmallDialog>
  );
}
