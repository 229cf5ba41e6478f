import { errorMessage, errorText } from '@/api/answers';
import { whenConnected } from '@/core/connectionrequest';
import { useLasting } from '@/core/useLasting';
import type { TournamentStatus } from '@/store/master/records';
import { masterActions } from '@/store/master/slice';
import { useRequest } from '@/store/requestHooks';

type Outcome = {
  accepted: (tournament: TournamentStatus) => void;
  /** `message` is what the golfer hasn't been told yet. */
  refused: (message: string) => void;
};

/** Has the server say where the code of a tournament leads. A sheet that has closed meanwhile hears nothing. */
export function useCodeCheck(isOpen: boolean, outcome: Outcome) {
  const { busy, send } = useRequest(masterActions, 'tournamentStatus', {
    success({ tournamentStatusRes }) {
      if (isOpen && tournamentStatusRes) outcome.accepted(tournamentStatusRes.data);
    },
    failure({ error }) {
      if (isOpen) outcome.refused(errorMessage(error, errorText));
    },
  });
  const refuse = useLasting(outcome.refused);
  const check = useLasting(async (code: string) => {
    if (!(await whenConnected(() => send(code.trim())))) refuse('');
  });
  return { busy: isOpen && busy, check };
}
