/*
 * Covers the choice of games, the votes and the introductory slides. The pure functions are
 * checked by value, while the rest runs whole pages against the sandbox, with a signed-in store,
 * and looks at the toasts, the open pages, the recorded requests and the calls to the golf view.
 * Pages are worked by role and name, so a changed label breaks these tests.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { LocalStorageService } from '@/core/LocalStorageService';
import { golfView } from '@/native/golfView';
import { Onboarding } from '@/screens/round/games/Onboarding';
import { matchCaption, scoringOptions } from '@/screens/round/games/pointsGames';
import { votesAfter } from '@/screens/round/games/votes';
import { GameSteps } from '@/screens/round/wizard/GameSteps';
import { openScreen } from '@/screens/screenForTests';
import { setGuest } from '@/social/players/roundPlayers';

const sandbox = sandboxForTests();
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const tick = (name: string) => fireEvent.press(screen.getByRole('checkbox', { name }));

// The two functions differ on purpose: for the same choice, the options keep modified stableford
// first, while the caption puts stableford first.
test('points games go to the golf view in the order of choice, and are named in their own', () => {
  expect(scoringOptions([])).toEqual(['gross', 'net']);
  expect(scoringOptions(['modified_stableford', 'stableford'])).toEqual([
    ...['gross', 'net', 'modified_stableford_net', 'modified_stableford_gross'],
    ...['stableford_net', 'stableford_gross'],
  ]);
  expect(matchCaption(['modified_stableford', 'stableford'])).toBe('STROKE PLAY,STABLEFORD,MOD. STABLEFORD MATCH');
});

// Covers the limit of three and the games whose short title is "D". The lower-case "d" shows that
// case doesn't matter, and the last row that such a game can be added like others.
test.each([
  ['a fourth vote is too many', ['a', 'b', 'c'], 'd', 'W', null],
  ['a second tap takes a vote back', ['a', 'b', 'c'], 'b', 'W', ['a', 'c']],
  ['some votes stay', ['a', 'b', 'c'], 'b', 'd', ['a', 'b', 'c']],
  ['others join at the end', ['b'], 'a', 'D', ['b', 'a']],
] as const)('%s', (_, voted, _id, short_title, after) => {
  expect(votesAfter(voted, { _id, name: '', short_title })).toEqual(after);
});

/**
 * Walks through the two steps before the games. The radio and the checkbox are awaited, since they
 * needn't be there right after a press.
 */
async function openGameStep() {
  const { world } = sandbox.current;
  const { store } = await signedInStore(sandbox);
  const page = openScreen({ GameSteps }, store);
  press('Next');
  fireEvent.press(await screen.findByRole('radio', { name: 'White' }));
  press('Next');
  await screen.findByRole('checkbox', { name: 'STROKE PLAY' });
  return { page, world };
}

test('a round opens once, with the games and with the guests who have joined last', async () => {
  // The spy still calls through, so the round really opens and the page moves on.
  const openNew = jest.spyOn(golfView, 'openNew');
  const { page, world } = await openGameStep();
  for (const game of ['STROKE PLAY', 'SKINS', 'STABLEFORD']) tick(game);
  expect(toasts()).toEqual(['Skins game will be live in May']);
  expect(screen.getByRole('checkbox', { name: 'STROKE PLAY' })).toBeChecked();
  expect(screen.getByRole('checkbox', { name: 'SKINS' })).not.toBeChecked();
  // Set after the game step is already open, which proves that guests are read when the round
  // opens and not when the page does.
  act(() => setGuest({ '2175550190': { name: 'Gil', phone: '2175550190', country_code: '+1' } }));

  press('Next');
  press('Next');
  await waitFor(() => expect(page.pages()).toEqual([['Summary']]));
  // `toMatchObject` compares the length of arrays too, so this one entry also proves that the
  // second press opened nothing.
  expect(openNew.mock.calls).toMatchObject([
    [
      {
        scoringOptions: ['gross', 'net', 'stableford_net', 'stableford_gross'],
        players: [world.regular.profile._id],
        guests: [{ name: 'Gil' }],
      },
    ],
  ]);
});

test('votes are sent once there is a connection, and the sheet stays until the server has them', async () => {
  await openGameStep();
  fireEvent.press(screen.getByRole('link', { name: 'VOTE FOR NEXT GAME >' }));
  await screen.findByRole('checkbox', { name: 'WOLF' });
  await act(() => press('SUBMIT'));
  expect(toasts()).toContain('Please vote before submit');
  tick('WOLF');
  tick('BINGO BANGO');

  // A function, so that each check filters the requests made up to then.
  const votes = () => sandbox.current.requests.filter(({ path }) => path.endsWith('next_game_voting/save'));
  phone.set({ connected: false });
  await act(() => press('SUBMIT'));
  expect(toasts()).toContain('Please connect with internet!');
  expect(votes()).toEqual([]);
  phone.set({ connected: true });
  // Both presses come before the first has its answer, and one request must result. It carries the
  // ticks made before the connection was lost, so the failed attempt didn't clear them.
  await act(() => Promise.all([press('SUBMIT'), press('SUBMIT')]));
  await waitFor(() => expect(screen.queryByRole('button', { name: 'SUBMIT' })).toBeNull());
  expect(votes()).toMatchObject([{ body: { votedGames: ['game-w', 'game-bbb'], otherGame: '' } }]);
});

// Five presses: four to reach the last slide and one to leave it. Without `trim` the split would
// yield a sixth, empty name. The expected pages differ because skipping keeps the slides in the
// history.
test.each([
  ['skipped', () => press('SKIP'), [['Onboarding'], ['GameSteps']]],
  ['seen to their end', () => 'Next '.repeat(5).trim().split(' ').forEach(press), [['GameSteps']]],
])('slides that were %s lead to the first round and never show again', async (_, leave, pages) => {
  const { store } = await signedInStore(sandbox);
  const page = openScreen({ Onboarding }, store);
  leave();
  await waitFor(() => expect(page.pages()).toEqual(pages));
  expect(await LocalStorageService.getItem('ONBOARD')).toBe('DONE');
});
