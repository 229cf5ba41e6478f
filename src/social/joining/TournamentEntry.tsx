/*
 * Shows whichever sheet the shared `entry` names in `sheet`: the code, the handicap, its
 * confirmation or the passcode. An answer usually closes the current sheet, and after a pause a
 * timed step names the next one or opens the golf view. Code, round, course position and details
 * stay in `entry`, where later steps read them. Closing drops a step that is still waiting.
 */
import { useValue } from '@/core/values';
import { openGolfView } from '@/device';
import { golfView } from '@/native/golfView';
import { CheckTournament } from '@/social/joining/CheckTournament';
import { closeEntry, entry, type JoinDetails, takeStep } from '@/social/joining/entry';
import { JoinTournament } from '@/social/joining/JoinTournament';
import { LeaderboardPassword } from '@/social/joining/LeaderboardPassword';
import { TournamentModal } from '@/social/joining/TournamentModal';
import { useEndWithPage } from '@/social/useEndWithPage';

/** In milliseconds: how long a sheet has to go before the golf view or the sheet after it comes. */
const pauses = {
  golfView: 800,
  join: 300,
  strokes: 300,
  teamView: 500,
  team: 1000,
  handicap: 2000,
  confirmation: 2000,
};

const begunOn = () => entry.get('page');

/** Leads the golfer into a tournament over any page: from the first sheet of `entry` to the golf view. */
export function TournamentEntry() {
  const sheet = useValue(entry, 'sheet');
  const skipCode = useValue(entry, 'skipCode');
  const roundSequence = useValue(entry, 'roundSequence');
  const details = useValue(entry, 'details');
  const tournamentCode = useValue(entry, 'code');
  // False while `details` is null. With `is_tournament_HDCP` true, a `tournament_HDCP` of 12 and
  // an `HDCP` of 18, the modal shows 12 and offers no ruler to change it.
  const isFixed = details?.is_tournament_HDCP === true;
  useEndWithPage(begunOn, closeEntry);

  return (
    <>
      <CheckTournament
        visible={sheet === 'check'}
        tournamentCode={tournamentCode}
        onSuccess={() => goOn(pauses.join, () => entry.set('sheet', 'join'))}
        onScramble={() => goOn(pauses.teamView, play)}
        onBackdropPress={closeEntry}
      />
      <JoinTournament
        visible={sheet === 'join'}
        skipCode={skipCode}
        tournamentCode={tournamentCode}
        onSuccess={join}
        onScramble={(_, hasJoined) =>
          hasJoined ? goOn(pauses.golfView, play) : goOn(pauses.team, () => entry.set('sheet', 'check'))
        }
        onBackdropPress={closeEntry}
      />
      <TournamentModal
        visible={sheet === 'handicap'}
        isConfirming={sheet === 'confirmation'}
        HDCP={isFixed ? details.tournament_HDCP : details?.HDCP}
        editableHDCP={isFixed}
        createdFrom={details?.createdFrom}
        onBackButton={closeEntry}
        onStrokes={(HDCP) => {
          // The modal begins anew when it reopens, so strokes moved from 15 to 18 would be lost
          // unless kept here; the next opening starts at 18.
          entry.set('details', details && { ...details, HDCP });
          goOn(pauses.strokes, () => entry.set('sheet', 'handicap'));
        }}
        onChosen={() => goOn(pauses.confirmation, () => entry.set('sheet', 'confirmation'))}
        navigateToTScreen={() =>
          details?.passwordRequired ? entry.set('sheet', 'passcode') : goOn(pauses.golfView, play)
        }
      />
      <LeaderboardPassword
        visible={sheet === 'passcode'}
        tournamentCode={tournamentCode}
        roundSequence={roundSequence}
        onSuccess={(passcode) => goOn(pauses.golfView, () => play(passcode))}
        onBackdropPress={closeEntry}
      />
    </>
  );
}

function goOn(pause: number, step: () => void): void {
  // Closing clears the timer, so it has to come before `takeStep`; the other way round it would
  // cancel the step just set.
  closeEntry();
  takeStep(pause, step);
}

/** The server knows the code: who has joined already plays at once. */
function join(_code: string, hasJoined: boolean, details: JoinDetails): void {
  // Stored before anything is scheduled, because the handicap sheet reads the details and `play`
  // the round. A chosen round 2 is kept, an absent one becomes 1.
  entry.set('details', details);
  entry.set('roundSequence', details.roundSequence ?? 1);
  if (hasJoined) goOn(pauses.golfView, play);
  else goOn(pauses.handicap, () => entry.set('sheet', 'handicap'));
}

function play(passcode = ''): void {
  // Read when the pause is over, not when the step was set. `closeEntry` resets only `sheet`, so
  // code, round and coordinates are still there.
  const tournament = {
    code: entry.get('code'),
    passcode,
    roundSequence: entry.get('roundSequence'),
    courseLatitude: entry.get('courseLatitude'),
    courseLongitude: entry.get('courseLongitude'),
  };
  openGolfView((opening) => golfView.openTournament({ ...opening, ...tournament }), { offersFirmware: false });
}
