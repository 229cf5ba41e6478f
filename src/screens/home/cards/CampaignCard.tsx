import type { Campaign } from '@/screens/home/campaign';

/** The referral campaign, and the way into it. */
export function CampaignCard(_: { campaign: Campaign }) {
  return null;
}
