/*
 * Checks that a change to a device reaches three places: the page, the simulated device on the
 * phone, and the record in the sandbox's world. The tests reach into the page for the simulated
 * devices, and read the regular golfer's devices for the record.
 */
import { button, field, onPhone, openAs, sandbox } from './app';

const registered = (slug: string) => sandbox.world.regular.devices.find((device) => device.slug === slug);

test('a device that is removed is gone everywhere; a watch out of range stays', async () => {
  const page = await openAs(sandbox.world.regular, { phone: 'no-stored-rounds', screen: 'MyDevices' });
  await onPhone(page, ({ devices }) => {
    const watch = devices.of('kestrin');
    if (watch) watch.inRange = false;
  });
  // The Dravik has to be linked first, or the later check that it no longer is would prove
  // nothing.
  await page.waitForFunction('phone.devices.of("dravik").linked');
  await button(page, 'Delete My Kestrin+').click();
  await page.getByText('you must first reconnect to Kestrin+ before proceeding with deletion').waitFor();
  await button(page, 'OK').click();

  await button(page, 'Delete My Dravik').click();
  await button(page, 'YES').click();
  await button(page, 'Delete My Dravik').waitFor({ state: 'detached' });
  await page.waitForFunction('!phone.devices.of("dravik").linked');
  // The Dravik's record is gone, and the watch, which couldn't be reached, keeps its own.
  expect([registered('dravik'), registered('kestrin_plus')]).toEqual([undefined, expect.anything()]);
});

test('who reads metres tells a watch kilograms, and the account keeps pounds', async () => {
  const page = await openAs(sandbox.world.regular, { phone: 'no-stored-rounds' });
  await button(page, 'DEVICE SETTINGS').click();
  await page.getByRole('radio', { name: 'METERS', exact: true }).click();
  await button(page, 'WEIGHT (KG) 79').click();
  await field(page, 'Enter Your Weight').fill('70');
  // The wait begins before SAVE and picks the request by its content. 70 kilograms are about 154.3
  // pounds, and the account is given the whole number 155, while the watch gets 70.
  const saved = page.waitForResponse((response) => response.request().postData()?.includes('"weight":155') ?? false);
  await button(page, 'SAVE').click();
  await saved;
  await button(page, 'WEIGHT (KG) 70').waitFor();
  await page.waitForFunction('phone.devices.of("kestrin").settings.weight === 70');
  expect(registered('kestrin_plus')?.basicSetting).toMatchObject({ units: 1, weight: 155 });
});
