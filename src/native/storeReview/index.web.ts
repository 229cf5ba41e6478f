/*
 * Counts each request on the simulated phone, then shows an alert in place of the store's dialog.
 */
import { phone } from '@sandbox/phone';
import { systemAlert } from '@/native/systemAlert';
import type { StoreReview } from './types';

export const storeReview: StoreReview = {
  ask() {
    phone.set({ reviewsAsked: phone.reviewsAsked + 1 });
    // Where there is no document, counting is all that happens.
    if (typeof document === 'undefined') return;
    const buttons = [{ text: 'Not now', style: 'cancel' as const }, { text: 'Submit' }];
    systemAlert.show('Corvane', 'The app store of a phone now asks for a review.', buttons);
  },
};
