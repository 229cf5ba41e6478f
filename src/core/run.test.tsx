/*
 * Checks through a small component that a changed run value redraws its reader, and that a restart
 * brings back the initial values.
 */
import { act, render, screen } from '@testing-library/react-native';
import { run, useRunValue } from '@/core/run';
import { Text } from '@/ui';

let drawn = 0;

function Title() {
  drawn++;
  return <Text>{useRunValue('serverError')?.title1 ?? 'none'}</Text>;
}

test('who reads a value of the run redraws when it changes, and a new run begins with none', () => {
  render(<Title />);
  act(() => run.set('theme', 'light'));
  // `useRunValue` still reads null for `serverError`, so React skips the redraw.
  expect(drawn).toBe(1);
  act(() => run.set('serverError', { title1: 'Server', title2: 'Error', message: '' }));
  screen.getByText('Server');
  act(() => run.restart());
  screen.getByText('none');
  expect(run.get('theme')).toBeNull();
});
