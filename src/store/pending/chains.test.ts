import { phone } from '@sandbox/phone';
import { mergeInto } from '@sandbox/server/requests/profileForm';
import type { Profile } from '@sandbox/server/world/golfers';
import { run } from '@/core/run';
import { createStore, type Store } from '@/store';
import { ask } from '@/store/appStore';
import { authActions } from '@/store/auth/slice';
import { devicesActions } from '@/store/devices/slice';
import { PROFILE, pendingFields, saveChoice } from '@/store/pending/saveChoice';
import { profileActions } from '@/store/profile/slice';

/*
 * Golfers choose, sign out and close the app at any time, while requests get lost, arrive late and are refused, and another
 * phone of theirs changes the same. Pages show what was chosen last, unless the golfer was told, and in the end the server
 * has it. A chain has several parts; after each everything comes to rest and is compared. One that fails can be played
 * again by its number: SEED=17, and CHAINS=500 plays that many.
 */

const FIRST = Number(process.env.SEED ?? 1);
const CHAINS = Number(process.env.CHAINS ?? (process.env.SEED ? 1 : 60));
const PARTS = 10;
/** More of them in a part would only cover what the first ones did. */
const STEPS = 4;
const DEVICE = 'device';
const REFUSED = 'refused';

type Fields = Record<string, unknown>;

/** Sends a form, and tells whether the server has taken it. */
async function sendForm(fields: Fields): Promise<boolean> {
  const { answer } = await ask(profileActions.updateProfileRequest(fields));
  return Boolean(answer);
}

/** What pages show. */
function shownBy(store: Store) {
  const { ProfileReducer, DevicesReducer } = store.getState();
  const settings = { ...DevicesReducer.savedSettings?.[DEVICE], ...pendingFields(DEVICE) };
  return valuesOf({ profile: ProfileReducer.profileDetails?.data ?? {}, settings });
}

type Account = { profile: Fields; settings: Fields };

const newAccount = (golfer: string): Account => ({
  profile: { _id: golfer, handSide: 'none', set_goals: { one: 'none', other: 'none' }, usga_details: null },
  settings: { units: 'none', theme: 'none' },
});

/** One text for each thing that golfers decide on. */
function valuesOf({ profile, settings }: Account): Record<string, string> {
  const { one, other } = (profile.set_goals ?? {}) as Fields;
  const link = profile.usga_details as Fields | null | undefined;
  const values = {
    handSide: profile.handSide,
    'set_goals.one': one,
    'set_goals.other': other,
    usga_details: link ? [...new Set([link.email, link.ghin])].join(' and ') : null,
    units: settings.units,
    theme: settings.theme,
  };
  return Object.fromEntries(Object.entries(values).map(([name, value]) => [name, String(value)]));
}

const isOfDevice = (name: string) => ['units', 'theme'].includes(name);

/** What is sent for a value: a link to the handicap service has members, and ends as a whole. */
function fieldsFor(names: readonly string[], value: string): Fields {
  const fields = names.map((name) => {
    const isLink = name === 'usga_details' && value !== 'null';
    return isLink ? { 'usga_details[email]': value, 'usga_details[ghin]': value } : { [name]: value };
  });
  return Object.assign({}, ...fields);
}

/** What such fields say, by the names of `valuesOf`. */
const saidBy = (fields: Fields) =>
  Object.fromEntries(Object.entries(fields).map(([name, value]) => [name.split('[')[0] ?? '', String(value)]));

/** Mulberry32. */
function randomOf(seed: number) {
  let state = seed * 7919;
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  const isSo = (chance: number) => next() < chance;
  return {
    isSo,
    upTo: (limit: number) => Math.floor(next() * limit),
    of: <Each>(all: readonly Each[]) => all[Math.floor(next() * all.length)] as Each,
    some: <Each>(all: readonly Each[]) => all.filter(() => isSo(0.4)),
  };
}

const after = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));
const pass = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);
const never = () => new Promise<never>(() => {});

/** What hasn't arrived so long after it was sent never does, in milliseconds. */
const LATEST = 170_000;

/** How long a request and its answer take; without a time they get lost. */
type Way = { there?: number; back?: number; breaks?: boolean };
const fine: Way = { there: 50, back: 50 };
const badWays: Way[] = [
  {},
  { there: 50 },
  { there: 50, back: 50, breaks: true },
  ...[3000, LATEST, LATEST, LATEST].map((there) => ({ there, back: 50 })),
  ...[5000, 5000, 15_000].map((back) => ({ there: 50, back })),
];

/** What a form or a device's record holds. */
const fieldsIn = (body: RequestInit['body']): Fields =>
  body instanceof FormData
    ? Object.fromEntries(body as unknown as Map<string, string>)
    : JSON.parse(String(body)).basicSetting;

/** A server behind a network that the chain makes worse and better. */
function serverFor(random: ReturnType<typeof randomOf>, note: (event: string) => void) {
  const accounts = { golfer: newAccount('golfer'), other: newAccount('other') };
  /** A phone's system may go on sending what the app has given up. */
  const isStubborn = random.isSo(0.7);

  function change({ profile, settings }: Account, fields: Fields): void {
    for (const [name, value] of Object.entries(fields)) {
      const [group = '', member] = name.split(/[.[\]]/);
      const content = value === 'null' ? null : value;
      if (isOfDevice(name)) settings[name] = value;
      else mergeInto(profile as Profile, { [group]: member ? { [member]: value } : content });
    }
  }

  function take(account: Account, address: string, body: RequestInit['body']): Response {
    const devices = () => [{ _id: DEVICE, basicSetting: account.settings }];
    const data = () => (address.endsWith('user-device/list') ? devices() : account.profile);
    if (!body) return Response.json({ type: 'success', message: '', data: data() });
    const sent = fieldsIn(body);
    const refused = Object.values(sent).find((value) => String(value).startsWith(REFUSED));
    note(`the server ${refused ? 'refuses' : 'takes'} ${JSON.stringify(sent)}`);
    // Some servers say it with a status, others without.
    if (refused) return Response.json({ type: 'error', message: refused }, { status: random.isSo(0.5) ? 500 : 200 });
    // A device's settings are replaced as a whole.
    if (body instanceof FormData) change(account, sent);
    else account.settings = sent;
    return Response.json({ type: 'success', message: 'Saved.', data: data() });
  }

  const server = {
    accounts,
    change,
    isBad: false,
    /** What becomes of every other request while it is bad. */
    badWay: fine,
    /** Someone signs in: what that asks for comes through. */
    isOpening: false,
    /** What is said on the way: by requests, and by answers of which the app makes its next request. */
    underWay: new Set<Fields>(),
    async answer(address: string, { body, headers, signal }: RequestInit): Promise<Response> {
      const isFine = !server.isBad || (server.isOpening && !body);
      const { there, back, breaks } = isFine ? fine : random.of([fine, server.badWay]);
      const token = (headers as Record<string, string>)['x-access-token'] ?? '';
      const account = token.startsWith('other') ? accounts.other : accounts.golfer;
      const travel = async (time: number | undefined, ...contents: Fields[]) => {
        if (time === undefined) return never();
        for (const content of contents) server.underWay.add(content);
        await after(time);
        for (const content of contents) server.underWay.delete(content);
      };
      const arrival = async () => {
        // The app reads a device's settings before it changes some.
        const meant = body ? fieldsIn(body) : pendingFields(DEVICE);
        await travel(there, meant);
        if (signal?.aborted && !isStubborn) return never();
        const answer = take(account, address, body);
        await travel(back, meant, body ? {} : { ...account.settings });
        if (breaks) throw new TypeError('The connection broke');
        return answer;
      };
      const givenUp = new Promise<never>((_, reject) =>
        signal?.addEventListener('abort', () => reject(new Error('Gone'))),
      );
      return Promise.race([arrival(), givenUp]);
    },
  };
  return server;
}

type Server = ReturnType<typeof serverFor>;

/** What the app hears of the phone until it is closed. */
const hearing: (() => void)[] = [];
const { on } = phone;
phone.on = (...event) => {
  const stop = on(...event);
  hearing.push(stop);
  return stop;
};

/** Closes the app, which ends all that it does, and opens it again. */
async function start(server: Server): Promise<Store> {
  const now = Date.now();
  jest.clearAllTimers();
  jest.setSystemTime(now);
  server.underWay.clear();
  run.restart();
  for (const stop of hearing.splice(0)) stop();
  const store = createStore();
  await signIn(store, 'golfer', server);
  return store;
}

async function signIn(store: Store, golfer: 'golfer' | 'other', server: Server): Promise<void> {
  server.isOpening = true;
  store.dispatch(profileActions.profiledetailsRequest({ token: `${golfer} ${Date.now()}` }));
  for (let tries = 0; !store.getState().AuthReducer.getTokenResponse; tries++) {
    if (tries > 100) throw new Error('Nobody can sign in');
    await pass(100);
  }
  look(store, 'devices');
  await pass(200);
  server.isOpening = false;
}

/** As pages do when they show. */
function look(store: Store, at: 'profile' | 'devices'): void {
  store.dispatch(at === 'profile' ? profileActions.profiledetailsRequest() : devicesActions.deviceListRequest());
}

/** Each part is about one of these, and has a few of the deeds: so the same things meet more often. */
const settings = ['units', 'theme'];
const subjects = [['set_goals.one', 'set_goals.other'], ['usga_details'], settings, settings, ['handSide', 'units']];
const deeds = ['other phone', 'other phone', 'close', 'sign out', 'come back'] as const;

async function play(seed: number): Promise<void> {
  const random = randomOf(seed);
  const began = Date.now();
  const story: string[] = [];
  const note = (event: string) => story.push(`${((Date.now() - began) / 1000).toFixed(1)} s: ${event}`);
  const fail = (complaint: string) => {
    throw new Error(`SEED=${seed}: ${complaint}\n${story.join('\n')}`);
  };
  const server = serverFor(random, note);
  phone.restart();
  globalThis.fetch = (address, options = {}) => server.answer(String(address), options);
  const told = new Map<number, string>();
  const stopHearing = run.subscribe(() => {
    for (const { id, message } of run.get('toasts')) {
      if (!told.has(id)) note(`told "${message}"`);
      told.set(id, message);
    }
  });
  const isTold = (value: string) => [...told.values()].includes(value);
  let store = await start(server);

  /** What the golfer has decided last, which pages show until they hear otherwise. */
  const last: Record<string, string> = {};
  /** What the server may have in the end. */
  const possible: Record<string, readonly string[]> = {};
  const held = () => valuesOf(server.accounts.golfer);
  /** What can still reach the server. */
  const coming = (name: string) =>
    [{ ...pendingFields(PROFILE), ...pendingFields(DEVICE) }, ...server.underWay]
      .map((fields) => saidBy(fields)[name] ?? REFUSED)
      .filter((value) => !value.startsWith(REFUSED));
  const present = (name: string) => [...(possible[name] ?? []), held()[name] ?? '', ...coming(name)];

  function choose(names: readonly string[], value: string): void {
    note(`choose ${value} for ${names.join(' and ')}`);
    for (const name of names) {
      possible[name] = value.startsWith(REFUSED) ? present(name) : [value];
      last[name] = value;
    }
    saveChoice(names.some(isOfDevice) ? DEVICE : PROFILE, fieldsFor(names, value), { isQuiet: true });
  }

  async function fillIn(names: readonly string[], value: string): Promise<void> {
    note(`send a form with ${value} for ${names.join(' and ')}`);
    for (const name of names) {
      possible[name] = value.startsWith(REFUSED) ? present(name) : [...present(name), value];
      delete last[name];
    }
    const before = { ...possible };
    const toldBefore = told.size;
    let isSaved: boolean | undefined;
    sendForm(fieldsFor(names, value)).then((outcome) => {
      isSaved = outcome;
      note(`the form with ${value} is ${outcome ? 'saved' : 'not saved'}`);
      // Unless something else has been decided meanwhile.
      for (const name of names.filter((each) => outcome && possible[each] === before[each])) {
        possible[name] = [value];
        last[name] = value;
      }
    });
    // Some leave the page before the answer.
    const patience = random.of([0, 2, 100]);
    for (let waited = 0; isSaved === undefined && waited < patience; waited++) await pass(1000);
    if (isSaved === false && told.size === toldBefore) fail(`nobody hears that ${value} isn't saved`);
    if (isSaved === undefined && patience === 100) fail(`nobody hears what became of ${value}`);
  }

  function changeOnOtherPhone(names: readonly string[], value: string): void {
    note(`the other phone has ${value} for ${names.join(' and ')}`);
    for (const name of names) {
      possible[name] = [value, ...coming(name)];
      delete last[name];
    }
    server.change(server.accounts.golfer, fieldsFor(names, value));
  }

  async function signOutAndIn(): Promise<void> {
    for (const golfer of random.of([['golfer'], ['other', 'golfer']] as const)) {
      note(`sign out, and in as ${golfer}`);
      store.dispatch(authActions.logoutRequest());
      await pass(random.of([10, 3000]));
      await signIn(store, golfer, server);
      if (golfer === 'other') await pass(random.of([0, 4000, 20_000]));
    }
  }

  /** A choice shows until the golfer hears that it was refused, and no longer. */
  function checkPages(): void {
    const shown = shownBy(store);
    for (const [name, value] of Object.entries(last)) {
      if (isTold(value) === (shown[name] === value)) fail(`${name} shows ${shown[name]} after ${value}`);
    }
  }

  async function checkAll(): Promise<void> {
    server.isBad = false;
    await pass(1_000_000);
    checkPages();
    look(store, 'profile');
    look(store, 'devices');
    await pass(1000);
    const shown = shownBy(store);
    for (const [name, value] of Object.entries(held())) {
      const allowed = possible[name] ?? [valuesOf(newAccount('golfer'))[name]];
      if (shown[name] !== value) fail(`the server has ${value} for ${name}, pages show ${shown[name]}`);
      if (!allowed.includes(value)) fail(`the server has ${value} for ${name} in place of ${allowed.join(' or ')}`);
    }
    const unheard = Object.values(last).find((value) => value.startsWith(REFUSED) && !isTold(value));
    if (unheard) fail(`nobody hears that ${unheard} was refused`);
    const pending = JSON.stringify({ ...pendingFields(PROFILE), ...pendingFields(DEVICE) });
    if (pending !== '{}') fail(`${pending} is still pending`);
    const other = JSON.stringify(server.accounts.other);
    if (other !== JSON.stringify(newAccount('other'))) fail(`another golfer has ${other}`);
  }

  async function act(deed: 'choose' | 'fill in' | (typeof deeds)[number], subject: readonly string[], step: number) {
    const isOneRecord = new Set(subject.map(isOfDevice)).size === 1;
    const names = isOneRecord && random.isSo(0.3) ? subject : [random.of(subject)];
    const value = `${random.isSo(0.25) ? REFUSED : 'chosen'} ${step}`;
    const isForm = deed === 'fill in' && !names.some(isOfDevice);
    if (random.isSo(0.4)) look(store, names.some(isOfDevice) ? 'devices' : 'profile');
    if (isForm) await fillIn(names, value);
    // Pages only end the link to the handicap service; forms make it.
    else if (deed === 'choose' || deed === 'fill in') choose(names, names.includes('usga_details') ? 'null' : value);
    else if (deed === 'other phone') changeOnOtherPhone(names, `other ${step}`);
    else if (deed === 'close') {
      note('close the app and open it');
      store = await start(server);
    } else if (deed === 'sign out') await signOutAndIn();
    else {
      note('turn to another app and back');
      phone.goAway();
      phone.comeBack();
    }
    await pass(random.of([0, 100, 1000, 4000, 25_000]));
    checkPages();
  }

  try {
    for (let part = 0; part < PARTS; part++) {
      story.length = 0;
      server.badWay = random.of(badWays);
      const subject = random.of(subjects);
      const done = ['choose', 'choose', 'fill in', ...random.some(deeds)] as const;
      const troubled = 1 + random.upTo(STEPS);
      for (let step = 0; step < STEPS; step++) {
        server.isBad = step < troubled;
        await act(random.of(done), subject, part * STEPS + step);
      }
      note('all comes to rest');
      await checkAll();
    }
  } finally {
    stopHearing();
  }
}

test('whatever happens on the way, the last choice counts', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  jest.useFakeTimers();
  const failures: string[] = [];
  for (let seed = FIRST; seed < FIRST + CHAINS; seed++) {
    await play(seed).catch((error) => failures.push(String(error.message)));
  }
  jest.useRealTimers();
  // All of them by their first lines, and the story of the first ones.
  const summary = failures.map((failure) => failure.split('\n')[0]).join('\n');
  if (failures.length) {
    throw new Error(`${failures.length} of ${CHAINS}\n${summary}\n\n${failures.slice(0, 3).join('\n\n')}`);
  }
});
