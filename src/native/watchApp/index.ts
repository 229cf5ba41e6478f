/*
 * Passes both calls to the native `Counter` on iOS and does nothing elsewhere, so callers need no
 * check of the system; a missing module or method is skipped too.
 */
import { NativeModules } from 'react-native';
import { platform } from '@/native/platform';
import type { WatchApp } from './types';

const { Counter } = NativeModules;

const iphone: WatchApp = {
  askForState: () => Counter?.getAppleWatchInfo?.(),
  update: (entry) => Counter?.setAppleWatchInfo?.(entry),
};

const android: WatchApp = { askForState: () => undefined, update: () => undefined };

export const watchApp: WatchApp = platform.os === 'ios' ? iphone : android;
