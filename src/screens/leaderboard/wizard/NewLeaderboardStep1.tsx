/*
 * Shows the first page of the wizard, where the number of rounds is chosen and each round is set
 * up. It holds no state: the rounds and the functions that change them come in as props, typed by
 * what useRounds returns, so a choice goes up through them and comes back as new rounds. Next goes
 * on only when complaintAboutRounds finds nothing.
 */
import { useNavigation } from '@/core/navigation';
import { showErrorAlert } from '@/core/ToastMessage';
import { useTranslate } from '@/i18n/Localization';
import { complaintAboutRounds, MOST_ROUNDS } from '@/screens/leaderboard/wizard/plannedRounds';
import { RoundSetUp } from '@/screens/leaderboard/wizard/RoundSetUp';
import type { useRounds } from '@/screens/leaderboard/wizard/useRounds';
import { WizardPage } from '@/screens/leaderboard/wizard/WizardPage';
import { Card, OptionButtons, PanelFoot } from '@/ui';

type NewLeaderboardStep1Props = ReturnType<typeof useRounds> & {
  isShown: boolean;
  /** The leaderboard is there already. */
  isEdited: boolean;
  onNext: () => void;
};

/**
 * The choices "1" to "6", as MOST_ROUNDS is 6; index counts from 0, hence the 1 added.
 */
const counts = Array.from({ length: MOST_ROUNDS }, (_, index) => ({ value: index + 1, label: String(index + 1) }));

/** How many rounds are played, and where. */
export function NewLeaderboardStep1({
  rounds,
  change,
  setCount,
  remove,
  chooseCourse,
  isShown,
  isEdited,
  onNext,
}: NewLeaderboardStep1Props) {
  const navigation = useNavigation();
  const translate = useTranslate();

  // Stops at the first unfinished round: with round 1 complete and round 2 without a tee, the
  // alert asks for the tee of round 2 and onNext isn't called.
  function next() {
    const complaint = complaintAboutRounds(rounds);
    if (complaint) showErrorAlert(complaint);
    else onNext();
  }

  return (
    <WizardPage
      counter="1/3"
      title={isEdited ? [translate('edit'), translate('ROUND DETAILS')] : [translate('NEW'), translate('leaderb')]}
      isShown={isShown}
      onBack={() => navigation.goBack()}
      onClose={() => navigation.goBack()}
      foot={<PanelFoot onNext={next} />}
    >
      <Card title="HOW MANY ROUNDS?">
        <OptionButtons label="HOW MANY ROUNDS?" options={counts} chosen={rounds.length} onChoose={setCount} />
      </Card>
      {rounds.map((round, index) => (
        <RoundSetUp
          // biome-ignore lint/suspicious/noArrayIndexKey: a round is known by its place alone.
          key={index}
          round={round}
          number={rounds.length > 1 ? index + 1 : undefined}
          onChange={(changed) => change(index, changed)}
          onCourse={(course) => chooseCourse(index, course)}
          onRemove={() => remove(index)}
        />
      ))}
    </WizardPage>
  );
}
