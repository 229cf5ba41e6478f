/*
 * Draws the line of a card that names a leaderboard's host, with room at its end for whatever the
 * caller nests there, and supplies what the cards put in that room: the days of play, or a red
 * badge while it is running. Whether it is running is told by the caller through a flag; no date
 * is compared with today here.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { dateSpan, shorten } from '@/core/Utils';
import type { Tournament } from '@/store/leaderboard/records';
import { Avatar, Colors, Fonts, normalize, Text, useTheme } from '@/ui';

type HostRowProps = {
  name: string;
  /** The address of the host's picture. */
  picture?: string;
  /** The most letters that show of the name. */
  most?: number;
  /** At its end. */
  children?: ReactNode;
};

/** Who has made a leaderboard. */
export function HostRow({ name, picture, most = 15, children }: HostRowProps) {
  const { text: color, faint } = useTheme();
  return (
    <View style={[styles.row, { gap: normalize(8) }]}>
      <Avatar name={name} address={picture} />
      <View accessible style={styles.texts}>
        <Text numberOfLines={1} style={[styles.name, { color, fontSize: normalize(13), lineHeight: normalize(17) }]}>
          {shorten(name, most)}
        </Text>
        <Text style={[styles.note, { color: faint, fontSize: normalize(10), lineHeight: normalize(14) }]}>
          Host/Creator
        </Text>
      </View>
      {children}
    </View>
  );
}

/**
 * Keeps the field names of `Tournament`, so that a card can spread a whole tournament into it. An
 * `isLive` written after the spread wins over the tournament's own.
 */
type PlayDaysProps = Pick<Tournament, 'start_dt' | 'end_dt' | 'isLive'>;

/** When a leaderboard is played, or that it is being played. */
export function PlayDays({ start_dt, end_dt, isLive = false }: PlayDaysProps) {
  const { text: color } = useTheme();
  // Stays below the theme hook, since React needs the same hooks in each render, even when the
  // badge makes the colour needless.
  if (isLive) return <LiveBadge />;
  return (
    <View accessible>
      {dateSpan(start_dt, end_dt).map((line) => (
        <Text key={line} style={[styles.days, { color, fontSize: normalize(12), lineHeight: normalize(16) }]}>
          {line}
        </Text>
      ))}
    </View>
  );
}

export function LiveBadge() {
  // Half the height as radius gives the badge round ends: 22 high, it has corners of 11. The dot
  // becomes a circle the same way.
  const height = normalize(22);
  const dot = normalize(6);
  return (
    <View
      style={[
        styles.row,
        styles.live,
        { height, borderRadius: height / 2, paddingHorizontal: normalize(10), gap: normalize(4) },
      ]}
    >
      <View style={[styles.dot, { width: dot, height: dot, borderRadius: dot / 2 }]} />
      <Text style={[styles.liveText, { fontSize: normalize(10) }]}>LIVE</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, minWidth: 0 },
  name: { fontFamily: Fonts.RobotoMedium },
  note: { fontFamily: Fonts.RobotoRegular },
  days: { fontFamily: Fonts.RobotoBold, textAlign: 'right' },
  live: { backgroundColor: Colors.red },
  dot: { backgroundColor: Colors.white },
  liveText: { color: Colors.white, fontFamily: Fonts.RobotoBold, letterSpacing: 1 },
});
