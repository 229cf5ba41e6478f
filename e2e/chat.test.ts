/*
 * Lets two golfers chat from two pages that are open at the same time, and checks on one page what
 * was done on the other. The helpers open a room, write, use a message's menu and send a photo;
 * the test strings them together twice, with a lost connection in between. Nothing is read from
 * the server's side, so each step waits for text or a mark on a page before the next one builds on
 * it.
 */
import type { Golfer } from '@sandbox/server/world/golfers';
import type { Page } from 'playwright-core';
import { button, connect, field, openAs, sandbox } from './app';

const PHOTO = 'sandbox/server/pictures/welcome-1.jpg';

/**
 * The name has to be one that the world knows: find gives undefined otherwise, which the cast
 * hides and openAs can't open.
 */
const golferCalled = (name: string) =>
  [...sandbox.world.golfers.values()].find(({ profile }) => profile.first_name === name) as Golfer;
/**
 * The same text can stand in several places, such as a message and its quote in an answer. A click
 * or a wait on several matches would fail, so last() settles on one.
 */
const message = (page: Page, text: string) => page.getByText(text, { exact: true }).last();

async function openRoom(name: string, friend: RegExp): Promise<Page> {
  const page = await openAs(golferCalled(name), { phone: 'no-devices', screen: 'ListMessage' });
  await page.getByRole('button', { name: friend }).click();
  await message(page, 'You should.').waitFor();
  return page;
}

async function write(page: Page, text: string): Promise<void> {
  await field(page, 'Message').fill(text);
  await button(page, 'Send').click();
}

async function choose(page: Page, text: string, entry: string): Promise<void> {
  // Holding the button down for 800 ms makes this a long press, which opens the message's menu.
  await message(page, text).click({ delay: 800 });
  await page.getByRole('menuitem', { name: entry }).click();
}

async function sendPhoto(page: Page, caption: string): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Attach photo').click();
  await button(page, 'SELECT PHOTO').click();
  await (await chooser).setFiles(PHOTO);
  await page.getByText('Photo', { exact: true }).last().waitFor();
  await write(page, caption);
}

test('two friends write, answer, change and read, and go on after the connection was away', async () => {
  const miles = await openRoom('Miles', /^Ada Lindqvist/);
  const ada = await openRoom('Ada', /^Miles Okafor/);
  const photos = ada.getByRole('button', { name: 'Photo', exact: true });

  // The word in front keeps the texts of the two rounds apart, so that "After nine?" can't be
  // satisfied by a message from the first one.
  for (const round of ['Before', 'After']) {
    await write(miles, `${round} nine?`);
    await message(ada, `${round} nine?`).waitFor();
    await write(ada, `${round} nine it is.`);
    await choose(miles, `${round} nine it is.`, 'Reply');
    await write(miles, `${round} nine, good.`);
    // Ada wrote the quoted message herself, so on her page the quote begins with "You: ".
    await ada.getByRole('button', { name: `You: ${round} nine it is.` }).waitFor();
    await choose(miles, `${round} nine, good.`, 'Edit');
    // After Edit the same field and button change the existing message instead of adding one.
    await write(miles, `${round} nine, great!`);
    await message(ada, `${round} nine, great!`).waitFor();
    await sendPhoto(miles, `${round} sunset`);
    await message(ada, `${round} sunset`).waitFor();
    await photos.last().waitFor();
    // Ada has it open, so that all is read.
    await miles.getByRole('img', { name: 'Sent' }).first().waitFor({ state: 'detached' });
    await miles.getByRole('img', { name: 'Seen' }).last().waitFor();

    if (round === 'Before') {
      // Ada's message is sent while Miles is away and must reach his page without a reload.
      await connect(miles, false);
      await write(ada, 'Where are you?');
      await connect(miles, true);
      await message(miles, 'Where are you?').waitFor();
    }
  }

  // The wheel scrolls what lies under the pointer, so the pointer first goes onto the messages;
  // scrolling up then brings the older ones.
  await message(miles, 'After nine, great!').hover();
  await miles.mouse.wheel(0, -10_000);
  await message(miles, 'Are you free on Saturday?').waitFor();
});
