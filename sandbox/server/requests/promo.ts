import { dialCode, filled, oneOf, phone, record } from '../kinds';
import { type Rows, row } from './row';

export const promoRequests: Rows = {
  'GET promo/campaignStatus': row({}),
  'GET promo/enroll': row({}),
  'GET promo/details': row({}),
  'POST promo/invite/send': row({ body: record({ name: filled, countryCode: dialCode, phone }) }),
  'POST promo/invite/redeem': row({
    body: record({ milestone: oneOf('milestone_1', 'milestone_2', 'milestone_3', 'milestone_4', 'milestone_5') }),
  }),
};
