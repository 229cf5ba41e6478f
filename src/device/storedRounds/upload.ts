import { jsonHeaders, postApi } from '@/api/ApiService';
import { isSuccess, messageOf, RequestError } from '@/api/answers';
import { showErrorAlert } from '@/core/ToastMessage';
import type { DownloadedHistory } from '@/device/deviceState';
import type { DeviceRound } from '@/device/storedRounds/deviceRound';

/** Sends rounds to the server, into the account of the session's golfer; true when it has them all. */
export async function uploadRounds(
  history: DownloadedHistory,
  rounds: readonly DeviceRound[],
  session: string | null,
): Promise<boolean> {
  const headers = jsonHeaders(session);
  try {
    const { data } = await postApi('user-golf-round/save/round', rounds, headers);
    if (history.model === 'dravik') sendDiagnosticCopy(history, rounds, headers);
    return isSuccess(data);
  } catch (error) {
    if (error instanceof RequestError) showErrorAlert(messageOf(error.response?.data));
    return false;
  }
}

/**
 * With what the Dravik sent and what the app made of it, support can tell where a round went wrong. Nobody misses it when
 * it fails.
 */
async function sendDiagnosticCopy(
  { scoreFrameLog, shotFrameLog, scoreBytes, shotBytes }: DownloadedHistory,
  data: readonly DeviceRound[],
  headers: ReturnType<typeof jsonHeaders>,
): Promise<void> {
  const copy = {
    _History_ScoreData: JSON.stringify(scoreFrameLog),
    _Shot_TrackingData: JSON.stringify(shotFrameLog),
    __History_ScoreData: JSON.stringify(scoreBytes),
    __Shot_TrackingData: JSON.stringify(shotBytes),
    data,
  };
  await postApi('logger/dravik', copy, headers).catch(() => undefined);
}
