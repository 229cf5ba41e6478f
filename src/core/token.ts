import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { readJson } from '@/native/readJson';

/** A session token, or null where servers or stored values hold an empty text or the word "null" in its place. */
export function presentToken(token: unknown): string | null {
  return typeof token === 'string' && token !== '' && token !== 'null' ? token : null;
}

/** The token of the session that the next start of the app will find; fails when that can't be read. */
export async function storedToken(): Promise<string | null> {
  const text = await LocalStorageService.getItem(AppConfig.TOKEN);
  const session = readJson<{ token: unknown }>(text);
  if (text && session === undefined) throw new Error('The stored session is broken');
  return presentToken(session?.token);
}
