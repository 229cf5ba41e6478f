/*
 * Renders a score inside a store provider and reads the flattened styles of its views to tell how
 * many outlines show and in what shape. The last test calls the flag lookup directly, without
 * rendering anything.
 */
import { render, screen } from '@testing-library/react-native';
import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { holeResult, ScoreMark } from '@/ui/golf/ScoreMark';

/** How many outlines show, and whether they are round. */
function look() {
  const outlines = screen.UNSAFE_getAllByType(View).map(({ props }) => StyleSheet.flatten(props.style));
  // An outline that isn't drawn keeps its transparent border, so colour alone tells them apart.
  // With none drawn the list is empty, some() gives false and the answer reads "0 square".
  const drawn = outlines.filter(({ borderColor }) => borderColor !== 'transparent');
  return `${drawn.length} ${drawn.some(({ borderRadius }) => borderRadius) ? 'round' : 'square'}`;
}

// The ace flag gives two circles on par 3 but nothing on par 4, and a flag of 0 counts as not set.
test.each([
  ['2 round', { user_ace: 1 }, 3],
  ['0 square', { user_ace: 1 }, 4],
  ['2 round', { user_eagle: true }, 4],
  ['1 round', { user_birdie: 1 }, 4],
  ['0 square', { user_par: 1 }, 4],
  ['0 square', { user_albatross: 1 }, 5],
  ['1 square', { user_bogey: 1 }, 4],
  ['2 square', { user_double_bogey: 1 }, 4],
  ['2 square', { user_over: 1 }, 4],
  ['0 square', { user_birdie: 0 }, 4],
])('%s outlines for %j on a par %d', (expected, flags, par) => {
  render(
    <Provider store={createStore()}>
      <ScoreMark score={4} result={holeResult(flags)} par={par} />
    </Provider>,
  );
  expect(look()).toBe(expected);
});

test('scores before and after handicap strokes have flags of their own', () => {
  const hole = { user_bogey: 1, net_user_par: true };
  expect([holeResult(hole), holeResult(hole, 'net_user_')]).toEqual(['bogey', 'par']);
});
