/*
 * Accepts a friend request and follows the new friend from the list to her details.
 */
import { friendsOf } from '@sandbox/server/world/friendships';
import { button, heading, openAs, sandbox } from './app';

test('who asked to be a friend is one after a yes, and the profile shows how well she plays', async () => {
  const { world } = sandbox;
  const { regular } = world;
  const page = await openAs(regular, { phone: 'no-devices', screen: 'ProfileSummery' });
  await button(page, 'Find Friends').click();
  await page.getByRole('tab', { name: 'Friend Requests' }).click();
  await page.getByText('Yuki Tanabe', { exact: true }).waitFor();
  // This takes the topmost request; the waits for Yuki below fail if it was someone else's.
  await button(page, 'ACCEPT').first().click();
  await page.getByRole('tab', { name: 'My Friends' }).click();
  await button(page, 'Yuki Tanabe').waitFor();
  // The page lists her by now, so the server's friendships can be read without another wait.
  expect(friendsOf(world, regular).map(({ profile }) => profile.first_name)).toContain('Yuki');

  await button(page, 'BACK').last().click();
  // The profile writes the name in capitals, and the exact match depends on it.
  await button(page, 'YUKI TANABE').click();
  await heading(page, 'Yuki Tanabe').waitFor();
  await page.getByRole('dialog').getByText('BEST ROUND').waitFor();
});
