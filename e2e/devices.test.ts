/*
 * Opens the app with its devices in reach and waits until their stored rounds are in the golfer's
 * account.
 */
import { button, openAs, sandbox } from './app';

test("a golfer's devices connect by themselves and hand over the rounds that they stored", async () => {
  const { regular } = sandbox.world;
  // Counted before the app opens, because the devices hand over their rounds without being asked.
  const before = regular.rounds.length;
  const page = await openAs(regular);
  await page.getByRole('alertdialog', { name: 'SYNC COMPLETED' }).waitFor();
  // Two of the watch, and two of the Dravik.
  expect(regular.rounds.length - before).toBe(4);
  await button(page, 'Close').click();
  await page.getByLabel('80%, UPDATE').first().waitFor();
});
