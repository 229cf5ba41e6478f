import { whenConnected } from '@/core/connectionrequest';
import { phoneNumberOf, plainDigits } from '@/core/Utils';
import { appStore, sessionToken } from '@/device';
import { translate } from '@/i18n/Localization';
import { contacts } from '@/native/contacts';
import type { PhoneContact } from '@/native/contacts/types';
import { contactsCache } from '@/native/contactsCache';
import type { CachedContact } from '@/native/contactsCache/types';
import { links } from '@/native/links';
import { systemAlert } from '@/native/systemAlert';
import type { PhoneNumber } from '@/store/auth/slice';
import type { Contact } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';
import { ask } from '@/store/requestHooks';

/** How the phone book writes the numbers that the server knows by their digits: only there a "+" tells of a country. */
const written = new Map<string, string>();

/** What an invitation to somebody of the phone book wants, or to a typed number; "" gives the golfer's own country. */
export function invitedNumber(phone: string): PhoneNumber {
  const ownCode = appStore().getState().ProfileReducer.profileDetails?.data?.country_code;
  return phoneNumberOf(written.get(phone) ?? phone, ownCode || '+1');
}

/**
 * Has the server say which numbers of the phone book belong to golfers, and waits for its answer, which `contactSync`
 * brings. Tells whether anything was sent: nothing is without the golfer's permission, without numbers and without a
 * connection.
 */
export async function getContacts(): Promise<boolean> {
  const reason = { title: 'Contacts', message: translate('Corvane Game want to access your contacts') };
  const session = sessionToken();
  const people = await contacts.read(reason).catch(() => 'refused' as const);
  // The next golfer hasn't allowed it.
  if (sessionToken() !== session) return false;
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
  await whenConnected(async () => {
    isSent = true;
    await ask(appStore(), friendsActions.contactSyncRequest({ contacts: found }));
  });
  return isSent;
}

/** Each number once, in digits, with the first name that it stands under. */
function numbersOf(people: readonly PhoneContact[]): Contact[] {
  const found = new Map<string, Contact>();
  for (const { name, numbers } of people) {
    for (const number of numbers) {
      const phone = plainDigits(number).replace(/\D/g, '');
      if (!phone) continue;
      if (!found.has(phone)) found.set(phone, { phone, name, is_user: false });
      if (!written.has(phone) || number.includes('+')) written.set(phone, number);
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

export function forgetContacts(): Promise<void> {
  written.clear();
  return contactsCache.drop().catch(() => undefined);
}
