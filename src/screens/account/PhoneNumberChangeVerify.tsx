import { useState } from 'react';
import { useNavigation, useRoute } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { CodeInput, complaintAboutCode } from '@/screens/account/CodeInput';
import { ResendCode } from '@/screens/account/ResendCode';
import { authActions } from '@/store/auth/slice';
import { profileActions } from '@/store/profile/slice';
import { useIsRunning, useRequest } from '@/store/requestHooks';
import { wasAnswered } from '@/store/unAuthorizedAccess';
import { MainButton, Page, PageText, PageTitle, submit } from '@/ui';

/** Takes the code that was sent to the golfer's new phone number. */
export function PhoneNumberChangeVerify() {
  const navigation = useNavigation();
  const { countryCode, phone } = useRoute<'PhoneNumberChangeVerify'>().params;
  const translate = useTranslate();
  const [code, setCode] = useState('');
  const resending = useIsRunning(authActions, 'resendOtpverification');
  const verification = useRequest(profileActions, 'otpverificationPhoneNumber', {
    success: () => navigation.replace('Summary'),
    failure({ error }) {
      // A code that never reached the server may still be right.
      if (wasAnswered(error)) setCode('');
    },
  });

  function otpReq() {
    return submit(complaintAboutCode(code), () => verification.send({ otp_code: code }));
  }

  const shownNumber = phone.replace(/(\d{3})(\d{3})(\d)/, ' $1-$2-$3');
  const explanation = `${translate('a text message')} ${countryCode} ${shownNumber}. ${translate('enter code')}`;
  return (
    <Page isDark busy={verification.busy || resending}>
      <PageTitle first={translate('Verification')} second={translate('phone number')} />
      <PageText>{explanation}</PageText>
      <CodeInput value={code} onChangeText={setCode} />
      <ResendCode countryCode={countryCode} phone={phone} forPhonenumberChange />
      <MainButton name={translate('verify')} onPress={otpReq} />
    </Page>
  );
}
