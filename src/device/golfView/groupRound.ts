import { deviceState } from '@/device/deviceState';
import { openGolfView } from '@/device/golfView/openGolfView';
import { mayOpenRound } from '@/device/golfView/pausedRound';
import { golfView } from '@/native/golfView';

/** Yes: opens the round about which the golfer was asked. */
export function openPendingTeam(): void {
  const teamId = deviceState.get('pendingTeamId');
  if (!teamId) return;
  sendTeamViewer(teamId);
  deviceState.set('roundLoader', { loading: false });
  deviceState.set('pendingTeamId', '');
}

/** Opens the round of a group in the golf view, unless another one lies paused. */
export async function sendTeamViewer(teamId: string): Promise<void> {
  if (!(await mayOpenRound(teamId))) return;
  openGolfView((opening) => golfView.openTeam({ ...opening, teamId, isTeamResume: false }));
}
