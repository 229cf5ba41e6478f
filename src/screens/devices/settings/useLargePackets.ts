import { useEffect } from 'react';
import { type DeviceEntry, enlargePackets } from '@/device';

/** Prepares each link to a device for the updates that its page leads to. */
export function useLargePackets(device: DeviceEntry | undefined): void {
  const linked = device?.connected ? device.id : '';
  useEffect(() => {
    if (linked) enlargePackets(linked);
  }, [linked]);
}
