/*
 * Registers a device for its protection plan through the menu and follows the application until it
 * is shown as pending. The website is never really visited: the simulated phone records the
 * addresses it was asked to open.
 */
import { atHome, button, onPhone, openAs, sandbox } from './app';

test('a golfer applies for the protection plan of a device, which then waits to be settled on the website', async () => {
  const { regular } = sandbox.world;
  const page = await openAs(regular, { phone: 'no-devices' });
  await atHome(page);
  await button(page, 'MENU').click();
  await button(page, 'WARRANTY').click();
  await button(page, 'Dravik').click();
  await button(page, 'REGISTER').click();
  await button(page, 'Device Type, Dravik').waitFor();
  await button(page, 'Location of Purchase, Select').click();
  await page.getByRole('radio', { name: 'Amazon' }).click();
  await button(page, 'REGISTER WARRANTY').click();

  await button(page, 'Dravik').waitFor();
  const application = regular.warranties.find(({ slug }) => slug === 'dravik');
  // The address has to carry the token of this very application, by which the website can tell it
  // from others.
  expect(await onPhone(page, (phone) => phone.opened)).toEqual([expect.stringContaining(`${application?.leadToken}`)]);
  // It stays unsettled however long the rest takes.
  if (application) application.appliedAt += 86_400_000;
  await button(page, 'Dravik').click();
  await page.getByText('Status: Pending').waitFor();
  await button(page, 'Go to Website').click();
  // The list keeps the address opened on registering, so the second one makes two.
  expect(await onPhone(page, (phone) => phone.opened)).toHaveLength(2);
});
