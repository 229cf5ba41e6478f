/*
 * Takes one new golfer through registration, pairing, a group round, an event and a chat, then
 * signs her out and signs another golfer in on the same page. The helpers are the stages of that
 * day; each begins where the one before it has left the page, so their order matters. A second
 * page belongs to the friend, and the two meet through the shared sandbox: what one sends, the
 * other must see. At the end the page and its storage are searched for traces of the first golfer.
 */
import type { Golfer } from '@sandbox/server/world/golfers';
import type { Page } from 'playwright-core';
import { atHome, button, field, heading, lastCode, onPhone, openApp, openAs, sandbox } from './app';
import { answerFirstQuestions, usedPhone } from './golfers';

/**
 * The cast hides that nobody may be found. A golfer who signs up can be looked up after that and
 * not before.
 */
const golferCalled = (name: string) =>
  [...sandbox.world.golfers.values()].find(({ profile }) => profile.first_name === name) as Golfer;
const radio = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });

async function signUp(page: Page): Promise<void> {
  await button(page, 'JOIN').click();
  await field(page, 'First Name').fill('Pat');
  await field(page, 'Last Name').fill('Marlow');
  await field(page, 'Phone').fill('2175550177');
  await field(page, 'ENTER YOUR EMAIL').fill('pat@golfers.com');
  await button(page, 'JOIN THE MOVEMENT').click();
  await heading(page, 'VERIFICATION').waitFor();
  // The code is read after the heading shows, when the sign-up has been answered; read earlier, it
  // could be missing or belong to an earlier request.
  await page.getByRole('textbox').fill(lastCode().code);
  await button(page, 'VERIFY').click();
  await button(page, 'SKIP').click();
}

/** Pairs the second watch nearby: the first one is Miles's. */
async function pairWatch(page: Page): Promise<void> {
  await onPhone(page, ({ devices }) => {
    // The watch added first is out of range, so the one added after it is the one to connect to.
    devices.add('kestrin', { inRange: false });
    devices.add('kestrin', { rounds: 0 });
  });
  await button(page, 'YES').click();
  await button(page, 'CONNECT').click();
  await field(page, 'NAME YOUR DEVICE').fill('My watch');
  await button(page, 'REGISTER').click();
  await button(page, 'WHERE DID YOU BUY YOUR DEVICE?, Select').click();
  await radio(page, 'Golf Barn').click();
  await button(page, 'HOW DID YOU HEAR ABOUT US?, Select').click();
  await radio(page, 'A friend').click();
  await button(page, 'FINISH REGISTER').click();
  await atHome(page);
}

async function answerQuestions(page: Page): Promise<void> {
  const next = () => button(page, 'Next').click();
  await button(page, 'SET UP PROFILE').first().click();
  await button(page, 'CUSTOMIZE YOUR EXPERIENCE').click();
  await radio(page, 'FEMALE').click();
  await next();
  await radio(page, "I'm left handed").click();
  await next();
  // Successive pages share the Next button. Waiting for the heading makes sure that the page has
  // turned; otherwise two quick presses could land on the same page.
  await heading(page, 'HOW OLD ARE YOU?').waitFor();
  await next();
  await radio(page, 'Breaking 90').click();
  await next();
  // These pages are passed without an answer, but their headings must come in this order. Each is
  // awaited before Next is pressed, for the same reason as above.
  for (const question of [/SKILL LEVEL/, /AVERAGE SCORE/, /CLUB BRANDS/, /YOUR GOALS/]) {
    await page.getByRole('heading', { name: question }).waitFor();
    await next();
  }
  await button(page, 'SEARCH BY COURSE NAME').click();
  await page.getByRole('button', { name: /^Alder Hollow Golf Course/ }).click();
  await button(page, 'SET AS HOME COURSE').click();
  await heading(page, 'Alder Hollow Golf Course').waitFor();
  await next();
  await radio(page, 'LIGHT MODE').click();
  await next();
  await button(page, 'FINISH').click();
  await atHome(page);
}

async function findFriend(page: Page): Promise<void> {
  await button(page, 'ADD OR INVITE FRIENDS').click();
  await button(page, 'IMPORT CONTACTS').click();
  await button(page, 'ADD FRIEND').first().click();
  await button(page, 'Request Sent').waitFor();
  await button(page, 'BACK').click();
}

async function setUpRound(page: Page): Promise<void> {
  // Limited to the toolbar, because the home can show a button of the same name elsewhere, and a
  // click on two matches is an error in Playwright.
  await page.getByRole('toolbar').getByRole('button', { name: 'START ROUND' }).click();
  await button(page, 'INVITE PLAYERS').click();
  await button(page, 'Add').click();
  await button(page, 'BACK').click();
  await button(page, 'Next').click();
  await radio(page, 'White').click();
  await button(page, 'Next').click();
  await page.getByRole('checkbox', { name: 'STROKE PLAY' }).waitFor();
  await button(page, 'Next').click();
}

/**
 * Expects the golf view to be open already, and is used for the group round by both golfers and
 * again for the event.
 */
async function play(page: Page): Promise<void> {
  await button(page, 'Play the rest').click();
  await button(page, 'End round').click();
}

async function joinEvent(page: Page, code: string): Promise<void> {
  await button(page, 'MENU').click();
  await button(page, 'JOIN LEADERBOARD').click();
  await button(page, 'YES').click();
  await field(page, 'Invitation Code').fill(code);
  await button(page, 'JOIN TOURNAMENT').click();
  await button(page, 'PLAY').first().click();
  await button(page, 'SAVE & CONTINUE').click();
  await button(page, 'CONTINUE').click();
}

async function openChat(page: Page, friend: RegExp): Promise<void> {
  await button(page, 'PROFILE').click();
  await button(page, 'Messages').click();
  await page.getByRole('button', { name: friend }).click();
}

/**
 * Ends like signUp, with a code and a skipped offer, but finds the golfer by the phone number in
 * the profile.
 */
async function signInAs(page: Page, { profile }: Golfer): Promise<void> {
  await button(page, 'LOG IN').click();
  await field(page, 'Phone').fill(profile.phone);
  await button(page, 'SEND CODE').click();
  await heading(page, 'VERIFICATION').waitFor();
  // lastCode gives the latest code, so it must be read after this sign-in has asked for one, not
  // kept from the sign-up.
  await page.getByRole('textbox').fill(lastCode().code);
  await button(page, 'VERIFY').click();
  await button(page, 'SKIP').click();
}

test('a new golfer has a whole Saturday with a friend, and leaves nothing of it to the next one on the phone', async () => {
  const { world } = sandbox;
  const cup = world.tournaments.find(({ tournament_name }) => tournament_name === 'Alder Hollow Spring Cup');
  const page = await openApp({ phone: 'no-devices' }, usedPhone(sandbox.address));
  // They come over the home by themselves, whenever that is.
  for (const title of ['IS YOUR GAME TRENDING UP OR DOWN?', 'Kestrin+ Firmware Update Available']) {
    const closing = page.getByRole('button', { name: /^(dismiss|close)$/i }).last();
    // Where one lies over the other, the upper one closes first.
    await page.addLocatorHandler(heading(page, title), () => closing.dispatchEvent('click'), { noWaitAfter: true });
  }
  await signUp(page);
  // Kept in a variable while she is known: the checks at the end read the same object, which the
  // sandbox goes on changing.
  const pat = golferCalled('Pat');
  answerFirstQuestions(pat);
  await pairWatch(page);
  await answerQuestions(page);

  await findFriend(page);
  // The friend's page opens after the request has been sent, so that it is there to be accepted.
  const friend = await openAs(golferCalled('Ada'), { phone: 'no-devices' });
  await button(friend, 'ACCEPT').click();
  // The friendship must be settled before the round is set up, since inviting players relies on
  // it.
  await button(friend, 'ACCEPT').waitFor({ state: 'detached' });

  await setUpRound(page);
  // The invitation has reached the friend once a tee is preselected; joining is pressed after
  // that.
  await friend.getByRole('radio', { checked: true }).waitFor();
  // The question may come as either kind of dialog, and the role of the one that shows is not
  // fixed here.
  await friend.getByRole('alertdialog').or(friend.getByRole('dialog')).getByRole('button', { name: 'JOIN' }).click();
  await button(friend, 'Play the rest').waitFor();
  await play(page);
  await play(friend);
  // Ada's tab shows that the scores of both players have come together, so it is awaited after
  // both have ended their round.
  await page.getByRole('tab', { name: /Ada/ }).waitFor();
  await button(page, 'BACK').click();

  await joinEvent(page, `${cup?.invitation_code}`);
  await play(page);
  await openChat(page, /^Ada Lindqvist/);
  await field(page, 'Message').fill('I have played your cup!');
  await button(page, 'Send').click();
  await button(friend, 'BACK').click();
  await openChat(friend, /^Pat Marlow/);
  await friend.getByText('I have played your cup!', { exact: true }).last().waitFor();
  // From the chat the way back leads over three screens that each have a BACK button. Waiting for
  // the route by name keeps a press from hitting a screen that is already being left.
  for (const from of ['ChatScreen', 'ListMessage', 'ProfileSummery']) {
    await page.waitForFunction(`staticNav.getCurrentRoute().name === '${from}'`);
    await button(page, 'BACK').last().click();
  }

  await button(page, 'MENU').click();
  await button(page, 'SETTINGS').last().click();
  await radio(page, 'LIGHT').click();
  await button(page, 'BACK').click();
  await button(page, 'MENU').click();
  await button(page, 'SIGN OUT').click();
  await button(page, 'YES').click();
  // The lengths of these arrays count too: one device, and one round although two were played, so
  // the one for the event is not among her rounds.
  expect(pat).toMatchObject({
    profile: { theme: 'light' },
    devices: [{ deviceName: 'My watch' }],
    rounds: [{ is_group: true }],
  });

  answerFirstQuestions(world.newcomer);
  await signInAs(page, world.newcomer);
  await page.getByText('No Record Found').waitFor();
  // What shows and what is stored are both taken, because data may stay behind in storage without
  // being on the page.
  const left = [await page.locator('body').ariaSnapshot(), await page.evaluate<string>('JSON.stringify(localStorage)')];
  // With the g flag a failure lists all the traces found. The number is searched without its first
  // digits, so that an area code set apart from the rest doesn't hide it.
  expect(left.join().match(/Pat|Marlow|5550177|Ada|SBXKESTRINPLUS12/g)).toBeNull();
});
