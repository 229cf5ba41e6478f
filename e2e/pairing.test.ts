/*
 * Pairs an unregistered speaker from the menu, registers it and puts off the Bluetooth step. The
 * new device must then be both in the sandbox's world and on the page.
 */
import { button, field, link, openAs, sandbox, told } from './app';

test('a golfer pairs a speaker that nobody has registered yet, and is home again with it', async () => {
  const { newcomer } = sandbox.world;
  const page = await openAs(newcomer, { phone: 'new-speaker' });
  await button(page, 'MENU').click();
  await button(page, 'DEVICES').last().click();
  await button(page, 'YES').click();
  await button(page, 'CONNECT').click();
  await field(page, 'NAME YOUR DEVICE').fill('Bag speaker');
  await button(page, 'REGISTER').click();

  await field(page, 'Email').fill('nora@golfers.com');
  await button(page, 'WHERE DID YOU BUY YOUR DEVICE?, Select').click();
  await page.getByRole('radio', { name: 'Golf Barn' }).click();
  await button(page, 'HOW DID YOU HEAR ABOUT US?, Select').click();
  await page.getByRole('radio', { name: 'A friend' }).click();
  await button(page, 'FINISH REGISTER').click();
  await told(page, 'Your device has been registered.');
  await link(page, 'SETUP BLUETOOTH PAIRING LATER').click();

  // The array must have this one entry, so the newcomer had no device before and the flow
  // registered it once.
  expect(newcomer.devices).toMatchObject([{ deviceName: 'Bag speaker', slug: 'lumora_go', isRegisterComplete: true }]);
  // The serial number is taken from the stored device, which ties what the page shows to that very
  // record.
  await page.getByText(`${newcomer.devices[0]?.serialNumber}`).waitFor();
});
