import { useTranslate } from '@/i18n/Localization';
import { NotificationItem } from '@/screens/home/notifications/NotificationItem';
import type { useNotifications } from '@/screens/home/notifications/useNotifications';
import type { AppNotification } from '@/store/friends/records';
import { Empty } from '@/ui/Empty';
import { Icons } from '@/ui/Icons';
import { List } from '@/ui/List';
import { SwipeRow } from '@/ui/SwipeRow';

type NotificationListProps = Pick<
  ReturnType<typeof useNotifications>,
  'notifications' | 'opened' | 'setOpened' | 'remove'
>;

export function NotificationList({ notifications, opened, setOpened, remove }: NotificationListProps) {
  const translate = useTranslate();
  const renderRow = (notification: AppNotification) => (
    <SwipeRow
      name={`${translate('delete')}, ${notification.title}`}
      picture={Icons.deleteRound}
      onPress={() => remove(notification._id)}
      isOpen={opened === notification._id}
      onMove={(isOpen) => setOpened(isOpen ? notification._id : null)}
    >
      <NotificationItem data={notification} />
    </SwipeRow>
  );
  return (
    <List
      rows={notifications}
      keyOf={({ _id }) => _id}
      renderRow={renderRow}
      empty={<Empty text={translate('No Notification Found')} />}
    />
  );
}
