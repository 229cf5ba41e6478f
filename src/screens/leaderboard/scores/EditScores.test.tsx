import { phone } from '@sandbox/phone';
import { shownTournament } from '@sandbox/server/world/tournaments';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { SocketSservice } from '@/api/SocketSservice';
import { roundsInOrder } from '@/screens/leaderboard/rules/playerRounds';
import { EditScores } from '@/screens/leaderboard/scores/EditScores';
import { openScreen } from '@/screens/screenForTests';

const sandbox = sandboxForTests();
afterEach(() => SocketSservice.disconnect());

/** Ada in the cup that Miles hosts; she has played 12 holes of its second round. */
function ada() {
  const { world, address } = sandbox.current;
  const cup = world.tournaments.find(({ tournament_name }) => tournament_name === 'Alder Hollow Spring Cup');
  const member = cup && shownTournament(world, cup, address).members.find(({ first_name }) => first_name === 'Ada');
  if (!member) throw new Error('Ada doesn’t play in the cup.');
  return { ...member, rounds: roundsInOrder(member) };
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const hole = (name: string) => screen.getByRole('tab', { name });
const figure = (name: string) => screen.getByLabelText(new RegExp(`^${name}, \\d+$`)).props['aria-label'];

async function chooseRound(from: string, to: string) {
  press(from);
  fireEvent.press(await screen.findByRole('radio', { name: to }));
  await waitFor(() => expect(screen.queryByRole('radio', { name: to })).toBeNull());
}

test('a hole comes back as it was saved; one that could not be sent keeps what was entered and gets no mark', async () => {
  const { store, token } = await signedInStore(sandbox);
  SocketSservice.Token = token;
  SocketSservice.connect(token);
  await waitFor(() => expect(SocketSservice.isConnected).toBe(true));
  openScreen({ EditScores }, store, { data: ada(), currentRound: 1 });
  fireEvent.press(hole('Hole 13'));
  press('More, SCORE');
  while (figure('PUTTS') !== 'PUTTS, 0') press('Fewer, PUTTS');
  const score = figure('SCORE');

  phone.set({ connected: false });
  await press('SAVE SCORES');
  expect(toasts()).toEqual(['Please connect with internet!']);
  expect(hole('Hole 13')).toBeSelected();
  expect(figure('SCORE')).toBe(score);

  phone.set({ connected: true });
  await waitFor(() => expect(SocketSservice.isConnected).toBe(true));
  press('SAVE SCORES');
  await screen.findByText('SCORE SAVED SUCCESSFULLY');
  await waitFor(() => expect(ada().rounds[1]?.hole_data?.[12]).toMatchObject({ isCompleted: true, putts: 0 }));
  fireEvent.press(hole('Hole 14'));
  fireEvent.press(hole('Hole 13, saved'));
  expect([figure('SCORE'), figure('PUTTS')]).toEqual([score, 'PUTTS, 0']);

  await chooseRound('Round, Round 2', 'Round 1');
  await chooseRound('Round, Round 1', 'Round 2');
  fireEvent.press(hole('Hole 13'));
  expect([figure('SCORE'), figure('PUTTS')]).toEqual([score, 'PUTTS, 0']);
});

test('a player without the chosen round has nothing to correct in it, and a later round keeps its number', async () => {
  const { store } = await signedInStore(sandbox);
  const { rounds, ...member } = ada();
  openScreen({ EditScores }, store, { data: { ...member, rounds: rounds.slice(1) }, currentRound: 1 });
  expect(screen.getByRole('button', { name: 'SAVE SCORES' })).toBeDisabled();
  expect(screen.queryAllByRole('tab')).toEqual([]);
  await chooseRound('Round', 'Round 2');
  expect(hole('Hole 1, saved')).toBeSelected();
});
