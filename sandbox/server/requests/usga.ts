/*
 * Posts a finished round by marking the round itself, after checks whose first failure decides the
 * message.
 */
import { filled, record } from '../kinds';
import { Refusal } from '../Refusal';
import { type Rows, row } from './row';

export const usgaRequests: Rows = {
  'POST usga/sync': row({
    body: record({ roundId: filled }),
    answer({ golfer, body: { roundId } }) {
      const round = golfer.rounds.find(({ _id }) => _id === roundId);
      if (!round) throw new Refusal('This round no longer exists.', 404);
      // This is null once the link has been ended, and `?.` then refuses it just as it does a link
      // that isn't connected.
      const link = golfer.profile.usga_details as { is_connected?: boolean } | null;
      if (!link?.is_connected) throw new Refusal('Please link your Handicap ID first.');
      if (round.hdcp_sync) throw new Refusal('This round has been posted already.');
      if (!round.isRoundComplete) throw new Refusal('Only finished rounds can be posted.');
      Object.assign(round, { hdcp_sync: true, hdcp_error: '', usga_sync: { status: 'Validated' } });
      return { message: 'Your score has been posted.' };
    },
  }),
};
