import type { ScanItem } from '@/native/bluetooth/types';
import { type DeviceOptions, type PhoneRadio, SimulatedDevice } from './device';
import { type Model, models } from './models';

const SCAN = 3000;

/**
 * The devices near the simulated phone. A test starts with none and puts there what it needs; in the browser's console
 * the same works on what is there (`phone.devices.of('kestrin')`).
 *
 *     const watch = phone.devices.add('kestrin', { battery: 30, rounds: 2 });
 *     watch.cutAfter = 3;        // the link breaks after three more history frames, once
 *     watch.silentAfter = 1;     // or the device falls silent until it is linked anew
 *     watch.refusesLink = true;
 *     watch.inRange = false;     // breaks the link; back in range, it announces its rounds again
 *     watch.battery = 12;        // reported like everything that follows, where the app listens
 *     watch.change({ theme: 1 });
 *     watch.notify('Announcement_C', [0x0b]);
 *     watch.startRound({ holesPlayed: 3 });
 *     watch.finishRound();
 *
 * What it holds: `watch.osVersion`, which follows the firmware that it gets, `watch.settings`, `watch.history.rounds` (how many) and `.stored` (their bytes), `watch.transfers`.
 *
 * The first device of each model is the one that the sandbox server's regular golfer has registered. The next ones have
 * numbers of their own, ten higher each: `registeredDevice('kestrin_plus', 'Kestrin+', '2.1.4', 12)` is the second watch.
 */
export class Surroundings {
  private devices: SimulatedDevice[] = [];

  constructor(
    private readonly radio: PhoneRadio,
    /** What holds for new devices unless they are told otherwise. */
    private readonly usual: () => DeviceOptions,
  ) {}

  add(model: Model, options: DeviceOptions = {}): SimulatedDevice {
    const number = models[model].number + 10 * this.devices.filter((device) => device.model === model).length;
    const device = new SimulatedDevice(model, number, this.radio, { ...this.usual(), ...options });
    this.devices.push(device);
    return device;
  }

  /** The first device of a model. */
  of(model: Model): SimulatedDevice | undefined {
    return this.devices.find((device) => device.model === model);
  }

  /** By the id that the phone's Bluetooth gave it. */
  find(id: string): SimulatedDevice | undefined {
    return this.devices.find((device) => device.id === id);
  }

  withNumber(serialNumber: string): SimulatedDevice | undefined {
    return this.devices.find((device) => device.serialNumber === serialNumber);
  }

  get linked(): SimulatedDevice[] {
    return this.devices.filter(({ linked }) => linked);
  }

  /** Finds what is in range at the end of the scan. Linked devices don't advertise, though an iPhone lists them. */
  scan(): Promise<ScanItem[]> {
    return new Promise((resolve) =>
      setTimeout(() => {
        const found = this.devices.filter(({ inRange, linked }) => inRange && (this.radio.os === 'ios' || !linked));
        resolve(found.map(({ scanItem }) => scanItem));
      }, SCAN),
    );
  }

  /** The phone's adapter is off: all links end without an event. */
  loseAll(): void {
    for (const device of this.devices) device.lose();
  }

  clear(): void {
    this.loseAll();
    this.devices = [];
  }
}
