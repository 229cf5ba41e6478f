/*
 * Draws one milestone of the campaign as a card. Its place, the golfer's progress and the redeemed
 * marks yield a state, and that state picks the colours, the picture and the button. The first
 * milestone is a special case throughout: it counts invitations sent, not accepted, and shows a
 * message where the others have a button.
 */
import { Image, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { milestones, type Progress, type RewardState, rewardState } from '@/screens/campaign/milestones';
import type { RedeemedMilestones } from '@/store/promo/records';
import { Colors, Fonts, MainButton, normalize, ProgressBar, Text, useTheme } from '@/ui';

type RewardCardProps = {
  /**
   * Zero-based position in milestones.
   */
  place: number;
  progress: Progress;
  /**
   * Null as long as no answer has told what is redeemed.
   */
  redeemed: Partial<RedeemedMilestones> | null;
  /**
   * Can be pressed only in the completed state; in the others the button is disabled.
   */
  onRedeem: () => void;
};

/** One milestone, how far the golfer has come towards it, and its reward. */
export function RewardCard({ place, progress, redeemed, onRedeem }: RewardCardProps) {
  const translate = useTranslate();
  const milestone = milestones[place];
  const state = rewardState(place, progress, redeemed);
  const look = useLook(state, place === 0);
  // This return has to stay below the hooks, which must run in the same order on every render. A
  // place beyond the list draws nothing.
  if (!milestone) return null;
  const { count, title, pictures } = milestone;
  const reached = place === 0 ? progress.sent : progress.accepted;
  const side = normalize(36);
  // Capped at the goal: with a count of 2, five invitations read 2/2.
  const figures = `${Math.min(reached, count)}/${count} ${translate('invited')}`;
  const text = {
    color: look.text,
    fontFamily: Fonts.RobotoRegular,
    fontSize: normalize(13),
    lineHeight: normalize(17),
  };
  // There is no picture of its own for a redeemed milestone, so it shares the one for completed.
  const picture = { upcoming: pictures.faint, active: pictures.active, completed: pictures.reached }[
    state === 'redeemed' ? 'completed' : state
  ];
  // With 1 of 2 reached the bar stands at 50 percent. The first card and any active one use a
  // fixed track colour; the rest take it from the look.
  return (
    <View
      style={[
        styles.card,
        { backgroundColor: look.card, gap: normalize(10), padding: normalize(14), borderRadius: normalize(20) },
      ]}
    >
      <View style={[styles.row, { gap: normalize(12) }]}>
        <Image source={picture} resizeMode="contain" style={{ width: side, height: side }} />
        <Text style={[text, styles.title]}>{translate(title)}</Text>
      </View>
      <ProgressBar
        label={translate(title)}
        percent={(reached / count) * 100}
        color={look.bar}
        trackColor={place === 0 || state === 'active' ? Colors.hBar : look.track}
      />
      <Text style={[text, styles.bold]}>{figures}</Text>
      {place === 0 ? (
        state === 'completed' && (
          <Text style={text}>
            {`${translate('Congratulations!')} ${translate('you have entered into the campaign.')}`}
          </Text>
        )
      ) : (
        <MainButton
          name={translate(buttonNames[state])}
          disabled={state !== 'completed'}
          backgroundColor={look.button}
          color={look.buttonName}
          onPress={onRedeem}
        />
      )}
    </View>
  );
}

/**
 * Upcoming and active share a name, and only their colours tell them apart. The names are
 * translation keys, kept literal by the const assertion.
 */
const buttonNames = { upcoming: 'redeem', active: 'redeem', completed: 'redeem now', redeemed: 'redeemed' } as const;

/**
 * Each state returns and there is no default, so a state added to RewardState needs its own case
 * here, or the card would read colours from undefined.
 */
function useLook(state: RewardState, isFirst: boolean) {
  const { isLight } = useTheme();
  // Apart from the upcoming card, this is the only colour that depends on the theme.
  const track = isLight ? Colors.lightGrey2 : Colors.w25;
  switch (state) {
    case 'upcoming':
      return {
        card: isLight ? Colors.grey3 : Colors.bDark,
        text: isLight ? Colors.grey : Colors.w50,
        bar: isLight ? Colors.lightGrey2 : Colors.w50,
        track,
        button: track,
        buttonName: isLight ? Colors.grey : Colors.w50,
      };
    case 'active':
      return {
        card: Colors.white,
        text: Colors.cDark,
        bar: Colors.blue,
        track,
        button: Colors.lightGrey2,
        buttonName: Colors.od60,
      };
    // The first card takes the ground of a redeemed one, since it has nothing left to press.
    case 'completed':
      return {
        card: isFirst ? Colors.bordergrey4 : Colors.blue,
        text: Colors.white,
        bar: Colors.white,
        track,
        button: Colors.white,
        buttonName: Colors.blue,
      };
    case 'redeemed':
      return {
        card: Colors.bordergrey4,
        text: Colors.white,
        bar: Colors.white,
        track,
        button: Colors.w25,
        buttonName: Colors.grey3,
      };
  }
}

/**
 * Title and bold hold only what differs from the shared text style. They must come after it in the
 * style array, because later entries win, or the font would stay regular.
 */
const styles = StyleSheet.create({
  card: { width: '100%' },
  row: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontFamily: Fonts.RobotoMedium },
  bold: { fontFamily: Fonts.RobotoBold },
});
