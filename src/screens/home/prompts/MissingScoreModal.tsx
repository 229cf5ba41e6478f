import { useTranslate } from '@/i18n/Localization';
import { MainButton, OtherButton, SmallDialog } from '@/ui';

type MissingScoreModalProps = {
  modalVisible: boolean;
  onModalClose: () => void;
  /** The golfer wants to enter the missing scores first. */
  onMissingScorePress: () => void;
  /** The round ends as it is. */
  onPostRoundPress: () => void;
};

/** Asks before a round ends whose holes lack scores. */
export function MissingScoreModal({
  modalVisible,
  onModalClose,
  onMissingScorePress,
  onPostRoundPress,
}: MissingScoreModalProps) {
  const translate = useTranslate();
  return (
    <SmallDialog
      visible={modalVisible}
      onClose={onModalClose}
      animationIn="fade"
      animationOut="fade"
      text="Your current round is incomplete. Would you like to update your score before ending the game?"
    >
      <MainButton name={translate('INPUT MISSING SCORES')} onPress={onMissingScorePress} />
      <OtherButton name={translate('POST ROUND ANYWAY')} onPress={onPostRoundPress} />
    </SmallDialog>
  );
}
