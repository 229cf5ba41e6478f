import { useEffect } from 'react';
import { useRoute } from '@/core/navigation';
import { run } from '@/core/run';
import { showErrorAlert } from '@/core/ToastMessage';
import { useLasting } from '@/core/useLasting';
import { sendTeamViewer } from '@/device';
import { translate } from '@/i18n/Localization';
import { golfView } from '@/native/golfView';
import { friendsOperations } from '@/social/friendsContext';
import { friendsActions } from '@/store/friends/slice';
import { useRequest } from '@/store/requestHooks';

/** In milliseconds: after a link the page settles, and one that follows at once takes the place of the first. */
const PAUSE = 800;

/** Whether the golfer may enter tournaments, is told that it isn't allowed, or hears nothing of them. */
type Tournaments = 'open' | 'refused' | 'ignored';

/** Follows the links that open the home page: to a group's round or to a tournament, each once. */
export function useLinkCodes(tournaments: Tournaments): void {
  const link = useRoute<'Summary'>().params?.code;

  const invitation = useRequest(friendsActions, 'checkInvitation', {
    async success({ invitationRes }) {
      const { team_id: teamId, isJoined } = invitationRes?.data ?? {};
      if (!teamId || (await golfView.isInRound()) !== false) return;
      if (isJoined === true) sendTeamViewer(teamId);
      else friendsOperations.openInvitationModal(teamId);
    },
  });

  const follow = useLasting(async (code: string) => {
    if (code.startsWith('CV_')) invitation.send({ invitation_code: code });
    else if (tournaments === 'refused') showErrorAlert(translate("You don't have permission to join the Tournament"));
    else if (tournaments === 'open' && (await golfView.isInRound()) === false) {
      friendsOperations.openLeaderBoard(true, true, false, code);
    }
  });

  useEffect(() => {
    // One that came before the sign-in waits in the run.
    const value = (link ?? run.get('tournament_inv') ?? '').trim();
    if (!value.includes('-') || value === run.get('lastLinkCode')) return;
    const timer = setTimeout(() => {
      run.set('lastLinkCode', value);
      run.set('tournament_inv', null);
      follow(codeOfLink(value).trim());
    }, PAUSE);
    return () => clearTimeout(timer);
  }, [link, follow]);
}

/** The code of a link value: everything before its time, for a code may hold a dash itself. */
export function codeOfLink(value: string): string {
  return value.slice(0, value.lastIndexOf('-'));
}
