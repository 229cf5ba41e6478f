import { useEffect, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { removePhoneNoPattern } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { authActions, type PhoneNumber } from '@/store/auth/slice';
import { useRequest } from '@/store/requestHooks';
import { Fonts, normalize, PageText } from '@/ui';

/** For how many seconds after each code no other can be asked for. */
const PAUSE = 60;
/** One second more: the server's own pause is over by then. */
const WAIT = PAUSE + 1;

type ResendCodeProps = {
  countryCode: string;
  /** As a field shows it. */
  phone: string | undefined;
  /** The code proves the new number of an account, not a sign-in. */
  forPhonenumberChange?: true;
};

/** Asks for another code, once the pause is over that begins with the page. */
export function ResendCode({ countryCode, phone, ...purpose }: ResendCodeProps) {
  const translate = useTranslate();
  const [left, setLeft] = useState(WAIT);
  const waiting = left > 0;

  useEffect(() => {
    if (!waiting) return;
    const timer = setInterval(() => setLeft((seconds) => seconds - 1), 1000);
    return () => clearInterval(timer);
  }, [waiting]);

  const request = useRequest(authActions, 'resendOtpverification', { success: () => setLeft(WAIT) });

  function resendOTP() {
    const number: PhoneNumber = { country_code: countryCode, phone: removePhoneNoPattern(phone) };
    whenConnected(() => request.send({ ...number, ...purpose }));
  }

  return (
    <Pressable role="button" disabled={waiting} onPress={resendOTP} hitSlop={normalize(12)}>
      <PageText style={waiting ? styles.waiting : styles.ready}>
        {waiting
          ? `${translate('resend verification code in')} ${Math.min(left, PAUSE)}s`
          : translate('resend verification code')}
      </PageText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  waiting: { opacity: 0.5 },
  ready: { textTransform: 'uppercase', fontFamily: Fonts.RobotoBold, textDecorationLine: 'underline' },
});
