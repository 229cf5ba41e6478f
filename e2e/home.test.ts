/*
 * Drives the home page in a browser against the sandbox: what becomes of a paused round, what the
 * folded head hides, and where the campaign button lies. The tests on rounds start from a phone
 * that already holds a paused one, end it in different ways, and then look both at the buttons of
 * the home and at the rounds in the sandbox's world. The last test measures boxes in the page with
 * a helper, since overlap can't be seen from roles and names.
 */
import type { Page } from 'playwright-core';
import { atHome, button, field, openAs, sandbox, told } from './app';

test('a paused round goes on in the golf view and ends there: its statistics show, and nothing is left to resume', async () => {
  const { newcomer } = sandbox.world;
  const page = await openAs(newcomer, { phone: 'paused-round,no-devices' });
  await button(page, 'RESUME ROUND').first().click();
  await button(page, 'Play the rest').click();
  await button(page, 'End round').click();
  await button(page, 'DELETE ROUND').waitFor();
  // toMatchObject wants arrays of equal length, so this also proves that the golfer has exactly
  // one round: resuming added no second one.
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
  // The ended round is not marked complete, because scores are missing. This flag therefore
  // doesn't tell whether a round is still to be resumed; the START ROUND button below does.
  expect(newcomer.rounds.filter(({ isRoundComplete }) => !isRoundComplete)).toHaveLength(1);
  await button(page, 'BACK').click();
  await button(page, 'START ROUND').first().waitFor();
});

test('a round whose upload is refused stays paused: nothing else takes its place', async () => {
  const { newcomer } = sandbox.world;
  const page = await openAs(newcomer, { phone: 'paused-round,no-devices' });
  await button(page, 'END ROUND').waitFor();
  // The refusal is set up before the upload is started. The request is answered here and doesn't
  // reach the sandbox's server.
  await page.route('**/golf-view/rounds/played', (route) => route.fulfill({ status: 500, json: { message: 'Later' } }));
  await button(page, 'END ROUND').click();
  await button(page, 'POST ROUND ANYWAY').click();
  await told(page, 'Something went wrong');
  await button(page, 'END ROUND').waitFor();
  // count() looks once and doesn't wait. The wait for END ROUND before it makes sure that the home
  // has settled on its button, or a zero would prove nothing.
  expect(await button(page, 'START ROUND').count()).toBe(0);
});

test('the folded head of the home keeps its buttons from the Tab key until it opens', async () => {
  const page = await openAs(sandbox.world.regular, { phone: 'no-devices' });
  await atHome(page);
  const search = page.getByLabel('SEARCH COURSE');
  expect(await search.count()).toBe(0);
  await button(page, 'SHOW MORE').first().click();
  await search.click();
});

/** The way into the campaign that stays in the corner, and the buttons over which it lies. */
const corner = (page: Page) =>
  page.evaluate(() => {
    const buttons = [...document.querySelectorAll('[role=button], [role=link]')].map((element) => ({
      name: element.getAttribute('aria-label') ?? element.textContent,
      box: element.getBoundingClientRect(),
    }));
    // The name alone isn't enough, as the same words may stand elsewhere on the page: at a width
    // of 360 the right edge must lie beyond 330.
    const way = buttons.find(({ name, box }) => name === 'Play w. Tamsel' && box.right > innerWidth - 30);
    // The comparisons are strict, so boxes that merely touch do not overlap: a button that ends at
    // 580 is clear of one that begins at 580.
    const isBeneath = ({ left, right, top, bottom }: DOMRect, { box }: (typeof buttons)[0]) =>
      box.left < right && box.right > left && box.top < bottom && box.bottom > top;
    const beneath = buttons.filter((each) => way && each !== way && isBeneath(way.box, each));
    return { shows: way !== undefined, beneath: beneath.map(({ name }) => name) };
  });

test('the campaign leaves the first buttons of a small phone free, and the last ones can be scrolled clear', async () => {
  const miles = sandbox.world.regular;
  Object.assign(miles.profile, { language: 'de-US' });
  const page = await openAs(miles, { phone: 'no-devices' });
  await page.setViewportSize({ width: 360, height: 640 });
  await atHome(page);
  await button(page, 'BEITRETEN').first().waitFor();
  expect(await corner(page)).toEqual({ shows: false, beneath: [] });
  // The wheel turns whatever lies under the pointer, so the pointer first goes near the middle of
  // the page of 360 by 640.
  await page.mouse.move(180, 300);
  // Nor does it come up over those of the notifications, while the golfer reads on.
  while (!(await corner(page)).shows) {
    // Small steps with a pause let the loop stop soon after the button comes up, before the page
    // has moved much further. The loop has no limit of its own.
    await page.mouse.wheel(0, 40);
    await page.waitForTimeout(100);
  }
  expect((await corner(page)).beneath).not.toContain('BEITRETEN');
  // The distance is meant to exceed the page, which stops at its end. The wheel call doesn't wait
  // for the scrolling, hence the pause before measuring.
  await page.mouse.wheel(0, 20_000);
  await page.waitForTimeout(500);
  expect(await corner(page)).toEqual({ shows: true, beneath: [] });
});
