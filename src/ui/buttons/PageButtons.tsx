import { Children, type ReactNode, useRef, useState } from 'react';
import { ActivityIndicator, Image, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { asLink } from '@/ui/buttons/asLink';
import { Buttons } from '@/ui/buttons/Buttons';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { hexToRgbA } from '@/ui/look/themeColors';
import { usePage } from '@/ui/page/pageState';
import { PageText } from '@/ui/text/PageText';
import { Text } from '@/ui/text/Text';

/** In points: what is smaller is hard to hit with a finger. */
const SMALLEST_TARGET = 44;

/** Presses do nothing until what an earlier one started has ended, on a phone or with the server. */
export function useOnePress(onPress: () => unknown): () => Promise<void> {
  const running = useRef(false);
  const { busy } = usePage();
  return async () => {
    if (running.current || busy) return;
    running.current = true;
    try {
      await onPress();
    } finally {
      running.current = false;
    }
  };
}

/** The same for a button that turns meanwhile: `<SmallButton name={name} {...useBusyPress(send)} />`. */
export function useBusyPress(onPress: () => unknown): { busy: boolean; onPress: () => Promise<void> } {
  const [busy, setBusy] = useState(false);
  const press = useOnePress(async () => {
    setBusy(true);
    try {
      await onPress();
    } finally {
      setBusy(false);
    }
  });
  return { busy, onPress: press };
}

type MainButtonProps = {
  name: string;
  onPress: () => unknown;
  /** Its request runs: it turns and takes no presses. */
  busy?: boolean;
  /** Darker, and takes no presses. */
  disabled?: boolean;
  backgroundColor?: string;
  /** Of the name. */
  color?: string;
};

/** The filled button with which a page goes on. */
export function MainButton({
  name,
  onPress,
  busy = false,
  disabled = false,
  backgroundColor = disabled ? Colors.darkBlue : Colors.blue,
  color = Colors.white,
}: MainButtonProps) {
  return (
    <Buttons
      {...buttonLook()}
      text
      name={name.toUpperCase()}
      onPress={useOnePress(onPress)}
      disabled={busy || disabled}
      isloading={busy}
      backgroundColor={backgroundColor}
      color={color}
      loaderColor={color}
    />
  );
}

type OtherButtonProps = {
  name: string;
  onPress: () => unknown;
  /** Behind the name. */
  picture?: ImageSourcePropType;
  /** What a screen reader says for a picture that ends the name. */
  pictureName?: string;
  /** Instead of the theme's. */
  color?: string;
  /** Its request runs: it turns and takes no presses. */
  busy?: boolean;
};

/** The framed button of another way to go. */
export function OtherButton({ name, onPress, picture, pictureName = '', color, busy = false }: OtherButtonProps) {
  const { text } = useTheme();
  const tint = color ?? text;
  const { height, borderRadius, fontSize, fontFamily, lSpacing: letterSpacing } = buttonLook();
  return (
    <Pressable
      role="button"
      aria-label={`${name.toUpperCase()} ${pictureName}`.trim()}
      onPress={useOnePress(onPress)}
      disabled={busy}
      aria-busy={busy}
      style={({ pressed }) => [
        styles.framed,
        { height, borderRadius, borderColor: hexToRgbA(tint, 0.5), gap: normalize(10) },
        pressed && styles.pressed,
      ]}
    >
      {busy ? (
        <ActivityIndicator color={tint} />
      ) : (
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[styles.name, { color: tint, fontSize, fontFamily, letterSpacing }]}
        >
          {name.toUpperCase()}
        </Text>
      )}
      {picture !== undefined && <Picture source={picture} size={22} color={tint} />}
    </Pressable>
  );
}

function buttonLook() {
  const height = Math.max(SMALLEST_TARGET, normalize(42));
  return {
    width: '100%',
    height,
    borderRadius: height / 2,
    fontSize: normalize(12),
    fontFamily: Fonts.RobotoBold,
    lSpacing: 1.5,
  } as const;
}

/** Buttons beside each other, equally wide. */
export function ButtonRow({ children }: { children: ReactNode }) {
  return (
    <View style={[styles.row, { gap: normalize(12) }]}>
      {Children.map(children, (button) => button && <View style={styles.equal}>{button}</View>)}
    </View>
  );
}

type TextLinkProps = {
  name: string;
  onPress: () => void;
  /** What the link answers, before it. */
  question?: string;
  /** Behind the name. */
  picture?: ImageSourcePropType;
};

/** An underlined text that leads elsewhere. */
export function TextLink({ name, onPress, question = '', picture }: TextLinkProps) {
  const { text: color } = useTheme();
  return (
    <Pressable
      {...asLink(onPress)}
      aria-label={name}
      style={({ pressed }) => [styles.link, { columnGap: normalize(question ? 4 : 8) }, pressed && styles.pressed]}
    >
      {question !== '' && <PageText>{question}</PageText>}
      <PageText style={styles.linkName}>{name}</PageText>
      {picture !== undefined && <Picture source={picture} size={12} color={color} />}
    </Pressable>
  );
}

function Picture({ source, size, color }: { source: ImageSourcePropType; size: number; color: string }) {
  const side = normalize(size);
  return <Image source={source} resizeMode="contain" tintColor={color} style={{ width: side, height: side }} />;
}

/** Around the line of a link, so that a finger hits it; it reaches into the room between the parts of a page. */
const LINK_ROOM = 13;

const styles = StyleSheet.create({
  name: { flexShrink: 1, maxWidth: '100%', textAlign: 'center' },
  framed: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    borderWidth: 1,
    paddingHorizontal: 16,
  },
  row: { flexDirection: 'row', width: '100%' },
  equal: { flex: 1 },
  link: {
    flexDirection: 'row',
    // A name that has no room beside its question stands whole on the next line.
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    maxWidth: '100%',
    paddingVertical: LINK_ROOM,
    marginVertical: -LINK_ROOM,
  },
  linkName: { fontFamily: Fonts.RobotoBold, textDecorationLine: 'underline' },
  pressed: { opacity: 0.5 },
});
