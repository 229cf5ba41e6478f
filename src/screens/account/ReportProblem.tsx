/*
 * Collects a guest's names and e-mail address in one form and hands them on to the `ProblemType`
 * page, together with the route's `sender`. No request leaves from here: pressing the button
 * either brings up a complaint or navigates.
 */
import { useNavigation, useRoute } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import {
  complaintAboutEmail,
  complaintAboutNames,
  EmailField,
  Fields,
  Header,
  MainButton,
  NameFields,
  noNames,
  Page,
  PageTitle,
  submit,
  trimmedNames,
  useForm,
} from '@/ui';

/** Asks who reports a problem where nobody is signed in; the route is `ContactInformation`. */
export function ReportProblem() {
  const navigation = useNavigation();
  const { sender } = useRoute<'ContactInformation'>().params;
  const translate = useTranslate();
  const { form, change } = useForm({ ...noNames, email: '' });

  function gotoNext() {
    // The trimmed copies travel on, while the form keeps the text as typed.
    const userData = { ...trimmedNames(form), email: form.email.trim() };
    // `??` stops at the first complaint, so a missing name is told before a wrong address.
    return submit(complaintAboutNames(form) ?? complaintAboutEmail(form.email), () =>
      navigation.navigate('ProblemType', { isGuest: true, sender, userData }),
    );
  }

  return (
    <Page isDark header={<Header />}>
      <PageTitle first={translate('contact')} second={translate('information')} />
      <Fields>
        <NameFields names={form} onChange={change} />
        <EmailField value={form.email} onChangeText={(email) => change({ email })} placeholder={translate('email')} />
      </Fields>
      <MainButton name={translate('next')} onPress={gotoNext} />
    </Page>
  );
}
