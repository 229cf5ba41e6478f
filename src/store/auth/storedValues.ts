import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { themeName } from '@/core/run';
import { forgetSession } from '@/core/storedSession';

/** What outlasts every session. Golfers find what they left pending when they sign in again. */
const lasting = ['ONBOARD', 'STAY_SINED', 'PENDING_MESSAGES', 'PENDING_CHOICES'] as const;

type KeptKey = (typeof lasting)[number] | 'THEME' | 'REVIEW_GIVEN' | 'BIOMETRIC_GOLFER';

/** The settings that stand there afterwards in any case. */
const settings: Partial<Record<KeptKey, (stored: string | undefined) => string>> = {
  ONBOARD: (stored) => (stored === 'DONE' ? 'DONE' : ''),
  STAY_SINED: (stored) => (stored === 'true' ? 'true' : 'false'),
  THEME: themeName,
};

/** Clears what a session has stored, and the session itself, but for what outlasts it and the values named. */
export async function clearStoredValues(named: readonly KeptKey[] = []): Promise<void> {
  const kept = [...lasting, ...named];
  await LocalStorageService.clear(kept.map((key) => AppConfig[key])).catch(() => undefined);
  // A store that fails must not keep the golfer signed in, now or at the next start.
  await forgetSession();
  for (const key of kept) {
    const stored = await LocalStorageService.getItem(AppConfig[key]).catch(() => undefined);
    const setting = settings[key]?.(stored);
    if (setting !== undefined) await LocalStorageService.setItem(AppConfig[key], setting).catch(() => undefined);
  }
}
