/*
 * Draws three equal regions in a row, each with an arrow, a name and, unless it is a choice, its
 * percentage. The shares are compared once, and that result decides each region's fill, its
 * arrow's colour and the lines between regions. Given a callback, the same regions become radio
 * buttons, and the caller marks the chosen side by giving it the largest share.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Diagram, largestOf, Region, type Share, useDiagramColors } from '@/ui/golf/diagrams/diagramParts';
import { Colors } from '@/ui/look/Colors';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';

/**
 * In order from left to right. One arrow picture serves all three, turned by the angle given here.
 */
const sides = [
  { side: 'left', phrase: 'left', turn: '-45deg' },
  { side: 'center', phrase: 'fairway', turn: '0deg' },
  { side: 'right', phrase: 'right', turn: '45deg' },
] as const;

/**
 * Derived from the table, so a new row there also adds a prop for its share and a value the
 * callback can get.
 */
export type FairwaySide = (typeof sides)[number]['side'];

type FairwayDiagramProps = {
  heading?: string;
  /** Makes it a choice, in which the largest is the chosen one. */
  onChoose?: (side: FairwaySide) => void;
} & { [Side in FairwaySide]?: Share };

/** Where tee shots ended: left of the fairway, on it or right of it. The largest share is filled. */
export function FairwayDiagram({ heading, onChoose, ...shares }: FairwayDiagramProps) {
  const { region, onRegion, largest, onLargest, line, frame } = useDiagramColors();
  // Ties fill more than one region: shares of 40, 40 and 20 fill left and center. Without any
  // shots nothing is filled.
  const isLargest = largestOf(sides.map(({ side }) => shares[side]));
  // Where the fairway alone is filled, its colour goes up to the neighbour.
  const edge = (side: FairwaySide) =>
    isLargest(shares.center) && !isLargest(shares[side]) ? Colors.transparent : line;
  // Only the center region carries these, and they serve as both dividing lines. With shares of
  // 20, 60 and 20 both turn transparent and the center's fill shows through them; with 50, 50 and
  // 0 the left line stays, to part two filled regions.
  const edges = {
    borderLeftWidth: normalize(1.5),
    borderRightWidth: normalize(1.5),
    borderLeftColor: edge('left'),
    borderRightColor: edge('right'),
  };
  const arrow = normalize(20);
  return (
    <Diagram heading={heading} isChoice={onChoose !== undefined}>
      <View style={[styles.row, frame, { backgroundColor: region }]}>
        {sides.map(({ side, phrase, turn }) => {
          const isFilled = isLargest(shares[side]);
          return (
            <Region
              key={side}
              phrase={phrase}
              share={shares[side]}
              isLargest={isFilled}
              onPress={onChoose && (() => onChoose(side))}
              picture={
                <Image
                  source={Icons.directionarrow}
                  resizeMode="contain"
                  tintColor={isFilled ? onLargest : onRegion}
                  style={{ width: arrow, height: arrow, transform: [{ rotate: turn }] }}
                />
              }
              style={[
                styles.cell,
                { gap: normalize(4), minHeight: normalize(84) },
                side === 'center' && edges,
                isFilled && { backgroundColor: largest },
              ]}
            />
          );
        })}
      </View>
    </Diagram>
  );
}

/**
 * Hiding the overflow clips the outer regions' fill to the frame's rounded corners.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', overflow: 'hidden' },
  cell: { flex: 1 },
});
