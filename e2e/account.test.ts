/*
 * Drives the exported app through two account flows, joining and changing an account, and compares
 * the page with the sandbox's world. The golfer objects taken from that world are the ones the
 * server changes, so a test can read them directly, but only after it has waited for a page or a
 * response that follows the change. One-time codes come from the world too, and have to be read
 * after the step that sends them.
 */
import type { Page } from 'playwright-core';
import {
  atHome,
  button,
  connect,
  field,
  heading,
  lastCode,
  link,
  openApp,
  openAs,
  pressOffline,
  sandbox,
  told,
  wrongCode,
} from './app';

/** A picture of a few points, which its file makes as large as a photo of a good camera. */
async function largePhoto(page: Page): Promise<Buffer> {
  // The zeros come after the end of the JPEG, where decoders stop, so the picture still opens
  // while the file counts more than 20 million bytes.
  const picture = await page.screenshot({ type: 'jpeg' });
  return Buffer.concat([picture, Buffer.alloc(20_000_000)]);
}

test('a new golfer sets up fingerprint sign-in, adds a photo, and is still signed in after a reload', async () => {
  const page = await openApp({ phone: 'no-devices' });
  await button(page, 'JOIN').click();
  await field(page, 'First Name').fill('Pat');
  await field(page, 'Last Name').fill("O'Neil");
  await field(page, 'Phone').fill('2175550177');
  await field(page, 'ENTER YOUR EMAIL').fill('pat@club.com');
  await button(page, 'JOIN THE MOVEMENT').click();
  await heading(page, 'VERIFICATION').waitFor();
  // The code is read only now that the heading shows; earlier, the last code could be missing or
  // belong to another golfer.
  await page.getByRole('textbox').fill(lastCode().code);
  await button(page, 'VERIFY').click();

  await button(page, 'ENABLE').click();
  await button(page, 'NO THANKS').click();
  await heading(page, 'CREATE A PROFILE').waitFor();
  // Joining created this golfer, so there is no object to start from, and the last name finds it.
  // The apostrophe must have arrived unchanged for that.
  const golfer = [...sandbox.world.golfers.values()].find(({ profile }) => profile.last_name === "O'Neil");
  expect(golfer?.profile.androidFaceId).toMatch(/^U2FsdGVkX1/);

  await button(page, 'Add Profile Picture').click();
  // This wait starts before the click that causes the event, and so does the one for the response
  // below; started afterwards, either could miss it.
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'SELECT PHOTO').click();
  const files = { name: 'me.jpg', mimeType: 'image/jpeg', buffer: await largePhoto(page) };
  const saved = page.waitForResponse(/update-profile$/);
  await (await chooser).setFiles(files);
  await saved;
  // More than 20 million bytes were chosen and less than one million may be stored, so the picture
  // has to be made smaller on its way.
  expect(sandbox.world.pictures.get(String(golfer?.profile.profile_image))?.bytes.length).toBeLessThan(1_000_000);

  await link(page, 'SET UP PROFILE LATER').click();
  await button(page, 'YES').click();
  await atHome(page);
  await page.reload();
  await atHome(page);
});

test('on an iPhone in German a golfer changes the phone number with its code, then country and language, and deletes the account', async () => {
  const { newcomer } = sandbox.world;
  Object.assign(newcomer.profile, { language: 'de-US', theme: 'light' });
  const page = await openAs(newcomer, { phone: 'iphone,no-devices', locale: 'de-DE', screen: 'Account' });
  await field(page, 'Phone no.').fill('2175550188');

  // The first press, without a connection, must only bring the message; the second one sends the
  // code that is typed below.
  await pressOffline(page, 'UPDATE', 'Internet');
  await page.getByText('+1  217-555-0188').waitFor();

  const code = page.getByRole('textbox');
  await code.fill(wrongCode());
  await button(page, 'BESTÄTIGEN').click();
  await told(page, 'That code is wrong.');
  // A wrong code empties the field, while a lost connection, further down, leaves the code there
  // to be sent again.
  expect(await code.inputValue()).toBe('');
  await code.fill(lastCode().code);
  await connect(page, false);
  await button(page, 'BESTÄTIGEN').click();
  await told(page, 'Internet');
  expect(await code.inputValue()).toBe(lastCode().code);
  await connect(page, true);
  await button(page, 'BESTÄTIGEN').click();
  await atHome(page);
  expect(newcomer.profile.phone).toBe('2175550188');

  await button(page, 'MENU').click();
  await button(page, 'KONTO').click();
  await button(page, 'Land auswählen, United States').click();
  await field(page, 'Search your country').fill('fra');
  await button(page, 'France').click();
  await button(page, 'Sprache auswählen, Deutsch').click();
  await page.getByRole('radio', { name: 'Français', exact: true }).click();
  await button(page, 'UPDATE').click();
  // The button is sought by its French name, so this press waits until the page has changed its
  // language.
  await button(page, 'SUPPRIMER').click();
  expect(newcomer.profile.country).toBe('FR');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OUI' }).click();
  await button(page, 'REJOINDRE').waitFor();
  expect(sandbox.world.golfers.has(newcomer.profile._id)).toBe(false);
});
