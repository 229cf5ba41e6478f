import { changeHole } from '@sandbox/server/world/tournaments';
import { button, openAs, sandbox } from './app';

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
  await line(/Ada Lindqvist.*THRU 12$/).click();
  await page.getByLabel(/HOLE 18, PAR \d, -$/).waitFor();

  changeHole(sandbox, cup, round._id, 18, (hole) => ({ ...hole, strokes: 40, isCompleted: true }));
  await line(/^5, Ada Lindqvist.*THRU 13$/).waitFor();
  await page.getByLabel(/HOLE 18, PAR \d, \d\d$/).waitFor();
  expect(await tab('Net').getAttribute('aria-selected')).toBe('true');
  await button(page, 'JOIN').waitFor();
});
