import { useTranslate } from '@/i18n/Localization';
import { MainButton, SmallDialog, TextLink } from '@/ui';

type TamselInviteFriendModalProps = {
  isPopUpVisible: boolean;
  title?: string;
  description?: string;
  /** Also called by the back button and by a tap beside the card. */
  handleInvitePress: () => void;
  hansleSkipPress: () => void;
};

/** Calls on the golfer to invite friends to the campaign. */
export function TamselInviteFriendModal({
  isPopUpVisible,
  title,
  description,
  handleInvitePress,
  hansleSkipPress,
}: TamselInviteFriendModalProps) {
  const translate = useTranslate();
  return (
    <SmallDialog
      visible={isPopUpVisible}
      onClose={handleInvitePress}
      title={title?.toUpperCase()}
      text={description}
      width={280}
      animationIn="fade"
      animationOut="fade"
      animationInTiming={800}
      animationOutTiming={500}
    >
      <MainButton name={`${translate('invite')} ${translate('friends')}`} onPress={handleInvitePress} />
      <TextLink name={translate('skip')} onPress={hansleSkipPress} />
    </SmallDialog>
  );
}
