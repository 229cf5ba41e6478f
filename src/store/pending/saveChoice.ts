import { type ApiResponse, RequestError } from '@/api/ApiService';
import { SocketSservice } from '@/api/SocketSservice';
import { whenConnected } from '@/core/connectionrequest';
import { sleep, within } from '@/core/sleep';
import { showErrorAlert } from '@/core/ToastMessage';
import { createValues, useValue } from '@/core/values';
import { translate } from '@/i18n/Localization';
import { appState } from '@/native/appState';
import { reachability } from '@/native/reachability';
import type { Store } from '@/store';
import { selectSessionToken } from '@/store/auth/selectors';
import { devicesActions } from '@/store/devices/slice';
import { createPendingList } from '@/store/pending/pendingList';
import { profileActions, selectGolferId } from '@/store/profile/slice';
import { messageOf } from '@/store/requestWorkers';
import { complaintOf, outcomeOf, type SaveOutcome } from '@/store/saveOutcome';
import { isRefusal } from '@/store/unAuthorizedAccess';

/*
 * What golfers choose in their profile and for their devices stays in one list until the server has it. Pages show what
 * the server has with this list laid over it (`pendingFields`). `deliver` sends what is in it, one choice after the other,
 * and strikes out what the server has taken or refused. Nothing else sends, and nothing is put back when something fails.
 *
 * Out on a course requests arrive late, and some twice. Those that are under way at the same time arrive in any order:
 * a choice is through only once the server has answered and none of the others can undo it (`settle`).
 */

/** How long the next choice waits for the answer to the one before, in milliseconds … */
const PATIENCE = 3000;
/** … after how long without an answer all that is pending goes out again, and the golfer hears of it … */
const PAUSE = 20_000;
/** … and how long that takes at most where answers stay away, so that it doesn't drain the battery. */
const LONGEST_PAUSE = 320_000;
/** How long the phone's system may go on sending what the app has given up. */
const STRAGGLING = 120_000;

export const PROFILE = 'profile';

type Fields = Readonly<Record<string, unknown>>;
/** Fields of the profile, or settings of a device, whose id `record` then is. */
type Content = { golfer: string; record: string; fields: Fields };
type Choice = Content & {
  id: string;
  /** Hears the server's answer, or null when there won't be one that counts; only in the run of the choice. */
  end?: (answer: ApiResponse | null) => void;
};
/** One that can still reach the server; `others` were under way with it. */
type Request = Content & { others: Set<Request>; ended: Promise<void> };

const choices = createPendingList<Choice>('PENDING_CHOICES');
export const { load: loadChoices, subscribe: followChoices } = choices;

const sending = createValues(() => ({
  store: null as Store | null,
  requests: new Set<Request>(),
  /** Who sends just now: a later call of `deliver` takes over from the one before. */
  turn: null as object | null,
  /** While the last request has no answer yet, and hasn't waited for it long enough. */
  last: null as Promise<unknown> | null,
}));

/** Empty while nobody is signed in. */
function golferId(): string {
  const store = sending.get('store');
  return (store && selectGolferId(store.getState())) ?? '';
}
const ownChoices = () => choices.entriesOf(golferId());

/** What a golfer has chosen of a record and the server doesn't have yet. */
export function pendingFields(record: string, golfer = golferId()): Fields {
  const own = choices.entriesOf(golfer).filter((choice) => choice.record === record);
  return Object.assign({}, ...own.map(({ fields }) => fields));
}

/** Whether something has just gone out, and the answer may still come soon. */
export const useIsSaving = () => useValue(sending, 'last') !== null;

/** Keeps a choice, with or without a connection. */
export function keepChoice(record: string, fields: Fields): void {
  add(record, fields);
  deliver();
}

type Manner = {
  /** The golfer isn't told the server's word on a success. */
  isQuiet?: boolean;
  /** Runs when the phone is connected, so that the choice is kept. */
  onKept?: () => void;
};

/**
 * Keeps what a golfer has chosen on a page, and tells whether the server has it. Where the phone knows that it isn't
 * connected, the golfer hears that and nothing is kept.
 */
export async function saveChoice(record: string, fields: Fields, { isQuiet, onKept }: Manner = {}): Promise<boolean> {
  const golfer = golferId();
  const { choice, answer } = add(record, fields);
  let isKept = false;
  await whenConnected(() => {
    isKept = true;
  });
  if (!isKept) {
    drop(choice);
    return false;
  }
  onKept?.();
  deliver();

  const tell = (message: string, long = false) => golferId() === golfer && showErrorAlert(message, long);
  if (!isQuiet) answer.then((word) => word && sleep(500).then(() => tell(messageOf(word))));
  const word = await within(PAUSE, answer);
  if (word === undefined) tell(translate('No answer yet. Your choice is kept and will be sent again.'), true);
  return Boolean(word);
}

function add(record: string, fields: Fields) {
  let end: Choice['end'];
  const answer = new Promise<ApiResponse | null>((resolve) => {
    end = resolve;
  });
  const choice = { id: newId(), golfer: golferId(), record, fields, end };
  choices.add(choice);
  return { choice, answer };
}

const newId = () => `${Date.now()} ${Math.random()}`;

function drop(choice: Choice): void {
  choices.strikeOut(choice);
  choice.end?.(null);
}

/** Sends what the golfer has pending, the oldest first, again and again until the server has it all. */
export async function deliver(): Promise<void> {
  const turn = {};
  sending.set('turn', turn);
  await sending.get('last');
  for (let pause = PAUSE; sending.get('turn') === turn; pause = Math.min(2 * pause, LONGEST_PAUSE)) {
    if (ownChoices().length > 1) choices.change(onlyLatest);
    for (const { id } of ownChoices()) {
      const choice = ownChoices().find((each) => each.id === id);
      if (!choice) continue;
      const last = within(PATIENCE, send(choice));
      sending.set('last', last);
      await last;
      sending.set('last', null);
      if (sending.get('turn') !== turn) return;
    }
    if (!ownChoices().length) return;
    await sleep(pause);
  }
}

/** Of several choices of the same only the last counts. */
function onlyLatest(all: readonly Choice[]): readonly Choice[] {
  return all.flatMap((choice, index) => {
    const later = all.slice(index + 1).filter((other) => isOfSame(other, choice));
    const fields = Object.entries(choice.fields);
    const kept = fields.filter(([name]) => !later.some((other) => contentOf(other.fields, name)));
    if (kept.length === fields.length) return [choice];
    if (kept.length) return [{ ...choice, fields: Object.fromEntries(kept) }];
    choice.end?.(null);
    return [];
  });
}

const isOfSame = (one: Content, other: Content) => one.golfer === other.golfer && one.record === other.record;

/** To be compared: what `fields` hold of a field, whose members have names like "usga_details[email]"; or nothing. */
function contentOf(fields: Fields, name: string): string | undefined {
  const groupOf = (each: string) => each.split('[')[0];
  const members = Object.entries(fields).filter(([each]) => groupOf(each) === groupOf(name));
  return members.length ? JSON.stringify(members) : undefined;
}

async function send(choice: Choice): Promise<void> {
  const store = sending.get('store');
  if (!store) return;
  const { id, golfer, record } = choice;
  let { fields } = choice;
  if (record !== PROFILE) {
    const { savedSettings } = store.getState().DevicesReducer;
    // A device that isn't registered any more.
    if (savedSettings && !savedSettings[record]) drop(choice);
    if (!savedSettings?.[record]) return;
    // The server takes them only as a whole.
    fields = { ...savedSettings[record], ...fields };
  }
  const action =
    record === PROFILE
      ? profileActions.updateInBackground(fields)
      : devicesActions.saveSettings({ id: record, basicSetting: fields });
  const session = selectSessionToken(store.getState());
  const outcome = outcomeOf(store, action);
  const request = follow({ golfer, record, fields }, outcome);
  const { answer, failure } = await outcome;
  // The golfer's next session doesn't know of it, and sends the choice once more.
  if (selectSessionToken(store.getState()) !== session) return;

  const present = choices.entriesOf(golfer).find((each) => each.id === id);
  if (present && answer) {
    present.end?.(answer);
    settle(present, request);
  } else if (present === choice && isRefusal(failure)) {
    drop(choice);
    showErrorAlert(complaintOf(failure));
    if (record !== PROFILE) store.dispatch(devicesActions.settingsRefused(record));
    // Something else may have changed it meanwhile.
    store.dispatch(record === PROFILE ? profileActions.profiledetailsRequest() : devicesActions.deviceListRequest());
  }
}

/** The server has the choice. Where another request can undo it, it goes out once more when that one has ended. */
function settle(choice: Choice, { others }: Request): void {
  const undoes = ({ fields }: Request) =>
    Object.keys(choice.fields).some((name) => {
      const value = contentOf(fields, name);
      return value !== undefined && value !== contentOf(choice.fields, name);
    });
  const rivals = [...others].filter((other) => isOfSame(other, choice) && undoes(other));
  if (rivals.length) Promise.all(rivals.map(({ ended }) => ended)).then(deliver);
  else choices.strikeOut(choice);
}

/** Notes what has gone out, until it can't reach the server any more. */
function follow(content: Content, outcome: Promise<SaveOutcome>): Request {
  const requests = sending.get('requests');
  const mayStraggle = ({ failure }: SaveOutcome) => failure instanceof RequestError && !failure.response;
  const ended = outcome.then((how) => (mayStraggle(how) ? sleep(STRAGGLING) : undefined));
  const request = { ...content, others: new Set(requests), ended };
  for (const other of requests) other.others.add(request);
  requests.add(request);
  ended.then(() => requests.delete(request));
  return request;
}

/**
 * For a form that saves fields of the profile by a request of its own and isn't sent again: call this as it goes out, and
 * what it returns with the outcome. Once the server has it, it counts as a choice that was made when it went out.
 */
export function followForm(golfer: string, fields: Fields): (outcome: SaveOutcome) => void {
  const form = { id: newId(), golfer, record: PROFILE, fields };
  const older = new Set(choices.entriesOf(golfer).map(({ id }) => id));
  let end: (outcome: SaveOutcome) => void = () => {};
  const outcome = new Promise<SaveOutcome>((resolve) => {
    end = resolve;
  });
  const request = follow(form, outcome);
  outcome.then(({ answer }) => {
    if (!answer) return;
    const isOlder = ({ id }: Choice) => older.has(id);
    choices.change((all) => onlyLatest([...all.filter(isOlder), form, ...all.filter((each) => !isOlder(each))]));
    settle(form, request);
  });
  return end;
}

const show = () => sending.get('store')?.dispatch(profileActions.setPendingFields(pendingFields(PROFILE)));

/** Sends what is pending as soon as a session is open, and whenever the connection may be there again. */
export function startSending(store: Store): void {
  sending.set('store', store);
  let before: unknown;
  store.subscribe(() => {
    const { AuthReducer, DevicesReducer } = store.getState();
    // What is pending for devices waits until the app knows them.
    const now = `${AuthReducer.getTokenResponse} ${DevicesReducer.savedSettings !== null}`;
    if (now !== before) deliver();
    before = now;
  });
  choices.subscribe(show);
  SocketSservice.followReconnections(deliver);
  appState.onChange((state) => state === 'active' && deliver());
  reachability.onReconnection(deliver);
}
