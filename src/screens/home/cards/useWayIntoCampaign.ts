import { useNavigation } from '@/core/navigation';
import type { Campaign } from '@/screens/home/useCampaign';
import { promoActions } from '@/store/promo/slice';
import { useIsRunning } from '@/store/requestHooks';

/** To what the golfer's invitations have brought or, before the first one, to what the campaign is about. */
export function useWayIntoCampaign({ invitationsSent }: Campaign) {
  const navigation = useNavigation();
  return {
    /** Where it leads is being asked. */
    busy: useIsRunning(promoActions, 'getCampaignEnrollStatus'),
    enter: () => navigation.navigate(invitationsSent > 0 ? 'CampaignTracker' : 'PlayWithTamselScreen'),
  };
}
