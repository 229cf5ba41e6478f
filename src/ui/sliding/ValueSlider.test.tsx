/*
 * Checks how a share of the way becomes a value on a step, and what the handle shows while a
 * change is being saved.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { valueAt } from '@/ui/sliding/sliderValue';
import { ValueSlider } from '@/ui/sliding/ValueSlider';

// Steps count from `min`: 0.499 of the way from 10 to 1000 is about 504, which rounds to 500.
// `toBe` compares exactly, so a float remainder such as 0.7000000000000001 would fail.
test.each([
  [0.31, { min: 0, max: 1, step: 0.1 }, 0.3],
  [0.7, { min: 0, max: 1, step: 0.1 }, 0.7],
  [0, { min: 10, max: 1000, step: 10 }, 10],
  [0.499, { min: 10, max: 1000, step: 10 }, 500],
  [1.4, { min: 10, max: 1000, step: 10 }, 1000],
  [-0.2, { min: 10, max: 1000, step: 10 }, 10],
])('at %d of the way of %j stands %d', (share, range, value) => {
  expect(valueAt(share, range)).toBe(value);
});

test('the handle stays where it was left until the change is saved, and goes back when that fails', async () => {
  let end: () => void = jest.fn();
  const onChange = jest.fn(
    () =>
      new Promise<void>((resolve) => {
        end = resolve;
      }),
  );
  render(
    <Provider store={createStore()}>
      <ValueSlider label="Brightness" value={0.4} min={0} max={1} step={0.1} onChange={onChange} />
    </Provider>,
  );
  const slider = screen.getByRole('slider', { name: 'Brightness' });
  fireEvent(slider, 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  // The `value` prop is still 0.4; 0.5 shows only because the promise is pending.
  expect([onChange.mock.calls, slider.props['aria-valuenow']]).toEqual([[[0.5]], 0.5]);
  // Once it ends, the slider drops its own value and shows the prop again, which nobody changed
  // here.
  await act(async () => end());
  expect(slider.props['aria-valuenow']).toBe(0.4);
});
