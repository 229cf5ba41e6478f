/*
 * Requests what the home shows whenever it gains focus, and returns the same reload for use on
 * demand. Two focus effects stand side by side: one for the general data, one for leaderboard
 * invitations, which a realtime event loads as well. Analytics are asked for only after the
 * summary request has ended, whether it succeeded or failed.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { SocketSservice } from '@/api/SocketSservice';
import { whenConnected } from '@/core/connectionrequest';
import { run } from '@/core/run';
import { golfView } from '@/native/golfView';
import { useRealtime } from '@/social/realtime';
import { devicesActions } from '@/store/devices/slice';
import { friendsActions } from '@/store/friends/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { leaderboardActions } from '@/store/leaderboard/slice';
import { masterActions } from '@/store/master/slice';
import { profileActions, selectGolferId } from '@/store/profile/slice';
import { promoActions } from '@/store/promo/slice';
import { useStatus } from '@/store/requestHooks';

/** Loads the home anew each time it comes to the front, and when asked to. */
export function useRefresh(lookForPausedRound: () => void): () => void {
  const dispatch = useAppDispatch();
  const golfer = useAppSelector(selectGolferId);
  const hasLeaderboards = useAppSelector(
    (state) => state.ProfileReducer.profileDetails?.data?.show_tournament_widget === true,
  );

  // Its identity matters: the focus effect depends on it, so a lookForPausedRound made anew on
  // each render would set off all these requests again with every render in front.
  const refresh = useCallback(() => {
    dispatch(devicesActions.deviceListRequest());
    dispatch(profileActions.profiledetailsRequest());
    dispatch(friendsActions.friendsListRequest());
    lookForPausedRound();
  }, [dispatch, lookForPausedRound]);

  useFocusEffect(
    useCallback(() => {
      golfView.homeShows();
      whenConnected(() => {
        dispatch(promoActions.getCampaignEnrollStatusRequest());
        dispatch(promoActions.getPromoCampaignDataRequest());
        dispatch(masterActions.summeryRequest());
      });
      // A round has just opened in the golf view: it needs the connection more than what lies behind it.
      if (run.get('notFocus')) {
        // Clearing the flag limits the skip to one focus; the next one loads in full. The requests
        // handed to whenConnected above are made either way.
        run.set('notFocus', false);
      } else {
        refresh();
        dispatch(friendsActions.notificationRequest());
      }
    }, [dispatch, refresh]),
  );

  // Once the profile turns hasLeaderboards to true, this callback changes and the focus effect
  // runs again, so invitations load without leaving the page.
  const loadInvitations = useCallback(() => {
    if (hasLeaderboards) dispatch(leaderboardActions.leaderBoardInvitationRequest());
  }, [dispatch, hasLeaderboards]);
  useFocusEffect(loadInvitations);
  useRealtime(golfer && golfer + SocketSservice.events.tournamentInvitation, loadInvitations);

  useStatus('home summary', 'MasterReducer', (status) => {
    if (status === 'Master/summerySuccess' || status === 'Master/summeryFailure') {
      dispatch(masterActions.analyticsRequest());
    }
  });

  return refresh;
}
