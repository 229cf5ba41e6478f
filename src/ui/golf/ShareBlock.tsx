/*
 * Offers three building blocks for inviting others: a QR code with its two buttons, a labelled
 * line for a code or link, and a row of round buttons. Lines are meant to be passed to the block
 * as children and stand below the QR code. Nothing here saves, copies or shares by itself: each
 * press goes to a callback from the caller. Colours come from the theme, and the three share one
 * stylesheet.
 */
import { Fragment, type ReactNode } from 'react';
import { Image, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { Text } from '@/ui/text/Text';

type ShareBlockProps = {
  /** The QR code's picture, as an address or as data. */
  qrCode: string | null | undefined;
  /**
   * Gets no arguments, so the caller has to hold on to the picture it wants saved.
   */
  onDownload: () => void;
  onShare: () => void;
  /** `ShareLine`s for what else leads there. */
  children?: ReactNode;
};

/** What brings others into a leaderboard: its QR code, which can be saved and shared, and its codes and links. */
export function ShareBlock({ qrCode, onDownload, onShare, children }: ShareBlockProps) {
  const translate = useTranslate();
  const { frame: borderColor } = useTheme();
  const side = normalize(100);
  // Without a code the image has no source but keeps its fixed size, so the white frame stays and
  // nothing moves when the code arrives.
  return (
    <View style={[styles.block, { gap: normalize(16) }]}>
      <View style={[styles.row, { gap: normalize(12) }]}>
        <View style={[styles.code, { borderColor, borderRadius: normalize(10), padding: normalize(6) }]}>
          <Image
            source={qrCode ? { uri: qrCode } : undefined}
            accessible
            aria-label="QR"
            resizeMode="contain"
            style={{ width: side, height: side }}
          />
        </View>
        <View style={[styles.rest, { gap: normalize(12) }]}>
          <SmallButton look="framed" name={translate('download qr code')} onPress={onDownload} />
          <SmallButton look="framed" name={translate('share qr code')} onPress={onShare} />
        </View>
      </View>
      {children}
    </View>
  );
}

type ShareLineProps = {
  label: string;
  value: string | null | undefined;
  /**
   * Runs even while "N/A" shows, since a missing value doesn't disable the line.
   */
  onPress: () => void;
};

/** A code or a link to pass on. */
export function ShareLine({ label, value, onPress }: ShareLineProps) {
  const { text: color, faint, field: borderColor } = useTheme();
  const sign = normalize(18);
  // Null, undefined and an empty string all show as "N/A".
  const shown = value || 'N/A';
  // The label stands outside the button, so the button's spoken name repeats it: a label "Code"
  // without a value is read as "Code: N/A". A long value is cut to one line, but the spoken name
  // has it in full.
  return (
    <View style={[styles.block, { gap: normalize(4) }]}>
      <Text style={{ color: faint, fontFamily: Fonts.RobotoRegular, fontSize: normalize(10) }}>{label}</Text>
      <Pressable
        role="button"
        aria-label={`${label}: ${shown}`}
        onPress={onPress}
        style={({ pressed }) => [
          styles.row,
          styles.line,
          { borderColor, borderRadius: normalize(10), gap: normalize(8) },
          { minHeight: normalize(42), paddingHorizontal: normalize(12) },
          pressed && styles.pressed,
        ]}
      >
        <Text
          numberOfLines={1}
          style={[styles.rest, { color, fontFamily: Fonts.RobotoMedium, fontSize: normalize(12) }]}
        >
          {shown}
        </Text>
        <Image source={Icons.share_1} resizeMode="contain" tintColor={color} style={{ width: sign, height: sign }} />
      </Pressable>
    </View>
  );
}

/**
 * The name is both the caption and the React key, so it must be unique within one row.
 */
type ShareWay = { picture: ImageSourcePropType; name: string; onPress: () => void };

/** Ways to bring others along, as round buttons beside each other. */
export function ShareWays({ ways }: { ways: readonly ShareWay[] }) {
  const { text: color, line: backgroundColor, frame: borderColor } = useTheme();
  // Half of this is the corner radius, which makes each button a circle. The dividers are 0.7 of
  // it high, so they end short of the circles' top and bottom.
  const side = normalize(84);
  const sign = normalize(22);
  // Narrower than the circle (66 against 84), because a caption below the picture sits where the
  // circle already curves inwards.
  const letters = { color, fontSize: normalize(10), lineHeight: normalize(13), width: normalize(66) };
  // A divider goes before each button but the first, so three ways get two dividers. The fragment
  // carries the key and adds no view, which leaves divider and button as direct children of the
  // row, spaced by its gap.
  return (
    <View style={[styles.row, styles.ways, { gap: normalize(16) }]}>
      {ways.map(({ picture, name, onPress }, index) => (
        <Fragment key={name}>
          {index > 0 && <View style={[styles.divider, { height: side * 0.7, backgroundColor }]} />}
          <Pressable
            role="button"
            aria-label={name}
            onPress={onPress}
            style={({ pressed }) => [
              styles.way,
              { width: side, height: side, borderRadius: side / 2, borderColor, gap: normalize(4) },
              pressed && styles.pressed,
            ]}
          >
            <Image source={picture} resizeMode="contain" tintColor={color} style={{ width: sign, height: sign }} />
            <Text numberOfLines={2} style={[styles.wayName, letters]}>
              {name}
            </Text>
          </Pressable>
        </Fragment>
      ))}
    </View>
  );
}

/**
 * The "rest" style serves the button column beside the QR code and the value beside its icon: both
 * take the width left over and may shrink below their content.
 */
const styles = StyleSheet.create({
  block: { width: '100%' },
  row: { flexDirection: 'row', alignItems: 'center' },
  rest: { flex: 1, minWidth: 0 },
  // Readers want the code on white.
  code: { borderWidth: 1, backgroundColor: Colors.white },
  line: { borderWidth: 1 },
  ways: { justifyContent: 'center' },
  way: { alignItems: 'center', justifyContent: 'center', borderWidth: 1 },
  wayName: { fontFamily: Fonts.RobotoBold, textAlign: 'center', textTransform: 'uppercase' },
  divider: { width: 1 },
  pressed: { opacity: 0.6 },
});
