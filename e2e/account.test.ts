import { openSession } from '@sandbox/server';
import type { Golfer } from '@sandbox/server/world/golfers';
import type { Page } from 'playwright-core';
import { openApp, sandbox } from './app';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const field = (page: Page, name: string) => page.getByRole('textbox', { name });
const heading = (page: Page, name: string) => page.getByRole('heading', { name });

/** The code that the server sent last. */
function lastCode(): string {
  const { sent } = sandbox.world.codes as unknown as { sent: Map<string, { code: string }> };
  return [...sent.values()].at(-1)?.code ?? '';
}

/** Opens the app as a golfer who signed in earlier on this phone. */
async function openAs(golfer: Golfer, situation: Parameters<typeof openApp>[0]): Promise<Page> {
  const page = await openApp(situation);
  const { token } = openSession(sandbox.world, golfer);
  await page.evaluate((session) => {
    localStorage['secret/TOKEN'] = session;
  }, JSON.stringify({ token }));
  await page.reload();
  return page;
}

const connect = (page: Page, connected: boolean) =>
  page.evaluate((state) => {
    (globalThis as unknown as { phone: { set(changes: object): void } }).phone.set({ connected: state });
  }, connected);

/** A picture of a few points, which its file makes as large as a photo of a good camera. */
async function largePhoto(page: Page): Promise<Buffer> {
  const picture = await page.screenshot({ type: 'jpeg' });
  return Buffer.concat([picture, Buffer.alloc(20_000_000)]);
}

test('a new golfer sets up fingerprint sign-in, adds a photo, and is still signed in after a reload', async () => {
  const page = await openApp({ phone: 'no-devices' });
  await button(page, 'JOIN').click();
  await field(page, 'First Name').fill('Pat');
  await field(page, 'Last Name').fill("O'Neil");
  await field(page, 'Phone').fill('2175550177');
  await field(page, 'Email').fill('pat@club.com');
  await button(page, 'JOIN THE MOVEMENT').click();
  await heading(page, 'Verification').waitFor();
  await page.getByRole('textbox').fill(lastCode());
  await button(page, 'VERIFY').click();

  await button(page, 'ENABLE').click();
  await button(page, 'NO THANKS').click();
  await heading(page, 'CREATE A PROFILE').waitFor();
  const golfer = [...sandbox.world.golfers.values()].find(({ profile }) => profile.last_name === "O'Neil");
  expect(golfer?.profile.androidFaceId).toMatch(/^U2FsdGVkX1/);

  await button(page, 'Add Profile Picture').click();
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'SELECT PHOTO').click();
  const files = { name: 'me.jpg', mimeType: 'image/jpeg', buffer: await largePhoto(page) };
  await (await chooser).setFiles(files);
  await page.getByText('Your profile has been updated.').waitFor();
  expect(sandbox.world.pictures.get(String(golfer?.profile.profile_image))?.bytes.length).toBeLessThan(1_000_000);

  await button(page, 'SET UP PROFILE LATER').click();
  await button(page, 'YES').click();
  await heading(page, "Pat O'Neil").waitFor();
  await page.reload();
  await heading(page, "Pat O'Neil").waitFor();
});

test('on an iPhone in German a golfer changes the phone number with its code, then the language, and deletes the account', async () => {
  const { newcomer } = sandbox.world;
  Object.assign(newcomer.profile, { language: 'de-US', theme: 'light' });
  const page = await openAs(newcomer, { phone: 'iphone,no-devices', locale: 'de-DE' });
  await button(page, 'ÜBERSPRINGEN').click();
  await button(page, 'KONTO').click();
  await field(page, 'Phone no.').fill('2175550188');

  await connect(page, false);
  await button(page, 'UPDATE').click();
  await page.getByRole('alert').waitFor();
  await connect(page, true);
  await button(page, 'UPDATE').click();
  await page.getByText('+1  217-555-0188').waitFor();

  const code = page.getByRole('textbox');
  await code.fill(lastCode() === '123456' ? '654321' : '123456');
  await button(page, 'BESTÄTIGEN').click();
  await page.getByText('That code is wrong.').waitFor();
  expect(await code.inputValue()).toBe('');
  await code.fill(lastCode());
  await connect(page, false);
  await button(page, 'BESTÄTIGEN').click();
  await page.getByRole('alert').filter({ hasText: 'Internet' }).waitFor();
  expect(await code.inputValue()).toBe(lastCode());
  await connect(page, true);
  await button(page, 'BESTÄTIGEN').click();
  await heading(page, 'Nora Whitfield').waitFor();
  expect(newcomer.profile.phone).toBe('2175550188');

  await button(page, 'KONTO').click();
  await button(page, 'Deutsch').click();
  await button(page, 'Français').click();
  await button(page, 'UPDATE').click();
  await button(page, 'SUPPRIMER').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OUI' }).click();
  await button(page, 'REJOINDRE').waitFor();
  expect(sandbox.world.golfers.has(newcomer.profile._id)).toBe(false);
});
