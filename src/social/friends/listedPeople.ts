import { lineDigits, newLines, plainDigits } from '@/core/Utils';
import type { KnownContact } from '@/social/contacts';
import type { Contact, Friend } from '@/store/friends/records';

/** Somebody in a list: a golfer, or a number of the phone book. */
export type Person = KnownContact & Partial<Pick<Friend, 'user_id' | 'chat_room'>>;

/** Names a golfer; "" for somebody without an account. */
export const golferId = ({ user_id, _id }: Pick<Person, 'user_id' | '_id'>): string => user_id || _id || '';

/** A phone may put a blank where the given name is missing. */
export const nameOf = ({ name }: Pick<Person, 'name'>): string => name?.trim() ?? '';

/** The phone book as it shows: each number and each golfer once, the golfer's own left out, by name. */
export function listedContacts<Entry extends Contact>(contacts: readonly Entry[], ownPhone?: string): Entry[] {
  const isNewLine = newLines();
  isNewLine(ownPhone);
  const golfers = new Set<string>();
  const isNew = ({ _id, phone }: Entry) => {
    if ((_id && golfers.has(_id)) || (phone && !isNewLine(phone))) return false;
    if (_id) golfers.add(_id);
    return true;
  };
  // Of two entries for one number, the one with an account can do more.
  const golfersFirst = [...contacts.filter(({ is_user }) => is_user), ...contacts.filter(({ is_user }) => !is_user)];
  return golfersFirst.filter(isNew).sort((one, other) => compare(nameOf(one), nameOf(other)));
}

/** By the codes of their letters, so that every phone sorts alike; numbers without a name come last. */
function compare(one: string, other: string): number {
  if (one === other) return 0;
  if (!one || !other) return one ? -1 : 1;
  return one < other ? -1 : 1;
}

/** Those whose name or number holds the text, however the number is written. */
export function findContacts<Entry extends Contact>(contacts: readonly Entry[], text: string): readonly Entry[] {
  const wanted = text.trim().toLowerCase();
  if (!wanted) return contacts;
  const digits = /^[+\d\s().-]+$/.test(plainDigits(wanted)) ? lineDigits(wanted) : '';
  return contacts.filter(
    ({ name, phone }) => name?.toLowerCase().includes(wanted) || (digits !== '' && lineDigits(phone).includes(digits)),
  );
}
