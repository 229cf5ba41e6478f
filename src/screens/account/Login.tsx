/*
 * Runs two separate requests, login with a phone number and faceLogin with a credential, which
 * share one error text above the form. A successful login carries the account's id, e-mail address
 * and number on to VerifyPhoneNumber, while faceLogin handles just its failure here. The page is
 * busy while either request runs or a session is being opened, so both ways in share one busy
 * state.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { answerOf, errorMessage, errorText } from '@/api/answers';
import { AppConfig } from '@/core/AppConfig';
import { whenConnected } from '@/core/connectionrequest';
import { LocalStorageService } from '@/core/LocalStorageService';
import { useNavigation } from '@/core/navigation';
import { removeDeviceToken } from '@/core/pushToken';
import { setPhoneNoPattern } from '@/core/Utils';
import { credentialField } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { biometricMethod, useBiometricProof } from '@/screens/account/biometrics';
import { OtherWaysIn } from '@/screens/account/OtherWaysIn';
import { useFreshStart, useOpeningSession, usePosition, useSignInForm } from '@/screens/account/signingIn';
import { authActions } from '@/store/auth/slice';
import { useRequest } from '@/store/requestHooks';
import {
  Colors,
  complaintAboutNumber,
  Fields,
  hexToRgbA,
  MainButton,
  noNumber,
  normalize,
  OtherButton,
  Page,
  PageText,
  PageTitle,
  PhoneField,
  plainNumber,
  submit,
  TextLink,
  tellAnswer,
} from '@/ui';

const ADVICE = 'please add biometric in this device or allow the permission to access your biometric';

/** The way in for golfers who have an account: by a code sent to the phone, or by face or fingerprint. */
export function Login() {
  const navigation = useNavigation();
  const translate = useTranslate();
  const method = biometricMethod();
  const proveWhoItIs = useBiometricProof({
    message: `${translate('Unable to find your biometric')}!\n${translate(ADVICE)}`,
    settings: translate('go to settings'),
    cancel: translate('cancel'),
    ok: translate('ok'),
  });
  const { form, change, enter } = useSignInForm(noNumber);
  const [error, setError] = useState('');
  const openingSession = useOpeningSession();

  usePosition();
  // Number and error are reset together, since an error left behind would speak of a number that
  // is no longer in the field.
  useFreshStart(() => {
    change(noNumber);
    setError('');
  });

  const login = useRequest(authActions, 'login', {
    // The number is taken from the request that was answered and not from the form, so the next
    // page gets the one that was really sent.
    success({ loginResponse }, { country_code: countryCode, phone }) {
      tellAnswer(loginResponse, 'otp sent successfully');
      const { _id = '', email } = loginResponse?.data ?? {};
      const number = { countryCode, phone: setPhoneNoPattern(phone) };
      navigation.navigate('VerifyPhoneNumber', { _id, email, ...number, isSignup: false });
    },
    failure({ error: failure }) {
      // The error is set before the page may change, so it stands here when the golfer comes back
      // from ContactSupport.
      tell(failure);
      if (lacksEmail(failure)) navigation.navigate('ContactSupport');
    },
  });
  const faceLogin = useRequest(authActions, 'faceLogin', { failure: ({ error: failure }) => tell(failure) });

  /** What a toast hasn't told: it does where the server refuses. */
  function tell(failure: unknown) {
    // An empty message keeps the former text: with 'A' on show, '' leaves 'A' there, while 'B'
    // replaces it. Clearing the box therefore takes a direct setError('').
    setError((former) => errorMessage(failure, errorText) || former);
  }

  // The old error goes only once the number has passed its check, so a complaint about the number
  // leaves the box as it was.
  function loginReq() {
    return submit(complaintAboutNumber(form), () => {
      setError('');
      removeDeviceToken();
      login.send(plainNumber(form));
    });
  }

  function faceLoginReq() {
    return proveWhoItIs(async (credential) => {
      // The stored value is text, so it is compared with 'true'. A failed read becomes undefined
      // and counts as 'Off', which keeps a storage problem from blocking the sign-in.
      const staySigned = await LocalStorageService.getItem(AppConfig.STAY_SINED).catch(() => undefined);
      const faceIdButton = staySigned === 'true' ? 'On' : 'Off';
      // The credential travels under the name that credentialField gives, the same key that the
      // set-up page uses when it stores one.
      whenConnected(() => faceLogin.send({ faceIdButton, [credentialField()]: credential }));
    });
  }

  return (
    <Page isDark busy={login.busy || faceLogin.busy || openingSession}>
      <PageTitle first={translate('sign in to your')} second={translate('account')} />
      {error !== '' && <ErrorBox message={error} />}
      <OtherButton
        name={translate('login with')}
        picture={method.picture}
        pictureName={method.name}
        onPress={faceLoginReq}
      />
      <PageText>{translate('or')}</PageText>
      <Fields>
        <PhoneField number={form} onChange={enter} />
      </Fields>
      <MainButton name={translate('text code')} onPress={loginReq} />
      <OtherWaysIn question={translate('don’t have account')} name={translate('create account')} route="Signup">
        <TextLink
          name={translate('report a problem')}
          onPress={() => navigation.navigate('ContactInformation', { sender: 'Login' })}
        />
      </OtherWaysIn>
    </Page>
  );
}

/** Whether the server knows the account but no e-mail address of it. */
function lacksEmail(failure: unknown): boolean {
  // The comparison with false is strict on purpose of the missing cases: no answer, a null error
  // or an error without has_email all give undefined here, and none of them may send the golfer to
  // ContactSupport.
  return (answerOf(failure)?.error as { has_email?: unknown } | null | undefined)?.has_email === false;
}

function ErrorBox({ message }: { message: string }) {
  return (
    <View role="alert" style={[styles.error, { padding: normalize(10), borderRadius: normalize(10) }]}>
      <PageText>{message}</PageText>
    </View>
  );
}

const styles = StyleSheet.create({
  error: { width: '100%', borderWidth: 1, borderColor: Colors.red, backgroundColor: hexToRgbA(Colors.red, 0.2) },
});
