/*
 * Draws the campaign as two stacked pictures, with the invitation at the top and a strip of
 * progress at the bottom. The button runs `enter` from `useWayIntoCampaign`, the hook behind
 * `CampaignButton` too, so both lead in the same way. The strip takes its numbers from the
 * `campaign` prop, but asks the store whether the enrolment answer has come before it shows a
 * count.
 */
import { Image, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { useWayIntoCampaign } from '@/screens/home/cards/useWayIntoCampaign';
import type { Campaign } from '@/screens/home/useCampaign';
import { useAppSelector } from '@/store/hooks';
import { Fonts, Ground, Icons, normalize, PageText, SmallButton, Text, TextLink } from '@/ui';

/** What the golfer can win by inviting this many. */
const MOST_ENTRIES = 20;

/** The referral campaign, and the way into it. */
export function CampaignCard({ campaign }: { campaign: Campaign }) {
  const translate = useTranslate();
  const { busy, enter } = useWayIntoCampaign(campaign);
  // Some catalogues have it with a quotation mark of its own.
  const wish = translate('im looking for a').replace(/^‘/, '');
  // Later siblings are drawn over earlier ones, so the picture comes first, its shadow next, and
  // the text and strip last. The height is a minimum, which lets a long translation stretch the
  // card.
  return (
    <Ground name="picture">
      <View style={[styles.card, { borderRadius: normalize(20), minHeight: normalize(170) }]}>
        <Image source={Icons.tamselRectangle2} resizeMode="cover" style={styles.whole} />
        <Image source={Icons.tamselReactangleShadow} resizeMode="stretch" style={styles.whole} />
        <View style={[styles.invitation, { gap: normalize(12), padding: normalize(16) }]}>
          <Text role="heading" style={[styles.headline, { fontSize: normalize(20), lineHeight: normalize(24) }]}>
            {`“${wish}\n${translate('new foursome')}.”`}
          </Text>
          <SmallButton name={translate('play w. tamsel')} busy={busy} onPress={enter} />
        </View>
        <View style={[styles.strip, { minHeight: normalize(36), paddingHorizontal: normalize(16) }]}>
          <Progress campaign={campaign} />
        </View>
      </View>
    </Ground>
  );
}

/**
 * Before the start there is only the date, with no link to the tracker.
 */
function Progress({ campaign: { hasStarted, startLabel, invitationsAccepted } }: { campaign: Campaign }) {
  const translate = useTranslate();
  const navigation = useNavigation();
  const isKnown = useAppSelector((state) => state.PromoReducer.compaignEnrollRes !== null);
  if (!hasStarted) {
    const startsOn = `${translate('campaign starts on')} `;
    return (
      <PageText>
        {startsOn}
        <PageText style={styles.bold}>{startLabel}</PageText>
      </PageText>
    );
  }
  // Reads `-/20` until the enrolment answer is in the store, then for example `3/20` for three
  // accepted invitations. A zero therefore means that nobody has come, not that the number is
  // unknown.
  const entries = `${translate('your entries')} ${isKnown ? invitationsAccepted : '-'}/${MOST_ENTRIES}`;
  return (
    <>
      <PageText style={styles.bold}>{entries}</PageText>
      <TextLink
        name={translate('view rewords')}
        picture={Icons.rightarrow}
        onPress={() => navigation.navigate('CampaignTracker', { popup: false })}
      />
    </>
  );
}

/**
 * `overflow` clips the filling pictures to the rounded corners. `#0009` is black at 60 percent
 * (0x99 of 0xff), so the picture shows through the strip.
 */
const styles = StyleSheet.create({
  card: { width: '100%', overflow: 'hidden', justifyContent: 'space-between' },
  whole: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  invitation: { alignItems: 'flex-start' },
  headline: { color: '#fff', fontFamily: Fonts.RobotoBlackItalic, textTransform: 'uppercase' },
  strip: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: '#0009',
  },
  bold: { fontFamily: Fonts.RobotoBold },
});
