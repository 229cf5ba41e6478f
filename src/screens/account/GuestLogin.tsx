import { useState } from 'react';
import { useTranslate } from '@/i18n/Localization';
import { AccountPage } from '@/screens/account/AccountPage';
import { MainButton, PageText, PageTitle } from '@/screens/account/AccountParts';
import { Fields, PhoneField, TextField } from '@/screens/account/Fields';
import { submit } from '@/screens/account/sending';
import { useOpeningSession } from '@/screens/account/signingIn';
import { authActions } from '@/store/auth/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { Header } from '@/ui/Header';
import { isPhoneNumber, removePhoneNoPattern } from '@/ui/Utils';

const SHORTEST_ID = 6;

/** The way in for guests: by the id that they were given, without a code. */
export function GuestLogin() {
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const [phone, setPhone] = useState('');
  const [countryCode, setCountryCode] = useState('+1');
  const [guestId, setGuestId] = useState('');
  const requesting = useAppSelector((state) => state.AuthReducer.status === 'Auth/guestRequest');
  const openingSession = useOpeningSession('GuestLogin');

  function complaint(): string | undefined {
    if (!isPhoneNumber(phone)) return 'enter a valid phone number';
    return guestId.trim().length < SHORTEST_ID ? 'Please use a vaild guest id!' : undefined;
  }

  function reqLoginGuest() {
    const guest = { guest_id: guestId, country_code: countryCode, phone: removePhoneNoPattern(phone) };
    return submit(complaint(), () => dispatch(authActions.guestRequest(guest)));
  }

  return (
    <AccountPage busy={requesting || openingSession} header={<Header isDark />}>
      <PageTitle second={translate('welcome')} />
      <PageText style={{ textTransform: 'uppercase' }}>{translate('Please use your guest id to login')}</PageText>
      <Fields>
        <PhoneField
          value={phone}
          onChangeText={setPhone}
          placeholder={translate('phone')}
          countryCode={countryCode}
          onCountryCodeChange={setCountryCode}
        />
        <TextField
          value={guestId}
          onChangeText={(text) => setGuestId(text.toUpperCase())}
          placeholder={translate('guest id')}
        />
      </Fields>
      <MainButton name={translate('continue')} onPress={reqLoginGuest} />
    </AccountPage>
  );
}
