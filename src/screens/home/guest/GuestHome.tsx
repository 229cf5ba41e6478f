/*
 * Puts a guest's home together: a banner for the paused round above two tabs, of which only the
 * chosen one is mounted. One hook holds the paused round, and the banner, the refresh and the golf
 * view's handlers all work through it. Coming into focus reloads the profile and looks for a
 * paused round, while coming back to the app only looks for the round. The page is busy while a
 * round is ending or one of the guest's requests is running.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { useNavigation } from '@/core/navigation';
import { showErrorAlert } from '@/core/ToastMessage';
import { BLEController, useIsRoundEnding } from '@/device';
import { platform } from '@/native/platform';
import { roundActions, useGolfViewActions } from '@/screens/home/golfViewEvents';
import { GuestBanner } from '@/screens/home/guest/GuestBanner';
import { GuestRequests } from '@/screens/home/guest/GuestRequests';
import { GuestRounds } from '@/screens/home/guest/GuestRounds';
import { useLinkCodes } from '@/screens/home/linkCodes';
import { offerAppUpdate } from '@/screens/home/offerAppUpdate';
import { useProfileLanguage } from '@/screens/home/profileLanguage';
import { useReturnToApp } from '@/screens/home/returnToApp';
import { usePausedRound } from '@/screens/home/round/usePausedRound';
import { sendPushToken } from '@/screens/home/sendPushToken';
import { friendsActions } from '@/store/friends/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import { profileActions } from '@/store/profile/slice';
import { useIsRunning } from '@/store/requestHooks';
import { Page, Segments } from '@/ui';

/** In milliseconds: the golf view has to go first. */
const BEFORE_TOAST = 1000;

const tabs = [
  { value: 'requests', label: 'MY REQUESTS' },
  { value: 'rounds', label: 'MY ROUNDS' },
] as const;

/** Where a guest's ways end: the golfer can go on with a round and look at those played, but has no account yet. */
export function GuestHome() {
  useProfileLanguage();
  useGuestStart();
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const [tab, setTab] = useState<(typeof tabs)[number]['value']>('requests');
  const isEnding = useIsRoundEnding();
  const isWaiting = useGuestWaits();
  const round = usePausedRound(({ stat_id: rounndId }) =>
    navigation.navigate('SummaryStats', { rounndId, direct: true }),
  );

  const { look } = round;
  // Kept stable because useFocusEffect runs its callback again whenever that changes while the
  // screen is in focus. A new function on each render would ask for the profile over and over.
  const refresh = useCallback(() => {
    dispatch(profileActions.profiledetailsRequest());
    look();
  }, [dispatch, look]);
  useFocusEffect(refresh);
  useReturnToApp(look);
  useLinkCodes('ignored');

  const actions = roundActions({ navigation, dispatch, refresh, forgetPausedRound: round.forget });
  // The shared actions are spread first so that the two handlers below replace theirs.
  useGolfViewActions({
    ...actions,
    // On iOS a string toast is scheduled with setTimeout, which passes it on to showErrorAlert as
    // its argument. The shared handler then runs at once, without waiting for the toast.
    roundEndedWithStatistics(round) {
      if (platform.os === 'ios' && typeof round.toast === 'string') {
        setTimeout(showErrorAlert, BEFORE_TOAST, round.toast);
      }
      actions.roundEndedWithStatistics?.(round);
    },
    // A guest has no devices to pair.
    pairingWanted: look,
  });

  return (
    <Page isDark body="list" margin="cards" busy={isEnding || isWaiting} banner={<GuestBanner round={round} />}>
      <Segments isBlue label="Welcome" segments={tabs} shown={tab} onShow={setTab} />
      {tab === 'requests' ? <GuestRequests /> : <GuestRounds />}
    </Page>
  );
}

function useGuestStart(): void {
  const dispatch = useAppDispatch();
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only when it first shows.
  useEffect(() => {
    // The effect runs once per mount, so this gets the profile of the first render, which is
    // undefined if none is in the store by then.
    offerAppUpdate(profile);
    sendPushToken(dispatch);
    BLEController.init();
  }, []);
}

/** Whether the golfer waits for something that a list or a sheet has asked for. */
function useGuestWaits(): boolean {
  // Each entry is a hook, so all five are called on every render before the answer is worked out.
  // Joined with || they would be skipped after the first true one, which breaks React's rule of a
  // fixed hook order.
  const waits = [
    useIsRunning(friendsActions, 'actionGroup'),
    useIsRunning(friendsActions, 'friendRequest'),
    useIsRunning(friendsActions, 'deleteNotification'),
    useIsRunning(friendsActions, 'sentPostRoundEmail'),
    useIsRunning(masterActions, 'guestroundDelete'),
  ];
  return waits.includes(true);
}
