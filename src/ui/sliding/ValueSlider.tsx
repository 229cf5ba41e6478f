import { useRef, useState } from 'react';
import { PanResponder, StyleSheet, View, type ViewStyle } from 'react-native';
import { useLasting } from '@/core/useLasting';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { adjustable } from '@/ui/sliding/adjustable';
import { shareOf, valueAt } from '@/ui/sliding/sliderValue';
import { Text } from '@/ui/text/Text';

type ValueSliderProps = {
  /** What is set, for screen readers. */
  label: string;
  value: number;
  min: number;
  max: number;
  step: number;
  /** Called when the golfer lets go. Until a promise that it gives has ended, the handle stays where it was left. */
  onChange: (value: number) => unknown;
  /** Called at every step on the way. */
  onMove?: (value: number) => void;
  /** Writes the value above the handle; without it none shows. */
  textOf?: (value: number) => string;
  /** Drawn 320 wide. */
  handleWidth?: number;
};

/** A handle to push along a line. */
export function ValueSlider({
  label,
  value,
  min,
  max,
  step,
  onChange,
  onMove,
  textOf,
  handleWidth = 24,
}: ValueSliderProps) {
  const { text: color, frame, accent, onAccent } = useTheme();
  const range = { min, max, step };
  const [width, setWidth] = useState(0);
  /** None while the handle stands at the caller's value. */
  const [moved, setMoved] = useState<number | null>(null);
  const shown = moved ?? value;
  const share = shareOf(shown, range);
  const handle = normalize(handleWidth);
  const way = Math.max(1, width - handle);

  function move(next: number) {
    if (next === shown) return;
    setMoved(next);
    onMove?.(next);
  }
  async function letGo(next: number) {
    try {
      if (next !== value) await onChange(next);
    } finally {
      setMoved(null);
    }
  }

  // A drag outlasts redraws, so that its handlers are made once.
  /** Where it began, as a share of the way. */
  const start = useRef(0);
  const begin = useLasting((x: number) => {
    const besideHandle = x - share * way;
    start.current = besideHandle >= 0 && besideHandle <= handle ? share : (x - handle / 2) / way;
  });
  const follow = useLasting((dx: number) => {
    const reached = valueAt(start.current + dx / way, range);
    move(reached);
    return reached;
  });
  const end = useLasting(letGo);
  const [drag] = useState(() =>
    PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      // A page that begins to scroll takes the finger.
      onShouldBlockNativeResponder: () => false,
      onPanResponderGrant: ({ nativeEvent }) => begin(nativeEvent.locationX),
      onPanResponderMove: (_, { dx }) => follow(dx),
      onPanResponderRelease: (_, { dx }) => end(follow(dx)),
      onPanResponderTerminationRequest: (_, { dx, dy }) => Math.abs(dy) > Math.abs(dx),
      onPanResponderTerminate: () => setMoved(null),
    }),
  );

  function stepBy(steps: number) {
    const next = valueAt(shareOf(shown + steps * step, range), range);
    move(next);
    letGo(next);
  }

  const thickness = normalize(4);
  const line = { height: thickness, borderRadius: thickness / 2 };
  return (
    <View style={[styles.slider, textOf && { paddingTop: normalize(24) }]}>
      <View
        {...drag.panHandlers}
        {...adjustable({ label, text: textOf?.(shown) ?? String(shown), now: shown, min, max, onStep: stepBy })}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        style={[styles.track, { height: Math.max(44, normalize(42)) }]}
      >
        <View style={[styles.line, line, { backgroundColor: frame }]} />
        <View style={[styles.line, line, { backgroundColor: accent, width: share * way + handle / 2 }]} />
        <View
          style={[
            styles.handle,
            { left: share * way, width: handle, height: normalize(24), borderRadius: normalize(12) },
            { backgroundColor: accent, borderColor: onAccent, borderWidth: moved === null ? 2 : 4 },
          ]}
        >
          {textOf && (
            <Text
              style={[
                styles.text,
                { color, bottom: normalize(26), fontSize: normalize(20), lineHeight: normalize(24) },
              ]}
            >
              {textOf(shown)}
            </Text>
          )}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  slider: { width: '100%' },
  track: {
    justifyContent: 'center',
    userSelect: 'none',
    pointerEvents: 'box-only',
    // In a browser, the finger moves the handle across and the page up and down.
    touchAction: 'pan-y',
  } as ViewStyle,
  line: { position: 'absolute', left: 0, right: 0 },
  handle: { position: 'absolute', alignItems: 'center' },
  text: { position: 'absolute', width: 120, fontFamily: Fonts.RobotoBold, textAlign: 'center' },
});
