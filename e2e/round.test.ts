/*
 * Sets rounds up through the pages and compares what the phone was told to launch with the choices
 * made. Each test ends at home before it reads the launch, because the golf view is started by the
 * last Next button. The objects are compared in part, so a launch may hold more than is listed.
 */
import type { Page } from 'playwright-core';
import { atHome, button, field, heading, onPhone, openAs, sandbox } from './app';

const radio = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });
const launch = (page: Page) => onPhone(page, (phone) => phone.golfView.launch);

test('the back nine begins from the chosen tee, with its games', async () => {
  const { regular, courses } = sandbox.world;
  const page = await openAs(regular, { phone: 'no-devices', screen: 'GameSteps' });
  await button(page, 'Next').click();
  await radio(page, '9').click();
  // This button carries the half chosen so far, so it exists under this name after nine holes have
  // been picked and before the back nine is.
  await button(page, '1 - 9').click();
  await radio(page, '10 - 18').click();
  await radio(page, 'Red').click();
  await button(page, 'Next').click();
  await page.getByRole('checkbox', { name: 'STABLEFORD', exact: true }).click();
  await button(page, 'Next').click();

  await atHome(page);
  // The start follows from the choices: the back nine begins at hole 10. Arrays are compared
  // whole, so no further player or scoring option may be present.
  expect(await launch(page)).toMatchObject({
    kind: 'new',
    round: {
      course: { id: courses[0]?.id_course },
      tee: { name: 'Red', order: 4, gender: 'wmn', position: 3 },
      firstHole: 10,
      isNineHole: true,
      part: 'BACK 9',
      players: [regular.profile._id],
      scoringOptions: ['gross', 'net', 'stableford_net', 'stableford_gross'],
    },
  });
});

test('two courses of nine holes are played as one round, alone and without games', async () => {
  const { regular, courses } = sandbox.world;
  // The first course is skipped; the two after it are the ones to be combined.
  const [, north, south] = courses;
  const page = await openAs(regular, { phone: 'no-devices', screen: 'SearchCourseScreen' });
  await page.getByRole('button', { name: `${north?.courseName}` }).click();
  await button(page, 'Next').click();
  await radio(page, 'White').click();
  await button(page, 'COMBINE ANOTHER COURSE').click();
  await page.getByRole('button', { name: `${south?.courseName}` }).click();
  // The second course must be on the page before going on, or the round could be launched with the
  // first one alone.
  await heading(page, `${south?.courseName}`).waitFor();
  await button(page, 'Next').click();

  await atHome(page);
  expect(await launch(page)).toMatchObject({
    kind: 'new',
    round: { course: { id: north?.id_course }, secondCourse: { id: south?.id_course }, players: [], part: '' },
  });
});

test('a posting for the handicap service settles the holes, and brings how hard each one is', async () => {
  const { regular, courses } = sandbox.world;
  const home = courses[0];
  const page = await openAs(regular, { phone: 'no-devices', screen: 'GameSteps' });
  // Opens a list by its button and picks from it; the button must still bear the name of the list,
  // so a list is chosen from once.
  const choose = async (name: string, choice: string) => {
    await button(page, name).click();
    await radio(page, choice).click();
  };
  await page.getByRole('checkbox', { name: 'Would you like to post your round to USGA®?', exact: true }).click();
  await choose('Number of Hole', '18');
  await button(page, 'Course Name').click();
  await field(page, 'SEARCH BY COURSE NAME').fill('Alder');
  await page.getByRole('button', { name: /^Alder Hollow Golf Course/ }).click();
  await choose('Select Teebox', 'White (Male)');
  await choose('Score Type', 'Home');
  await button(page, 'SAVE').click();
  await button(page, 'Next').click();

  // The posting has settled on 18 holes, so neither count can be changed any more. Both are
  // awaited, the chosen one as well.
  for (const count of ['9', '18']) await radio(page, count).and(page.locator('[aria-disabled=true]')).waitFor();
  await radio(page, 'White').click();
  await button(page, 'Next').click();
  await button(page, 'Next').click();
  await atHome(page);
  // The score type Home is passed on as H, and the course number as a string. The allocations must
  // match the stroke indexes of the holes in length and order, from the first hole on.
  expect(await launch(page)).toMatchObject({
    round: {
      isNineHole: false,
      posting: {
        details: { courseId: String(home?.id_courseInt), scoreType: 'H', USGA_HOLE_COUNT: 18 },
        allocations: home?.holes.map(({ strokeIndex }) => strokeIndex),
      },
    },
  });
});
