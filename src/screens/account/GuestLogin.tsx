/*
 * Signs a guest in with a phone number and an id, both held in one form object that enter updates
 * piece by piece. The page has no success handler of its own; it stays busy while the request runs
 * and while a session is being opened.
 */
import { enteredCode } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { useOpeningSession, useSignInForm } from '@/screens/account/signingIn';
import { authActions } from '@/store/auth/slice';
import { useRequest } from '@/store/requestHooks';
import {
  complaintAboutNumber,
  Fields,
  Header,
  MainButton,
  noNumber,
  Page,
  PageText,
  PageTitle,
  PhoneField,
  plainNumber,
  submit,
  TextField,
} from '@/ui';

/**
 * Counted in characters after enteredCode has treated the input: an id of 5 gets the complaint,
 * one of 6 passes.
 */
const SHORTEST_ID = 6;

/** The way in for guests: by the id that they were given, without a code. */
export function GuestLogin() {
  const translate = useTranslate();
  const { form, enter } = useSignInForm({ ...noNumber, guest_id: '' });
  const login = useRequest(authActions, 'guest');
  const openingSession = useOpeningSession();

  // The number's complaint comes first, and the id's takes its place only when the number has
  // none, so submit gets one complaint at most.
  function reqLoginGuest() {
    const { guest_id } = form;
    const complaintAboutId = guest_id.length < SHORTEST_ID ? 'Please use a vaild guest id!' : undefined;
    return submit(complaintAboutNumber(form) ?? complaintAboutId, () => login.send({ guest_id, ...plainNumber(form) }));
  }

  return (
    <Page isDark busy={login.busy || openingSession} header={<Header />}>
      <PageTitle second={translate('welcome')} />
      <PageText style={{ textTransform: 'uppercase' }}>{translate('Please use your guest id to login')}</PageText>
      <Fields>
        <PhoneField number={form} onChange={enter} />
        <TextField
          value={form.guest_id}
          onChangeText={(text) => enter({ guest_id: enteredCode(text).toUpperCase() })}
          placeholder={translate('guest id')}
        />
      </Fields>
      <MainButton name={translate('continue')} onPress={reqLoginGuest} />
    </Page>
  );
}
