import type { HistoryModel } from '@/device/deviceState';
import { storage } from '@/native/storage';

/** More than a device holds; a phone's secure store takes some 2000 characters. */
const REMEMBERED = 100;

/**
 * Signing out empties the ordinary store; this one stays. The rounds that a device still holds must not reach the server
 * twice, nor the account of whoever signs in next.
 */
const store = storage.secret;
const storageKey = (model: HistoryModel) => `UPLOADED_ROUNDS_${model}`;
const deletionKey = (deviceId: string) => `DELETED_ROUNDS_${deviceId}`;

/**
 * The keys of the rounds that reached the server, the oldest first. They tell which rounds not to send again when a
 * device still has them, because it went away or because the server lacked others.
 */
export async function uploadedRounds(model: HistoryModel): Promise<string[]> {
  try {
    const text = await store.get(storageKey(model));
    return text ? text.split(' ') : [];
  } catch (error) {
    // Better a round twice than none.
    console.warn('The uploaded rounds could not be read', error);
    return [];
  }
}

export async function rememberUploaded(model: HistoryModel, keys: readonly string[]): Promise<void> {
  try {
    const all = [...(await uploadedRounds(model)), ...keys];
    await store.set(storageKey(model), all.slice(-REMEMBERED).join(' '));
  } catch (error) {
    // The device's copies can go all the same.
    console.warn('The uploaded rounds were not remembered', error);
  }
}

/** The last round of those that a device was told to delete; it may have come no further than their shots. */
export async function lastDeletedRound(deviceId: string): Promise<string | undefined> {
  return (await store.get(deletionKey(deviceId)).catch(() => undefined)) ?? undefined;
}

export async function rememberDeletion(deviceId: string, lastRound: string): Promise<void> {
  await store.set(deletionKey(deviceId), lastRound).catch((error) => {
    console.warn('The deletion was not remembered', error);
  });
}
