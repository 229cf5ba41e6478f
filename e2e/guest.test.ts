/*
 * Takes a guest from a paused round to signing out, and compares his rounds in the sandbox before,
 * between and after.
 */
import { button, openAs, sandbox, told } from './app';

test('a guest ends a paused round, finds it under his rounds, deletes it and signs out', async () => {
  const { guest } = sandbox.world;
  const before = guest.rounds.length;
  const page = await openAs(guest, { phone: 'paused-round,no-devices' });
  await button(page, 'END ROUND').click();
  await button(page, 'DELETE ROUND').waitFor();
  expect(guest.rounds).toHaveLength(before + 1);
  await button(page, 'BACK').click();
  await page.getByRole('tab', { name: 'MY ROUNDS' }).click();

  const deletions = page.getByRole('button', { name: /^DELETE ROUND, / });
  // Counting from zero, nth(before) is the entry one past the old number: with two rounds before,
  // it waits for a third. The whole list is there before one is deleted.
  await deletions.nth(before).waitFor();
  await deletions.first().click();
  await button(page, 'YES').click();
  await told(page, 'The round has been deleted.');
  expect(guest.rounds).toHaveLength(before);

  await button(page, 'LOGOUT').click();
  await button(page, 'YES').click();
  await button(page, 'LOG IN').waitFor();
});
