/*
 * Tests the detail pages against a sandbox server: deleting, what a begun leaderboard still
 * allows, how dates and names are shortened, and records with gaps. The first tests open a
 * leaderboard of the sandbox's world by its name and work on it through the screen. The later ones
 * hand records straight to the pages or call the formatting functions alone.
 */
import { sandboxForTests, signedInStore, toasts } from '@sandbox/testing';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { LeaderBoardDeatils } from '@/screens/leaderboard/details/LeaderBoardDeatils';
import { playDays } from '@/screens/leaderboard/details/LeaderboardFacts';
import { MyLeaderboard, playerName } from '@/screens/leaderboard/details/MyLeaderboard';
import { RecentlyPlayedScreen } from '@/screens/leaderboard/scores/RecentlyPlayedScreen';
import { openScreen } from '@/screens/screenForTests';
import type { Tournament } from '@/store/leaderboard/records';

const sandbox = sandboxForTests();
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

/**
 * Looks up the id in the sandbox's world and returns once the heading shows, so a test can press
 * buttons straight away.
 */
async function open(name: string) {
  const { tournaments } = sandbox.current.world;
  const id = tournaments.find(({ tournament_name }) => tournament_name === name)?._id ?? '';
  const { store } = await signedInStore(sandbox);
  const page = openScreen({ LeaderBoardDeatils }, store, { id });
  await screen.findByRole('heading', { name });
  return { id, page };
}

test('a leaderboard to come is deleted, and not asked for again', async () => {
  const { id, page } = await open('Miles and Friends');
  press('Delete');
  press('YES');
  await waitFor(() => expect(page.pages()).toEqual([]));
  expect(sandbox.current.world.tournaments.map(({ _id }) => _id)).not.toContain(id);
  // One request is the load on opening. A second would mean that the page asked for a leaderboard
  // it had just deleted.
  expect(sandbox.current.requests.filter(({ path }) => path === `/api/tournament/details/${id}`)).toHaveLength(1);
  expect(toasts()).toEqual([]);
});

test('a deletion whose answer was lost is looked after', async () => {
  await open('Miles and Friends');
  // Kept before the spy replaces it; inside the mock, the global name would call the mock itself
  // without end.
  const { fetch } = globalThis;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    const answer = await fetch(address, options);
    // Thrown after the real call has ended, so the server has deleted the leaderboard while the
    // app sees a failure.
    if (options?.method === 'DELETE') throw new TypeError('Network request failed');
    return answer;
  });
  press('Delete');
  press('YES');
  const lost = 'No answer came: it may not have arrived. Please try again.';
  // The first message comes from the lost answer. The second comes from the load that follows a
  // failure and finds the leaderboard gone.
  await waitFor(() => expect(toasts()).toEqual([lost, 'This leaderboard no longer exists.']));
});

test('one that has begun can only be shared', async () => {
  await open('Alder Hollow Spring Cup');
  for (const name of ['EDIT LEADERBOARD', 'Delete', 'Change Date']) {
    expect(screen.queryByRole('button', { name })).toBeNull();
  }
});

// Noon keeps the dates well away from midnight, where a shift of hours could change the day.
test.each([
  ['2031-06-05', '2031-06-07', '5-7 Jun'],
  ['2031-06-30', '2031-07-02', '30 Jun-2 Jul'],
])('from %s to %s', (start, end, days) => expect(playDays(`${start}T12:00`, `${end}T12:00`)).toBe(days));

// The first two names stand on either side of the limit, with 15 and 16 letters; the third has no
// last name and must not end in a blank.
test.each([
  [{ first_name: 'Maximilian', last_name: 'Meyer' }, 'Maximilian Meyer'],
  [{ first_name: 'Maximilian', last_name: 'Meyers' }, 'Maximilian Meye...'],
  [{ first_name: 'Ada' }, 'Ada'],
])('%j shows as %s', (player, name) => expect(playerName(player)).toBe(name));

test('only players with an account can become friends', async () => {
  const { store } = await signedInStore(sandbox);
  const own = sandbox.current.world.regular.profile._id;
  // The golfer, another player with an account, and a guest without one: just the second may get
  // the button.
  const members = [{ _id: own, user_id: own }, { _id: 'ada', user_id: 'ada' }, { _id: 'guest' }];
  openScreen({ MyLeaderboard }, store, { tournamentData: { members } as unknown as Tournament });
  expect(screen.getAllByRole('button', { name: 'ADD FRIEND' })).toHaveLength(1);
});

test('the final standings count who has played, not the places', async () => {
  const { store } = await signedInStore(sandbox);
  // Two of the three members are active and there are 12 places, so "2 Players" can come from
  // neither the places nor the length of the list.
  const members = [{ _id: 'ada', active: true }, { _id: 'ben', active: true }, { _id: 'cleo' }];
  const data = { tournament_name: 'Cup', noOfPlayers: '12', members } as unknown as Tournament;
  openScreen({ RecentlyPlayedScreen }, store, { tournamentData: { data } });
  screen.getByText('2 Players');
});

test('leaderboards open though the server has no courses, players or formats for them', async () => {
  const { store } = await signedInStore(sandbox);
  // Null and not undefined, because default values in a destructuring would cover undefined and
  // let null through.
  const data = { tournament_name: 'Cup', course_info: null, members: null, scoring_options: null };
  const bare = data as unknown as Tournament;
  openScreen({ RecentlyPlayedScreen }, store, { tournamentData: { data: bare } });
  screen.getByText('0 Round');
  screen.getByText('0 Player');
  // The first page has to go, or its "0 Round" could be found in place of the second one's. The
  // second page isn't asked for players, since its chip is left out when the number of places is
  // unknown.
  screen.unmount();
  openScreen({ MyLeaderboard }, store, { tournamentData: bare });
  screen.getByText('0 Round');
});
