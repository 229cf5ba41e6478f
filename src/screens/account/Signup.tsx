import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { AppConfig } from '@/api/AppConfig';
import { removeDeviceToken } from '@/app/pushToken';
import { useTranslate } from '@/i18n/Localization';
import { deviceId } from '@/native/deviceId';
import { links } from '@/native/links';
import { AccountPage, PageFoot } from '@/screens/account/AccountPage';
import { MainButton, OtherButton, PageText, PageTitle, TextLink, useTextColor } from '@/screens/account/AccountParts';
import { EmailField, Fields, NameFields, PhoneField } from '@/screens/account/Fields';
import { complaintAboutNames, noNames, trimmedNames } from '@/screens/account/names';
import { submit, tellAnswer } from '@/screens/account/sending';
import { useFreshStart, usePosition } from '@/screens/account/signingIn';
import { authActions } from '@/store/auth/slice';
import { useAppDispatch, useAppSelector, useStatus } from '@/store/hooks';
import { Colors } from '@/ui/Colors';
import { Fonts } from '@/ui/Fonts';
import { Icons } from '@/ui/Icons';
import { normalize } from '@/ui/normalize';
import { Text } from '@/ui/Text';
import { isEmail, isPhoneNumber, removePhoneNoPattern } from '@/ui/Utils';

/** Creates an account, whose phone number is then proven by a code. */
export function Signup() {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const [names, setNames] = useState(noNames);
  const [phone, setPhone] = useState('');
  const [countryCode, setCountryCode] = useState('+1');
  const [email, setEmail] = useState('');
  const [newsletter, setNewsletter] = useState(false);
  const busy = useAppSelector((state) => state.AuthReducer.status === 'Auth/signupRequest');

  usePosition();
  useFreshStart(() => {
    setNames(noNames);
    setPhone('');
    setCountryCode('+1');
  });

  useStatus('Signup', 'AuthReducer', (status, { signupResponse }) => {
    if (status !== 'Auth/signupSuccess') return;
    tellAnswer(signupResponse, 'otp sent successfully');
    const _id = signupResponse?.data?._id;
    const account = { _id, countryCode, phone, email: email.trim() };
    navigation.replace('VerifyPhoneNumber', { ...account, isSignup: true, fromRegister: true });
  });

  function complaint(): string | undefined {
    const aboutNames = complaintAboutNames(names);
    if (aboutNames) return aboutNames;
    if (!isPhoneNumber(phone)) return 'enter a valid phone number';
    return isEmail(email.trim()) ? undefined : 'please enter valid email';
  }

  function signupReq() {
    return submit(complaint(), async () => {
      removeDeviceToken();
      dispatch(
        authActions.signupRequest({
          ...trimmedNames(names),
          country_code: countryCode,
          phone: removePhoneNoPattern(phone),
          want_newsletter: newsletter,
          email: email.trim(),
          deviceToken: await deviceId().catch(() => ''),
        }),
      );
    });
  }

  return (
    <AccountPage busy={busy}>
      <PageTitle second={translate('create account')} />
      <Fields>
        <NameFields names={names} onChange={(change) => setNames({ ...names, ...change })} />
        <PhoneField
          value={phone}
          onChangeText={setPhone}
          placeholder={translate('phone')}
          countryCode={countryCode}
          onCountryCodeChange={setCountryCode}
        />
        <EmailField value={email} onChangeText={setEmail} placeholder={translate('enter your email')} />
      </Fields>
      <CheckBox
        checked={newsletter}
        onChange={setNewsletter}
        label={`${translate('i want latest news')} ${translate('member only offers')}`}
      />
      <MainButton name={translate('join the movement')} onPress={signupReq} />
      <TextLink
        question={`${translate('already have account')}? `}
        name={translate('log in')}
        onPress={() => navigation.navigate('Login', undefined, { pop: true })}
      />
      <PageFoot>
        <OtherButton name={translate('login as guest')} onPress={() => navigation.navigate('GuestLogin')} />
        <Policies />
      </PageFoot>
    </AccountPage>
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
