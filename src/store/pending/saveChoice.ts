import { whenConnected } from '@/core/connectionrequest';
import { sleep, within } from '@/core/sleep';
import { showErrorAlert } from '@/core/ToastMessage';
import { createValues, useValue } from '@/core/values';
import { translate } from '@/i18n/Localization';
import type { Store } from '@/store';
import { selectSessionToken } from '@/store/auth/selectors';
import {
  addChoices,
  type Choices,
  choicesOf,
  dropChoices,
  PROFILE,
  recordsOf,
  valuesOf,
} from '@/store/pending/choices';
import { profileActions, selectGolferId } from '@/store/profile/slice';
import { messageOf, wordOf } from '@/store/requestWorkers';
import { outcomeOf, type SaveOutcome } from '@/store/saveOutcome';
import { errorMessage, isRefusal } from '@/store/unAuthorizedAccess';

/*
 * What golfers choose is pending until the server has confirmed it: pages show it, the phone keeps it over a restart, and
 * it is sent until an answer comes. Out on a course answers get lost, and the phone notices late that it has no
 * connection.
 */

/** How long the next choice waits for the answer to the one before, in milliseconds … */
const PATIENCE = 3000;
/** … and after how long without an answer all that is pending is sent again. */
const RETRY_TIME = 20_000;

type Line = ReturnType<typeof createLine>;
/** `lines` has one for each record into which golfers have chosen something in this run. */
const saving = createValues(() => ({ lines: new Map<string, Line>(), isAwaited: false }));

/** Whether the golfer has just chosen something, and the answer may still come soon. */
export const useIsSaving = () => useValue(saving, 'isAwaited');

/**
 * Saves what the golfer has chosen, and tells whether the server has it. A success is without a word when `quiet`. While
 * the phone knows that it isn't connected, the golfer is told and nothing is kept.
 */
export async function saveChoice(
  store: Store,
  record: string,
  values: Readonly<Record<string, unknown>>,
  quiet: boolean,
): Promise<boolean> {
  const golfer = selectGolferId(store.getState());
  let isSaved = Promise.resolve(false);
  await whenConnected(() => {
    if (!golfer || selectGolferId(store.getState()) !== golfer) return;
    addChoices(golfer, record, values);
    showPending(store);
    isSaved = lineOf(store, golfer, record).take(quiet);
    saving.set('isAwaited', true);
    within(PATIENCE, isSaved).then(() => saving.set('isAwaited', false));
  });
  return isSaved;
}

/** Sends what a golfer left, as soon as their session is open. */
export function sendPendingAtStart(store: Store): void {
  let session: string | null = null;
  store.subscribe(() => {
    const before = session;
    session = selectSessionToken(store.getState());
    const golfer = selectGolferId(store.getState());
    if (session === before || !session || !golfer) return;
    for (const record of recordsOf(golfer)) lineOf(store, golfer, record).send();
  });
}

function lineOf(store: Store, golfer: string, record: string): Line {
  const lines = saving.get('lines');
  const key = `${golfer} ${record}`;
  const isOpen = () => lines === saving.get('lines') && selectGolferId(store.getState()) === golfer;
  const line = lines.get(key) ?? createLine(store, golfer, record, isOpen);
  lines.set(key, line);
  return line;
}

/** Sends what is pending of one record, always all of it, so that nothing older goes out last. */
function createLine(store: Store, golfer: string, record: string, isOpen: () => boolean) {
  /** What has gone out, oldest first, and what ends the waiting for its answer. */
  const unanswered = new Map<Choices, () => void>();
  let latest: Choices | null = null;
  let before: Promise<unknown> = Promise.resolve();
  let next: Promise<boolean> | null = null;
  /** What the golfer still has to be told, if it happens. */
  const news = { isSaved: false, isLate: false };

  const pending = () => choicesOf(golfer, record);
  const isPending = (choices: Choices) =>
    Object.entries(choices).some(([name, { made }]) => pending()[name]?.made === made);

  function take(quiet: boolean): Promise<boolean> {
    news.isSaved ||= !quiet;
    news.isLate = true;
    return send();
  }

  /** What is chosen until it goes out goes along. */
  function send(): Promise<boolean> {
    next ??= before.then(() => {
      next = null;
      return isOpen() && deliver(pending());
    });
    return next;
  }

  async function deliver(choices: Choices): Promise<boolean> {
    if (!isPending(choices)) return true;
    latest = choices;
    const cameLater = new Promise<true>((resolve) => unanswered.set(choices, () => resolve(true)));
    const answer = outcomeOf(store, requestFor(record, choices)).then((outcome) => settle(choices, outcome));
    before = within(PATIENCE, answer);
    const isSaved = await within(RETRY_TIME, Promise.race([answer, cameLater]));
    if (!isOpen() || !isPending(choices)) return isSaved === true;

    sleep(isSaved === undefined ? 0 : RETRY_TIME).then(() => latest === choices && send());
    if (!isSaved && news.isLate) {
      showErrorAlert(translate('No answer yet. Your choice is kept and will be sent again.'), true);
      news.isLate = false;
    }
    return isSaved === true;
  }

  /** However late the answer comes: it also tells of what went out before. */
  async function settle(choices: Choices, { answer, failure }: SaveOutcome): Promise<boolean> {
    for (const [sent, endWaiting] of answer ? unanswered : []) {
      if (sent === choices) break;
      endWaiting();
    }
    unanswered.delete(choices);
    if (isRefusal(failure) && isOpen() && isPending(choices)) return refuse(choices, failure);
    if (!answer) return false;
    forget(choices, isOvertaken);
    if (news.isSaved && isOpen()) sleep(500).then(() => showErrorAlert(messageOf(answer)));
    news.isSaved = false;
    return true;
  }

  /** An older request that is still on its way may arrive last: then this one has to be sent once more. */
  const isOvertaken = (name: string, made: number) =>
    [...unanswered.keys()].some((choices) => choices[name] && choices[name].made !== made);

  /** Of several choices only one may be to blame: then each is sent by itself. */
  async function refuse(choices: Choices, failure: unknown): Promise<boolean> {
    const times = new Set(Object.values(choices).map(({ made }) => made));
    if (times.size === 1) {
      forget(choices);
      showErrorAlert(errorMessage(failure, wordOf));
      return false;
    }
    let areSaved = true;
    for (const time of times) {
      const together = Object.entries(pending()).filter(([, { made }]) => made === time);
      areSaved = (await deliver(Object.fromEntries(together))) && areSaved;
    }
    return areSaved;
  }

  function forget(choices: Choices, isKept: typeof isOvertaken = () => false): void {
    dropChoices(golfer, record, (name, { made }) => choices[name]?.made === made && !isKept(name, made));
    showPending(store);
  }

  return { take, send };
}

function showPending(store: Store): void {
  const golfer = selectGolferId(store.getState());
  if (golfer) store.dispatch(profileActions.setPendingFields(valuesOf(choicesOf(golfer, PROFILE))));
}

const requestFor = (_record: string, choices: Choices) => profileActions.updateInBackground(valuesOf(choices));
