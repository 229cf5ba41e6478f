/*
 * Keeps the list as JSON text under one key of the simulated disk. Contacts are made whole both
 * when written and when read.
 */
import { phone } from '@sandbox/phone';
import { readJson } from '../readJson';
import { type CachedContact, type ContactsCache, wholeContact } from './types';

const KEY = 'database/contacts';

export const contactsCache: ContactsCache = {
  async write(contacts) {
    phone.disk[KEY] = JSON.stringify(contacts.map(wholeContact));
  },
  async read() {
    return readJson<CachedContact[]>(phone.disk[KEY])?.map(wholeContact) ?? null;
  },
  async drop() {
    delete phone.disk[KEY];
  },
};
