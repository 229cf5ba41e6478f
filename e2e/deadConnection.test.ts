/*
 * Checks that what golfers do while nothing gets through is kept and arrives later, once and in
 * order. Three tests cut the traffic while the phone still claims to be connected, so the app gets
 * no hint from the phone; the last one takes the connection away openly. Each checks first that
 * the change shows on the golfer's own page but not yet on the other side, then restores coverage,
 * by a new page or by the phone's setting, and waits for it to arrive.
 */
import { golferCalled } from '@sandbox/server/world';
import type { Page } from 'playwright-core';
import { atHome, button, connect, field, onPhone, openAs, sandbox, told } from './app';
import { correctScore } from './correction';

/** The phone goes on saying that it is connected, and nothing passes until there is coverage again. */
const loseCoverage = (page: Page) => onPhone(page, (phone) => phone.set({ traffic: 'none' }));

/** The golfer closes the app, and opens it again where there is coverage. */
async function reopen(page: Page, screen: string): Promise<Page> {
  // The new page belongs to the same browser context, so it shares the storage in which the
  // sign-in and unsent work survive. It is created before the old one closes and has a simulated
  // phone of its own, without the traffic block.
  const next = await page.context().newPage();
  await page.close();
  await next.goto(`${sandbox.address}/?phone=no-devices&screen=${screen}`);
  return next;
}

test('texts written on a dead connection reach both golfers once and in order, though the app was closed', async () => {
  const texts = ['On the ninth.', 'No, the tenth!', 'Bring water.'];
  // Only elements whose whole text is one of the three match, so a message that arrived twice
  // would show up as an extra entry.
  const messages = (page: Page) => page.getByRole('group').getByText(new RegExp(`^(${texts.join('|')})$`));
  const openList = (name: string) =>
    openAs(golferCalled(sandbox.world, name), { phone: 'no-devices', screen: 'ListMessage' });

  const [miles, ada] = await Promise.all([openList('Miles'), openList('Ada')]);
  const room = (page: Page, friend: RegExp) => page.getByRole('button', { name: friend }).click();
  await room(miles, /^Ada Lindqvist/);
  await room(ada, /^Miles Okafor/);
  await miles.getByText('You should.').last().waitFor();
  await loseCoverage(miles);
  for (const text of texts) {
    await field(miles, 'Message').fill(text);
    await button(miles, 'Send').click();
  }
  // Counting from zero, nth(2) is the third mark: all three texts are waiting before Ada's page is
  // checked for none.
  await miles.getByRole('img', { name: 'Not sent yet' }).nth(2).waitFor();
  expect(await messages(ada).count()).toBe(0);

  const again = await reopen(miles, 'ListMessage');
  // Nobody has opened the room again yet, so the app must send the waiting texts from the list of
  // chats.
  await messages(ada).nth(2).waitFor();
  await room(again, /^Ada Lindqvist, Bring water/);
  await again.getByRole('img', { name: 'Seen' }).last().waitFor();
  await again.getByRole('img', { name: 'Not sent yet' }).first().waitFor({ state: 'detached' });
  // The room has its newest message first in the page, so the expected order is "Bring water.",
  // "No, the tenth!", "On the ninth.".
  for (const page of [again, ada]) expect(await messages(page).allTextContents()).toEqual(texts.toReversed());
});

test('what was chosen in the profile and for a device arrives, though the app was closed on a dead connection', async () => {
  const { regular } = sandbox.world;
  const speaker = regular.devices.find(({ slug }) => slug === 'lumora_p');
  const params = JSON.stringify({ id: speaker?._id });
  const chosen = (page: Page, name: string) => page.getByRole('radio', { name, exact: true, checked: true }).waitFor();
  const choose = async (page: Page, name: string) => {
    await page.getByRole('radio', { name, exact: true }).click();
    await chosen(page, name);
  };
  const page = await openAs(regular, { phone: 'no-devices', screen: 'EditExperience' });
  await chosen(page, 'RIGHT');
  // The string runs inside the page, where the app's navigation is a global. Moving this way loads
  // nothing anew and leaves EditExperience underneath, so that BACK returns to it.
  await page.evaluate(`staticNav.navigate('LumoraPlusSettings', ${params})`);
  await chosen(page, 'YARDS');
  await loseCoverage(page);
  await choose(page, 'METERS');
  await button(page, 'BACK').last().click();
  await choose(page, 'LEFT');
  // The page already shows METERS and LEFT, while the server still holds yards, as units 0, and
  // the right hand.
  expect([regular.profile.handSide, speaker?.basicSetting]).toMatchObject(['right', { units: 0 }]);

  const profile = await reopen(page, 'EditExperience');
  await chosen(profile, 'LEFT');
  await profile.evaluate(`staticNav.navigate('LumoraPlusSettings', ${params})`);
  await chosen(profile, 'METERS');
  // Both changes have to reach the server, METERS as units 1. The loop has no limit of its own; if
  // a change never comes, the test's timeout ends it.
  while (regular.profile.handSide !== 'left' || speaker?.basicSetting.units !== 1) await profile.waitForTimeout(50);
  // The server has the new values by now, so a fresh start must not bring back the old ones.
  await profile.reload();
  await chosen(profile, 'LEFT');
});

test('a score that the host corrects in a dead spot counts as saved only once both golfers see it', async () => {
  const { host, player, hole, corrected } = await correctScore();
  await loseCoverage(host);
  await button(host, 'SAVE SCORES').click();
  await host.waitForTimeout(2000);
  // The name is matched exactly, so this finds the tab only while it isn't called "Hole 13,
  // saved".
  await hole('Hole 13').waitFor();
  expect(await player.getByRole('button', corrected).count()).toBe(0);

  await onPhone(host, (phone) => phone.set({ traffic: 'all' }));
  // SAVE SCORES isn't pressed again: the save that got stuck has to go through by itself.
  await hole('Hole 13, saved').waitFor();
  await button(host, 'BACK').click();
  for (const page of [host, player]) await page.getByRole('button', corrected).waitFor();
});

test('pages that were opened without a connection show what they have once it is back', async () => {
  const planned = sandbox.world.tournaments.find(({ tournament_name }) => tournament_name === 'Miles and Friends');
  const page = await openAs(sandbox.world.regular, { phone: 'no-devices' });
  await atHome(page);
  // Each entry names a screen, what it is opened with, and a text that appears only once its
  // content has loaded.
  for (const [screen, params, content] of [
    ['FAQ', {}, 'How do I pair my device?'],
    ['ClubDistance', {}, '3 Wood'],
    ['LeaderBoardDeatils', { id: planned?._id }, 'ROUND 1'],
    ['SearchCourseScreen', {}, 'Copper Oak Country Club'],
    ['Rounds', {}, 'SALTWHISTLE, OR'],
  ] as const) {
    await connect(page, false);
    // The screen opens while the phone is offline, and its content must come without a reload or
    // another visit.
    await page.evaluate(`staticNav.navigate('${screen}', ${JSON.stringify(params)})`);
    await told(page, 'Please connect with internet!');
    await connect(page, true);
    await page.getByText(content).last().waitFor();
  }
});
