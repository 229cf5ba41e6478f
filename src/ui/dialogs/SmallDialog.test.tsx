/*
 * Checks which ways of closing reach the caller of `SmallDialog`, and that a busy dialog ignores
 * its buttons.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { Provider } from 'react-redux';
import { createStore } from '@/store';
import { MainButton } from '@/ui/buttons/PageButtons';
import { SmallDialog } from '@/ui/dialogs/SmallDialog';

test.each([
  ['by all three', {}, ['tap', 'back', 'cross']],
  ['not by a tap beside it', { isClosedByTap: false }, ['back', 'cross']],
  ['not by the back button', { isClosedByBack: false }, ['tap', 'cross']],
])('a dialog closes %s', (_, props, closing) => {
  const closed: string[] = [];
  // Names the way being tried, so that `onClose` records which one got through.
  let way = '';
  render(
    <Provider store={createStore()}>
      <SmallDialog visible hasCross onClose={() => closed.push(way)} {...props} />
    </Provider>,
  );
  const ways = {
    tap: () => fireEvent.press(screen.getByRole('button', { name: 'dismiss' })),
    back: () => fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose'),
    cross: () => fireEvent.press(screen.getByRole('button', { name: 'CLOSE' })),
  };
  // `visible` stays true throughout, so one dialog can be tried in all three ways, in the order
  // the expected lists follow.
  for (const [name, close] of Object.entries(ways)) {
    way = name;
    close();
  }
  expect(closed).toEqual(closing);
});

test('while its request runs, its buttons take no presses', () => {
  const onPress = jest.fn();
  const dialog = (busy: boolean) => (
    <Provider store={createStore()}>
      <SmallDialog visible busy={busy}>
        <MainButton name="Join" onPress={onPress} />
      </SmallDialog>
    </Provider>
  );
  const { rerender } = render(dialog(true));
  fireEvent.press(screen.getByRole('button', { name: 'JOIN' }));
  expect(onPress).not.toHaveBeenCalled();
  rerender(dialog(false));
  fireEvent.press(screen.getByRole('button', { name: 'JOIN' }));
  // Exactly one call shows that the press made while busy was dropped, not kept for later.
  expect(onPress).toHaveBeenCalledTimes(1);
});
