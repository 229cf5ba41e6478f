import { whenConnected } from '@/core/connectionrequest';
import { showErrorAlert } from '@/core/ToastMessage';
import { plainDigits } from '@/core/Utils';
import { translate } from '@/i18n/Localization';
import { contacts } from '@/native/contacts';
import type { PhoneContact } from '@/native/contacts/types';
import { contactsCache } from '@/native/contactsCache';
import { links } from '@/native/links';
import { systemAlert } from '@/native/systemAlert';
import { ask, sessionToken } from '@/store/appStore';
import type { Contact } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';

/** A number of the phone book as the server knows it: by its digits, which don't tell of a country. */
export type KnownContact = Contact & {
  /** As it stands in the phone book. */
  written?: string;
};

/**
 * Has the server say which numbers of the phone book belong to golfers, keeps its answer on the phone and resolves with
 * it; null where there is none, of which the golfer has been told.
 */
export async function checkContacts(): Promise<readonly KnownContact[] | null> {
  const reason = { title: 'Contacts', message: translate('Corvane Game want to access your contacts') };
  const session = sessionToken();
  const people = await contacts.read(reason).catch(() => 'refused' as const);
  // The next golfer hasn't allowed it.
  if (sessionToken() !== session) return null;
  if (people === 'refused') {
    systemAlert.show('Unable to get your contacts', 'Please check app permissions to access your contacts', [
      { text: 'Go to settings', onPress: () => void links.openSettings() },
      { text: 'OK' },
    ]);
    return null;
  }
  const numbers = numbersOf(people);
  const known = numbers.size > 0 ? await askAbout(numbers) : [];
  if (!known || sessionToken() !== session) return null;
  if (known.length === 0) {
    showErrorAlert(translate('contact list is empty'));
    return null;
  }
  // A list that can't be kept is asked for anew.
  await contactsCache.write(known).catch(() => undefined);
  return known;
}

/** By the digits of each number: how it is written, and the first name that it stands under. */
type Numbers = ReadonlyMap<string, { name: string; written: string }>;

function numbersOf(people: readonly PhoneContact[]): Numbers {
  const found = new Map<string, { name: string; written: string }>();
  for (const { name, numbers } of people) {
    for (const written of numbers) {
      const phone = plainDigits(written).replace(/\D/g, '');
      if (!phone) continue;
      const first = found.get(phone);
      // Of two ways to write it, the one with a plus tells of the country.
      if (!first || written.includes('+')) found.set(phone, { name: first?.name ?? name, written });
    }
  }
  return found;
}

async function askAbout(numbers: Numbers): Promise<KnownContact[] | null> {
  const asked = [...numbers].map(([phone, { name }]) => ({ phone, name, is_user: false }));
  if (!(await whenConnected())) return null;
  const { answer } = await ask<Contact[]>(friendsActions.contactSyncRequest({ contacts: asked }));
  return answer ? (answer.data ?? []).map((each) => ({ ...each, written: numbers.get(each.phone)?.written })) : null;
}

/** What the server answered last, as far as it is kept on the phone. */
export async function keptContacts(): Promise<readonly KnownContact[]> {
  return ((await contactsCache.read().catch(() => null)) ?? []) as KnownContact[];
}

export function forgetContacts(): Promise<void> {
  return contactsCache.drop().catch(() => undefined);
}
