/*
 * Checks the referral campaign's requests from the dispatched action to what the slice keeps. The
 * table names for each request the method and path it must send, the body where it has one, and
 * the fields it must leave in `PromoReducer`. Two further tests cover what the table doesn't: a
 * refusal beside data already loaded, and an answer that lacks its data.
 */
import { testRequests } from '@sandbox/requestCases';
import { sandboxForTests, signedInStore, toasts, untilStatus } from '@sandbox/testing';
import { promoActions as actions } from '@/store/promo/slice';

/**
 * Serves as both the action's payload and the expected body, so the worker has to send it
 * unchanged; the name comes back in the server's message.
 */
const invitation = { name: 'Ines', countryCode: '+49', phone: '15551234567' };

testRequests('PromoReducer', {
  'the campaign': () => ({
    request: actions.getPromoCampaignDataRequest(),
    sends: 'GET promo/campaignStatus',
    stores: { campaignDataRes: { videoUrl: expect.stringMatching(/^https:/) } },
  }),
  'the golfer in it': () => ({
    request: actions.getCampaignEnrollStatusRequest(),
    sends: 'GET promo/enroll',
    stores: { compaignEnrollRes: { totalInvitationSent: 14, invitationAccepted: 11 } },
  }),
  'the details of somebody new': ({ newcomer }) => ({
    request: actions.getCampaignDetailsRequest(),
    sends: 'GET promo/details',
    stores: { campaignDetailsRes: { totalInvitationSent: 0, invitees: [], milestone2Redeemed: false } },
    golfer: newcomer,
  }),
  'an invitation': () => ({
    request: actions.campaignInvitationRequest(invitation),
    sends: 'POST promo/invite/send',
    body: invitation,
    stores: { campaignInviteRes: { message: 'Your invitation has been sent to Ines.' } },
  }),
  'a reward': () => ({
    request: actions.redeemCampaignRewardsRequest({ milestone: 'milestone_3' }),
    sends: 'POST promo/invite/redeem',
    body: { milestone: 'milestone_3' },
    stores: { redeemRes: { milestone2Redeemed: true, milestone3Redeemed: true, milestone4Redeemed: false } },
  }),
});

describe('refusals and gaps', () => {
  const sandbox = sandboxForTests();

  test('a reward out of reach is refused once, and what is known stays', async () => {
    const { store } = await signedInStore(sandbox);
    // The wait begins before the dispatch, so the status can't pass by unseen.
    const known = untilStatus(store, 'PromoReducer', 'Promo/getCampaignDetailsSuccess');
    store.dispatch(actions.getCampaignDetailsRequest());
    const { campaignDetailsRes } = await known;
    const failed = untilStatus(store, 'PromoReducer', 'Promo/redeemCampaignRewardsFailure');
    store.dispatch(actions.redeemCampaignRewardsRequest({ milestone: 'milestone_5' }));
    // The details are compared with those loaded before the refusal: a failed reward must neither
    // clear them nor leave anything in `redeemRes`.
    expect(await failed).toMatchObject({ redeemRes: null, campaignDetailsRes });
    expect(toasts()).toEqual(['This reward has not been reached yet.']);
  });

  test('an answer without data is kept as none', async () => {
    const { store } = await signedInStore(sandbox);
    // Played only after the sign-in, which needs a complete profile.
    sandbox.play('incomplete');
    const done = untilStatus(store, 'PromoReducer', 'Promo/getCampaignDetailsSuccess');
    store.dispatch(actions.getCampaignDetailsRequest());
    expect((await done).campaignDetailsRes).toBeNull();
  });
});
