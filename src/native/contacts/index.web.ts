/*
 * Reads the simulated phone's contacts; an unasked permission is granted at once, a refused one
 * stays refused.
 */
import { phone } from '@sandbox/phone';
import type { Contacts } from './types';

export const contacts: Contacts = {
  async read() {
    if (phone.contactsPermission === 'unasked') phone.set({ contactsPermission: 'granted' });
    if (phone.contactsPermission === 'refused') return 'refused';
    // Trimmed except on an iPhone, whose names keep the blank beside a missing part.
    return phone.contacts.map(({ givenName = '', familyName = '', numbers = [] }) => ({
      name: phone.os === 'ios' ? `${givenName} ${familyName}` : `${givenName} ${familyName}`.trim(),
      numbers,
    }));
  },
};
