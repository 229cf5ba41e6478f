import type { ApiResponse } from '@/api/ApiService';
import { complaintOf, isRefusal, messageOf, type Outcome } from '@/api/answers';
import { nextChance, whenConnected } from '@/core/connectionrequest';
import { sleep, within } from '@/core/sleep';
import { showErrorAlert } from '@/core/ToastMessage';
import { createValues, useValue } from '@/core/values';
import { translate } from '@/i18n/Localization';
import type { Store } from '@/store';
import { appStore, ask } from '@/store/appStore';
import { selectSessionToken } from '@/store/auth/selectors';
import { devicesActions } from '@/store/devices/slice';
import { createPendingList } from '@/store/pending/pendingList';
import type { ProfileFields } from '@/store/profile/fields';
import { profileActions, selectGolferId } from '@/store/profile/slice';

/*
 * What golfers choose in their profile and for their devices stays in one list until the server has it. Pages show what
 * the server has with this list laid over it (`pendingFields`), and `deliver` sends what is in it.
 *
 * Out on a course requests arrive late, and those under way at the same time in any order. So a choice leaves the list once
 * the server has taken it, and nothing that was under way meanwhile may have undone it. Until then it goes out again.
 */

/** How long the next choice waits for the answer to the one before, in milliseconds … */
const PATIENCE = 3000;
/** … and after how long without one the golfer hears of it. */
const TOLD_AFTER = 20_000;
/** How long a request may still arrive: a phone's system may go on with what the app has given up. */
const STRAGGLING = 180_000;

export const PROFILE = 'profile';

type Fields = Readonly<Record<string, unknown>>;
type Choice = {
  id: string;
  golfer: string;
  /** `PROFILE`, or the id of the device whose settings the fields are. */
  record: string;
  fields: Fields;
  /** Hears the server's answer, or null when there won't be one that counts; only in the run of the choice. */
  end?: (answer: ApiResponse | null) => void;
};

const choices = createPendingList<Choice>('PENDING_CHOICES');
export const { load: loadChoices, subscribe: followChoices } = choices;

/** Empty while nobody is signed in. */
const golferId = () => selectGolferId(appStore().getState()) ?? '';
const ownChoices = () => choices.entriesOf(golferId());

/** What a golfer has chosen of a record and the server doesn't have yet. */
export function pendingFields(record: string, golfer = golferId()): Fields {
  const own = choices.entriesOf(golfer).filter((choice) => choice.record === record);
  return Object.assign({}, ...own.map(({ fields }) => fields));
}

const choiceOf = (record: string, fields: Fields): Choice => {
  return { id: `${Date.now()} ${Math.random()}`, golfer: golferId(), record, fields };
};

/** Keeps a choice, with or without a connection. */
export function keepChoice(record: string, fields: Fields): void {
  choices.add(choiceOf(record, fields));
  deliver();
}

/**
 * Keeps what a golfer has chosen on a page, and tells whether the server has it. Where the phone knows that it isn't
 * connected, the golfer hears that and nothing is kept. With `isQuiet` the server's word on a success isn't shown.
 */
export async function saveChoice(record: string, fields: Fields, { isQuiet = false } = {}): Promise<boolean> {
  const choice = choiceOf(record, fields);
  const answer = new Promise<ApiResponse | null>((resolve) => {
    choice.end = resolve;
  });
  choices.add(choice);
  if (await whenConnected()) deliver();
  else drop(choice);

  const tell = (message: string, long = false) => golferId() === choice.golfer && showErrorAlert(message, long);
  if (!isQuiet) answer.then((word) => word && sleep(500).then(() => tell(messageOf(word))));
  const word = await within(TOLD_AFTER, answer);
  if (word === undefined) tell(translate('No answer yet. Your choice is kept and will be sent again.'), true);
  return Boolean(word);
}

function drop(choice: Choice): void {
  choices.strikeOut(choice);
  choice.end?.(null);
}

const sending = createValues(() => ({
  /** Who sends just now: a later call of `deliver` takes over from the one before. */
  turn: null as object | null,
  /** While the next choice waits for the answer to the one before. */
  wait: null as Promise<void> | null,
  /** All that can still reach the server. */
  requests: new Set<Choice & { mayBeUndone: boolean }>(),
}));

/** Whether something has just gone out, and the answer may still come soon. */
export const useIsSaving = () => useValue(sending, 'wait') !== null;

/** Sends what the golfer has pending, the oldest first, again and again until the server has it all. */
export async function deliver(): Promise<void> {
  const turn = {};
  const isOn = () => sending.get('turn') === turn && ownChoices().length > 0;
  sending.set('turn', turn);
  await sending.get('wait');
  if (ownChoices().length > 1) choices.change(onlyLatest);

  let answer: Promise<void> | undefined;
  for (const choice of ownChoices()) {
    if (!isOn()) return;
    answer = send(choice);
    const wait = within(PATIENCE, answer).then(() => sending.set('wait', null));
    sending.set('wait', wait);
    await wait;
  }
  await answer;
  // The rest is in no hurry: each waits for the answer to the one before, so that none can undo another.
  for (let failures = 1; isOn(); failures++) {
    await nextChance(failures);
    for (const choice of ownChoices()) if (isOn()) await send(choice);
  }
}

async function send(choice: Choice): Promise<void> {
  const isPending = () => ownChoices().some(({ id }) => id === choice.id);
  // The answer to an earlier request may have come meanwhile.
  if (!isPending()) return;
  const { record, fields } = choice;
  const isOfProfile = record === PROFILE;
  const action = isOfProfile
    ? profileActions.saveFieldsRequest(fields as ProfileFields)
    : devicesActions.saveSettings({ id: record, basicSetting: fields });
  const { answer, failure, mayBeUndone } = await follow(choice, ask(action));
  if (!isPending()) return;
  if (answer) {
    choice.end?.(answer);
    if (!mayBeUndone) choices.strikeOut(choice);
  } else if (isRefusal(failure)) {
    drop(choice);
    showErrorAlert(complaintOf(failure));
    const { dispatch } = appStore();
    if (!isOfProfile) dispatch(devicesActions.settingsRefused(record));
    // Something else may have changed it meanwhile.
    dispatch(isOfProfile ? profileActions.profiledetailsRequest() : devicesActions.deviceListRequest());
  }
}

/** Tells how a request ends, and whether another that was under way meanwhile may have undone it. */
async function follow(choice: Choice, outcome: Promise<Outcome>) {
  const requests = sending.get('requests');
  const request = { ...choice, mayBeUndone: false };
  for (const other of requests) {
    if (collide(request, other)) request.mayBeUndone = other.mayBeUndone = true;
  }
  requests.add(request);
  const { answer, failure } = await outcome;
  const end = () => requests.delete(request);
  if (answer || isRefusal(failure)) end();
  else sleep(STRAGGLING).then(end);
  return { answer, failure, mayBeUndone: request.mayBeUndone };
}

const isOfSame = (one: Choice, other: Choice) => one.golfer === other.golfer && one.record === other.record;

/** Some fields are members of a group that is also chosen as a whole, such as "usga_details[email]". */
const groupOf = (name: string) => name.split('[')[0];
const groupsOf = ({ fields }: Choice) => Object.keys(fields).map(groupOf);

function collide(one: Choice, other: Choice): boolean {
  if (one.id === other.id || !isOfSame(one, other)) return false;
  // A device's settings are saved as a whole, with the others as they were before.
  return one.record !== PROFILE || groupsOf(one).some((group) => groupsOf(other).includes(group));
}

/** Of several choices of the same only the last counts. */
function onlyLatest(all: readonly Choice[]): readonly Choice[] {
  return all.flatMap((choice, index) => {
    const later = all.slice(index + 1).filter((other) => isOfSame(other, choice));
    const chosenAnew = later.flatMap(groupsOf);
    const kept = Object.entries(choice.fields).filter(([name]) => !chosenAnew.includes(groupOf(name)));
    if (kept.length) return [{ ...choice, fields: Object.fromEntries(kept) }];
    choice.end?.(null);
    return [];
  });
}

/**
 * For forms that save fields of the profile by a request of their own, as it goes out. Once the server has them, they
 * count as a choice that was made then.
 */
export async function followForm(fields: Fields, outcome: Promise<Outcome>): Promise<void> {
  const form = choiceOf(PROFILE, fields);
  // A form before it may still wait for its answer.
  const before = [...ownChoices(), ...sending.get('requests')].map(({ id }) => id);
  const isOlder = ({ id }: Choice) => before.includes(id);
  const { answer, mayBeUndone } = await follow(form, outcome);
  if (!answer) return;
  choices.change((all) => onlyLatest([...all.filter(isOlder), form, ...all.filter((each) => !isOlder(each))]));
  if (!mayBeUndone) choices.strikeOut(form);
  // What goes out from now on must no longer say what the form has changed.
  deliver();
}

/** Saves what was decided just now, without a word: an earlier choice of the same doesn't undo it later. */
export function saveDecision(fields: ProfileFields): Promise<Outcome> {
  const outcome = ask(profileActions.saveFieldsRequest(fields));
  followForm(fields, outcome);
  return outcome;
}

const show = () => appStore().dispatch(profileActions.setPendingFields(pendingFields(PROFILE)));

/** Sends what is pending as soon as a session is open. */
export function startSending(store: Store): void {
  let before: string | null = null;
  store.subscribe(() => {
    const session = selectSessionToken(store.getState());
    if (session && session !== before) deliver();
    before = session;
  });
  choices.subscribe(show);
}
