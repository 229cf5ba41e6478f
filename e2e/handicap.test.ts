import type { Page } from 'playwright-core';
import { button, field, openAs, sandbox } from './app';

test('a golfer links the handicap service, and her index shows', async () => {
  const { newcomer, handicaps } = sandbox.world;
  const page = await openAs(newcomer, {
    phone: 'no-devices',
    screen: 'EditExperience',
    params: '{"section":"handicap"}',
  });
  await button(page, 'CONNECT WITH USGA®').click();
  await field(page, 'Email').fill(String(newcomer.profile.email));
  await field(page, 'Handicap ID').fill('1000001');
  await button(page, 'SEND REQUEST').click();
  await page.getByRole('alertdialog').getByText('Request has been sent!').waitFor();
  await button(page, 'OK').click();

  for (const record of handicaps) record.accessFrom = 0;
  await button(page, 'SYNC HANDICAP').click();
  await page.getByText('USGA® Connected (Handicap ID - 1000001)').waitFor();
  await page.getByText('24.9').waitFor();
  await button(page, 'SYNC HANDICAP').waitFor({ state: 'hidden' });
});

const heronBend = 'Heron Bend Golf Links';

async function pickHeronBend(page: Page): Promise<void> {
  await button(page, 'SEARCH BY COURSE NAME').click();
  await page.getByRole('button', { name: new RegExp(`^${heronBend}`) }).click();
  await button(page, 'SET AS HOME COURSE').and(page.locator(':enabled')).waitFor();
}

test('a course that was only picked does not become the home course', async () => {
  const { regular, courses } = sandbox.world;
  const editor = { phone: 'no-devices', screen: 'EditExperience' };
  const left = await openAs(regular, editor);
  await pickHeronBend(left);
  await button(left, 'BACK').click();
  await button(left, 'START ROUND').first().waitFor();
  expect(regular.profile.courseName).toBe(courses[0]?.courseName);

  const page = await openAs(regular, editor);
  await page.getByText(`${courses[0]?.courseName} •`).waitFor();
  await pickHeronBend(page);
  await button(page, 'SET AS HOME COURSE').click();
  await page.getByText(`${heronBend} •`).waitFor();
  expect(regular.profile.courseName).toBe(heronBend);
});
