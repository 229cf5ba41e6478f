import { useEffect, useMemo, useRef, useState } from 'react';
import { ActivityIndicator, Animated, PanResponder, StyleSheet, View, type ViewStyle } from 'react-native';
import { useLasting } from '@/core/useLasting';
import { useTranslate } from '@/i18n/Localization';
import type { PullToRefreshProps } from '@/ui/lists/pulling';
import { useTheme } from '@/ui/look/theme';

/** In points: the disc, its way from above the frame to where it turns, and the pull that brings it there. */
const DISC = 40;
const WAY = DISC + 16;
const LONG_PULL = 100;

/** A disc that comes down with the pull: a browser has no indicator of its own. */
export function PullToRefresh({ refreshing, onRefresh, top = 0, style, children }: PullToRefreshProps) {
  const { accent, onAccent } = useTheme();
  const hanging = WAY + top;
  const translate = useTranslate();
  const frame = useRef<View>(null);
  const [down] = useState(() => new Animated.Value(0));
  const load = useLasting(onRefresh);

  useEffect(() => rest(down, refreshing ? hanging : 0), [down, refreshing, hanging]);

  const pull = useMemo(() => {
    const follow = (dy: number) => Math.max(0, Math.min(1, dy / LONG_PULL)) * hanging;
    return PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) =>
        !refreshing && dy > 8 && dy > 2 * Math.abs(dx) && isAtTop(frame.current),
      onPanResponderMove: (_, { dy }) => down.setValue(follow(dy)),
      onPanResponderRelease: (_, { dy }) => {
        rest(down, 0);
        if (dy >= LONG_PULL) load();
      },
      onPanResponderTerminate: () => rest(down, 0),
    });
  }, [down, refreshing, hanging, load]);

  return (
    <View ref={frame} {...pull.panHandlers} style={[style, styles.frame]}>
      {children}
      <Animated.View
        aria-hidden={!refreshing}
        style={[styles.disc, { backgroundColor: accent, transform: [{ translateY: down }] }]}
      >
        <ActivityIndicator
          aria-label={translate('loading')}
          color={onAccent}
          animating={refreshing}
          hidesWhenStopped={false}
        />
      </Animated.View>
    </View>
  );
}

function rest(down: Animated.Value, toValue: number): void {
  Animated.timing(down, { toValue, duration: 200, useNativeDriver: false }).start();
}

function isAtTop(frame: View | null): boolean {
  const scrollView = (frame as unknown as HTMLElement | null)?.firstElementChild;
  return (scrollView?.scrollTop ?? 0) <= 0;
}

const styles = StyleSheet.create({
  // The browser's own pull would load the whole page anew, and a mouse would select texts instead of pulling.
  frame: { overflow: 'hidden', overscrollBehavior: 'contain', userSelect: 'none' } as ViewStyle,
  disc: {
    position: 'absolute',
    top: -DISC,
    alignSelf: 'center',
    width: DISC,
    height: DISC,
    borderRadius: DISC / 2,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
