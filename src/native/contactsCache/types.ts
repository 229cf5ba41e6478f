/** A number of the golfer's phone book as the app server knows it. */
export type CachedContact = {
  is_user: boolean;
  name: string;
  phone: string;
  profile_image: string;
  status: string;
  _id: string;
  /** The number as it stands in the phone book; "" in a list that an earlier version of the app has kept. */
  written: string;
};

/** The phone book as the app server last answered it, kept in a database on the phone. */
export type ContactsCache = {
  /** Puts the list in place of the one that was there; other fields than those of a cached contact stay out. */
  write(contacts: readonly { [Field in keyof CachedContact]?: CachedContact[Field] | null }[]): Promise<void>;
  /** In the order in which they were written; null when there is nothing. */
  read(): Promise<CachedContact[] | null>;
  drop(): Promise<void>;
};

/** Texts that the server left out are empty. */
export function wholeContact(contact: Parameters<ContactsCache['write']>[0][number]): CachedContact {
  const { is_user, name, phone, profile_image, status, _id, written } = contact;
  return {
    is_user: is_user ?? false,
    name: name ?? '',
    phone: phone ?? '',
    profile_image: profile_image ?? '',
    status: status ?? '',
    _id: _id ?? '',
    written: written ?? '',
  };
}
