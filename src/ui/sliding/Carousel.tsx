import { type ReactNode, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import {
  Animated,
  Easing,
  PanResponder,
  type PanResponderGestureState,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { Colors } from '@/ui/look/Colors';
import { PageDots } from '@/ui/sliding/PageDots';

/** How long a slide rests before the next one comes, and how long the change takes, in milliseconds. */
const REST = 3000;
const CHANGE = 400;
/** A swipe that ends faster than this, in points a millisecond, turns the slide however short it was. */
const FLICK = 0.3;

type CarouselProps = {
  slides: ReactNode[];
  /** Of the box that the slides fill; the dots stand below it. */
  style?: StyleProp<ViewStyle>;
};

/** Slides as wide as the window, which follow each other in a circle: by themselves, by swiping and by the dots. */
export function Carousel({ slides, style }: CarouselProps) {
  const count = slides.length;
  const { width } = useWindowDimensions();
  // Counted in slides, on and on: after the last slide comes position `count`, which is the first one again.
  const [position] = useState(() => new Animated.Value(0));
  const target = useRef(0);
  const [active, setActive] = useState(0);
  const [resting, setResting] = useState(true);

  const moveTo = useCallback(
    (next: number) => {
      target.current = next;
      setResting(false);
      const easing = Easing.out(Easing.cubic);
      Animated.timing(position, { toValue: next, duration: CHANGE, easing, useNativeDriver: false }).start(
        ({ finished }) => {
          if (!finished) return;
          setActive(modulo(next, count));
          setResting(true);
        },
      );
    },
    [position, count],
  );

  useEffect(() => {
    if (!resting || count < 2) return;
    const timer = setTimeout(() => moveTo(target.current + 1), REST);
    return () => clearTimeout(timer);
  }, [resting, count, moveTo]);

  useEffect(() => () => position.stopAnimation(), [position]);

  const swipe = useMemo(() => {
    let start = 0;
    const settle = (_: unknown, { dx, vx }: PanResponderGestureState) => {
      const reached = start - dx / width;
      const turn = vx < 0 ? Math.ceil : Math.floor;
      moveTo(Math.abs(vx) > FLICK ? turn(reached) : Math.round(reached));
    };
    return PanResponder.create({
      onStartShouldSetPanResponder: () => count > 1,
      onPanResponderGrant: () => {
        setResting(false);
        position.stopAnimation((value) => {
          start = value;
        });
      },
      onPanResponderMove: (_, { dx }) => position.setValue(start - dx / width),
      onPanResponderRelease: settle,
      onPanResponderTerminate: settle,
    });
  }, [position, width, count, moveTo]);

  /** How far right of the window a slide stands, in points: one width to the left at most, the others follow. */
  const offset = (index: number) =>
    count === 1
      ? 0
      : Animated.multiply(Animated.subtract(Animated.modulo(Animated.subtract(index + 1, position), count), 1), width);

  return (
    <>
      <View style={[styles.window, style]} {...swipe.panHandlers}>
        {slides.map((slide, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a slide is known by its place.
          <Animated.View key={index} style={[StyleSheet.absoluteFill, { transform: [{ translateX: offset(index) }] }]}>
            {slide}
          </Animated.View>
        ))}
      </View>
      <PageDots
        count={count}
        current={active}
        onPress={(index) => moveTo(target.current - modulo(target.current, count) + index)}
        gap={20}
        style={styles.dots}
        dotStyle={(isCurrent) => [styles.dot, { opacity: isCurrent ? 1 : 0.2 }]}
      />
    </>
  );
}

/** The remainder that is never negative. */
function modulo(value: number, count: number): number {
  return ((value % count) + count) % count;
}

const styles = StyleSheet.create({
  window: { overflow: 'hidden', userSelect: 'none' },
  dots: { paddingVertical: 10 },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: Colors.white },
});
