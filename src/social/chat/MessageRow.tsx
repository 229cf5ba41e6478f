import { memo, useRef } from 'react';
import { Dimensions, type GestureResponderEvent, Image, Pressable, StyleSheet, View } from 'react-native';
import { formatDate } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { MessageContent } from '@/social/chat/MessageContent';
import { type MenuEntry, menuOf } from '@/social/chat/messages';
import type { ShownMessage } from '@/social/chat/outbox';
import { Colors, Fonts, Ground, Icons, normalize, Text, useTheme } from '@/ui';

/** The theme's blue would hardly show. */
const SEEN_ON_DARK = '#5C8DFF';

/** What the golfer does with a message: a press beside it, a long one on it, or one on a part of it or of its menu. */
export type MessageAct = MenuEntry | 'leave' | 'hold' | 'hold low' | 'see photo' | 'find quoted';

/** Below its message the menu moves the thread up; low on the screen it would have no room otherwise. */
export type MenuPlace = 'below' | 'floating';

type MessageRowProps = {
  message: ShownMessage;
  /** The day stands above the first message written on it. */
  day?: string;
  golferId: string;
  /** Of the other side. */
  name: string;
  menu: MenuPlace | null;
  /** One that stays the same function lets the others stand when one message changes. */
  onAct: (act: MessageAct, message: ShownMessage) => void;
};

/** A message of a chat: one's own at the right, the other side's at the left. */
export const MessageRow = memo(function MessageRow({ message, day, golferId, name, menu, onAct }: MessageRowProps) {
  const isOwn = message.from_id === golferId;
  // What the server won't take shows by itself what can be done.
  const place = message.wish?.isRefused ? 'below' : menu;
  const act = (name: MessageAct) => () => onAct(name, message);
  function hold({ nativeEvent }: GestureResponderEvent) {
    const isLow = nativeEvent.pageY > Dimensions.get('window').height / 2;
    onAct(isLow ? 'hold low' : 'hold', message);
  }
  // A browser takes it for a press of the row when the bubble moves away under a long one, to make room for the menu.
  const startsHere = useRef(false);
  const radius = normalize(14);
  const tail = { [isOwn ? 'borderBottomRightRadius' : 'borderBottomLeftRadius']: normalize(3) };
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPressIn={() => {
        startsHere.current = true;
      }}
      onPress={() => {
        if (startsHere.current) onAct('leave', message);
        startsHere.current = false;
      }}
      style={{ paddingTop: normalize(8) }}
    >
      {day !== undefined && <Day name={day} />}
      <View style={[isOwn ? styles.own : styles.others, { gap: normalize(3) }]}>
        <Pressable
          role="group"
          aria-label={isOwn ? 'You' : name}
          onLongPress={hold}
          style={[
            styles.bubble,
            { maxWidth: normalize(200), padding: normalize(8), borderRadius: radius, ...tail },
            { backgroundColor: isOwn ? Colors.blue : Colors.bordergrey3 },
          ]}
        >
          <MessageContent
            message={message}
            golferId={golferId}
            name={name}
            onLongPress={hold}
            onPhoto={act('see photo')}
            onQuote={act('find quoted')}
          />
        </Pressable>
        <TimeAndTick message={message} isOwn={isOwn} />
        {place && (
          <View style={place === 'floating' && styles.floating}>
            <Ground name="tile">
              <Menu entries={menuOf(message, golferId)} onChoose={(entry) => onAct(entry, message)} />
            </Ground>
          </View>
        )}
      </View>
    </Pressable>
  );
});

function Day({ name }: { name: string }) {
  const { line, faint } = useTheme();
  const rule = <View style={[styles.rule, { backgroundColor: line }]} />;
  return (
    <View style={[styles.day, { gap: normalize(8), paddingVertical: normalize(8) }]}>
      {rule}
      <Text style={[styles.small, { color: faint, fontSize: normalize(10), lineHeight: normalize(14) }]}>{name}</Text>
      {rule}
    </View>
  );
}

function TimeAndTick({ message, isOwn }: { message: ShownMessage; isOwn: boolean }) {
  const translate = useTranslate();
  const { text, faint, accent, isLight } = useTheme();
  const side = normalize(14);
  const marks = {
    refused: ['Something went wrong', Icons.closeCircle, Colors.red],
    waiting: ['Not sent yet', Icons.round_timer, text],
    seen: ['Seen', Icons.seen, isLight ? accent : SEEN_ON_DARK],
    sent: ['Sent', Icons.seen, Colors.grey],
  } as const;
  const unsent = message.wish?.isRefused ? 'refused' : 'waiting';
  const [state, source, color] = marks[message.wish ? unsent : message.is_seen ? 'seen' : 'sent'];
  return (
    <View style={[styles.row, { gap: normalize(4) }]}>
      <Text style={[styles.small, { color: faint, fontSize: normalize(10), lineHeight: normalize(14) }]}>
        {formatDate(message.createdAt, 'hh:mm A')}
      </Text>
      {isOwn && (
        <Image
          accessible
          source={source}
          role="img"
          aria-label={translate(state)}
          resizeMode="contain"
          tintColor={color}
          style={{ width: side, height: side }}
        />
      )}
    </View>
  );
}

function Menu({ entries, onChoose }: { entries: MenuEntry[]; onChoose: (entry: MenuEntry) => void }) {
  const { ground: backgroundColor, text: color, line, frame: borderColor } = useTheme();
  return (
    <View
      role="menu"
      style={[styles.menu, { backgroundColor, borderColor, borderRadius: normalize(10), width: normalize(120) }]}
    >
      {entries.map((entry, index) => (
        <Pressable
          key={entry}
          role="menuitem"
          aria-label={entry}
          onPress={() => onChoose(entry)}
          style={({ pressed }) => [
            styles.entry,
            { height: normalize(38), paddingHorizontal: normalize(12), borderTopWidth: index && 1, borderColor: line },
            pressed && styles.pressed,
          ]}
        >
          <Text style={[styles.name, { color, fontSize: normalize(13) }]}>{entry}</Text>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  own: { alignItems: 'flex-end' },
  others: { alignItems: 'flex-start' },
  bubble: { overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center' },
  day: { flexDirection: 'row', alignItems: 'center' },
  rule: { flex: 1, height: 1 },
  small: { fontFamily: Fonts.RobotoRegular },
  floating: { position: 'absolute', top: '100%' },
  menu: { overflow: 'hidden', borderWidth: 1 },
  entry: { justifyContent: 'center' },
  name: { fontFamily: Fonts.RobotoMedium },
  pressed: { opacity: 0.6 },
});
