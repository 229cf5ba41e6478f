/*
 * Picks the card for a tournament by the tab of its list and ties each press to navigation, to
 * joining or to a dispatched answer. The tabs in play and recently played return early with a
 * table card that gets the tournament itself. The other two share one set of props, built on
 * cardOf, and add their own handlers. Nothing is kept in state: chips and card are derived again
 * on each render.
 */
import { useNavigation } from '@/core/navigation';
import { chipsOf } from '@/screens/leaderboard/cards/chips';
import { LeaderBoardTable } from '@/screens/leaderboard/cards/LeaderBoardTable';
import { LeaderboardData } from '@/screens/leaderboard/cards/LeaderboardData';
import { useJoin } from '@/screens/leaderboard/cards/useJoin';
import type { LeaderboardTab } from '@/screens/leaderboard/lists/leaderboardTabs';
import { cardOf } from '@/screens/round/courses/nearbyLeaderboard';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { Tournament } from '@/store/leaderboard/records';
import { leaderboardActions } from '@/store/leaderboard/slice';

type ListedLeaderboardProps = {
  /** The list in which it stands. */
  tab: LeaderboardTab;
  tournament: Tournament;
  backgroundColor?: string;
  onPlayers: () => void;
};

/** A leaderboard as its list shows it, with all that the golfer can do with it from there. */
export function ListedLeaderboard({ tab, tournament, backgroundColor, onPlayers }: ListedLeaderboardProps) {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const join = useJoin();
  // Undefined while no profile is held; cardOf accepts that.
  const golferId = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?._id);
  const { _id } = tournament;
  const badgesData = chipsOf(tournament);
  const watch = () => navigation.navigate('HeronfieldInvitational', { id: _id });
  // Called while rendering to make a handler: answer('yes') dispatches nothing until the function
  // it returns is pressed.
  const answer = (acceptance: 'yes' | 'no') => () =>
    dispatch(leaderboardActions.acceptleaderboardRequest({ tournament_id: _id, acceptance }));

  if (tab === 'inPlay') {
    return (
      <LeaderBoardTable
        isLive
        data={tournament}
        badgesData={badgesData}
        onPressJoinBtn={() => join(tournament)}
        onPressLeaderboardTableComp={watch}
      />
    );
  }
  // This route wants the tournament wrapped in `data`, while MyLeaderboard below takes it bare.
  if (tab === 'recentlyPlayed') {
    return (
      <LeaderBoardTable
        data={tournament}
        badgesData={badgesData}
        onPressLeaderboardTableComp={() =>
          navigation.navigate('RecentlyPlayedScreen', { tournamentData: { data: tournament } })
        }
      />
    );
  }
  // The fields after the spread win over fields of the same name from cardOf, so keep them below
  // it.
  const card = {
    ...cardOf(tournament, golferId),
    badgesData,
    leaderContainerBgColor: backgroundColor,
    onPressUserWidget: onPlayers,
    onPressJoinBtn: () => join(tournament),
    onPressViewScore: watch,
  };
  if (tab === 'upcoming') {
    return (
      <LeaderboardData
        {...card}
        isUpcoming
        isLive={tournament.isLive}
        onPressComponent={() => navigation.navigate('MyLeaderboard', { tournamentData: tournament })}
        onPressAcceptBtn={answer('yes')}
        onPressDeclineBtn={answer('no')}
      />
    );
  }
  // What is left is the golfer's own list. A tab newly added to the type would also end up here
  // unless it gets a branch above.
  return (
    <LeaderboardData
      {...card}
      inMyLeaderboard
      onPressComponent={() => navigation.navigate('LeaderBoardDeatils', { id: _id })}
      onPressEditBoard={() => navigation.navigate('LeaderboardSteps', { editMode: true, editPayload: tournament })}
    />
  );
}
