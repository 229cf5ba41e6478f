/*
 * Answers with the vendor id on iOS, else Android's id, as a promise either way.
 */
import * as Application from 'expo-application';
import { platform } from '@/native/platform';
import type { DeviceId } from './types';

/**
 * iOS can have no vendor id yet; that null becomes "", so callers get a string.
 */
export const deviceId: DeviceId = async () =>
  platform.os === 'ios' ? ((await Application.getIosIdForVendorAsync()) ?? '') : Application.getAndroidId();
