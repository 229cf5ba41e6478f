import { type ParamListBase, useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useState } from 'react';
import { Image, Keyboard, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { AccountPage } from '@/screens/account/AccountPage';
import { MainButton, PageTitle, useFieldLook } from '@/screens/account/AccountParts';
import { authActions, type PhoneNumber } from '@/store/auth/slice';
import { useAppDispatch, useAppSelector, useStatus } from '@/store/hooks';
import { whenConnected } from '@/ui/connectionrequest';
import { Icons } from '@/ui/Icons';
import { normalize } from '@/ui/normalize';
import { TextInputWithButton } from '@/ui/TextInputWithButton';
import { showErrorAlert } from '@/ui/ToastMessage';
import { isEmail } from '@/ui/Utils';

/** Asks for the e-mail address of a new account whose phone number is known; a code then proves the number. */
export function EmailRegister() {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const { country_code, phone } = useRoute().params as PhoneNumber;
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const field = useFieldLook();
  const [email, setEmail] = useState('');
  const busy = useAppSelector((state) => state.AuthReducer.status === 'Auth/requestRegOTPEmailRequest');

  useStatus('EmailRegister', 'AuthReducer', (status, { sendRegEmailResponse }) => {
    if (status !== 'Auth/requestRegOTPEmailSuccess') return;
    const account = { _id: sendRegEmailResponse?.data?._id, countryCode: country_code, phone, email: email.trim() };
    navigation.replace('VerifyPhoneNumber', { ...account, isSignup: true, fromRegister: true });
  });

  function sendOTP() {
    Keyboard.dismiss();
    if (!isEmail(email.trim())) {
      showErrorAlert(translate('please enter valid email'));
      return;
    }
    const account = { country_code, phone, email: email.trim() };
    return whenConnected(() => dispatch(authActions.requestRegOTPEmailRequest(account)));
  }

  const size = normalize(90);
  return (
    <AccountPage busy={busy} header={null}>
      <View style={[styles.page, { gap: normalize(18) }]}>
        <Image
          source={Icons.cross}
          resizeMode="contain"
          tintColor={field.textColor}
          style={{ width: size, height: size, marginTop: normalize(10) }}
        />
        <PageTitle first={translate('verify')} second={translate('email address')} />
        <View style={styles.page}>
          <TextInputWithButton
            {...field}
            value={email}
            onChangeText={setEmail}
            placeholder={translate('Enter Your Email')}
            keyboardType="email-address"
          />
          <MainButton name={translate('continue')} onPress={sendOTP} />
        </View>
      </View>
    </AccountPage>
  );
}

const styles = StyleSheet.create({ page: { width: '100%', alignItems: 'center' } });
