import { useCallback, useRef } from 'react';
import { type ScoreAdded, withScore } from '@/screens/leaderboard/standings/liveEvents';
import { useRealtime, useReconnection } from '@/social/realtime';
import type { Tournament } from '@/store/leaderboard/records';
import { leaderboardActions } from '@/store/leaderboard/slice';
import { useRequest } from '@/store/requestHooks';

type News = {
  scored: (event: ScoreAdded) => void;
  loaded: (tournament: Tournament) => void;
  failed?: () => void;
};

/** Tells of each score in a leaderboard, and of the whole of it after a lost connection and whenever it is asked to. */
export function useLeaderboardNews(id: string | undefined, { scored, loaded, failed }: News): () => void {
  /** What came while the leaderboard was on its way: the answer may be older. */
  const meanwhile = useRef<ScoreAdded[]>([]);
  const { send } = useRequest(leaderboardActions, 'inPlayDetails', {
    success({ inPlayDetailsRes }) {
      if (inPlayDetailsRes) loaded(meanwhile.current.reduce(withScore, inPlayDetailsRes.data));
    },
    failure: failed,
  });
  const load = useCallback(() => {
    meanwhile.current = [];
    if (id) send({ tournamentId: id });
  }, [id, send]);

  useRealtime<ScoreAdded>(id && `${id}scoreAdded`, (event) => {
    meanwhile.current.push(event);
    scored(event);
  });
  useReconnection(load, { firstToo: true });
  return load;
}
