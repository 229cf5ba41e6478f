import { button, openAs, sandbox } from './app';

test("a golfer's devices connect by themselves and hand over the rounds that they stored", async () => {
  const { regular } = sandbox.world;
  const before = regular.rounds.length;
  const page = await openAs(regular);
  await page.getByRole('alertdialog', { name: 'SYNC COMPLETED' }).waitFor();
  expect(regular.rounds.length).toBeGreaterThan(before);
  await button(page, 'Close').click();
  await page.getByLabel('80%, UPDATE').first().waitFor();
});
