import { whenConnected } from '@/core/connectionrequest';
import { useTranslate } from '@/i18n/Localization';
import { friendsActions } from '@/store/friends/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { SmallButton } from '@/ui';

/** Asks another player to become a friend; nothing shows for the golfer, or for somebody without an account. */
export function AddFriend({ golferId }: { golferId: string | undefined }) {
  const translate = useTranslate();
  const dispatch = useAppDispatch();
  const ownId = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?._id);
  if (!golferId || golferId === ownId) return null;
  const ask = () => whenConnected(() => dispatch(friendsActions.addFriendRequest(golferId)));
  return <SmallButton name={translate('add friend')} onPress={ask} />;
}
