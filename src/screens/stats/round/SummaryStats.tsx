/*
 * Shows one saved round, found by the id in the route, with its holes and the means to post or
 * delete it. The loading hook sends the request and copies the answer from the store into the
 * page's own state, and a posted score runs the same load again. A failed first load and a
 * finished deletion both lead out of the page. While the page is open, `run` holds the id of its
 * round.
 */
import { useCallback, useEffect, useState } from 'react';
import { useRoute } from '@/core/navigation';
import { run } from '@/core/run';
import { openSavedHole } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import { askToDelete } from '@/screens/stats/deleting';
import { HandicapPosting } from '@/screens/stats/round/HandicapPosting';
import { useDeleted, useFailedLoad, useWayBack } from '@/screens/stats/round/leaving';
import { PlayedHoles } from '@/screens/stats/round/PlayedHoles';
import { RoundCard } from '@/screens/stats/round/RoundCard';
import { usePostingInView } from '@/screens/stats/round/usePostingInView';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { GolfRound } from '@/store/master/records';
import { isOn, roundCourses } from '@/store/master/roundFacts';
import { masterActions } from '@/store/master/slice';
import { useIsRunning, useRequest, useStatus } from '@/store/requestHooks';
import { Colors, Empty, Header, MainButton, Page } from '@/ui';

/** A golfer's round in figures, hole by hole. */
export function SummaryStats() {
  const translate = useTranslate();
  const { rounndId: id, direct } = useRoute<'SummaryStats'>().params ?? {};
  const { round, busy, load } = useSavedRound(id);
  const { page, posting } = usePostingInView(round);
  const isPostingOn = useAppSelector(
    (state) => state.ProfileReducer.profileDetails?.data?.controls?.usga_settings === 'yes',
  );
  const deletion = useRequest(masterActions, 'roundDelete', { success: useDeleted(), whileFocused: true });
  // Such a round gets no delete button, and the list of holes is told as well.
  const isOfLeaderboard = isOn(round?.is_tournament);

  return (
    <Page ref={page} margin="cards" busy={busy || deletion.busy} header={<Header onPress={useWayBack(direct)} />}>
      {round ? (
        <>
          <RoundCard round={round} />
          <PlayedHoles
            round={round}
            courses={roundCourses(round)}
            onHole={(hole) => openSavedHole(round, hole)}
            isOfLeaderboard={isOfLeaderboard}
          />
          {isPostingOn && <HandicapPosting ref={posting} round={round} onPosted={load} />}
          {!isOfLeaderboard && (
            <MainButton
              name={translate('delete round')}
              backgroundColor={Colors.red}
              onPress={() => askToDelete(undefined, () => deletion.send(round._id))}
            />
          )}
        </>
      ) : (
        (round === null || !id) && <Empty text={translate('no round found')} />
      )}
    </Page>
  );
}

/** The round as it was loaded last, whoever asked for it; null when the server has none. */
function useSavedRound(id: string | undefined) {
  const dispatch = useAppDispatch();
  const failed = useFailedLoad();
  // Undefined until an answer has come, null when the answer held no round. The page says that
  // there is none only for null or a missing id, so the text doesn't flash up during the first
  // load.
  const [round, setRound] = useState<GolfRound | null>();
  // Listens to the status of the reducer rather than to its own request, so a reload sent from
  // elsewhere updates the page too.
  useStatus('SummaryStats', 'MasterReducer', (status, { roundDetails }) => {
    if (status === 'Master/roundDetailsSuccess') setRound(roundDetails?.data ?? null);
    if (status === 'Master/roundDetailsFailure') failed(!round);
  });
  // Stays the same function until the id changes. The effect below depends on it, and a new one on
  // each render would load without end.
  const load = useCallback(() => {
    if (id) dispatch(masterActions.roundDetailsRequest(id));
  }, [dispatch, id]);

  // When the id changes, the cleanup for the old one runs first, so `run` ends up with the new id
  // and not with null. The cleanup also resets `refreshSummery`, which is why a deletion has to
  // read it before it leaves the page.
  useEffect(() => {
    load();
    run.set('rounndId', id ?? null);
    return () => {
      run.set('rounndId', null);
      run.set('refreshSummery', false);
    };
  }, [load, id]);
  return { round, load, busy: useIsRunning(masterActions, 'roundDetails') };
}
