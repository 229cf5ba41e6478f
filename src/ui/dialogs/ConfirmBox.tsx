import { useTranslate } from '@/i18n/Localization';
import { ButtonRow, MainButton, OtherButton } from '@/ui/buttons/PageButtons';
import { SmallDialog } from '@/ui/dialogs/SmallDialog';

type ConfirmBoxProps = {
  visible: boolean;
  title: string;
  description?: string;
  /** Drawn 320 wide. */
  width?: number;
  /** The caller then hides the dialog. */
  onYesPress: () => void;
  /** Called by "no", by a tap beside the card and by the back button; the caller hides the dialog. */
  onNoPress: () => void;
};

/** Asks whether something shall really be done. */
export function ConfirmBox({ visible, title, description, width, onYesPress, onNoPress }: ConfirmBoxProps) {
  const translate = useTranslate();
  return (
    <SmallDialog visible={visible} onClose={onNoPress} title={title} text={description} width={width}>
      <ButtonRow>
        <OtherButton name={translate('no')} onPress={onNoPress} />
        <MainButton name={translate('yes')} onPress={onYesPress} />
      </ButtonRow>
    </SmallDialog>
  );
}
