/*
 * Checks a tournament code that is known already and sends the golfer on by the answer. `Check`
 * waits a moment, hands the code to `useCodeCheck`, and then calls `onSuccess` or `onScramble`, or
 * remembers the tournament, which opens `TeamName`. Once the team's name is saved, `onScramble`
 * follows with the same code. A refused code shows its message and closes the way through
 * `onBackdropPress`.
 */
import { useEffect, useState } from 'react';
import { wordOf } from '@/api/answers';
import { whenConnected } from '@/core/connectionrequest';
import { showErrorAlert } from '@/core/ToastMessage';
import { useTranslate } from '@/i18n/Localization';
import { useCodeCheck } from '@/social/joining/useCodeCheck';
import { useFreshKey } from '@/social/joining/useFreshKey';
import { useAppSelector } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import { useRequest } from '@/store/requestHooks';
import { DialogField, Loader, MainButton, SmallDialog } from '@/ui';

type CheckTournamentProps = {
  visible?: boolean;
  tournamentCode?: string;
  /** Everybody plays alone, and the code is good. */
  onSuccess: () => void;
  /** Teams play, and the golfer's has a name. */
  onScramble: (code: string) => void;
  onBackdropPress: () => void;
};

/** In milliseconds, for the page that a link has opened. */
const PAUSE = 800;

/** Checks the code of a tournament, and asks for the name of the golfer's team where there is none yet. */
export function CheckTournament(props: CheckTournamentProps) {
  // When the key changes, React mounts `Check` anew, so a tournament remembered from an earlier
  // opening can't bring its team dialog back.
  return <Check key={useFreshKey(props.visible)} {...props} />;
}

function Check({
  visible = false,
  tournamentCode: code = '',
  onSuccess,
  onScramble,
  onBackdropPress,
}: CheckTournamentProps) {
  /** The tournament in which the golfer's team has no name yet. */
  const [tournament, setTournament] = useState<string | null>(null);
  const { busy, check } = useCodeCheck(visible, {
    accepted({ tournament_type, team_name, tournament_id }) {
      if (tournament_type !== 'scramble') onSuccess();
      else if (team_name) onScramble(code);
      else setTournament(tournament_id);
    },
    refused(message) {
      showErrorAlert(message);
      onBackdropPress();
    },
  });
  // Closing, or another code within the pause, cancels the waiting check, so only the latest code
  // is sent. `check` is a dependency and has to stay the same function between renders, or the
  // pause would start over each time.
  useEffect(() => {
    if (!visible || !code) return;
    const timer = setTimeout(() => check(code), PAUSE);
    return () => clearTimeout(timer);
  }, [visible, code, check]);

  return (
    <>
      <Loader visible={busy} />
      <TeamName
        visible={visible && tournament !== null}
        tournament={tournament ?? ''}
        onNamed={() => onScramble(code)}
        onClose={onBackdropPress}
      />
    </>
  );
}

type TeamNameProps = { visible: boolean; tournament: string; onNamed: () => void; onClose: () => void };

function TeamName({ visible, tournament, onNamed, onClose }: TeamNameProps) {
  const translate = useTranslate();
  const golfer = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.first_name);
  const [name, setName] = useState('');
  const [problem, setProblem] = useState('');
  const { busy, send } = useRequest(masterActions, 'updateTeamRes', {
    form: tournament,
    // `visible` is asked here so that a saved name doesn't lead the golfer on from a dialog that
    // is hidden.
    success: () => visible && onNamed(),
    failure: ({ error }) => setProblem(wordOf(error)),
  });

  function save() {
    // Takes the message of the last try away before the next one is sent.
    setProblem('');
    // Blanks alone count as no name: "  " from a golfer called Miles is sent as "Miles's Team". An
    // empty field is therefore no error.
    const team_name = name.trim() || `${golfer ?? ''}'s Team`;
    return whenConnected(() => send({ tournament_id: tournament, team_name }));
  }

  const title = translate('enter your team name').toUpperCase();
  return (
    <SmallDialog visible={visible} title={title} busy={busy} hasCross onClose={onClose}>
      <DialogField
        value={name}
        onChangeText={setName}
        placeholder={translate('name')}
        maxLength={50}
        autoCapitalize="words"
        error={problem}
      />
      <MainButton name={translate('continue')} onPress={save} />
    </SmallDialog>
  );
}
