/*
 * Works through the notifications of a golfer: friend requests are answered first, then a row is
 * swiped and the rest cleared. The helper uncovers the delete button that lies under a row. Rows
 * vanish on the way, so each step waits for the last one to take effect before the next looks for
 * its button.
 */
import { friendsOf } from '@sandbox/server/world/friendships';
import type { Locator } from 'playwright-core';
import { button, openAs, sandbox } from './app';

/** Drags the row to the left that covers this button. */
async function uncover(covered: Locator) {
  await covered.scrollIntoViewIfNeeded();
  // There is no box for an element that isn't visible, and without one there is nowhere to drag
  // from.
  const box = await covered.boundingBox();
  if (!box) throw new Error('The row is out of sight');
  const { mouse } = covered.page();
  const y = box.y + box.height / 2;
  await mouse.move(box.x, y);
  await mouse.down();
  // For a button 80 wide at x 280, the pointer goes from 280 to 120. The steps in between make it
  // a drag rather than a jump.
  await mouse.move(box.x - 2 * box.width, y, { steps: 5 });
  await mouse.up();
}

test('one friend is accepted from the notifications, another declined; one is swiped away, the others are cleared', async () => {
  const { world } = sandbox;
  const page = await openAs(world.regular, { phone: 'no-devices' });
  await page.getByRole('button', { name: /^Notifications: \d/ }).click();
  await button(page, 'ACCEPT').first().click();
  // Gone is the second ACCEPT, not the first: one request still stands, with its DECLINE button.
  await button(page, 'ACCEPT').nth(1).waitFor({ state: 'detached' });
  await button(page, 'DECLINE').click();
  await button(page, 'YES').click();
  await button(page, 'YES').waitFor({ state: 'detached' });
  await button(page, 'DECLINE').waitFor({ state: 'detached' });
  const names = friendsOf(world, world.regular).map(({ profile }) => profile.first_name);
  expect([names.includes('Yuki'), names.includes('Lena')]).toEqual([true, false]);

  // The Tab key shows what it has reached: Enter would delete it.
  const others = page.getByRole('button', { name: /^delete, /i });
  const isOnTop = (element: Element) => {
    // The element found at the centre may be a child, such as a label, so containing it counts as
    // being on top.
    const { left, top, width, height } = element.getBoundingClientRect();
    return element.contains(document.elementFromPoint(left + width / 2, top + height / 2));
  };
  expect(await others.nth(1).evaluate(isOnTop)).toBe(false);
  await others.nth(1).focus();
  // The row needs time to move aside after the focus.
  await page.waitForTimeout(500);
  expect(await others.nth(1).evaluate(isOnTop)).toBe(true);

  const remove = page.getByRole('button', { name: /^delete, Ada/i });
  await uncover(remove);
  await remove.click();
  await remove.waitFor({ state: 'detached' });
  await button(page, 'Clear All').click();
  await page.getByText('No Notification Found').waitFor();
  await button(page, 'BACK').click();
  await button(page, 'Notifications').waitFor();
});
