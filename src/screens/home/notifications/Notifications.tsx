/*
 * Shows the golfer's notifications on a page with a single card. useNotifications supplies
 * everything: `busy` goes to the page frame and the rest to the list. The header's button for
 * clearing them is there only while the list has entries.
 */
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { clearNotifications } from '@/screens/home/notifications/changeNotifications';
import { NotificationList } from '@/screens/home/notifications/NotificationList';
import { useNotifications } from '@/screens/home/notifications/useNotifications';
import { Card, Header, HeaderButton, Icons, Page } from '@/ui';

/** What the golfer has been told, the latest first. */
export function Notifications() {
  const navigation = useNavigation();
  const translate = useTranslate();
  // `list` holds `notifications`, `opened` and `setOpened`, handed on together to
  // NotificationList. `notifications` can be undefined while no answer has come, hence the
  // `?.length` below.
  const { busy, ...list } = useNotifications();
  return (
    <Page
      body="list"
      margin="cards"
      busy={busy}
      header={
        <Header
          onPress={() => (navigation.canGoBack() ? navigation.goBack() : navigation.popTo('Summary'))}
          rightPart={
            list.notifications?.length ? (
              <HeaderButton name={translate('clear all')} onPress={clearNotifications} />
            ) : undefined
          }
        />
      }
    >
      <Card title={translate('notifications')} picture={Icons.newNotificationIcon} isMain isFilling>
        <NotificationList {...list} />
      </Card>
    </Page>
  );
}
