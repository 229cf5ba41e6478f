/*
 * Tests the requests to the app server, the course data and the handicap service, along with the
 * addresses and the cipher they build on. Calls go through the app's own functions, and the checks
 * look at what comes back and at what the sandbox lists in `requests`. `phone` sets the system and
 * the state of the network. The tests of slow or lost requests run on a fake clock, moved on by
 * the function that onFakeClock returns, while the traffic itself takes real time.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { phone } from '@sandbox/phone';
import { sandboxForTests } from '@sandbox/testing';
import { waitFor } from '@testing-library/react-native';
import { getApi, postApi } from '@/api/ApiService';
import { courseDataTime, postApiGolf } from '@/api/courseData';
import { getApiUSGA, postApiUSGA } from '@/api/handicapService';
import { AppConfig, formatBaseUrl } from '@/core/AppConfig';
import { decrypte, encrypte } from '@/core/cipher';
import { sleep } from '@/core/sleep';

const sandbox = sandboxForTests();
const headers = { Accept: 'application/json', contenttype: 'application/json', authorization: null };

// An "api" that is a whole part of the path is taken out, and "/api" is put at the end unless the
// third argument is false. A host that starts with "api." and a part such as "apis" stay as they
// are.
test.each([
  ['https://golf.example', 'https://golf.example/api', 'https://golf.example'],
  ['https://golf.example/api', 'https://golf.example/api', 'https://golf.example'],
  ['https://golf.example/api/v2', 'https://golf.example/v2/api', 'https://golf.example/v2'],
  ['https://api.golf.example', 'https://api.golf.example/api', 'https://api.golf.example'],
  ['https://golf.example/apis', 'https://golf.example/apis/api', 'https://golf.example/apis'],
])('the address %s gives %s and %s', (address, base, socket) => {
  expect(formatBaseUrl(address, '')).toBe(base);
  expect(formatBaseUrl(address, '', false)).toBe(socket);
});

test.each([
  ['android', '1.6.1'],
  ['iphone', '1.6.0'],
] as const)('a request of an %s phone says what sends it', async (situation, version) => {
  phone.restart(situation);
  await getApi('image/list', headers);
  expect(sandbox.current.requests.at(-1)?.headers).toMatchObject({
    'x-access-token': '',
    authorization: AppConfig.ATH,
    platform: phone.os,
    'app-version': version,
    'os-version': phone.version,
  });
});

test('an offline phone sends nothing and gets the offline answer', async () => {
  for (const connected of [false, null, 'unreadable'] as const) {
    phone.set({ connected });
    // Being offline resolves instead of throwing. The missing status and the type "faild" are what
    // tell it apart; wasAnswered goes by that type.
    expect(await getApi('image/list', headers)).toEqual({ data: { type: 'faild', message: '' } });
    expect(await postApiGolf('CourseDetails', {})).toEqual({ data: { type: 'faild', message: '' } });
  }
  expect(sandbox.current.requests).toEqual([]);
});

test('a server that stays silent counts as one that gives no answer', async () => {
  sandbox.play('silent');
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  // The expectation is attached before the clock moves, so that the rejection finds a handler when
  // it comes.
  const answer = expect(getApi('image/list', headers)).rejects.toMatchObject({ response: undefined });
  await jest.advanceTimersByTimeAsync(60_000);
  jest.useRealTimers();
  await answer;
});

/** Plays the rest on a fake clock; the network is real. */
function onFakeClock() {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'performance'] });
  // Goes second by second, with a short real pause after each, so that the network can deliver in
  // between. One long jump would run the time limits out before an answer had a chance to arrive.
  const pass = async (seconds: number) => {
    for (let passed = 0; passed < seconds; passed++) {
      await jest.advanceTimersByTimeAsync(1000);
      await wait(2);
    }
  };
  return pass;
}
// Runs after a failed test as well, so that its fake clock doesn't reach the next one.
afterEach(() => jest.useRealTimers());

const savePath = 'faq-feedback/submit';
const arrived = () => sandbox.current.requests.map(({ path }) => path.replace('/api/', ''));

test.each(['android', 'iphone'] as const)('an %s phone sends once what the server answers late', async (situation) => {
  phone.restart(situation);
  const pass = onFakeClock();
  // The real fetch is taken before it is replaced; looked up inside the mock, it would be the mock
  // calling itself.
  const { fetch } = globalThis;
  for (const seconds of [1, 8, 25, 50]) {
    jest.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
      await sleep(seconds * 1000);
      return fetch(...request);
    });
    const settled = jest.fn();
    const questions = Array.from({ length: 4 }, () => getApi('image/list', headers).then(settled));
    await pass(seconds - 1);
    expect(settled).not.toHaveBeenCalled();
    await pass(1);
    await Promise.all(questions);
  }
  // Four rounds of four requests: anything sent a second time would make it more than 16. The
  // longest delay, 50 seconds, stays under the minute after which a silent request is given up.
  expect(arrived()).toHaveLength(16);
});

test('what a phone keeps back until others have ended may take as long as all of them', async () => {
  const pass = onFakeClock();
  const { fetch } = globalThis;
  let before = Promise.resolve();
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
    // Each request queues behind the one before, so they go out after 30, 60, 90 and 120 seconds.
    // The later ones outlast the minute that a request gets on its own, and must still be
    // answered.
    before = before.then(() => sleep(30_000));
    await before;
    return fetch(...request);
  });
  const questions = Promise.all(Array.from({ length: 4 }, () => getApi('image/list', headers)));
  await pass(125);
  expect((await questions).map(({ status }) => status)).toEqual([200, 200, 200, 200]);
});

test('what is sent in a dead spot arrives once after it, and gets its answer', async () => {
  const pass = onFakeClock();
  phone.set({ traffic: 'none' });
  const question = getApi('image/list', headers);
  const saved = postApi(savePath, {}, headers).catch(({ response }) => response.status);
  await pass(20);
  phone.set({ traffic: 'all' });
  // 41 seconds in all, so neither request has reached its limit of a minute.
  await pass(21);
  expect(await question).toMatchObject({ status: 200 });
  // It has arrived, without a session.
  expect(await saved).toBe(401);
  // Sorted, since which of the two arrives first doesn't matter; each may be there only once.
  expect(arrived().sort()).toEqual([savePath, 'image/list']);
});

test('what has waited a minute without a sign counts as lost, and no longer arrives', async () => {
  const pass = onFakeClock();
  phone.set({ traffic: 'none' });
  const saved = expect(postApi(savePath, {}, headers)).rejects.toMatchObject({ response: undefined });
  await pass(60);
  await saved;
  phone.set({ traffic: 'all' });
  // Giving up must also cancel the request: one that was merely forgotten would arrive now that
  // the network is back, after the caller was told that it had failed.
  await pass(120);
  expect(arrived()).toEqual([]);
});

test('an answer may take its time as long as it moves, and is given up a minute after it has stopped', async () => {
  const pass = onFakeClock();
  let parts = 0;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (_, request) => {
    const trickle = new ReadableStream({
      // A Response made by hand knows nothing of the request's signal, so the abort has to break
      // the stream here, as it would break a real one.
      start: (controller) => request?.signal?.addEventListener('abort', () => controller.error()),
      async pull(controller) {
        // Four parts come 50 seconds apart, each within the minute; the fifth is too far off to
        // come during the test.
        await sleep(parts < 4 ? 50_000 : 1_000_000);
        controller.enqueue(new TextEncoder().encode(`${parts++}`));
      },
    });
    return new Response(trickle);
  });
  const settled = jest.fn();
  getApi('image/list', headers).catch(settled);
  // The fourth part comes at 200 seconds, so the limit falls at 260. This stops at 258, and the
  // next three seconds pass it.
  await pass(4 * 50 + 58);
  expect([parts, settled.mock.calls.length]).toEqual([4, 0]);
  await pass(3);
  expect(settled).toHaveBeenCalledTimes(1);
});

test('a photo may take its time as long as it moves, and is given up a minute after it has stopped', async () => {
  const pass = onFakeClock();
  const form = new FormData();
  form.append('files', new Blob(['the ninth']));
  phone.set({ uploadTime: 150_000 });
  const settled = jest.fn();
  postApi('chat/attachments', form, headers).catch(settled);
  // Well past a minute and ten seconds short of the whole upload, so the limit can't count from
  // the start.
  await pass(140);
  phone.set({ traffic: 'none' });
  // By now 198 seconds have passed, more than the upload needs, but it has stood still since 140
  // and its minute ends at 200.
  await pass(58);
  expect(settled).not.toHaveBeenCalled();
  await pass(3);
  expect(settled).toHaveBeenCalledTimes(1);
  expect(arrived()).toEqual([]);
});

test('course data come for a signed request', async () => {
  const course = sandbox.current.world.courses[0];
  const { data } = await postApiGolf('CourseDetails', { id_course: course?.id_course, detailLevel: '2' });
  expect(data).toMatchObject({ courseName: course?.courseName });
  // A text such as 123456789012+0200+0200+02:00 fits: twelve digits, an offset, the very same
  // offset again, and one written with a colon, which isn't compared with the others.
  expect(courseDataTime()).toMatch(/^\d{12}([+-]\d{4})\1[+-]\d\d:\d\d$/);
});

test('the handicap service takes its token as a bearer, and none without one', async () => {
  const search = 'golfers/search.json?per_page=5&page=1&golfer_id=1000002';
  await expect(getApiUSGA(search, headers)).rejects.toMatchObject({ response: { status: 401 } });
  // With a null token the header is left out altogether, where the app server's requests send an
  // empty x-access-token.
  expect(sandbox.current.requests.at(-1)?.headers).not.toHaveProperty('authorization');
  await expect(postApiUSGA('users/login.json', { user: {} }, { ...headers, authorization: 'abc' })).rejects.toThrow();
  // Asks again until it holds, so the test doesn't depend on the request being listed by the time
  // the call has failed.
  await waitFor(() => expect(sandbox.current.requests.at(-1)?.headers.authorization).toBe('Bearer abc'));
});

test('the cipher is the one of OpenSSL, with new salt each time', () => {
  // A fixed text from outside: encrypting and decrypting alone would still agree if both changed
  // in the same way, and values already encrypted could then no longer be read.
  const byOpenSsl = 'U2FsdGVkX18PmxD/9EuI0wJW9sgo43eomWre9Ya5peg=';
  expect(decrypte(byOpenSsl, 'secret words')).toBe('phone-1234 é');
  const [first, second] = [encrypte('phone', 'secret words'), encrypte('phone', 'secret words')];
  // The same input never gives a text to compare by; equality shows only after decrypting.
  expect(first).not.toBe(second);
  expect(decrypte(second, 'secret words')).toBe('phone');
});
