/*
 * Takes one round through posting, correction and deletion on the page, then checks that the
 * golfer's stored rounds are one fewer.
 */
import { button, openAs, sandbox, told } from './app';

test('from the list a round is posted, a hole of it corrected, and the round deleted', async () => {
  const { regular } = sandbox.world;
  const before = regular.rounds.length;
  // Kept as a number before the correction raises it. The first stored round must be the one
  // listed first, or the labels expected below would not match.
  const strokes = regular.rounds[0]?.roundData[0]?.strokes ?? 0;
  const page = await openAs(regular, { phone: 'no-devices', screen: 'Rounds' });
  const latest = page.getByRole('button', { name: /^Alder Hollow Golf Course/ }).first();
  const [course, date] = (await latest.getAttribute('aria-label'))?.split(', ') ?? [];
  await latest.click();

  await button(page, 'POST SCORE TO USGA®').click();
  await page.getByText('SCORE POSTED TO USGA®').waitFor();
  await page.getByRole('button', { name: `HOLE 1, PAR 4, SCORE ${strokes},` }).click();
  await button(page, 'More strokes').click();
  await button(page, 'Save hole').click();
  await page.getByRole('button', { name: `HOLE 1, PAR 4, SCORE ${strokes + 1},` }).waitFor();

  await button(page, 'DELETE ROUND').click();
  await button(page, 'YES').click();
  await told(page, 'The round has been deleted.');
  // The name is matched as a part of the label, so course and date are enough. Waiting for the
  // first match to be detached means waiting until none is left.
  await page
    .getByRole('button', { name: `${course}, ${date}` })
    .first()
    .waitFor({ state: 'detached' });
  await page
    .getByRole('button', { name: /^Heron Bend/ })
    .first()
    .waitFor();
  expect(regular.rounds).toHaveLength(before - 1);
});
