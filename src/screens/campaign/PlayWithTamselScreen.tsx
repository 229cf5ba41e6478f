/*
 * Introduces the referral campaign with a picture, its terms and the way to join. One flag from
 * useCampaign decides what is offered: before the start the page names the starting date, and
 * afterwards that line gives way to a button leading to the invitation screen. The page itself
 * sends no request and keeps no state.
 */
import { Image, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { bullet, wholeText } from '@/screens/campaign/texts';
import { useCampaign } from '@/screens/home/useCampaign';
import {
  Card,
  Colors,
  Fonts,
  Ground,
  Header,
  Icons,
  MainButton,
  normalize,
  Page,
  PageText,
  PageTitle,
  Text,
} from '@/ui';

/** Presents the referral campaign; once it has started, golfers invite others from here. */
export function PlayWithTamselScreen() {
  const navigation = useNavigation();
  const translate = useTranslate();
  const { hasStarted, startLabel } = useCampaign();
  // The trailing space parts this text from the bold date, which is nested in the same paragraph
  // and follows directly.
  const startsOn = `${translate('campaign starts on')} `;
  // The escapes are the warning sign and a variation selector that asks for its coloured emoji
  // form.
  const warning = `\u26a0\ufe0f ${translate('WARNING: Tamsel is a stick. Think you can keep up?')}`;
  // Both conditions use the same flag, so the date and the button never appear together. In the
  // last bullet the final word is added after wholeText, with its own leading space.
  return (
    <Page header={<Header />} margin="cards">
      <Hero />
      {!hasStarted && (
        <PageText>
          {startsOn}
          <PageText style={styles.bold}>{startLabel}</PageText>
        </PageText>
      )}
      <Card title={translate('about campaign')}>
        <PageText style={styles.left}>{translate('Tamsel is looking for a new foursome—are you in?')}</PageText>
        <PageText style={styles.left}>
          {wholeText(
            'Join now, become a member, and invite two friends',
            'for the chance to win an all-expenses-paid 18-hole',
            'round with Tamsel at one of her favorite courses.',
          )}
        </PageText>
        <PageText style={styles.left}>{warning}</PageText>
      </Card>
      <Card title={translate('How To Join Campaign')}>
        <PageText style={styles.left}>{bullet(translate('Invite Two Friends To Join You & Tamsel'))}</PageText>
        <PageText style={styles.left}>
          {bullet(
            `${wholeText(
              'Invite more friends! Every friend who becomes a',
              'member earns you more entries and exclusive',
            )} rewards.`,
          )}
        </PageText>
        {hasStarted && (
          <MainButton
            name={translate('invite players')}
            onPress={() => navigation.navigate('InviteFriendsForCampaign')}
          />
        )}
        <PageText>{translate('Up To $400+ In Rewards')}</PageText>
      </Card>
    </Page>
  );
}

function Hero() {
  const translate = useTranslate();
  const ribbon = `+ ${translate('Get Up To $400+ In Rewards')}`;
  // The two pictures come first so that the title and ribbon are drawn over them. Being absolute,
  // they don't count in the layout, and space-between puts the title at the top and the ribbon at
  // the bottom.
  return (
    <Ground name="picture">
      <View style={[styles.hero, { borderRadius: normalize(20), padding: normalize(16) }]}>
        <Image source={Icons.tamselRectangle} resizeMode="cover" style={styles.whole} />
        <Image source={Icons.tamselReactangleShadow} resizeMode="stretch" style={styles.whole} />
        <PageTitle second={translate('Play w. Tamsel')} size={24} />
        <View style={[styles.ribbon, { padding: normalize(8), paddingRight: normalize(20) }]}>
          <Image source={Icons.tamselTextReactangleCard} resizeMode="stretch" style={styles.whole} />
          <Text style={[styles.bold, { color: Colors.white, fontSize: normalize(12), lineHeight: normalize(16) }]}>
            {ribbon}
          </Text>
        </View>
      </View>
    </Ground>
  );
}

/**
 * The hero's height follows from its width: 350 wide gives 200 high. Hiding the overflow is what
 * clips the pictures to the rounded corners. The ribbon may take at most 60% of the hero's inner
 * width, after which its text wraps.
 */
const styles = StyleSheet.create({
  hero: {
    width: '100%',
    aspectRatio: 1.75,
    overflow: 'hidden',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
  },
  whole: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  ribbon: { maxWidth: '60%' },
  bold: { fontFamily: Fonts.RobotoBold },
  left: { textAlign: 'left', width: '100%' },
});
