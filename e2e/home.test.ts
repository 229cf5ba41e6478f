import { button, openAs, sandbox } from './app';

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
