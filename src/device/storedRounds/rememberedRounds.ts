import { createValues } from '@/core/values';
import { storage } from '@/native/storage';

/** More than a device holds; a phone's secure store takes some 2000 characters. */
const REMEMBERED = 100;

/**
 * Signing out empties the ordinary store; this one stays. The rounds that a device still holds must not reach the server
 * twice, nor the account of whoever signs in next.
 */
const store = storage.secret;
/** Holds the newest ids while the secure store takes none: it fails on some phones until they are started anew. */
const secondStore = storage.ordinary;
/** The same for the rest of this run, in which signing out may empty the second store. */
const untaken = createValues(() => ({ texts: new Map<string, string>() }));

type List =
  /** The rounds of a model that were sent, whatever became of them … */
  | 'SENT_ROUNDS'
  /** … and those that reached the server. They are not sent again when a device still has them. */
  | 'UPLOADED_ROUNDS'
  /** The last records that a device was told to delete. The deletion may have broken off anywhere. */
  | 'DELETED_ROUNDS'
  /** The records of a device's last download that lacked their other half, scores or shots. */
  | 'UNPAIRED_RECORDS';

/** The ids that were remembered for a model or a device, the oldest first; null when nobody can tell. */
export async function remembered(list: List, owner: string): Promise<string[] | null> {
  const key = `${list}_${owner}`;
  try {
    const text = untaken.get('texts').get(key) || (await secondStore.get(key)) || (await store.get(key));
    return text ? text.split(' ') : [];
  } catch (error) {
    console.warn('Nothing could be read of', list, error);
    return null;
  }
}

/** Keeps these ids in place of those remembered before, and tells whether that worked. */
export async function remember(list: List, owner: string, ids: Iterable<string>): Promise<boolean> {
  const key = `${list}_${owner}`;
  const text = [...new Set(ids)].slice(-REMEMBERED).join(' ');
  try {
    await store.set(key, text).then(
      async () => {
        untaken.get('texts').delete(key);
        // A full store takes nothing, not even an empty text.
        if (await secondStore.get(key)) await secondStore.remove(key);
      },
      async () => {
        await secondStore.set(key, text);
        untaken.get('texts').set(key, text);
      },
    );
    return true;
  } catch (error) {
    console.warn('Nothing was remembered of', list, error);
    return false;
  }
}
