/*
 * Answers the referral campaign's requests out of the golfer's own `campaign` record. The totals
 * aren't stored: `progressOf` works them out from the invitations and the world's golfers at each
 * request. The two POST rows add to `invited` and `redeemed`, and throw their refusals before they
 * change either.
 */
import { dialCode, filled, oneOf, phone, record } from '../kinds';
import { Refusal } from '../Refusal';
import { golferByPhone } from '../world';
import { milestones, progressOf, redeemedBy } from '../world/campaigns';
import { type Rows, row } from './row';

export const promoRequests: Rows = {
  'GET promo/campaignStatus': row({
    answer: () => ({ data: { videoUrl: 'https://www.youtube.com/watch?v=sandboxteam' } }),
  }),
  'GET promo/enroll': row({
    answer({ world, golfer }) {
      const { totalInvitationSent, invitationAccepted } = progressOf(world, golfer);
      return { data: { totalInvitationSent, invitationAccepted } };
    },
  }),
  'GET promo/details': row({ answer: ({ world, golfer }) => ({ data: progressOf(world, golfer) }) }),
  'POST promo/invite/send': row({
    body: record({ name: filled, countryCode: dialCode, phone }),
    answer({ world, golfer: { campaign }, body: { name, countryCode, phone } }) {
      // Both parts must match, so the same digits under another country code make a new
      // invitation. Only this golfer's list is searched.
      if (campaign.invited.some((invited) => invited.phone === phone && invited.countryCode === countryCode)) {
        throw new Refusal('You have already invited this number.', 409);
      }
      if (golferByPhone(world, countryCode, phone)) throw new Refusal(`${name} already has an account.`, 409);
      // The flag can stay false: `progressOf` also counts an invitation as accepted once a golfer
      // has this country code and number.
      campaign.invited.push({ countryCode, phone, accepted: false });
      return { message: `Your invitation has been sent to ${name}.` };
    },
  }),
  'POST promo/invite/redeem': row({
    body: record({ milestone: oneOf('milestone_1', 'milestone_2', 'milestone_3', 'milestone_4', 'milestone_5') }),
    answer({ world, golfer, body: { milestone } }) {
      const { totalInvitationSent, invitationAccepted } = progressOf(world, golfer);
      // With 5 sent and 2 accepted, milestone_1 (2) is reached and milestone_2 (5) is not.
      const reached = milestone === 'milestone_1' ? totalInvitationSent : invitationAccepted;
      if (reached < milestones[milestone]) throw new Refusal('This reward has not been reached yet.', 409);
      const { redeemed } = golfer.campaign;
      // The app may ask again for what it has; a reward is given once.
      if (!redeemed.includes(milestone)) redeemed.push(milestone);
      return { message: 'Your reward is on its way.', data: redeemedBy(golfer.campaign) };
    },
  }),
};
