/*
 * Tables of cases for two helpers of the diagrams: the filter for a row's largest shares, and the
 * choice of an end from two coordinates.
 */
import { largestOf, type Share } from '@/ui/golf/diagrams/diagramParts';
import { triangleAt } from '@/ui/golf/diagrams/GreenDiagram';

// 33.4, 33.3 and 33 must tie, so an exact comparison fails here.
test.each<[Share[], Share[]]>([
  [['9', '39', '13'], ['39']],
  [
    [50, '50', 0],
    [50, '50'],
  ],
  [[1, 0, 0], [1]],
  [
    [33.4, 33.3, 33],
    [33.4, 33.3, 33],
  ],
  [[0, null, undefined, '', '0'], []],
])('of the shares %j the largest are %j', (shares, largest) => {
  expect(shares.filter(largestOf(shares))).toEqual(largest);
});

test.each([
  ['missLong', 0.5, 0.1],
  ['missLong', 0.2, 0.1],
  ['missLeft', 0.1, 0.2],
  ['missLeft', 0.1, 0.8],
  ['missRight', 0.9, 0.2],
  ['missShort', 0.8, 0.9],
])('%s is at %d, %d', (end, x, y) => expect(triangleAt(x, y)).toBe(end));
