import { useTranslate } from '@/i18n/Localization';
import { ConfirmBox } from '@/ui';

type ConfirmDeclineProps = { visible: boolean; onYesPress: () => void; onNoPress: () => void };

/** The question before an invitation to a leaderboard is declined. */
export function ConfirmDecline(props: ConfirmDeclineProps) {
  const translate = useTranslate();
  return (
    <ConfirmBox
      {...props}
      title={translate('are you sure')}
      description={`${translate('you want to decline the invitation')}?`}
      width={290}
    />
  );
}
