import { phone } from '@sandbox/phone';
import { type ContactsCache, wholeContact } from './types';

const KEY = 'database/contacts';

export const contactsCache: ContactsCache = {
  async write(contacts) {
    phone.disk[KEY] = JSON.stringify(contacts.map(wholeContact));
  },
  async read() {
    const stored = phone.disk[KEY];
    return stored ? JSON.parse(stored) : null;
  },
  async drop() {
    delete phone.disk[KEY];
  },
};
