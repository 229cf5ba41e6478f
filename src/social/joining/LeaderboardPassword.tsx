/*
 * Asks for the passcode of a tournament and sends it with the code and the round as the request to
 * join. `join` only makes sure that something was entered; whether it is right is for the server
 * to say. A success hands the passcode to `onSuccess`, a failure puts its text under the field,
 * where the golfer can try again.
 */
import { useState } from 'react';
import { errorText } from '@/api/answers';
import { whenConnected } from '@/core/connectionrequest';
import { enteredCode } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { useFreshKey } from '@/social/joining/useFreshKey';
import { leaderboardActions } from '@/store/leaderboard/slice';
import { useRequest } from '@/store/requestHooks';
import { DialogField, MainButton, SmallDialog } from '@/ui';

type LeaderboardPasswordProps = {
  visible?: boolean;
  tournamentCode: string;
  /** The round to join, 1 for the first. */
  roundSequence?: number;
  /** The server has let the golfer in with this passcode. */
  onSuccess: (passcode: string) => void;
  onBackdropPress: () => void;
};

const MOST_LETTERS = 10;

/** Asks for the passcode of a tournament and joins it. */
export function LeaderboardPassword(props: LeaderboardPasswordProps) {
  // With a new key the field starts empty, without the passcode or the error of an earlier
  // opening.
  return <Passcode key={useFreshKey(props.visible)} {...props} />;
}

function Passcode({
  visible = false,
  tournamentCode: tournament_code,
  roundSequence,
  onSuccess,
  onBackdropPress,
}: LeaderboardPasswordProps) {
  const translate = useTranslate();
  const [passcode, setPasscode] = useState('');
  const [problem, setProblem] = useState('');
  const { busy, send } = useRequest(leaderboardActions, 'joinLeaderboard', {
    form: `${tournament_code} ${roundSequence}`,
    // Reports the passcode that went out with the request, since the text in the field may have
    // changed in the meantime.
    success: (_, sent) => visible && onSuccess(sent.passcode),
    failure: ({ error }) => setProblem(errorText(error)),
  });

  function join() {
    setProblem(passcode ? '' : translate('Please enter the passcode.'));
    // Rounds count from 1, so a missing round and a 0 both join the first.
    if (passcode) return whenConnected(() => send({ round_sequence: roundSequence || 1, tournament_code, passcode }));
  }

  return (
    <SmallDialog
      visible={visible}
      title={translate('Leaderboard Passcode').toUpperCase()}
      busy={busy}
      hasCross
      isClosedByTap={false}
      onClose={onBackdropPress}
      animationInTiming={200}
    >
      <DialogField
        value={passcode}
        onChangeText={(text) => setPasscode(enteredCode(text, MOST_LETTERS))}
        placeholder={translate('Leaderboard Passcode')}
        error={problem}
      />
      <MainButton name={translate('join leaderboard')} onPress={join} />
    </SmallDialog>
  );
}
