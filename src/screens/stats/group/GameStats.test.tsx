/*
 * Tests how a group's players are ranked and who may delete their round, first with the plain
 * functions on made-up players, then on the screen with the sandbox's group round. The screen
 * tests change or look up the sandbox's rounds before opening the page, which loads them by their
 * team id.
 */
import { phone } from '@sandbox/phone';
import { sandboxForTests, signedInStore, toasts, untilEnded } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '@/screens/screenForTests';
import { GameStats } from '@/screens/stats/group/GameStats';
import { deletionOf, groupStandings, ordinalSuffix } from '@/screens/stats/group/groupStandings';
import type { GroupGame } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';

const sandbox = sandboxForTests();

type Player = { strokes: number; finished?: unknown; creator?: boolean; guest?: boolean; over?: boolean };

/**
 * Each player has a single hole of par 4, so the score to par is the strokes less 4. Whether the
 * round is finished can be given as a boolean or as a number, since the ranking has to accept
 * both.
 */
const playerOf = (id: string, { strokes, finished = true, creator = false, guest = false, over = true }: Player) =>
  ({
    _id: `round of ${id}`,
    userId: id,
    is_group: true,
    game_over: over,
    isRoundComplete: finished,
    user_profile: { first_name: id, profile_image: '', is_creator: creator, is_guest: guest },
    roundData: [{ par: 4, strokes, isCompleted: true }],
  }) as unknown as GroupGame;

test('the best score leads, equal ones keep their order, and who still plays comes last', () => {
  const game = [
    playerOf('Ada', { strokes: 5 }),
    playerOf('Ben', { strokes: 2, finished: 0 }),
    playerOf('Cleo', { strokes: 3, finished: 1 }),
    playerOf('Dan', { strokes: 5 }),
  ];
  // Ben's 2 strokes give -2, the best score, yet he comes last because he hasn't finished. Ada and
  // Dan both have 1 and stay in the order they were given.
  const standings = groupStandings(game).map(({ userId, AverageScore }) => `${userId} ${AverageScore}`);
  expect(standings).toEqual(['Cleo -1', 'Ada 1', 'Dan 1', 'Ben -2']);
  expect([1, 2, 3, 4, 11, 12, 13, 21, 22, 23, 24].map((place) => place + ordinalSuffix(place)).join(' ')).toBe(
    '1st 2nd 3rd 4th 11th 12th 13th 21st 22nd 23rd 24th',
  );
});

const scorer = 'Round must be deleted by the original Round Scorer';

// The columns are the golfer who deletes, the player whose card shows, whether the creator's round
// is over, and the outcome. A guest can leave only from their own card: with Ada's card showing,
// Gil is refused like any player who isn't the creator.
test.each([
  ['its creator', 'Ada', 'Ada', true, { family: 'roundDelete' }],
  ['its creator, while it is played', 'Ada', 'Ada', false, { refusal: 'Round is still in progress' }],
  ['a friend', 'Ben', 'Ben', true, { refusal: scorer }],
  ['a guest', 'Gil', 'Gil', true, { family: 'guestroundDelete' }],
  ['another guest', 'Gus', 'Gus', true, { family: 'guestroundDelete' }],
  ["a guest, while Ada's card shows", 'Gil', 'Ada', true, { refusal: scorer }],
])('a round is deleted by %s', (_, golfer, shown, over, expected) => {
  const game = [
    playerOf('Ada', { strokes: 4, creator: true, over }),
    playerOf('Ben', { strokes: 4 }),
    playerOf('Gil', { strokes: 4, guest: true }),
    playerOf('Gus', { strokes: 4, guest: true }),
  ];
  const round = game.find(({ userId }) => userId === shown) as GroupGame;
  expect(deletionOf(game, round, golfer)).toMatchObject(expected);
});

test('a player without a stroke has none', async () => {
  const { store } = await signedInStore(sandbox);
  const { golfers, regular } = sandbox.current.world;
  const team_id = regular.rounds.find(({ is_group }) => is_group)?.team_id ?? '';
  // Each player keeps a round of their own, tied to the others by the team id, so all golfers have
  // to be searched.
  const rounds = [...golfers.values()].flatMap(({ rounds }) => rounds).filter((round) => round.team_id === team_id);
  for (const round of rounds) Object.assign(round, { totalStrokes: null, roundData: [] });
  openScreen({ GameStats }, store, { teamId: team_id });
  // Without strokes the score to par reads '-' and the null total reads 0.
  expect((await screen.findAllByRole('tab', { name: /, -, 0$/ })).length).toBe(rounds.length);
});

test("other players' scorecards show, and only one's own is corrected", async () => {
  const { store } = await signedInStore(sandbox);
  const own = sandbox.current.world.regular.rounds.find(({ is_group }) => is_group);
  const page = openScreen({ GameStats }, store, { teamId: own?.team_id ?? '' });
  await act(() => untilEnded(store, friendsActions.gameInfoRequest.type));
  const press = (name: RegExp | string) => fireEvent.press(screen.getByRole('button', { name }));

  // The golfer's own card shows first, so the hole opens for correction. After the switch to Ada's
  // card the same press only brings a toast.
  press(/^HOLE 3,/);
  expect(phone.golfView.launch).toMatchObject({ kind: 'history', round: { hole: 3, roundId: own?._id } });
  fireEvent.press(screen.getByRole('tab', { name: /^1st, Ada/ }));
  press(/^HOLE 3,/);
  expect(toasts()).toEqual(['You can update your score only!']);
  expect(screen.getByText('All Shots')).toBeOnTheScreen();

  // A reload that fails must leave the loaded standings and the chosen card as they were.
  phone.set({ connected: false });
  act(() => void store.dispatch(friendsActions.gameInfoRequest(own?.team_id ?? '')));
  await waitFor(() => expect(toasts()).toContain('Please connect with internet!'));
  expect(screen.getByRole('tab', { name: /^1st, Ada/ })).toBeSelected();

  phone.set({ connected: true });
  // Ada's card still shows here. The golfer started the round, so it may be deleted from any
  // player's card, and their own round goes with it.
  press('DELETE ROUND');
  phone.answerAlert('YES');
  await waitFor(() => expect(page.pages()).toEqual([]));
  expect(sandbox.current.world.regular.rounds).not.toContain(own);
});
