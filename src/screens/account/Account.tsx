import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useEffect, useRef, useState } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { useDataContext } from '@/device/DataContextProvider';
import { useTranslate } from '@/i18n/Localization';
import { systemAlert } from '@/native/systemAlert';
import { AccountPage } from '@/screens/account/AccountPage';
import { MainButton, PageTitle, useFieldLook } from '@/screens/account/AccountParts';
import { type AccountForm, accountUpdate, changesNumber, complaintAbout, formOf } from '@/screens/account/accountForm';
import { PickCountry } from '@/screens/account/PickCountry';
import { authActions } from '@/store/auth/slice';
import { useAppDispatch, useAppSelector, useStatus } from '@/store/hooks';
import type { Language } from '@/store/profile/languages';
import { profileActions, type UserProfile } from '@/store/profile/slice';
import { Colors } from '@/ui/Colors';
import { whenConnected } from '@/ui/connectionrequest';
import { type CountryEntry, loadCountries } from '@/ui/countries';
import { Fonts } from '@/ui/Fonts';
import { Header } from '@/ui/Header';
import { Icons } from '@/ui/Icons';
import { normalize } from '@/ui/normalize';
import { PhoneNumberInput } from '@/ui/PhoneNumberInput';
import { Picker } from '@/ui/Picker';
import { Selector } from '@/ui/Selector';
import { Text } from '@/ui/Text';
import { TextInputWithButton } from '@/ui/TextInputWithButton';
import { showErrorAlert } from '@/ui/ToastMessage';
import { getClassicColor, removePhoneNoPattern } from '@/ui/Utils';

/** The longest address that mail can have. */
const LONGEST_EMAIL = 254;

/** Below a field, in points; more stands above it. */
const FIELD_GAP = 2;

/** The golfer's name, addresses, country and language, to change or to delete. */
export function Account() {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const { notifyKalviyo } = useDataContext().DEVICE;
  const look = useFieldLook();
  const field = { ...look, marginBottom: FIELD_GAP };
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const status = useAppSelector((state) => state.ProfileReducer.status);
  const deleting = useAppSelector((state) => state.AuthReducer.status === 'Auth/deleteAccountRequest');
  const { form, saved, change } = useAccountForm(profile);
  const country = useCountry(form.country);
  const [listOpen, setListOpen] = useState(false);
  /** As sent: the golfer may type on meanwhile. */
  const newNumber = useRef({ countryCode: '', phone: '' });

  useStatus('Account', 'ProfileReducer', (newStatus, { profileDetails }) => {
    if (newStatus === 'Profile/updateProfilePhoneNumberSuccess') {
      navigation.replace('PhoneNumberChangeVerify', newNumber.current);
    }
    if (newStatus === 'Profile/updateProfileSuccess') tellMarketing(profileDetails?.data);
  });

  function tellMarketing(golfer: UserProfile | undefined) {
    const { country_code, phone, email, first_name } = formOf(golfer);
    if (email) notifyKalviyo({ phone: country_code + removePhoneNoPattern(phone), email, firstName: first_name });
  }

  function updateAccountReq() {
    Keyboard.dismiss();
    const complaint = complaintAbout(form, saved);
    if (complaint) {
      showErrorAlert(translate(complaint));
      return;
    }
    const update = accountUpdate(form);
    const { phone, country_code: countryCode, ...withoutNumber } = update;
    newNumber.current = { countryCode, phone };
    return whenConnected(() =>
      dispatch(
        changesNumber(form, saved)
          ? profileActions.updateProfilePhoneNumberRequest(update)
          : profileActions.updateProfileRequest(withoutNumber),
      ),
    );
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
    <AccountPage busy={status === 'Profile/updateProfileRequest'} header={<Header isDark />} listOpen={listOpen}>
      <PageTitle first={translate('update')} second={translate('account')} />
      <View style={[styles.fields, { marginTop: normalize(10) }]}>
        <TextInputWithButton
          {...field}
          value={form.first_name}
          onChangeText={(first_name) => change({ first_name })}
          placeholder={translate('first name')}
          autoCapitalize="words"
        />
        <TextInputWithButton
          {...field}
          value={form.last_name}
          onChangeText={(last_name) => change({ last_name })}
          placeholder={translate('last name')}
          autoCapitalize="words"
        />
        <TextInputWithButton
          {...field}
          value={form.email}
          onChangeText={(email) => change({ email })}
          placeholder={translate('email')}
          keyboardType="email-address"
          maxLength={LONGEST_EMAIL}
        />
        <PhoneNumberInput
          {...field}
          innerColor={look.textColor}
          value={form.phone}
          onChangeText={(phone) => change({ phone })}
          countryCode={form.country_code}
          onCountryCodeChange={(country_code) => change({ country_code })}
          onVisible={setListOpen}
          placeholder="Phone no."
        />
        <PickCountry
          countryCode={country?.name ?? translate('select country')}
          onCountryCodeChange={({ cn }) => change({ country: cn })}
          borderWidth={look.borderWidth}
          borderColor={look.borderColor}
          marginBottom={FIELD_GAP}
        />
        <PickLanguage tag={form.language} onPick={(language) => change({ language })} />
      </View>
      <View style={[styles.buttons, { gap: normalize(12), marginTop: normalize(10) }]}>
        <View style={styles.button}>
          <MainButton
            name={translate('delete').toUpperCase()}
            backgroundColor={Colors.red}
            busy={deleting}
            onPress={askToDelete}
          />
        </View>
        <View style={styles.button}>
          <MainButton
            name={translate('update')}
            busy={status === 'Profile/updateProfilePhoneNumberRequest'}
            onPress={updateAccountReq}
          />
        </View>
      </View>
    </AccountPage>
  );
}

/** The form as the golfer changed it. It is filled anew when the account really changes, not when it is only reloaded. */
function useAccountForm(profile: UserProfile | undefined) {
  const saved = formOf(profile);
  const savedAs = JSON.stringify(saved);
  const [typed, setTyped] = useState({ over: savedAs, changes: {} as Partial<AccountForm> });
  const changes = typed.over === savedAs ? typed.changes : {};
  return {
    saved,
    form: { ...saved, ...changes },
    change: (change: Partial<AccountForm>) => setTyped({ over: savedAs, changes: { ...changes, ...change } }),
  };
}

function useCountry(cn: string): CountryEntry | undefined {
  const [countries, setCountries] = useState<CountryEntry[]>([]);
  useEffect(() => {
    loadCountries().then(setCountries);
  }, []);
  return countries.find((entry) => entry.cn === cn);
}

function PickLanguage({ tag, onPick }: { tag: string; onPick: (tag: string) => void }) {
  const translate = useTranslate();
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  const languages = useAppSelector((state) => state.ProfileReducer.languages);
  const field = useFieldLook();
  const [open, setOpen] = useState(false);

  function pick({ languageTag }: Language) {
    setOpen(false);
    onPick(languageTag);
  }

  return (
    <>
      <Selector
        textColor={field.textColor}
        borderWidth={field.borderWidth}
        borderColor={field.borderColor}
        marginBottom={FIELD_GAP}
        rightimageheight={normalize(12)}
        rightimagewidth={normalize(12)}
        rightimageMarginRight={0}
        value={languages.find(({ languageTag }) => languageTag === tag)?.countryCode}
        placeholder={translate('select language')}
        rightimage={Icons.downarrow}
        tintColor={field.textColor}
        onPress={() => setOpen(true)}
      />
      <Picker
        dataList={languages}
        modalVisible={open}
        onBackdropPress={() => setOpen(false)}
        backgroundColor={getClassicColor(theme, Colors.dark2_light, '', Colors.darkgrey2)}
        renderData={({ item }) => {
          const chosen = item.languageTag === tag;
          const look = { color: chosen ? Colors.white : field.textColor, fontFamily: Fonts.RobotoMedium };
          return (
            <Pressable
              role="button"
              aria-label={item.countryCode}
              aria-selected={chosen}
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
  fields: { width: '100%' },
  buttons: { flexDirection: 'row', width: '100%' },
  button: { flex: 1 },
  language: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 16, marginRight: 20, borderRadius: 24 },
  chosen: { backgroundColor: Colors.blue },
  pressed: { opacity: 0.6 },
});
