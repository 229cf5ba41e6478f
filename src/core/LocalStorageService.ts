import { AppConfig } from '@/core/AppConfig';
import { storage } from '@/native/storage';

/** The values that rest in the phone's secure store; the others are settings and flags. */
const secretKeys: readonly string[] = [AppConfig.TOKEN];

const storeOf = (key: string) => (secretKeys.includes(key) ? storage.secret : storage.ordinary);

/** The app's texts that survive a restart, under the key names of `AppConfig`. */
export const LocalStorageService = {
  async setItem(key: string, value: string): Promise<void> {
    if (!key || value === undefined || value === null) throw new Error('Invalid key or value');
    await storeOf(key).set(key, value);
  },

  /** The stored text, or nothing when there is none or it is empty. */
  async getItem(key: string): Promise<string | undefined> {
    if (!key) throw new Error('Invalid key');
    return (await storeOf(key).get(key)) || undefined;
  },

  async getAttributeNumber(key: string): Promise<number | undefined> {
    return Number(await this.getItem(key)) || undefined;
  },

  async getAttributeBool(key: string): Promise<true | undefined> {
    return (await this.getItem(key)) === 'true' || undefined;
  },

  /** Takes a value away; a store that is full does that too. */
  async removeItem(key: string): Promise<void> {
    await storeOf(key).remove(key);
  },

  /** Takes all values away but the settings and flags under these keys. */
  async clear(kept: readonly string[] = []): Promise<void> {
    const clearings = [...secretKeys.map((key) => storage.secret.remove(key)), storage.ordinary.clear(kept)];
    const outcomes = await Promise.allSettled(clearings);
    if (outcomes.some(({ status }) => status === 'rejected')) throw new Error('Unable to clear');
  },
};
