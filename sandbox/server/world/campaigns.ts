import type { CampaignDetails, Milestone, RedeemedMilestones } from '@/store/promo/records';
import type { Golfer } from './golfers';
import type { World } from './index';

/** A golfer's part in the referral campaign. */
export type Campaign = {
  invited: { countryCode: string; phone: string; accepted: boolean }[];
  redeemed: Milestone[];
};

export const newCampaign = (): Campaign => ({ invited: [], redeemed: [] });

/** How many invitations must have been sent for the first milestone, and accepted for the others. */
export const milestones: Record<Milestone, number> = {
  milestone_1: 2,
  milestone_2: 5,
  milestone_3: 10,
  milestone_4: 15,
  milestone_5: 20,
};

export function progressOf({ golfers }: World, { campaign, rounds }: Golfer): CampaignDetails {
  const numbers = new Set([...golfers.values()].map(({ profile }) => `${profile.country_code} ${profile.phone}`));
  // Whoever signs up with an invited number has accepted.
  const accepted = campaign.invited.filter((each) => each.accepted || numbers.has(`${each.countryCode} ${each.phone}`));
  return {
    totalInvitationSent: campaign.invited.length,
    invitationAccepted: accepted.length,
    roundsPlayed: rounds.length,
    invitees: campaign.invited.map(({ phone }) => phone),
    ...redeemedBy(campaign),
  };
}

export function redeemedBy({ redeemed }: Campaign): RedeemedMilestones {
  return {
    milestone2Redeemed: redeemed.includes('milestone_2'),
    milestone3Redeemed: redeemed.includes('milestone_3'),
    milestone4Redeemed: redeemed.includes('milestone_4'),
    milestone5Redeemed: redeemed.includes('milestone_5'),
  };
}
