import { View } from 'react-native';
import { plainDigits, removePhoneNoPattern, setPhoneNoPattern } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { invitedNumber } from '@/social/contacts/contacts';
import type { RoundGuest } from '@/social/players/roundPlayers';
import { ButtonRow, Fields, MainButton, OtherButton, PageText, PageTitle, PhoneField, Sheet, TextField } from '@/ui';

/** What a form begins with for somebody of the phone book; without a number, with the golfer's own country. */
export function guestFrom({ name, phone }: Pick<RoundGuest, 'name' | 'phone'>): RoundGuest {
  const number = invitedNumber(phone);
  return { ...number, name: name.trim(), phone: setPhoneNoPattern(number.phone) };
}

/** … and for what was looked for in vain: a number, or else a name. */
export function guestFromSearch(text: string): RoundGuest {
  const number = removePhoneNoPattern(plainDigits(text));
  return Number(number) ? guestFrom({ name: '', phone: text }) : guestFrom({ name: text, phone: '' });
}

type GuestFieldsProps = { guest: RoundGuest; onChange: (change: Partial<RoundGuest>) => void };

export type GuestFormProps = GuestFieldsProps & {
  visible: boolean;
  onClose: () => void;
  onInvite: () => unknown;
  /** The invitation is on its way. */
  busy?: boolean;
};

/** Asks for the name and number of somebody without an account. */
export function GuestForm({ visible, guest, onChange, onClose, onInvite, busy }: GuestFormProps) {
  const translate = useTranslate();
  const title = { first: translate('invite new'), second: `Corvane ${translate('player')}` };
  return (
    <Sheet
      visible={visible}
      label={`${title.first} ${title.second}`}
      onClose={onClose}
      animationInTiming={800}
      animationOutTiming={500}
    >
      <View style={{ alignItems: 'center' }}>
        <PageTitle size={24} {...title} />
      </View>
      <PageText>{translate('Account does not need to be created to save')}</PageText>
      <GuestFields guest={guest} onChange={onChange} />
      <ButtonRow>
        <OtherButton name={translate('close')} onPress={onClose} />
        <MainButton name={translate('invite')} busy={busy} onPress={onInvite} />
      </ButtonRow>
    </Sheet>
  );
}

export function GuestFields({ guest, onChange }: GuestFieldsProps) {
  const translate = useTranslate();
  return (
    <Fields>
      <TextField
        value={guest.name}
        onChangeText={(name) => onChange({ name })}
        placeholder={translate('name')}
        autoCapitalize="words"
      />
      <PhoneField number={guest} onChange={onChange} />
    </Fields>
  );
}
