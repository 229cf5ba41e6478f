/*
 * Answers with the sandbox phone's id, in a promise as on devices.
 */
import { phone } from '@sandbox/phone';
import type { DeviceId } from './types';

export const deviceId: DeviceId = async () => phone.id;
