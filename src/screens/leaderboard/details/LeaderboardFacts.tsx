/*
 * Draws the facts of a leaderboard as one card and each of its rounds as another. Both are built
 * from the same row, which puts a small label over a value and leaves room behind them for a
 * button or picture. The address row wraps that row in a pressable that copies its value. Whether
 * the dates can be changed is the caller's decision, made by passing a handler or leaving it out.
 */
import type { ReactNode } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { showErrorAlert } from '@/core/ToastMessage';
import { formatDate } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { clipboard } from '@/native/clipboard';
import type { Tournament, TournamentCourse } from '@/store/leaderboard/records';
import { Card, Chips, Fonts, Icons, normalize, SmallButton, Text, useTheme } from '@/ui';

type LeaderboardFactsProps = {
  tournament: Tournament;
  /** Without it the days are fixed. */
  onChangeDate?: () => void;
};

export function LeaderboardFacts({ tournament, onChangeDate }: LeaderboardFactsProps) {
  const translate = useTranslate();
  // These fields can be missing or null, so each use below falls back with ??, which a default in
  // the destructuring would not do for null. A missing number of players shows as a blank, not as
  // the word "undefined".
  const { invitation_url, scoring_options, start_dt, end_dt, noOfPlayers } = tournament;
  return (
    <Card>
      <Address label={translate('round url')} address={invitation_url ?? ''} />
      <Fact
        hasLine
        label={translate('leaderboard format')}
        value={(scoring_options ?? []).map(({ label }) => label).join(', ')}
      />
      <Fact hasLine label={translate('start/end date')} value={playDays(start_dt, end_dt)}>
        {onChangeDate && <SmallButton look="framed" name="Change Date" onPress={onChangeDate} />}
      </Fact>
      <Fact hasLine label={translate('number of players')} value={String(noOfPlayers ?? '')} />
    </Card>
  );
}

/** "5-7 Jun" or "30 Jun-2 Jul" */
export function playDays(start: string, end: string): string {
  // From 5 to 7 June both dates format to "Jun", so the start shrinks to "5" and the result is
  // "5-7 Jun". From 30 June to 2 July the months differ and the start keeps its own. A single day
  // still shows both ends, as in "5-5 Jun".
  const inOneMonth = formatDate(start, 'MMM') === formatDate(end, 'MMM');
  return `${formatDate(start, inOneMonth ? 'D' : 'D MMM')}-${formatDate(end, 'D MMM')}`;
}

/** Copies itself when it is pressed. */
function Address({ label, address }: { label: string; address: string }) {
  const { text } = useTheme();
  const side = normalize(20);
  // The message waits for the copy to finish, so it doesn't announce an address that isn't on the
  // clipboard yet. The alert serves for good news here, despite its name.
  const copy = () => clipboard.copy(address).then(() => showErrorAlert('Round URL copied to clipboard'));
  return (
    <Pressable
      role="button"
      aria-label={`${label}: ${address}`}
      onPress={copy}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <Fact label={label} value={address}>
        <Image source={Icons.link_square} resizeMode="contain" tintColor={text} style={{ width: side, height: side }} />
      </Fact>
    </Pressable>
  );
}

type FactProps = {
  label: string;
  value: string;
  hasLine?: boolean;
  /** Behind it. */
  children?: ReactNode;
};

/**
 * The two texts form one accessible element, so a screen reader reads label and value together,
 * while a button passed as a child stays an element of its own. The line is drawn above a row,
 * which is why the first row of a card goes without it.
 */
function Fact({ label, value, hasLine = false, children }: FactProps) {
  const { text: color, faint, line: borderColor } = useTheme();
  return (
    <View
      style={[
        styles.row,
        { gap: normalize(12), borderColor },
        hasLine && { borderTopWidth: 1, paddingTop: normalize(12) },
      ]}
    >
      <View accessible style={[styles.texts, { gap: normalize(4) }]}>
        <Text style={[styles.label, { color: faint, fontSize: normalize(10), lineHeight: normalize(14) }]}>
          {label}
        </Text>
        <Text style={[styles.value, { color, fontSize: normalize(13), lineHeight: normalize(17) }]}>{value}</Text>
      </View>
      {children}
    </View>
  );
}

/** One round of the leaderboard. */
export function LeaderboardRoundCard({ number, round }: { number: number; round: TournamentCourse }) {
  // City and country are filtered before they are joined below, so a round with just a country
  // shows no stray comma.
  const { courseName, courseCity, courseCountry, totalHoles, startTBox } = round;
  return (
    <Card title={`Round ${number}`}>
      <Fact label={[courseCity, courseCountry].filter(Boolean).join(' , ')} value={courseName} />
      <Chips labels={[`${totalHoles} Holes`, `${startTBox} Tee`]} />
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, minWidth: 0 },
  label: { fontFamily: Fonts.RobotoRegular },
  value: { fontFamily: Fonts.RobotoMedium },
  pressed: { opacity: 0.6 },
});
