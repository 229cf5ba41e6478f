/*
 * Shows the second page of the wizard, where a leaderboard gets its name, formats, days, number of
 * players and passcode, and from where it is saved. The entries live in one Plan in the state of
 * NewLeaderboardStep2; PlanFields and DayFields send up partial changes, which are merged into it.
 * Saving checks the plan first, then goes through whenConnected and hands over the plan joined
 * with the rounds.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation } from '@/core/navigation';
import { showErrorAlert } from '@/core/ToastMessage';
import { enteredCode } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { offeredFormats } from '@/screens/leaderboard/standings/scoringFormats';
import {
  complaintAboutPlan,
  emptyPlan,
  newTournament,
  type Plan,
  playerNumber,
  storedPlan,
  toggled,
} from '@/screens/leaderboard/wizard/plan';
import type { PlannedRound } from '@/screens/leaderboard/wizard/plannedRounds';
import { WizardPage } from '@/screens/leaderboard/wizard/WizardPage';
import type { NewTournament, Tournament } from '@/store/leaderboard/records';
import { Card, DateField, Fields, MainButton, normalize, OptionButtons, PanelFoot, TextField } from '@/ui';

/** In letters. */
const LONGEST_PASSCODE = 10;

type NewLeaderboardStep2Props = {
  rounds: readonly PlannedRound[];
  isShown: boolean;
  /** The leaderboard is there already. */
  isEdited: boolean;
  /** What is in the fields at first. */
  begun: Pick<Tournament, keyof NewTournament> | undefined;
  busy: boolean;
  onBack: () => void;
  onSave: (tournament: NewTournament) => void;
};

/** The name, the days and the rules of a leaderboard, which is then saved. */
export function NewLeaderboardStep2({
  rounds,
  isShown,
  isEdited,
  begun,
  busy,
  onBack,
  onSave,
}: NewLeaderboardStep2Props) {
  const navigation = useNavigation();
  const translate = useTranslate();
  // The initializer runs on the first render alone, so a later change of begun doesn't overwrite
  // what was typed.
  const [plan, setPlan] = useState(() => (begun ? storedPlan(begun) : emptyPlan));

  function save() {
    const complaint = complaintAboutPlan(plan);
    // The plan and rounds are those of the render in which save was pressed, so what
    // complaintAboutPlan checked is what goes out, even if the callback runs later.
    if (!complaint) return whenConnected(() => onSave(newTournament(plan, rounds)));
    showErrorAlert(complaint);
  }

  // A change is merged into the latest plan, not the one of this render, so two changes in quick
  // succession both stay.
  return (
    <WizardPage
      counter="2/3"
      title={[translate('SETUP'), translate('leaderb')]}
      isShown={isShown}
      busy={busy}
      onBack={onBack}
      onClose={() => navigation.popTo('Summary')}
      foot={isEdited ? <MainButton name={translate('SAVE CHANGES')} onPress={save} /> : <PanelFoot onNext={save} />}
    >
      <PlanFields plan={plan} onChange={(change) => setPlan((now) => ({ ...now, ...change }))} />
    </WizardPage>
  );
}

type PlanFieldsProps = { plan: Plan; onChange: (change: Partial<Plan>) => void };

/**
 * Formats are shown by their button text but kept by slug, which is what Plan and toggled work
 * with.
 */
const formats = offeredFormats.map(({ slug, button }) => ({ value: slug, label: button }));

/**
 * Typed text is cleaned before it is kept, so a field shows the cleaned value at once:
 * playerNumber turns "012" into "12". A press on a format goes through toggled, which leaves a
 * chosen "gross" in place.
 */
function PlanFields({ plan, onChange }: PlanFieldsProps) {
  return (
    <>
      <Card title="LEADERBOARD NAME">
        <Fields>
          <TextField
            label="LEADERBOARD NAME"
            placeholder="Ex. Fairway Fusion"
            value={plan.name}
            onChangeText={(name) => onChange({ name })}
            autoCapitalize="words"
            maxLength={50}
          />
        </Fields>
      </Card>
      <Card title="LEADERBOARD FORMAT">
        <OptionButtons
          label="LEADERBOARD FORMAT"
          options={formats}
          chosen={plan.formats}
          onChoose={(format) => onChange({ formats: toggled(plan.formats, format) })}
          columns="scrolling"
        />
      </Card>
      <Card title="START/END DATE">
        <DayFields plan={plan} onChange={onChange} />
      </Card>
      <Card title="NUMBER OF PLAYERS">
        <Fields>
          <TextField
            label="NUMBER OF PLAYERS"
            placeholder="Ex.: 12"
            value={plan.players}
            onChangeText={(players) => onChange({ players: playerNumber(players) })}
            keyboardType="numeric"
            maxLength={3}
          />
        </Fields>
      </Card>
      <Card title="SET PASSCODE (OPTIONAL)">
        <Fields>
          <TextField
            label="SET PASSCODE (OPTIONAL)"
            placeholder="Enter Password"
            value={plan.passcode}
            onChangeText={(passcode) => onChange({ passcode: enteredCode(passcode, LONGEST_PASSCODE) })}
          />
        </Fields>
      </Card>
    </>
  );
}

/** The first start also sets the end: the one that is meant, not each that the wheels pass on the way there. */
function DayFields({ plan: { start, end }, onChange }: PlanFieldsProps) {
  // Decided when the start field opens, by whether end is null then, and kept while the wheels
  // turn. Were end tested at each change, the first one would fill it and the later ones would
  // leave it behind: with the start moved to 2032 and on to 2033, the end would stay in 2032.
  const [setsEnd, setSetsEnd] = useState(false);
  // Both fields take the present day as their minimum; that the end isn't before the start is
  // checked by complaintAboutPlan on saving.
  const field = { format: 'MMM DD YYYY', min: new Date() };

  return (
    <View style={[styles.row, { gap: normalize(8) }]}>
      <View style={styles.equal}>
        <DateField
          {...field}
          label="Start Date"
          placeholder="Start Date"
          value={start}
          onOpen={() => setSetsEnd(end === null)}
          onChange={(day) => onChange(setsEnd ? { start: day, end: day } : { start: day })}
        />
      </View>
      <View style={styles.equal}>
        <DateField
          {...field}
          label="End Date"
          placeholder="End Date"
          value={end}
          onChange={(day) => onChange({ end: day })}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', width: '100%' },
  equal: { flex: 1, minWidth: 0 },
});
