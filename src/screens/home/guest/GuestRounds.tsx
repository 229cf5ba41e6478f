/*
 * Lists a guest's rounds from the store and keeps them fresh. The same load runs on focus, on
 * pulling down, after a deletion and, where the list is still needed, on reconnection. A failed
 * request hides the stored rounds until one succeeds again.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { askToDelete, STILL_PLAYED } from '@/screens/stats/deleting';
import { openRound, RoundRow, roundRowHeight } from '@/screens/stats/list/RoundRow';
import { useReconnection } from '@/social/realtime';
import { useAppSelector } from '@/store/hooks';
import type { GolfRound } from '@/store/master/records';
import { isOff, isOn } from '@/store/master/roundFacts';
import { masterActions } from '@/store/master/slice';
import { useRequest } from '@/store/requestHooks';
import { List } from '@/ui';

/**
 * One shared array, so that the list gets the same rows on each render while the rounds are lost.
 */
const none: GolfRound[] = [];

/** What a guest has played. */
export function GuestRounds() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const known = useAppSelector((state) => state.MasterReducer.rounds?.data);
  /** The last answer was no list: what was there before may be gone. */
  const [isLost, setIsLost] = useState(false);
  const list = useRequest(masterActions, 'roundList', {
    success: () => setIsLost(false),
    failure: () => setIsLost(true),
  });
  const { send: askForList } = list;
  const load = useCallback(() => whenConnected(askForList), [askForList]);
  // The void keeps load's result from being returned, since useFocusEffect takes a returned value
  // for its cleanup function.
  useFocusEffect(useCallback(() => void load(), [load]));
  // Reconnecting loads only if no request is running and there is nothing valid to show: either no
  // list has come yet or the last request failed. With known rounds and isLost false it does
  // nothing.
  useReconnection(load, { unless: list.busy || (known !== undefined && !isLost) });

  // The row isn't taken out here; the list is asked for again once the deletion has succeeded.
  const { send: sendDeletion } = useRequest(masterActions, 'guestroundDelete', { success: load });
  const renderRow = useCallback(
    (round: GolfRound) => (
      <RoundRow
        round={round}
        onPress={() => openRound(navigation, round)}
        onDelete={() => askToDelete(refusalToDelete(round), () => sendDeletion(round._id))}
      />
    ),
    [navigation, sendDeletion],
  );
  return (
    <List
      rows={isLost ? none : known}
      keyOf={({ _id }) => _id}
      renderRow={renderRow}
      rowHeight={roundRowHeight()}
      empty={translate('no round found')}
      onRefresh={load}
      refreshing={list.busy}
    />
  );
}

/** Why a guest can't delete a round yet. */
function refusalToDelete({ is_group, game_over }: GolfRound): string | undefined {
  // A group round that isn't over gives STILL_PLAYED. A round played alone gives undefined even
  // while it is going on, and so does a finished group round.
  return isOn(is_group) && isOff(game_over) ? STILL_PLAYED : undefined;
}
