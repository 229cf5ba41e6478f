import { button, field, openAs, sandbox } from './app';

test('a paused round goes on in the golf view and ends there: its statistics show, and nothing is left to resume', async () => {
  const { newcomer } = sandbox.world;
  const page = await openAs(newcomer, { phone: 'paused-round,no-devices' });
  await button(page, 'RESUME ROUND').first().click();
  await button(page, 'Play the rest').click();
  await button(page, 'End round').click();
  await button(page, 'DELETE ROUND').waitFor();
  expect(newcomer.rounds).toMatchObject([{ isRoundComplete: true }]);
  await button(page, 'BACK').click();
  await button(page, 'START ROUND').first().waitFor();
});

test('a paused round ends without its missing scores: after the survey its statistics show, and nothing is left to resume', async () => {
  const { newcomer } = sandbox.world;
  const page = await openAs(newcomer, { phone: 'paused-round,no-devices' }, { hasSurveys: true });
  const choose = (role: 'radio' | 'checkbox', name: string) => page.getByRole(role, { name, exact: true }).click();
  await button(page, 'END ROUND').click();
  await button(page, 'POST ROUND ANYWAY').click();
  await choose('radio', 'Fast');
  await choose('radio', 'As expected');
  await choose('checkbox', 'Layout');
  await button(page, 'SUBMIT').click();
  await button(page, 'OK').click();
  await field(page, 'Enter here...').fill('Mind the pond.');
  await button(page, 'SUBMIT').click();

  await button(page, 'DELETE ROUND').waitFor();
  expect(newcomer.rounds.filter(({ isRoundComplete }) => !isRoundComplete)).toHaveLength(1);
  await button(page, 'BACK').click();
  await button(page, 'START ROUND').first().waitFor();
});
