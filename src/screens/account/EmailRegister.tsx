import { type ParamListBase, useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useState } from 'react';
import { Image } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { AccountPage } from '@/screens/account/AccountPage';
import { MainButton, PageTitle, useTextColor } from '@/screens/account/AccountParts';
import { EmailField, Fields } from '@/screens/account/Fields';
import { complaintAboutEmail, submit } from '@/screens/account/forms';
import { authActions, type PhoneNumber } from '@/store/auth/slice';
import { useAppDispatch, useAppSelector, useStatus } from '@/store/hooks';
import { Icons } from '@/ui/Icons';
import { normalize } from '@/ui/normalize';

/** Asks for the e-mail address of a new account whose phone number is known; a code then proves the number. */
export function EmailRegister() {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const { country_code, phone } = useRoute().params as PhoneNumber;
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const color = useTextColor();
  const [email, setEmail] = useState('');
  const busy = useAppSelector((state) => state.AuthReducer.status === 'Auth/requestRegOTPEmailRequest');

  useStatus('EmailRegister', 'AuthReducer', (status, { sendRegEmailResponse }) => {
    if (status !== 'Auth/requestRegOTPEmailSuccess') return;
    const account = { _id: sendRegEmailResponse?.data?._id, countryCode: country_code, phone, email: email.trim() };
    navigation.replace('VerifyPhoneNumber', { ...account, isSignup: true, fromRegister: true });
  });

  function sendOTP() {
    return submit(complaintAboutEmail(email), () =>
      dispatch(authActions.requestRegOTPEmailRequest({ country_code, phone, email: email.trim() })),
    );
  }

  const size = normalize(90);
  return (
    <AccountPage busy={busy} header={null}>
      <Image source={Icons.cross} resizeMode="contain" tintColor={color} style={{ width: size, height: size }} />
      <PageTitle first={translate('verify')} second={translate('email address')} />
      <Fields>
        <EmailField value={email} onChangeText={setEmail} placeholder={translate('Enter Your Email')} />
      </Fields>
      <MainButton name={translate('continue')} onPress={sendOTP} />
    </AccountPage>
  );
}
