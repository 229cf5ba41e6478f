import { openSession } from '@sandbox/server';
import { openApp, sandbox } from './app';

test('the app starts, shows its splash and goes on to the welcome pages of the server', async () => {
  const page = await openApp({ locale: 'es-MX' });
  await page.getByRole('button', { name: 'ÚNETE A' }).waitFor();
  await page.getByRole('button', { name: 'INICIAR SESIÓN' }).click();
  await page.getByRole('heading', { name: 'CUENTA' }).waitFor();
});

test('a server under maintenance puts its page in place of the app', async () => {
  const page = await openApp({ server: 'maintenance' });
  await page.getByText('MAINTENANCE').waitFor();
});

test('a golfer who comes back is signed in, and follows a link; a session that has ended leads to the way in', async () => {
  const { world } = sandbox;
  const { token } = openSession(world, world.regular);
  const page = await openApp({ phone: 'iphone' });
  await page.evaluate((session) => {
    localStorage['secret/TOKEN'] = session;
  }, JSON.stringify({ token }));
  await page.reload();
  await page.getByRole('heading', { name: /Face ID/ }).waitFor();
  await page.goto(`${sandbox.address}/t/AB-12`);
  await page.getByRole('heading', { name: 'Miles Okafor' }).waitFor();

  world.sessions.delete(token);
  await page.reload();
  await page.getByRole('button', { name: 'JOIN' }).waitFor();
  expect(await page.evaluate(() => localStorage['secret/TOKEN'])).toBeUndefined();
});
