import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { connectionrequest } from '@/core/connectionrequest';
import { useNavigation } from '@/core/navigation';
import { showErrorAlert } from '@/core/ToastMessage';
import { useDeviceValue } from '@/device';
import { BoardJoineeListComp } from '@/screens/leaderboard/cards/BoardJoineeListComp';
import { JoinNearbyLeaderBoard } from '@/screens/leaderboard/cards/JoinNearbyLeaderBoard';
import { cardOf } from '@/screens/round/courses/nearbyLeaderboard';
import { useFriendsContext } from '@/social/useFriendsContext';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { Tournament } from '@/store/leaderboard/records';
import { leaderboardActions } from '@/store/leaderboard/slice';
import { useStatus } from '@/store/requestHooks';
import { GestureTemplate, normalize, useOnePress } from '@/ui';

/** The leaderboards near the golfer; each answer to an invitation has them loaded anew. */
export function useNearbyLeaderboards(): readonly Tournament[] {
  const dispatch = useAppDispatch();
  const { latitude, longitude } = useDeviceValue('lastLocation') ?? {};

  function load() {
    const place = latitude && longitude ? { latitude, longitude } : {};
    dispatch(leaderboardActions.myLeaderBoardListRequest({ type: 'nearby', ...place }));
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: the golfer may be walking; the list needn't follow.
  useEffect(load, []);
  const accepted = leaderboardActions.acceptleaderboardSuccess.type;
  useStatus('SearchCourseScreen', 'LeaderboardReducer', (status) => status === accepted && load(), {
    whileFocused: true,
  });

  return useAppSelector((state) => state.LeaderboardReducer.myLeaderBoardRes);
}

/** A leaderboard with all that the golfer can do with it from here. */
export function NearbyLeaderboard({ tournament }: { tournament: Tournament }) {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const { joinLeaderBoard } = useFriendsContext();
  const golferId = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?._id);
  const [showsPlayers, setShowsPlayers] = useState(false);
  const { _id, invitation_code, course_info, members } = tournament;

  const join = useOnePress(() =>
    connectionrequest().then(
      () => joinLeaderBoard(invitation_code, true, course_info?.[0]),
      () => showErrorAlert('Please connect to internet'),
    ),
  );
  const answer = (acceptance: 'yes' | 'no') => () =>
    dispatch(leaderboardActions.acceptleaderboardRequest({ tournament_id: _id, acceptance }));

  return (
    <View style={{ paddingBottom: normalize(12) }}>
      <JoinNearbyLeaderBoard
        {...cardOf(tournament, golferId)}
        onPressUserWidget={() => setShowsPlayers(true)}
        onPressJoinBtn={join}
        onPressViewScore={() => navigation.navigate('HeronfieldInvitational', { id: _id })}
        onPressAcceptBtn={answer('yes')}
        onPressDeclineBtn={answer('no')}
        onPressEditBoard={() => navigation.navigate('LeaderboardSteps', { editMode: true, editPayload: tournament })}
      />
      <GestureTemplate isVisible={showsPlayers} onPressCancel={() => setShowsPlayers(false)}>
        <BoardJoineeListComp renderData={members ?? []} />
      </GestureTemplate>
    </View>
  );
}
