import type { Action } from '@reduxjs/toolkit';
import { whenConnected } from '@/core/connectionrequest';
import { sleep, within } from '@/core/sleep';
import { showErrorAlert } from '@/core/ToastMessage';
import { createValues, useValue } from '@/core/values';
import { translate } from '@/i18n/Localization';
import type { Store } from '@/store';
import { selectSessionToken } from '@/store/auth/selectors';
import type { UserDevice } from '@/store/devices/records';
import { devicesActions } from '@/store/devices/slice';
import {
  addChoices,
  type Choices,
  changeChoices,
  choicesOf,
  PROFILE,
  recordsOf,
  valuesOf,
} from '@/store/pending/choices';
import { profileActions, selectGolferId } from '@/store/profile/slice';
import { messageOf } from '@/store/requestWorkers';
import { complaintOf, outcomeOf, type SaveOutcome } from '@/store/saveOutcome';
import { isRefusal } from '@/store/unAuthorizedAccess';

/*
 * What golfers choose is pending until the server has confirmed it: pages show it, the phone keeps it over a restart, and
 * it is sent until an answer comes. Out on a course answers get lost, and the phone notices late that it has no
 * connection.
 */

/** How long the next choice waits for the answer to the one before, in milliseconds … */
const PATIENCE = 3000;
/** … after how long without an answer all that is pending is sent again … */
const RETRY_TIME = 20_000;
/** … and how much longer that takes at most where answers stay away, so that it doesn't drain the battery. */
const LONGEST_RETRY_TIME = 320_000;

type Line = ReturnType<typeof createLine>;
/** `lines` has one for each record into which golfers have chosen something in this run. */
const saving = createValues(() => ({ lines: new Map<string, Line>(), isAwaited: false }));

/** Whether the golfer has just chosen something, and the answer may still come soon. */
export const useIsSaving = () => useValue(saving, 'isAwaited');

type Values = Readonly<Record<string, unknown>>;
/** What the golfer is told if it happens: that the server has it, and that no answer comes. */
type News = { isSaved: boolean; isLate: boolean };

/**
 * Saves what the golfer has chosen, and tells whether the server has it. While the phone knows that it isn't connected,
 * the golfer is told and nothing is kept.
 */
export async function saveChoice(store: Store, record: string, values: Values, news: News): Promise<boolean> {
  const golfer = selectGolferId(store.getState());
  let isSaved = Promise.resolve(false);
  await whenConnected(() => {
    if (selectGolferId(store.getState()) !== golfer) return;
    isSaved = keepChoice(store, record, values, { news });
    saving.set('isAwaited', true);
    within(PATIENCE, isSaved).then(() => saving.set('isAwaited', false));
  });
  return isSaved;
}

/** The same for what holds without a connection too. A refusal brings back what is `confirmed`. */
export async function keepChoice(
  store: Store,
  record: string,
  values: Values,
  { news, confirmed }: { news?: News; confirmed?: Values },
): Promise<boolean> {
  const golfer = selectGolferId(store.getState());
  if (!golfer) return false;
  addChoices(golfer, record, values, confirmed);
  showPending(store);
  return lineOf(store, golfer, record).take(news);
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
  let retryTime = RETRY_TIME;
  const due: News = { isSaved: false, isLate: false };

  const pending = () => choicesOf(golfer, record);
  const isPending = (choices: Choices) =>
    Object.entries(choices).some(([name, { made }]) => pending()[name]?.made === made);

  function take(news?: News): Promise<boolean> {
    due.isSaved ||= news?.isSaved === true;
    due.isLate ||= news?.isLate === true;
    retryTime = RETRY_TIME;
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

    sleep(retryTime - (isSaved === undefined ? RETRY_TIME : 0)).then(() => latest === choices && send());
    retryTime = Math.min(2 * retryTime, LONGEST_RETRY_TIME);
    if (!isSaved && due.isLate) {
      showErrorAlert(translate('No answer yet. Your choice is kept and will be sent again.'), true);
      due.isLate = false;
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
    changeChoices(golfer, record, (name, choice) => {
      const sent = choices[name];
      if (!sent) return choice;
      return choice.made === sent.made && !isOvertaken(name, sent.made)
        ? undefined
        : { ...choice, confirmed: sent.value };
    });
    showPending(store);
    if (!isOpen()) return true;
    if (record !== PROFILE) store.dispatch(devicesActions.settingsSaved());
    if (due.isSaved) sleep(500).then(() => showErrorAlert(messageOf(answer)));
    due.isSaved = false;
    return true;
  }

  /** An older request that is still on its way may arrive last: then this one has to be sent once more. */
  const isOvertaken = (name: string, made: number) =>
    [...unanswered.keys()].some((choices) => choices[name] && choices[name].made !== made);

  /** Of several choices only one may be to blame: then each is sent by itself. */
  async function refuse(choices: Choices, failure: unknown): Promise<boolean> {
    const times = new Set(Object.values(choices).map(({ made }) => made));
    if (times.size === 1) {
      changeChoices(golfer, record, (name, choice) => (choice.made === choices[name]?.made ? undefined : choice));
      showPending(store);
      const basicSetting = choices.basicSetting?.confirmed as UserDevice['basicSetting'] | undefined;
      if (record !== PROFILE) store.dispatch(devicesActions.settingsRefused({ id: record, basicSetting }));
      showErrorAlert(complaintOf(failure));
      return false;
    }
    let areSaved = true;
    for (const time of times) {
      const together = Object.entries(pending()).filter(([, { made }]) => made === time);
      areSaved = (await deliver(Object.fromEntries(together))) && areSaved;
    }
    return areSaved;
  }

  return { take, send };
}

function showPending(store: Store): void {
  const golfer = selectGolferId(store.getState());
  if (golfer) store.dispatch(profileActions.setPendingFields(valuesOf(choicesOf(golfer, PROFILE))));
}

function requestFor(record: string, choices: Choices): Action {
  const data = valuesOf(choices);
  return record === PROFILE
    ? profileActions.updateInBackground(data)
    : devicesActions.saveSettings({ id: record, data });
}
