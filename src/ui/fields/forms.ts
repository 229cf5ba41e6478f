import { useState } from 'react';
import { Keyboard } from 'react-native';
import type { ApiResponse } from '@/api/ApiService';
import { whenConnected } from '@/core/connectionrequest';
import { showErrorAlert } from '@/core/ToastMessage';
import { isEmail, isPhoneNumber, removePhoneNoPattern } from '@/core/Utils';
import { type Phrase, translate } from '@/i18n/Localization';
import type { PhoneNumber } from '@/store/auth/slice';

export type Names = { first_name: string; last_name: string };

export const noNames: Names = { first_name: '', last_name: '' };
export const noNumber: PhoneNumber = { country_code: '+1', phone: '' };

/** What is typed into a page's fields, under the keys of its request. Phones may fill in several in one moment. */
export function useForm<Form extends object>(empty: Form) {
  const [form, setForm] = useState(empty);
  const change = (changes: Partial<Form>) => setForm((now) => ({ ...now, ...changes }));
  return { form, change };
}

/** What keeps names from being sent; the next two say it of other fields. */
export function complaintAboutNames({ first_name, last_name }: Names): Phrase | undefined {
  if (!first_name.trim()) return 'enter first name';
  return last_name.trim() ? undefined : 'enter last name';
}

export function complaintAboutNumber({ phone }: PhoneNumber): Phrase | undefined {
  return isPhoneNumber(phone) ? undefined : 'enter a valid phone number';
}

export function complaintAboutEmail(email: string): Phrase | undefined {
  return isEmail(email.trim()) ? undefined : 'please enter valid email';
}

export function trimmedNames({ first_name, last_name }: Names): Names {
  return { first_name: first_name.trim(), last_name: last_name.trim() };
}

/** A phone number without the brackets and blanks that its field shows. */
export function plainNumber({ country_code, phone }: PhoneNumber): PhoneNumber {
  return { country_code, phone: removePhoneNoPattern(phone) };
}

/** Sends what the golfer typed, or says why not: a complaint, or no connection. */
export function submit(complaint: Phrase | undefined, send: () => void): Promise<unknown> | undefined {
  Keyboard.dismiss();
  if (!complaint) return whenConnected(send);
  showErrorAlert(translate(complaint));
}

/** Says what the server answered to a success, or something else where it had nothing to say. */
export function tellAnswer(answer: ApiResponse | null, otherwise: Phrase): void {
  const message: unknown = answer?.message;
  showErrorAlert(typeof message === 'string' ? message : translate(otherwise));
}
