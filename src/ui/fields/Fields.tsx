/*
 * Builds the fields that a page or dialog is filled with, all drawn in colours taken from the
 * theme. `useTypedField` is the shared core: it gives a `look` for the input and a `frame` to
 * spread on the view around it, and both must be used together, since focus is noticed by the
 * frame and shown through the look. The fields hold no text themselves; the value comes in from
 * the caller and each edit goes back out through a callback.
 */
import { type ComponentProps, type ReactNode, useRef, useState } from 'react';
import { StyleSheet, type TextInputProps, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import type { PhoneNumber } from '@/store/auth/slice';
import type { Names } from '@/ui/fields/forms';
import { PhoneNumberInput } from '@/ui/fields/phoneNumber/PhoneNumberInput';
import { TextInputWithButton } from '@/ui/fields/TextInputWithButton';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { hexToRgbA } from '@/ui/look/themeColors';
import { usePage } from '@/ui/page/pageState';
import { TextInput } from '@/ui/text/TextInput';

/** Above each field, whether it is the first one or not. */
const FIELD_MARGIN = 10;

/** The fields of a page, below each other. */
export function Fields({ children }: { children: ReactNode }) {
  // The negative margin cancels the top margin that the first field brings along, so that the
  // column starts flush. Between two typed fields stand that margin of `normalize(10)` and the gap
  // of `normalize(2)`.
  return <View style={[styles.fields, { marginTop: -normalize(FIELD_MARGIN), gap: normalize(2) }]}>{children}</View>;
}

/** How a field of a page looks. */
function useFieldLook() {
  // Hint and border are this one colour at 60 and 40 percent opacity, so they change with the
  // theme.
  const { text: color } = useTheme();
  return {
    textColor: color,
    placeholderTextColor: hexToRgbA(color, 0.6),
    borderWidth: 1,
    borderColor: hexToRgbA(color, 0.4),
    marginBottom: 0,
  };
}

/** For fields to type in: the one that has the keyboard stands out, and its page knows it. `frame` belongs around it. */
export function useTypedField() {
  const look = useFieldLook();
  const { activeField } = usePage();
  const view = useRef<View>(null);
  const [focused, setFocused] = useState(false);

  function onFocus() {
    // This is the whole frame, not the bare input. Losing the keyboard doesn't clear it here, so
    // it can still point to the field that had the keyboard last.
    activeField.current = view.current;
    setFocused(true);
  }

  // Focus and blur bubble up from the input, so the handlers work on the view around it. Focus
  // changes the border's colour but not its width, which keeps the text from shifting.
  return {
    look: focused ? { ...look, borderColor: look.textColor } : look,
    frame: { ref: view, onFocus, onBlur: () => setFocused(false) },
  };
}

type TextFieldProps = Pick<
  ComponentProps<typeof TextInputWithButton>,
  'value' | 'onChangeText' | 'placeholder' | 'label' | 'keyboardType' | 'autoCapitalize' | 'maxLength'
>;

/**
 * Without a `maxLength` the input takes 40 letters, or 254 for an e-mail address.
 */
export function TextField(props: TextFieldProps) {
  const { look, frame } = useTypedField();
  return (
    <View {...frame}>
      <TextInputWithButton {...look} {...props} />
    </View>
  );
}

/** For texts of several lines. */
export function LongTextField({
  placeholder = '',
  ...rest
}: Pick<TextInputProps, 'value' | 'onChangeText' | 'placeholder' | 'maxLength'>) {
  const { look, frame } = useTypedField();
  // Here the frame draws the border, not the input. Whatever is left in `border` becomes style of
  // the frame, so a new key in the look that isn't a view style must be taken out here as well.
  const { textColor, placeholderTextColor, marginBottom: _, ...border } = look;
  return (
    <View
      {...frame}
      // The text scrolls within the padding.
      style={[
        styles.fields,
        border,
        { borderRadius: normalize(16), padding: normalize(12), marginTop: normalize(FIELD_MARGIN) },
      ]}
    >
      <TextInput
        {...rest}
        placeholder={placeholder}
        placeholderTextColor={placeholderTextColor}
        aria-label={placeholder}
        multiline
        style={[
          styles.long,
          { color: textColor, fontSize: normalize(13), lineHeight: normalize(19), height: normalize(126) },
        ]}
      />
    </View>
  );
}

export function EmailField(props: TextFieldProps) {
  // Stands after the spread, so that a caller's `keyboardType` can't replace it; the longer limit
  // for addresses depends on it.
  return <TextField {...props} keyboardType="email-address" />;
}

/** A field for the first name and one for the last. */
export function NameFields({ names, onChange }: { names: Names; onChange: (change: Partial<Names>) => void }) {
  const translate = useTranslate();
  return (
    <>
      <TextField
        value={names.first_name}
        onChangeText={(first_name) => onChange({ first_name })}
        placeholder={translate('first name')}
        autoCapitalize="words"
      />
      <TextField
        value={names.last_name}
        onChangeText={(last_name) => onChange({ last_name })}
        placeholder={translate('last name')}
        autoCapitalize="words"
      />
    </>
  );
}

type PhoneFieldProps = {
  number: PhoneNumber;
  onChange: (change: Partial<PhoneNumber>) => void;
  placeholder?: string;
};

/**
 * Number and country code are reported apart, each as a change with one key, so the caller has to
 * merge it into what it holds.
 */
export function PhoneField({ number, onChange, placeholder }: PhoneFieldProps) {
  const translate = useTranslate();
  const { look, frame } = useTypedField();
  return (
    <View {...frame}>
      <PhoneNumberInput
        {...look}
        innerColor={look.textColor}
        value={number.phone}
        onChangeText={(phone) => onChange({ phone })}
        placeholder={placeholder ?? translate('phone')}
        countryCode={number.country_code}
        onCountryCodeChange={(country_code) => onChange({ country_code })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fields: { width: '100%' },
  long: {
    width: '100%',
    fontFamily: Fonts.RobotoRegular,
    textAlignVertical: 'top',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
