/*
 * Builds a modal card from a title, an optional scrolling description and one or two buttons. The
 * exported component lays the themed ground, and the inner one beneath it reads the colours and
 * hands the card to `ModalLayer`, which handles showing, hiding and the backdrop. No state is held
 * here: a press only calls the caller's handler, and the dialog stays until the caller changes
 * `visible`.
 */
import type { ReactNode } from 'react';
import {
  Image,
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { ModalLayer } from '@/ui/dialogs/ModalLayer';
import { Fonts } from '@/ui/look/Fonts';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { Ground, useTheme } from '@/ui/look/theme';
import { hexToRgbA } from '@/ui/look/themeColors';
import { Text } from '@/ui/text/Text';

type DialogBoxProps = {
  visible?: boolean;
  /**
   * An empty title still leaves its line's margin on the card, and the same string names the layer
   * for screen readers.
   */
  title?: string;
  /** A text, or content of the caller's own with `customDescription`. */
  description?: ReactNode;
  /**
   * When false, only a non-empty string is shown, so an element or a number passed as
   * `description` is dropped. When true, whatever is passed is placed in the scroll view
   * unchecked.
   */
  customDescription?: boolean;
  /** Shows a close button at the card's corner. */
  close?: boolean;
  /** "v" stacks the buttons; anything else puts two side by side. */
  type?: string;
  button1Text?: string;
  /**
   * Left empty, it removes the second button from a stack. Side by side, the second half is drawn
   * regardless, with no label.
   */
  button2Text?: string;
  /** These two colour the first button when it stands beside the second. */
  button1bgColor?: string;
  /**
   * An empty string counts as unset here and falls back to the theme's text colour.
   */
  button1txtColor?: string;
  button1Press?: () => void;
  button2Press?: () => void;
  /** Called by the close button, the back button and a tap beside the card. */
  onNoPress?: () => void;
};

/** A dialog in the theme's colours with one or two buttons. */
export function DialogBox(props: DialogBoxProps) {
  // `useTheme` has to run beneath `Ground`, which is why the dialog's body is a component of its
  // own.
  return (
    <Ground name="sheet">
      <Dialog {...props} />
    </Ground>
  );
}

/**
 * The defaults replace only undefined. `onNoPress` has none: without it the close button, the back
 * button and a tap beside the card do nothing, and the first of them is still drawn if `close` is
 * set.
 */
function Dialog({
  visible = false,
  title = '',
  description = '',
  customDescription = false,
  close = false,
  type = 'v',
  button1Text = '',
  button2Text = '',
  button1bgColor,
  button1txtColor,
  button1Press,
  button2Press,
  onNoPress,
}: DialogBoxProps) {
  const translated = useTranslate();
  // The frame is `normalize(30)` narrower than the window and stands centred, which leaves half of
  // that free on either side. The hook redraws it when the window's size changes.
  const { width } = useWindowDimensions();
  const { text: color, ground: backgroundColor } = useTheme();
  // The lines around the buttons are a fainter tone of the text colour, so they follow the theme
  // with it.
  const borderColor = hexToRgbA(color, 0.3);
  const stacked = type === 'v';
  // Shared by the title and a plain description. In the title's style list the wider padding for
  // the close button comes later and so replaces this one.
  const text = { color, paddingHorizontal: normalize(8) };
  // The gap belongs to the scroll view itself, so a dialog without a description has no empty
  // space in its place.
  const descriptionMargin = { marginTop: normalize(12) };
  const buttonsMargin = { marginTop: normalize(18) };
  return (
    <ModalLayer
      visible={visible}
      onClose={onNoPress}
      label={title}
      backdropColor="rgb(1,1,1)"
      backdropOpacity={0.8}
      avoidsKeyboard
    >
      <View style={[styles.frame, { width: width - normalize(30), paddingVertical: normalize(10) }]}>
        <View style={[styles.card, { backgroundColor, maxHeight: normalize(335), borderRadius: normalize(18) }]}>
          <Text
            style={[
              styles.title,
              text,
              { marginTop: normalize(15), fontSize: normalize(16) },
              // Its button covers the card's corner.
              close && { paddingHorizontal: normalize(32) },
            ]}
          >
            {framed(title)}
          </Text>
          {customDescription ? (
            <ScrollView showsVerticalScrollIndicator={false} style={[styles.description, descriptionMargin]}>
              {description}
            </ScrollView>
          ) : (
            typeof description === 'string' &&
            description !== '' && (
              <ScrollView showsVerticalScrollIndicator={false} style={[styles.description, descriptionMargin]}>
                <Text style={[styles.text, text, { fontSize: normalize(13) }]}>{description}</Text>
              </ScrollView>
            )
          )}
          {stacked ? (
            <View style={buttonsMargin}>
              <DialogButton name={button1Text} color={color} style={{ borderColor }} onPress={button1Press} />
              {!!button2Text && (
                <DialogButton name={button2Text} color={color} style={{ borderColor }} onPress={button2Press} />
              )}
            </View>
          ) : (
            <View style={[styles.row, buttonsMargin]}>
              <DialogButton
                name={button1Text}
                color={button1txtColor || color}
                style={[
                  styles.half,
                  styles.left,
                  { borderColor },
                  button1bgColor
                    ? { backgroundColor: button1bgColor, borderBottomWidth: 1, borderBottomColor: button1bgColor }
                    : undefined,
                ]}
                onPress={button1Press}
              />
              <DialogButton
                name={button2Text}
                color={color}
                style={[styles.half, { borderColor }]}
                onPress={button2Press}
              />
            </View>
          )}
        </View>
        {close && (
          <Pressable
            role="button"
            aria-label={translated('close')}
            hitSlop={10}
            onPress={onNoPress}
            style={[
              styles.close,
              { backgroundColor, right: -normalize(5), padding: normalize(5), borderRadius: normalize(15) },
            ]}
          >
            <Image
              source={Icons.cross3}
              resizeMode="contain"
              tintColor={color}
              style={{ width: normalize(20), height: normalize(20) }}
            />
          </Pressable>
        )}
      </View>
    </ModalLayer>
  );
}

/**
 * `style` is required because the button's own style sets a border's width but no colour; that
 * comes from the caller.
 */
type DialogButtonProps = { name: string; color: string; style: StyleProp<ViewStyle>; onPress?: () => void };

/**
 * The order of the styles matters: the caller's may replace the padding, and the pressed look
 * comes last so that it shows over both. A long name shrinks to stay on one line. Screen readers
 * get the plain name, without the no-break spaces of the drawn label.
 */
function DialogButton({ name, color, style, onPress }: DialogButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={name}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { paddingVertical: normalize(12), paddingHorizontal: normalize(8) },
        style,
        pressed && styles.pressed,
      ]}
    >
      <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.label, { color, fontSize: normalize(16) }]}>
        {framed(name)}
      </Text>
    </Pressable>
  );
}

/** Between no-break spaces, so that no phone cuts off the outer letters. */
const framed = (text: string) => text && `\u00A0${text}\u00A0`;

/**
 * Only the description may shrink within the card's greatest height, so a long text scrolls while
 * title and buttons stay in view. `overflow` clips the buttons to the round corners; the close
 * button sticks out past the edge and therefore stands beside the card, not in it.
 */
const styles = StyleSheet.create({
  frame: { flexShrink: 1 },
  card: { flexShrink: 1, overflow: 'hidden' },
  title: { fontFamily: Fonts.RobotoBold, textAlign: 'center' },
  description: { flexGrow: 0, flexShrink: 1 },
  text: { fontFamily: Fonts.RobotoRegular, textAlign: 'center' },
  row: { flexDirection: 'row' },
  button: { borderTopWidth: 1, justifyContent: 'center' },
  half: { width: '50%' },
  left: { borderRightWidth: 1 },
  pressed: { opacity: 0.6 },
  label: { fontFamily: Fonts.RobotoBold, textAlign: 'center', textTransform: 'uppercase' },
  close: { position: 'absolute', top: 0 },
});
