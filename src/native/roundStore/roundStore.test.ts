/*
 * Checks that both variants of the round store turn their module's answers into the same results,
 * and that each module gets the arguments in its own form. The answers are set on `side.answers`
 * after loading, and the calls are read back from `calls`, so the order of the steps in the first
 * test matters.
 */
import type { Situation } from '@sandbox/phone/situations';
import { callsOnPhones, platformSide, start } from '../phoneSideForTests';

test('the round store tells of a paused round and ends it', async () => {
  const golfer = { token: 'T', userId: 'U' };
  const paused = { round_id: 'R', is_complete: false };
  // Each phone gets its own fake modules, so the calls of one don't show up among those of the
  // other.
  const load = (situation: Situation) => {
    const side = platformSide('RealmReactModule', 'Counter');
    return { ...side, ...start<typeof import('./index')>('roundStore', side.packages, situation) };
  };

  const android = load('android');
  // Android may answer with a record or its JSON text. The last three rows are no text, text cut
  // off in the middle, and valid JSON that holds no record; all must give null.
  for (const [answer, expected] of [
    [{ status: 'success', ...paused }, paused],
    [JSON.stringify({ status: 'success', ...paused }), paused],
    [{ status: 'error' }, null],
    ['', null],
    ['{"status":', null],
    ['null', null],
  ] as const) {
    android.answers.isPreviousRoundAvailable = answer;
    const round = await android.roundStore.pausedRound(golfer);
    // Null is compared as it is, but a record only by the listed fields, since the result still
    // carries `status`.
    expect(round).toEqual(expected && expect.objectContaining(expected));
  }
  Object.assign(android.answers, { syncAllRoundApiCall: 'R', syncGameRoundApiCall: 'G' });
  expect(await android.roundStore.endRound('T')).toBe('R');
  expect(await android.roundStore.endTeamRound({ token: 'T', teamId: 'G', roundId: null })).toBe('G');
  // The loop has asked for the paused round six times; one of these calls is enough, followed by
  // the two that end a round.
  expect([android.calls[0], ...android.calls.slice(-2)]).toEqual([
    ['isPreviousRoundAvailable', 'T', 'U'],
    ['syncAllRoundApiCall', 'T'],
    ['syncGameRoundApiCall', 'T', 'G', null],
  ]);

  const iphone = load('iphone');
  // No answers are set yet, so these two calls show what comes back when the module has nothing to
  // tell.
  expect(await iphone.roundStore.pausedRound(golfer)).toBeNull();
  expect(await iphone.roundStore.endRound('T')).toBe('');
  Object.assign(iphone.answers, {
    shouldHavePauseRound: { status: true, ...paused },
    syncRound: { roundID: 'R' },
    syncGameRoundApiCall: { team_id: 'G' },
  });
  expect(await iphone.roundStore.pausedRound(golfer)).toMatchObject(paused);
  expect(await iphone.roundStore.endRound('T')).toBe('R');
  expect(await iphone.roundStore.endTeamRound({ token: 'T', teamId: 'G', roundId: null })).toBe('G');
  // Skips the two calls that were made before the answers were set.
  expect(iphone.calls.slice(2)).toEqual([
    ['shouldHavePauseRound', { user_id: 'U', token: 'T' }],
    ['syncRound', { token: 'T' }],
    ['syncGameRoundApiCall', { token: 'T', round_id: '', team_id: 'G' }],
  ]);
});

// The two expected method names differ in their spelling, "In" on Android and "in" on an iPhone,
// and must match the native modules exactly.
test.each([
  ['a live round', { hole: 1 }, '{"hole":1}', { hole: 1 }],
  ['no live round', undefined, '', {}],
])('the round store hears of %s', (_, round, android, iphone) => {
  const calls = callsOnPhones<typeof import('./index')>('roundStore', ({ roundStore }) => roundStore.insert(round));
  expect(calls).toEqual({
    android: [['insertDataInRealmFromReact', android]],
    iphone: [['insertDatainRealmFromReact', iphone]],
  });
});
