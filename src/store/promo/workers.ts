import type { Action } from '@reduxjs/toolkit';
import { put } from 'redux-saga/effects';
import type { ApiResponse } from '@/api/ApiService';
import { promoActions } from '@/store/promo/slice';
import { requestWorkers } from '@/store/requestWorkers';
import type { SagaGenerator } from '@/store/saga';
import { sessionEnds } from '@/store/unAuthorizedAccess';

const actions = promoActions;

/** Puts a Success that carries only the answer's `data`. */
const putData = (success: (data: unknown) => Action) =>
  function* ({ data }: ApiResponse): SagaGenerator {
    yield put(success(data ?? null));
  };

export const promoWorkers = requestWorkers<typeof actions>(
  actions,
  {
    getPromoCampaignData: {
      method: 'GET',
      path: 'promo/campaignStatus',
      onSuccess: putData(actions.getPromoCampaignDataSuccess),
    },
    getCampaignEnrollStatus: {
      method: 'GET',
      path: 'promo/enroll',
      onSuccess: putData(actions.getCampaignEnrollStatusSuccess),
    },
    getCampaignDetails: { method: 'GET', path: 'promo/details', onSuccess: putData(actions.getCampaignDetailsSuccess) },
    campaignInvitation: { method: 'POST', path: 'promo/invite/send', toasts: { error: 'before' } },
    redeemCampaignRewards: {
      method: 'POST',
      path: 'promo/invite/redeem',
      onSuccess: putData(actions.redeemCampaignRewardsSuccess),
      toasts: { error: 'before' },
    },
  },
  sessionEnds.social,
);
