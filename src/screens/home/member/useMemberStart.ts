import { useEffect } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation, useRoute } from '@/core/navigation';
import { openPushMessage } from '@/core/pushMessages';
import { run } from '@/core/run';
import { BLEController, deviceOperations } from '@/device';
import { offerAppUpdate } from '@/screens/home/offerAppUpdate';
import { sendPushToken } from '@/screens/home/sendPushToken';
import { devicesActions } from '@/store/devices/slice';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import { selectGolferId } from '@/store/profile/slice';

/** Before the page opens to which a push message leads, in milliseconds: the golfer sees where it lies. */
const BEFORE_MESSAGE = 1000;

/** What is done once, when the home opens. */
export function useMemberStart(): void {
  const navigation = useNavigation();
  const { key, name, params } = useRoute<'Summary'>();
  const { dispatch, getState } = useAppStore();

  // biome-ignore lint/correctness/useExhaustiveDependencies: only when it first shows.
  useEffect(() => {
    // Flows that ended here are over: going back doesn't lead into them.
    if (navigation.canGoBack()) navigation.reset({ index: 0, routes: [{ key, name, params }] });
    BLEController.init();
    // With it, the golfer's devices connect by themselves.
    dispatch(devicesActions.productListRequest());
    offerAppUpdate(getState().ProfileReducer.profileDetails?.data);
    sendPushToken(dispatch);
    whenConnected(() => {
      dispatch(masterActions.checkPermissionRequest());
      dispatch(masterActions.initialClubNotiRequest());
    });

    // From now on, those that the golfer taps open at once.
    run.set('summeryLoaded', true);
    const message = run.get('remoteMessage');
    run.set('remoteMessage', null);
    if (message) setTimeout(openPushMessage, BEFORE_MESSAGE, message);
  }, []);

  const id = useAppSelector(selectGolferId);
  const email = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.email as string | undefined);
  const createdAt = useAppSelector(
    (state) => state.ProfileReducer.profileDetails?.data?.createdAt as string | undefined,
  );
  useEffect(() => {
    deviceOperations.setUserToAnalytics(id ?? null, {
      account_type: 'free',
      account_email: email,
      account_created: createdAt,
    });
  }, [id, email, createdAt]);
}
