/*
 * Runs the overlays on a simulated phone: first a whole sync of two devices, then the order in
 * which an overlay and dialogs lie above each other. The first test moves the device link on step
 * by step until the close button shows. The second sets the loader's state by hand and uses a
 * toast as a probe for the topmost window.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests } from '@sandbox/testing';
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { run } from '@/core/run';
import { showErrorAlert } from '@/core/ToastMessage';
import { deviceState } from '@/device/deviceState';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { DeviceOverlays } from '@/device/overlays/DeviceOverlays';
import { createStore } from '@/store';
import { ModalLayer, Text, ToastLayer } from '@/ui';

describe('while rounds are synced', () => {
  const link = deviceLinkForTests(sandboxForTests());

  test('one overlay shows until all devices are done', async () => {
    render(
      <Provider store={link.store}>
        <DeviceOverlays />
      </Provider>,
    );
    const devices = [phone.devices.add('dravik', { rounds: 1 }), phone.devices.add('kestrin', { rounds: 5 })];
    const left = () => devices.map(({ history }) => history?.rounds);
    // `GlobalLoader` shows this button once the sync is done or has failed, so its presence marks
    // the end.
    const close = () => screen.queryByRole('button', { name: 'Close' });
    await act(() => link.askForDevices());
    // Stops at the first pass that shows the button, and gives up after 120, so a sync that hangs
    // fails below instead of looping forever.
    for (let passed = 0; !close() && passed < 120; passed++) await act(() => link.pass(1000));
    // Had the overlay ended with the first device, the other one would still hold rounds here.
    expect(left()).toEqual([0, 0]);
    fireEvent.press(screen.getByRole('button', { name: 'Close' }));
    // Leaves time for a late change of state that could bring the overlay back.
    await act(() => link.pass(20_000));
    expect(close()).toBeNull();
  });
});

describe.each(['android', 'iphone'] as const)('on %s', (os) => {
  test('an overlay lies above the dialogs that are open, and above those that open later', async () => {
    phone.restart(os);
    const store = createStore();
    const page = (...open: string[]) => (
      <Provider store={store}>
        {['first', 'second'].map((label) => (
          <ModalLayer key={label} visible={open.includes(label)} label={label}>
            <Text>{label}</Text>
          </ModalLayer>
        ))}
        <DeviceOverlays />
        <ToastLayer />
      </Provider>
    );
    /** What lies in one window with a message, which shows in the topmost one. */
    const onTop = () => {
      // Climbs from the toast to the nearest ancestor that also holds a dialog's label or the
      // overlay's heading. With no such ancestor the result is null.
      let around = screen.getByText('Saved').parent;
      while (around && !within(around).queryByText(/SYNCING|first|second/)) around = around.parent;
      return around && within(around).getByText(/SYNCING|first|second/).props.children;
    };
    render(page('first'));
    act(() => showErrorAlert('Saved'));
    await waitFor(() => expect(onTop()).toBe('first'));
    act(() => deviceState.set('syncLoader', { loading: true, done: false, heading1: 'SYNCING ROUND' }));
    // `GlobalLoader` joins its two headings with a line break, so the text is longer than the
    // first heading and `toBe` wouldn't match.
    await waitFor(() => expect(onTop()).toContain('SYNCING ROUND'));
    // The second dialog opens after the overlay, which has to take a new layer to lie on top
    // again.
    screen.rerender(page('first', 'second'));
    await waitFor(() => expect(onTop()).toContain('SYNCING ROUND'));

    // The golf view covers Android's windows by itself.
    act(() => run.set('isInGolf', true));
    // On an iPhone `Overlay` renders nothing while the golf view is open.
    expect(!!screen.queryByText(/SYNCING/)).toBe(os === 'android');
    act(() => run.set('isInGolf', false));
    await waitFor(() => expect(onTop()).toContain('SYNCING ROUND'));
    screen.rerender(page('second'));
    act(() => deviceState.set('syncLoader', { loading: false, done: false }));
    await waitFor(() => expect(onTop()).toBe('second'));
  });
});
