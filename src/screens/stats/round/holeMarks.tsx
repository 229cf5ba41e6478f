/*
 * Shows how a hole's tee shot and approach went as small pictures. Each is chosen from the flags
 * of the hole, with a dash when none is set, and drawn by one shared component in the text colour
 * of the theme.
 */
import { Image, type ImageSourcePropType } from 'react-native';
import type { RoundHole } from '@/store/master/records';
import { Icons, normalize, useTheme } from '@/ui';

/** Stands for what nobody has noted. */
export function Dash() {
  return <Mark picture={Icons.minus} />;
}

/** Where the tee shot ended. */
export function Drive({ hole: { fairwayLeft, fairwayCenter, fairwayRight } }: { hole: RoundHole }) {
  // Left is tested first and wins if several flags are set. The arrow turns 30 degrees
  // counterclockwise for left, clockwise for right, and not at all for the centre.
  if (fairwayLeft) return <Mark picture={Icons.directionarrow} turn="-30deg" />;
  if (fairwayRight) return <Mark picture={Icons.directionarrow} turn="30deg" />;
  return fairwayCenter ? <Mark picture={Icons.directionarrow} /> : <Dash />;
}

/** Whether the green was reached in regulation. */
export function GreenHit({ hole }: { hole: RoundHole }) {
  if (hole.approach_position_green) return <Mark picture={Icons.whitetick} />;
  // One noted direction is enough for a cross. With none, the approach was not recorded, which
  // must not count as a miss.
  const isMissed =
    hole.approach_position_left ||
    hole.approach_position_right ||
    hole.approach_position_short ||
    hole.approach_position_long;
  return isMissed ? <Mark picture={Icons.crossIcon} /> : <Dash />;
}

function Mark({ picture, turn = '0deg' }: { picture: ImageSourcePropType; turn?: string }) {
  const { text } = useTheme();
  const side = normalize(16);
  return (
    <Image
      source={picture}
      resizeMode="contain"
      tintColor={text}
      style={{ width: side, height: side, transform: [{ rotate: turn }] }}
    />
  );
}
