import { type ParamListBase, useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useState } from 'react';
import { useTranslate } from '@/i18n/Localization';
import { CodeInput, complaintAboutCode } from '@/screens/account/CodeInput';
import { ResendCode } from '@/screens/account/ResendCode';
import { useAppDispatch, useAppSelector, useStatus } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import { wasAnswered } from '@/store/unAuthorizedAccess';
import { submit } from '@/ui/forms';
import { Page } from '@/ui/Page';
import { MainButton, PageText, PageTitle } from '@/ui/PageParts';

/** Takes the code that was sent to the golfer's new phone number. */
export function PhoneNumberChangeVerify() {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const { countryCode, phone } = useRoute().params as { countryCode: string; phone: string };
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const [code, setCode] = useState('');
  const verifying = useAppSelector(
    (state) => state.ProfileReducer.status === 'Profile/otpverificationPhoneNumberRequest',
  );
  const resending = useAppSelector((state) => state.AuthReducer.status === 'Auth/resendOtpverificationRequest');

  useStatus('PhoneNumberChangeVerify', 'ProfileReducer', (status, { error }) => {
    if (status === 'Profile/otpverificationPhoneNumberSuccess') navigation.replace('Summary');
    // A code that never reached the server may still be right.
    if (status === 'Profile/otpverificationPhoneNumberFailure' && wasAnswered(error)) setCode('');
  });

  function otpReq() {
    return submit(complaintAboutCode(code), () =>
      dispatch(profileActions.otpverificationPhoneNumberRequest({ otp_code: code })),
    );
  }

  const shownNumber = phone.replace(/(\d{3})(\d{3})(\d)/, ' $1-$2-$3');
  const explanation = `${translate('a text message')} ${countryCode} ${shownNumber}. ${translate('enter code')}`;
  return (
    <Page isDark busy={verifying || resending}>
      <PageTitle first={translate('Verification')} second={translate('phone number')} />
      <PageText>{explanation}</PageText>
      <CodeInput value={code} onChangeText={setCode} />
      <ResendCode countryCode={countryCode} phone={phone} forPhonenumberChange />
      <MainButton name={translate('verify')} onPress={otpReq} />
    </Page>
  );
}
