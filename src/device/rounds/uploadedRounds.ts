import type { HistoryModel } from '@/device/deviceState';
import { LocalStorageService } from '@/ui/LocalStorageService';

/** More than a device holds. */
const REMEMBERED = 200;

const storageKey = (model: HistoryModel) => `UPLOADED_ROUNDS_${model}`;

/**
 * The keys of the rounds that reached the server, the oldest first. They tell which rounds not to send again when a
 * device still has them, because it went away or because the server lacked others.
 */
export async function uploadedRounds(model: HistoryModel): Promise<string[]> {
  const text = await LocalStorageService.getItem(storageKey(model));
  return text ? JSON.parse(text) : [];
}

export async function rememberUploaded(model: HistoryModel, keys: readonly string[]): Promise<void> {
  try {
    const all = [...(await uploadedRounds(model)), ...keys];
    await LocalStorageService.setItem(storageKey(model), JSON.stringify(all.slice(-REMEMBERED)));
  } catch (error) {
    // The device's copies can go all the same.
    console.warn('The uploaded rounds were not remembered', error);
  }
}
