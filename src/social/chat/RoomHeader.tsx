/*
 * Draws the top of a chat from a room that may be only partly known: the avatar, and the name cut
 * to 25 and put in capitals.
 */
import { StyleSheet, View } from 'react-native';
import { shorten } from '@/core/Utils';
import type { ChatRoom } from '@/store/chat/records';
import { Avatar, Fonts, initialsPicture, normalize, Text, useTheme } from '@/ui';

/** With whom one chats; what isn't known yet keeps its room. */
export function RoomHeader({ room, name }: { room: Partial<ChatRoom>; name: string }) {
  const { text: color, line } = useTheme();
  // With neither image nor name the avatar gets no picture, rather than initials made from
  // nothing. isOnline has three values: true, false, and undefined where interaction isn't
  // allowed, so that no state is claimed.
  const hasPicture = Boolean(room.room_image || room.name);
  return (
    <View style={[styles.row, { gap: normalize(12), paddingBottom: normalize(8), borderColor: line }]}>
      <Avatar
        picture={hasPicture ? room.room_image || initialsPicture(room.name) : undefined}
        isOnline={room.allow_interaction ? room.isOnline === true : undefined}
      />
      <Text
        role="heading"
        numberOfLines={1}
        style={[styles.name, { color, fontSize: normalize(13), lineHeight: normalize(17) }]}
      >
        {shorten(name, 25).toUpperCase()}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1 },
  name: { flex: 1, fontFamily: Fonts.RobotoBold, letterSpacing: 1 },
});
