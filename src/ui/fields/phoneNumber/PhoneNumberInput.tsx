/*
 * A phone number is typed or pasted here, and goes to the parent as formatted text, with the
 * dialling code reported separately. The parent owns both values and hands them back as props;
 * only the open state of the country list is kept inside. Each change passes through
 * `changeNumber`, which notes the caret, splits off a known code, and formats the remaining
 * digits. Picking a country changes the code alone.
 */
import { useEffect, useRef, useState } from 'react';
import { type ColorValue, type DimensionValue, Image, Pressable, StyleSheet, View } from 'react-native';
import { plainDigits, setPhoneNoPattern } from '@/core/Utils';
import { useLasting } from '@/core/useLasting';
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import { SearchPicker } from '@/ui/choices/SearchPicker';
import { type CountryEntry, useCountries } from '@/ui/fields/phoneNumber/countries';
import { useCaretBehindDigits } from '@/ui/fields/phoneNumber/keepCaret';
import { fieldStyles } from '@/ui/fields/TextInputWithButton';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { getClassicColor } from '@/ui/look/themeColors';
import { Text } from '@/ui/text/Text';
import { TextInput } from '@/ui/text/TextInput';

/** No phone number has more. */
const MOST_DIGITS = 15;

type PhoneNumberInputProps = {
  /** The formatted number. */
  value?: string;
  /** Gets the new number, formatted. */
  onChangeText?: (text: string) => void;
  /**
   * With its plus, as in "+1", since a pasted number is compared with it from its first character.
   */
  countryCode?: string;
  /**
   * Called when a country is picked, and also when a pasted number begins with another known code.
   * In that case `onChangeText` follows at once with the rest of the number.
   */
  onCountryCodeChange: (code: string) => void;
  /** Hears whether the country list is open. */
  onVisible?: (open: boolean) => void;
  /** With false, `onVisible` is called only once, at first. */
  refresh?: boolean;
  /** Of the country code, its triangle and the divider. */
  innerColor?: ColorValue;
  /** The hint in the empty field, and what a screen reader calls the field. */
  placeholder?: string;
  placeholderTextColor?: ColorValue;
  textColor?: ColorValue;
  /**
   * Of the number only; the country code keeps its normal spacing.
   */
  letterSpacing?: number;
  width?: DimensionValue;
  height?: number;
  /** Of the box and of the divider. */
  borderWidth?: number;
  /**
   * Of the box only. The divider takes `innerColor`.
   */
  borderColor?: ColorValue;
  marginBottom?: number;
};

/** A field for a phone number, which it formats, behind a button with the country's dialling code. */
export function PhoneNumberInput({
  value = '',
  onChangeText,
  countryCode = '+1',
  onCountryCodeChange,
  onVisible,
  refresh = true,
  innerColor = Colors.white_light,
  placeholder = '',
  placeholderTextColor,
  textColor = Colors.black,
  letterSpacing = 0,
  width = '100%',
  height = normalize(42),
  borderWidth = 0,
  borderColor = '#DDDDDD',
  marginBottom = normalize(15),
}: PhoneNumberInputProps) {
  const translate = useTranslate();
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  // Empty until the countries have loaded. Up to then `changeNumber` can split off no code but the
  // chosen one.
  const countries = useCountries();
  const [open, setOpen] = useState(false);
  const { field, noteCaret } = useCaretBehindDigits();
  const text = { fontFamily: Fonts.RobotoRegular, fontSize: normalize(12) };

  const tell = useLasting((isOpen: boolean) => onVisible?.(isOpen));
  // A ref and not a state, since noting the first call needn't draw the field again.
  const told = useRef(false);
  // The first run tells `false`, as the list starts closed. With `refresh` each opening and
  // closing follows; without it `told` holds back the later calls.
  useEffect(() => {
    if (refresh || !told.current) tell(open);
    told.current = true;
  }, [open, refresh, tell]);

  // With +1 chosen, "+44 7700 900123" becomes "+447700900123". The code +44 is reported, and
  // "7700900123" goes on to be formatted as "(770) 090-0123".
  function changeNumber(typed: string) {
    // Has to come before the parent hears of the change, while the field still holds the typed
    // text and its caret. Once the formatted text is drawn, the digits before the caret could no
    // longer be counted.
    noteCaret();
    // The plus stays for now, because it tells a country's code from digits that merely look like
    // one.
    const number = plainDigits(typed).replace(/[^\d+]/g, '');
    // A pasted number may begin with its country's code. No code is the beginning of another.
    const code = [countryCode, ...countries.map((country) => country.code)].find((each) => number.startsWith(each));
    // The chosen code is tried first, and finding it again reports nothing. A number without a
    // plus matches no listed code, so the choice stays.
    if (code && code !== countryCode) onCountryCodeChange(code);
    // Without a known code nothing is cut off the front. Any plus that is left goes here, so "+999
    // 12" gives "99912".
    const digits = number.slice(code?.length ?? 0).replace(/\D/g, '');
    // Cut here and not by the field, which would count the brackets and blanks of a pasted number too.
    onChangeText?.(setPhoneNoPattern(digits.slice(0, MOST_DIGITS)));
  }

  // Only the code is passed on, so countries that share one, such as those with +1, can't be told
  // apart afterwards. The typed number stays as it is.
  function pick({ code }: CountryEntry) {
    onCountryCodeChange(code);
    setOpen(false);
  }

  return (
    <>
      <View
        style={[
          fieldStyles.box,
          {
            width,
            height,
            borderWidth,
            borderColor,
            marginBottom,
            marginTop: normalize(10),
            borderRadius: normalize(25),
          },
        ]}
      >
        <Pressable
          role="button"
          aria-label={`${translate('select country')}, ${countryCode}`}
          onPress={() => setOpen(true)}
          style={({ pressed }) => [
            styles.country,
            { paddingHorizontal: normalize(12), borderRightWidth: borderWidth, borderRightColor: innerColor },
            pressed && styles.pressed,
          ]}
        >
          <Text style={[text, { color: innerColor }]}>{countryCode}</Text>
          <Image
            source={Icons.trg}
            resizeMode="contain"
            tintColor={innerColor}
            style={{ width: normalize(7), height: normalize(7), marginLeft: normalize(8) }}
          />
        </Pressable>
        <TextInput
          ref={field}
          value={value}
          onChangeText={changeNumber}
          placeholder={placeholder}
          placeholderTextColor={placeholderTextColor}
          aria-label={placeholder}
          keyboardType="numeric"
          autoComplete="tel-national"
          autoCorrect={false}
          spellCheck={false}
          style={[fieldStyles.text, text, { color: textColor, letterSpacing, paddingHorizontal: normalize(12) }]}
        />
      </View>
      <SearchPicker
        dataList={countries}
        modalVisible={open}
        onBackdropPress={() => setOpen(false)}
        height={normalize(400)}
        backgroundColor={theme === 'classic' ? Colors.darkgrey2 : Colors.dark2_light}
        renderData={({ item, index }) => <CountryRow country={item} first={index === 0} onPress={() => pick(item)} />}
      />
    </>
  );
}

/**
 * The dividing line belongs to the row below it, which is why the first row has none.
 */
function CountryRow({ country, first, onPress }: { country: CountryEntry; first: boolean; onPress: () => void }) {
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  const text = {
    color: getClassicColor(theme, Colors.white_light, 'W'),
    fontFamily: Fonts.RobotoMedium,
    fontSize: normalize(12),
  };
  const line = { height: normalize(1), backgroundColor: Colors.bDark, opacity: theme === 'light' ? 0.5 : 1 };
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => pressed && styles.pressed}>
      {!first && <View style={line} />}
      <Text style={[text, { padding: normalize(12) }]}>{`[${country.code}]  ${country.name}`}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  country: { flexDirection: 'row', alignItems: 'center', height: '100%' },
  pressed: { opacity: 0.5 },
});
