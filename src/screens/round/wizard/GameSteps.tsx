/*
 * Mounts the three steps of a new round side by side and tells just one of them that it shows. A
 * step moves on by calling changeNavigation with a step's number and, where it has one, a record;
 * that record is spread into the target step's props, over the course and menu that all steps
 * share.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useRoute } from '@/core/navigation';
import { useSideMenu } from '@/screens/home/menu/SideMenu';
import { GameType } from '@/screens/round/games/GameType';
import { TeeingUp } from '@/screens/round/players/TeeingUp';
import { useNewGroup } from '@/screens/round/players/useNewGroup';
import { StartRoundSetUp } from '@/screens/round/wizard/StartRoundSetUp';
import type { ChangeNavigation, Handovers, StepProps } from '@/screens/round/wizard/steps';
import { useRoundCourse } from '@/screens/round/wizard/useRoundCourse';

/** Sets up a round in three steps, which all live until it begins. */
export function GameSteps() {
  const { persistGroup = false, gorupData } = useRoute<'GameSteps'>().params ?? {};
  const [shown, setShown] = useState<keyof Handovers>(0);
  const [records, setRecords] = useState<Handovers>({});
  const roundCourse = useRoundCourse();
  const sideMenu = useSideMenu();
  useNewGroup(persistGroup ? gorupData : undefined);

  const changeNavigation: ChangeNavigation = (step, record) => {
    // Going back passes no record, so the last one stays: after changeNavigation(0) from step 1,
    // records[1] still holds the company it was given.
    if (record) setRecords((now) => ({ ...now, [step]: record }));
    setShown(step);
  };
  const propsOf = (step: keyof Handovers): StepProps => ({
    ...roundCourse,
    visibility: step === shown,
    changeNavigation,
    onDrawerPress: sideMenu.open,
  });
  return (
    <View style={styles.whole}>
      <TeeingUp {...propsOf(0)} />
      <StartRoundSetUp {...propsOf(1)} {...records[1]} />
      <GameType {...propsOf(2)} {...records[2]} />
      {sideMenu.menu}
    </View>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 } });
