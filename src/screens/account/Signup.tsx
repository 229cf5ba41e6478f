/*
 * Gathers names, phone number, e-mail address and the newsletter choice, and sends them as one
 * `signup` request. Once that succeeds, the page gives way to `VerifyPhoneNumber`, which gets the
 * new account's id and the number and address that were sent. A complaint from the checks keeps
 * the request from being made at all.
 */
import { StyleSheet } from 'react-native';
import { AppConfig } from '@/core/AppConfig';
import { useNavigation } from '@/core/navigation';
import { removeDeviceToken } from '@/core/pushToken';
import { setPhoneNoPattern } from '@/core/Utils';
import { type Phrase, useTranslate } from '@/i18n/Localization';
import { deviceId } from '@/native/deviceId';
import { links } from '@/native/links';
import { OtherWaysIn } from '@/screens/account/OtherWaysIn';
import { useFreshStart, usePosition, useSignInForm } from '@/screens/account/signingIn';
import { authActions } from '@/store/auth/slice';
import { useRequest } from '@/store/requestHooks';
import {
  asLink,
  CheckBox,
  complaintAboutEmail,
  complaintAboutNames,
  complaintAboutNumber,
  EmailField,
  Fields,
  Fonts,
  MainButton,
  NameFields,
  noNames,
  noNumber,
  normalize,
  Page,
  PageText,
  PageTitle,
  PhoneField,
  plainNumber,
  submit,
  Text,
  tellAnswer,
  trimmedNames,
} from '@/ui';

/** Creates an account, whose phone number is then proven by a code. */
export function Signup() {
  const navigation = useNavigation();
  const translate = useTranslate();
  // The fields report through `enter`, the page's own resets go through `change`. Typing has to
  // keep a stored session from opening under the golfer, which a plain reset need not do.
  const { form, change, enter } = useSignInForm({ ...noNames, ...noNumber, want_newsletter: false, email: '' });
  const signUp = useRequest(authActions, 'signup', {
    // The second argument is the request that was answered, so number and address are the ones
    // sent, even if the form has been edited since. The digits `2175550199` go on as `(217)
    // 555-0199`.
    success({ signupResponse }, { country_code: countryCode, phone, email }) {
      tellAnswer(signupResponse, 'otp sent successfully');
      const account = { _id: signupResponse?.data?._id ?? '', countryCode, phone: setPhoneNoPattern(phone), email };
      // Replacing the page means that going back from the code doesn't return to a form already
      // sent.
      navigation.replace('VerifyPhoneNumber', { ...account, isSignup: true, fromRegister: true });
    },
  });

  usePosition();
  // Only names and number are emptied; the address and the newsletter choice stay as they are.
  useFreshStart(() => change({ ...noNames, ...noNumber }));

  function signupReq() {
    // Follows the order of the fields: with both a short number and an empty address, the golfer
    // hears about the number first.
    const complaint = complaintAboutNames(form) ?? complaintAboutNumber(form) ?? complaintAboutEmail(form.email);
    return submit(complaint, async () => {
      removeDeviceToken();
      // The id is awaited while the request is put together, so nothing is sent before it is
      // known. If it can't be had, an empty text takes its place and the sign-up still goes out.
      signUp.send({
        ...trimmedNames(form),
        ...plainNumber(form),
        want_newsletter: form.want_newsletter,
        email: form.email.trim(),
        deviceToken: await deviceId().catch(() => ''),
      });
    });
  }

  return (
    <Page isDark busy={signUp.busy}>
      <PageTitle second={translate('create account')} />
      <Fields>
        <NameFields names={form} onChange={enter} />
        <PhoneField number={form} onChange={enter} />
        <EmailField
          value={form.email}
          onChangeText={(email) => enter({ email })}
          placeholder={translate('enter your email')}
        />
      </Fields>
      <CheckBox
        checked={form.want_newsletter}
        onChange={(want_newsletter) => enter({ want_newsletter })}
        label={`${translate('i want latest news')} ${translate('member only offers')}`}
      />
      <MainButton name={translate('join the movement')} onPress={signupReq} />
      <OtherWaysIn question={translate('already have account')} name={translate('log in')} route="Login">
        <Policies />
      </OtherWaysIn>
    </Page>
  );
}

/** What a golfer agrees to by signing up, on the maker's web site. */
function Policies() {
  const translate = useTranslate();
  const link = (name: Phrase, policy: string) => (
    <Text {...asLink(() => links.open(`${AppConfig.WEBSITE_URL}/policies/${policy}`))} style={styles.link}>
      {translate(name)}
    </Text>
  );
  // The spaces are written into the texts because JSX puts none between expressions on separate
  // lines.
  const before = `${translate('by creating account')} `;
  const between = ` ${translate('and our')} `;
  return (
    <PageText style={{ lineHeight: normalize(24) }}>
      {before}
      {link('terms and conditions', 'terms-of-service')}
      {between}
      {link('privacy policy', 'privacy-policy')}
    </PageText>
  );
}

const styles = StyleSheet.create({
  link: { fontFamily: Fonts.RobotoBold, textDecorationLine: 'underline' },
});
