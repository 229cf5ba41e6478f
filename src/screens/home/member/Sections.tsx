import type { RefObject } from 'react';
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
import type { Campaign } from '@/screens/home/useCampaign';
import { AdvAnalytics } from '@/screens/stats/list/AdvAnalytics';
import { useAppSelector } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import { useIsRunning } from '@/store/requestHooks';

type SectionsProps = HomeFriendsCardProps & {
  campaign: Campaign | null;
  campaignCard: RefObject<View | null>;
  places: Places;
};

/** The cards of a member's home. */
export function Sections({ campaign, campaignCard, places, ...friends }: SectionsProps) {
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const notifications = importantOnes(useAppSelector((state) => state.FriendsReducer.notificationRes?.data) ?? []);
  const stats = useAppSelector((state) => state.MasterReducer.summeryDetails?.stats) ?? null;
  const busy = useIsRunning(masterActions, 'summery');
  const canSignInHere = useBiometricSignIn();
  return (
    <>
      {campaign && (
        <View ref={campaignCard} style={whole}>
          <CampaignCard campaign={campaign} />
        </View>
      )}
      {notifications.length > 0 && <NotificationsCard notifications={notifications} />}
      {canSignInHere === false && <BiometricCard />}
      <View ref={places.devices} style={whole}>
        <HomeDevicesCard />
      </View>
      {profile?.show_tournament_widget === true && <HomeLeaderboardCard />}
      <AdvAnalytics />
      <HomeFriendsCard {...friends} />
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
