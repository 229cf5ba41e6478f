import type { ApiResponse } from '@/api/ApiService';
import { complaintOf, isRefusal, messageOf, type Outcome, RequestError } from '@/api/answers';
import { nextChance, whenConnected } from '@/core/connectionrequest';
import { sleep, within } from '@/core/sleep';
import { showErrorAlert } from '@/core/ToastMessage';
import { createValues, useValue } from '@/core/values';
import { translate } from '@/i18n/Localization';
import type { Store } from '@/store';
import { appStore, ask, sessionToken } from '@/store/appStore';
import { selectSessionToken } from '@/store/auth/selectors';
import { devicesActions } from '@/store/devices/slice';
import { createPendingList } from '@/store/pending/pendingList';
import type { ProfileFields } from '@/store/profile/fields';
import { profileActions, selectGolferId } from '@/store/profile/slice';

/*
 * What golfers choose in their profile and for their devices stays in one list until the server has it. Pages show what
 * the server has with this list laid over it (`pendingFields`). `deliver` sends what is in it, one choice after the other,
 * and strikes out what the server has taken or refused. Nothing else sends, and nothing is put back when something fails.
 *
 * Out on a course requests arrive late, and those under way at the same time in any order. An answer ends a choice only
 * where none of the others can have undone it; else the choice goes out again.
 */

/** How long the next choice waits for the answer to the one before, in milliseconds … */
const PATIENCE = 3000;
/** … and after how long without one the golfer hears of it. */
const AWAITED = 20_000;
/** How long after its sending a request may reach the server: a phone's system may go on with what the app has given up. */
const STRAGGLING = 180_000;

export const PROFILE = 'profile';

type Fields = Readonly<Record<string, unknown>>;
/** Fields of the profile, or settings of a device, whose id `record` then is. */
type Content = { golfer: string; record: string; fields: Fields };
type Choice = Content & {
  id: string;
  /** Hears the server's answer, or null when there won't be one that counts; only in the run of the choice. */
  end?: (answer: ApiResponse | null) => void;
};
/** One that can still reach the server until it has `ended`, with those that were under way at the same time. */
type Request = Choice & { others: Set<Request>; ended: Promise<unknown> };

const choices = createPendingList<Choice>('PENDING_CHOICES');
export const { load: loadChoices, subscribe: followChoices } = choices;

const sending = createValues(() => ({
  requests: new Set<Request>(),
  /** Who sends just now: a later call of `deliver` takes over from the one before. */
  turn: null as object | null,
  /** While the last request has no answer yet, and hasn't waited for it long enough. */
  last: null as Promise<unknown> | null,
}));

/** Empty while nobody is signed in. */
const golferId = () => selectGolferId(appStore().getState()) ?? '';
const ownChoices = () => choices.entriesOf(golferId());

/** What a golfer has chosen of a record and the server doesn't have yet. */
export function pendingFields(record: string, golfer = golferId()): Fields {
  const own = choices.entriesOf(golfer).filter((choice) => choice.record === record);
  return Object.assign({}, ...own.map(({ fields }) => fields));
}

/** Whether something has just gone out, and the answer may still come soon. */
export const useIsSaving = () => useValue(sending, 'last') !== null;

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
  const word = await within(AWAITED, answer);
  if (word === undefined) tell(translate('No answer yet. Your choice is kept and will be sent again.'), true);
  return Boolean(word);
}

function drop(choice: Choice): void {
  choices.strikeOut(choice);
  choice.end?.(null);
}

/** Sends what the golfer has pending, the oldest first, again and again until the server has it all. */
export async function deliver(): Promise<void> {
  const turn = {};
  const isOn = () => sending.get('turn') === turn;
  sending.set('turn', turn);
  await sending.get('last');
  for (let failures = 1; isOn(); failures++) {
    if (ownChoices().length > 1) choices.change(onlyLatest);
    const sent: Promise<void>[] = [];
    for (const { id } of ownChoices()) {
      sent.push(send(id));
      const last = within(PATIENCE, sent.at(-1) ?? Promise.resolve());
      sending.set('last', last);
      await last;
      sending.set('last', null);
      if (!isOn()) return;
    }
    await Promise.all(sent);
    if (!ownChoices().length) return;
    await nextChance(failures);
  }
}

/** What `fields` say of the one that `name` belongs to: some have members, such as "usga_details[email]". */
const saying = (fields: Fields, name: string) =>
  Object.entries(fields).filter(([each]) => each.split('[')[0] === name.split('[')[0]);

const isOfSame = (one: Content, other: Content) => one.golfer === other.golfer && one.record === other.record;

/** Of several choices of the same only the last counts. */
function onlyLatest(all: readonly Choice[]): readonly Choice[] {
  return all.flatMap((choice, index) => {
    const later = all.slice(index + 1).filter((other) => isOfSame(other, choice));
    const kept = Object.entries(choice.fields).filter(([name]) => !later.some(({ fields }) => saying(fields, name)[0]));
    if (kept.length) return [{ ...choice, fields: Object.fromEntries(kept) }];
    choice.end?.(null);
    return [];
  });
}

async function send(id: string): Promise<void> {
  const present = () => ownChoices().find((choice) => choice.id === id);
  const choice = present();
  // The answer to an earlier request may have come meanwhile.
  if (!choice) return;
  const { record } = choice;
  const isOfProfile = record === PROFILE;
  // A device's settings go out as a whole: older ones that are still pending go along. The oldest goes alone, so that a
  // refusal has one to blame.
  const own = ownChoices().filter((each) => each.record === record);
  const together = isOfProfile ? [choice] : own.slice(0, own.indexOf(choice) + 1);
  const fields: Fields = Object.assign({}, ...together.map((each) => each.fields));
  const action = isOfProfile
    ? profileActions.saveFieldsRequest(fields as ProfileFields)
    : devicesActions.saveSettings({ id: record, basicSetting: fields });
  const session = sessionToken();
  const outcome = ask(action);
  const request = follow({ ...choice, fields }, outcome);
  const { answer, failure } = await outcome;
  const now = present();
  // The golfer's next session doesn't know of it, and sends the choice once more.
  if (!now || sessionToken() !== session) return;
  if (answer) {
    now.end?.(answer);
    settle(now, request);
  } else if (isRefusal(failure) && together.length === 1) {
    drop(now);
    showErrorAlert(complaintOf(failure));
    const { dispatch } = appStore();
    if (!isOfProfile) dispatch(devicesActions.settingsRefused(record));
    // Something else may have changed it meanwhile.
    dispatch(isOfProfile ? profileActions.profiledetailsRequest() : devicesActions.deviceListRequest());
  }
}

function follow(choice: Choice, outcome: Promise<Outcome>): Request {
  const requests = sending.get('requests');
  const sentAt = Date.now();
  const mayStraggle = ({ answer, failure }: Outcome) =>
    !answer && !(failure instanceof RequestError ? failure.response : failure);
  const ended = outcome.then((how): unknown => mayStraggle(how) && sleep(sentAt + STRAGGLING - Date.now()));
  const request = { ...choice, others: new Set(requests), ended };
  for (const other of requests) other.others.add(request);
  requests.add(request);
  ended.then(() => requests.delete(request));
  return request;
}

/** The server has the choice. Where another request said something else of the same, that one may have come later. */
function settle(choice: Choice, { others }: Request): void {
  const differs = ({ fields }: Content) =>
    Object.keys(choice.fields).some((name) => {
      const said = saying(fields, name);
      // A device's request writes the whole record, as it was read before.
      const isSilent = said.length === 0 && choice.record === PROFILE;
      return !isSilent && JSON.stringify(said) !== JSON.stringify(saying(choice.fields, name));
    });
  const rivals = [...others].filter((other) => isOfSame(other, choice) && differs(other));
  if (rivals.length) Promise.all(rivals.map(({ ended }) => ended)).then(deliver);
  else choices.strikeOut(choice);
}

/**
 * For forms that save fields of the profile by a request of their own, as it goes out. Once the server has them, they
 * count as a choice that was made then.
 */
export async function followForm(fields: Fields, outcome: Promise<Outcome>): Promise<void> {
  const form = choiceOf(PROFILE, fields);
  // A form before it may still wait for its answer.
  const older = new Set([...ownChoices(), ...sending.get('requests')].map(({ id }) => id));
  const request = follow(form, outcome);
  if (!(await outcome).answer) return;
  const isOlder = ({ id }: Choice) => older.has(id);
  choices.change((all) => onlyLatest([...all.filter(isOlder), form, ...all.filter((each) => !isOlder(each))]));
  settle(form, request);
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
