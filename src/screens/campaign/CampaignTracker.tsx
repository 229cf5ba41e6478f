/*
 * Draws the referral campaign's progress screen from campaign details held in the PromoReducer
 * store. Gaining focus dispatches a request; the answer reaches the screen through the selector,
 * campaignProgress turns it into counts, and the same counts are spread into the figures, the
 * ladder and the reward details. What the store already holds stays visible while a newer answer
 * is on its way. A popup asking for invitations lies over the page, and its button and the page's
 * own share one handler that leads to the invitation screen.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation, useRoute } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { wordCapitals } from '@/i18n/wordCapitals';
import { campaignProgress, MOST_ENTRIES, type Progress } from '@/screens/campaign/milestones';
import { RewardDetails } from '@/screens/campaign/RewardDetails';
import { RewardLadder } from '@/screens/campaign/RewardLadder';
import { TamselInviteFriendModal } from '@/screens/campaign/TamselInviteFriendModal';
import { bullet, wholeText } from '@/screens/campaign/texts';
import { useReconnection } from '@/social/realtime';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { promoActions } from '@/store/promo/slice';
import { useIsRunning } from '@/store/requestHooks';
import {
  ButtonRow,
  Colors,
  Figure,
  Fonts,
  Ground,
  Header,
  HostedVideo,
  Icons,
  MainButton,
  normalize,
  OtherButton,
  Page,
  PageText,
  PageTitle,
  Text,
} from '@/ui';

/** Where the golfer stands in the referral campaign. */
export function CampaignTracker() {
  const navigation = useNavigation();
  // The route may carry no params at all, hence the empty object; the popup then stays shut.
  const { popup = false } = useRoute<'CampaignTracker'>().params ?? {};
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const details = useAppSelector((state) => state.PromoReducer.campaignDetailsRes);
  // May be undefined, since it comes from a different response than the details that load
  // requests, so HostedVideo has to accept a missing link.
  const video = useAppSelector((state) => state.PromoReducer.campaignDataRes?.videoUrl);
  // The route's flag only sets the starting value. After that the state belongs to this component,
  // so a later change of the param doesn't open the popup again.
  const [isCalling, setIsCalling] = useState(popup);
  // Called on every render, also while details is still null, so campaignProgress must be able to
  // count from nothing.
  const progress = campaignProgress(details);
  // Busy only during a first load. When details are already there, a refresh on focus runs without
  // covering them.
  const isLoading = useIsRunning(promoActions, 'getCampaignDetails') && !details;

  // The callback has to keep its identity between renders: useFocusEffect runs again whenever it
  // gets a new function, so an inline one would send a request after each redraw. The braces
  // matter too, because a returned value would be taken for a cleanup.
  const load = useCallback(() => {
    whenConnected(() => dispatch(promoActions.getCampaignDetailsRequest()));
  }, [dispatch]);
  useFocusEffect(load);
  // Covers a screen that was opened without a connection and has nothing to show. Once details are
  // held, refreshing them is left to focus.
  useReconnection(load, { unless: isLoading || details !== null });

  function invite() {
    // Close the popup before leaving; its state would otherwise still be true if the golfer
    // returns to this same screen.
    setIsCalling(false);
    navigation.navigate('InviteFriendsForCampaign');
  }

  // The popup is a sibling of Page, not part of its content. Until details arrive the rounds fall
  // back to 0, which the tile shows as 00.
  return (
    <>
      <Page header={<Header />} margin="none" busy={isLoading}>
        <Banner />
        <Ground name="picture">
          <View style={[styles.part, styles.belowBanner, { gap: normalize(16), padding: normalize(16) }]}>
            <Image source={Icons.blue_gradient} resizeMode="stretch" style={styles.whole} />
            <Figures {...progress} rounds={details?.roundsPlayed ?? 0} />
            <RewardLadder {...progress} />
            <ButtonRow>
              <OtherButton name={translate('invite friends')} onPress={invite} />
              <MainButton
                name={translate('my rewards')}
                backgroundColor={Colors.white}
                color={Colors.blue}
                onPress={() => navigation.navigate('MyRewards')}
              />
            </ButtonRow>
            <RewardDetails {...progress} />
          </View>
        </Ground>
        <View style={[styles.part, { gap: normalize(12), padding: normalize(16) }]}>
          <Heading text={translate('increase your chances')} />
          <PageText style={styles.left}>{translate('for every friend you invite')}</PageText>
          <HostedVideo link={video} title={translate('Play w. Tamsel')} />
          <Heading text={translate('how to join campiagn')} />
          <PageText style={styles.left}>{bullet(translate('invite two friends to join you & tamsel'))}</PageText>
          <PageText style={styles.left}>{bullet(translate('invite more friends'))}</PageText>
        </View>
      </Page>
      <TamselInviteFriendModal
        isPopUpVisible={isCalling}
        title={`${translate('whos in your')}\n${translate('4some')}?`}
        description={wholeText(
          'Start by inviting two friends. For every friend',
          'who joins as a member, you earn one entry—up',
          'to 20 entries total—plus instant cash rewards',
          'for each successful invite!',
        )}
        handleInvitePress={invite}
        hansleSkipPress={() => setIsCalling(false)}
      />
    </>
  );
}

/**
 * Capitals are applied after translation, so the lookup keys and the translated texts keep their
 * own case.
 */
function Heading({ text }: { text: string }) {
  return (
    <PageText role="heading" style={[styles.left, { fontFamily: Fonts.RobotoBold, letterSpacing: 1 }]}>
      {text.toUpperCase()}
    </PageText>
  );
}

function Banner() {
  const translate = useTranslate();
  const question = '4-some w. Tamsel. You In?';
  const words = { color: Colors.cDark, fontFamily: Fonts.RobotoBold, fontSize: normalize(12) };
  // The two background pictures come first and are positioned absolutely, so they take no room and
  // the text after them is drawn on top. The framed question uses the same arrangement inside its
  // own View.
  return (
    <Ground name="picture">
      <View style={[styles.banner, { padding: normalize(16) }]}>
        <Image source={Icons.emb_banner} resizeMode="cover" style={styles.whole} />
        <Image source={Icons.black_layer_x} resizeMode="stretch" style={styles.whole} />
        <View style={{ padding: normalize(12), paddingBottom: normalize(22) }}>
          <Image source={Icons.frame1} resizeMode="stretch" style={styles.whole} />
          <Text style={words}>{question}</Text>
        </View>
        <PageTitle second={translate('Play w. Tamsel')} size={24} />
      </View>
    </Ground>
  );
}

/**
 * Pads short counts and never cuts long ones: 7 becomes 07, 0 becomes 00 and 123 stays 123.
 */
const twoDigits = (count: number) => String(count).padStart(2, '0');

function Figures({ sent, accepted, rounds }: Progress & { rounds: number }) {
  const translate = useTranslate();
  const [isExplained, setIsExplained] = useState(false);
  // Further friends may join after the limit is reached, but they add no entries. With a limit of
  // 20, 23 accepted friends read 20/20.
  const entries = Math.min(accepted, MOST_ENTRIES);
  // The first tile's button toggles the explanation, while pressing the bubble itself only closes
  // it. Only that tile passes onExplain, so the others have no button.
  return (
    <View style={{ gap: normalize(8) }}>
      <View style={[styles.row, { gap: normalize(8) }]}>
        <Tile
          figure={`${entries}/${MOST_ENTRIES}`}
          caption={translate('total entries')}
          onExplain={() => setIsExplained(!isExplained)}
        />
        <Tile figure={twoDigits(rounds)} caption={wordCapitals(translate('rounds played'))} />
        <Tile figure={twoDigits(sent)} caption={translate('invites sent')} />
      </View>
      {isExplained && (
        <Pressable
          role="button"
          aria-label={translate('close')}
          onPress={() => setIsExplained(false)}
          style={[styles.bubble, { padding: normalize(10), borderRadius: normalize(10) }]}
        >
          <Text
            role="alert"
            style={{
              color: Colors.cDark,
              fontFamily: Fonts.RobotoRegular,
              fontSize: normalize(12),
              lineHeight: normalize(16),
            }}
          >
            {translate('entries are for friends you Invited and become members and rounds played.')}
          </Text>
        </Pressable>
      )}
    </View>
  );
}

function Tile({ figure, caption, onExplain }: { figure: string; caption: string; onExplain?: () => void }) {
  const translate = useTranslate();
  const side = normalize(14);
  // The figure and caption form one accessible element, read as a single label. The button stays
  // outside that View, because an accessible parent hides its children from screen readers as
  // separate controls. The hitSlop widens the touch area around a small icon.
  return (
    <View style={[styles.tile, { padding: normalize(10) }]}>
      <Image source={Icons.frame2} resizeMode="stretch" style={styles.whole} />
      <View accessible aria-label={`${caption}, ${figure}`} style={styles.centred}>
        <Figure figure={figure} />
        <PageText numberOfLines={2} style={{ fontSize: normalize(10), lineHeight: normalize(13) }}>
          {caption}
        </PageText>
      </View>
      {onExplain && (
        <Pressable
          role="button"
          aria-label={translate('learn more')}
          hitSlop={16}
          onPress={onExplain}
          style={styles.corner}
        >
          <Image source={Icons.i} resizeMode="contain" style={{ width: side, height: side }} />
        </Pressable>
      )}
    </View>
  );
}

/**
 * Sizes in here are worked out once, when the module loads; those written inside the components
 * are worked out on each render.
 */
const styles = StyleSheet.create({
  banner: { width: '100%', aspectRatio: 1.7, alignItems: 'flex-start', justifyContent: 'space-between' },
  whole: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  part: { width: '100%' },
  // Parts of a page stand apart; these two belong together.
  belowBanner: { marginTop: -normalize(12) },
  row: { flexDirection: 'row' },
  tile: { flex: 1, justifyContent: 'center', minHeight: 72 },
  centred: { alignItems: 'center' },
  corner: { position: 'absolute', top: 8, right: 8 },
  bubble: { backgroundColor: Colors.white },
  left: { textAlign: 'left', width: '100%' },
});
