import { useRef } from 'react';
import { Image, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import type { ApiResponse } from '@/api/ApiService';
import { useAppSelector } from '@/store/hooks';
import { Buttons } from '@/ui/Buttons';
import { Colors } from '@/ui/Colors';
import { whenConnected } from '@/ui/connectionrequest';
import { Fonts } from '@/ui/Fonts';
import { normalize } from '@/ui/normalize';
import { Text, type TextProps } from '@/ui/Text';
import { TextStroke } from '@/ui/TextStroke';
import { showErrorAlert } from '@/ui/ToastMessage';
import { getClassicColor, getIcon, hexToRgbA } from '@/ui/Utils';

/** In points: what is smaller is hard to hit with a finger. */
const SMALLEST_TARGET = 44;

/** For requests that failed: the end of one whose connection went away shows nothing by itself. */
export function tellIfDisconnected(): Promise<void> {
  return whenConnected(() => undefined);
}

/** Says what the server answered to a success, or something else where it had nothing to say. */
export function tellAnswer(answer: ApiResponse | null, otherwise: string): void {
  const message: unknown = answer?.message;
  showErrorAlert(typeof message === 'string' ? message : otherwise);
}

/** The colour of texts on an account page. */
export function useTextColor(): string {
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  return getClassicColor(theme, Colors.white_light, 'W');
}

/** How the fields of an account page look. */
export function useFieldLook() {
  const color = useTextColor();
  return {
    textColor: color,
    placeholderTextColor: hexToRgbA(color, 0.6),
    borderWidth: 1,
    borderColor: hexToRgbA(color, 0.4),
  };
}

/** The heading of an account page, in one line or in two; the last one is outlined. */
export function PageTitle({ first = '', second }: { first?: string; second: string }) {
  const color = useTextColor();
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  const line = { color, fontFamily: Fonts.RobotoBlackItalic, fontSize: normalize(28), lineHeight: normalize(34) };
  return (
    <View accessible role="heading" aria-label={`${first} ${second}`.trim()} style={styles.title}>
      {first !== '' && (
        <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.line, line]}>
          {first}
        </Text>
      )}
      <TextStroke stroke={getIcon(theme, 0.4, 1)} color={Colors.blue}>
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          // Dark letters would run into the outline.
          style={[styles.line, line, { color: getIcon(theme, Colors.blue, color) }]}
        >
          {second}
        </Text>
      </TextStroke>
    </View>
  );
}

type MainButtonProps = {
  name: string;
  onPress: () => unknown;
  /** Its request runs: it turns and takes no presses. */
  busy?: boolean;
  backgroundColor?: string;
};

/** The filled button with which a page goes on. Presses do nothing until what an earlier one started has ended. */
export function MainButton({ name, onPress, busy = false, backgroundColor = Colors.blue }: MainButtonProps) {
  const running = useRef(false);

  async function press() {
    if (running.current) return;
    running.current = true;
    try {
      await onPress();
    } finally {
      running.current = false;
    }
  }

  return (
    <Buttons
      {...buttonLook()}
      name={name}
      onPress={press}
      disabled={busy}
      isloading={busy}
      backgroundColor={backgroundColor}
      color={Colors.white}
    />
  );
}

type OtherButtonProps = { name: string; onPress: () => void; picture?: ImageSourcePropType };

/** The framed button of another way to go; the picture stands behind its name. */
export function OtherButton({ name, onPress, picture }: OtherButtonProps) {
  const color = useTextColor();
  const { height, borderRadius, fontSize, fontFamily, lSpacing: letterSpacing } = buttonLook();
  const size = normalize(22);
  return (
    <Pressable
      role="button"
      aria-label={name}
      onPress={onPress}
      style={({ pressed }) => [
        styles.framed,
        { height, borderRadius, borderColor: hexToRgbA(color, 0.5), gap: normalize(10) },
        pressed && styles.pressed,
      ]}
    >
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.framedName, { color, fontSize, fontFamily, letterSpacing }]}
      >
        {name}
      </Text>
      {picture !== undefined && (
        <Image source={picture} resizeMode="contain" tintColor={color} style={{ width: size, height: size }} />
      )}
    </Pressable>
  );
}

function buttonLook() {
  const height = Math.max(SMALLEST_TARGET, normalize(42));
  return {
    text: true,
    width: '100%',
    height,
    borderRadius: height / 2,
    fontSize: normalize(12),
    fontFamily: Fonts.RobotoBold,
    lSpacing: 1.5,
  } as const;
}

/** A text of an account page. */
export function PageText({ style, ...rest }: TextProps) {
  const color = useTextColor();
  const look = { color, fontFamily: Fonts.RobotoRegular, fontSize: normalize(12), lineHeight: normalize(18) };
  return <Text {...rest} style={[styles.text, look, style]} />;
}

type TextLinkProps = { name: string; onPress: () => void; question?: string };

/** An underlined text that leads elsewhere, behind the question that it answers. */
export function TextLink({ name, onPress, question = '' }: TextLinkProps) {
  return (
    <Pressable
      role="link"
      aria-label={name}
      onPress={onPress}
      style={({ pressed }) => [styles.link, pressed && styles.pressed]}
    >
      <PageText>
        {question}
        <Text style={styles.linkName}>{name}</Text>
      </PageText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  text: { textAlign: 'center' },
  framed: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    borderWidth: 1,
    paddingHorizontal: 16,
  },
  framedName: { flexShrink: 1, textAlign: 'center' },
  link: { minHeight: SMALLEST_TARGET, justifyContent: 'center', maxWidth: '100%' },
  linkName: { fontFamily: Fonts.RobotoBold, textDecorationLine: 'underline' },
  pressed: { opacity: 0.5 },
  title: { alignItems: 'center', maxWidth: '100%' },
  line: { textAlign: 'center', textTransform: 'uppercase', paddingHorizontal: 8 },
});
