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
    interface RootParamList extends CampaignRoutes {}
  }
}

export const campaignRoutes: Pages<CampaignRoutes> = {
  PlayWithTamselScreen: 'to come',
  CampaignTracker: 'to come',
  MyRewards: 'to come',
  InviteFriendsForCampaign: 'to come',
};
