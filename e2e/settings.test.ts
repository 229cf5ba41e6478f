/*
 * Changes settings on a phone without devices and reloads the page, so that what is shown
 * afterwards must have been stored and not just kept by the page. A second test goes from a help
 * answer that did not help to the problem form, and checks the request that reaches the sandbox
 * server.
 */
import type { Page } from 'playwright-core';
import { button, field, openAs, sandbox, told } from './app';

const radio = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });
const setting = (page: Page, name: string) => page.getByRole('switch', { name, exact: true });

test('theme, community share and club distances are there after a reload', async () => {
  const { regular } = sandbox.world;
  const settings = await openAs(regular, { phone: 'no-devices', screen: 'Settings' });
  const saved = () => settings.waitForResponse(/update-profile$/);
  // The wait begins before the click, or a quick answer could be missed. Both must be over before
  // the next change or the reload, which could otherwise cut a save short.
  await Promise.all([saved(), radio(settings, 'LIGHT').click()]);
  await Promise.all([saved(), setting(settings, 'Round Community Share').click()]);
  await settings.reload();
  await radio(settings, 'LIGHT').and(settings.locator('[aria-checked=true]')).waitFor();
  await setting(settings, 'Round Community Share').and(settings.locator('[aria-checked=true]')).waitFor();

  const clubs = await openAs(regular, { phone: 'no-devices', screen: 'ClubDistance' });
  const driver = field(clubs, 'Driver, Distance (Y)');
  await driver.fill('261');
  // The range shown reaches 20 to either side of what was typed: 261 gives 241 - 281.
  await clubs.getByText('241 - 281').waitFor();
  await button(clubs, 'SAVE').click();
  await told(clubs, 'Clubs distances are updated successfully!');
  await clubs.reload();
  await clubs.getByText('241 - 281').waitFor();
  expect(await driver.inputValue()).toBe('261');
});

test('an answer that does not help leads to a report of the problem', async () => {
  const page = await openAs(sandbox.world.regular, { phone: 'no-devices', screen: 'FAQ' });
  await field(page, 'Search Your Question...').fill('centre of the green');
  await button(page, 'Why are my distances a few yards off?').click();
  await page.frameLocator('iframe').getByText('Check that you are on the right hole.').waitFor();
  await radio(page, 'NO').click();
  await button(page, 'Distances and courses').click();
  await button(page, 'Distances and courses, Please select problem type').click();
  await radio(page, 'The course has changed').click();
  await field(page, 'Write your problem...').fill('The seventh green has moved.');
  await button(page, 'SUBMIT').click();
  await button(page, 'Distances and courses').waitFor();
  // The list has to match in length too, so a report sent twice fails here.
  expect(sandbox.requests.filter(({ path }) => path.includes('/problem/report/'))).toMatchObject([
    { path: '/api/problem/report/problem-2-2', body: { problemId: 'problem-2-2', courseName: expect.any(String) } },
  ]);
});
