/*
 * Shows notifications as rows that swipe open to reveal a delete button. Which row is open lies
 * with the caller, as one id or null, so opening a row closes the one before. The props for
 * pulling to refresh pass straight through to List.
 */
import { memo, useCallback } from 'react';
import { View } from 'react-native';
import { type Phrase, useTranslate } from '@/i18n/Localization';
import { deleteNotification } from '@/screens/home/notifications/changeNotifications';
import { NotificationItem } from '@/screens/home/notifications/NotificationItem';
import type { useNotifications } from '@/screens/home/notifications/useNotifications';
import type { AppNotification } from '@/store/friends/records';
import { Icons, List, type Refreshable, SwipeRow, useTheme } from '@/ui';

/**
 * Taken from the hook's result, so the props follow when its shape changes.
 */
type Notifications = ReturnType<typeof useNotifications>;

type NotificationListProps = Pick<Notifications, 'notifications' | 'opened' | 'setOpened'> &
  Refreshable & {
    /** In place of a list without entries. */
    empty?: Phrase;
  };

export function NotificationList({
  notifications,
  opened,
  setOpened,
  empty = 'No Notification Found',
  ...pulling
}: NotificationListProps) {
  const translate = useTranslate();
  // Made anew only when another row opens, so List gets a new renderer just when the rows' state
  // differs.
  const renderRow = useCallback(
    (notification: AppNotification, index: number) => (
      <NotificationRow
        notification={notification}
        hasLine={index > 0}
        isOpen={opened === notification._id}
        setOpened={setOpened}
      />
    ),
    [opened, setOpened],
  );
  return (
    <List {...pulling} rows={notifications} keyOf={({ _id }) => _id} renderRow={renderRow} empty={translate(empty)} />
  );
}

type NotificationRowProps = Pick<Notifications, 'setOpened'> & {
  notification: AppNotification;
  /**
   * False for the first row, so that the list doesn't begin with a line.
   */
  hasLine: boolean;
  /**
   * A boolean rather than the open id: when that moves from one row to another, only these two get
   * a changed prop, and memo can skip the rest.
   */
  isOpen: boolean;
};

/** Opening one leaves the others as they stand. */
const NotificationRow = memo(function NotificationRow({
  notification,
  hasLine,
  isOpen,
  setOpened,
}: NotificationRowProps) {
  const translate = useTranslate();
  const { line } = useTheme();
  // A row that closes reports null below, which leaves no row open.
  const { _id: id, title } = notification;
  return (
    <SwipeRow
      name={`${translate('delete')}, ${title}`}
      picture={Icons.deleteRound}
      onPress={() => deleteNotification(id)}
      isOpen={isOpen}
      onMove={(opens) => setOpened(opens ? id : null)}
    >
      <View style={{ borderTopColor: line, borderTopWidth: hasLine ? 1 : 0 }}>
        <NotificationItem data={notification} />
      </View>
    </SwipeRow>
  );
});
