import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { themeName } from '@/core/run';

type KeptKey =
  'ONBOARD' | 'STAY_SINED' | 'THEME' | 'REVIEW_GIVEN' | 'BIOMETRIC_GOLFER' | 'PENDING_MESSAGES' | 'PENDING_CHOICES';

/** What stays of each value when the others are cleared; nothing is written back for undefined. */
const keptForms: Record<KeptKey, (stored: string | undefined) => string | undefined> = {
  ONBOARD: (stored) => (stored === 'DONE' ? 'DONE' : ''),
  STAY_SINED: (stored) => (stored === 'true' ? 'true' : 'false'),
  THEME: themeName,
  REVIEW_GIVEN: (stored) => stored,
  BIOMETRIC_GOLFER: (stored) => stored,
  PENDING_MESSAGES: (stored) => stored,
  PENDING_CHOICES: (stored) => stored,
};

let lastClearing: Promise<void> = Promise.resolve();

/**
 * Clears the stored values but for those named. Reading, clearing and writing back are one step: a clearing that starts
 * meanwhile waits for this one, so that it finds the kept values.
 */
export function clearStoredValues(kept: KeptKey[]): Promise<void> {
  lastClearing = lastClearing.then(() => clearBut(kept));
  return lastClearing;
}

async function clearBut(kept: KeptKey[]): Promise<void> {
  const values: [KeptKey, string | undefined][] = [];
  for (const key of kept) {
    const stored = await LocalStorageService.getItem(AppConfig[key]).catch(() => undefined);
    values.push([key, keptForms[key](stored)]);
  }
  // A store that fails must not keep the golfer signed in, now or at the next start.
  const isCleared = await LocalStorageService.clear().then(
    () => true,
    () => false,
  );
  if (!isCleared) await LocalStorageService.setItem(AppConfig.SIGNED_OUT, 'Yes').catch(() => undefined);
  for (const [key, value] of values) {
    if (value !== undefined) await LocalStorageService.setItem(AppConfig[key], value).catch(() => undefined);
  }
}

/** Takes away the token that the secure store kept at a sign-out; fails when the store still does. */
export async function removeLeftToken(): Promise<void> {
  await LocalStorageService.setItem(AppConfig.TOKEN, '');
  await LocalStorageService.setItem(AppConfig.SIGNED_OUT, '');
}
