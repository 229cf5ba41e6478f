import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts, untilEnded } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '@/screens/screenForTests';
import { refusalToDelete } from '@/screens/stats/deleting';
import { analyticsAddress } from '@/screens/stats/list/AdvAnalytics';
import { Rounds } from '@/screens/stats/list/Rounds';
import { masterActions } from '@/store/master/slice';

const sandbox = sandboxForTests();

const STILL_PLAYED = 'Round is still in progress';
const NOT_THE_SCORER = 'Round must be deleted by the original Round Scorer';

test.each([
  [{ is_group: false, isCombine: false }, undefined],
  [{}, undefined],
  [{ is_group: true, created_by: 'me', game_over: true }, undefined],
  [{ is_group: true, created_by: 'me', game_over: false }, STILL_PLAYED],
  [{ is_group: true, created_by: 'Ada', game_over: false }, STILL_PLAYED],
  [{ is_group: true, created_by: 'Ada', game_over: true }, NOT_THE_SCORER],
])('%j can be deleted unless: %s', (round, refusal) => expect(refusalToDelete(round, 'me')).toBe(refusal));

test.each([
  ['https://analytics.example/', 'https://analytics.example/aSLASHbSLASHSLASHc+d='],
  ['http://analytics.example/', 'https://analytics.example/aSLASHbSLASHSLASHc+d='],
  ['http://localhost:8080@analytics.example/', 'https://localhost:8080@analytics.example/aSLASHbSLASHSLASHc+d='],
  ['http://localhost:8080/', 'http://localhost:8080/aSLASHbSLASHSLASHc+d='],
])('the web analytics at %s can read the token that their address ends with, and nobody else', (start, address) => {
  expect(analyticsAddress(start, 'a/b//c+d=')).toBe(address);
});

async function open() {
  const { store } = await signedInStore(sandbox);
  const page = openScreen({ Rounds }, store);
  await waitFor(() => expect(store.getState().MasterReducer.rounds).not.toBeNull());
  await act(() => untilEnded(store, masterActions.analyticsRequest.type));
  return { store, page };
}

const buttons = (name: RegExp) => screen.getAllByRole('button', { name });
const pressFirst = (name: RegExp) => fireEvent.press(buttons(name)[0] as (typeof screen)['root']);

test('of two thousand rounds only those near the screen are drawn', async () => {
  const { regular } = sandbox.current.world;
  const [round] = regular.rounds;
  if (round) regular.rounds = Array.from({ length: 2000 }, (_, index) => ({ ...round, _id: `${index}` }));
  const { page } = await open();
  expect(buttons(/^Alder Hollow/).length).toBeLessThan(60);
  pressFirst(/^Alder Hollow/);
  expect(page.pages()).toEqual([['Rounds'], ['SummaryStats', { rounndId: '0' }]]);
});

test('a round is deleted from the list, which a failed reload leaves as it is', async () => {
  const { regular } = sandbox.current.world;
  const { store, page } = await open();
  const [round] = regular.rounds;
  pressFirst(/^DELETE ROUND/);
  phone.set({ connected: false });
  phone.answerAlert('YES');
  await waitFor(() => expect(toasts()).toEqual(['Please connect with internet!']));
  phone.set({ connected: true });
  pressFirst(/^DELETE ROUND/);
  phone.answerAlert('YES');
  await waitFor(() => expect(regular.rounds).not.toContain(round));
  await waitFor(() => expect(store.getState().MasterReducer.rounds?.data).toHaveLength(regular.rounds.length));

  sandbox.play('broken@user-golf-round/list');
  act(() => void store.dispatch(masterActions.roundListRequest(undefined)));
  await waitFor(() => expect(toasts()).toContain('Something went wrong in the sandbox.'));
  await waitFor(() => pressFirst(/^Heron Bend/));
  expect(page.pages()).toHaveLength(2);
});
