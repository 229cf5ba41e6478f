/*
 * Loads the leaderboards near the golfer and draws one of them with its actions. The hook
 * dispatches a request and returns what the store holds, so a new answer reaches the page by way
 * of the selector. The component turns a tournament into card properties with `cardOf` and ties
 * each button to a dispatch, a navigation or the joining hook. Accepting or declining changes
 * nothing locally; the list is asked for again after the answer.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { useDeviceValue } from '@/device';
import { BoardJoineeListComp } from '@/screens/leaderboard/cards/BoardJoineeListComp';
import { JoinNearbyLeaderBoard } from '@/screens/leaderboard/cards/JoinNearbyLeaderBoard';
import { useAnsweredInvitation } from '@/screens/leaderboard/cards/useAnsweredInvitation';
import { useJoin } from '@/screens/leaderboard/cards/useJoin';
import { cardOf } from '@/screens/round/courses/nearbyLeaderboard';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { Tournament } from '@/store/leaderboard/records';
import { leaderboardActions } from '@/store/leaderboard/slice';
import { GestureTemplate, normalize } from '@/ui';

/** The leaderboards near the golfer; each answer to an invitation has them loaded anew. */
export function useNearbyLeaderboards(): readonly Tournament[] {
  const dispatch = useAppDispatch();
  const { latitude, longitude } = useDeviceValue('lastLocation') ?? {};

  function load() {
    // Without both coordinates neither is sent, and the request goes out with its type alone.
    const place = latitude && longitude ? { latitude, longitude } : {};
    dispatch(leaderboardActions.myLeaderBoardListRequest({ type: 'nearby', ...place }));
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: the golfer may be walking; the list needn't follow.
  useEffect(load, []);
  useAnsweredInvitation('nearby leaderboards', load);

  // Whatever the store already held shows until the new list replaces it.
  return useAppSelector((state) => state.LeaderboardReducer.myLeaderBoardRes);
}

/** A leaderboard with all that the golfer can do with it from here. */
export function NearbyLeaderboard({ tournament }: { tournament: Tournament }) {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const join = useJoin();
  // Undefined as long as no profile is loaded. `cardOf` allows for that and then treats the golfer
  // as neither host nor guest.
  const golferId = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?._id);
  // Kept per leaderboard, so opening the players of one leaves the others closed.
  const [showsPlayers, setShowsPlayers] = useState(false);
  const { _id, members } = tournament;

  // Returns a handler instead of dispatching. `answer('yes')` runs while drawing, and the request
  // is sent when the button is pressed.
  const answer = (acceptance: 'yes' | 'no') => () =>
    dispatch(leaderboardActions.acceptleaderboardRequest({ tournament_id: _id, acceptance }));

  return (
    <View style={{ paddingBottom: normalize(12) }}>
      <JoinNearbyLeaderBoard
        {...cardOf(tournament, golferId)}
        onPressUserWidget={() => setShowsPlayers(true)}
        onPressJoinBtn={() => join(tournament)}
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
