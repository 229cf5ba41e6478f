/*
 * Links a handicap from the experience editor and follows it until the index shows on the page.
 * The golfer asks for access first; the sandbox's records are then changed behind the page, and a
 * sync picks up the result.
 */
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

  // The change is made straight in the shared world, so it must stand between the confirmed
  // request and the sync that reads it.
  for (const record of handicaps) record.accessFrom = 0;
  await button(page, 'SYNC HANDICAP').click();
  await page.getByText('USGA® Connected (Handicap ID - 1000001)').waitFor();
  await page.getByText('24.9').waitFor();
  await button(page, 'SYNC HANDICAP').waitFor({ state: 'hidden' });
});
