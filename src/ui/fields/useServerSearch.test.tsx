/*
 * A small search field is typed into while fake timers stand in for the golfer's pauses. The tests
 * follow when a text is asked for, when it is dropped and how it waits behind an unfinished
 * question.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { SearchField } from '@/ui/fields/SearchField';
import { useServerSearch } from '@/ui/fields/useServerSearch';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

type Ask = (text: string) => unknown;

function Search({ ask }: { ask: Ask }) {
  // "hero" is just long enough to be asked for, "her" is not.
  const { field } = useServerSearch({ leastLength: 4, ask });
  return <SearchField {...field} placeholder="Course" />;
}

const drawSearch = (ask: Ask) =>
  render(
    <Provider store={createStore()}>
      <Search ask={ask} />
    </Provider>,
  );

const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Course'), text);
/**
 * The asynchronous advance also lets promises settle, which the next question depends on.
 */
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

test('the server is asked once, for the last text, when the golfer has stopped typing', async () => {
  const ask = jest.fn();
  drawSearch(ask);
  type('hero');
  await pass(1499);
  // Typing again starts the pause anew: 2998 milliseconds have passed in all before the check, but
  // only 1499 since the last text.
  type(' heron ');
  await pass(1499);
  expect(ask).not.toHaveBeenCalled();
  await pass(1);
  expect(ask.mock.calls).toEqual([['heron']]);
});

test.each([
  ['shortened', () => type('her')],
  ['too short without its blanks', () => type(' her ')],
  ['emptied by the mark', () => fireEvent.press(screen.getByRole('button', { name: 'Clear All' }))],
  ['left', () => screen.unmount()],
])('a text that is %s is never asked for', async (_, change) => {
  const ask = jest.fn();
  drawSearch(ask);
  // Long enough to start the pause, so each change has something to cancel.
  type('heron');
  change();
  await pass(5000);
  expect(ask).not.toHaveBeenCalled();
});

test('while an answer is awaited, only the latest text waits for its turn', async () => {
  const answers: (() => void)[] = [];
  // Keeps each promise open until the test resolves it.
  const ask = jest.fn(() => new Promise<void>((resolve) => answers.push(resolve)));
  drawSearch(ask);
  type('heron');
  await pass(1500);
  type('heron b');
  type('heron be');
  await pass(5000);
  expect(ask.mock.calls).toEqual([['heron']]);

  // The waiting text gets a whole pause of its own, counted from the end of the answer.
  answers[0]?.();
  await pass(1499);
  expect(ask).toHaveBeenCalledTimes(1);
  await pass(1);
  expect(ask.mock.calls).toEqual([['heron'], ['heron be']]);
});
