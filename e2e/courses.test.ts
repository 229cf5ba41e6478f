/*
 * Finds a course by part of its name, opens the choice of players for it and closes that again.
 */
import { button, field, heading, openAs, sandbox } from './app';

test('a round starts on a course that was found by its name', async () => {
  const page = await openAs(sandbox.world.regular, { screen: 'SearchCourseScreen', phone: 'no-devices' });
  await button(page, 'Search by city, zip, or course name').click();
  // Part of the name in small letters has to be enough to find Red Lantern Mesa.
  await field(page, 'Search By Course Name').fill('mesa');
  await page.getByRole('button', { name: /^Red Lantern Mesa/ }).click();
  await heading(page, "WHO'S TEEING UP?").waitFor();
  await heading(page, 'Red Lantern Mesa Golf Club').first().waitFor();

  await button(page, 'CLOSE').first().click();
  await heading(page, "WHO'S TEEING UP?").waitFor({ state: 'detached' });
});
