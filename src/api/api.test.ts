import { phone } from '@sandbox/phone';
import { sandboxForTests } from '@sandbox/testing';
import { waitFor } from '@testing-library/react-native';
import { getApi, postApi } from '@/api/ApiService';
import { courseDataTime, postApiGolf } from '@/api/courseData';
import { getApiUSGA, postApiUSGA } from '@/api/handicapService';
import { AppConfig, formatBaseUrl } from '@/core/AppConfig';
import { decrypte, encrypte } from '@/core/cipher';
import { followConnection } from '@/core/connectionrequest';

const sandbox = sandboxForTests();
const headers = { Accept: 'application/json', contenttype: 'application/json', authorization: null };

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
    expect(await getApi('image/list', headers)).toEqual({ data: { type: 'faild', message: '' } });
    expect(await postApiGolf('CourseDetails', {})).toEqual({ data: { type: 'faild', message: '' } });
  }
  expect(sandbox.current.requests).toEqual([]);
});

test('a server that stays silent counts as one that gives no answer', async () => {
  sandbox.play('silent');
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  const answer = expect(getApi('image/list', headers)).rejects.toMatchObject({ response: undefined });
  await jest.advanceTimersByTimeAsync(60_000);
  jest.useRealTimers();
  await answer;
});

test.each([
  ['asks', 3],
  ['saves', 1],
] as const)('where the connection breaks, what %s goes out %i times', async (manner, times) => {
  sandbox.play('cut');
  await expect(getApi('faq/list', headers, manner)).rejects.toMatchObject({ response: undefined });
  expect(sandbox.current.requests).toHaveLength(times);
});

test('after a request was given up in a dead spot, the app finds out once there is coverage', async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  const news = jest.fn();
  const stop = followConnection(news);
  phone.set({ traffic: 'none' });
  const givenUp = expect(getApi('faq/list', headers)).rejects.toMatchObject({ response: undefined });
  await jest.advanceTimersByTimeAsync(90_000);
  await givenUp;
  expect(news).not.toHaveBeenCalled();
  phone.set({ traffic: 'all' });
  await jest.advanceTimersByTimeAsync(20_000);
  jest.useRealTimers();
  await waitFor(() => expect(news).toHaveBeenCalledWith({ hasDied: true }));
  stop();
});

test('a photo may take its time as long as it moves, and is given up a minute after it has stopped', async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] });
  const form = new FormData();
  form.append('files', new Blob(['the ninth']));
  phone.set({ uploadTime: 150_000 });
  let ended = false;
  const answer = postApi('chat/attachments', form, headers).catch(() => {
    ended = true;
  });
  await jest.advanceTimersByTimeAsync(140_000);
  phone.set({ traffic: 'none' });
  await jest.advanceTimersByTimeAsync(59_000);
  expect(ended).toBe(false);
  await jest.advanceTimersByTimeAsync(2000);
  jest.useRealTimers();
  await answer;
  expect(sandbox.current.requests.filter(({ method }) => method === 'POST')).toEqual([]);
});

test('course data come for a signed request', async () => {
  const course = sandbox.current.world.courses[0];
  const { data } = await postApiGolf('CourseDetails', { id_course: course?.id_course, detailLevel: '2' });
  expect(data).toMatchObject({ courseName: course?.courseName });
  expect(courseDataTime()).toMatch(/^\d{12}([+-]\d{4})\1[+-]\d\d:\d\d$/);
});

test('the handicap service takes its token as a bearer, and none without one', async () => {
  const search = 'golfers/search.json?per_page=5&page=1&golfer_id=1000002';
  await expect(getApiUSGA(search, headers)).rejects.toMatchObject({ response: { status: 401 } });
  expect(sandbox.current.requests.at(-1)?.headers).not.toHaveProperty('authorization');
  await expect(postApiUSGA('users/login.json', { user: {} }, { ...headers, authorization: 'abc' })).rejects.toThrow();
  await waitFor(() => expect(sandbox.current.requests.at(-1)?.headers.authorization).toBe('Bearer abc'));
});

test('the cipher is the one of OpenSSL, with new salt each time', () => {
  const byOpenSsl = 'U2FsdGVkX18PmxD/9EuI0wJW9sgo43eomWre9Ya5peg=';
  expect(decrypte(byOpenSsl, 'secret words')).toBe('phone-1234 é');
  const [first, second] = [encrypte('phone', 'secret words'), encrypte('phone', 'secret words')];
  expect(first).not.toBe(second);
  expect(decrypte(second, 'secret words')).toBe('phone');
});
