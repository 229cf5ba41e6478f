import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { run } from '@/core/run';
import { showErrorAlert } from '@/core/ToastMessage';
import { createValues } from '@/core/values';
import { findDevice } from '@/device/deviceList';
import { type DeviceEntry, deviceState } from '@/device/deviceState';
import { askForRounds, getHistoryScore, isReadingHistory } from '@/device/storedRounds/history';
import { translate } from '@/i18n/Localization';

/*
 * A Kestrin+ that was away for long is asked whether it holds rounds, and so is one before its firmware is replaced. When
 * it does, the golfer decides whether they are read.
 */

const DAY = 24 * 60 * 60 * 1000;

/** The golfer has the rounds read, gives them up or leaves it open; "none" when the question went away by itself. */
type PendingRoundsAnswer = 'read' | 'giveUp' | 'leave' | 'none';

type Question = { answer: Promise<PendingRoundsAnswer>; settle: (answer: PendingRoundsAnswer) => void };

/** The last one, answered or not, since a watch was asked for its rounds. */
const questions = createValues(() => ({ last: null as Question | null }));

/** Asks a Kestrin+ once a day at most, when it connects. */
export async function checkDeviceConnectTime(peripheralId: string, name: string): Promise<void> {
  try {
    const last = await LocalStorageService.getItem(AppConfig.DEVICE_CONNECT_TIME);
    if (last && Date.now() - Date.parse(last) >= DAY) await checkUnsyncedRound(peripheralId, name);
    else forgetPendingRounds();
    // A store that takes nothing has the watch asked more often.
    await LocalStorageService.setItem(AppConfig.DEVICE_CONNECT_TIME, new Date().toISOString()).catch(() => undefined);
  } catch {
    showErrorAlert(translate('Something went wrong'));
    forgetPendingRounds();
  }
}

/** Asks a Kestrin+ whether it holds rounds; when it does, the golfer is asked about them soon after. */
export async function checkUnsyncedRound(peripheralId: string, name: string): Promise<void> {
  if (!deviceState.get('pendingRoundsPrompt')) questions.set('last', null);
  const entry = findDevice({ peripheralId });
  // Its rounds are on their way already, and the answer would get lost among them.
  if (entry && isReadingHistory(entry)) return;
  deviceState.set('unsyncedQueryPending', true);
  if (!(await askForRounds(peripheralId, name))) forgetPendingRounds();
}

/** The watch holds rounds: the golfer is asked what to do with them. */
export function askAboutPendingRounds(
  { peripheralId }: DeviceEntry,
  peripheralName: string,
): Promise<PendingRoundsAnswer> {
  const question = (deviceState.get('pendingRoundsPrompt') && questions.get('last')) || newQuestion();
  questions.set('last', question);
  deviceState.set('pendingRoundsPrompt', {
    title: translate('golf data found'),
    description: translate('we found golf data not yet'),
    peripheralId,
    peripheralName,
  });
  deviceState.set('pendingRoundsVisible', true);
  return question.answer;
}

function newQuestion(): Question {
  let settle: Question['settle'] = () => undefined;
  const answer = new Promise<PendingRoundsAnswer>((resolve) => {
    settle = resolve;
  });
  return { answer, settle };
}

/** What the golfer says to the rounds that the watch held when it was last asked; undefined when there is no question. */
export function pendingRoundsAnswer(): Promise<PendingRoundsAnswer> | undefined {
  return questions.get('last')?.answer;
}

export function forgetPendingRounds(answer: PendingRoundsAnswer = 'none'): void {
  deviceState.set('unsyncedQueryPending', false);
  deviceState.set('pendingRoundsVisible', false);
  deviceState.set('pendingRoundsPrompt', null);
  questions.get('last')?.settle(answer);
  if (answer === 'none') questions.set('last', null);
}

/** Yes: reads the rounds, in place of whatever the golfer was about to do with the watch. */
export function readPendingRounds(): void {
  const prompt = deviceState.get('pendingRoundsPrompt');
  forgetPendingRounds('read');
  if (!prompt?.peripheralId || !prompt.peripheralName) return;
  getHistoryScore(prompt.peripheralId, prompt.peripheralName);
  run.get('staticNav')?.goBack();
}
