import { Children, type ReactNode } from 'react';
import { Image, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { Fonts } from '@/ui/look/Fonts';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { Ground, useTheme } from '@/ui/look/theme';
import { SectionLoader } from '@/ui/page/SectionLoader';
import { Text } from '@/ui/text/Text';

type CardProps = Partial<TitleProps> & {
  onPress?: () => void;
  /** What a screen reader calls a card to press, where its title doesn't say it. */
  label?: string;
  /** Dims the card while its data is on the way. */
  busy?: boolean;
  /** Takes the rest of the page down to the screen's edge, around a `List`. */
  isFilling?: boolean;
  children?: ReactNode;
};

/** A rounded part of a page. */
export function Card({ title, picture, isMain, onPress, label = title, busy, isFilling, children }: CardProps) {
  const { card: backgroundColor } = useTheme();
  const room = normalize(12);
  const radius = normalize(20);
  const look = [
    styles.card,
    { backgroundColor, gap: room, padding: room, borderRadius: radius },
    isFilling && [styles.filling, { paddingBottom: 0, borderBottomLeftRadius: 0, borderBottomRightRadius: 0 }],
  ];
  const content = (
    <Ground name="card">
      {title !== undefined && (
        <CardTitle title={title} picture={picture} isMain={isMain} hasArrow={onPress !== undefined} />
      )}
      {children}
      {busy && <SectionLoader top={0} />}
    </Ground>
  );
  if (!onPress) return <View style={look}>{content}</View>;
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [look, pressed && styles.pressed]}
    >
      {content}
    </Pressable>
  );
}

type TitleProps = {
  title: string;
  /** Before the title. */
  picture?: ImageSourcePropType;
  /** Of a main card: large and in the middle. */
  isMain?: boolean;
};

/** The heading of a card, or of a group within one. */
export function CardTitle({ title, picture, isMain = false, hasArrow = false }: TitleProps & { hasArrow?: boolean }) {
  const { text: color } = useTheme();
  const side = normalize(isMain ? 25 : 20);
  const arrow = normalize(12);
  const letters = isMain
    ? { fontFamily: Fonts.RobotoBlackItalic, fontSize: normalize(24), lineHeight: normalize(28) }
    : { fontFamily: Fonts.RobotoBold, fontSize: normalize(12), lineHeight: normalize(16), letterSpacing: 1 };
  return (
    <View style={[styles.title, isMain && styles.main, { gap: normalize(8) }]}>
      {picture !== undefined && (
        <Image source={picture} resizeMode="contain" tintColor={color} style={{ width: side, height: side }} />
      )}
      <Text
        role="heading"
        numberOfLines={isMain ? 1 : 2}
        adjustsFontSizeToFit={isMain}
        style={[isMain ? styles.mainName : styles.name, letters, { color }]}
      >
        {title}
      </Text>
      {hasArrow && (
        <Image
          source={Icons.rightarrow}
          resizeMode="contain"
          tintColor={color}
          style={{ width: arrow, height: arrow }}
        />
      )}
    </View>
  );
}

/** Cards beside each other, equally wide and high. */
export function CardRow({ children }: { children: ReactNode }) {
  return (
    <View style={[styles.row, { gap: normalize(12) }]}>
      {Children.map(children, (card) => card && <View style={styles.equal}>{card}</View>)}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { width: '100%', overflow: 'hidden' },
  filling: { flex: 1, minHeight: 0 },
  title: { flexDirection: 'row', alignItems: 'center' },
  main: { justifyContent: 'center' },
  name: { flex: 1, textTransform: 'uppercase' },
  mainName: { flexShrink: 1, textAlign: 'center', textTransform: 'uppercase', paddingRight: 4 },
  row: { flexDirection: 'row', width: '100%' },
  // In a row of its own, a card is as high as its neighbour.
  equal: { flex: 1, flexDirection: 'row' },
  pressed: { opacity: 0.6 },
});
