/*
 * Asks through the native module that belongs to the system; where that module is absent, the
 * optional call does nothing.
 */
import { NativeModules } from 'react-native';
import { platform } from '@/native/platform';
import type { StoreReview } from './types';

const { TestReactModule, Counter } = NativeModules;

export const storeReview: StoreReview = {
  ask: () => (platform.os === 'ios' ? Counter?.checkAndAskForReview() : TestReactModule?.showReviewDialog()),
};
