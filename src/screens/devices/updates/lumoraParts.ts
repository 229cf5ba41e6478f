import type { DeviceEntry } from '@/device';
import type { LumoraPart } from '@/screens/devices/updates/LumoraUpdate';

type Speaker = Pick<DeviceEntry, 'slug' | 'serialnumber' | 'connected' | 'osVersion' | 'peripheralName'> & {
  deviceInfo: Pick<NonNullable<DeviceEntry['deviceInfo']>, 'updateAvailable'> | null;
};

/** The parts of a Lumora+ or Lumora+2 for which there is other firmware, the display first. */
export function lumoraPlusParts(device: Speaker | undefined): LumoraPart[] {
  const offer = device?.deviceInfo?.updateAvailable;
  if (!device || !offer) return [];
  const [speaker, display] = (device.osVersion ?? '').split('/');
  const model = device.slug === 'lumora_p2' ? 'lumora+2' : 'lumora+';
  const serialNumber = device.serialnumber ?? '';
  const parts: LumoraPart[] = [];
  if (offer.lcd_firmwareVersion && offer.lcd_firmwareVersion !== display) {
    const type = `${model} le`;
    const firmwareURL = offer.lcd_firmwareUrl ?? '';
    const request = { isConnected: false, type, firmwareURL, serialNumber, deviceName: type };
    parts.push({ name: 'FIRMWARE LED', version: offer.lcd_firmwareVersion, request });
  }
  if (offer.spk_firmwareVersion && offer.spk_firmwareVersion !== speaker) {
    const request = {
      isConnected: device.connected,
      type: `${model} ble`,
      firmwareURL: offer.spk_firmwareUrl ?? '',
      serialNumber,
      deviceName: device.peripheralName ?? '',
    };
    parts.push({ name: 'FIRMWARE SPEAKER', version: offer.spk_firmwareVersion, request });
  }
  return parts;
}

/** The same for a Lumora GO, which is a speaker only. */
export function lumoraGoParts(device: Speaker | undefined): LumoraPart[] {
  const { firmwareVersion: version, firmwareUrl: firmwareURL = '' } = device?.deviceInfo?.updateAvailable ?? {};
  if (!device || !version || version === device.osVersion) return [];
  const { connected: isConnected, serialnumber: serialNumber = '', peripheralName: deviceName = '' } = device;
  return [
    { name: 'FIRMWARE SPEAKER', version, request: { isConnected, type: '', firmwareURL, serialNumber, deviceName } },
  ];
}
