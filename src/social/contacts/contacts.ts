import { whenConnected } from '@/core/connectionrequest';
import { plainDigits } from '@/core/Utils';
import { deviceStore } from '@/device/deviceState';
import { translate } from '@/i18n/Localization';
import { contacts } from '@/native/contacts';
import type { PhoneContact } from '@/native/contacts/types';
import { contactsCache } from '@/native/contactsCache';
import type { CachedContact } from '@/native/contactsCache/types';
import { links } from '@/native/links';
import { systemAlert } from '@/native/systemAlert';
import type { Contact } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';

/**
 * Has the server say which numbers of the phone book belong to golfers; `contactSync` brings the answer. Tells whether
 * anything was sent: nothing is without the golfer's permission, without numbers and without a connection.
 */
export async function getContacts(): Promise<boolean> {
  const reason = { title: 'Contacts', message: translate('Corvane Game want to access your contacts') };
  const people = await contacts.read(reason).catch(() => 'refused' as const);
  if (people === 'refused') {
    systemAlert.show('Unable to get your contacts', 'Please check app permissions to access your contacts', [
      { text: 'Go to settings', onPress: () => void links.openSettings() },
      { text: 'OK' },
    ]);
    return false;
  }
  const found = numbersOf(people);
  if (found.length === 0) return false;
  let isSent = false;
  await whenConnected(() => {
    deviceStore().dispatch(friendsActions.contactSyncRequest({ contacts: found }));
    isSent = true;
  });
  return isSent;
}

/** Each number once, in digits, with the first name that it stands under. */
function numbersOf(people: readonly PhoneContact[]): Contact[] {
  const found = new Map<string, Contact>();
  for (const { name, numbers } of people) {
    for (const number of numbers) {
      const phone = plainDigits(number).replace(/\D/g, '');
      if (phone && !found.has(phone)) found.set(phone, { phone, name, is_user: false });
    }
  }
  return [...found.values()];
}

/** Keeps what the server has answered on the phone; an empty list leaves the last one there. */
export async function syncContacts(answered: readonly Contact[] | null | undefined): Promise<void> {
  // A list that can't be kept is asked for anew.
  if (answered?.length) await contactsCache.write(answered).catch(() => undefined);
}

/** Calls back with the contacts kept on the phone, if there are any; it is through when its promise is. */
export async function getAllContacts(callback: (kept: CachedContact[]) => void): Promise<void> {
  const kept = await contactsCache.read().catch(() => null);
  if (kept) callback(kept);
}

export const forgetContacts = () => contactsCache.drop().catch(() => undefined);
