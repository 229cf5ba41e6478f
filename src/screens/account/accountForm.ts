import type { UserProfile } from '@/core/UserProfile';
import { setPhoneNoPattern } from '@/core/Utils';
import type { Phrase } from '@/i18n/Localization';
import type { PhoneNumber } from '@/store/auth/slice';
import type { AccountUpdate } from '@/store/profile/slice';
import {
  complaintAboutEmail,
  complaintAboutNames,
  complaintAboutNumber,
  type Names,
  plainNumber,
  trimmedNames,
} from '@/ui';

/** What the account screen holds: the phone number formatted, country and language as profiles have them. */
export type AccountForm = Names & PhoneNumber & { email: string; country: string; language: string };

export function formOf(profile: UserProfile | undefined): AccountForm {
  const text = (value: unknown) => (typeof value === 'string' ? value : '');
  return {
    first_name: text(profile?.first_name),
    last_name: text(profile?.last_name),
    email: text(profile?.email),
    phone: setPhoneNoPattern(text(profile?.phone)),
    country_code: text(profile?.country_code) || '+1',
    country: text(profile?.country),
    language: text(profile?.language),
  };
}

/** The first thing that keeps the form from being saved. */
export function complaintAbout(form: AccountForm, saved: AccountForm): Phrase | undefined {
  const email = form.email.trim();
  const aboutNames = complaintAboutNames(form);
  if (aboutNames) return aboutNames;
  if (!form.phone) return 'enter phone number';
  if (!email && saved.email) return "Email id can't be empty!";
  const aboutEmail = email === saved.email ? undefined : complaintAboutEmail(email);
  return aboutEmail ?? (changesNumber(form, saved) ? complaintAboutNumber(form) : undefined);
}

/** A new number, or the old one in another country, counts only once the code sent there has come back. */
export function changesNumber(form: AccountForm, saved: AccountForm): boolean {
  return form.phone !== saved.phone || form.country_code !== saved.country_code;
}

/** What saves the form; an e-mail address that the golfer never gave is left out. */
export function accountUpdate({ email, ...form }: AccountForm): AccountUpdate {
  return {
    ...form,
    ...trimmedNames(form),
    ...plainNumber(form),
    ...(email.trim() && { email: email.trim() }),
    isForAccount: true,
  };
}
