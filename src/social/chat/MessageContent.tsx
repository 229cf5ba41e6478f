/*
 * Chooses what stands in a message's bubble by its kind: a photo with its caption, a quote with
 * the answer, a link's card with the text, or the text alone. The parts keep no state and hand
 * presses back to the caller, except that the card opens its link itself. Whatever takes presses
 * inside the bubble also gets onLongPress, because the inner element receives the touch and the
 * bubble's own handler would not run.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, type GestureResponderEvent, Pressable, StyleSheet, View } from 'react-native';
import { shorten } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { links } from '@/native/links';
import { photos } from '@/native/photos';
import { MessageText } from '@/social/chat/MessageText';
import { kindOf, pictureOf } from '@/social/chat/messages';
import type { ShownMessage } from '@/social/chat/outbox';
import { SharpeningPicture } from '@/social/chat/SharpeningPicture';
import type { ChatMessage, QuotedMessage } from '@/store/chat/records';
import { asLink, Colors, Fonts, normalize, Text } from '@/ui';

type LongPress = (event: GestureResponderEvent) => void;

type Presses = {
  /** On whatever can be pressed within the bubble, as on the bubble itself. */
  onLongPress: LongPress;
  onPhoto: () => void;
  onQuote: () => void;
};

type MessageContentProps = Presses & {
  message: ShownMessage;
  golferId: string;
  /** Of the other side. */
  name: string;
};

/** What a message's bubble holds. */
export function MessageContent({ message, golferId, name, onLongPress, onPhoto, onQuote }: MessageContentProps) {
  // Made once for all kinds. Only the photo leaves it out when empty, so that no blank line stands
  // under the picture.
  const text = <MessageText text={message.text} onLongPress={onLongPress} />;
  switch (kindOf(message)) {
    case 'photo':
      return (
        <PhotoContent message={message} onPress={onPhoto} onLongPress={onLongPress}>
          {Boolean(message.text) && text}
        </PhotoContent>
      );
    // By its type replied_on may be missing; the cast relies on kindOf answering 'reply' only
    // where it is there.
    case 'reply':
      return (
        <View style={{ gap: normalize(5) }}>
          <Quote
            quoted={message.replied_on as QuotedMessage}
            writer={message.replied_on?.from_id === golferId ? 'You' : name}
            onPress={onQuote}
            onLongPress={onLongPress}
          />
          {text}
        </View>
      );
    // The card may draw nothing. The text then stands alone, without a gap, as a gap only falls
    // between two children.
    case 'link':
      return (
        <View style={{ gap: normalize(5) }}>
          <LinkPreviewCard message={message} onLongPress={onLongPress} />
          {text}
        </View>
      );
    default:
      return text;
  }
}

type PhotoContentProps = { message: ShownMessage; onPress: () => void; onLongPress: LongPress; children: ReactNode };

/**
 * The value of files decides what is drawn. Null stands for a photo still on its way: the kept
 * local picture shows, dimmed under a spinner, or at full strength without one once it is refused.
 * A first file with a path gives the picture that can be pressed. With an empty list only the
 * caption is left.
 */
function PhotoContent({ message: { files, thumb, wish }, onPress, onLongPress, children }: PhotoContentProps) {
  const translate = useTranslate();
  // Both the waiting and the sent picture take this size, so the bubble doesn't jump when one
  // replaces the other.
  const size = { width: normalize(140), height: normalize(180) };
  const path = files?.[0]?.file;
  return (
    <View style={{ width: size.width, gap: normalize(5) }}>
      {files === null && (
        <View style={[styles.waiting, size]}>
          <SharpeningPicture
            address={wish?.photo && photos.kept(wish.photo)?.uri}
            style={[StyleSheet.absoluteFill, { borderRadius: normalize(10), opacity: wish?.isRefused ? 1 : 0.6 }]}
          />
          {!wish?.isRefused && <ActivityIndicator aria-label={translate('loading')} color={Colors.white} />}
        </View>
      )}
      {path && (
        <Pressable
          role="button"
          aria-label="Photo"
          onPress={onPress}
          onLongPress={onLongPress}
          style={({ pressed }) => pressed && styles.pressed}
        >
          <SharpeningPicture path={path} thumb={thumb} style={[size, { borderRadius: normalize(10) }]} />
        </Pressable>
      )}
      {children}
    </View>
  );
}

type QuoteProps = { quoted: QuotedMessage; writer: string; onPress: () => void; onLongPress: LongPress };

/** The message that is answered; a press leads to it. */
function Quote({ quoted, writer, onPress, onLongPress }: QuoteProps) {
  // A quoted file without words reads 'Photo'; other text is shortened to 50. The same string
  // serves the label, so what is read aloud matches what is seen.
  const text = quoted.type === 'file' && quoted.text === '' ? 'Photo' : shorten(quoted.text, 50);
  const hasPicture = Boolean(quoted.files?.length || quoted.meta_data?.length);
  // Used as a minimum height only: the row stretches its children, so the picture and the strip
  // grow along with a quote of several lines.
  const side = normalize(42);
  return (
    <Pressable
      role="button"
      aria-label={`${writer}: ${text}`}
      onPress={onPress}
      onLongPress={onLongPress}
      style={({ pressed }) => [styles.inset, { borderRadius: normalize(6) }, pressed && styles.pressed]}
    >
      <View style={[styles.strip, { width: normalize(3) }]} />
      <View style={[styles.texts, { padding: normalize(6) }]}>
        <Text numberOfLines={1} style={[styles.bold, letters(10, 14)]}>
          {writer}
        </Text>
        <Text style={[styles.plain, letters(10, 14)]}>{text}</Text>
      </View>
      {hasPicture && (
        <SharpeningPicture {...pictureOf(quoted)} thumb={quoted.thumb} style={{ width: side, minHeight: side }} />
      )}
    </Pressable>
  );
}

/** What the server found at a message's first link. */
function LinkPreviewCard({ message, onLongPress }: { message: ChatMessage; onLongPress: LongPress }) {
  const preview = message.meta_data?.[0];
  // With || an empty image also falls back to the icon, which ?? would not do. If both are missing
  // there is no card, even where a title was found.
  const picture = preview?.image || preview?.icon;
  if (!preview || !picture) return null;
  const side = normalize(40);
  // What asLink returns is spread first, so the label, long press and style after it win over any
  // of the same name.
  return (
    <Pressable
      {...asLink(() => links.open(preview.url))}
      aria-label={preview.title || preview.url}
      onLongPress={onLongPress}
      style={({ pressed }) => [
        styles.inset,
        { borderRadius: normalize(6), padding: normalize(6), gap: normalize(8) },
        pressed && styles.pressed,
      ]}
    >
      <SharpeningPicture address={picture} style={{ width: side, height: side, borderRadius: normalize(6) }} />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={[styles.bold, letters(12, 15)]}>
          {preview.title}
        </Text>
        <Text numberOfLines={2} style={[styles.plain, letters(10, 13)]}>
          {preview.description}
        </Text>
      </View>
    </Pressable>
  );
}

const letters = (size: number, line: number) => ({ fontSize: normalize(size), lineHeight: normalize(line) });

/**
 * The inset is a see-through black, so it darkens whatever colour the bubble has, for one's own
 * messages and the other side's alike.
 */
const styles = StyleSheet.create({
  waiting: { alignItems: 'center', justifyContent: 'center' },
  inset: { flexDirection: 'row', overflow: 'hidden', backgroundColor: 'rgba(0, 0, 0, 0.25)' },
  strip: { backgroundColor: Colors.white, opacity: 0.8 },
  texts: { flex: 1, minWidth: 0 },
  bold: { color: Colors.white, fontFamily: Fonts.RobotoBold },
  plain: { color: Colors.white, fontFamily: Fonts.RobotoRegular },
  pressed: { opacity: 0.6 },
});
