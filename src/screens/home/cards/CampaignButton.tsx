import type { Campaign } from '@/screens/home/campaign';

/** The way into the referral campaign that stays in sight above the cards. */
export function CampaignButton(_: { campaign: Campaign }) {
  return null;
}
