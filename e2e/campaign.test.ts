/*
 * Follows campaign rewards from the page to the golfer's list of redeemed milestones in the
 * sandbox. One test redeems a reward by hand, the other earns one with two invitations. Both read
 * the list only after the page has reported success.
 */
import { button, field, heading, openAs, sandbox, told } from './app';

test('a golfer redeems a reward that the campaign has brought', async () => {
  const { regular } = sandbox.world;
  const page = await openAs(regular, { phone: 'no-devices', screen: 'MyRewards' });
  await page.getByRole('link', { name: /^No, I will not receive/ }).click();
  await button(page, 'REDEEM NOW').first().click();
  await heading(page, 'CONGRATULATIONS!').waitFor();
  await page.getByText(/redeem your \$50 gift card/).waitFor();
  expect(regular.campaign.redeemed).toContain('milestone_3');
  await page.keyboard.press('Escape');
  // Counting doesn't wait, so the last REDEEM NOW has to be gone before the REDEEMED buttons are
  // counted.
  await button(page, 'REDEEM NOW').waitFor({ state: 'detached' });
  expect(await button(page, 'REDEEMED').count()).toBe(2);
});

test('the second invitation, to a contact or to a typed guest, redeems the first milestone', async () => {
  const { newcomer } = sandbox.world;
  const page = await openAs(newcomer, { phone: 'no-devices', screen: 'InviteFriendsForCampaign' });
  await button(page, 'IMPORT CONTACTS').click();
  await button(page, 'INVITE').first().click();
  // The search stays inside the dialog because the list behind it has INVITE buttons too.
  await page.getByRole('dialog').getByRole('button', { name: 'INVITE', exact: true }).click();
  await told(page, 'Your invitation has been sent');
  await page.getByRole('button', { name: /invited$/i }).waitFor();

  await page.getByRole('link', { name: 'INVITE GUEST PLAYER' }).click();
  await field(page, 'Name').fill('Grace Hopper');
  await field(page, 'Phone').fill('2175550177');
  await page.getByRole('dialog').getByRole('button', { name: 'INVITE', exact: true }).click();
  // The name tells this message from that of the first invitation, which the shorter text would
  // match as well.
  await told(page, 'Your invitation has been sent to Grace Hopper');
  // The app redeems it once the details have come.
  for (let tries = 0; !newcomer.campaign.redeemed.length && tries < 100; tries++) await page.waitForTimeout(100);
  // The loop gives up after 100 waits of 100 ms, about ten seconds; this line then fails on an
  // empty list.
  expect(newcomer.campaign.redeemed).toEqual(['milestone_1']);
});
