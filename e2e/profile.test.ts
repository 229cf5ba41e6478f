/*
 * Checks that answers given in one place arrive in another. The first test answers the questions
 * of the registration, then opens a second page for the same golfer, whose editor can know the
 * answers from the sandbox alone. The second one compares picking a home course with setting it.
 * The helpers find a control by role and name, and tell one that exists from one that is chosen.
 */
import type { Page } from 'playwright-core';
import { atHome, button, heading, openAs, sandbox } from './app';

type Choice = 'radio' | 'checkbox' | 'switch';
const choice = (page: Page, role: Choice, name: string | RegExp) => page.getByRole(role, { name, exact: true });
/**
 * Both locators must match the same element, and the wait gives the page time to load the answer.
 */
const chosen = (page: Page, role: Choice, name: string | RegExp) =>
  choice(page, role, name).and(page.locator('[aria-checked=true]')).waitFor();

test('a new golfer answers all questions; the next start shows every answer in the editor', async () => {
  const { newcomer } = sandbox.world;
  const page = await openAs(newcomer, { phone: 'no-devices', screen: 'RegistrationProcess' });
  const next = () => button(page, 'Next').click();
  // Moves the wheel by one step and so makes an answer that differs from the preset one, which the
  // editor must show later.
  const turnOn = () => page.getByRole('slider').press('ArrowUp');

  await choice(page, 'radio', 'FEMALE').click();
  await next();
  await choice(page, 'radio', "I'm left handed").click();
  await next();
  await turnOn();
  await next();
  await choice(page, 'radio', 'Breaking 90').click();
  await next();
  await turnOn();
  await next();
  await turnOn();
  await next();
  await choice(page, 'checkbox', 'Tarn').click();
  await next();
  await choice(page, 'checkbox', 'KEEP MY SCORES').click();
  await next();
  await button(page, 'SEARCH BY COURSE NAME').click();
  await page.getByRole('button', { name: /^Heron Bend Golf Links/ }).click();
  await button(page, 'SET AS HOME COURSE').click();
  await next();
  await choice(page, 'radio', 'LIGHT MODE').click();
  await next();
  await choice(page, 'radio', 'METERS').click();
  // With a pattern for a name, Playwright ignores the exact option, so the words after the title
  // don't matter.
  await choice(page, 'switch', /^Club Suggestion/).click();
  await button(page, 'FINISH').click();
  await atHome(page);

  const editor = await openAs(newcomer, { phone: 'no-devices', screen: 'EditExperience' });
  await chosen(editor, 'radio', 'FEMALE');
  await chosen(editor, 'radio', 'LEFT');
  await button(editor, 'How Old Are you?, 19').waitFor();
  await button(editor, "What's your skill level?, Advanced").waitFor();
  await button(editor, "what's your average score?, 73").waitFor();
  await chosen(editor, 'radio', 'Breaking 90');
  await chosen(editor, 'checkbox', 'Tarn');
  await heading(editor, 'Heron Bend Golf Links').waitFor();
  await chosen(editor, 'radio', 'LIGHT MODE');
  await chosen(editor, 'radio', 'METERS');
  await chosen(editor, 'switch', /^Club Suggestion/);
  // One goal was chosen and another was not: both are compared, so that storing all goals as true
  // would be noticed.
  expect(newcomer.profile.goal).toMatchObject({ keep_my_score: true, track_my_handicap: false });
});

const heronBend = 'Heron Bend Golf Links';

async function pickHeronBend(page: Page): Promise<void> {
  await button(page, 'SEARCH BY COURSE NAME').click();
  await page.getByRole('button', { name: new RegExp(`^${heronBend}`) }).click();
  // The course has been taken over once the button can be pressed. Without this wait, BACK could
  // leave before there was anything picked, and the test would pass for nothing.
  await button(page, 'SET AS HOME COURSE').and(page.locator(':enabled')).waitFor();
}

test('a course that was only picked does not become the home course', async () => {
  const { regular, courses } = sandbox.world;
  const editor = { phone: 'no-devices', screen: 'EditExperience' };
  const left = await openAs(regular, editor);
  await pickHeronBend(left);
  await button(left, 'BACK').click();
  await button(left, 'START ROUND').first().waitFor();
  // The newcomer to the list, Heron Bend, must not have reached the profile: the course is still
  // the first one of the sandbox.
  expect(regular.profile.courseName).toBe(courses[0]?.courseName);

  const page = await openAs(regular, editor);
  await page.getByText(`${courses[0]?.courseName} •`).waitFor();
  await pickHeronBend(page);
  await button(page, 'SET AS HOME COURSE').click();
  await page.getByText(`${heronBend} •`).waitFor();
  // The page may show the new course before the sandbox has stored it, so the profile is polled
  // every 50 milliseconds.
  while (regular.profile.courseName !== heronBend) await page.waitForTimeout(50);
});
