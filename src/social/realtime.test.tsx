/*
 * Tests the live connection against a sandbox: news reaching the golfer, catching up after a loss,
 * and the ways it ends. Each test begins with `connect`, which mounts the connection hook and
 * waits for the socket; `tell` then sends events to the golfer. The hooks under test share the one
 * socket of `SocketSservice`, so closing its engine affects every page a test has opened.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, untilStatus } from '@sandbox/testing';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { SocketSservice } from '@/api/SocketSservice';
import { dataContextValue } from '@/device/dataContext';
import { findDevice } from '@/device/deviceList';
import { deviceLinkForTests } from '@/device/link/deviceLinkForTests';
import { DataContext } from '@/device/useDataContext';
import { useRealtime, useRealtimeConnection, useReconnection } from '@/social/realtime';
import { authActions } from '@/store/auth/slice';

const sandbox = sandboxForTests();
const link = deviceLinkForTests(sandbox);

const untilConnected = () => link.until(() => SocketSservice.isConnected);

async function connect() {
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={link.store}>
      <DataContext.Provider value={dataContextValue()}>{children}</DataContext.Provider>
    </Provider>
  );
  const { unmount } = renderHook(useRealtimeConnection, { wrapper });
  await untilConnected();
  return unmount;
}

function tell(event: string, payload: unknown) {
  const { _id } = sandbox.current.world.regular.profile;
  // The golfer's id is part of the event's name: for an id of 'abc', 'notification' goes out as
  // 'abcnotification', the name that pages listen for.
  sandbox.current.tell(_id, _id + event, payload);
}

/**
 * Call it before the event or the loss that should cause the reload, and await it afterwards, so
 * that a quick reload isn't missed.
 */
const notificationsReload = () => untilStatus(link.store, 'FriendsReducer', 'Friends/notificationSuccess');

test('a signed-in golfer hears of news at once, and after a lost connection of what came meanwhile', async () => {
  await connect();
  for (const event of ['notification', 'gameinvitation']) {
    const reloaded = notificationsReload();
    tell(event, {});
    await reloaded;
  }

  const caughtUp = notificationsReload();
  // Closing the engine beneath the socket looks like a lost connection, after which socket.io
  // connects again by itself; `disconnect()` on the socket would end it for good.
  SocketSservice.socket?.io.engine.close();
  // Without this wait `untilConnected` could be satisfied by the old connection, before its loss
  // was noticed.
  await link.until(() => !SocketSservice.isConnected);
  await untilConnected();
  await caughtUp;
  const reloaded = notificationsReload();
  tell('notification', {});
  await reloaded;
});

test('of two pages that hear the same event the one that stays goes on, after a lost connection too', async () => {
  await connect();
  const { _id } = sandbox.current.world.regular.profile;
  const heard: string[] = [];
  const open = (page: string) =>
    renderHook(() => {
      useRealtime<{ text: string }>(`${_id}notification`, ({ text }) => heard.push(`${page} ${text}`));
      useReconnection(() => heard.push(`${page} catches up`));
    });
  const covered = open('board');
  open('card');
  tell('notification', { text: 'hello' });
  await link.until(() => heard.length === 2);

  covered.unmount();
  jest.spyOn(console, 'error').mockImplementation();
  // There is no `text` to take from null, so the callback would throw on it. The page that stays
  // must still hear 'again' later.
  tell('notification', null);
  SocketSservice.socket?.io.engine.close();
  await link.until(() => !SocketSservice.isConnected);
  await untilConnected();
  tell('notification', { text: 'again' });
  // Two greetings, one catching up and 'again' make 4. An entry from the unmounted 'board' would
  // spoil the exact list below.
  await link.until(() => heard.length === 4);
  expect(heard).toEqual(['board hello', 'card hello', 'card catches up', 'card again']);
});

test('a page that was loading when the connection came loads anew once it has failed, and only then', async () => {
  await connect();
  const loads: string[] = [];
  const open = (page: string) =>
    renderHook((unless: boolean) => useReconnection(() => loads.push(page), { unless }), { initialProps: true });
  // Both begin with `unless` true, as pages still loading. Only 'lost' is rendered again with
  // false; 'answered' stays as it is and must never load anew.
  const lost = open('lost');
  open('answered');
  SocketSservice.socket?.io.engine.close();
  await link.until(() => !SocketSservice.isConnected);
  await untilConnected();
  expect(loads).toEqual([]);
  // The first false lets the held-back load run. Going to true and back to false is a later load
  // without a new connection in between, so it must add nothing.
  for (const unless of [false, true, false]) lost.rerender(unless);
  expect(loads).toEqual(['lost']);
});

test.each([
  ['the golfer signs out', () => void link.store.dispatch(authActions.logoutRequest())],
  ['the app goes', (unmount: () => void) => unmount()],
])('the connection ends when %s', async (_, end) => {
  const unmount = await connect();
  await act(() => {
    end(unmount);
    return link.pass(20_000);
  });
  // Checked after the time has passed, so a socket that had connected again would show. A missing
  // socket fails too, since undefined isn't false.
  expect(SocketSservice.socket?.connected).toBe(false);
});

test('a device that its fleet takes back is disconnected and leaves the list', async () => {
  await connect();
  phone.devices.add('dravik');
  await link.askForDevices();
  await link.until(() => findDevice({ slug: 'dravik', connected: true }));
  const { serialnumber } = link.entry('dravik');
  const { regular } = sandbox.current.world;
  regular.devices = regular.devices.filter(({ serialNumber }) => serialNumber !== serialnumber);

  // The first three payloads name no known device and must do no harm; only the last one matches.
  // That 'kestrin_plus' is still found at the end shows that nothing else was removed.
  for (const payload of [null, {}, { serialnumber: 'unknown' }, { serialnumber }]) tell('deleteFleetDevice', payload);
  await link.until(() => !findDevice({ serialnumber }));
  // Leaving the list and losing the link to the phone are separate effects, so each is waited for.
  await link.until(() => !phone.devices.linked.length);
  expect(findDevice({ slug: 'kestrin_plus' })).toBeDefined();
});
