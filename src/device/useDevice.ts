import { useSyncExternalStore } from 'react';
import { findDevice, registered } from '@/device/deviceList';
import { type DeviceEntry, deviceState, useDeviceValue } from '@/device/deviceState';

/**
 * A device as it is now: the list replaces its entry at each change, so the one that a route was opened with grows old.
 * Nothing once the device is no longer in the list.
 */
export function useDevice(id: string | undefined): DeviceEntry | undefined {
  const entry = () => findDevice({ id });
  return useSyncExternalStore(deviceState.subscribe, entry, entry);
}

/** The golfer's devices as they are now, without the shop cards. */
export function useDevices(): DeviceEntry[] {
  return registered(useDeviceValue('userDevices'));
}
