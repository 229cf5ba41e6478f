/*
 * Runs the live leaderboard against a sandbox server whose world the tests change directly. Four
 * tests go through open(), which signs in, connects the socket and shows the screen; scores made
 * afterwards reach the page as the server tells of them. The last test opens the screen itself,
 * because it must be without a connection. Places, names and holes played are read from the
 * accessible names of the rows.
 */
import { phone } from '@sandbox/phone';
import { changeHole, type Player, type WorldTournament } from '@sandbox/server/world/tournaments';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { SocketSservice } from '@/api/SocketSservice';
import { HeronfieldInvitational } from '@/screens/leaderboard/live/HeronfieldInvitational';
import { openScreen } from '@/screens/screenForTests';

const sandbox = sandboxForTests();
// The socket service is shared by the tests, so a connection left open would reach into the next
// one.
afterEach(() => SocketSservice.disconnect());

/** The cup that Miles hosts, and Ada, who leads it and has played 12 holes of its second round. */
function cup(): { tournament: WorldTournament; ada: Player } {
  const { tournaments, golfers } = sandbox.current.world;
  const tournament = tournaments.find(({ tournament_name }) => tournament_name === 'Alder Hollow Spring Cup');
  const ada = tournament?.players.find(({ _id }) => golfers.get(_id)?.profile.first_name === 'Ada');
  if (!tournament || !ada) throw new Error('Ada doesn’t play in the cup.');
  return { tournament, ada };
}

/** Ada scores a hole of the second round. */
function score(number: number, strokes: number) {
  const { tournament, ada } = cup();
  // Found by its sequence and not by its position, which shifts when an earlier round is missing.
  const round = ada.rounds.find(({ sequence }) => sequence === 2)?.round._id ?? '';
  const { world, tell } = sandbox.current;
  changeHole({ world, tell }, tournament, round, number, (hole) => ({ ...hole, strokes, isCompleted: true }));
}

/**
 * Waits twice: for the socket, so that later scores have a way to the page, and for JOIN to be
 * enabled, which happens only once the screen holds a tournament.
 */
async function open() {
  const { store, token } = await signedInStore(sandbox);
  SocketSservice.Token = token;
  SocketSservice.connect(token);
  await waitFor(() => expect(SocketSservice.isConnected).toBe(true));
  const page = openScreen({ HeronfieldInvitational }, store, { id: cup().tournament._id });
  await waitFor(() => expect(screen.getByRole('button', { name: 'JOIN' })).toBeEnabled());
  return page;
}

function chooseSecondRound() {
  fireEvent.press(screen.getByRole('button', { name: /^Round/ }));
  fireEvent.press(screen.getByRole('radio', { name: 'Round 2' }));
}

const lines = () => screen.getAllByRole('button', { name: /THRU/ });
/**
 * The comma after the 1 keeps places such as 10 and 11 out. The query also throws when several
 * rows match.
 */
const first = () => screen.getByRole('button', { name: /^1, .*THRU/ });
const last = () => lines().at(-1);

test('places, scores and the open scorecard follow the players in the chosen format', async () => {
  await open();
  expect(first()).toHaveAccessibleName(/Ada/);
  screen.getByText(`${lines().length} Players`);
  fireEvent.press(screen.getByRole('tab', { name: 'Net' }));
  chooseSecondRound();
  fireEvent.press(screen.getByRole('button', { name: /Ada.*THRU 12$/ }));
  expect(screen.getByLabelText(/HOLE 18, PAR \d, -$/)).toBeOnTheScreen();

  // THRU counts played holes and not the highest number: hole 18 after twelve others makes 13. The
  // 40 strokes are enough to drop Ada from first to last.
  act(() => score(18, 40));
  await waitFor(() => expect(last()).toHaveAccessibleName(/Ada.*THRU 13$/));
  expect(screen.getByLabelText(/HOLE 18, PAR \d, \d\d$/)).toBeOnTheScreen();
  expect(screen.getByRole('tab', { name: 'Net' })).toBeSelected();
});

test('the page begins with the first of its formats', async () => {
  // Must come before open(), which loads the tournament. No format has been chosen, so the screen
  // takes the first of the reversed list.
  cup().tournament.scoring_options.reverse();
  await open();
  expect(screen.getByRole('tab', { name: 'Stableford Net' })).toBeSelected();
  expect(first()).toHaveAccessibleName(/^1, .*, \d+, THRU/);
});

test('after a lost connection the page has the scores that it missed, and the chosen round', async () => {
  await open();
  chooseSecondRound();
  // Closing the engine beneath the socket looks like a lost connection, so the client connects
  // again by itself; a plain disconnect would stay down.
  SocketSservice.socket?.io.engine.close();
  await waitFor(() => expect(SocketSservice.isConnected).toBe(false));
  // Scored while the socket is down, so the 13 has to come from loading anew. The next score shows
  // that live events arrive again.
  score(18, 40);
  await waitFor(() => expect(last()).toHaveAccessibleName(/Ada.*THRU 13$/));
  act(() => score(17, 4));
  await waitFor(() => expect(last()).toHaveAccessibleName(/Ada.*THRU 14$/));
});

test('the host corrects the chosen round of a player who missed an earlier one', async () => {
  // Without her first round, Ada's second stands at position 0, hence currentRound 0 below.
  cup().ada.rounds.shift();
  const page = await open();
  chooseSecondRound();
  fireEvent.press(screen.getByRole('button', { name: 'Edit Ada Lindqvist' }));
  expect(page.pages().at(-1)).toMatchObject(['EditScores', { currentRound: 0, data: { first_name: 'Ada' } }]);
});

test('without a connection the page closes again', async () => {
  const { store } = await signedInStore(sandbox);
  // Set before the screen opens, because the page asks for a connection as soon as it has focus.
  // The id must not be empty, or that question is skipped and the page stays.
  phone.set({ connected: false });
  const page = openScreen({ HeronfieldInvitational }, store, { id: 'any' });
  await waitFor(() => expect(page.pages()).toEqual([]));
  expect(toasts()).toEqual(['Please connect with internet!']);
});
