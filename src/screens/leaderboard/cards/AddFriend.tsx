import { whenConnected } from '@/core/connectionrequest';
import { useTranslate } from '@/i18n/Localization';
import { friendsActions } from '@/store/friends/slice';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { ask } from '@/store/requestHooks';
import { SmallButton, useBusyPress } from '@/ui';

/** Asks another player to become a friend; nothing shows for the golfer, or for somebody without an account. */
export function AddFriend({ golferId }: { golferId: string | undefined }) {
  const translate = useTranslate();
  const store = useAppStore();
  const ownId = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?._id);
  const press = useBusyPress(() => whenConnected(() => ask(store, friendsActions.addFriendRequest(golferId ?? ''))));
  if (!golferId || golferId === ownId) return null;
  return <SmallButton name={translate('add friend')} {...press} />;
}
