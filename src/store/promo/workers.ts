/*
 * Describes the campaign's requests for `requestWorkers`, each under the name of its family in the
 * slice, which ties an action to its path. The requests share one rule for the session's end.
 */
import type { ApiResponse } from '@/api/ApiService';
import { promoActions } from '@/store/promo/slice';
import { requestWorkers } from '@/store/requestWorkers';
import { sessionEnds } from '@/store/unAuthorizedAccess';

/**
 * Turns missing data into null, the slice's own sign for nothing. The invitation goes without it,
 * because its field keeps the whole answer, message included.
 */
const carries = ({ data }: ApiResponse) => data ?? null;

export const promoWorkers = requestWorkers<typeof promoActions>(
  promoActions,
  {
    getPromoCampaignData: { method: 'GET', path: 'promo/campaignStatus', carries },
    getCampaignEnrollStatus: { method: 'GET', path: 'promo/enroll', carries },
    getCampaignDetails: { method: 'GET', path: 'promo/details', carries, toasts: { error: true } },
    campaignInvitation: { method: 'POST', saves: true, path: 'promo/invite/send', toasts: { error: true } },
    redeemCampaignRewards: {
      method: 'POST',
      saves: true,
      path: 'promo/invite/redeem',
      carries,
      toasts: { error: true },
    },
  },
  sessionEnds.social,
);
