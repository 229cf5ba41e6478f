import { jsonHeaders, postApi } from '@/api/ApiService';
import { isSuccess } from '@/api/answers';
import { connectionrequest } from '@/core/connectionrequest';
import { deviceState } from '@/device/deviceState';
import { sendTeamViewer } from '@/device/golfView/groupRound';
import type { ActiveRound } from '@/device/liveRound/activeRound';
import { live, stopReading } from '@/device/liveRound/liveState';
import { translate } from '@/i18n/Localization';
import { sessionToken } from '@/store/appStore';

/**
 * Brings a round that runs on a watch to the server, which gives it to a group, and opens that group's round in the golf
 * view, or asks the golfer first.
 */
export async function submitFullRoundDataToDB(round: object, askFirst: boolean): Promise<void> {
  const session = sessionToken();
  const { kestrin_round_id: roundId = 0 } = round as Partial<ActiveRound>;
  // Whatever the watch tells of it now comes too late.
  if (live.get('reading')?.roundId === roundId) stopReading();
  live.set('underWay', [...live.get('underWay'), roundId]);
  const teamId = await sync(round);
  live.set(
    'underWay',
    live.get('underWay').filter((other) => other !== roundId),
  );
  if (sessionToken() !== session) return;
  if (!teamId) {
    live.set('wanted', askFirst ? null : roundId);
    await showServerError('Round sync error', askFirst ? undefined : 'Please try again');
  } else if (askFirst) {
    deviceState.set('pendingTeamId', teamId);
    deviceState.set('roundLoader', {
      loading: true,
      reEnterRound: true,
      heading: 'Round started in kestrin',
      subText: 'Would you like to sync?',
    });
  } else {
    deviceState.set('pendingTeamId', '');
    deviceState.set('roundLoader', { loading: false });
    sendTeamViewer(teamId);
  }
}

/** The id of the group's round; nothing when the server didn't take it. */
async function sync(round: object): Promise<string | undefined> {
  try {
    const headers = jsonHeaders(sessionToken());
    const answer = await postApi('golf-round/device/sync', round, headers);
    return isSuccess(answer.data) ? (answer.data.data as { team_id?: string } | undefined)?.team_id : undefined;
  } catch (error) {
    console.warn('The live round was not synced', error);
  }
}

/** Ends what the golfer was waiting for; once the watch connects again, its round is read anew. */
export function showRoundError(heading: string, subText = 'Please disconnect and again connect the device'): void {
  deviceState.set('roundLoader', { loading: true, error: true, heading, subText });
}

/** The same where a server was asked: while the phone is offline, nothing else helps. */
export async function showServerError(heading: string, remedy?: string): Promise<void> {
  const session = sessionToken();
  const isConnected = await connectionrequest().catch(() => false);
  if (sessionToken() !== session) return;
  showRoundError(heading, isConnected ? remedy : translate('please connect with nternet'));
}

/** Takes back what the golfer is asked about the last round: it is over, or another one has begun. */
export function closeQuestion(): void {
  deviceState.set('showRoundStartKestrinModal', false);
  if (deviceState.get('roundLoader').reEnterRound) deviceState.set('roundLoader', { loading: false });
  deviceState.set('pendingTeamId', '');
  live.set('lastRead', null);
}

/** Hides what tells of a round. One that the golfer wanted, but the server didn't get, is asked about once more. */
export function closeRoundMessage(): void {
  deviceState.set('roundLoader', { ...deviceState.get('roundLoader'), loading: false });
  const wanted = live.get('wanted');
  live.set('wanted', null);
  if (wanted === null || wanted !== live.get('lastRead')?.roundId) return;
  deviceState.set('activeRoundModalButtonStatus', true);
  deviceState.set('showRoundStartKestrinModal', true);
}
