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
  /** Neither a tap beside the card nor the back button closes it. */
  needsAnswer?: boolean;
};

/** Asks whether something shall really be done. */
export function ConfirmBox({
  title,
  description,
  onYesPress,
  onNoPress,
  needsAnswer = false,
  ...card
}: ConfirmBoxProps) {
  const translate = useTranslate();
  return (
    <SmallDialog
      {...card}
      onClose={onNoPress}
      isClosedByTap={!needsAnswer}
      isClosedByBack={!needsAnswer}
      title={title}
      text={description}
    >
      <ButtonRow>
        <OtherButton name={translate('no')} onPress={onNoPress} />
        <MainButton name={translate('yes')} onPress={onYesPress} />
      </ButtonRow>
    </SmallDialog>
  );
}
