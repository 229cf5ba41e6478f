import { openApp } from './app';

test('the app starts, shows its splash and goes on to the welcome pages of the server', async () => {
  const page = await openApp({ locale: 'es-MX' });
  await page.getByRole('button', { name: 'ÚNETE A' }).waitFor();
  await page.getByRole('button', { name: 'INICIAR SESIÓN' }).click();
  await page.getByRole('heading', { name: 'Login' }).waitFor();
});

test('a server under maintenance puts its page in place of the app', async () => {
  const page = await openApp({ server: 'maintenance' });
  await page.getByText('MAINTENANCE').waitFor();
});
