import { useState } from 'react';
import { GuestForm } from '@/social/players/GuestForm';
import type { RoundGuest } from '@/social/players/roundPlayers';

/** The sheet for somebody without an account. */
export function useGuestForm(onInvite: (guest: RoundGuest) => void) {
  const [visible, setVisible] = useState(false);
  const [guest, setGuest] = useState<RoundGuest>({ name: '', phone: '', country_code: '+1' });
  const change = (changes: Partial<RoundGuest>) => setGuest((now) => ({ ...now, ...changes }));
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
        onInvite={(invited) => {
          setVisible(false);
          onInvite(invited);
        }}
      />
    ),
  };
}
