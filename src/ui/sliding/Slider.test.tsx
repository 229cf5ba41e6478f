/*
 * Renders the slider in a store, feeds it scroll events by hand, and checks which pages it reports
 * and when its dots appear.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions } from 'react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { Slider } from '@/ui/sliding/Slider';
import { Text } from '@/ui/text/Text';

function show(data: string[], currnetIndex = jest.fn()) {
  render(
    <Provider store={createStore()}>
      <Slider
        data={data}
        scroll={90}
        pagination
        paginationShow
        currnetIndex={currnetIndex}
        renderItem={(name) => <Text>{name}</Text>}
      />
    </Provider>,
  );
  return currnetIndex;
}

test('the page that covers enough of the frame becomes the current one', () => {
  const currnetIndex = show(['Driver', 'Iron', 'Putter']);
  const { width } = Dimensions.get('window');
  // With `scroll` at 90 a page must cover 0.9 of the frame. At 0.89 page 1 falls short, at 0.91 it
  // counts; at 1.5 neither neighbour covers enough, and at 1.95 page 2 does.
  for (const pages of [0.05, 0.5, 0.89, 0.91, 1.05, 1.5, 1.95, 2]) {
    const contentOffset = { x: pages * width, y: 0 };
    const sizes = { contentSize: { width: 3 * width, height: 120 }, layoutMeasurement: { width, height: 120 } };
    fireEvent.scroll(screen.getByText('Driver'), { nativeEvent: { contentOffset, ...sizes } });
  }
  // Page 0 is current from the start and repeats aren't reported, so eight events give two calls.
  expect(currnetIndex.mock.calls).toEqual([[1], [2]]);
  expect(screen.getByRole('tab', { selected: true })).toBe(screen.getByRole('tab', { name: '3 / 3' }));
});

test.each([[[]], [['Driver']]])('%j needs no dots', (data) => {
  show(data);
  expect(screen.queryAllByRole('tab')).toEqual([]);
});
