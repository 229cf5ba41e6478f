/*
 * Holds the typed code, checks it and sends it with the account's `_id` and the app's version. The
 * page is busy during the check, during a resend started by `ResendCode`, and while the session
 * opens. Success has no handler here, since what follows is watched through `useOpeningSession`.
 */
import { useState } from 'react';
import { wasAnswered } from '@/api/answers';
import { AppConfig } from '@/core/AppConfig';
import { useNavigation, useRoute } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { platform } from '@/native/platform';
import { CodeInput, complaintAboutCode } from '@/screens/account/CodeInput';
import { ResendCode } from '@/screens/account/ResendCode';
import { useOpeningSession } from '@/screens/account/signingIn';
import { authActions } from '@/store/auth/slice';
import { useAppStore } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import { useIsRunning, useRequest } from '@/store/requestHooks';
import { MainButton, Page, PageText, PageTitle, submit, TextLink } from '@/ui';

/** Takes the code that was sent for a sign-in or a sign-up; the right one opens the session. */
export function VerifyPhoneNumber() {
  const navigation = useNavigation();
  const { _id, email, countryCode, phone } = useRoute<'VerifyPhoneNumber'>().params;
  const store = useAppStore();
  const translate = useTranslate();
  const [code, setCode] = useState('');
  // `ResendCode` sends this request itself; reading its state from the store lets the whole page
  // wait for it.
  const resending = useIsRunning(authActions, 'resendOtpverification');
  const openingSession = useOpeningSession();
  const verification = useRequest(authActions, 'otpverification', {
    failure({ error }) {
      // Only a code that the server has judged is taken out. After a lost connection it stays, so
      // that the golfer can press again without typing.
      if (wasAnswered(error)) setCode('');
    },
  });

  function otpReq() {
    return submit(complaintAboutCode(code), () => {
      // The code was right, and only the profile hasn't come yet. No code can be used twice.
      const opening = store.running.find({ type: profileActions.profiledetailsRequest.type });
      // A profile request that failed can still be listed in `running`. Finding one means that the
      // code has already been accepted, so that same action is dispatched again in place of a
      // second verification.
      if (opening) {
        store.dispatch(opening);
        return;
      }
      // The version goes under a key of its own for each platform, and only one of the two is
      // sent.
      const version =
        platform.os === 'ios' ? { versionIos: AppConfig.VERSION_IOS } : { versionAndroid: AppConfig.VERSION_ANDROID };
      verification.send({ userId: _id, userOTP: code, ...version });
    });
  }

  // Both are optional in the route, so a missing one is dropped together with the word between
  // them.
  const receivers = [email, phone].filter(Boolean).join(` ${translate('and')} `);
  const lines = [translate('We have sent a verification code to'), `${receivers}.`, translate('Enter code to verify')];
  return (
    <Page isDark busy={verification.busy || resending || openingSession}>
      <PageTitle second={translate('Verification')} />
      <PageText>{lines.map((line) => line.trim()).join('\n')}</PageText>
      <CodeInput value={code} onChangeText={setCode} />
      <ResendCode countryCode={countryCode} phone={phone} />
      <MainButton name={translate('verify')} onPress={otpReq} />
      <TextLink
        name={translate('report a problem')}
        onPress={() => navigation.navigate('ContactInformation', { sender: 'Login' })}
      />
    </Page>
  );
}
