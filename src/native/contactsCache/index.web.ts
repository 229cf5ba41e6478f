import { phone } from '@sandbox/phone';
import { readJson } from '../readJson';
import { type ContactsCache, wholeContact } from './types';

const KEY = 'database/contacts';

export const contactsCache: ContactsCache = {
  async write(contacts) {
    phone.disk[KEY] = JSON.stringify(contacts.map(wholeContact));
  },
  async read() {
    return readJson(phone.disk[KEY]) ?? null;
  },
  async drop() {
    delete phone.disk[KEY];
  },
};
