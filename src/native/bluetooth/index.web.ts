/*
 * Plays the Bluetooth module in a browser on top of the simulated phone. Actions look the device
 * up by its id and pass the call to it; for an unknown id they do nothing or give an empty answer.
 * What devices do comes back through the phone's own events, which `listen` hands to the app's
 * handlers.
 */
import { phone } from '@sandbox/phone';
import type { Bluetooth } from './types';

const deviceOf = (peripheralId: string) => phone.devices.find(peripheralId);
const isOn = () => phone.adapter === 'poweredOn';

export const bluetooth: Bluetooth = {
  start: () => undefined,
  listen(events) {
    // 'change' isn't specific to the adapter, so the last known state is kept to tell whether the
    // adapter is what changed.
    let last = phone.adapter;
    const stops = [
      phone.on('linkChanged', events.connection),
      phone.on('valueReported', events.value),
      phone.on('change', () => {
        if (phone.adapter === last) return;
        // Stored before the handler runs, so that a handler which changes the phone again doesn't
        // get the same state twice.
        last = phone.adapter;
        events.adapter({ state: last });
      }),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  },
  async askPermission() {
    // The first question is granted at once; a permission that was set to refused stays so and
    // gives false.
    if (phone.nearbyPermission === 'unasked') phone.set({ nearbyPermission: 'granted' });
    return phone.nearbyPermission === 'granted';
  },
  adapterState: async () => phone.adapter,
  /** The golfer agrees at once. */
  turnOn() {
    // Only an adapter that is off can be turned on; 'unsupported' or 'unauthorized' stay as they
    // are.
    if (phone.adapter === 'poweredOff') phone.set({ adapter: 'poweredOn' });
  },

  scan: async () => (isOn() ? phone.devices.scan() : []),
  // With the adapter off the call is dropped without an event from here.
  connect(peripheralId) {
    if (isOn()) deviceOf(peripheralId)?.link();
  },
  abandonConnect: (peripheralId) => deviceOf(peripheralId)?.unlink(),
  async linkStatus(peripheralId) {
    const device = deviceOf(peripheralId);
    return { peripheralName: device?.name ?? '', peripheralStatus: device?.linked ? 'connected' : 'disconnected' };
  },
  async disconnect(peripheralId) {
    const device = deviceOf(peripheralId);
    device?.unlink();
    return device?.linked ? { peripheralId } : undefined;
  },
  disconnectAll() {
    for (const device of phone.devices.linked) device.unlink();
  },
  negotiateSize: async (peripheralId, wanted) => deviceOf(peripheralId)?.agreeOnSize(wanted) ?? 0,
  audioLinks: async () => (phone.speaker ? [phone.speaker] : []),

  read: (peripheralId, ...place) => deviceOf(peripheralId)?.read(...place),
  // The number becomes a list of one byte, '12' giving [12], and takes the same way as
  // `writeBytes`.
  write: (peripheralId, service, characteristic, value) =>
    deviceOf(peripheralId)?.write(service, characteristic, [Number.parseInt(value, 10)]),
  writeBytes: (peripheralId, service, characteristic, bytes) =>
    deviceOf(peripheralId)?.write(service, characteristic, bytes),
  writeDravikSettings: (peripheralId, ...settings) => deviceOf(peripheralId)?.writeSettings(...settings),
  writeKestrinSettings: (peripheralId, ...settings) => deviceOf(peripheralId)?.writeSettings(...settings),
  // The simulated devices have the phone's time and weather.
  writeTime: () => undefined,
  writeKestrinWeather: () => undefined,
  notify: (peripheralId, service, characteristics) => deviceOf(peripheralId)?.listen(service, [characteristics].flat()),

  rememberAddress: () => undefined,
  refreshContext: () => undefined,
};
