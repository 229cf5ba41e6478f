import { NavigationContext } from '@react-navigation/native';
import { type ReactNode, useContext } from 'react';
import { Image, Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import { Colors } from '@/ui/Colors';
import { Icons } from '@/ui/Icons';
import { normalize } from '@/ui/normalize';
import { getBarStyle, getClassicColor, getIcon } from '@/ui/themeColors';

type HeaderProps = {
  /** Only false hides the back arrow. */
  isBack?: boolean;
  /** In place of going back one route. */
  onPress?: () => void;
  /** The screen has a dark page in every theme but "light". */
  isDark?: boolean;
  rightPart?: ReactNode;
};

/** The top row of a screen: the way back, the logo, and room for one more part. */
export function Header({ isBack = true, onPress, isDark = false, rightPart }: HeaderProps) {
  const translate = useTranslate();
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  const navigation = useContext(NavigationContext);
  const pick = isDark ? getIcon : getBarStyle;
  // As wide as the arrow's, so that the logo stays in the middle.
  const end = { width: normalize(20), height: normalize(20) };

  function goBack() {
    Keyboard.dismiss();
    if (onPress) onPress();
    else navigation?.goBack();
  }

  return (
    <View style={[styles.row, { backgroundColor: getClassicColor(theme, Colors.dark1_light, isDark ? '' : 'W') }]}>
      {isBack ? (
        <Pressable
          role="button"
          aria-label={translate('back')}
          onPress={goBack}
          hitSlop={normalize(12)}
          style={({ pressed }) => [styles.back, end, pressed && styles.pressed]}
        >
          <Image
            source={Icons.newBack}
            resizeMode="contain"
            tintColor={getClassicColor(theme, Colors.white_light, isDark ? 'W' : '')}
            style={{ width: normalize(9), height: normalize(15) }}
          />
        </Pressable>
      ) : (
        <View style={end} />
      )}
      <Image
        source={pick(theme, Icons.logo_black, Icons.cross)}
        resizeMode="contain"
        style={{ width: normalize(40), height: normalize(40) }}
      />
      {rightPart ?? <View style={end} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  back: { alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
});
