/*
 * Shows the notifications it is handed one page at a time, with an arrow at the right edge as long
 * as further pages follow. The page index lives in the card: it goes to the Pager, which sends
 * changes back through onPage, and it decides when the arrow goes. The link to the full list
 * depends on the store instead of the pages, so a card with a single page can still carry it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { NotificationItem } from '@/screens/home/notifications/NotificationItem';
import type { AppNotification } from '@/store/friends/records';
import { useAppSelector } from '@/store/hooks';
import { Animation, Card, Icons, normalize, Pager, TextLink, useDrawsAttention } from '@/ui';

/** Of the arrow, drawn 320 wide; the pages leave it room. */
const ARROW = 24;

/** The important notifications that the golfer hasn't read, one beside the other; at least one. */
export function NotificationsCard({ notifications }: { notifications: readonly AppNotification[] }) {
  const translate = useTranslate();
  const navigation = useNavigation();
  // Counts the whole list in the store, 0 before there is an answer. With one page here and two
  // notifications in the store the link shows; with one in both it doesn't.
  const count = useAppSelector((state) => state.FriendsReducer.notificationRes?.data?.length ?? 0);
  // Of three pages the arrow stands on 0 and 1, and is gone on 2, the last.
  const [page, setPage] = useState(0);
  const hasSeveral = notifications.length > 1;
  // Both the arrow's size and the right padding of the pages, so that the arrow, which is laid
  // over them, covers no text.
  const side = normalize(ARROW);
  return (
    <Card isMain title={translate('notifications')} picture={Icons.mainNoti}>
      <View>
        <Pager
          followsHeight
          pages={notifications}
          renderPage={(notification) => (
            <View style={{ paddingRight: hasSeveral ? side : 0 }}>
              <NotificationItem key={notification._id} data={notification} />
            </View>
          )}
          page={page}
          onPage={setPage}
        />
        {hasSeveral && page < notifications.length - 1 && (
          <View style={styles.edge}>
            <Arrow side={side} />
          </View>
        )}
      </View>
      {count > 1 && (
        <TextLink
          name={translate('show more')}
          picture={Icons.rightarrow}
          onPress={() => navigation.navigate('Notifications')}
        />
      )}
    </Card>
  );
}

function Arrow({ side }: { side: number }) {
  // It is part of the key too, so a change mounts the animation anew instead of only handing it
  // another loop value.
  const moves = useDrawsAttention();
  return (
    <Animation
      key={`${moves}`}
      loop={moves}
      source={Icons.downArrowLottie}
      style={{ width: side, height: side, transform: [{ rotate: '-90deg' }] }}
    />
  );
}

/**
 * The edge spans the full height to centre the arrow, and lets touches through to the page
 * beneath.
 */
const styles = StyleSheet.create({
  edge: { position: 'absolute', right: 0, top: 0, bottom: 0, justifyContent: 'center', pointerEvents: 'none' },
});
