import { storage } from '@/native/storage';

/** More than a device holds; a phone's secure store takes some 2000 characters. */
const REMEMBERED = 100;

/**
 * Signing out empties the ordinary store; this one stays. The rounds that a device still holds must not reach the server
 * twice, nor the account of whoever signs in next.
 */
const store = storage.secret;

type List =
  /** The rounds of a model that were sent, whatever became of them … */
  | 'SENT_ROUNDS'
  /** … and those that reached the server. They are not sent again when a device still has them. */
  | 'UPLOADED_ROUNDS'
  /** The last records that a device was told to delete. The deletion may have broken off anywhere. */
  | 'DELETED_ROUNDS'
  /** The records of a device's last download that lacked their other half, scores or shots. */
  | 'UNPAIRED_RECORDS';

/** The ids that were remembered for a model or a device, the oldest first. */
export async function remembered(list: List, owner: string): Promise<string[]> {
  try {
    const text = await store.get(`${list}_${owner}`);
    return text ? text.split(' ') : [];
  } catch (error) {
    // Better a round twice than none.
    console.warn('Nothing could be read of', list, error);
    return [];
  }
}

/** Keeps these ids in place of those remembered before. */
export async function remember(list: List, owner: string, ids: Iterable<string>): Promise<void> {
  try {
    await store.set(`${list}_${owner}`, [...new Set(ids)].slice(-REMEMBERED).join(' '));
  } catch (error) {
    console.warn('Nothing was remembered of', list, error);
  }
}
