/*
 * Keeps the latest answer to each of the campaign's requests, null until one has come.
 * `familyReducers` makes the request, success and failure actions from each entry, and `answer`
 * names the field that a success fills; the workers have already reduced most answers to their
 * data.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ApiResponse } from '@/api/ApiService';
import { family, familyReducers } from '@/store/families';
import type {
  CampaignData,
  CampaignDetails,
  CampaignEnrollStatus,
  CampaignInvitation,
  Milestone,
  RedeemedMilestones,
} from '@/store/promo/records';

/** All but the invitation's keep only the answer's `data`. */
const answers = {
  campaignDataRes: null as CampaignData | null,
  compaignEnrollRes: null as CampaignEnrollStatus | null,
  campaignInviteRes: null as ApiResponse | null,
  campaignDetailsRes: null as CampaignDetails | null,
  redeemRes: null as RedeemedMilestones | null,
};

/** The referral campaign. */
const slice = createSlice({
  name: 'Promo',
  initialState: { status: '', ...answers },
  reducers: {
    ...familyReducers({
      getPromoCampaignData: family({ answer: 'campaignDataRes' }),
      getCampaignEnrollStatus: family({ answer: 'compaignEnrollRes' }),
      getCampaignDetails: family({ answer: 'campaignDetailsRes' }),
      campaignInvitation: family<CampaignInvitation>({ answer: 'campaignInviteRes' }),
      redeemCampaignRewards: family<{ milestone: Milestone }>({ answer: 'redeemRes' }),
    }),
    // Puts null back into the answers, so the next golfer doesn't see them. `status` isn't among
    // them and isn't reset here.
    logout(state, _action: PayloadAction<'logout'>) {
      Object.assign(state, answers);
    },
  },
});

export const promoActions = slice.actions;
export default slice.reducer;
