import { type ParamListBase, useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useState } from 'react';
import { useTranslate } from '@/i18n/Localization';
import { AccountPage } from '@/screens/account/AccountPage';
import { MainButton, PageTitle } from '@/screens/account/AccountParts';
import { EmailField, Fields, NameFields } from '@/screens/account/Fields';
import { complaintAboutNames, noNames, trimmedNames } from '@/screens/account/names';
import { submit } from '@/screens/account/sending';
import { Header } from '@/ui/Header';
import { isEmail } from '@/ui/Utils';

/** Asks who reports a problem where nobody is signed in; the route is `ContactInformation`. */
export function ReportProblem() {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const { sender } = useRoute().params as { sender: string };
  const translate = useTranslate();
  const [names, setNames] = useState(noNames);
  const [email, setEmail] = useState('');

  function gotoNext() {
    const userData = { ...trimmedNames(names), email: email.trim() };
    const complaint = complaintAboutNames(names) ?? (isEmail(userData.email) ? undefined : 'please enter valid email');
    return submit(complaint, () => navigation.navigate('ProblemType', { isGuest: true, sender, userData }));
  }

  return (
    <AccountPage header={<Header isDark />}>
      <PageTitle first={translate('contact')} second={translate('information')} />
      <Fields>
        <NameFields names={names} onChange={(change) => setNames({ ...names, ...change })} />
        <EmailField value={email} onChangeText={setEmail} placeholder={translate('email')} />
      </Fields>
      <MainButton name={translate('next')} onPress={gotoNext} />
    </AccountPage>
  );
}
