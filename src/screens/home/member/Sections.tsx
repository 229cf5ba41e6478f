/*
 * Stacks the cards and hangs the refs it is given on the views around them, which makes those the
 * points the page can scroll to. `Sections` itself selects two yes-or-no flags; wider data is read
 * in the small components below it, so a change there redraws only their cards. `memo` compares
 * the props one by one, so the parent has to pass the same refs and functions each time.
 */
import { memo, type RefObject } from 'react';
import { View } from 'react-native';
import { useBiometricSignIn } from '@/device';
import { BiometricCard } from '@/screens/home/cards/BiometricCard';
import { CampaignCard } from '@/screens/home/cards/CampaignCard';
import { DistancesCard } from '@/screens/home/cards/DistancesCard';
import { HomeDevicesCard } from '@/screens/home/cards/HomeDevicesCard';
import { HomeFriendsCard, type HomeFriendsCardProps } from '@/screens/home/cards/HomeFriendsCard';
import { HomeLeaderboardCard } from '@/screens/home/cards/HomeLeaderboardCard';
import { HomeScoresCard } from '@/screens/home/cards/HomeScoresCard';
import { NotificationsCard } from '@/screens/home/cards/NotificationsCard';
import { SummaryCard } from '@/screens/home/cards/SummaryCard';
import type { Places } from '@/screens/home/member/BottomBar';
import { importantOnes } from '@/screens/home/notifications/homeNotifications';
import { useCampaign } from '@/screens/home/useCampaign';
import { AdvAnalytics } from '@/screens/stats/list/AdvAnalytics';
import { useAppSelector } from '@/store/hooks';
import { useAwaitsSummary } from '@/store/master/useAwaitsSummary';

/**
 * What isn't named here goes on to the friends card as it is, so a new prop of that card needs no
 * change in this component.
 */
type SectionsProps = HomeFriendsCardProps & {
  places: Places;
  campaignCard: RefObject<View | null>;
};

/** The cards of a member's home. Each reads what it shows by itself, so that nothing redraws them all. */
export const Sections = memo(function Sections({ places, campaignCard, ...friends }: SectionsProps) {
  const hasCampaign = useAppSelector(
    (state) => state.ProfileReducer.profileDetails?.data?.show_promo_campaign === true,
  );
  // Anything but `true`, a profile not yet loaded included, leaves the card out.
  const hasLeaderboards = useAppSelector(
    (state) => state.ProfileReducer.profileDetails?.data?.show_tournament_widget === true,
  );
  return (
    <>
      {hasCampaign && (
        <View ref={campaignCard} style={whole}>
          <CurrentCampaign />
        </View>
      )}
      <ImportantNotifications />
      <BiometricOffer />
      <View ref={places.devices} style={whole}>
        <HomeDevicesCard />
      </View>
      {hasLeaderboards && <HomeLeaderboardCard />}
      <AdvAnalytics />
      <HomeFriendsCard {...friends} />
      <Statistics places={places} />
    </>
  );
});

/**
 * Apart from `Sections`, so that the campaign is read only when the card is shown.
 */
function CurrentCampaign() {
  return <CampaignCard campaign={useCampaign()} />;
}

function ImportantNotifications() {
  const notifications = importantOnes(useAppSelector((state) => state.FriendsReducer.notificationRes?.data) ?? []);
  // The comparison gives `false` for an empty list. A bare `length` would give 0, which React
  // Native can't draw outside a `Text`.
  return notifications.length > 0 && <NotificationsCard notifications={notifications} />;
}

function BiometricOffer() {
  // Only a plain `false` brings the offer; `true` and `undefined` both leave it out.
  return useBiometricSignIn() === false && <BiometricCard />;
}

/**
 * Attaches three of the four places; the one for the devices is attached in `Sections`.
 */
function Statistics({ places }: { places: Places }) {
  // Turns a missing summary into `null`, so both cards that take `stats` know one value for having
  // none.
  const stats = useAppSelector((state) => state.MasterReducer.summeryDetails?.stats) ?? null;
  const busy = useAwaitsSummary();
  return (
    <>
      <View ref={places.summary} style={whole}>
        <SummaryCard stats={stats} busy={busy} />
      </View>
      <View ref={places.score} style={whole}>
        <HomeScoresCard stats={stats} busy={busy} />
      </View>
      <View ref={places.distances} style={whole}>
        <DistancesCard busy={busy} />
      </View>
    </>
  );
}

const whole = { width: '100%' } as const;
