/*
 * Sets the milestones as badges along a progress bar, under a heading that names the next
 * threshold or congratulates. Badges and bar share one scale, a count as a percentage of
 * MOST_ENTRIES, so a badge stands where the bar ends when its count is met. Sent invitations count
 * for the first badge and accepted ones for the others, in the bar as in isReached.
 */
import { Image, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { wordCapitals } from '@/i18n/wordCapitals';
import { getNextThreshold, isReached, MOST_ENTRIES, milestones, type Progress } from '@/screens/campaign/milestones';
import { Colors, Fonts, Ground, Icons, normalize, ProgressBar, Text } from '@/ui';

/** The rewards as badges above the way that the golfer has come. */
export function RewardLadder({ sent, accepted }: Progress) {
  const translate = useTranslate();
  // Stays 2 while fewer than 2 invitations are sent, even with 20 accepted; that is why the
  // heading also compares accepted with MOST_ENTRIES before it asks for more.
  const next = getNextThreshold(sent, accepted);
  const heading =
    next === undefined || accepted >= MOST_ENTRIES
      ? `${translate('Congratulations!')} ${translate('you have reached all milestones.')}`
      : `${wordCapitals(`${translate('invite')} ${next} ${translate('friends')}`)} - ${translate('your next reward').toLowerCase()}`;
  // Of 20 entries, the counts 2, 5, 10, 15 and 20 come to 10, 25, 50, 75 and 100 percent.
  const share = (count: number) => (count / MOST_ENTRIES) * 100;
  return (
    <Ground name="white">
      <View style={[styles.block, { gap: normalize(12), padding: normalize(14), borderRadius: normalize(14) }]}>
        <Text role="heading" style={[styles.heading, { fontSize: normalize(13), lineHeight: normalize(17) }]}>
          {heading}
        </Text>
        <View style={[styles.badges, { height: normalize(44) }]}>
          {milestones.map(({ count }, place) => (
            <Badge key={count} place={place} left={share(count)} progress={{ sent, accepted }} />
          ))}
        </View>
        <ProgressBar
          label={translate('total entries')}
          // Invitations lead to the first badge only.
          percent={[share(accepted), share(Math.min(sent, 2))]}
        />
      </View>
    </Ground>
  );
}

function Badge({ place, left, progress }: { place: number; left: number; progress: Progress }) {
  const isEarned = isReached(place, progress);
  // This can hold for an earned badge too, so the picture below has to ask for isEarned first.
  const isNext = place === 0 || isReached(place - 1, progress);
  const side = normalize(isEarned ? 20 : 15);
  const picture = isEarned ? Icons.rewardEarned : isNext ? Icons.rewardUpcoming : Icons.rewardPending;
  // The badge is pulled back by the same share of its width as it is moved along: by half at 50
  // percent, by all of it at 100, so that the last badge ends with the bar and not beyond it.
  const width = normalize(24);
  return (
    <View style={[styles.badge, { width, left: `${left}%`, marginLeft: -width * (left / 100) }]}>
      <Image source={picture} resizeMode="contain" style={{ width: side, height: side }} />
      <Text style={[styles.count, { color: isEarned || isNext ? Colors.cDark : Colors.grey, fontSize: normalize(12) }]}>
        {milestones[place]?.count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { width: '100%', backgroundColor: Colors.white },
  heading: { color: Colors.cDark, fontFamily: Fonts.RobotoBold, textAlign: 'center' },
  badges: { width: '100%' },
  badge: { position: 'absolute', top: 0, bottom: 0, alignItems: 'center', justifyContent: 'space-between' },
  count: { fontFamily: Fonts.RobotoBold },
});
