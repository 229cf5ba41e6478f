import type { DeviceId } from './types';

export const deviceId: DeviceId = async () => 'sandbox-phone';
