import { whenConnected } from '@/core/connectionrequest';
import { useTranslate } from '@/i18n/Localization';
import { friendsActions } from '@/store/friends/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { useIsRunning } from '@/store/requestHooks';
import { SmallButton } from '@/ui';

/** Asks another player to become a friend; nothing shows for the golfer, or for somebody without an account. */
export function AddFriend({ golferId = '' }: { golferId: string | undefined }) {
  const translate = useTranslate();
  const dispatch = useAppDispatch();
  const ownId = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?._id);
  const busy = useIsRunning(friendsActions, 'addFriend', { payload: golferId });
  if (!golferId || golferId === ownId) return null;
  const add = () => whenConnected(() => dispatch(friendsActions.addFriendRequest(golferId)));
  return <SmallButton name={translate('add friend')} onPress={add} busy={busy} />;
}
