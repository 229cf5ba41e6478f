import { NavigationContext } from '@react-navigation/native';
import {
  type ReactNode,
  type Ref,
  type RefObject,
  useContext,
  useEffect,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react';
import { Animated, Keyboard, KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { useLasting } from '@/core/useLasting';
import { useTranslate } from '@/i18n/Localization';
import { platform } from '@/native/platform';
import { PullToRefresh } from '@/ui/lists/PullToRefresh';
import { type Refreshable, usePull } from '@/ui/lists/pulling';
import { Colors } from '@/ui/look/Colors';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { Ground, useTheme } from '@/ui/look/theme';
import { HeaderButton, Logo } from '@/ui/page/Header';
import { Cover, useIsLong } from '@/ui/page/Loader';
import { MyStatusBar } from '@/ui/page/MyStatusBar';
import { PageContext, usePage } from '@/ui/page/pageState';
import { useScreenInsets } from '@/ui/page/SafeAreaViewComp';

/** Beside the content. With "none" it reaches the screen's edges, above and below too. */
const margins = { form: 20, cards: 8, none: 0 };

type PageProps = Refreshable & {
  /** Dark in every theme but "light", as around signing in; other pages are light in "classic" too. Or dark in all. */
  isDark?: boolean | 'always';
  /** Covers the page while its request runs. One that takes long gets a way back, or leaves the app's first page free. */
  busy?: boolean;
  /** Stays at the top, in place of the logo; null for neither. */
  header?: ReactNode;
  /** A `Banner` in the header's place: it reaches under the status bar and scrolls along. */
  banner?: ReactNode;
  /** "fixed" content has the page's height. So has that of a "list" page, whose `List` scrolls to the screen's edge. */
  body?: 'scrolling' | 'fixed' | 'list';
  margin?: keyof typeof margins;
  /** Stays at the bottom, above the keyboard; several parts stand below each other. */
  foot?: ReactNode;
  /** Floats above the content; what takes the whole screen is a `ModalLayer` instead. */
  layer?: ReactNode;
  /** Moves the content of a scrolling page. */
  ref?: Ref<PageHandle>;
  /** Stand below each other in the middle of the page, evenly spaced. */
  children?: ReactNode;
};

export type PageHandle = {
  /** Moves a part to this many points below the top; without a part, the page goes back to its beginning. */
  scrollTo: (part: View | null, below?: number) => void;
};

/** A screen's page in the theme's colours, clear of the system's bars, the notch and the keyboard. */
export function Page({ isDark = false, ...rest }: PageProps) {
  return (
    <Ground name={isDark === 'always' ? 'picture' : isDark ? 'darkPage' : 'page'}>
      <PageOnGround isDark={isDark} {...rest} />
    </Ground>
  );
}

function PageOnGround({
  isDark,
  busy: isBusy = false,
  header,
  banner,
  body = 'scrolling',
  margin = 'form',
  foot,
  layer,
  children,
  ...scrolling
}: PageProps) {
  const { ground: backgroundColor, line } = useTheme();
  const { top } = useScreenInsets();
  const bottom = useRoomBelow();
  const activeField = useRef<View>(null);
  const footHeight = useRef(0);
  const [isRefreshing, onPull] = useState(false);
  const [position] = useState(() => new Animated.Value(0));

  const navigation = useContext(NavigationContext);
  const isLong = useIsLong(isBusy && !isRefreshing);
  const leadsBack = isLong && navigation?.canGoBack() === true;
  const busy = isBusy && !isRefreshing && (!isLong || leadsBack);
  const reachesTop = Boolean(banner) || (margin === 'none' && !header);
  const below = foot ? 0 : bottom;
  const coveredBelow = body === 'list' ? below : 0;
  const state = useMemo(() => ({ busy, activeField, coveredBelow, onPull, position }), [busy, coveredBelow, position]);
  const around =
    margin === 'none'
      ? { paddingBottom: body === 'scrolling' ? below : 0 }
      : {
          ...styles.column,
          gap: normalize(12),
          paddingHorizontal: normalize(margins[margin]),
          paddingTop: normalize(header ? 8 : banner ? 12 : 20),
          paddingBottom: body === 'list' ? 0 : normalize(20) + below,
        };
  const content = (
    <>
      {banner}
      <View style={[body === 'scrolling' ? styles.growing : styles.filling, styles.content, around]}>
        {header === undefined && !reachesTop && <Logo size={56} />}
        {children}
      </View>
    </>
  );

  return (
    <View style={[styles.filling, { backgroundColor }]}>
      <MyStatusBar
        force
        isDark={Boolean(isDark)}
        onPicture={reachesTop || isDark === 'always'}
        backgroundColor={backgroundColor}
      />
      <KeyboardAvoidingView
        behavior="padding"
        accessibilityElementsHidden={busy}
        importantForAccessibility={busy ? 'no-hide-descendants' : 'auto'}
        style={styles.filling}
      >
        <PageContext.Provider value={state}>
          {!reachesTop && <View style={{ height: top }} />}
          {header && <View style={[styles.column, bar(normalize(8))]}>{header}</View>}
          <View style={styles.filling}>
            {body === 'scrolling' ? (
              <ScrollingBody {...scrolling} coveredAbove={reachesTop ? top : 0} footHeight={footHeight}>
                {content}
              </ScrollingBody>
            ) : (
              content
            )}
            {layer && <View style={[styles.layer, { top: reachesTop ? top : 0, bottom: below }]}>{layer}</View>}
          </View>
          {foot && (
            <View
              onLayout={({ nativeEvent }) => {
                footHeight.current = nativeEvent.layout.height;
              }}
              style={body === 'scrolling' && { borderTopWidth: 1, borderColor: line }}
            >
              <View
                style={[styles.column, { paddingTop: normalize(12), gap: normalize(16) }, bar(normalize(12) + bottom)]}
              >
                {foot}
              </View>
            </View>
          )}
        </PageContext.Provider>
      </KeyboardAvoidingView>
      {busy && <Cover />}
      {leadsBack && <WayOut onPress={() => navigation.goBack()} />}
    </View>
  );
}

function WayOut({ onPress }: { onPress: () => void }) {
  const translate = useTranslate();
  const { top } = useScreenInsets();
  return (
    <View style={[styles.layer, styles.aboveCover, { top }]}>
      <Ground name="picture">
        <View style={[styles.column, styles.wayOut, { minHeight: normalize(40), paddingHorizontal: normalize(20) }]}>
          <HeaderButton name={translate('back')} picture={Icons.newBack} size={15} onPress={onPress} />
        </View>
      </Ground>
    </View>
  );
}

type ScrollingBodyProps = Refreshable & {
  /** What the status bar covers of it, in points. */
  coveredAbove: number;
  footHeight: RefObject<number>;
  ref?: Ref<PageHandle>;
  children: ReactNode;
};

function ScrollingBody({ coveredAbove, footHeight, ref, children, onRefresh, refreshing }: ScrollingBodyProps) {
  const { line } = useTheme();
  const view = useRef<ScrollView>(null);
  const scrolled = useRef(0);
  const { position } = usePage();
  const opacity = position.interpolate({ inputRange: [0, 40], outputRange: [0, 1], extrapolate: 'clamp' });
  const pull = usePull({ onRefresh, refreshing });

  useImperativeHandle(ref, () => ({
    scrollTo(part, below = 0) {
      if (part === null) view.current?.scrollTo({ y: 0 });
      // The type of a scroll view leaves out what every view can do.
      const frame = view.current as unknown as View | null;
      part?.measureInWindow((_left, partTop) => {
        frame?.measureInWindow((_frameLeft, frameTop) => {
          view.current?.scrollTo({ y: scrolled.current + partTop - frameTop - coveredAbove - below });
        });
      });
    },
  }));
  useFieldAboveKeyboard((covered) => view.current?.scrollTo({ y: scrolled.current + covered }), footHeight);

  return (
    <>
      <ScrollView
        ref={view}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => {
          scrolled.current = nativeEvent.contentOffset.y;
          position.setValue(scrolled.current);
        }}
        refreshControl={onRefresh && <PullToRefresh {...pull} top={coveredAbove} />}
        // A tap on a button acts while the keyboard is up; one beside everything closes it.
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.growing}
      >
        {children}
      </ScrollView>
      <Animated.View
        style={[
          styles.upperEdge,
          // A status bar that writes white needs a dark ground once the picture at the top is gone.
          coveredAbove > 0 ? { height: coveredAbove } : { height: 1, backgroundColor: line },
          { opacity },
        ]}
      />
    </>
  );
}

/** Asks to scroll up by what the keyboard covers of the field it belongs to: an iPhone does so too early. */
function useFieldAboveKeyboard(scrollUp: (covered: number) => void, footHeight: RefObject<number>): void {
  const { activeField } = usePage();
  const makeRoom = useLasting(scrollUp);
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates: keyboard }) => {
      activeField.current?.measureInWindow((_left, top, _width, height) => {
        const covered = top + height + normalize(12) - (keyboard.screenY - footHeight.current);
        if (covered > 0) makeRoom(covered);
      });
    });
    return () => shown.remove();
  }, [activeField, footHeight, makeRoom]);
}

/** What the system's bar at the bottom covers of the page, in points; nothing while the keyboard has taken its place. */
function useRoomBelow(): number {
  const { bottom } = useScreenInsets();
  const [hasKeyboard, setHasKeyboard] = useState(false);

  useEffect(() => {
    // An iPhone tells beforehand, so that the page moves along with the keyboard; Android only afterwards.
    const moment = platform.os === 'ios' ? 'Will' : 'Did';
    const listeners = [
      Keyboard.addListener(`keyboard${moment}Show`, () => setHasKeyboard(true)),
      Keyboard.addListener(`keyboard${moment}Hide`, () => setHasKeyboard(false)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);

  return hasKeyboard ? 0 : bottom;
}

const bar = (paddingBottom: number) => ({ paddingHorizontal: normalize(20), paddingBottom });

const styles = StyleSheet.create({
  filling: { flex: 1, minHeight: 0 },
  growing: { flexGrow: 1 },
  column: { width: '100%', maxWidth: 560, alignSelf: 'center' },
  content: { alignItems: 'center' },
  layer: { position: 'absolute', left: 0, right: 0, pointerEvents: 'box-none' },
  aboveCover: { zIndex: 1000 },
  wayOut: { alignItems: 'flex-start', justifyContent: 'center' },
  upperEdge: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    backgroundColor: Colors.black,
    pointerEvents: 'none',
  },
});
