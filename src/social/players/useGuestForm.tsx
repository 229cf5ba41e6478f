import { useState } from 'react';
import { phoneNumberOf, plainDigits, removePhoneNoPattern, setPhoneNoPattern } from '@/core/Utils';
import type { Person } from '@/social/friends/listedPeople';
import { GuestForm } from '@/social/players/GuestForm';
import type { RoundGuest } from '@/social/players/roundPlayers';
import { appStore } from '@/store/appStore';

type Known = Pick<Person, 'name' | 'phone' | 'written'>;

export const nobody: Known = { name: '', phone: '' };

/** What was looked for in vain: a number, or else a name. */
export function knownFromSearch(text: string): Known {
  const isNumber = Number(removePhoneNoPattern(plainDigits(text)));
  return isNumber ? { name: '', phone: text } : { name: text, phone: '' };
}

/** What the form begins with; a number without a country's code, or none, is of the golfer's own country. */
export async function guestFrom({ name, phone, written }: Known): Promise<RoundGuest> {
  const ownCode = appStore().getState().ProfileReducer.profileDetails?.data?.country_code;
  const number = await phoneNumberOf(written || phone, ownCode || '+1');
  return { ...number, name: name.trim(), phone: setPhoneNoPattern(number.phone) };
}

/** The sheet for somebody without an account. It stays until it is closed, so that nothing typed gets lost. */
export function useGuestForm(onInvite: (guest: RoundGuest) => void, busy = false) {
  const [visible, setVisible] = useState(false);
  const [title, setTitle] = useState<string>();
  const [guest, setGuest] = useState<RoundGuest>({ ...nobody, country_code: '+1' });
  const close = () => setVisible(false);
  return {
    async open(known: Known, plainTitle?: string) {
      setGuest(await guestFrom(known));
      setTitle(plainTitle);
      setVisible(true);
    },
    close,
    form: (
      <GuestForm
        visible={visible}
        title={title}
        guest={guest}
        onChange={(changes) => setGuest((now) => ({ ...now, ...changes }))}
        busy={busy}
        onClose={close}
        onInvite={onInvite}
      />
    ),
  };
}
