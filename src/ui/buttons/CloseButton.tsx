/*
 * Draws a round cross pinned to the top right of the view around it and hands presses to
 * `onPress`. It hides nothing itself. Its colours follow the theme in the store, so it has to
 * stand below a store provider.
 */
import { Image, Pressable, StyleSheet } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import { Colors } from '@/ui/look/Colors';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { getBarStyle } from '@/ui/look/themeColors';

/** The cross in the corner of a sheet or dialog. */
export function CloseButton({ onPress }: { onPress?: () => void }) {
  const translate = useTranslate();
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  // Half of this is the radius, which keeps the button a circle at any scale. With a side of 28,
  // `hitSlop` makes the target 48 wide and high.
  const side = normalize(28);
  const place = normalize(10);
  return (
    <Pressable
      role="button"
      aria-label={translate('close')}
      hitSlop={10}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { top: place, right: place, width: side, height: side, borderRadius: side / 2 },
        { backgroundColor: getBarStyle(theme, Colors.black25, Colors.bDark) },
        pressed && styles.pressed,
      ]}
    >
      <Image
        source={Icons.xmark}
        resizeMode="contain"
        tintColor={getBarStyle(theme, Colors.white, Colors.bordergrey)}
        style={{ width: normalize(10), height: normalize(10) }}
      />
    </Pressable>
  );
}

/**
 * Being absolute, the cross takes no room, and content beneath it must leave the corner free.
 */
const styles = StyleSheet.create({
  button: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});
