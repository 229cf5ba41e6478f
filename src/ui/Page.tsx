import { createContext, type ReactNode, type RefObject, useContext, useEffect, useRef } from 'react';
import {
  Image,
  Keyboard,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { useAppSelector } from '@/store/hooks';
import { Colors } from '@/ui/Colors';
import { Icons } from '@/ui/Icons';
import { Loader } from '@/ui/Loader';
import { MyStatusBar } from '@/ui/MyStatusBar';
import { normalize } from '@/ui/normalize';
import { SafeAreaViewComp } from '@/ui/SafeAreaViewComp';
import { getBarStyle, getClassicColor, getIcon } from '@/ui/themeColors';

type PageProps = {
  /** Dark in every theme but "light", as around signing in; other pages are light in "classic" too. */
  isDark?: boolean;
  /** Covers the page while its request runs. */
  busy?: boolean;
  /** In place of the logo; null for neither. */
  header?: ReactNode;
  /** Stand below each other in the middle of the page, evenly spaced. */
  children: ReactNode;
};

type PageState = {
  isDark: boolean;
  /** Its request runs: buttons, which keyboards and screen readers still reach, do nothing then. */
  busy: boolean;
  /** The field that has the keyboard. */
  activeField: RefObject<View | null>;
};

const PageContext = createContext<PageState>({ isDark: false, busy: false, activeField: { current: null } });

/** What the parts of a page know of it, and tell it. */
export const usePage = () => useContext(PageContext);

/** A screen's page in the theme's colours, scrolling above the keyboard. */
export function Page({ isDark = false, busy = false, header, children }: PageProps) {
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  const activeField = useRef<View>(null);
  const scrolling = useFieldAboveKeyboard(activeField);
  const color = getClassicColor(theme, Colors.dark1_light, isDark ? '' : 'W');
  const size = normalize(56);
  return (
    <View style={[styles.page, { backgroundColor: color }]}>
      <MyStatusBar force isDark={isDark} backgroundColor={color} />
      <SafeAreaViewComp
        accessibilityElementsHidden={busy}
        importantForAccessibility={busy ? 'no-hide-descendants' : 'auto'}
        style={styles.page}
      >
        {header && <View style={{ paddingHorizontal: normalize(20), paddingBottom: normalize(8) }}>{header}</View>}
        <ScrollView
          {...scrolling}
          // A tap on a button acts while the keyboard is up; one beside everything closes it.
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[
            styles.content,
            { padding: normalize(20), paddingTop: normalize(header ? 8 : 20), gap: normalize(12) },
          ]}
        >
          {header === undefined && (
            <Image
              source={(isDark ? getIcon : getBarStyle)(theme, Icons.logo_black, Icons.cross)}
              resizeMode="contain"
              style={{ width: size, height: size }}
            />
          )}
          <PageContext.Provider value={{ isDark, busy, activeField }}>{children}</PageContext.Provider>
        </ScrollView>
      </SafeAreaViewComp>
      <Loader visible={busy} />
    </View>
  );
}

/** Scrolls the field that has the keyboard above it: an iPhone does so only before the keyboard has taken its room. */
function useFieldAboveKeyboard(activeField: PageState['activeField']) {
  const ref = useRef<ScrollView>(null);
  const scrolled = useRef(0);

  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates: keyboard }) => {
      activeField.current?.measureInWindow((_left, top, _width, height) => {
        const covered = top + height + normalize(12) - keyboard.screenY;
        if (covered > 0) ref.current?.scrollTo({ y: scrolled.current + covered });
      });
    });
    return () => shown.remove();
  }, [activeField]);

  return {
    ref,
    scrollEventThrottle: 16,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      scrolled.current = nativeEvent.contentOffset.y;
    },
  };
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1, alignItems: 'center', width: '100%', maxWidth: 560, alignSelf: 'center' },
});
