import { useEffect } from 'react';
import { useValue } from '@/core/values';
import { useDeviceValue } from '@/device';
import { acceptOrRejectGroupInv, closeInvitation, invitations } from '@/social/invitations/invitations';
import { TeeUpInvitationModal } from '@/social/invitations/TeeUpInvitationModal';
import { useEndWithPage } from '@/social/useEndWithPage';
import { friendsActions } from '@/store/friends/slice';
import { useIsRunning } from '@/store/requestHooks';
import { Loader } from '@/ui';

const begunOn = () => invitations.get('page');

/** Asks over any page whether to join a group's round. */
export function GroupInvitations() {
  const teeingUpID = useValue(invitations, 'teeingUpID');
  const isRoundStarting = useDeviceValue('showRoundStartKestrinModal');
  const isAnswering = useIsRunning(friendsActions, 'actionGroup');

  // The question about a round that has begun on the watch comes first.
  useEffect(() => {
    if (isRoundStarting) closeInvitation();
  }, [isRoundStarting]);

  // It stays among the notifications.
  useEndWithPage(begunOn, closeInvitation);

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
