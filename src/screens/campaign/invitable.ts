import type { Contact } from '@/store/friends/records';

/** The contacts who can be invited, by name: neither members nor the golfer. */
export function invitable(contacts: readonly Contact[], ownPhone: string | undefined): Contact[] {
  // Contacts may be kept with their country's code.
  const own = ownPhone ? contacts.findIndex(({ phone }) => phone?.endsWith(ownPhone)) : -1;
  return contacts
    .filter(({ is_user }, index) => index !== own && is_user === false)
    .sort((one, other) => compare(one.name ?? '', other.name ?? ''));
}

const compare = (one: string, other: string) => (one < other ? -1 : Number(one > other));

/** Those whose name or number holds the text. */
export function matching(contacts: readonly Contact[], text: string): readonly Contact[] {
  const wanted = text.trim().toLowerCase();
  return contacts.filter(({ name, phone }) => name?.toLowerCase().includes(wanted) || phone?.includes(wanted));
}
