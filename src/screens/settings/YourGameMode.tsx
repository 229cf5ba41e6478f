import type { DimensionValue } from 'react-native';

type YourGameModeProps = {
  backgroundColor?: string;
  borderColor?: string;
  borderRightWidth?: number;
  width?: DimensionValue;
  /** The heading speaks of the golfer's experience, not of the map. */
  headingTxt?: boolean;
};

/** Has the golfer choose how the pictures of courses look. */
export function YourGameMode(_: YourGameModeProps) {
  return null;
}
