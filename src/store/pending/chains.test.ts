import { phone } from '@sandbox/phone';
import { run } from '@/core/run';
import type { UserProfile } from '@/core/UserProfile';
import { createStore, type Store } from '@/store';
import { ask } from '@/store/appStore';
import { authActions } from '@/store/auth/slice';
import { devicesActions } from '@/store/devices/slice';
import { PROFILE, pendingFields, saveChoice } from '@/store/pending/saveChoice';
import { profileActions } from '@/store/profile/slice';

/*
 * Golfers choose, sign out and close the app at any time, while requests get lost, arrive late and are refused. In the end
 * the app and the server agree on what was chosen last, unless the golfer was told. A chain that fails can be played again
 * by its number: SEED=17, and CHAINS=500 plays that many.
 */

const FIRST = Number(process.env.SEED ?? 1);
const CHAINS = Number(process.env.CHAINS ?? (process.env.SEED ? 1 : 100));
const DEVICE = 'device';
const REFUSED = 'refused';

/** Mulberry32. */
function randomOf(seed: number) {
  let state = seed * 7919;
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  const upTo = (limit: number) => Math.floor(next() * limit);
  return {
    upTo,
    isSo: (chance: number) => next() < chance,
    of: <Each>(all: readonly Each[]) => all[upTo(all.length)] as Each,
  };
}

const fates = ['lost', 'late', 'unanswered', 'slow', 'fails', 'fine'] as const;

const after = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));
const never = new Promise<never>(() => {});

/** A server behind a network that the chain makes worse and better. */
function serverFor(random: ReturnType<typeof randomOf>) {
  const profile: Record<string, unknown> = { _id: 'golfer', hand: 'none', gender: 'none', email: 'none' };
  let settings: Record<string, unknown> = { units: 'none', theme: 'none' };
  const server = {
    isBad: false,
    /** Those that are on their way: closing the app ends them. */
    open: new Set<() => void>(),
    held: () => ({ ...profile, ...settings }),
    async answer(address: string, { method = 'GET', body, signal }: RequestInit): Promise<Response> {
      const fate = server.isBad ? random.of(fates) : 'fine';
      const isClosed = new Promise<'closed'>((resolve) => server.open.add(() => resolve('closed')));
      const givenUp = new Promise<never>((_, reject) =>
        signal?.addEventListener('abort', () => reject(new Error('Gone'))),
      );
      givenUp.catch(() => undefined);
      const way = {
        lost: 0,
        late: random.upTo(150_000),
        unanswered: 200,
        slow: random.upTo(10_000),
        fails: 100,
        fine: 50,
      };
      const arrival = (async () => {
        if ((await Promise.race([after(way[fate]), isClosed])) === 'closed' || fate === 'lost') return never;
        const answer = server.take(address, method, body);
        if (fate === 'fails') throw new TypeError('The connection broke');
        return fate === 'unanswered' ? never : answer;
      })();
      arrival.catch(() => undefined);
      return Promise.race([arrival, givenUp]);
    },
    take(address: string, method: string, body: RequestInit['body']): Response {
      const list = () => ({ data: [{ _id: DEVICE, basicSetting: { ...settings } }] });
      if (method === 'GET') {
        const answer = address.endsWith('user-device/list') ? list() : { data: { ...profile } };
        return Response.json({ type: 'success', message: '', ...answer });
      }
      const isForm = body instanceof FormData;
      const fields = isForm
        ? Object.fromEntries((body as unknown as Map<string, string>).entries())
        : JSON.parse(String(body)).basicSetting;
      const refused = Object.values(fields).find((value) => String(value).startsWith(REFUSED));
      // Some servers say it with a status, others without.
      if (refused) return Response.json({ type: 'error', message: refused }, { status: random.isSo(0.5) ? 500 : 200 });
      if (isForm) Object.assign(profile, fields);
      else settings = fields;
      return Response.json({ type: 'success', message: 'Saved.', data: isForm ? { ...profile } : {} });
    },
  };
  return server;
}

async function pass(milliseconds: number): Promise<void> {
  await jest.advanceTimersByTimeAsync(milliseconds);
}

async function start(): Promise<Store> {
  run.restart();
  const store = createStore();
  await signIn(store);
  return store;
}

async function signIn(store: Store): Promise<void> {
  for (let tries = 0; !store.getState().AuthReducer.getTokenResponse; tries++) {
    store.dispatch(profileActions.profiledetailsRequest({ token: `session ${Math.random()}` }));
    await pass(61_000);
    if (tries > 50) throw new Error('Nobody can sign in');
  }
  store.dispatch(devicesActions.deviceListRequest());
}

async function play(seed: number): Promise<void> {
  const random = randomOf(seed);
  const server = serverFor(random);
  phone.restart();
  jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation((address, options = {}) => server.answer(String(address), options));
  const last: Record<string, unknown> = {};
  const told = new Set<unknown>();
  const stopHearing = run.subscribe(() => {
    for (const { message } of run.get('toasts')) told.add(message);
  });
  const story: string[] = [];
  let store = await start();
  for (let step = 0; step < 12; step++) {
    const name = random.of(['hand', 'gender', 'email', 'units', 'theme']);
    const isOfDevice = ['units', 'theme'].includes(name);
    const value = `${random.isSo(0.1) ? REFUSED : 'chosen'} ${step}`;
    const action = random.of(['choose', 'choose', 'choose', 'form', 'close', 'sign out', 'worse', 'better', 'look']);
    story.push(`${action} ${name} ${value}`);
    if (action === 'choose') {
      saveChoice(isOfDevice ? DEVICE : PROFILE, { [name]: value }, { isQuiet: true });
      last[name] = value;
    } else if (action === 'form' && !isOfDevice) {
      const request = profileActions.updateProfileRequest({ [name]: value });
      const outcome = ask(request);
      // The page waits for the answer, and says so when none came.
      await pass(61_000);
      if ((await outcome).answer) last[name] = value;
      else delete last[name];
    } else if (action === 'close') {
      for (const end of server.open) end();
      store = await start();
    } else if (action === 'sign out') {
      store.dispatch(authActions.logoutRequest());
      await pass(random.upTo(5000));
      await signIn(store);
    } else if (action === 'look') {
      store.dispatch(profileActions.profiledetailsRequest());
      store.dispatch(devicesActions.deviceListRequest());
    } else {
      server.isBad = action === 'worse';
    }
    await pass(random.of([0, 100, 2000, 30_000, 90_000]));
  }
  server.isBad = false;
  store.dispatch(devicesActions.deviceListRequest());
  await pass(1_000_000);
  stopHearing();

  const { ProfileReducer, DevicesReducer } = store.getState();
  const shown: Record<string, unknown> = {
    ...(ProfileReducer.profileDetails?.data as UserProfile),
    ...DevicesReducer.savedSettings?.[DEVICE],
    ...pendingFields(DEVICE),
  };
  const held: Record<string, unknown> = server.held();
  for (const [name, value] of Object.entries(last)) {
    const isRight = String(value).startsWith(REFUSED) ? told.has(value) : held[name] === value && shown[name] === value;
    if (!isRight)
      throw new Error(
        `SEED=${seed}: ${name} is ${held[name]}, shown ${shown[name]}, chosen ${value}\n${story.join('\n')}`,
      );
  }
  expect([pendingFields(PROFILE), pendingFields(DEVICE)]).toEqual([{}, {}]);
}

test('whatever happens on the way, the last choice counts', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  jest.useFakeTimers();
  const failures: string[] = [];
  for (let seed = FIRST; seed < FIRST + CHAINS; seed++) {
    await play(seed).catch((error) => failures.push(String(error.message)));
  }
  jest.useRealTimers();
  if (failures.length) throw new Error(`${failures.length} of ${CHAINS}\n${failures.slice(0, 3).join('\n\n')}`);
});
