/*
 * Sends a typed e-mail address, together with the country code and phone number from the route, to
 * have a code requested. The answer brings the account's id, which travels on with number and
 * address to VerifyPhoneNumber. Until then the address lives in local state alone.
 */
import { useState } from 'react';
import { Image } from 'react-native';
import { useNavigation, useRoute } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { wordCapitals } from '@/i18n/wordCapitals';
import { authActions } from '@/store/auth/slice';
import { useRequest } from '@/store/requestHooks';
import {
  complaintAboutEmail,
  EmailField,
  Fields,
  Icons,
  MainButton,
  normalize,
  Page,
  PageTitle,
  submit,
  useTheme,
} from '@/ui';

/** Asks for the e-mail address of a new account whose phone number is known; a code then proves the number. */
export function EmailRegister() {
  const navigation = useNavigation();
  const { country_code, phone } = useRoute<'EmailRegister'>().params;
  const translate = useTranslate();
  const [email, setEmail] = useState('');
  const request = useRequest(authActions, 'requestRegOTPEmail', {
    // The second argument is the request that was answered, so the address passed on is the
    // trimmed one that was sent, even if the field has changed since.
    success({ sendRegEmailResponse }, sent) {
      const _id = sendRegEmailResponse?.data?._id ?? '';
      const account = { _id, countryCode: country_code, phone, email: sent.email };
      navigation.replace('VerifyPhoneNumber', { ...account, isSignup: true, fromRegister: true });
    },
    whileFocused: true,
  });

  function sendOTP() {
    return submit(complaintAboutEmail(email), () => request.send({ country_code, phone, email: email.trim() }));
  }

  return (
    <Page isDark busy={request.busy} header={null}>
      <Logo />
      <PageTitle first={translate('verify')} second={translate('email address')} />
      <Fields>
        <EmailField value={email} onChangeText={setEmail} placeholder={wordCapitals(translate('enter your email'))} />
      </Fields>
      <MainButton name={translate('continue')} onPress={sendOTP} />
    </Page>
  );
}

function Logo() {
  const size = normalize(90);
  return (
    <Image
      source={Icons.cross}
      resizeMode="contain"
      tintColor={useTheme().text}
      style={{ width: size, height: size }}
    />
  );
}
