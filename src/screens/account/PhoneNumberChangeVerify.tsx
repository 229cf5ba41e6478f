import { useEffect, useState } from 'react';
import { wasAnswered } from '@/api/answers';
import { useNavigation, useRoute } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { CodeInput, complaintAboutCode } from '@/screens/account/CodeInput';
import { ResendCode } from '@/screens/account/ResendCode';
import { authActions } from '@/store/auth/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import { useIsRunning, useRequest } from '@/store/requestHooks';
import { Header, MainButton, Page, PageText, PageTitle, submit } from '@/ui';

/** Takes the code that was sent to the golfer's new phone number. */
export function PhoneNumberChangeVerify() {
  const navigation = useNavigation();
  // A notification opens the page without it, also for golfers who have no code.
  const { params } = useRoute<'PhoneNumberChangeVerify'>();
  const number = params?.phone ? params : undefined;
  const translate = useTranslate();
  const [code, setCode] = useState('');
  const resending = useIsRunning(authActions, 'resendOtpverification');
  const dispatch = useAppDispatch();
  const verification = useRequest(profileActions, 'otpverificationPhoneNumber', {
    success: () => navigation.replace('Summary'),
    failure({ error }) {
      // A code that never reached the server may still be right.
      if (wasAnswered(error)) setCode('');
      // It may have been right already, and only the answer got lost: then the profile has the number.
      dispatch(profileActions.profiledetailsRequest());
    },
  });

  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const isChanged = number && number.phone === profile?.phone && number.countryCode === profile.country_code;
  useEffect(() => {
    if (isChanged) navigation.replace('Summary');
  }, [isChanged, navigation]);

  function otpReq() {
    return submit(complaintAboutCode(code), () => verification.send({ otp_code: code }));
  }

  const shownNumber = number?.phone.replace(/(\d{3})(\d{3})(\d)/, ' $1-$2-$3');
  const sentTo = number ? `${translate('a text message')} ${number.countryCode} ${shownNumber}. ` : '';
  return (
    <Page isDark busy={verification.busy || resending} header={number ? undefined : <Header />}>
      <PageTitle first={translate('Verification')} second={translate('phone number')} />
      <PageText>{sentTo + translate('enter code')}</PageText>
      <CodeInput value={code} onChangeText={setCode} />
      {number && <ResendCode {...number} forPhonenumberChange />}
      <MainButton name={translate('verify')} onPress={otpReq} />
    </Page>
  );
}
