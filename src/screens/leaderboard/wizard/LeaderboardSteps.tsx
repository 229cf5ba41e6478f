/*
 * Holds the two steps of the leaderboard form and sends the result, as a new leaderboard or as a
 * change to an existing one. Both steps stay mounted and isPlanned only switches which is shown,
 * so going back and forth loses no input. The rounds are kept here because the first step edits
 * them and the second one needs them.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation, useRoute } from '@/core/navigation';
import { run } from '@/core/run';
import { NewLeaderboardStep1 } from '@/screens/leaderboard/wizard/NewLeaderboardStep1';
import { NewLeaderboardStep2 } from '@/screens/leaderboard/wizard/NewLeaderboardStep2';
import { useRounds } from '@/screens/leaderboard/wizard/useRounds';
import { useNewGroup } from '@/screens/round/players/useNewGroup';
import { useAppSelector } from '@/store/hooks';
import { madeOf } from '@/store/leaderboard/selectors';
import { leaderboardActions } from '@/store/leaderboard/slice';
import { useRequest } from '@/store/requestHooks';

/**
 * Makes a leaderboard in two steps, or changes one; both steps live until it is saved. One that was sent without ever being
 * saved is there again.
 */
export function LeaderboardSteps() {
  const {
    editMode = false,
    editPayload,
    persistGroup = false,
    gorupData,
  } = useRoute<'LeaderboardSteps'>().params ?? {};
  // A payload counts only in edit mode, and from here on its presence alone decides between
  // changing and creating.
  const edited = editMode ? editPayload : undefined;
  const navigation = useNavigation();
  const creation = useRequest(leaderboardActions, 'createLeaderboard', {
    form: edited ? undefined : 'new',
    // Replaced, so that going back from the final screen doesn't lead into the form again.
    success: () => navigation.replace('FinishNewLeaderboard'),
  });
  // Both requests are set up on every render, as hooks can't be called conditionally; onSave uses
  // just one.
  const edit = useRequest(leaderboardActions, 'editLeaderboard', {
    form: edited?._id,
    success: () => navigation.goBack(),
  });
  const own = useAppSelector((state) => state.LeaderboardReducer.myLeaderBoardRes);
  // An unsaved leaderboard is offered again only while madeOf finds no match for it in
  // myLeaderBoardRes.
  const unmade = creation.unsaved && !madeOf(creation.unsaved, own) ? creation.unsaved : undefined;
  // When editing, changes that were sent but not saved go before the payload that the screen was
  // opened with.
  const begun = edited ? (edit.unsaved ?? edited) : unmade;
  const rounds = useRounds(begun);
  const [isPlanned, setIsPlanned] = useState(false);
  useNewGroup(persistGroup ? gorupData : undefined);
  useFocusEffect(useCallback(() => run.set('isInGolf', false), []));

  return (
    <View style={styles.whole}>
      <NewLeaderboardStep1
        {...rounds}
        isShown={!isPlanned}
        isEdited={edited !== undefined}
        onNext={() => setIsPlanned(true)}
      />
      <NewLeaderboardStep2
        rounds={rounds.rounds}
        isShown={isPlanned}
        isEdited={edited !== undefined}
        begun={begun}
        busy={edited ? edit.busy : creation.busy}
        onSave={(tournament) => (edited ? edit.send({ ...tournament, _id: edited._id }) : creation.send(tournament))}
        onBack={() => setIsPlanned(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 } });
