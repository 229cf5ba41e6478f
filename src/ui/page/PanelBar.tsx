import { Image, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { TextLink, useOnePress } from '@/ui/buttons/PageButtons';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { Ground, useTheme } from '@/ui/look/theme';
import { Text } from '@/ui/text/Text';

type PanelBarProps = {
  /** Small, above the second line. */
  first?: string;
  second: string;
  /** Without it there is no way back, as on a first step. */
  onBack?: () => void;
  onClose: () => void;
  /** Black in every theme. */
  isBlack?: boolean;
};

/** The row above a step of several: the way back, a title in two lines, and the way out. */
export function PanelBar({ isBlack = false, ...rest }: PanelBarProps) {
  if (!isBlack) return <Bar {...rest} />;
  return (
    <Ground name="picture">
      <View style={[styles.black, { borderRadius: normalize(20), padding: normalize(12) }]}>
        <Bar {...rest} />
      </View>
    </Ground>
  );
}

function Bar({ first = '', second, onBack, onClose }: PanelBarProps) {
  const translate = useTranslate();
  const { text: color, line } = useTheme();
  const button = { size: 30, color: line, tint: color };
  const place = { width: normalize(30) };
  return (
    <View style={[styles.row, { gap: normalize(8) }]}>
      {onBack ? (
        <RoundButton {...button} name={translate('back')} picture={Icons.back} onPress={onBack} />
      ) : (
        <View style={place} />
      )}
      <View accessible role="heading" aria-label={`${first} ${second}`.trim()} style={styles.title}>
        {first !== '' && (
          <Text
            numberOfLines={1}
            adjustsFontSizeToFit
            style={[styles.first, { color, fontSize: normalize(12), lineHeight: normalize(16) }]}
          >
            {first}
          </Text>
        )}
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[styles.second, { color, fontSize: normalize(24), lineHeight: normalize(28) }]}
        >
          {second}
        </Text>
      </View>
      <RoundButton {...button} name={translate('close')} picture={Icons.newClose} onPress={onClose} />
    </View>
  );
}

type PanelFootProps = {
  onNext: () => unknown;
  /** Without it nothing can be skipped. */
  onSkip?: () => void;
  /** Its button in black and white in place of blue. */
  isBlack?: boolean;
};

/** The way on from a step, for the foot of its page. */
export function PanelFoot({ onNext, onSkip, isBlack = false }: PanelFootProps) {
  const translate = useTranslate();
  const { text, ground, accent, onAccent } = useTheme();
  const colors = isBlack ? { color: text, tint: ground } : { color: accent, tint: onAccent };
  return (
    <View style={styles.foot}>
      {onSkip ? <TextLink name={translate('skip')} onPress={onSkip} /> : <View />}
      <RoundButton {...colors} size={50} name={translate('next')} picture={Icons.next} onPress={useOnePress(onNext)} />
    </View>
  );
}

type RoundButtonProps = {
  name: string;
  picture: ImageSourcePropType;
  /** Its diameter, as drawn 320 wide. */
  size: number;
  /** Of the disc, and of the picture on it. */
  color: string;
  tint: string;
  onPress: () => void;
};

/** A picture on a disc, to press. */
export function RoundButton({ name, picture, size, color, tint, onPress }: RoundButtonProps) {
  const side = normalize(size);
  return (
    <Pressable
      role="button"
      aria-label={name}
      onPress={onPress}
      hitSlop={Math.max(0, (44 - side) / 2)}
      style={({ pressed }) => [
        styles.disc,
        { width: side, height: side, borderRadius: side / 2, backgroundColor: color },
        pressed && styles.pressed,
      ]}
    >
      <Image
        source={picture}
        resizeMode="contain"
        tintColor={tint}
        style={{ width: side * 0.55, height: side * 0.55 }}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  black: { width: '100%', backgroundColor: Colors.black },
  row: { flexDirection: 'row', alignItems: 'center', width: '100%' },
  title: { flex: 1, alignItems: 'center' },
  first: { fontFamily: Fonts.RobotoBold, textTransform: 'uppercase', letterSpacing: 1 },
  second: { fontFamily: Fonts.RobotoBlackItalic, textTransform: 'uppercase', paddingHorizontal: 6 },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', width: '100%' },
  disc: { alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});
