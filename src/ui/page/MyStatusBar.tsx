import { StatusBar, View } from 'react-native';
import { useAppSelector } from '@/store/hooks';
import { Colors } from '@/ui/look/Colors';
import { getBarStyle, getClassicColor, getIcon } from '@/ui/look/themeColors';

type MyStatusBarProps = {
  /** Takes `backgroundColor` instead of the theme's page colour. */
  force?: boolean;
  backgroundColor?: string;
  /** The screen has a dark page in every theme but "light". */
  isDark?: boolean;
  /** A dimmed picture lies behind it, in every theme. */
  onPicture?: boolean;
};

/** Sets the system's status bar for the screen that shows it. */
export function MyStatusBar({
  force = false,
  backgroundColor = Colors.black,
  isDark = false,
  onPicture = false,
}: MyStatusBarProps) {
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  const color = force ? backgroundColor : getClassicColor(theme, Colors.dark1_light, 'W');
  const pick = isDark ? getIcon : getBarStyle;
  return (
    <View style={{ backgroundColor: color }}>
      <StatusBar
        translucent
        hidden={false}
        backgroundColor={color}
        barStyle={onPicture ? 'light-content' : pick(theme, 'dark-content', 'light-content')}
      />
    </View>
  );
}
