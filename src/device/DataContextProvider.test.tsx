/*
 * Mounts the provider around a screen that prints the number of devices, then changes deviceState
 * and run from outside React and checks what the golfer sees. The provider draws the popups
 * itself, so a press on their buttons shows up in the store's statuses, in the mocked navigation
 * or in the answer to a waiting question.
 */
import { phone } from '@sandbox/phone';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { run } from '@/core/run';
import { DataContextProvider } from '@/device/DataContextProvider';
import { type DeviceEntry, type DeviceValues, deviceState } from '@/device/deviceState';
import { askAboutPendingRounds } from '@/device/storedRounds/pendingRounds';
import { useDataContext } from '@/device/useDataContext';
import { createStore } from '@/store';
import { followStatus } from '@/store/statuses';
import { Text } from '@/ui';

const goBack = jest.fn();
const navigate = jest.fn();
// Both mocks live as long as the file: without this, the one goBack call of the YES row would
// still be counted in the NO row.
beforeEach(() => jest.clearAllMocks());

function Screen() {
  return <Text>{`${useDataContext().getUserDevices().length} devices`}</Text>;
}

const ServerError = ({ message }: { message: string }) => <Text>{message}</Text>;

/**
 * The statuses are followed from before the first render, while the values are set only after it,
 * so a popup must appear through a redraw and not from the state at mount.
 */
function open(values: Partial<DeviceValues> = {}) {
  const store = createStore();
  const statuses: string[] = [];
  followStatus(store, 'test', 'MasterReducer', (status) => statuses.push(status));
  run.set('staticNav', { navigate, goBack } as never);
  const { unmount } = render(
    <Provider store={store}>
      <DataContextProvider ServerError={ServerError}>
        <Screen />
      </DataContextProvider>
    </Provider>,
  );
  act(() => {
    for (const [name, value] of Object.entries(values)) deviceState.set(name as keyof DeviceValues, value as never);
  });
  return { statuses, unmount };
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * The id is just a text that must come back as the parameter of the settings screen; it has
 * nothing to do with the slug.
 */
const device = { id: 'watch', slug: 'kestrin_plus' } as DeviceEntry;

test('screens redraw when the devices change; the server-error page takes the place of everything', () => {
  open();
  screen.getByText('0 devices');
  act(() => deviceState.set('userDevices', [device]));
  screen.getByText('1 devices');
  act(() => run.set('serverError', { title1: 'Server', title2: 'Error', message: 'Later.' }));
  screen.getByText('Later.');
  expect(screen.queryByText('1 devices')).toBeNull();
});

test('a sync shows no button until it has ended; closing it has the summary loaded', () => {
  const { statuses } = open({ syncLoader: { loading: true, done: false, heading1: 'SYNCING ROUND' } });
  expect(screen.queryByRole('button')).toBeNull();
  act(() => deviceState.set('syncLoader', { loading: false, done: true, heading2: 'SYNC COMPLETED' }));
  press('Close');
  expect(screen.queryByText(/SYNC COMPLETED/)).toBeNull();
  expect(statuses).toContain('Master/summeryRequest');
});

test('newer firmware leads to the settings of its device', () => {
  open({ firmwarePopup: { visible: true, title: 'New firmware', description: '', device } });
  press('DEVICE SETTINGS');
  expect(navigate).toHaveBeenCalledWith('KestrinSettings', { id: 'watch' });
  expect(screen.queryByText('New firmware')).toBeNull();
});

test.each([
  { button: 'YES', answer: 'read', steps: 1 },
  { button: 'NO', answer: 'giveUp', steps: 0 },
  { button: 'CLOSE', answer: 'leave', steps: 0 },
])('$button to the rounds on a watch means "$answer", and goes back $steps screens', async (expected) => {
  open();
  let asked = Promise.resolve('');
  act(() => {
    // The question stays open until a button is pressed, so its promise is kept here and awaited
    // only after the press.
    asked = askAboutPendingRounds({ peripheralId: 'P' } as DeviceEntry, 'Kestrin+');
  });
  press(expected.button);
  expect(await asked).toBe(expected.answer);
  expect(goBack).toHaveBeenCalledTimes(expected.steps);
  expect(screen.queryByText('Golf Data Found')).toBeNull();
});

test('the app that goes lets nothing run on', () => {
  const { unmount } = open({ bgServiceRunning: true, playerStatus: true });
  // Both values are true before the unmount, so the two false ones at the end come from the
  // provider's cleanup.
  phone.set({ runsInBackground: true });
  unmount();
  expect([deviceState.get('playerStatus'), phone.runsInBackground]).toEqual([false, false]);
});
