import { type ParamListBase, useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useRef, useState } from 'react';
import { Image } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { authActions, type PhoneNumber } from '@/store/auth/slice';
import { useAppDispatch, useAppSelector, useStatus } from '@/store/hooks';
import { EmailField, Fields } from '@/ui/Fields';
import { complaintAboutEmail, submit } from '@/ui/forms';
import { Icons } from '@/ui/Icons';
import { normalize } from '@/ui/normalize';
import { Page } from '@/ui/Page';
import { MainButton, PageTitle, useTextColor } from '@/ui/PageParts';

/** Asks for the e-mail address of a new account whose phone number is known; a code then proves the number. */
export function EmailRegister() {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const { country_code, phone } = useRoute().params as PhoneNumber;
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const [email, setEmail] = useState('');
  const busy = useAppSelector((state) => state.AuthReducer.status === 'Auth/requestRegOTPEmailRequest');

  /** As sent from this page: the golfer may type on meanwhile. */
  const sent = useRef<string>(null);

  useStatus('EmailRegister', 'AuthReducer', (status, { sendRegEmailResponse }) => {
    if (status !== 'Auth/requestRegOTPEmailSuccess' || !sent.current) return;
    const account = { _id: sendRegEmailResponse?.data?._id, countryCode: country_code, phone, email: sent.current };
    navigation.replace('VerifyPhoneNumber', { ...account, isSignup: true, fromRegister: true });
  });

  function sendOTP() {
    return submit(complaintAboutEmail(email), () => {
      sent.current = email.trim();
      dispatch(authActions.requestRegOTPEmailRequest({ country_code, phone, email: sent.current }));
    });
  }

  return (
    <Page isDark busy={busy} header={null}>
      <Logo />
      <PageTitle first={translate('verify')} second={translate('email address')} />
      <Fields>
        <EmailField value={email} onChangeText={setEmail} placeholder={translate('Enter Your Email')} />
      </Fields>
      <MainButton name={translate('continue')} onPress={sendOTP} />
    </Page>
  );
}

function Logo() {
  const size = normalize(90);
  return (
    <Image source={Icons.cross} resizeMode="contain" tintColor={useTextColor()} style={{ width: size, height: size }} />
  );
}
