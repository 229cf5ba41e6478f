/*
 * Sends firmware and courses to simulated devices and checks what arrived there, not just what the
 * page says. The devices live in the browser, so the tests look at them through onPhone, while the
 * account and the original files are read from the sandbox's world. The device side is in
 * sandbox/phone/devices/device.ts, which decides when a link stands and what a transfer leaves
 * behind.
 */
import { registeredDevice } from '@sandbox/server/world/devices';
import { ownFiles } from '@sandbox/server/world/files';
import type { Page } from 'playwright-core';
import { atHome, button, field, onPhone, openAs, sandbox } from './app';

/**
 * Looks the device up anew at each call, so a version saved in the meantime is seen.
 */
const registered = (slug: string) => sandbox.world.regular.devices.find((device) => device.slug === slug);
const offer = (page: Page) => page.getByText('is available for download');

/** From the message at home that there is new firmware to the page that sends it. */
async function openFirmware(phone: string): Promise<Page> {
  const page = await openAs(sandbox.world.regular, { phone });
  await button(page, 'DEVICE SETTINGS').click();
  await offer(page).waitFor();
  // The first one leads to the courses.
  await button(page, 'UPDATE').nth(1).click();
  await page.getByText('Please do not close the app.').waitFor();
  return page;
}

test('a watch with a low battery shows its level and is sent nothing', async () => {
  const page = await openFirmware('no-stored-rounds,low-battery');
  await button(page, 'UPDATE').click();
  await page.getByText('BATTERY IS LOW!').waitFor();
  await page.getByRole('dialog').getByLabel('30%').waitFor();
  const held = await onPhone(page, ({ devices }) => devices.of('kestrin')?.transfers);
  // Neither firmware nor a refusal is on record: the page itself must hold back, not be turned
  // down by the watch.
  expect(held).toMatchObject({ firmware: null, refusals: [] });
  await button(page, 'CLOSE').click();
  await offer(page).waitFor();
});

test('firmware reaches a watch whole, and once it is linked again no more is offered', async () => {
  const page = await openFirmware('no-stored-rounds');
  // The wait starts before the transfer, because the new version may be saved before the page's
  // last message has been seen. Awaited further down, it makes sure that the account is up to date
  // when it is read.
  const saved = page.waitForResponse((response) => !!response.request().postData()?.includes('"osVersion":"2.2.0"'));
  await button(page, 'UPDATE').click();
  await page.getByText('Your download is complete please restart your Kestrin+ device').waitFor();
  // A byte array would not come out of the browser as one, so it travels as a plain list of
  // numbers. Without any firmware the list is empty and the comparison fails.
  const image = await onPhone(page, ({ devices }) => Array.from(devices.of('kestrin')?.transfers?.firmware ?? []));
  expect(Buffer.from(image)).toEqual(ownFiles.get('firmware/kestrin_plus-2.2.0.bin')?.bytes);
  await saved;
  expect(registered('kestrin_plus')?.osVersion).toBe('2.2.0');

  await button(page, 'BACK').click();
  // Stands in for the restart. A broken link also clears the phone's wish for one, so the watch
  // does not come back by itself and CONNECT has to be pressed.
  await onPhone(page, ({ devices }) => devices.of('kestrin')?.breakLink());
  await button(page, 'CONNECT').click();
  // The home beneath has a card of the watch too.
  await page.getByText('2.2.0', { exact: true }).last().waitFor();
  await button(page, 'DISCONNECT').waitFor();
  await offer(page).waitFor({ state: 'detached' });
});

test('two courses reach a Dravik, one after the other', async () => {
  const params = JSON.stringify({ id: registered('dravik')?._id });
  const page = await openAs(sandbox.world.regular, { phone: 'no-stored-rounds', screen: 'DravikSettings', params });
  await button(page, 'CLOSE').click();
  for (const course of ['Red Lantern Mesa Golf Club', 'Heron Bend Golf Links']) {
    await button(page, 'UPDATE').click();
    await button(page, 'Course, Select Course').click();
    await field(page, 'SEARCH BY COURSE NAME').fill(course);
    await page.getByRole('button', { name: course }).click();
    await button(page, 'UPDATE').click();
    await page.getByText('Your course update is completed successfully.').waitFor();
    await button(page, 'BACK').click();
  }
  // The device lists courses by id in the order of their arrival, so this proves the order as
  // well, and that the second did not replace the first.
  const courses = await onPhone(page, ({ devices }) => devices.of('dravik')?.transfers?.courses.map(({ id }) => id));
  const names = courses?.map((id) => sandbox.world.courses.find((each) => each.id_courseInt === id)?.courseName);
  expect(names).toEqual(['Red Lantern Mesa Golf Club', 'Heron Bend Golf Links']);
});

test('a speaker gets its firmware undisturbed while the golfer is at home, and its page finds the update', async () => {
  const { regular } = sandbox.world;
  // A watch would have news of its own.
  regular.devices = [registeredDevice('lumora_p2', 'Lumora+2', '2.0.1/2.0.0', 4)];
  const params = JSON.stringify({ id: regular.devices[0]?._id });
  const page = await openAs(regular, { phone: 'all-devices', screen: 'LumoraPlus2Settings', params });
  await button(page, 'UPDATE').click();
  await page.getByText('FIRMWARE SPEAKER 2.1.0').waitFor();
  await button(page, 'UPDATE').click();
  await page.getByText('CONNECTED').waitFor();

  // Leaves the update page and then the settings beneath it, which brings the home up while the
  // transfer goes on.
  await page.evaluate('staticNav.goBack(), staticNav.goBack()');
  await atHome(page);
  // A simulated link stands 400 ms after it is asked for, so six seconds leave the home ample time
  // to link the speaker by mistake. It must still be unlinked afterwards.
  await page.waitForTimeout(6000);
  expect(await onPhone(page, ({ devices }) => devices.of('lumora2')?.linked)).toBe(false);
  // The JSON text doubles as an object literal in the evaluated code.
  await page.evaluate(`staticNav.navigate('LumoraPlus2Settings', ${params})`);
  await button(page, 'UPDATE').click();
  await page.getByRole('progressbar', { name: 'Updating' }).waitFor();
  await page.getByText('Your download is complete please restart your Lumora+ device').waitFor();
  await page.waitForFunction('phone.devices.of("lumora2").linked');
});
