import { View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import type { PhoneNumber } from '@/store/auth/slice';
import { ButtonRow, Fields, MainButton, OtherButton, PageText, PageTitle, PhoneField, Sheet, TextField } from '@/ui';

export type Guest = PhoneNumber & { name: string };

type InvitationSheetProps = {
  /** Somebody whose name and number the golfer types, or a contact; null shows neither. */
  kind: 'typed' | 'contact' | null;
  guest: Guest;
  onChange: (change: Partial<Guest>) => void;
  busy: boolean;
  onInvite: () => void;
  onClose: () => void;
};

export function InvitationSheet({ kind, guest, onChange, busy, onInvite, onClose }: InvitationSheetProps) {
  const translate = useTranslate();
  const fields = (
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
  const button = <MainButton name={translate('invite')} busy={busy} onPress={onInvite} />;
  return (
    <>
      <Sheet visible={kind === 'typed'} onClose={onClose} title={translate('invite guest player')}>
        {fields}
        {button}
      </Sheet>
      <Sheet
        visible={kind === 'contact'}
        onClose={onClose}
        label={translate('invite new')}
        animationInTiming={800}
        animationOutTiming={500}
      >
        <View style={{ alignItems: 'center' }}>
          <PageTitle first={translate('invite new')} second={`Corvane ${translate('player')}`} size={22} />
        </View>
        <PageText>{translate('Account does not need to be created to save')}</PageText>
        {fields}
        <ButtonRow>
          <OtherButton name={translate('close')} onPress={onClose} />
          {button}
        </ButtonRow>
      </Sheet>
    </>
  );
}
