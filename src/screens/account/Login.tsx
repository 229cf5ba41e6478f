import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppConfig } from '@/api/AppConfig';
import { removeDeviceToken } from '@/app/pushToken';
import { useDataContext } from '@/device/DataContextProvider';
import { translate, useTranslate } from '@/i18n/Localization';
import { links } from '@/native/links';
import { platform } from '@/native/platform';
import { systemAlert } from '@/native/systemAlert';
import { AccountPage } from '@/screens/account/AccountPage';
import {
  MainButton,
  OtherButton,
  PageText,
  PageTitle,
  TextLink,
  tellAnswer,
  useFieldLook,
} from '@/screens/account/AccountParts';
import { useFreshStart, useOpeningSession, usePosition } from '@/screens/account/signingIn';
import { authActions } from '@/store/auth/slice';
import { useAppDispatch, useAppSelector, useStatus } from '@/store/hooks';
import { answerOf, errorText, wasAnswered } from '@/store/unAuthorizedAccess';
import { Colors } from '@/ui/Colors';
import { whenConnected } from '@/ui/connectionrequest';
import { Icons } from '@/ui/Icons';
import { LocalStorageService } from '@/ui/LocalStorageService';
import { normalize } from '@/ui/normalize';
import { PhoneNumberInput } from '@/ui/PhoneNumberInput';
import { showErrorAlert } from '@/ui/ToastMessage';
import { hexToRgbA, isPhoneNumber, removePhoneNoPattern } from '@/ui/Utils';

/** The way in for golfers who have an account: by a code sent to the phone, or by face or fingerprint. */
export function Login() {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const field = useFieldLook();
  const { checkBiometricAvailable, verifyBiometric } = useDataContext();
  const [phone, setPhone] = useState('');
  const [countryCode, setCountryCode] = useState('+1');
  const [error, setError] = useState('');
  const [listOpen, setListOpen] = useState(false);
  const requesting = useAppSelector(({ AuthReducer: { status } }) =>
    ['Auth/loginRequest', 'Auth/faceLoginRequest'].includes(status),
  );
  const openingSession = useOpeningSession('Login');

  usePosition();
  useFreshStart(() => {
    setPhone('');
    setCountryCode('+1');
    setError('');
  });

  useStatus('Login', 'AuthReducer', (status, { loginResponse, error: failure }) => {
    if (status === 'Auth/loginRequest') setError('');
    if (status === 'Auth/loginSuccess') {
      const { _id, email } = loginResponse?.data ?? {};
      tellAnswer(loginResponse, translate('otp sent successfully'));
      navigation.navigate('VerifyPhoneNumber', { _id, email, countryCode, phone, isSignup: false });
    }
    if (status === 'Auth/loginFailure' || status === 'Auth/faceLoginFailure') {
      setError(wasAnswered(failure) ? errorText(failure) : translate('please connect with nternet'));
    }
    if (status === 'Auth/loginFailure' && lacksEmail(failure)) navigation.navigate('ContactSupport');
  });

  function loginReq() {
    if (!isPhoneNumber(phone)) {
      showErrorAlert(translate('enter a valid phone number'));
      return;
    }
    return whenConnected(() => {
      removeDeviceToken();
      dispatch(authActions.loginRequest({ phone: removePhoneNoPattern(phone), country_code: countryCode }));
    });
  }

  function faceLoginReq() {
    checkBiometricAvailable((available) => {
      if (available) verifyBiometric(sendCredential, (message) => showErrorAlert(message, true));
      else tellThatThereAreNone();
    });
  }

  async function sendCredential(credential: string) {
    const staySigned = await LocalStorageService.getItem(AppConfig.STAY_SINED).catch(() => undefined);
    const faceIdButton = staySigned === 'true' ? 'On' : 'Off';
    const proof = platform.os === 'ios' ? { faceId: credential } : { androidFaceId: credential };
    whenConnected(() => dispatch(authActions.faceLoginRequest({ faceIdButton, ...proof })));
  }

  return (
    <AccountPage busy={requesting || openingSession} listOpen={listOpen}>
      <PageTitle first={translate('sign in to your')} second={translate('account')} />
      <View style={[styles.part, { marginTop: normalize(18) }]}>
        {error !== '' && <ErrorBox message={error} />}
        <OtherButton
          name={translate('login with')}
          picture={platform.os === 'ios' ? Icons.faceId : Icons.fingerprint}
          onPress={faceLoginReq}
        />
        <PageText style={{ marginTop: normalize(10) }}>{translate('or')}</PageText>
        <PhoneNumberInput
          {...field}
          innerColor={field.textColor}
          value={phone}
          onChangeText={setPhone}
          placeholder={translate('phone')}
          countryCode={countryCode}
          onCountryCodeChange={setCountryCode}
          onVisible={setListOpen}
        />
        <MainButton name={translate('text code')} onPress={loginReq} />
        <TextLink
          question={`${translate('don’t have account')}? `}
          name={translate('create account')}
          onPress={() => navigation.navigate('Signup', undefined, { pop: true })}
        />
      </View>
      <View style={[styles.part, styles.foot]}>
        <OtherButton name={translate('login as guest')} onPress={() => navigation.navigate('GuestLogin')} />
        <TextLink
          name={translate('report a problem')}
          onPress={() => navigation.navigate('ContactInformation', { sender: 'Login' })}
        />
      </View>
    </AccountPage>
  );
}

/** Whether the server knows the account but no e-mail address of it. */
function lacksEmail(failure: unknown): boolean {
  return (answerOf(failure)?.error as { has_email?: unknown } | null | undefined)?.has_email === false;
}

function tellThatThereAreNone() {
  const advice = 'please add biometric in this device or allow the permission to access your biometric';
  const ways = [{ text: translate('go to settings'), onPress: links.openSettings }, { text: translate('cancel') }];
  systemAlert.show(
    '',
    `${translate('Unable to find your biometric')}!\n${translate(advice)}`,
    platform.os === 'ios' ? ways : [{ text: translate('ok') }],
  );
}

function ErrorBox({ message }: { message: string }) {
  const look = { padding: normalize(10), marginBottom: normalize(14), borderRadius: normalize(10) };
  return (
    <View role="alert" style={[styles.error, look]}>
      <PageText>{message}</PageText>
    </View>
  );
}

const styles = StyleSheet.create({
  part: { width: '100%', alignItems: 'center' },
  foot: { marginTop: 'auto' },
  error: { width: '100%', borderWidth: 1, borderColor: Colors.red, backgroundColor: hexToRgbA(Colors.red, 0.2) },
});
