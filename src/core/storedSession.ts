import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { readJson } from '@/native/readJson';

/** A session token, or null where servers or stored values hold an empty text or the word "null" in its place. */
export function presentToken(token: unknown): string | null {
  return typeof token === 'string' && token !== '' && token !== 'null' ? token : null;
}

/** Keeps a session for the next start, in place of the one before, which goes also where this one can't be kept. */
export async function keepSession(session: { token: string; refreshToken?: string }): Promise<void> {
  try {
    await LocalStorageService.setItem(AppConfig.TOKEN, JSON.stringify(session));
  } catch (error) {
    console.warn('The session lasts only for this run', error);
    await forgetSession();
    return;
  }
  await LocalStorageService.removeItem(AppConfig.SIGNED_OUT).catch(() => undefined);
}

/** Has the next start find no session, also where the secure store holds on to it. */
export async function forgetSession(): Promise<void> {
  try {
    await LocalStorageService.removeItem(AppConfig.TOKEN);
    await LocalStorageService.removeItem(AppConfig.SIGNED_OUT);
  } catch {
    await LocalStorageService.setItem(AppConfig.SIGNED_OUT, 'Yes').catch(() => undefined);
  }
}

/** The token of the session that an earlier run kept; fails when that can't be read. */
export async function storedToken(): Promise<string | null> {
  if (await LocalStorageService.getItem(AppConfig.SIGNED_OUT)) {
    await forgetSession();
    return null;
  }
  const text = await LocalStorageService.getItem(AppConfig.TOKEN);
  const session = readJson<{ token: unknown }>(text);
  if (text && session === undefined) throw new Error('The stored session is broken');
  return presentToken(session?.token);
}
