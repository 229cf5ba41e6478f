/*
 * Draws the writing part of a chat: the text field, the send button and, above them, a bar for an
 * attached photo or an answered message. It keeps no draft of its own: typing, choosing a photo
 * and closing the bar all go out through onChange, and the screen follows once the owner passes a
 * new draft down. A picture from the keyboard takes another way, through onPicture. GrowingField
 * measures its height on a hidden copy of the text, so the copy and the input have to stay styled
 * alike.
 */
import type { ReactNode } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { KeyboardPictures } from '@/native/keyboardPictures';
import type { Photo } from '@/native/photos/types';
import { type Draft, isSendable, pictureOf } from '@/social/chat/messages';
import { SharpeningPicture } from '@/social/chat/SharpeningPicture';
import {
  Colors,
  Fonts,
  Ground,
  Icons,
  normalize,
  PhotoChoice,
  Text,
  TextInput,
  useOnePress,
  useTheme,
  useTypedField,
} from '@/ui';

/** The field grows with its text up to here, and then scrolls. */
const MOST_LINES = 6;

type ComposerProps = {
  draft: Draft;
  /**
   * Gets only the fields that change, so the owner must merge them into the draft. Typing passes {
   * text } alone; taking that for the whole draft would lose the photo and the answered message.
   */
  onChange: (change: Partial<Draft>) => void;
  onSend: () => unknown;
  /** A picture from the golfer's keyboard. */
  onPicture: (picture: Photo) => void;
  /**
   * Compared with the writer of the answered message: the same id shows 'You', another one shows
   * name.
   */
  golferId: string;
  /** Of the other side. */
  name: string;
};

/** Where messages are written. */
export function Composer({ draft, onChange, onSend, onPicture, golferId, name }: ComposerProps) {
  const { text: color } = useTheme();
  // The camera shows only for an untouched draft. Two spaces still count as untouched, as the text
  // is trimmed, while one letter, a photo or an answered message hides it and leaves the width to
  // the text.
  const { text, photo, replyTo } = draft;
  const side = normalize(20);
  return (
    <View style={{ gap: normalize(8) }}>
      {(photo || replyTo) && (
        <AttachedBar
          photo={photo}
          replyTo={replyTo}
          writer={replyTo?.from_id === golferId ? 'You' : name}
          onClose={() => onChange({ photo: null, replyTo: null })}
        />
      )}
      <View style={[styles.writing, { gap: normalize(8) }]}>
        <GrowingField value={text} onChangeText={(typed) => onChange({ text: typed })} onPicture={onPicture}>
          {text.trim() === '' && !photo && !replyTo && (
            <View style={[styles.camera, { height: normalize(42), marginRight: normalize(14) }]}>
              <PhotoChoice name="Attach photo" onPhoto={(chosen) => onChange({ photo: chosen })}>
                <Image
                  source={Icons.camera}
                  resizeMode="contain"
                  tintColor={color}
                  style={{ width: side, height: side }}
                />
              </PhotoChoice>
            </View>
          )}
        </GrowingField>
        <SendButton onPress={onSend} disabled={!isSendable(draft)} />
      </View>
    </View>
  );
}

type GrowingFieldProps = {
  value: string;
  onChangeText: (text: string) => void;
  onPicture: (picture: Photo) => void;
  /**
   * Stands at the end of the field, inside its border. It may be false, which React draws as
   * nothing, so the caller can pass a bare condition.
   */
  children: ReactNode;
};

/**
 * Lays the input over an invisible Text with the same value. The Text is in the normal flow and
 * sets the height; the input fills that box and adds nothing to it.
 */
function GrowingField({ value, onChangeText, onPicture, children }: GrowingFieldProps) {
  const translate = useTranslate();
  const { look, frame } = useTypedField();
  const { textColor: color, placeholderTextColor, borderColor, borderWidth } = look;
  // Shared by the hidden Text and the input. Another font size, line height or padding in one of
  // them would break lines elsewhere, and the box would no longer fit what is typed. Before
  // scaling, one line takes 18 + 2 × 12 = 42, the height of the send button and of the camera, and
  // the field's radius of 21 is half of it.
  const letters = [
    styles.letters,
    { fontSize: normalize(13), lineHeight: normalize(18) },
    { paddingHorizontal: normalize(14), paddingVertical: normalize(12) },
  ];
  // The zero-width space keeps the hidden Text from being empty and gives a final line break a
  // line of its own: after "a" and Enter the box must already be two lines high, because the
  // cursor stands on the second. At six lines it stops at 6 × 18 + 24 = 132 before scaling.
  return (
    <View {...frame} style={[styles.field, { borderColor, borderWidth, borderRadius: normalize(21) }]}>
      <View style={styles.typing}>
        {/* It gives the field its height: a browser's doesn't grow by itself. */}
        <Text aria-hidden numberOfLines={MOST_LINES} style={[letters, styles.measure]}>
          {`${value}\u200b`}
        </Text>
        <KeyboardPictures onPicture={onPicture} style={StyleSheet.absoluteFill}>
          <TextInput
            value={value}
            onChangeText={onChangeText}
            placeholder={translate('message')}
            placeholderTextColor={placeholderTextColor}
            aria-label={translate('message')}
            multiline
            style={[letters, styles.input, { color }]}
          />
        </KeyboardPictures>
      </View>
      {children}
    </View>
  );
}

/**
 * useOnePress is a hook, though it is called among the props, so no early return may come before
 * it.
 */
function SendButton({ onPress, disabled }: { onPress: () => unknown; disabled: boolean }) {
  const { accent, onAccent } = useTheme();
  const side = normalize(42);
  const pictureSide = normalize(18);
  return (
    <Pressable
      role="button"
      aria-label="Send"
      disabled={disabled}
      onPress={useOnePress(onPress)}
      style={({ pressed }) => [
        styles.send,
        { width: side, height: side, borderRadius: side / 2, backgroundColor: disabled ? Colors.grey : accent },
        pressed && styles.pressed,
      ]}
    >
      <Image
        source={Icons.send}
        resizeMode="contain"
        tintColor={onAccent}
        style={{ width: pictureSide, height: pictureSide }}
      />
    </Pressable>
  );
}

type AttachedBarProps = Pick<Draft, 'photo' | 'replyTo'> & { writer: string; onClose: () => void };

/** What the next message answers, or the photo that goes with it. */
function AttachedBar({ photo, replyTo, writer, onClose }: AttachedBarProps) {
  // An answered message goes before a photo. With both set, the bar shows the message but not its
  // picture, since hasPicture is then false. Closing clears both at once.
  const { tile } = useTheme();
  return (
    <Ground name="tile">
      <View style={[styles.row, styles.bar, { backgroundColor: tile, borderRadius: normalize(10), gap: normalize(8) }]}>
        {replyTo ? (
          <Answered message={replyTo} writer={writer} hasPicture={!photo} />
        ) : (
          <PhotoToSend address={photo?.uri} />
        )}
        <CloseBar onPress={onClose} />
      </View>
    </Ground>
  );
}

function Answered({
  message,
  writer,
  hasPicture,
}: {
  /**
   * The intersection with object takes null and undefined out of the type, so a caller has to
   * check replyTo first, as AttachedBar does.
   */
  message: Draft['replyTo'] & object;
  writer: string;
  hasPicture: boolean;
}) {
  const { text: color, faint } = useTheme();
  const hasPhoto = Boolean(message.files?.length);
  // A picture can come from a file or from a link's preview. A message without files but with one
  // meta_data entry is pictured, yet gets no 'Photo' in place of a missing text.
  const isPictured = hasPicture && (hasPhoto || Boolean(message.meta_data?.length));
  const side = normalize(40);
  return (
    <>
      <View style={[styles.texts, { padding: normalize(10) }]}>
        <Text style={[styles.bold, { color, fontSize: normalize(10), lineHeight: normalize(14) }]}>{writer}</Text>
        <Text
          numberOfLines={3}
          style={[styles.letters, { color: faint, fontSize: normalize(12), lineHeight: normalize(16) }]}
        >
          {message.text || (hasPhoto ? 'Photo' : '')}
        </Text>
      </View>
      {isPictured && (
        <SharpeningPicture
          {...pictureOf(message)}
          thumb={message.thumb}
          style={{ width: side, height: side, borderRadius: normalize(6) }}
        />
      )}
    </>
  );
}

function PhotoToSend({ address }: { address: string | undefined }) {
  const { text: color } = useTheme();
  const side = normalize(20);
  const photoSide = normalize(40);
  return (
    <>
      <View style={[styles.texts, styles.row, { gap: normalize(8), padding: normalize(10) }]}>
        <Image source={Icons.gallery} resizeMode="contain" tintColor={color} style={{ width: side, height: side }} />
        <Text style={[styles.bold, { color, fontSize: normalize(12) }]}>Photo</Text>
      </View>
      <SharpeningPicture
        address={address}
        style={{ width: photoSide, height: photoSide, borderRadius: normalize(6), marginVertical: normalize(6) }}
      />
    </>
  );
}

/**
 * Sits at the top right of the bar, so its touch area is widened only to the left and downwards.
 */
function CloseBar({ onPress }: { onPress: () => void }) {
  const translate = useTranslate();
  const { text: color } = useTheme();
  const side = normalize(10);
  return (
    <Pressable
      role="button"
      aria-label={translate('close')}
      onPress={onPress}
      hitSlop={{ left: 8, bottom: 8 }}
      style={({ pressed }) => [styles.close, { padding: normalize(12) }, pressed && styles.pressed]}
    >
      <Image source={Icons.xmark} resizeMode="contain" tintColor={color} style={{ width: side, height: side }} />
    </Pressable>
  );
}

/**
 * The minWidth of 0 lets a flex child become narrower than its content; in a browser a long word
 * would otherwise push the button or picture out of the row. The outline of width 0 removes the
 * browser's focus ring from the input.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  writing: { flexDirection: 'row', alignItems: 'flex-end' },
  field: { flex: 1, minWidth: 0, flexDirection: 'row', overflow: 'hidden' },
  typing: { flex: 1, minWidth: 0 },
  camera: { alignSelf: 'flex-end', justifyContent: 'center' },
  letters: { fontFamily: Fonts.RobotoRegular },
  measure: { opacity: 0 },
  input: { flex: 1, textAlignVertical: 'top', outlineStyle: 'solid', outlineWidth: 0 },
  send: { alignItems: 'center', justifyContent: 'center' },
  bar: { overflow: 'hidden' },
  texts: { flex: 1, minWidth: 0 },
  bold: { fontFamily: Fonts.RobotoBold },
  close: { alignSelf: 'flex-start' },
  pressed: { opacity: 0.6 },
});
