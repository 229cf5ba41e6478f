import { View } from 'react-native';
import { platform } from '@/native/platform';
import type { Campaign } from '@/screens/home/campaign';
import { BiometricCard } from '@/screens/home/cards/BiometricCard';
import { CampaignCard } from '@/screens/home/cards/CampaignCard';
import { DevicesCard } from '@/screens/home/cards/DevicesCard';
import { DistancesCard } from '@/screens/home/cards/DistancesCard';
import { FriendsCard, type FriendsCardProps } from '@/screens/home/cards/FriendsCard';
import { LeaderboardCard } from '@/screens/home/cards/LeaderboardCard';
import { NotificationsCard } from '@/screens/home/cards/NotificationsCard';
import { ScoreCard } from '@/screens/home/cards/ScoreCard';
import { SummaryCard } from '@/screens/home/cards/SummaryCard';
import { importantOnes } from '@/screens/home/homeNotifications';
import type { Places } from '@/screens/home/member/BottomBar';
import { AdvAnalytics } from '@/screens/stats/list/AdvAnalytics';
import { useAppSelector } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import { useIsRunning } from '@/store/requestHooks';

type SectionsProps = FriendsCardProps & { campaign: Campaign | null; places: Places };

/** The cards of a member's home. */
export function Sections({ campaign, places, ...friends }: SectionsProps) {
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const notifications = importantOnes(useAppSelector((state) => state.FriendsReducer.notificationRes?.data) ?? []);
  const stats = useAppSelector((state) => state.MasterReducer.summeryDetails?.stats) ?? null;
  const busy = useIsRunning(masterActions, 'summery');
  const credential = platform.os === 'ios' ? profile?.faceId : profile?.androidFaceId;
  return (
    <>
      {campaign && <CampaignCard campaign={campaign} />}
      {notifications.length > 0 && <NotificationsCard notifications={notifications} />}
      {credential === '' && <BiometricCard />}
      <View ref={places.devices} style={whole}>
        <DevicesCard />
      </View>
      {profile?.show_tournament_widget === true && <LeaderboardCard />}
      <AdvAnalytics />
      <FriendsCard {...friends} />
      <View ref={places.summary} style={whole}>
        <SummaryCard stats={stats} busy={busy} />
      </View>
      <View ref={places.score} style={whole}>
        <ScoreCard stats={stats} busy={busy} />
      </View>
      <View ref={places.distances} style={whole}>
        <DistancesCard busy={busy} />
      </View>
    </>
  );
}

const whole = { width: '100%' } as const;
