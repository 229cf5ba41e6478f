import { useTranslate } from '@/i18n/Localization';
import { ButtonRow, MainButton, OtherButton } from '@/ui/PageParts';
import { SmallDialog } from '@/ui/SmallDialog';

type ConfirmDeleteProps = {
  visible?: boolean;
  title?: string;
  description?: string;
  /** Drawn 320 wide. */
  height?: number;
  onYesPress?: () => void;
  /** Also called by a tap beside the card and by the back button. Either way the caller hides it. */
  onNoPress?: () => void;
};

/** Asks before something that can't be undone. */
export function ConfirmDelete({
  visible = false,
  title = '',
  description = '',
  height = 300,
  onYesPress = () => undefined,
  onNoPress = () => undefined,
}: ConfirmDeleteProps) {
  const translate = useTranslate();
  return (
    <SmallDialog visible={visible} onClose={onNoPress} title={title} text={description} width={290} height={height}>
      <ButtonRow>
        <OtherButton name={translate('no')} onPress={onNoPress} />
        <MainButton name={translate('yes')} onPress={onYesPress} />
      </ButtonRow>
    </SmallDialog>
  );
}

/** The question before an invitation to a leaderboard is declined. */
export function ConfirmDecline(props: Pick<ConfirmDeleteProps, 'visible' | 'onYesPress' | 'onNoPress'>) {
  const translate = useTranslate();
  return (
    <ConfirmDelete
      {...props}
      title={translate('are you sure')}
      description={`${translate('you want to decline the invitation')}?`}
      height={140}
    />
  );
}
