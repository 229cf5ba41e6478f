import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { AccountPage } from '@/screens/account/AccountPage';
import { MainButton, PageText, PageTitle, useFieldLook } from '@/screens/account/AccountParts';
import { useOpeningSession } from '@/screens/account/signingIn';
import { authActions } from '@/store/auth/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { whenConnected } from '@/ui/connectionrequest';
import { Header } from '@/ui/Header';
import { normalize } from '@/ui/normalize';
import { PhoneNumberInput } from '@/ui/PhoneNumberInput';
import { TextInputWithButton } from '@/ui/TextInputWithButton';
import { showErrorAlert } from '@/ui/ToastMessage';
import { isPhoneNumber, removePhoneNoPattern } from '@/ui/Utils';

const SHORTEST_ID = 6;

/** The way in for guests: by the id that they were given, without a code. */
export function GuestLogin() {
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const field = { ...useFieldLook(), marginBottom: normalize(2) };
  const [phone, setPhone] = useState('');
  const [countryCode, setCountryCode] = useState('+1');
  const [guestId, setGuestId] = useState('');
  const requesting = useAppSelector((state) => state.AuthReducer.status === 'Auth/guestRequest');
  const openingSession = useOpeningSession('GuestLogin');

  function reqLoginGuest() {
    Keyboard.dismiss();
    if (!isPhoneNumber(phone)) {
      showErrorAlert(translate('enter a valid phone number'));
    } else if (guestId.trim().length < SHORTEST_ID) {
      showErrorAlert(translate('Please use a vaild guest id!'));
    } else {
      const guest = { guest_id: guestId, country_code: countryCode, phone: removePhoneNoPattern(phone) };
      return whenConnected(() => dispatch(authActions.guestRequest(guest)));
    }
  }

  return (
    <AccountPage busy={requesting || openingSession} header={<Header isDark />}>
      <View style={[styles.page, { gap: normalize(12), marginTop: normalize(24) }]}>
        <PageTitle second={translate('welcome')} />
        <PageText style={styles.capitals}>{translate('Please use your guest id to login')}</PageText>
      </View>
      <View style={[styles.page, { marginTop: normalize(18) }]}>
        <PhoneNumberInput
          {...field}
          innerColor={field.textColor}
          value={phone}
          onChangeText={setPhone}
          placeholder={translate('phone')}
          countryCode={countryCode}
          onCountryCodeChange={setCountryCode}
        />
        <TextInputWithButton
          {...field}
          value={guestId}
          onChangeText={(text) => setGuestId(text.toUpperCase())}
          placeholder={translate('guest id')}
        />
        <View style={[styles.page, { marginTop: normalize(14) }]}>
          <MainButton name={translate('continue')} onPress={reqLoginGuest} />
        </View>
      </View>
    </AccountPage>
  );
}

const styles = StyleSheet.create({
  page: { width: '100%', alignItems: 'center' },
  capitals: { textTransform: 'uppercase' },
});
