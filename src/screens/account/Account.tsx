/*
 * Shows the golfer's account as a form and sends the changes by one of two requests: an ordinary
 * update or, when the number changed, one that leads on to the page for the code. The profile
 * comes from the store; `useAccountForm` makes of it the saved form and the one being edited, and
 * comparing the two decides on complaints and on the request. An ordinary update that succeeds is
 * passed on to marketing as well, and a deletion waits for a yes in an alert.
 */
import { useState } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation } from '@/core/navigation';
import type { UserProfile } from '@/core/UserProfile';
import { removePhoneNoPattern } from '@/core/Utils';
import { deviceOperations } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { systemAlert } from '@/native/systemAlert';
import { accountUpdate, changesNumber, complaintAbout, formOf } from '@/screens/account/accountForm';
import { PickCountry } from '@/screens/account/PickCountry';
import { authActions } from '@/store/auth/slice';
import { useAppSelector } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import { useRequest } from '@/store/requestHooks';
import {
  ButtonRow,
  Colors,
  EmailField,
  Fields,
  Header,
  MainButton,
  NameFields,
  Page,
  PageTitle,
  PhoneField,
  SelectField,
  submit,
  useCountries,
  useForm,
} from '@/ui';

/** The golfer's name, addresses, country and language, to change or to delete. */
export function Account() {
  const navigation = useNavigation();
  const translate = useTranslate();
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const { form, saved, change } = useAccountForm(profile);
  // `find` gives undefined while no country matches, and the picker then shows its prompt instead
  // of a name.
  const country = useCountries().find(({ cn }) => cn === form.country);
  const deletion = useRequest(authActions, 'deleteAccount');
  // Marketing is told from the profile that this handler is given, not from the form, which the
  // golfer may already be changing again.
  const update = useRequest(profileActions, 'updateProfile', {
    success: ({ profileDetails }) => tellMarketing(profileDetails?.data),
  });
  // `replace` puts the code page in the place of this one, so the form with the unconfirmed number
  // doesn't stay behind it.
  const numberUpdate = useRequest(profileActions, 'updateProfilePhoneNumber', {
    success: (_, { country_code: countryCode, phone }) =>
      navigation.replace('PhoneNumberChangeVerify', { countryCode, phone }),
  });

  // Without an address nothing is told. The country code goes directly before the bare number:
  // `+1` and 2175550102 make `+12175550102`.
  function tellMarketing(golfer: UserProfile | undefined) {
    const { country_code, phone, email, first_name } = formOf(golfer);
    if (email)
      deviceOperations.notifyKalviyo({
        phone: country_code + removePhoneNoPattern(phone),
        email,
        firstName: first_name,
      });
  }

  // The ordinary update never carries a number: `withoutNumber` lacks `phone` and `country_code`.
  // When either changed, the whole account goes to the other request, so a name typed together
  // with a new number travels there too.
  function updateAccountReq() {
    const account = accountUpdate(form);
    const { phone: _, country_code: __, ...withoutNumber } = account;
    return submit(complaintAbout(form, saved), () =>
      changesNumber(form, saved) ? numberUpdate.send(account) : update.send(withoutNumber),
    );
  }

  function askToDelete() {
    systemAlert.show(translate('are you sure'), `${translate('you want to delete')}?`, [
      {
        text: translate('yes'),
        style: 'destructive',
        // The connection is checked at the moment of the answer, not when the alert opens.
        onPress: () => whenConnected(() => deletion.send()),
      },
      { text: translate('no'), style: 'cancel' },
    ]);
  }

  // An ordinary update makes the whole page busy; a deletion or a new number only its own button.
  return (
    <Page busy={update.busy} header={<Header />}>
      <PageTitle first={translate('update')} second={translate('account')} />
      <Fields>
        <NameFields names={form} onChange={change} />
        <EmailField value={form.email} onChangeText={(email) => change({ email })} placeholder={translate('email')} />
        <PhoneField number={form} onChange={change} placeholder="Phone no." />
      </Fields>
      <PickCountry
        countryCode={country?.name ?? translate('select country')}
        onCountryCodeChange={({ cn }) => change({ country: cn })}
      />
      <PickLanguage tag={form.language} onPick={(language) => change({ language })} />
      <ButtonRow>
        <MainButton
          name={translate('delete')}
          backgroundColor={Colors.red}
          busy={deletion.busy}
          onPress={askToDelete}
        />
        <MainButton name={translate('update')} busy={numberUpdate.busy} onPress={updateAccountReq} />
      </ButtonRow>
    </Page>
  );
}

/** The form as the golfer changed it. It is filled anew when the account really changes, not when it is only reloaded. */
function useAccountForm(profile: UserProfile | undefined) {
  const saved = formOf(profile);
  // Compared as text, because equal forms made from two answers would still be different objects.
  const savedAs = JSON.stringify(saved);
  const [filledWith, setFilledWith] = useState(savedAs);
  const { form, change } = useForm(saved);
  // Setting state while rendering makes React render again at once, before the outdated fields are
  // shown. `filledWith` has to change along with the form, or the condition would stay true and
  // the rendering repeat without end. A last name that goes from Okafor to Smith elsewhere makes
  // the texts differ, and unsaved typing is replaced; a new handicap leaves them equal, and the
  // typing stays.
  if (filledWith !== savedAs) {
    setFilledWith(savedAs);
    change(saved);
  }
  return { saved, form, change };
}

/**
 * The tag is the value that goes into the form; `countryCode` is only what the golfer reads in the
 * list. While the store has no languages, there is nothing to choose.
 */
function PickLanguage({ tag, onPick }: { tag: string; onPick: (tag: string) => void }) {
  const translate = useTranslate();
  const languages = useAppSelector((state) => state.ProfileReducer.languages);
  const choices = languages.map(({ languageTag, countryCode }) => ({ value: languageTag, label: countryCode }));
  const label = translate('select language');
  return <SelectField label={label} placeholder={label} choices={choices} chosen={tag} onChoose={onPick} />;
}
