import { useEffect } from 'react';
import { useValue } from '@/core/values';
import { useDataContext, useDeviceValue } from '@/device';
import { acceptOrRejectGroupInv, closeInvitation, invitations, setGroupReqDt } from '@/social/invitations/invitations';
import { TeeUpInvitationModal } from '@/social/joining/TeeUpInvitationModal';
import { friendsActions } from '@/store/friends/slice';
import { useAppDispatch } from '@/store/hooks';
import { useIsRunning, useStatus } from '@/store/requestHooks';
import { Loader } from '@/ui';

/** Asks over any page whether to join a group's round, and opens the one that the golfer has joined. */
export function GroupInvitations() {
  const dispatch = useAppDispatch();
  const { sendTeamViewer } = useDataContext();
  const teeingUpID = useValue(invitations, 'teeingUpID');
  const isRoundStarting = useDeviceValue('showRoundStartKestrinModal');
  const isAnswering = useIsRunning(friendsActions, 'actionGroup');

  // The question about a round that has begun on the watch comes first.
  useEffect(() => {
    if (isRoundStarting) closeInvitation();
  }, [isRoundStarting]);

  useStatus('GroupInvitations', 'FriendsReducer', (status) => {
    if (status !== 'Friends/actionGroupSuccess' && status !== 'Friends/actionGroupFailure') return;
    const answer = invitations.get('answer');
    setGroupReqDt(null);
    dispatch(friendsActions.notificationRequest());
    if (status === 'Friends/actionGroupSuccess' && answer?.action) sendTeamViewer(answer.team_id);
  });

  return (
    <>
      <Loader visible={isAnswering} />
      {teeingUpID !== null && (
        <TeeUpInvitationModal
          teeingUpID={teeingUpID}
          callback={(joins, tee) => {
            closeInvitation();
            if (joins) acceptOrRejectGroupInv(teeingUpID, true, tee);
          }}
        />
      )}
    </>
  );
}
