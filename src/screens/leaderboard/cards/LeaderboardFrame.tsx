/*
 * Draws the outline of a leaderboard card, with title, place and chips above whatever the caller
 * nests in it. It picks its colour from the ground it stands on and passes the name of its own
 * ground down to its content. With an action, both the card and its title react to a tap; without
 * one, neither does.
 */
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Chip } from '@/screens/leaderboard/cards/LeaderboardCardProps';
import { Chips, Fonts, Ground, normalize, Text, useTheme } from '@/ui';

type HeadProps = {
  title: string;
  subTitle: string;
  chips: readonly Chip[];
  /** The card was tapped, beside its buttons. */
  onPress?: () => void;
};

type LeaderboardFrameProps = HeadProps & {
  backgroundColor?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** The card of a leaderboard: one step lighter than what it stands on. */
export function LeaderboardFrame({ backgroundColor, style, children, ...head }: LeaderboardFrameProps) {
  const { ground, card, tile } = useTheme();
  // On a ground with the colour of a card, the same colour would not stand out, so the tile's is
  // taken. A caller's own colour replaces the fill but not the name given to `Ground`.
  const isOnCard = ground === card;
  const room = normalize(12);
  // Later entries win, so the caller's `style` can override all that stands before it.
  const look = [
    styles.card,
    { gap: room, padding: room, borderRadius: normalize(20) },
    { backgroundColor: backgroundColor ?? (isOnCard ? tile : card) },
    style,
  ];
  const content = (
    <Ground name={isOnCard ? 'tile' : 'card'}>
      <Head {...head} />
      {children}
    </Ground>
  );
  if (!head.onPress) return <View style={look}>{content}</View>;
  return (
    // Screen readers press the title: a card that is a button itself would hide those on it.
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={head.onPress}
      style={({ pressed }) => [look, pressed && styles.pressed]}
    >
      {content}
    </Pressable>
  );
}

function Head({ title, subTitle, chips, onPress }: HeadProps) {
  const { text: color, faint } = useTheme();
  // Empty parts drop out before joining, so a title without a place is read without a trailing
  // comma.
  const label = [title, subTitle].filter(Boolean).join(', ');
  const lines = (
    <>
      <Text numberOfLines={2} style={[styles.title, { color, fontSize: normalize(16), lineHeight: normalize(20) }]}>
        {title}
      </Text>
      {subTitle !== '' && (
        <Text
          numberOfLines={1}
          style={[styles.place, { color: faint, fontSize: normalize(10), lineHeight: normalize(14) }]}
        >
          {subTitle}
        </Text>
      )}
    </>
  );
  return (
    <>
      {onPress ? (
        <Pressable role="button" aria-label={label} onPress={onPress}>
          {lines}
        </Pressable>
      ) : (
        <View accessible role="heading" aria-label={label}>
          {lines}
        </View>
      )}
      <Chips labels={chips.map((chip) => chip.label)} />
    </>
  );
}

const styles = StyleSheet.create({
  card: { width: '100%', overflow: 'hidden' },
  title: { fontFamily: Fonts.RobotoBold },
  place: { fontFamily: Fonts.RobotoRegular },
  pressed: { opacity: 0.6 },
});
