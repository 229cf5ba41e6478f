/*
 * Follows leaderboards from two sides. In the first test a score changes in the sandbox while the
 * page is open, and the page must follow without being reloaded; in the second the golfer creates
 * and deletes an event through the page, and the sandbox must agree.
 */
import { changeHole } from '@sandbox/server/world/tournaments';
import dayjs from 'dayjs';
import { button, field, heading, openAs, sandbox } from './app';

test('the standings and an open scorecard follow a player’s next hole in the chosen format', async () => {
  const { regular, tournaments, golfers } = sandbox.world;
  const cup = tournaments.find(({ tournament_name }) => tournament_name === 'Alder Hollow Spring Cup');
  const ada = cup?.players.find(({ _id }) => golfers.get(_id)?.profile.first_name === 'Ada');
  const round = ada?.rounds.find(({ sequence }) => sequence === 2)?.round;
  if (!cup || !round) throw new Error('Ada doesn’t play in the cup.');
  const line = (name: RegExp) => page.getByRole('button', { name });
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });

  const page = await openAs(regular, { phone: 'no-devices', screen: 'Leaderboard' });
  await tab('In Play').click();
  await line(/^Alder Hollow Spring Cup/).click();
  await tab('Net').click();
  await line(/^Round/).click();
  await page.getByRole('radio', { name: 'Round 2' }).click();
  // The score about to change must still be open: the line ends in THRU 12, and the label of hole
  // 18 ends in a hyphen instead of strokes.
  await line(/Ada Lindqvist.*THRU 12$/).click();
  await page.getByLabel(/HOLE 18, PAR \d, -$/).waitFor();

  // A completed hole takes the line from THRU 12 to THRU 13. Forty strokes are two digits, which
  // the label of the hole must then end in, and the line must begin with place 5.
  changeHole(sandbox, cup, round._id, 18, (hole) => ({ ...hole, strokes: 40, isCompleted: true }));
  await line(/^5, Ada Lindqvist.*THRU 13$/).waitFor();
  await page.getByLabel(/HOLE 18, PAR \d, \d\d$/).waitFor();
  expect(await tab('Net').getAttribute('aria-selected')).toBe('true');
  await button(page, 'JOIN').waitFor();
});

test('a host makes a leaderboard of two rounds that starts tomorrow, finds it in his list and deletes it', async () => {
  const { regular, courses } = sandbox.world;
  // A function and not a value, because the event doesn't exist yet here and is gone at the end:
  // each call searches the world anew.
  const created = () => sandbox.world.tournaments.find(({ tournament_name }) => tournament_name === 'Quarry Cup');
  const page = await openAs(regular, { phone: 'no-devices', screen: 'Leaderboard' });
  const radio = (name: string) => page.getByRole('radio', { name, exact: true });

  await button(page, 'CREATE NEW LEADERBOARD').click();
  await button(page, 'Search by city, zip, or course name').click();
  await page.getByRole('button', { name: courses[1]?.courseName }).click();
  await radio('White').click();
  await radio('2').click();
  await button(page, 'Next').click();

  await field(page, 'LEADERBOARD NAME').fill('Quarry Cup');
  await field(page, 'NUMBER OF PLAYERS').fill('12');
  await button(page, 'Start Date').click();
  // The wheel of days ends with the month: then it starts next year.
  const isLastDay = dayjs().isSame(dayjs().endOf('month'), 'day');
  await page.getByRole('slider', { name: isLastDay ? 'year' : 'day' }).press('ArrowUp');
  await button(page, 'DONE').click();
  await button(page, 'Next').click();

  await heading(page, 'LEADERBOARD CREATED!').waitFor();
  expect(created()?.course_info).toHaveLength(2);
  // Compared by calendar day, so a start later today would not pass.
  expect(dayjs(created()?.start_dt).isAfter(dayjs(), 'day')).toBe(true);
  await button(page, 'Next').click();
  await page.getByRole('button', { name: /^Quarry Cup/ }).click();
  await button(page, 'Delete').click();
  await button(page, 'YES').click();
  // The other event is awaited first, so that the list is known to be there. In a list that is
  // still empty, the deleted event would count as hidden too.
  await page.getByRole('button', { name: /^Miles and Friends/ }).waitFor();
  await page.getByRole('button', { name: /^Quarry Cup/ }).waitFor({ state: 'hidden' });
  expect(created()).toBeUndefined();
});
