import { type ParamListBase, useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { AccountPage } from '@/screens/account/AccountPage';
import { MainButton, PageText, PageTitle } from '@/screens/account/AccountParts';
import { CODE_LENGTH, CodeInput } from '@/screens/account/CodeInput';
import { ResendCode, useResendPause } from '@/screens/account/ResendCode';
import { authActions } from '@/store/auth/slice';
import { useAppDispatch, useAppSelector, useStatus } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import { whenConnected } from '@/ui/connectionrequest';
import { normalize } from '@/ui/normalize';
import { showErrorAlert } from '@/ui/ToastMessage';
import { removePhoneNoPattern } from '@/ui/Utils';

/** Takes the code that was sent to the golfer's new phone number. */
export function PhoneNumberChangeVerify() {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const { countryCode, phone } = useRoute().params as { countryCode: string; phone: string };
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const [code, setCode] = useState('');
  const pause = useResendPause();
  const verifying = useAppSelector(
    (state) => state.ProfileReducer.status === 'Profile/otpverificationPhoneNumberRequest',
  );
  const resending = useAppSelector((state) => state.AuthReducer.status === 'Auth/resendOtpverificationRequest');

  useStatus('PhoneNumberChangeVerify', 'ProfileReducer', (status) => {
    if (status === 'Profile/otpverificationPhoneNumberSuccess') navigation.replace('Summary');
    // A code that never reached the server may still be right.
    if (status === 'Profile/otpverificationPhoneNumberFailure') whenConnected(() => setCode(''));
  });
  useStatus('PhoneNumberChangeVerify', 'AuthReducer', (status) => {
    if (status === 'Auth/resendOtpverificationSuccess') pause.restart();
  });

  function resendOTP() {
    const number = { country_code: countryCode, phone: removePhoneNoPattern(phone), forPhonenumberChange: true };
    whenConnected(() => dispatch(authActions.resendOtpverificationRequest(number)));
  }

  function otpReq() {
    if (code.length !== CODE_LENGTH) return showErrorAlert(translate('please enter valid otp'));
    return whenConnected(() => dispatch(profileActions.otpverificationPhoneNumberRequest({ otp_code: code })));
  }

  const shownNumber = phone.replace(/(\d{3})(\d{3})(\d)/, ' $1-$2-$3');
  const explanation = `${translate('a text message')} ${countryCode} ${shownNumber}. ${translate('enter code')}`;
  return (
    <AccountPage busy={verifying || resending}>
      <View style={[styles.page, { gap: normalize(16), marginTop: normalize(10) }]}>
        <PageTitle first={translate('Verification')} second={translate('phone number')} />
        <PageText>{explanation}</PageText>
        <CodeInput value={code} onChangeText={setCode} />
        <ResendCode pause={pause} onPress={resendOTP} />
        <MainButton name={translate('verify')} onPress={otpReq} />
      </View>
    </AccountPage>
  );
}

const styles = StyleSheet.create({ page: { width: '100%', alignItems: 'center' } });
