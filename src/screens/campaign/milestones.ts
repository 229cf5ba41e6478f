import type { Phrase } from '@/i18n/Localization';
import type { CampaignDetails, Milestone, RedeemedMilestones } from '@/store/promo/records';
import { Icons } from '@/ui';

/** What a golfer has got to; counts that the server leaves out are 0. */
export type Progress = { sent: number; accepted: number };

export function campaignProgress(details: Partial<CampaignDetails> | null | undefined): Progress {
  return { sent: details?.totalInvitationSent ?? 0, accepted: details?.invitationAccepted ?? 0 };
}

/** The most entries that a golfer can earn. */
export const MOST_ENTRIES = 20;

type Ladder = readonly {
  /** Invitations sent for the first milestone, accepted ones for the others. */
  count: number;
  key: Milestone;
  flag?: keyof RedeemedMilestones;
  /** On the tracker, on the rewards page, and after it has been redeemed. */
  summary: Phrase;
  title: Phrase;
  claim?: Phrase;
  pictures: { active: number; reached: number; faint: number };
}[];

const pictures = (active: unknown, reached: unknown, faint: unknown) =>
  ({ active, reached, faint }) as Ladder[number]['pictures'];

export const milestones: Ladder = [
  {
    count: 2,
    key: 'milestone_1',
    summary: 'invite 2 new friends',
    title: 'Invite 2 new Members to earn a 4 Some w. Tamsel',
    pictures: pictures(Icons.rewardStarBlue, Icons.rewardStarBlue, Icons.rewardStarBlue),
  },
  {
    count: 5,
    key: 'milestone_2',
    flag: 'milestone2Redeemed',
    summary: 'invite 5 new members',
    title: 'Invite 5 new Members get a FREE 1YR Membership',
    claim: 'claim your 1-year free membership',
    pictures: pictures(Icons.rewardStarBlue, Icons.rewardStarWhite, Icons.rewardStarFade),
  },
  {
    count: 10,
    key: 'milestone_3',
    flag: 'milestone3Redeemed',
    summary: 'invite 10 new members',
    title: 'Invite 10 new Members $50 Gift card Corvane store',
    claim: 'redeem your $50 gift card',
    pictures: pictures(Icons.dollar1Blue, Icons.dollar1White, Icons.dollar1Fade),
  },
  {
    count: 15,
    key: 'milestone_4',
    flag: 'milestone4Redeemed',
    summary: 'invite 15 new members',
    title: 'Invite 15 new Members $100 Gift card Corvane store',
    claim: 'redeem your $100 gift card',
    pictures: pictures(Icons.dollar2Blue, Icons.dollar2White, Icons.dollar2Fade),
  },
  {
    count: 20,
    key: 'milestone_5',
    flag: 'milestone5Redeemed',
    summary: 'invite 20 new members',
    title: 'Invite 20 new Members Shopping Spree Corvane Store',
    claim: 'claim your shopping spree',
    pictures: pictures(Icons.dollar3Blue, Icons.dollar3White, Icons.dollar3Fade),
  },
];

/** Whether a milestone has been passed, by its place on the ladder. */
export function isReached(place: number, { sent, accepted }: Progress): boolean {
  const count = milestones[place]?.count ?? 0;
  return (place === 0 ? sent : accepted) >= count;
}

export type RewardState = 'upcoming' | 'active' | 'completed' | 'redeemed';

/** How far a reward is: one after the other becomes the next to earn, and what was earned can be redeemed once. */
export function rewardState(
  place: number,
  progress: Progress,
  redeemed: Partial<RedeemedMilestones> | null = {},
): RewardState {
  if (place > 0 && !isReached(place - 1, progress)) return 'upcoming';
  if (!isReached(place, progress)) return 'active';
  const flag = milestones[place]?.flag;
  return flag && redeemed?.[flag] ? 'redeemed' : 'completed';
}

/** The total that the next reward asks for; none once all have been earned. */
export function getNextThreshold(sent: number, accepted: number): number | undefined {
  if (sent < 2) return 2;
  return milestones.slice(1).find(({ count }) => count > accepted)?.count;
}
