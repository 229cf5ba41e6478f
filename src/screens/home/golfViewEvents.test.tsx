/*
 * Sends reports of the golf view through the sandbox phone and checks what they do to the
 * published devices. openHome mounts useGolfViewActions with deviceActions inside the store and
 * the device context, then publishes three devices for the reports to address by id. The tests
 * cover how long the listener lives: it hears reports while its page is mounted, stops with it,
 * and leaves the listener of a later page alone.
 */
import { phone } from '@sandbox/phone';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { ServerError } from '@/app/ServerError';
import { DataContextProvider } from '@/device/DataContextProvider';
import { deviceOperations } from '@/device/dataContext';
import { findDevice, publishDevices } from '@/device/deviceList';
import type { DeviceEntry } from '@/device/deviceState';
import type { GolfViewAction, GolfViewReport } from '@/native/golfView/reports';
import { createStore } from '@/store';
import { deviceActions, useGolfViewActions } from './golfViewEvents';

const speaker = { id: 'speaker', slug: 'lumora_p', connected: false } as DeviceEntry;
const display = { id: 'display', slug: 'dravik', peripheralName: 'Gone', peripheralId: 'P', mtu: 100 } as DeviceEntry;
const watch = { id: 'watch', slug: 'watch', connected: false } as DeviceEntry;

/**
 * The platform is read when deviceActions runs during rendering, so a test has to set the phone's
 * system before it calls this.
 */
function openHome() {
  const store = createStore();
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <DataContextProvider ServerError={ServerError}>{children}</DataContextProvider>
    </Provider>
  );
  const home = renderHook(() => useGolfViewActions(deviceActions()), { wrapper });
  act(() => publishDevices([speaker, display, watch]));
  return home;
}

/**
 * Awaited in an async act, so that state changes that follow a report are done before the test
 * looks.
 */
const report = (name: GolfViewReport, fields: object) =>
  act(async () => phone.actInGolfView({ name, ...fields } as GolfViewAction));

test('what the golf view reports reaches the devices until the home page goes', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { unmount } = openHome();
  const [progress, status] = [jest.fn(), jest.fn()];
  const update = { firmwareURL: '', serialNumber: '', deviceName: '' };
  // Registers the two callbacks that the speaker's state and progress reports have to reach
  // further down.
  deviceOperations.setupLumoraPFirmwareUpdate('', '', update, progress, status);

  await report('deviceRequest', { id: 'speaker', action: 'clubSuggestions', data: 1 });
  expect(findDevice({ id: 'speaker' })?.basicSetting).toEqual({ clubSuggestions: 1 });
  await report('deviceUpdateRequest', { type: 'firmware', id: 'display' });
  expect(phone.updateDisplay.status).toBe(0);
  await report('speakerUpdateState', { state: 7 });
  await report('speakerUpdateProgress', { percentage: 40 });
  expect(status).toHaveBeenCalledWith(7);
  expect(progress).toHaveBeenCalledWith(40);
  await report('speakerUpdateState', { state: 6 });
  expect(status).toHaveBeenLastCalledWith(6);

  unmount();
  await report('deviceRequest', { id: 'speaker', action: 'clubSuggestions', data: 0 });
  // Still 1: the 0 was reported after the page had gone and had nobody to hear it.
  expect(findDevice({ id: 'speaker' })?.basicSetting).toEqual({ clubSuggestions: 1 });
});

// deviceActions has a handler for watchApp on iOS only; on Android the report falls through
// without effect.
test.each([
  ['android', false],
  ['ios', true],
] as const)('on %s the golf view tells whether the smart watch is connected: %s', async (os, isTold) => {
  phone.set({ os });
  openHome();
  await report('watchApp', { action: 'watch_connection', data: 1 });
  // The watch was published as not connected, so true can only come from the report.
  expect(findDevice({ id: 'watch' })?.connected).toBe(isTold);
});

test('a home page that goes leaves the listener of the next one', async () => {
  const former = openHome();
  // The second page listens before the first one goes. The first may then stop only its own
  // subscription, or the report below would reach nobody.
  openHome();
  former.unmount();
  await report('deviceRequest', { id: 'speaker', action: 'clubSuggestions', data: 1 });
  expect(findDevice({ id: 'speaker' })?.basicSetting).toEqual({ clubSuggestions: 1 });
});
