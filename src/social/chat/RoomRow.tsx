/*
 * Turns a room into one row: name, last message, time and unseen count. A message that still waits
 * in the outbox takes the place of the server's last message. The joined label repeats the same
 * values as one phrase and skips the empty ones.
 */
import { StyleSheet, View } from 'react-native';
import { shorten } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { useShown, useUnseenCount } from '@/social/chat/outbox';
import { roomTime } from '@/social/chat/rooms';
import type { ChatMessage, ChatRoom } from '@/store/chat/records';
import { Fonts, initialsPicture, normalize, PersonRow, Text, useTheme } from '@/ui';

/**
 * One array for all renders; a literal inside RoomRow would be a new value for the hook each time.
 */
const NO_MESSAGES: ChatMessage[] = [];

type RoomRowProps = { room: ChatRoom; hasLine: boolean; onOpen: (room: ChatRoom) => void };

/** One chat in the list of them. */
export function RoomRow({ room, hasLine, onOpen }: RoomRowProps) {
  const translate = useTranslate();
  const name = room.room_name ?? room.name;
  // No messages are given in, so the first one to come back is taken as not yet sent.
  const [unsent] = useShown(NO_MESSAGES, room._id);
  const unseenCount = useUnseenCount(room);
  const last = shorten(unsent ? `${translate('Not sent yet')}: ${unsent.text || 'Photo'}` : room.last_message_text, 35);
  const time = roomTime(room);
  // A row without a last message shows no count, whatever useUnseenCount says.
  const unseen = last ? unseenCount : 0;
  return (
    <PersonRow
      name={name}
      note={last}
      picture={room.room_image || initialsPicture(room.name)}
      isOnline={room.allow_interaction ? room.isOnline === true : undefined}
      isFaint={!room.allow_interaction}
      hasLine={hasLine}
      label={[name, last, time, unseen ? `${unseen}` : ''].filter(Boolean).join(', ')}
      end={<TimeAndCount time={time} unseen={unseen} />}
      onPress={() => onOpen(room)}
    />
  );
}

/**
 * The box around the badge keeps its height without one, so the time stays in place when the count
 * goes. A badge is round for one digit and widens for longer numbers.
 */
function TimeAndCount({ time, unseen }: { time: string; unseen: number }) {
  const { faint, accent, onAccent } = useTheme();
  const side = normalize(18);
  return (
    <View style={[styles.end, { gap: normalize(3) }]}>
      <Text style={[styles.time, { color: faint, fontSize: normalize(10), lineHeight: normalize(14) }]}>{time}</Text>
      <View style={{ height: side }}>
        {unseen > 0 && (
          <View
            style={[styles.badge, { minWidth: side, height: side, borderRadius: side / 2, backgroundColor: accent }]}
          >
            <Text style={[styles.count, { color: onAccent, fontSize: normalize(10) }]}>{unseen}</Text>
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  end: { alignItems: 'flex-end' },
  time: { fontFamily: Fonts.RobotoRegular },
  badge: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 4 },
  count: { fontFamily: Fonts.RobotoBold },
});
