import { deviceState } from '@/device/deviceState';
import { openGolfView } from '@/device/golfView/openGolfView';
import { golfView } from '@/native/golfView';

/** Yes: opens the round about which the golfer was asked. */
export function openPendingTeam(): void {
  const teamId = deviceState.get('pendingTeamId');
  if (!teamId) return;
  sendTeamViewer(teamId);
  deviceState.set('roundLoader', { loading: false });
  deviceState.set('pendingTeamId', '');
}

/** Opens the round of a group in the golf view. */
export function sendTeamViewer(teamId: string, isTeamResume = false): void {
  openGolfView((opening) => golfView.openTeam({ ...opening, teamId, isTeamResume }));
}
