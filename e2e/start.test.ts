/*
 * Starts the app in different states of server and session, and checks which page comes first.
 */
import { atHome, button, openApp, openAs, sandbox } from './app';

test('the app starts, shows its splash and goes on to the welcome pages of the server', async () => {
  const page = await openApp({ locale: 'es-MX' });
  await button(page, 'ÚNETE A').waitFor();
  await button(page, 'INICIAR SESIÓN').click();
  await page.getByRole('heading', { name: 'CUENTA' }).waitFor();
});

test('a server under maintenance puts its page in place of the app', async () => {
  const page = await openApp({ server: 'maintenance' });
  await page.getByText('MAINTENANCE').waitFor();
});

test('a golfer who comes back is signed in, and follows a link; a session that has ended leads to the way in', async () => {
  const { regular, sessions } = sandbox.world;
  const page = await openAs(regular, { phone: 'iphone' });
  await atHome(page);
  await page.goto(`${sandbox.address}/t/AB-12`);
  await atHome(page);

  // Only the server forgets the session here. The page still holds its token, so the reload has to
  // find out that it is worthless, lead to the way in and remove it from local storage.
  sessions.clear();
  await page.reload();
  await button(page, 'JOIN').waitFor();
  expect(await page.evaluate(() => localStorage['secret/TOKEN'])).toBeUndefined();
});
