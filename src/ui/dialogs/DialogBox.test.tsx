/*
 * Checks which buttons the dialogs show, which callback each way of closing reaches, and in which
 * layer things appear. Layers are found as React Native's Modal, whose requestClose event stands
 * for the back button. The dialogs are opened and closed by their visible prop, so several tests
 * render again with other props and compare what is left.
 */
import { phone } from '@sandbox/phone';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ComponentProps, PropsWithChildren } from 'react';
import { Modal } from 'react-native';
import { Provider } from 'react-redux';
import { showErrorAlert } from '@/core/ToastMessage';
import { createStore } from '@/store';
import { ConfirmBox } from '@/ui/dialogs/ConfirmBox';
import { DialogBox } from '@/ui/dialogs/DialogBox';
import { ModalLayer } from '@/ui/dialogs/ModalLayer';
import { ToastLayer } from '@/ui/dialogs/ToastLayer';
import { Text } from '@/ui/text/Text';

const store = createStore();
/**
 * Given as a wrapper and not around the element, so that a later rerender stays inside the store
 * too.
 */
const inStore = { wrapper: ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider> };

/**
 * The props come last, so a test can replace visible and title as well.
 */
function show(props: ComponentProps<typeof DialogBox>) {
  render(<DialogBox visible title="End the round?" {...props} />, inStore);
}

/**
 * The names in the order of the tree. "dismiss" is the area beside the card and not one of the
 * dialog's buttons, so it is left out.
 */
const buttons = () =>
  screen
    .getAllByRole('button')
    .map((button) => button.props.accessibilityLabel ?? button.props['aria-label'])
    .filter((label) => label !== 'dismiss');

// Side by side, a missing second text still leaves a second button, with an empty name.
test.each([
  ['stacked, one button', { button1Text: 'OK' }, ['OK']],
  ['stacked, two buttons', { button1Text: 'END', button2Text: 'PLAY ON' }, ['END', 'PLAY ON']],
  ['side by side, always two', { type: 'h', button1Text: 'OK' }, ['OK', '']],
  ['with a close button', { close: true, button1Text: 'OK' }, ['OK', 'CLOSE']],
])('a dialog %s', (_, props, labels) => {
  show(props);
  expect(buttons()).toEqual(labels);
});

test('a dialog reports the close button, the back button and a tap beside it, and its own buttons apart', () => {
  const onNoPress = jest.fn();
  const button1Press = jest.fn();
  show({ close: true, button1Text: 'OK', button1Press, onNoPress });
  fireEvent.press(screen.getByRole('button', { name: 'CLOSE' }));
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  fireEvent.press(screen.getByRole('button', { name: 'dismiss' }));
  // One call for each of the three ways out, counted before the dialog's own button is pressed.
  expect(onNoPress).toHaveBeenCalledTimes(3);
  expect(button1Press).not.toHaveBeenCalled();
  fireEvent.press(screen.getByRole('button', { name: 'OK' }));
  expect(button1Press).toHaveBeenCalledTimes(1);
});

test('a dialog that closes takes no second answer, moves out and is gone', async () => {
  const onYesPress = jest.fn();
  const onNoPress = jest.fn();
  const question = (visible: boolean) => (
    <ConfirmBox visible={visible} title="Sign out" onYesPress={onYesPress} onNoPress={onNoPress} />
  );
  render(question(true), inStore);
  // The layer, and the button below, are held on to, so that events can still be sent to them
  // after the dialog has closed.
  const layer = screen.UNSAFE_getByType(Modal);
  fireEvent(layer, 'requestClose');
  expect(onNoPress).toHaveBeenCalledTimes(1);
  const yes = screen.getByRole('button', { name: 'YES' });
  fireEvent.press(yes);

  screen.rerender(question(false));
  expect(screen.queryByRole('button', { name: 'YES' })).toBeNull();
  fireEvent.press(yes);
  fireEvent(layer, 'requestClose');
  // Still one call each, from before the closing: the late press and the late back button added
  // none.
  expect([onYesPress, onNoPress].map((callback) => callback.mock.calls.length)).toEqual([1, 1]);
  await waitFor(() => expect(screen.UNSAFE_queryByType(Modal)).toBeNull());
});

test('an iPhone never has two layers side by side, since it would not show the second', async () => {
  phone.restart('iphone');
  // The second box comes first in the tree, so the order of the tree can't be what lets "First"
  // show alone.
  const boxes = (...open: string[]) => (
    <>
      <DialogBox visible={open.includes('second')} title="Second" />
      <DialogBox visible={open.includes('first')} title="First" />
    </>
  );
  const titles = () => screen.UNSAFE_queryAllByType(Modal).map((layer) => layer.props['aria-label']);
  render(boxes('first'), inStore);
  expect(titles()).toEqual(['First']);
  screen.rerender(boxes('first', 'second'));
  expect(titles()).toEqual(['First']);
  // Right after the first closes there is no layer at all; the second follows later, hence the
  // wait.
  screen.rerender(boxes('second'));
  expect(titles()).toEqual([]);
  await waitFor(() => expect(titles()).toEqual(['Second']));
});

test('a message shows once, above the topmost layer', () => {
  const layers = (...open: string[]) => (
    <>
      <ToastLayer />
      <ModalLayer visible={open.includes('sheet')} label="sheet">
        <ModalLayer visible={open.includes('list')} label="list">
          <Text>Courses</Text>
        </ModalLayer>
      </ModalLayer>
    </>
  );
  render(layers());
  act(() => showErrorAlert('Saved'));
  // The message is raised before any layer is open and has to move along as layers open and close.
  // getByText fails on two matches, so each step also proves that it shows once.
  for (const open of [['sheet'], ['sheet', 'list'], ['sheet'], []]) {
    screen.rerender(layers(...open));
    let around = screen.getByText('Saved').parent;
    // Climbs to the nearest layer around the message, or to null when there is none. In the last
    // step both sides are then undefined, which means the message is outside any layer.
    while (around && around.type !== Modal) around = around.parent;
    expect(around?.props['aria-label']).toBe(open.at(-1));
  }
});

test('a question that needs an answer is closed by its buttons alone', () => {
  const answers: string[] = [];
  const answer = (name: string) => () => answers.push(name);
  render(<ConfirmBox visible needsAnswer title="Block" onYesPress={answer('yes')} onNoPress={answer('no')} />, inStore);
  fireEvent.press(screen.getByRole('button', { name: 'dismiss' }));
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  // Neither the tap beside the card nor the back button has reached a callback.
  expect(answers).toEqual([]);
  fireEvent.press(screen.getByRole('button', { name: 'NO' }));
  expect(answers).toEqual(['no']);
});
