import { type ParamListBase, useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useTranslate } from '@/i18n/Localization';
import { AccountPage } from '@/screens/account/AccountPage';
import { MainButton, PageTitle } from '@/screens/account/AccountParts';
import { EmailField, Fields, NameFields } from '@/screens/account/Fields';
import {
  complaintAboutEmail,
  complaintAboutNames,
  noNames,
  submit,
  trimmedNames,
  useForm,
} from '@/screens/account/forms';
import { Header } from '@/ui/Header';

/** Asks who reports a problem where nobody is signed in; the route is `ContactInformation`. */
export function ReportProblem() {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const { sender } = useRoute().params as { sender: string };
  const translate = useTranslate();
  const { form, change } = useForm({ ...noNames, email: '' });

  function gotoNext() {
    const userData = { ...trimmedNames(form), email: form.email.trim() };
    return submit(complaintAboutNames(form) ?? complaintAboutEmail(form.email), () =>
      navigation.navigate('ProblemType', { isGuest: true, sender, userData }),
    );
  }

  return (
    <AccountPage header={<Header isDark />}>
      <PageTitle first={translate('contact')} second={translate('information')} />
      <Fields>
        <NameFields names={form} onChange={change} />
        <EmailField value={form.email} onChangeText={(email) => change({ email })} placeholder={translate('email')} />
      </Fields>
      <MainButton name={translate('next')} onPress={gotoNext} />
    </AccountPage>
  );
}
