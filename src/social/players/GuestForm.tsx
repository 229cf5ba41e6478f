/*
 * Shows a sheet with a name and a phone field whose contents belong to the parent: typing goes out
 * through `onChange` and comes back as `guest`. On invite the name is trimmed and the number
 * worked out and checked before `onInvite` gets both. The form doesn't close itself after that,
 * since `visible` is the parent's.
 */
import { Keyboard, View } from 'react-native';
import { showErrorAlert } from '@/core/ToastMessage';
import { phoneNumberOf, removePhoneNoPattern } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import type { RoundGuest } from '@/social/players/roundPlayers';
import {
  ButtonRow,
  complaintAboutNumber,
  Fields,
  MainButton,
  OtherButton,
  PageText,
  PageTitle,
  PhoneField,
  Sheet,
  TextField,
} from '@/ui';

type GuestFormProps = {
  visible: boolean;
  /** A plain one; without it the form says in large letters what it is for. */
  title?: string;
  guest: RoundGuest;
  /**
   * Carries just the fields that changed, so the parent has to merge them into `guest`; replacing
   * it would lose the others.
   */
  onChange: (change: Partial<RoundGuest>) => void;
  busy?: boolean;
  onClose: () => void;
  /** The number comes in bare digits, as it is dialled behind the country's code. */
  onInvite: (guest: RoundGuest) => void;
};

/** Asks for the name and number of somebody without an account. */
export function GuestForm({ visible, title, guest, onChange, busy, onClose, onInvite }: GuestFormProps) {
  const translate = useTranslate();

  async function submitGuestForm() {
    const name = guest.name.trim();
    const typed = `${guest.country_code} ${removePhoneNoPattern(guest.phone)}`;
    // The invite carries the guest as it was when the button was pressed, without what is typed
    // during this wait.
    const number = await phoneNumberOf(typed, guest.country_code);
    // A missing name comes first: with a name of blanks and a bad number the golfer is told only
    // 'enter name'. Any complaint leaves the sheet open and `onInvite` uncalled.
    const complaint = name ? complaintAboutNumber(number) : 'enter name';
    if (complaint) return showErrorAlert(translate(complaint));
    Keyboard.dismiss();
    onInvite({ name, ...number });
  }

  const heading = { first: translate('invite new'), second: `Corvane ${translate('player')}` };
  return (
    <Sheet
      visible={visible}
      title={title}
      label={title ?? `${heading.first} ${heading.second}`}
      onClose={onClose}
      animationInTiming={800}
      animationOutTiming={500}
    >
      {!title && (
        <>
          <View style={{ alignItems: 'center' }}>
            <PageTitle size={24} {...heading} />
          </View>
          <PageText>{translate('Account does not need to be created to save')}</PageText>
        </>
      )}
      <Fields>
        <TextField
          value={guest.name}
          onChangeText={(name) => onChange({ name })}
          placeholder={translate('name')}
          autoCapitalize="words"
        />
        <PhoneField number={guest} onChange={onChange} />
      </Fields>
      <ButtonRow>
        <OtherButton name={translate('close')} onPress={onClose} />
        <MainButton name={translate('invite')} busy={busy} onPress={submitGuestForm} />
      </ButtonRow>
    </Sheet>
  );
}
