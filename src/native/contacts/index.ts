/*
 * Asks for permission in the platform's way, then reads the phone book with just the four fields
 * it needs. A refusal ends it before any contact is touched, while an error from reading goes on
 * to the caller.
 */
import { Contact, ContactField, requestPermissionsAsync } from 'expo-contacts';
import { platform } from '@/native/platform';
import { askAndroid, askInTurn } from '../permissions';
import type { Contacts } from './types';

const { GIVEN_NAME, FAMILY_NAME, FULL_NAME, PHONES } = ContactField;

export const contacts: Contacts = {
  async read(reason) {
    const isAllowed =
      platform.os === 'ios'
        ? (await askInTurn(requestPermissionsAsync)).granted
        : await askAndroid('android.permission.READ_CONTACTS', reason);
    if (!isAllowed) return 'refused';
    const people = await Contact.getAllDetails([GIVEN_NAME, FAMILY_NAME, FULL_NAME, PHONES]);
    // `flatMap` drops phones without a number, since an empty list adds nothing.
    return people.map(({ givenName, familyName, fullName, phones }) => ({
      name: platform.os === 'ios' ? `${givenName ?? ''} ${familyName ?? ''}` : (fullName ?? ''),
      numbers: (phones ?? []).flatMap(({ number }) => number ?? []),
    }));
  },
};
