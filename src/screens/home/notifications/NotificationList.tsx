import { type Phrase, useTranslate } from '@/i18n/Localization';
import { NotificationItem } from '@/screens/home/notifications/NotificationItem';
import type { useNotifications } from '@/screens/home/notifications/useNotifications';
import type { AppNotification } from '@/store/friends/records';
import { Icons } from '@/ui/Icons';
import { List } from '@/ui/List';
import type { Refreshable } from '@/ui/pulling';
import { SwipeRow } from '@/ui/SwipeRow';

type NotificationListProps = Pick<
  ReturnType<typeof useNotifications>,
  'notifications' | 'opened' | 'setOpened' | 'remove'
> &
  Refreshable & {
    /** In place of a list without entries. */
    empty?: Phrase;
  };

export function NotificationList({
  notifications,
  opened,
  setOpened,
  remove,
  empty = 'No Notification Found',
  ...pulling
}: NotificationListProps) {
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
    <List {...pulling} rows={notifications} keyOf={({ _id }) => _id} renderRow={renderRow} empty={translate(empty)} />
  );
}
