/*
 * Loads a group's round by its team id, ranks the players and shows one scorecard at a time.
 * useGroupGame listens to the store, turns each successful load into new standings and hands back
 * the function that loads again. The screen picks the card to show from these standings, lets only
 * the golfer's own holes be corrected, and leaves the rules for deleting to deletionOf and
 * askToDelete.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';
import { useRoute } from '@/core/navigation';
import { run } from '@/core/run';
import { showErrorAlert } from '@/core/ToastMessage';
import { openSavedHole } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { askToDelete } from '@/screens/stats/deleting';
import { deletionOf, groupCourse, groupStandings } from '@/screens/stats/group/groupStandings';
import { StandingsCard } from '@/screens/stats/group/StandingsCard';
import { HandicapPosting } from '@/screens/stats/round/HandicapPosting';
import { useDeleted, useFailedLoad, useWayBack } from '@/screens/stats/round/leaving';
import { PlayedHoles } from '@/screens/stats/round/PlayedHoles';
import { RoundCard } from '@/screens/stats/round/RoundCard';
import { usePostingInView } from '@/screens/stats/round/usePostingInView';
import type { GroupGame } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { RoundHole } from '@/store/master/records';
import { courseLines } from '@/store/master/roundFacts';
import { masterActions } from '@/store/master/slice';
import { useIsRunning, useRequest, useStatus } from '@/store/requestHooks';
import { Colors, Empty, Header, MainButton, Page } from '@/ui';

/** How the players of a group's round stand, and each one's scorecard. */
export function GameStats() {
  const translate = useTranslate();
  const { teamId, direct } = useRoute<'GameStats'>().params ?? {};
  const { standings, busy, load } = useGroupGame(teamId);
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const own = standings.find(({ userId }) => userId === profile?._id);
  // Kept as the object itself, not as an id. Each load builds new round objects, so an earlier
  // choice is no longer among the standings and drops out without being reset.
  const [chosen, setChosen] = useState<GroupGame>();
  // After a load the golfer's own scorecard shows again.
  const shown = chosen && standings.includes(chosen) ? chosen : (own ?? standings[0]);
  const { page, posting } = usePostingInView(own);
  const scorecard = useRef<View>(null);
  // Shared by both ways of deleting, so the screen reacts alike whether a guest leaves or the
  // creator deletes for all.
  const outcome = { success: useDeleted(), whileFocused: true };
  const deletions = {
    roundDelete: useRequest(masterActions, 'roundDelete', outcome),
    guestroundDelete: useRequest(masterActions, 'guestroundDelete', outcome),
  };

  function show(round: GroupGame) {
    setChosen(round);
    page.current?.scrollTo(scorecard.current);
  }

  // Compares objects, which works because the round on show and the golfer's own are both taken
  // from the same standings. False tells the caller that no hole was opened.
  function correct(round: GroupGame, hole: RoundHole): boolean {
    if (round === own) return openSavedHole(round, hole);
    showErrorAlert('You can update your score only!');
    return false;
  }

  // The rules decide both the request and a possible refusal. With a refusal only its message
  // appears; otherwise the request goes out after a yes, and only when connected.
  function deleteRound(round: GroupGame) {
    const { family, refusal } = deletionOf(standings, round, profile?._id);
    askToDelete(refusal, () => deletions[family].send(round._id));
  }

  // The course is named as in the creator's handicap details, and after the shown round where
  // those have no name. Handicap posting is offered on the golfer's own card alone, and loads the
  // group again once it is done.
  return (
    <Page
      ref={page}
      margin="cards"
      busy={busy || deletions.roundDelete.busy || deletions.guestroundDelete.busy}
      header={<Header onPress={useWayBack(direct)} />}
    >
      {shown && (
        <>
          <RoundCard round={shown} />
          <StandingsCard standings={standings} shown={shown} onShow={show} />
          <PlayedHoles
            ref={scorecard}
            round={shown}
            courses={[courseLines(groupCourse(standings) || shown.courseName)]}
            onHole={(hole) => correct(shown, hole)}
          />
          {shown === own && profile?.controls?.usga_settings === 'yes' && (
            <HandicapPosting ref={posting} round={own} onPosted={load} />
          )}
          <MainButton
            name={translate('delete round')}
            backgroundColor={Colors.red}
            onPress={() => deleteRound(shown)}
          />
        </>
      )}
      {!teamId && <Empty text={translate('no round found')} />}
    </Page>
  );
}

/** The group's round as it was loaded last, whoever asked for it. */
function useGroupGame(teamId: string | undefined) {
  const dispatch = useAppDispatch();
  const failed = useFailedLoad();
  const [standings, setStandings] = useState<readonly GroupGame[]>([]);
  // Reacts to the store's status, not to a promise of its own, so a load started elsewhere
  // refreshes the standings too. On a failure it passes on whether there is nothing to show yet;
  // with standings on the screen these stay.
  useStatus('GameStats', 'FriendsReducer', (status, { gameInfoRes }) => {
    if (status === 'Friends/gameInfoFailure') failed(standings.length === 0);
    if (status !== 'Friends/gameInfoSuccess') return;
    // A response without data counts as an empty game, which replaces the standings and is then
    // treated as a failed load.
    const loaded = groupStandings(gameInfoRes?.data ?? []);
    setStandings(loaded);
    if (loaded.length) return;
    showErrorAlert('This game data is available!');
    failed(true);
  });
  // Asks for nothing without a team id; the screen then says that no round was found. Its identity
  // changes only with the team id, which keeps the effect below from loading again on each render.
  const load = useCallback(() => {
    if (teamId) dispatch(friendsActions.gameInfoRequest(teamId));
  }, [dispatch, teamId]);

  // The team id is also held in the run values while the screen is mounted. When it changes, the
  // cleanup clears the old one before the new one is set.
  useEffect(() => {
    load();
    run.set('teamId', teamId ?? null);
    return () => run.set('teamId', null);
  }, [load, teamId]);
  return { standings, load, busy: useIsRunning(friendsActions, 'gameInfo') };
}
