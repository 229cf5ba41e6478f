import { filled, record } from '../kinds';
import { type Rows, row } from './row';

export const usgaRequests: Rows = {
  'POST usga/sync': row({ body: record({ roundId: filled }) }),
};
