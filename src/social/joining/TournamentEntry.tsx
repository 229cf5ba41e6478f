import { useValue } from '@/core/values';
import { mayOpenRound, openGolfView, useDeviceValue } from '@/device';
import { golfView } from '@/native/golfView';
import { CheckTournament } from '@/social/joining/CheckTournament';
import { closeEntry, entry, takeStep } from '@/social/joining/entry';
import { type JoinDetails, JoinTournament } from '@/social/joining/JoinTournament';
import { LeaderboardPassword } from '@/social/joining/LeaderboardPassword';
import { TournamentModal } from '@/social/joining/TournamentModal';

/** In milliseconds: how long a sheet has to go before the golf view or the sheet after it comes. */
const pauses = { golfView: 800, join: 300, teamView: 500, team: 1000, handicap: 2000 };

/** Leads the golfer into a tournament over any page: from the first sheet of `entry` to the golf view. */
export function TournamentEntry() {
  const sheet = useValue(entry, 'sheet');
  const skipCode = useValue(entry, 'skipCode');
  const roundSequence = useValue(entry, 'roundSequence');
  const details = useValue(entry, 'details');
  const tournamentCode = useDeviceValue('tournamentCode');
  const isFixed = details?.is_tournament_HDCP === true;

  return (
    <>
      <CheckTournament
        visible={sheet === 'check'}
        tournamentCode={tournamentCode}
        onSuccess={() => goOn(pauses.join, () => entry.set('sheet', 'join'))}
        onScramble={(code) => goOn(pauses.teamView, () => play(code))}
        onBackdropPress={closeEntry}
      />
      <JoinTournament
        visible={sheet === 'join'}
        skipCode={skipCode}
        onSuccess={join}
        onScramble={(code, hasJoined) =>
          hasJoined ? goOn(pauses.golfView, () => play(code)) : goOn(pauses.team, () => entry.set('sheet', 'check'))
        }
        onBackdropPress={closeEntry}
      />
      <TournamentModal
        visible={sheet === 'handicap'}
        HDCP={isFixed ? details.tournament_HDCP : details?.HDCP}
        editableHDCP={isFixed}
        createdFrom={details?.createdFrom}
        onBackButton={closeEntry}
        navigateToTScreen={() =>
          details?.passwordRequired
            ? entry.set('sheet', 'passcode')
            : goOn(pauses.golfView, () => play(entry.get('code')))
        }
      />
      <LeaderboardPassword
        visible={sheet === 'passcode'}
        roundSequence={roundSequence}
        onSuccess={(passcode) => goOn(pauses.golfView, () => play(entry.get('code'), passcode))}
        onBackdropPress={closeEntry}
      />
    </>
  );
}

function goOn(pause: number, step: () => void): void {
  closeEntry();
  takeStep(pause, step);
}

/** The server knows the code: who has joined already plays at once. */
function join(code: string, hasJoined: boolean, details: JoinDetails): void {
  entry.set('code', code);
  entry.set('details', details);
  entry.set('roundSequence', details.roundSequence ?? 1);
  if (hasJoined) goOn(pauses.golfView, () => play(code));
  else goOn(pauses.handicap, () => entry.set('sheet', 'handicap'));
}

async function play(code: string, passcode = ''): Promise<void> {
  if (!(await mayOpenRound())) return;
  const tournament = {
    code,
    passcode,
    roundSequence: entry.get('roundSequence'),
    courseLatitude: entry.get('courseLatitude'),
    courseLongitude: entry.get('courseLongitude'),
  };
  openGolfView((opening) => golfView.openTournament({ ...opening, ...tournament }), { offersFirmware: false });
}
