import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { timeAgo } from '@/core/Utils';
import { type Phrase, useTranslate } from '@/i18n/Localization';
import { useNotificationActions } from '@/screens/home/notifications/useNotificationActions';
import type { AppNotification } from '@/store/friends/records';
import { Avatar } from '@/ui/Avatar';
import { DialogBox } from '@/ui/DialogBox';
import { Fonts } from '@/ui/Fonts';
import { normalize } from '@/ui/normalize';
import { SmallButton } from '@/ui/SmallButton';
import { Text } from '@/ui/Text';
import { useTheme } from '@/ui/theme';

type Way = { name: Phrase; onPress: () => unknown; isMain?: boolean };

/** Of these the golfer first answers; a tap beside the buttons does nothing. */
const questions: readonly string[] = ['round_request_received', 'friend_request_received'];

/** Somebody or something that the golfer is told of, with what can be done about it. */
export function NotificationItem({ data: notification }: { data: AppNotification }) {
  const translate = useTranslate();
  const { text: color, faint } = useTheme();
  const actions = useNotificationActions(notification);
  const [isDeclining, setIsDeclining] = useState(false);
  const { title, description, icon, createdAt, isRead, notification_type } = notification;
  const ways = waysOf(notification, actions, () => setIsDeclining(true));
  const opens = isRead || !questions.includes(notification_type);
  const time = timeAgo(createdAt);
  const texts = (
    <View style={[styles.row, { gap: normalize(12) }]}>
      <Avatar picture={icon} name={title} size={45} />
      <View style={[styles.texts, { gap: normalize(4) }]}>
        <Text style={{ color, fontFamily: isRead ? Fonts.RobotoRegular : Fonts.RobotoBold, ...sized(13) }}>
          {title}
        </Text>
        {Boolean(description) && <Text style={{ color: faint, ...sized(12) }}>{description}</Text>}
        {time !== '' && <Text style={{ color: faint, ...sized(10) }}>{time}</Text>}
      </View>
    </View>
  );
  return (
    <View style={{ gap: normalize(8), paddingVertical: normalize(12) }}>
      {opens ? (
        <Pressable
          role="button"
          aria-label={[title, description, time].filter(Boolean).join(', ')}
          onPress={actions.open}
        >
          {texts}
        </Pressable>
      ) : (
        texts
      )}
      {ways.length > 0 && (
        <View style={[styles.row, styles.buttons, { gap: normalize(8) }]}>
          {ways.map(({ name, onPress, isMain }) => (
            <SmallButton key={name} name={translate(name)} look={isMain ? 'blue' : 'framed'} onPress={onPress} />
          ))}
        </View>
      )}
      <DialogBox
        visible={isDeclining}
        title="Are you sure you want to delete request?"
        description="You cannot undo this action."
        type="h"
        button1Text="NO"
        button1Press={() => setIsDeclining(false)}
        button2Text="YES"
        button2Press={() => {
          setIsDeclining(false);
          actions.answerFriend(false);
        }}
      />
    </View>
  );
}

const sized = (size: number) => ({ fontSize: normalize(size), lineHeight: normalize(size * 1.35) });

function waysOf(
  { notification_type, isRead, notification_data }: AppNotification,
  actions: ReturnType<typeof useNotificationActions>,
  decline: () => void,
): Way[] {
  const main = (name: Phrase, onPress: () => unknown): Way => ({ name, onPress, isMain: true });
  if (notification_type === 'tournament_start') return [main('join', actions.joinTournament)];
  if (notification_type === 'round_request_received' && isRead) return [main('view', actions.viewRound)];
  if (isRead) return [];
  switch (notification_type) {
    case 'round_request_received':
      return [{ name: 'not now', onPress: actions.markRead }, main('join', actions.joinRound)];
    case 'friend_request_received':
      return [{ name: 'decline', onPress: decline }, main('accept', () => actions.answerFriend(true))];
    case 'promo_notification':
      return [{ name: 'no, thanks', onPress: actions.markRead }, main('yes, please!', actions.markRead)];
    case 'post_round_notification':
      if (!notification_data?.round_id) return [];
      return notification_data.view_now
        ? [main('view now', actions.viewReport)]
        : [main('Send To Me', actions.sendReport)];
    default:
      return [];
  }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, minWidth: 0 },
  buttons: { justifyContent: 'flex-end' },
});
