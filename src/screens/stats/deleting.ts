import { whenConnected } from '@/core/connectionrequest';
import { showErrorAlert } from '@/core/ToastMessage';
import { translate } from '@/i18n/Localization';
import { systemAlert } from '@/native/systemAlert';
import type { GolfRound } from '@/store/master/records';
import { isOff, isOn } from '@/store/master/roundFacts';

export const STILL_PLAYED = 'Round is still in progress';
export const NOT_THE_SCORER = 'Round must be deleted by the original Round Scorer';

/** Why this golfer can't delete a round of the list; undefined where nothing stands against it. */
export function refusalToDelete(round: Partial<GolfRound>, golferId: string | undefined): string | undefined {
  if (!isOn(round.is_group)) return undefined;
  if (isOff(round.game_over)) return STILL_PLAYED;
  return isOn(round.game_over) && round.created_by === golferId ? undefined : NOT_THE_SCORER;
}

/** Asks whether a round is to be deleted, unless a refusal says why it can't be. */
export function askToDelete(refusal: string | undefined, deleteRound: () => void): void {
  if (refusal) {
    showErrorAlert(refusal);
    return;
  }
  systemAlert.show(translate('delete round'), `${translate('are you sure')}?`, [
    { text: translate('yes'), style: 'destructive', onPress: () => whenConnected(deleteRound) },
    { text: translate('no'), style: 'cancel' },
  ]);
}
