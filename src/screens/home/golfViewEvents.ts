import { useEffect } from 'react';
import type { Navigation } from '@/core/navigation';
import { run } from '@/core/run';
import { useLasting } from '@/core/useLasting';
import { deviceOperations } from '@/device';
import { golfView } from '@/native/golfView';
import type { GolfViewAction, GolfViewReport, ReportFields } from '@/native/golfView/reports';
import { platform } from '@/native/platform';
import type { Store } from '@/store';
import { friendsActions } from '@/store/friends/slice';
import { masterActions } from '@/store/master/slice';

/** What a home page does about what the golf view reports. */
type GolfViewActions = { [Name in GolfViewReport]?: (fields: ReportFields<Name>) => void };

/** With these the golf view closes: a round has ended or was left, a hole corrected, a leaderboard wanted. */
const CLOSING = new Set<GolfViewReport>([
  'roundEnded',
  'roundEndedWithStatistics',
  'groupRoundEnded',
  'roundLeft',
  'roundCorrected',
  'leaderboardWanted',
]);

/** Hears the golf view as long as the home page is there, below others too. */
export function useGolfViewActions(actions: GolfViewActions): void {
  const act = useLasting(<Name extends GolfViewReport>(action: GolfViewAction<Name>) => actions[action.name]?.(action));

  useEffect(() => {
    let stop = () => {};
    deviceOperations.assignEvent(() => {
      stop = golfView.onAction((action) => {
        if (CLOSING.has(action.name)) run.set('isInGolf', false);
        act(action);
      });
      return { remove: stop };
    });
    // Only its own: the next home page may listen already.
    return () => stop();
  }, [act]);
}

type HomePage = {
  navigation: Navigation;
  dispatch: Store['dispatch'];
  /** Loads what the page shows anew; looks for a paused round, too. */
  refresh: () => void;
  /** No round lies paused any more. */
  forgetPausedRound: () => void;
};

/** What any home page does when a round has ended, was left or corrected in the golf view. */
export function roundActions({ navigation, dispatch, refresh, forgetPausedRound }: HomePage): GolfViewActions {
  const goHome = () => {
    refresh();
    if (!navigation.isFocused()) navigation.popTo('Summary');
  };
  const endRound = ({ roundId }: ReportFields<'roundEnded'>) => {
    forgetPausedRound();
    if (isId(roundId)) openAbove(navigation)('SummaryStats', { rounndId: roundId, direct: true });
    else goHome();
  };
  const onIphone = platform.os === 'ios';

  return {
    roundEnded(round) {
      if (!onIphone || !isId(round.roundId)) endRound(round);
    },
    roundEndedWithStatistics: onIphone ? endRound : undefined,
    roundLeft: goHome,
    groupRoundEnded({ team_id: teamId }) {
      forgetPausedRound();
      if (isId(teamId)) openAbove(navigation)('GameStats', { teamId, direct: true });
      else goHome();
    },
    roundCorrected() {
      const { rounndId, teamId } = { rounndId: run.get('rounndId'), teamId: run.get('teamId') };
      if (rounndId) dispatch(masterActions.roundDetailsRequest(rounndId));
      if (teamId) dispatch(friendsActions.gameInfoRequest(teamId));
      if ((rounndId || teamId) && run.get('refreshSummery')) dispatch(masterActions.summeryRequest());
    },
  };
}

/** What the golf view asks of the golfer's devices, and tells of them. */
export function deviceActions(): GolfViewActions {
  const onIphone = platform.os === 'ios';
  return {
    deviceRequest: deviceOperations.handleBridgeRequest,
    deviceUpdateRequest: deviceOperations.bridgeUpdateDevice,
    speakerUpdateState: ({ state }) => deviceOperations.slumoraPFirmwareUpdateStatus(state),
    speakerUpdateProgress: ({ percentage }) => deviceOperations.slumoraPFirmwareUpdateProgress(percentage),
    watchApp: onIphone ? deviceOperations.handleWatchBridgeRequest : undefined,
  };
}

/** Opens a page above the home, in place of the one that lies there. */
export function openAbove(home: Navigation): Navigation['navigate'] {
  return home.isFocused() ? home.navigate : home.replace;
}

const isId = (id: unknown): id is string => typeof id === 'string' && id !== '';
