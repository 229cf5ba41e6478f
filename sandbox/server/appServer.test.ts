/*
 * Talks to a running sandbox over HTTP as the app would, and compares the answers and the state of
 * its world. A fresh sandbox is started before each test and closed after it, so tests may change
 * golfers, rounds and sessions freely. Sessions come from the sign-in requests where these are the
 * subject, and straight from `openSession` elsewhere. One-time codes reach the tests through the
 * lines that the server prints, so the order of the requests decides which line holds which code.
 */
import { decrypte, encrypte } from '@/core/cipher';
import deployment, { SETTINGS_PASSPHRASE } from '../deployment';
import { openSession, type Sandbox, startSandbox } from './index';

let sandbox: Sandbox;
let printed: string[];

beforeEach(async () => {
  printed = [];
  sandbox = await startSandbox({ print: (line) => printed.push(line) });
});
afterEach(() => sandbox.close());

type Sent = {
  token?: string;
  body?: unknown;
  /** The record that goes out as `_pl`. */
  secret?: object;
  /**
   * These are spread over the default headers last, so a name given here replaces the default.
   */
  headers?: Record<string, string>;
  situations?: string;
};

/** Sends as the app on Android does. */
async function send(request: string, { token = '', body, secret, headers, situations }: Sent = {}) {
  const [method, path] = request.split(' ');
  // Encoding keeps a text with slashes in one path segment: "broken@image/list" becomes
  // "/~broken%40image%2Flist", before "/api".
  const prefix = situations ? `/~${encodeURIComponent(situations)}` : '';
  const record = secret ? { _pl: deployment.encipherPayload(JSON.stringify(secret)) } : body;
  // For a form, fetch writes the content type itself, because it must name the boundary between
  // the parts; a header set here would lack it.
  const isForm = record instanceof FormData;
  const response = await fetch(`${sandbox.address}${prefix}/api/${path}`, {
    method,
    headers: {
      ...(isForm ? {} : { 'content-type': 'application/json' }),
      'x-access-token': token,
      authorization: deployment.credential,
      platform: 'android',
      'app-version': '1.6.1',
      'os-version': '34',
      ...headers,
    },
    body: isForm ? record : JSON.stringify(record),
  });
  // Some answers are HTML, so the body is read as text and parsed if it begins like an object;
  // anything else comes back under `text`. A `status` field in the JSON would hide the HTTP
  // status, as it is spread later.
  const text = await response.text();
  return { status: response.status, ...(text.startsWith('{') ? JSON.parse(text) : { text }) };
}

function form(fields: Record<string, string | Blob>): FormData {
  const filled = new FormData();
  for (const [name, value] of Object.entries(fields)) filled.append(name, value);
  return filled;
}

/**
 * Takes the six digits that end a printed line; without a line, or without such digits, it gives
 * undefined.
 */
const codeOf = (line?: string) => line?.match(/\d{6}$/)?.[0];

const phoneNumber = { country_code: '+1', phone: '2175550102' };
const login = 'POST user-login/otp-send';

// Each row spoils one thing in a request, and the pattern for the message shows that it was
// refused for that reason and not by another check with the same status.
test.each<[string, string, Sent, number, RegExp]>([
  ['another credential', 'GET image/list', { headers: { authorization: 'other' } }, 403, /credential/],
  ['no platform', 'GET image/list', { headers: { platform: 'web' } }, 400, /"platform"/],
  ['the version of the other platform', 'GET image/list', { headers: { platform: 'ios' } }, 400, /1\.6\.0 on ios/],
  ['a session token that has no place', 'GET image/list', { token: 'x' }, 400, /without the session token/],
  ['no session', 'GET user-details', {}, 401, /needs a session/],
  ['an unknown session', 'GET user-details', { token: 'undefined' }, 401, /session has ended/],
  ['a plain record', login, { body: phoneNumber }, 400, /"_pl"/],
  ['a formatted number', login, { secret: { ...phoneNumber, phone: '(217) 555' } }, 400, /phone: 8 to 15 digits/],
  ['a field too many', login, { secret: { ...phoneNumber, forPhonenumberChange: true } }, 400, /forPhonenumberChange/],
  ['a field too few', login, { secret: { phone: '2175550102' } }, 400, /country_code: .* missing/],
  ['a form for a record', login, { body: form({ phone: '1' }) }, 400, /application\/json, not multipart/],
  ['an unknown path', 'GET user-detail', {}, 404, /knows no "GET user-detail"/],
])('%s is refused', async (_, request, sent, status, message) => {
  expect(await send(request, sent)).toMatchObject({ status, type: 'error', message: expect.stringMatching(message) });
});

test('a golfer signs up, changes the phone number and deletes the account', async () => {
  const account = { first_name: 'Ines', last_name: 'Falk', country_code: '+49', phone: '15551234567' };
  const signUp = { ...account, email: 'ines@golfers.example.com', want_newsletter: true, deviceToken: '' };

  // The phone number is free here, so the address alone is at fault, and `data` names that field.
  // This attempt must print no code, or the two lines read below would be the wrong ones.
  const taken = await send('POST user-registration/otp-send', {
    secret: { ...signUp, email: 'miles@golfers.example.com' },
  });
  expect(taken).toMatchObject({ message: 'Validation Error.', data: { email: [expect.any(String)] } });

  const { data } = await send('POST user-registration/otp-send', { secret: signUp });
  const check = { userId: data._id, versionAndroid: '1.6.1' };
  await send('POST user/resend-otp', { secret: { country_code: '+49', phone: account.phone } });
  // The first line belongs to the sign-up and the second to the resending, which makes the first
  // code useless.
  const [oldCode, code] = printed.map(codeOf);
  expect(await send('POST user/verify-otp', { body: { ...check, userOTP: oldCode } })).toMatchObject({ type: 'error' });
  const { data: session } = await send('POST user/verify-otp', { body: { ...check, userOTP: code } });
  // The same code a second time is refused: a code is used up by the sign-in that it allowed.
  expect(await send('POST user/verify-otp', { body: { ...check, userOTP: code } })).toMatchObject({ type: 'error' });

  const { token } = session;
  const change = { ...account, phone: '15557654321', country: 'DE', language: 'de-US', isForAccount: true };
  await send('POST user/phone-update/otp', { token, secret: change });
  // The newest line holds the code for the new number; the profile is read only after this step
  // has confirmed the change.
  await send('POST user/phone-update/validate', { token, body: { otp_code: codeOf(printed.at(-1)) } });
  expect((await send('GET user-details', { token })).data).toMatchObject({
    _id: data._id,
    email: signUp.email,
    phone: '15557654321',
    country: 'DE',
    is_guest: false,
  });
  // The change went out enciphered, yet the sandbox's record of requests holds it as a plain
  // object, which is what lets tests compare it.
  expect(sandbox.requests.find(({ path }) => path === '/api/user/phone-update/otp')?.body).toEqual(change);

  await send('DELETE user/delete', { token });
  // The token was good a moment ago; deleting the account ends its session too, hence 401.
  expect(await send('GET user-details', { token })).toMatchObject({ status: 401 });
});

test('a guest has no way in but the guest id until an account takes over all that is theirs', async () => {
  const { guest } = sandbox.world;
  const { _id, country_code, phone } = guest.profile;
  const number = { country_code, phone };
  const asGuest = { secret: { ...number, guest_id: guest.guestId } };
  // The ordinary login doesn't find a guest by phone number, although the profile has one; the
  // guest id has to come along.
  expect(await send(login, { secret: number })).toMatchObject({ status: 404 });
  const { token: before } = (await send('POST guest/login', asGuest)).data;

  const signUp = { first_name: 'Gilbert', last_name: 'Sorensen', email: 'gil@golfers.example', ...number };
  const more = { want_newsletter: false, deviceToken: '' };
  const { data } = await send('POST user-registration/otp-send', { secret: { ...signUp, ...more } });
  // Asking for a code with the guest's number changes nothing yet: the old session still sees a
  // guest until the code is verified.
  expect((await send('GET user-details', { token: before })).data.is_guest).toBe(true);
  const check = { userId: data._id, versionAndroid: '1.6.1', userOTP: codeOf(printed.at(-1)) };
  const { token } = (await send('POST user/verify-otp', { body: check })).data;
  // The account keeps the guest's `_id`, and with it the rounds counted in the next step.
  expect((await send('GET user-details', { token })).data).toMatchObject({ ...signUp, _id, is_guest: false });
  expect((await send('GET user-golf-round/list', { token })).data).toHaveLength(guest.rounds.length);
  expect(await send('POST guest/login', asGuest)).toMatchObject({ type: 'error' });
});

test('a profile update merges groups, replaces lists and answers the whole profile', async () => {
  const { token } = openSession(sandbox.world, sandbox.world.regular);
  const update = (fields: Record<string, string | Blob>) =>
    send('POST user/update-profile', { token, body: form(fields) });

  // Form fields are flat texts, so their names carry the structure: a dot or brackets lead into a
  // group, and a number in brackets is a place in a list.
  await update({
    'customize_settings.post_round_email': 'true',
    'selected_golfclub_ids[0][clubId]': 'driver',
    'selected_golfclub_ids[0][distance]': '228.6',
    'selected_golfclub_ids[1][clubId]': 'putter',
    'selected_golfclub_ids[1][distance]': '0',
  });
  // This second update names one club where there were two, and other settings than the first. The
  // putter must be gone afterwards, while `post_round_email` from the first update must still be
  // true.
  const { data } = await update({
    'usga_details[is_connected]': 'false',
    'customize_settings.approach_assist': 'false',
    'selected_golfclub_ids[0][clubId]': 'wedge',
    'selected_golfclub_ids[0][distance]': '91.44',
    handicap: '-3.5',
    file: new Blob(['a photo'], { type: 'image/png' }),
  });
  // Texts come back as values of the right type: "-3.5" as the number -3.5 and "false" as a
  // boolean. `ghin` and `metrics` were not sent and stay as they were.
  expect(data).toMatchObject({
    first_name: 'Miles',
    handicap: -3.5,
    usga_details: { is_connected: false, ghin: '1000002' },
    customize_settings: { metrics: 'yards', post_round_email: true, approach_assist: false },
    selected_golfclub_ids: [{ clubId: 'wedge', distance: 91.44 }],
  });
  expect(decrypte(data.controls['igolf-end-point'], SETTINGS_PASSPHRASE)).toBe(`${sandbox.address}/igolf`);
  expect(await (await fetch(`${sandbox.address}/pictures/${data.profile_image}`)).text()).toBe('a photo');

  expect(await update({})).toMatchObject({ type: 'success' });
  // The text "null" in place of a whole group clears it, unlike a group that is left out, which is
  // kept.
  expect((await update({ usga_details: 'null' })).data.usga_details).toBeNull();
  expect(await update({ theme: 'blue' })).toMatchObject({ status: 400, message: expect.stringContaining('theme') });
});

test('a phone signs in with its biometric credential, whose text differs each time', async () => {
  // A function rather than a constant, so that enrolling and signing in send different texts for
  // the same device; a server that compared the texts as they arrive would fail here.
  const credential = () => encrypte('device-7', deployment.biometricPassphrase);
  const proof = () => ({ body: { faceIdButton: 'Off', androidFaceId: credential() } });
  // Before a golfer has stored the credential, the same proof is refused.
  expect(await send('POST user/verify-Id', proof())).toMatchObject({ type: 'error' });
  const { token } = openSession(sandbox.world, sandbox.world.newcomer);
  await send('POST user/update-profile', { token, body: form({ androidFaceId: credential() }) });
  const { data } = await send('POST user/verify-Id', proof());
  expect((await send('GET user-details', { token: data.token })).data.first_name).toBe('Nora');
});

test('situations take the place of answers, where they are limited to only there', async () => {
  const answerIn = (situations: string) => send('GET image/list', { situations });
  expect(await answerIn('refuse')).toMatchObject({ status: 200, type: 'error' });
  expect(await answerIn('maintenance')).toMatchObject({ status: 503, title1: 'Under', title2: 'Maintenance' });
  expect(await answerIn('html')).toMatchObject({ status: 200, text: expect.stringContaining('<h1>') });
  // The first situation is limited to paths of "user" and passes this request by; the second names
  // its path and applies. A plus joins them here, a space in the next check.
  expect(await answerIn('broken@user+unauthorised@image/list')).toMatchObject({ status: 401 });
  expect(await answerIn('broken@user broken@ghin')).toMatchObject({ type: 'success' });
  expect(await answerIn('maintenence')).toMatchObject({ status: 400, message: expect.stringContaining('maintenance') });
  await expect(answerIn('cut')).rejects.toThrow();

  // This request gets no answer, so its promise settles only because the sandbox closes after 50
  // ms and drops the open connection. `afterEach` then closes it again, so `close` must bear a
  // second call.
  const silent = answerIn('silent');
  setTimeout(() => sandbox.close(), 50);
  await expect(silent).rejects.toThrow();
});

describe('rounds that devices hand over', () => {
  // Zero strokes stand for a hole not played, and `strokes && 2` then gives zero putts as well.
  const hole = (strokes: number) => ({ hole: 1, par: 4, strokes, putts: strokes && 2, allShots: [] });
  const played = (strokes: number[], more = {}) => ({
    courseId: 'SBX000000001',
    courseName: 'Alder Hollow Golf Course',
    roundData: strokes.map(hole),
    ...more,
  });
  const list = async (token: string) => (await send('GET user-golf-round/list', { token })).data;

  test('are kept once, however often they arrive', async () => {
    const { token } = openSession(sandbox.world, sandbox.world.newcomer);
    // The time stamps have a two-digit year, no leading zeros and local time: "24-5-3 14:7:9" is 3
    // May 2024, 14:07:09.
    const rounds = [played([4, 5], { timeStamp: '24-5-3 14:7:9' }), played([3, 0], { timeStamp: '24-5-4 9:30:0' })];
    await send('POST user-golf-round/save/round', { token, body: rounds });
    await send('POST user-golf-round/save/round', { token, body: rounds });
    // Matching an array also compares its length, so the second sending must not add rounds. The
    // later round comes first. Its unplayed hole is left out of the score, 3 - 4 = -1, but makes
    // it incomplete; the other gives 9 - 8 = 1.
    expect(await list(token)).toMatchObject([
      { totalScore: 3, AverageScore: -1, isRoundComplete: false, total_birdie: 1, round_category: 'dravik' },
      {
        totalScore: 9,
        AverageScore: 1,
        isRoundComplete: true,
        createdAt: new Date(2024, 4, 3, 14, 7, 9).toISOString(),
      },
    ]);
    expect(await send('POST user-golf-round/save/round', { token, body: [{ courseId: 1 }] })).toMatchObject({
      status: 400,
    });
  });

  test('are one with the live round that the watch had reported', async () => {
    const { token } = openSession(sandbox.world, sandbox.world.newcomer);
    const exists = async () => (await send('GET golf-round/device/exists?kestrinRoundId=77', { token })).data.exists;
    const { regular } = sandbox.world;
    const live = { kestrin_round_id: 77, members: [regular.profile._id], is_group: true };
    const sync = (strokes: number[]) => send('POST golf-round/device/sync', { token, body: played(strokes, live) });
    expect(await exists()).toBe(false);
    const { data } = await sync([4, 0, 0]);
    expect(await exists()).toBe(true);
    // A later report of the same round answers the same data as the first, so it updates that
    // round instead of starting another.
    expect((await sync([4, 5, 0])).data).toEqual(data);
    expect(regular.notifications[0]).toMatchObject({ notification_data: data });

    const now = new Date();
    // `getMonth` counts from zero, hence the 1 added; 5 March 2025 gives "25-3-5 0:0:1". The round
    // is dated today because the live one was reported just now.
    const timeStamp = `${now.getFullYear() - 2000}-${now.getMonth() + 1}-${now.getDate()} 0:0:1`;
    // The finished round comes with id 0 instead of 77, so the two can't be joined by that id. The
    // list must still hold a single round, with the live round's `team_id` and the finished score
    // 4 + 5 + 6 = 15.
    const whole = played([4, 5, 6], { timeStamp, kestrin_round_id: 0, round_category: 'kestrin+' });
    await send('POST user-golf-round/save/round', { token, body: [whole] });
    expect(await list(token)).toMatchObject([
      { totalScore: 15, isRoundComplete: true, game_over: true, team_id: data.team_id },
    ]);
  });
});

test('every picture that the world names can be loaded', async () => {
  const { golfers, rooms, products } = sandbox.world;
  // Finds picture paths by their ending in the world written out as JSON, wherever they stand. A
  // colon isn't among the characters allowed, so full web addresses are left out.
  const named = JSON.stringify([...golfers.values(), rooms, products]).match(
    /(?<=")[\w/.-]+\.(svg|jpeg|jpg|png)(?=")/g,
  );
  const paths = [...new Set(named)];
  // Keeps the test from passing on nothing: if the pattern found no paths, the last check would
  // compare two empty lists.
  expect(paths.length).toBeGreaterThan(20);
  const answers = await Promise.all(paths.map((path) => fetch(`${sandbox.address}/pictures/${path}`)));
  expect(paths.filter((_, index) => !answers[index]?.ok)).toEqual([]);
});

test('the firmware offered can be loaded', async () => {
  const { token } = openSession(sandbox.world, sandbox.world.regular);
  const body = { id_product: 'product-dravik', firmwareVersion: '1.7.0', batch_no: 12 };
  const { data } = await send('POST product/firmware/update', { token, body });
  expect(data.firmwareVersion).not.toBe(body.firmwareVersion);
  expect((await (await fetch(data.firmwareUrl)).arrayBuffer()).byteLength).toBe(4096);
});

test('only who started a group round deletes it, and then for everybody', async () => {
  const { regular, golfers } = sandbox.world;
  const group = regular.rounds.find(({ is_group }) => is_group);
  // Each member holds a round of their own, and the shared `team_id` ties these together.
  const inGroup = ({ rounds }: typeof regular) => rounds.some(({ team_id }) => team_id === group?.team_id);
  const friend = [...golfers.values()].find((golfer) => golfer !== regular && inGroup(golfer)) as typeof regular;
  const remove = (golfer: typeof regular) =>
    send(`DELETE user-golf-round/${group?._id}`, { token: openSession(sandbox.world, golfer).token });
  // The friend asks with the `_id` of the starter's round and gets 403, not 404: the round is
  // found, but it isn't theirs to delete.
  expect(await remove(friend)).toMatchObject({ status: 403 });
  expect(await remove(regular)).toMatchObject({ type: 'success' });
  expect([...golfers.values()].some(inGroup)).toBe(false);
  expect(await remove(regular)).toMatchObject({ status: 404 });
});
