import { Image, Pressable, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { useTypedField } from '@/ui/fields/Fields';
import { TextInputWithButton } from '@/ui/fields/TextInputWithButton';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';

/** The most letters that fit on a small phone. */
const LONG = 34;

type SearchFieldProps = {
  /** What is typed. A list on the phone is filtered by it at once; `useServerSearch` has a server asked. */
  value: string;
  onChangeText: (text: string) => void;
  placeholder: string;
  /** Takes the keyboard when the field shows, or when this turns true. */
  focus?: boolean;
  /** Told when the field gains and loses the keyboard. */
  onTyping?: (isTyping: boolean) => void;
};

/** A field that says what to look for, with a mark that empties it. */
export function SearchField({ value, onChangeText, placeholder, focus, onTyping }: SearchFieldProps) {
  const translate = useTranslate();
  const { look, frame } = useTypedField();
  const side = normalize(18);
  const tell = (isTyping: boolean, mark: () => void) => () => {
    mark();
    onTyping?.(isTyping);
  };
  return (
    <View
      ref={frame.ref}
      onFocus={tell(true, frame.onFocus)}
      onBlur={tell(false, frame.onBlur)}
      style={[styles.field, { marginTop: -normalize(10) }]}
    >
      <TextInputWithButton
        {...look}
        value={value}
        onChangeText={onChangeText}
        placeholder={placeholder}
        // A long hint shrinks, as labels do.
        fontSize={normalize(value === '' && placeholder.length > LONG ? 10 : 12)}
        focus={focus}
        isleftIconVisible
        leftimage={Icons.newSearch}
        tintColor={look.textColor}
        rightPart={
          value !== '' && (
            <Pressable
              role="button"
              aria-label={translate('clear all')}
              onPress={() => onChangeText('')}
              hitSlop={13}
              style={({ pressed }) => pressed && styles.pressed}
            >
              <Image
                source={Icons.closeCircle}
                resizeMode="contain"
                tintColor={look.textColor}
                style={{ width: side, height: side }}
              />
            </Pressable>
          )
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({ field: { width: '100%' }, pressed: { opacity: 0.6 } });
