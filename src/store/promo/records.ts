/** `videoUrl` is a page of a public video service. */
export type CampaignData = { videoUrl: string };

export type CampaignEnrollStatus = { totalInvitationSent: number; invitationAccepted: number };

/** Which rewards have been redeemed; the first milestone's shows nowhere. */
export type RedeemedMilestones = {
  milestone2Redeemed: boolean;
  milestone3Redeemed: boolean;
  milestone4Redeemed: boolean;
  milestone5Redeemed: boolean;
};

export type CampaignDetails = CampaignEnrollStatus &
  RedeemedMilestones & {
    roundsPlayed: number;
    /** The numbers invited, digits only. */
    invitees: string[];
  };

/** For 2 invitations sent, then for 5, 10, 15 and 20 accepted. */
export type Milestone = 'milestone_1' | 'milestone_2' | 'milestone_3' | 'milestone_4' | 'milestone_5';

export type CampaignInvitation = { name: string; countryCode: string; phone: string };
