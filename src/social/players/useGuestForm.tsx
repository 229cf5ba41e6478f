import { useState } from 'react';
import { Keyboard } from 'react-native';
import { showErrorAlert } from '@/core/ToastMessage';
import { isPhoneNumber, removePhoneNoPattern } from '@/core/Utils';
import { translate } from '@/i18n/Localization';
import { GuestForm } from '@/social/players/GuestForm';
import type { RoundGuest } from '@/social/players/roundPlayers';

/** The sheet for somebody without an account; `onInvite` gets the number in bare digits. */
export function useGuestForm(onInvite: (guest: RoundGuest) => void) {
  const [visible, setVisible] = useState(false);
  const [guest, setGuest] = useState<RoundGuest>({ name: '', phone: '', country_code: '+1' });
  const change = (changes: Partial<RoundGuest>) => setGuest((now) => ({ ...now, ...changes }));

  function submitGuestForm() {
    const name = guest.name.trim();
    const phone = removePhoneNoPattern(guest.phone);
    if (!name) return showErrorAlert('Please put your name');
    if (!phone) return showErrorAlert('Please put your phone number');
    if (!isPhoneNumber(phone)) return showErrorAlert(translate('enter a valid phone number'));
    Keyboard.dismiss();
    setVisible(false);
    onInvite({ ...guest, name, phone });
  }

  return {
    open(known: RoundGuest) {
      setGuest(known);
      setVisible(true);
    },
    form: (
      <GuestForm
        visible={visible}
        guest={guest}
        onChange={change}
        onClose={() => setVisible(false)}
        onInvite={submitGuestForm}
      />
    ),
  };
}
