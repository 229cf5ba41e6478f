import { useRef, useState } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import type { Phrase } from '@/i18n/Localization';
import { Diagram, largestOf, Region, type Share, useDiagramColors } from '@/ui/golf/diagrams/diagramParts';
import { normalize } from '@/ui/look/normalize';

export type ApproachEnd = 'green' | 'missLong' | 'missShort' | 'missLeft' | 'missRight';

type GreenDiagramProps = {
  heading?: string;
  /** Makes it a choice, in which the largest is the chosen one. */
  onChoose?: (end: ApproachEnd) => void;
} & { [End in ApproachEnd]?: Share };

/** Where approach shots ended: on the green or beyond it, short, left or right. The largest share is filled. */
export function GreenDiagram({ heading, onChoose, ...shares }: GreenDiagramProps) {
  const { region, largest, line, frame } = useDiagramColors();
  const window = useWindowDimensions();
  const [width, setWidth] = useState(evenPoints(window.width - normalize(40)));
  const height = evenPoints(normalize(180));
  const isLargest = largestOf([shares.green, shares.missLong, shares.missShort, shares.missLeft, shares.missRight]);
  const fill = (end: ApproachEnd) => (isLargest(shares[end]) ? largest : region);

  const part = (end: ApproachEnd, phrase: Phrase, style: StyleProp<ViewStyle>) => (
    <Region
      isShareFirst
      phrase={phrase}
      share={shares[end]}
      isLargest={isLargest(shares[end])}
      onPress={onChoose && (() => onChoose(end))}
      style={[styles.part, style]}
    />
  );
  return (
    <Diagram heading={heading} isChoice={onChoose !== undefined}>
      <View style={[styles.box, frame]}>
        <View
          onLayout={({ nativeEvent }) => setWidth(evenPoints(nativeEvent.layout.width) || width)}
          style={{ height }}
        >
          <Triangles width={width} height={height} fill={fill} line={line} />
          {onChoose && <TriangleTouches width={width} height={height} onPress={onChoose} />}
          {part('missLong', 'miss long', styles.top)}
          {part('missLeft', 'miss left', styles.left)}
          {part('green', 'green', [
            styles.green,
            { borderColor: line, borderRadius: normalize(10), backgroundColor: fill('green') },
          ])}
          {part('missRight', 'miss right', styles.right)}
          {part('missShort', 'miss short', styles.bottom)}
        </View>
      </View>
    </Diagram>
  );
}

/** Rounded up, so that half of it is a whole number too. */
const evenPoints = (points: number) => 2 * Math.ceil(points / 2);

type TrianglesProps = { width: number; height: number; fill: (end: ApproachEnd) => string; line: string };

/** The box cut along its diagonals: the borders of a view without any room of its own are four such triangles. */
function Triangles({ width, height, fill, line }: TrianglesProps) {
  const borders = {
    borderTopWidth: height / 2,
    borderBottomWidth: height / 2,
    borderLeftWidth: width / 2,
    borderRightWidth: width / 2,
    borderTopColor: fill('missLong'),
    borderBottomColor: fill('missShort'),
    borderLeftColor: fill('missLeft'),
    borderRightColor: fill('missRight'),
  };
  const length = Math.hypot(width, height);
  const slope = Math.atan2(height, width);
  const diagonal = { width: length, left: (width - length) / 2, top: (height - LINE) / 2, backgroundColor: line };
  return (
    <>
      <View style={[styles.triangles, borders]} />
      {[slope, -slope].map((turn) => (
        <View key={turn} style={[styles.line, diagonal, { transform: [{ rotate: `${turn}rad` }] }]} />
      ))}
    </>
  );
}

type TriangleTouchesProps = { width: number; height: number; onPress: (end: ApproachEnd) => void };

/** Takes the presses beside the names, which are buttons of their own. */
function TriangleTouches({ width, height, onPress }: TriangleTouchesProps) {
  const touched = useRef<ApproachEnd>('missLong');
  const touch = ({ nativeEvent: { locationX, locationY } }: GestureResponderEvent) => {
    touched.current = triangleAt(locationX / width, locationY / height);
  };
  return (
    <Pressable
      aria-hidden
      accessible={false}
      tabIndex={-1}
      onPressIn={touch}
      onPress={() => onPress(touched.current)}
      style={StyleSheet.absoluteFill}
    />
  );
}

/** The triangle at a place, which is given in parts of the width and of the height. */
export function triangleAt(x: number, y: number): ApproachEnd {
  const isAboveFalling = x > y;
  const isBelowRising = x + y > 1;
  if (isAboveFalling) return isBelowRising ? 'missRight' : 'missLong';
  return isBelowRising ? 'missShort' : 'missLeft';
}

/** How thick the lines between the regions are, in points. */
const LINE = 1.5;

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  triangles: { position: 'absolute', width: 0, height: 0 },
  line: { position: 'absolute', height: LINE },
  part: { position: 'absolute' },
  top: { top: 0, height: '33%', alignSelf: 'center' },
  bottom: { bottom: 0, height: '33%', alignSelf: 'center' },
  left: { left: 0, width: '33%', top: '33%', height: '34%' },
  right: { right: 0, width: '33%', top: '33%', height: '34%' },
  green: { left: '33%', width: '34%', top: '33%', height: '34%', borderWidth: LINE },
});
