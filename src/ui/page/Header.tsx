import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext } from 'react';
import { Image, type ImageSourcePropType, Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { Fonts } from '@/ui/look/Fonts';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { Text } from '@/ui/text/Text';

type HeaderProps = {
  /** Only false hides the back arrow. */
  isBack?: boolean;
  /** In place of going back one route. */
  onPress?: () => void;
  /** In place of the arrow, such as a menu button. */
  leftPart?: ReactNode;
  /** In place of the logo. */
  title?: string;
  /** A text stands as on a page's counter ("3/11"). */
  rightPart?: ReactNode;
};

/** The top row of a screen: the way back, the logo, and room for one more part. */
export function Header({ isBack = true, onPress, leftPart, title, rightPart }: HeaderProps) {
  const translate = useTranslate();
  const { text: color } = useTheme();
  const navigation = useContext(NavigationContext);
  const minWidth = normalize(20);

  function goBack() {
    Keyboard.dismiss();
    if (onPress) onPress();
    else navigation?.goBack();
  }

  return (
    <View style={[styles.row, { minHeight: normalize(40), gap: normalize(8) }]}>
      <View style={[styles.side, { minWidth }]}>
        {leftPart ??
          (isBack && <HeaderButton name={translate('back')} picture={Icons.newBack} size={15} onPress={goBack} />)}
      </View>
      {title === undefined ? (
        <Logo size={40} />
      ) : (
        <Text
          role="heading"
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[styles.title, { color, fontSize: normalize(20), lineHeight: normalize(24) }]}
        >
          {title.toUpperCase()}
        </Text>
      )}
      <View style={[styles.side, styles.right, { minWidth }]}>
        {typeof rightPart === 'string' ? (
          <Text style={{ color, fontFamily: Fonts.RobotoMedium, fontSize: normalize(13) }}>{rightPart}</Text>
        ) : (
          rightPart
        )}
      </View>
    </View>
  );
}

type HeaderButtonProps = {
  /** Shows in capitals where there is no picture. */
  name: string;
  picture?: ImageSourcePropType;
  size?: number;
  onPress: () => void;
};

/** A control at either end of a header. */
export function HeaderButton({ name, picture, size = 20, onPress }: HeaderButtonProps) {
  const { text: color } = useTheme();
  const side = normalize(size);
  return (
    <Pressable
      role="button"
      aria-label={name}
      onPress={onPress}
      hitSlop={normalize(12)}
      style={({ pressed }) => [styles.button, { minWidth: normalize(20) }, pressed && styles.pressed]}
    >
      {picture === undefined ? (
        <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.name, { color, fontSize: normalize(10) }]}>
          {name.toUpperCase()}
        </Text>
      ) : (
        <Image source={picture} resizeMode="contain" tintColor={color} style={{ width: side, height: side }} />
      )}
    </Pressable>
  );
}

/** The app's mark, in the colour for the ground beneath. */
export function Logo({ size }: { size: number }) {
  const { isLight } = useTheme();
  const side = normalize(size);
  return (
    <Image
      source={isLight ? Icons.logo_black : Icons.cross}
      resizeMode="contain"
      style={{ width: side, height: side }}
    />
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', alignItems: 'center' },
  // Equally wide, so that what is between them stands in the middle.
  side: { flex: 1, alignItems: 'flex-start' },
  right: { alignItems: 'flex-end' },
  title: { flexShrink: 1, fontFamily: Fonts.RobotoBlackItalic, textAlign: 'center' },
  button: { alignItems: 'center', justifyContent: 'center' },
  name: { fontFamily: Fonts.RobotoBold, letterSpacing: 1 },
  pressed: { opacity: 0.6 },
});
