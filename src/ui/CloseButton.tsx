/*
 * Draws a round button with a cross, in colours that follow the theme stored in the profile. It
 * closes nothing itself: the tap goes to onPress, and the parent decides.
 */
import { Image, Pressable, StyleSheet } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import { Colors } from '@/ui/Colors';
import { Icons } from '@/ui/Icons';
import { getBarStyle } from '@/ui/themeColors';

/** The cross in the corner of a sheet or dialog. */
export function CloseButton({ onPress }: { onPress?: () => void }) {
  const translate = useTranslate();
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  // The slop of 10 on each side widens the 28-point circle to a touch area of 48.
  return (
    <Pressable
      role="button"
      aria-label={translate('close')}
      hitSlop={10}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: getBarStyle(theme, Colors.black25, Colors.bDark) },
        pressed && styles.pressed,
      ]}
    >
      <Image
        source={Icons.xmark}
        resizeMode="contain"
        style={[styles.cross, { tintColor: getBarStyle(theme, Colors.white, Colors.bordergrey) }]}
      />
    </Pressable>
  );
}

/**
 * Placed absolutely, the button takes no room in the layout, so the parent must keep its top right
 * corner free. The radius of 14 is half the side, which makes the circle.
 */
const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    top: 10,
    right: 10,
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
  },
  cross: { width: 10, height: 10 },
  pressed: { opacity: 0.6 },
});
