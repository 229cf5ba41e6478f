import { type ParamListBase, useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { AccountPage } from '@/screens/account/AccountPage';
import { MainButton, PageTitle, useFieldLook } from '@/screens/account/AccountParts';
import { whenConnected } from '@/ui/connectionrequest';
import { Header } from '@/ui/Header';
import { normalize } from '@/ui/normalize';
import { TextInputWithButton } from '@/ui/TextInputWithButton';
import { showErrorAlert } from '@/ui/ToastMessage';
import { isEmail } from '@/ui/Utils';

/** Asks who reports a problem where nobody is signed in; the route is `ContactInformation`. */
export function ReportProblem() {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const { sender } = useRoute().params as { sender: string };
  const translate = useTranslate();
  const field = { ...useFieldLook(), marginBottom: normalize(2) };
  const [firstName, setFirstName] = useState('');
  const [lastName, setLastName] = useState('');
  const [email, setEmail] = useState('');

  function gotoNext() {
    Keyboard.dismiss();
    const userData = { first_name: firstName.trim(), last_name: lastName.trim(), email: email.trim() };
    if (!userData.first_name) showErrorAlert(translate('enter first name'));
    else if (!userData.last_name) showErrorAlert(translate('enter last name'));
    else if (!isEmail(userData.email)) showErrorAlert(translate('please enter valid email'));
    else return whenConnected(() => navigation.navigate('ProblemType', { isGuest: true, sender, userData }));
  }

  return (
    <AccountPage header={<Header isDark />}>
      <View style={[styles.page, { marginTop: normalize(24) }]}>
        <PageTitle first={translate('contact')} second={translate('information')} />
      </View>
      <View style={[styles.page, { marginTop: normalize(18) }]}>
        <TextInputWithButton
          {...field}
          value={firstName}
          onChangeText={setFirstName}
          placeholder={translate('first name')}
          autoCapitalize="words"
        />
        <TextInputWithButton
          {...field}
          value={lastName}
          onChangeText={setLastName}
          placeholder={translate('last name')}
          autoCapitalize="words"
        />
        <TextInputWithButton
          {...field}
          value={email}
          onChangeText={setEmail}
          placeholder={translate('email')}
          keyboardType="email-address"
        />
        <View style={[styles.page, { marginTop: normalize(14) }]}>
          <MainButton name={translate('next')} onPress={gotoNext} />
        </View>
      </View>
    </AccountPage>
  );
}

const styles = StyleSheet.create({ page: { width: '100%', alignItems: 'center' } });
