import type { DeviceEntry } from '@/device';

/** Whether there is firmware that a device lacks. A Lumora GO is offered the only one there is, also when it has it. */
export const wantsUpdate = ({ slug, notification, deviceInfo }: DeviceEntry): boolean =>
  slug === 'lumora_go' ? notification : !!deviceInfo?.updateAvailable;
