import { Dimensions, PixelRatio } from 'react-native';

/** Layouts are drawn for a phone this wide. */
const DESIGN_WIDTH = 320;
const WIDEST_PHONE = 550;
const TABLET_SCALE = 1.2;

/** A size of the design in whole points of the window as it is now. */
export function normalize(size: number): number {
  const { width } = Dimensions.get('window');
  const scaled = size * (width > WIDEST_PHONE ? TABLET_SCALE : width / DESIGN_WIDTH);
  return Math.round(PixelRatio.roundToNearestPixel(scaled));
}

const startWindow = Dimensions.get('window');

/** Scales by the window's width at start, against a window 380 wide. */
export function horizontalScale(size: number): number {
  return (size * startWindow.width) / 380;
}

/** Scales by the window's height at start, against a window 735 high. */
export function verticalScale(size: number): number {
  return (size * startWindow.height) / 735;
}
