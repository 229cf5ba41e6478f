import { setTimeout as wait } from 'node:timers/promises';
import { phone } from '@sandbox/phone';
import type { SimulatedDevice } from '@sandbox/phone/devices/device';
import type { Situation } from '@sandbox/phone/situations';
import { type sandboxForTests, signedInStore } from '@sandbox/testing';
import { SocketSservice } from '@/api/SocketSservice';
import { run } from '@/core/run';
import { findDevice } from '@/device/deviceList';
import type { DeviceEntry } from '@/device/deviceState';
import { startDeviceLink } from '@/device/link/deviceLink';
import type { Store } from '@/store';
import { devicesActions } from '@/store/devices/slice';
import { masterActions } from '@/store/master/slice';

/** Requests that a server is thinking about. The clock stands still meanwhile, as the server's own does. */
const open = new Set<object>();
const { fetch } = globalThis;

/** The device link of a golfer who is signed in, on a clock that runs when told to. */
export function deviceLinkForTests(sandbox: ReturnType<typeof sandboxForTests>) {
  let stop = () => {};
  const link = {
    store: null as unknown as Store,

    /** A new phone on which the golfer has just signed in. */
    async start(...situations: Situation[]): Promise<void> {
      stop();
      phone.restart(...situations);
      // What the phone was asked before gets no answer any more.
      open.clear();
      run.restart();
      link.store = (await signedInStore(sandbox)).store;
      stop = startDeviceLink(link.store);
    },

    /** Has the app ask for what its home asks for. */
    async askForDevices(): Promise<void> {
      link.store.dispatch(masterActions.summeryRequest());
      link.store.dispatch(devicesActions.productListRequest());
      link.store.dispatch(devicesActions.deviceListRequest());
      await link.pass(100);
    },

    /** The link breaks, and later the golfer comes back to the app's home, which connects what isn't. */
    async reconnect(device: SimulatedDevice): Promise<void> {
      device.inRange = false;
      await link.pass(1000);
      device.inRange = true;
      await link.askForDevices();
    },

    async pass(milliseconds: number): Promise<void> {
      for (let passed = 0; passed < milliseconds || open.size; ) {
        await new Promise(setImmediate);
        if (open.size) continue;
        await jest.advanceTimersByTimeAsync(100);
        passed += 100;
      }
    },

    /** Lets the clock run until something is so; two minutes bring everything about that happens by itself. */
    async until(isSo: () => unknown): Promise<void> {
      for (let passed = 0; !isSo(); passed += 100) {
        if (passed > 120_000) throw new Error(`Never came about: ${isSo}`);
        // The realtime connection is made in real time, of which a busy machine takes a lot.
        if (SocketSservice.socket?.active && !SocketSservice.isConnected) await wait(5);
        await link.pass(100);
      }
    },

    entry(slug: string): DeviceEntry {
      const entry = findDevice({ slug });
      if (!entry) throw new Error(`No ${slug} is in the list`);
      return entry;
    },
  };

  beforeEach(async () => {
    globalThis.fetch = async (...request) => {
      open.add(request);
      return fetch(...request).finally(() => open.delete(request));
    };
    await link.start();
    jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  });
  afterEach(() => {
    stop();
    jest.useRealTimers();
    globalThis.fetch = fetch;
  });
  return link;
}
