/*
 * Checks which buttons the cards offer, and how chips and headings are worded. The card tests
 * render a real card against a real store with a signed-in golfer, then compare the labels of its
 * buttons, including their order. The other tests call plain functions. Dates are counted from
 * today, so the cases hold on whatever day they run.
 */
import { render, screen } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { Provider } from 'react-redux';
import { chipsOf } from '@/screens/leaderboard/cards/chips';
import { JoinNearbyLeaderBoard } from '@/screens/leaderboard/cards/JoinNearbyLeaderBoard';
import type { LeaderboardCardProps } from '@/screens/leaderboard/cards/LeaderboardCardProps';
import { LeaderboardData } from '@/screens/leaderboard/cards/LeaderboardData';
import { titleLines } from '@/screens/leaderboard/cards/LeaderboardTitle';
import { createStore } from '@/store';
import type { Tournament, TournamentMember } from '@/store/leaderboard/records';
import { profileActions } from '@/store/profile/slice';

/**
 * The golfer's id. A leaderboard whose host has it is the golfer's own; "Ada" stands for another
 * host.
 */
const ME = 'me';
const day = (fromToday: number) => dayjs().add(fromToday, 'day').toISOString();

/** The buttons of a card as the golfer sees them. */
function buttonsOf(card: React.ReactElement): string[] {
  // A new store for each card keeps profile and requests of one case out of the next. The profile
  // goes in before rendering, because the card compares its id with the host's.
  const store = createStore();
  store.dispatch(profileActions.profiledetailsSuccess({ type: 'success', message: '', data: { _id: ME } } as never));
  render(<Provider store={store}>{card}</Provider>);
  // `queryAllByRole` gives an empty list where `getAllByRole` would throw, and some cases expect
  // no button. The card's title is not among them, as no action for the card is passed.
  return screen.queryAllByRole('button').map((button) => button.props['aria-label'] ?? button.props.accessibilityLabel);
}

function cardFor(host: string, startsIn: number, own?: object): LeaderboardCardProps {
  // Without `own` the golfer is not a member, and the empty list also leaves out the row of
  // players.
  const members = own ? [{ _id: ME, user_id: ME, ...own }] : [];
  const tournamentData = { admin_details: { _id: host }, start_dt: day(startsIn), end_dt: day(startsIn + 1), members };
  return { title: '', subTitle: '', creator: '', tournamentData: tournamentData as unknown as Tournament };
}

const open = { has_accepted: false };
const accepted = { has_accepted: true };

// Editing ends when the first day begins: the card compares whole days, so a start today is not
// before today, and that case expects no button.
test.each([
  ['live, of another host', 'Ada', 0, undefined, { isLive: true }, ['JOIN']],
  ['live, my own', ME, 0, undefined, { isLive: true }, ['JOIN', 'VIEW SCORE']],
  ['my own, from tomorrow', ME, 1, undefined, { inMyLeaderboard: true }, ['EDIT LEADERBOARD']],
  ['my own, on its first day', ME, 0, undefined, { inMyLeaderboard: true }, []],
  ['upcoming, not invited', 'Ada', 1, undefined, { isUpcoming: true }, ['REQUEST TO JOIN']],
  ['upcoming, my own', ME, 1, undefined, { isUpcoming: true }, []],
  ['upcoming, invited', 'Ada', 1, open, { isUpcoming: true }, ['DECLINE', 'ACCEPT']],
  ['upcoming, accepted', 'Ada', 1, accepted, { isUpcoming: true }, []],
])('a card that is %s', (_, host, startsIn, own, mode, buttons) => {
  expect(buttonsOf(<LeaderboardData {...cardFor(host, startsIn, own)} badgesData={[]} {...mode} />)).toEqual(buttons);
});

// The host is "Ada" even where `isHost` is set, since this card goes by the flags and not by ids.
test.each([
  [{ isHost: true, isLive: true }, ['JOIN', 'VIEW SCORE']],
  [{ isLive: true }, ['JOIN']],
  [{ isLive: true, isInvited: true, hasAccepted: true }, ['JOIN', 'VIEW SCORE']],
  [{ isHost: true }, ['EDIT LEADERBOARD']],
  [{}, ['REQUEST TO JOIN']],
  [{ isInvited: true }, ['DECLINE', 'ACCEPT']],
  [{ isInvited: true, hasAccepted: true }, []],
])('a card nearby, %j', (golfer, buttons) => {
  // The case is spread last, so it names only the flags that differ from an uninvited stranger.
  const stand = { isHost: false, isInvited: false, hasAccepted: false, ...golfer };
  expect(buttonsOf(<JoinNearbyLeaderBoard {...cardFor('Ada', 1)} {...stand} />)).toEqual(buttons);
});

// The number may be a string or a number, and 1 takes the singular. A missing one drops its chip,
// although there are two members.
test.each([
  ['4', ['0 Round', '4 Players']],
  [1, ['0 Round', '1 Player']],
  [undefined, ['0 Round']],
])('a leaderboard for %s players says so, whoever has joined', (noOfPlayers, labels) => {
  const members = [{ active: true }, { active: false }] as TournamentMember[];
  expect(chipsOf({ members, noOfPlayers }).map(({ label }) => label)).toEqual(labels);
});

// The second name has 36 letters, so its middle is 18. Of the blanks at 3, 9, 16 and 23, the one
// at 16 is nearest and is dropped at the break. The third is over the limit of 22 too, but has no
// blank and stays whole.
test.each([
  ['Spring Cup', ['Spring Cup']],
  ['The Alder Hollow Spring Championship', ['The Alder Hollow', 'Spring Championship']],
  ['Sommerabendmeisterschaften', ['Sommerabendmeisterschaften']],
])('the heading %s', (name, lines) => expect(titleLines(name)).toEqual(lines));
