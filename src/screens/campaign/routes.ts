/*
 * Names the campaign's pages with their parameters, adds them to React Navigation's global route
 * types, and maps each name to a dynamic import that loads the page when called.
 */
import type { Pages } from '@/core/navigation';

type CampaignRoutes = {
  PlayWithTamselScreen: undefined;
  /** `popup` opens the page with its call to invite friends. */
  CampaignTracker: { popup?: boolean } | undefined;
  MyRewards: undefined;
  InviteFriendsForCampaign: undefined;
};

declare global {
  namespace ReactNavigation {
    // Interfaces of one name merge, so other modules can add their routes alongside.
    interface RootParamList extends CampaignRoutes {}
  }
}

export const campaignRoutes: Pages<CampaignRoutes> = {
  PlayWithTamselScreen: () => import('@/screens/campaign/PlayWithTamselScreen'),
  CampaignTracker: () => import('@/screens/campaign/CampaignTracker'),
  MyRewards: () => import('@/screens/campaign/MyRewards'),
  InviteFriendsForCampaign: () => import('@/screens/campaign/InviteFriendsForCampaign'),
};
