/*
 * Checks the scaling and rounding of sizes against a mocked window and density.
 */
import { Dimensions, PixelRatio } from 'react-native';
import { normalize } from '@/ui/look/normalize';

// At 360 wide, 10 scales to 11.25: density 2 snaps that to 11.5, so 12; density 3 to 11.33, so 11.
test.each([
  // Window width, device pixels a point, size, points
  [375, 3, 16, 19],
  [375, 3, 0.5, 1],
  [375, 3, 1.5, 2],
  [375, 3, -19, -22],
  [360, 2, 10, 12],
  [360, 3, 10, 11],
  [360, 2, 0.2, 0],
  [550, 2, 16, 28],
  [551, 2, 16, 19],
  [768, 2, 16, 19],
])('in a window %s wide at density %s, %s is %s points', (width, density, size, expected) => {
  const window = { width, height: 800, scale: density, fontScale: 1 };
  jest.spyOn(Dimensions, 'get').mockReturnValue(window);
  jest.spyOn(PixelRatio, 'get').mockReturnValue(density);
  expect(normalize(size)).toBe(expected);
});
