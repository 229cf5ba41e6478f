import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useRef } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { AppConfig } from '@/core/AppConfig';
import { removeDeviceToken } from '@/core/pushToken';
import { useTranslate } from '@/i18n/Localization';
import { deviceId } from '@/native/deviceId';
import { links } from '@/native/links';
import { OtherWaysIn } from '@/screens/account/OtherWaysIn';
import { useFreshStart, usePosition } from '@/screens/account/signingIn';
import { authActions } from '@/store/auth/slice';
import { useAppDispatch, useAppSelector, useStatus } from '@/store/hooks';
import { Colors } from '@/ui/Colors';
import { EmailField, Fields, NameFields, PhoneField } from '@/ui/Fields';
import { Fonts } from '@/ui/Fonts';
import {
  complaintAboutEmail,
  complaintAboutNames,
  complaintAboutNumber,
  noNames,
  noNumber,
  plainNumber,
  submit,
  tellAnswer,
  trimmedNames,
  useForm,
} from '@/ui/forms';
import { Icons } from '@/ui/Icons';
import { normalize } from '@/ui/normalize';
import { Page } from '@/ui/Page';
import { MainButton, PageText, PageTitle, useTextColor } from '@/ui/PageParts';
import { Text } from '@/ui/Text';

/** Creates an account, whose phone number is then proven by a code. */
export function Signup() {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const { form, change } = useForm({ ...noNames, ...noNumber, want_newsletter: false, email: '' });
  const busy = useAppSelector((state) => state.AuthReducer.status === 'Auth/signupRequest');
  /** As sent from this page: the golfer may type on meanwhile. */
  const sent = useRef<typeof form>(null);

  usePosition();
  useFreshStart(() => change({ ...noNames, ...noNumber }));

  useStatus('Signup', 'AuthReducer', (status, { signupResponse }) => {
    if (status !== 'Auth/signupSuccess' || !sent.current) return;
    tellAnswer(signupResponse, 'otp sent successfully');
    const { country_code: countryCode, phone, email } = sent.current;
    const account = { _id: signupResponse?.data?._id, countryCode, phone, email: email.trim() };
    navigation.replace('VerifyPhoneNumber', { ...account, isSignup: true, fromRegister: true });
  });

  function signupReq() {
    const complaint = complaintAboutNames(form) ?? complaintAboutNumber(form) ?? complaintAboutEmail(form.email);
    return submit(complaint, async () => {
      sent.current = form;
      removeDeviceToken();
      dispatch(
        authActions.signupRequest({
          ...trimmedNames(form),
          ...plainNumber(form),
          want_newsletter: form.want_newsletter,
          email: form.email.trim(),
          deviceToken: await deviceId().catch(() => ''),
        }),
      );
    });
  }

  return (
    <Page isDark busy={busy}>
      <PageTitle second={translate('create account')} />
      <Fields>
        <NameFields names={form} onChange={change} />
        <PhoneField number={form} onChange={change} />
        <EmailField
          value={form.email}
          onChangeText={(email) => change({ email })}
          placeholder={translate('enter your email')}
        />
      </Fields>
      <CheckBox
        checked={form.want_newsletter}
        onChange={(want_newsletter) => change({ want_newsletter })}
        label={`${translate('i want latest news')} ${translate('member only offers')}`}
      />
      <MainButton name={translate('join the movement')} onPress={signupReq} />
      <OtherWaysIn question={translate('already have account')} name={translate('log in')} route="Login">
        <Policies />
      </OtherWaysIn>
    </Page>
  );
}

type CheckBoxProps = { checked: boolean; onChange: (checked: boolean) => void; label: string };

function CheckBox({ checked, onChange, label }: CheckBoxProps) {
  const color = useTextColor();
  const size = normalize(20);
  return (
    <Pressable
      role="checkbox"
      aria-checked={checked}
      aria-label={label}
      onPress={() => onChange(!checked)}
      style={[styles.choice, { gap: normalize(10) }]}
    >
      <View
        style={[
          styles.box,
          { width: size, height: size, borderColor: color },
          checked && { backgroundColor: Colors.blue, borderColor: Colors.blue },
        ]}
      >
        {checked && (
          <Image
            source={Icons.tick}
            resizeMode="contain"
            tintColor={Colors.white}
            style={{ width: normalize(12), height: normalize(12) }}
          />
        )}
      </View>
      <PageText style={styles.label}>{label}</PageText>
    </Pressable>
  );
}

/** What a golfer agrees to by signing up, on the maker's web site. */
function Policies() {
  const translate = useTranslate();
  const link = (name: string, policy: string) => (
    <Text role="link" onPress={() => links.open(`${AppConfig.WEBSITE_URL}/policies/${policy}`)} style={styles.link}>
      {translate(name)}
    </Text>
  );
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
  choice: { flexDirection: 'row', alignItems: 'center', width: '100%', minHeight: 44 },
  box: { borderWidth: 1, borderRadius: 4, alignItems: 'center', justifyContent: 'center' },
  label: { flex: 1, textAlign: 'left' },
  link: { fontFamily: Fonts.RobotoBold, textDecorationLine: 'underline' },
});
