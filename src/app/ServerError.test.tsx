/*
 * Renders the page with fixed texts and checks what a reader or screen reader finds on it.
 */
import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { ServerError } from '@/app/ServerError';
import { createStore } from '@/store';

test('the page shows the titles in capitals and the message as it came, and offers nothing to press', () => {
  const message = 'Server is under maintenance.\nPlease try after sometime.';
  render(
    <Provider store={createStore()}>
      <ServerError title1="Server" title2="Error" message={message} />
    </Provider>,
  );
  // Comparing the whole list also proves there is no third heading; the query ignores the spaces
  // around the titles.
  expect(screen.getAllByRole('heading')).toEqual([screen.getByText('SERVER'), screen.getByText('ERROR')]);
  screen.getByText(message);
  expect(screen.queryByRole('button')).toBeNull();
});
