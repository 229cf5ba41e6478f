import type { ComponentProps, ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { platform } from '@/native/platform';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { type LayerMotion, ModalLayer } from '@/ui/dialogs/ModalLayer';
import { useTypedField } from '@/ui/fields/Fields';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { Ground, useTheme } from '@/ui/look/theme';
import { PageContext, usePage } from '@/ui/page/pageState';
import { SectionLoader } from '@/ui/page/SectionLoader';
import { PageText } from '@/ui/text/PageText';
import { Text } from '@/ui/text/Text';
import { TextInput } from '@/ui/text/TextInput';

type SmallDialogProps = LayerMotion & {
  visible: boolean;
  /** Called by a tap beside the card, by the back button and by the button at the card's corner; the caller hides it. */
  onClose?: () => void;
  isClosedByTap?: boolean;
  isClosedByBack?: boolean;
  /** Shows the button at the corner. */
  hasCross?: boolean;
  /** In place of `onClose`, for that button. */
  onCross?: () => void;
  /** A picture above the title. */
  head?: ReactNode;
  title?: string;
  /** What a screen reader calls a dialog whose title stands in `head`. */
  label?: string;
  text?: string;
  /** Drawn 320 wide; it is higher where the content needs it. */
  width?: number;
  height?: number;
  /** Covers the card while its request runs. */
  busy?: boolean;
  /** Fields, buttons and whatever a page is made of, below each other. */
  children?: ReactNode;
};

/** A card in the middle of the dimmed screen. */
export function SmallDialog(props: SmallDialogProps) {
  return (
    <Ground name="sheet">
      <Dialog {...props} />
    </Ground>
  );
}

function Dialog({
  visible,
  onClose,
  isClosedByTap = true,
  isClosedByBack = true,
  hasCross = false,
  onCross = onClose,
  head,
  title = '',
  label = title,
  text = '',
  width = 280,
  height = 0,
  busy = false,
  children,
  ...motion
}: SmallDialogProps) {
  const { ground: backgroundColor, text: color } = useTheme();
  const page = usePage();
  const stays = () => undefined;
  const room = normalize(20);
  return (
    <ModalLayer
      animationIn="fade"
      animationOut="fade"
      backdropOpacity={0.8}
      {...motion}
      visible={visible}
      onClose={isClosedByTap ? onClose : stays}
      onBack={isClosedByBack ? onClose : stays}
      label={label}
      avoidsKeyboard
    >
      <View style={[styles.card, { backgroundColor, width: normalize(width), borderRadius: room }]}>
        <View style={styles.shrinking}>
          <ScrollView
            keyboardShouldPersistTaps="handled"
            showsVerticalScrollIndicator={false}
            style={styles.shrinking}
            contentContainerStyle={[
              styles.content,
              { minHeight: normalize(height), padding: room, gap: normalize(12) },
            ]}
          >
            {head}
            {title !== '' && (
              <Text
                role="heading"
                style={[
                  styles.title,
                  { color, fontSize: normalize(16), lineHeight: normalize(20) },
                  // The cross reaches 18 into the content.
                  hasCross && { paddingHorizontal: normalize(26) },
                ]}
              >
                {title}
              </Text>
            )}
            {text !== '' && <PageText>{text}</PageText>}
            <PageContext.Provider value={{ ...page, busy }}>{children}</PageContext.Provider>
          </ScrollView>
          {busy && <SectionLoader top={0} />}
        </View>
        {/* Also while the dialog waits: without coverage no answer may ever come. */}
        {hasCross && <CloseButton onPress={onCross} />}
      </View>
    </ModalLayer>
  );
}

type DialogFieldProps = Pick<
  ComponentProps<typeof TextInput>,
  'value' | 'onChangeText' | 'onKeyPress' | 'autoCapitalize' | 'keyboardType' | 'ref'
> & {
  /** How many letters it takes. */
  maxLength?: number;
  /** The hint in the empty field, and what a screen reader calls it. */
  placeholder: string;
  /** What is wrong with what was typed; it stands below the field. */
  error?: string;
};

/** For a name, a code or a number, which no keyboard completes. */
export function DialogField({
  onChangeText,
  maxLength,
  placeholder,
  error = '',
  autoCapitalize = 'none',
  // The only one on Android that suggests nothing.
  keyboardType = platform.os === 'android' ? 'visible-password' : 'default',
  ...input
}: DialogFieldProps) {
  const { look, frame } = useTypedField();
  const { textColor: color, placeholderTextColor, borderWidth, borderColor } = look;
  const height = Math.max(44, normalize(42));
  return (
    <View {...frame} style={[styles.field, { gap: normalize(4) }]}>
      <TextInput
        {...input}
        // Cut here and not by the field, which would count the blank in front of a pasted code too.
        onChangeText={(typed) => onChangeText?.(typed.trimStart().slice(0, maxLength))}
        placeholder={placeholder}
        placeholderTextColor={placeholderTextColor}
        aria-label={placeholder}
        autoCapitalize={autoCapitalize}
        autoCorrect={false}
        spellCheck={false}
        keyboardType={keyboardType}
        style={[
          styles.input,
          { color, borderWidth, borderColor, height, borderRadius: height / 2, fontSize: normalize(13) },
        ]}
      />
      {error !== '' && (
        <PageText role="alert" style={styles.error}>
          {error}
        </PageText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexShrink: 1, maxWidth: '92%', overflow: 'hidden' },
  shrinking: { flexGrow: 0, flexShrink: 1 },
  content: { alignItems: 'center', justifyContent: 'center' },
  title: { fontFamily: Fonts.RobotoBold, textAlign: 'center' },
  field: { width: '100%' },
  input: {
    width: '100%',
    paddingVertical: 0,
    paddingHorizontal: 16,
    fontFamily: Fonts.RobotoRegular,
    textAlign: 'center',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  error: { fontFamily: Fonts.RobotoMedium },
});
