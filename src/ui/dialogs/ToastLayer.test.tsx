/*
 * Runs the toast layer on a fake clock and compares the messages that show with those expected at
 * chosen moments. Time moves through `pass`, whose `act` lets React finish its updates before the
 * next check.
 */
import { toasts } from '@sandbox/testing';
import { act, render } from '@testing-library/react-native';
import { showErrorAlert } from '@/core/ToastMessage';
import { ModalLayer } from '@/ui/dialogs/ModalLayer';
import { ToastLayer } from '@/ui/dialogs/ToastLayer';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (time: number) => act(() => jest.advanceTimersByTime(time));

test('a message takes the place of the one before it; those that come at once stand together', () => {
  render(<ToastLayer />);
  act(() => showErrorAlert('Failed to update'));
  pass(1000);
  act(() => {
    showErrorAlert('Updated');
    showErrorAlert('Please connect with internet!');
    showErrorAlert('Updated');
    showErrorAlert('');
  });
  // The repeated text stands once, the empty one not at all, and the earlier error has gone after
  // 1000 of its 2000 ms.
  expect(toasts()).toEqual(['Please connect with internet!', 'Updated']);
});

test('a message goes when its time is over, whatever opens above the screens meanwhile', () => {
  const screens = (isOpen: boolean) => (
    <>
      <ToastLayer />
      <ModalLayer visible={isOpen}>{null}</ModalLayer>
    </>
  );
  const { rerender } = render(screens(false));
  act(() => showErrorAlert('Saved'));
  pass(1500);
  rerender(screens(true));
  // 1500 + 400 = 1900 ms, just short of 2000; opening the layer must not restart that count.
  pass(400);
  expect(toasts()).toEqual(['Saved']);
  pass(200);
  expect(toasts()).toEqual([]);
  act(() => showErrorAlert('The speaker is disconnected', true));
  pass(3400);
  expect(toasts()).toHaveLength(1);
  pass(200);
  expect(toasts()).toEqual([]);
});
