import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useRef, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import type { UserProfile } from '@/core/UserProfile';
import { removePhoneNoPattern } from '@/core/Utils';
import { useDataContext } from '@/device/useDataContext';
import { useTranslate } from '@/i18n/Localization';
import type { Language } from '@/i18n/languages';
import { systemAlert } from '@/native/systemAlert';
import { accountUpdate, changesNumber, complaintAbout, formOf } from '@/screens/account/accountForm';
import { PickCountry } from '@/screens/account/PickCountry';
import { authActions } from '@/store/auth/slice';
import { useAppDispatch, useAppSelector, useStatus } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import { Colors } from '@/ui/Colors';
import { useCountries } from '@/ui/countries';
import { ChoiceField, EmailField, Fields, NameFields, PhoneField } from '@/ui/Fields';
import { Fonts } from '@/ui/Fonts';
import { submit, useForm } from '@/ui/forms';
import { Header } from '@/ui/Header';
import { normalize } from '@/ui/normalize';
import { Page } from '@/ui/Page';
import { ButtonRow, MainButton, PageTitle, useCardColor, useTextColor } from '@/ui/PageParts';
import { Picker } from '@/ui/Picker';
import { Text } from '@/ui/Text';

/** The golfer's name, addresses, country and language, to change or to delete. */
export function Account() {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const { notifyKalviyo } = useDataContext().DEVICE;
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const status = useAppSelector((state) => state.ProfileReducer.status);
  const deleting = useAppSelector((state) => state.AuthReducer.status === 'Auth/deleteAccountRequest');
  const { form, saved, change } = useAccountForm(profile);
  const country = useCountries().find(({ cn }) => cn === form.country);
  /** As sent from this page: the golfer may type on meanwhile. */
  const newNumber = useRef<{ countryCode: string; phone: string }>(null);

  useStatus('Account', 'ProfileReducer', (newStatus, { profileDetails }) => {
    if (newStatus === 'Profile/updateProfilePhoneNumberSuccess' && newNumber.current) {
      navigation.replace('PhoneNumberChangeVerify', newNumber.current);
    }
    if (newStatus === 'Profile/updateProfileSuccess') tellMarketing(profileDetails?.data);
  });

  function tellMarketing(golfer: UserProfile | undefined) {
    const { country_code, phone, email, first_name } = formOf(golfer);
    if (email) notifyKalviyo({ phone: country_code + removePhoneNoPattern(phone), email, firstName: first_name });
  }

  function updateAccountReq() {
    const update = accountUpdate(form);
    const { phone, country_code: countryCode, ...withoutNumber } = update;
    return submit(complaintAbout(form, saved), () => {
      newNumber.current = { countryCode, phone };
      dispatch(
        changesNumber(form, saved)
          ? profileActions.updateProfilePhoneNumberRequest(update)
          : profileActions.updateProfileRequest(withoutNumber),
      );
    });
  }

  function askToDelete() {
    systemAlert.show(translate('are you sure'), `${translate('you want to delete')}?`, [
      {
        text: translate('yes'),
        style: 'destructive',
        onPress: () => whenConnected(() => dispatch(authActions.deleteAccountRequest())),
      },
      { text: translate('no'), style: 'cancel' },
    ]);
  }

  return (
    <Page isDark busy={status === 'Profile/updateProfileRequest'} header={<Header isDark />}>
      <PageTitle first={translate('update')} second={translate('account')} />
      <Fields>
        <NameFields names={form} onChange={change} />
        <EmailField value={form.email} onChangeText={(email) => change({ email })} placeholder={translate('email')} />
        <PhoneField number={form} onChange={change} placeholder="Phone no." />
        <PickCountry
          countryCode={country?.name ?? translate('select country')}
          onCountryCodeChange={({ cn }) => change({ country: cn })}
        />
        <PickLanguage tag={form.language} onPick={(language) => change({ language })} />
      </Fields>
      <ButtonRow>
        <MainButton name={translate('delete')} backgroundColor={Colors.red} busy={deleting} onPress={askToDelete} />
        <MainButton
          name={translate('update')}
          busy={status === 'Profile/updateProfilePhoneNumberRequest'}
          onPress={updateAccountReq}
        />
      </ButtonRow>
    </Page>
  );
}

/** The form as the golfer changed it. It is filled anew when the account really changes, not when it is only reloaded. */
function useAccountForm(profile: UserProfile | undefined) {
  const saved = formOf(profile);
  const savedAs = JSON.stringify(saved);
  const [filledWith, setFilledWith] = useState(savedAs);
  const { form, change } = useForm(saved);
  if (filledWith !== savedAs) {
    setFilledWith(savedAs);
    change(saved);
  }
  return { saved, form, change };
}

function PickLanguage({ tag, onPick }: { tag: string; onPick: (tag: string) => void }) {
  const translate = useTranslate();
  const languages = useAppSelector((state) => state.ProfileReducer.languages);
  const textColor = useTextColor();
  const backgroundColor = useCardColor();
  const [open, setOpen] = useState(false);

  function pick({ languageTag }: Language) {
    setOpen(false);
    onPick(languageTag);
  }

  return (
    <>
      <ChoiceField
        value={languages.find(({ languageTag }) => languageTag === tag)?.countryCode ?? translate('select language')}
        onPress={() => setOpen(true)}
      />
      <Picker
        dataList={languages}
        modalVisible={open}
        label={translate('select language')}
        onBackdropPress={() => setOpen(false)}
        backgroundColor={backgroundColor}
        renderData={({ item }) => {
          const chosen = item.languageTag === tag;
          const look = { color: chosen ? Colors.white : textColor, fontFamily: Fonts.RobotoMedium };
          return (
            <Pressable
              role="radio"
              aria-label={item.countryCode}
              aria-checked={chosen}
              onPress={() => pick(item)}
              style={({ pressed }) => [styles.language, chosen && styles.chosen, pressed && styles.pressed]}
            >
              <Text style={[look, { fontSize: normalize(13) }]}>{item.countryCode}</Text>
            </Pressable>
          );
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  language: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 16, marginRight: 20, borderRadius: 24 },
  chosen: { backgroundColor: Colors.blue },
  pressed: { opacity: 0.6 },
});
