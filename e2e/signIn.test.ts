/*
 * Walks the ways into the app: by code, by fingerprint, by sign-up, as a guest and by way of
 * support. Mistakes come first, and the same page then has to go on from there without a restart.
 * The tests act on the page but also reach into the sandbox's world, to read the code last sent,
 * to make it expire or to see which account came out.
 */
import { atHome, button, field, heading, lastCode, link, openApp, pressOffline, sandbox, told, wrongCode } from './app';

test('a golfer signs in with a code, whatever goes wrong on the way, and next time by fingerprint', async () => {
  const page = await openApp({ phone: 'no-devices' });
  await button(page, 'LOG IN').click();
  // Typed key by key, so that the field can format the number as it grows: the x is dropped, and
  // 217555 becomes (217) 555.
  await field(page, 'Phone').pressSequentially('21x7-555');
  await button(page, 'SEND CODE').click();
  await told(page, 'Enter a valid phone number');
  expect(await field(page, 'Phone').inputValue()).toBe('(217) 555');
  await field(page, 'Phone').fill('2175550109');
  await pressOffline(page, 'SEND CODE');
  await told(page, 'No account has this phone number.');

  await field(page, 'Phone').fill('2175550102');
  await button(page, 'SEND CODE').click();
  await heading(page, 'VERIFICATION').waitFor();
  const code = page.getByRole('textbox');
  const wrong = wrongCode();
  // Five characters must be refused as incomplete; the press further down adds the rest. It takes
  // a single key, so the code has to be six characters long.
  await code.pressSequentially(wrong.slice(0, 5));
  await button(page, 'VERIFY').click();
  await told(page, 'Please enter valid OTP!');
  await code.press(wrong.slice(5));
  await button(page, 'VERIFY').click();
  await told(page, 'That code is wrong.');
  expect(await code.inputValue()).toBe('');
  await code.fill(lastCode().code);
  await pressOffline(page, 'VERIFY');

  await button(page, 'ENABLE').click();
  await button(page, 'MENU').click();
  await button(page, 'SIGN OUT').click();
  await button(page, 'YES').click();
  await button(page, 'LOG IN').click();
  await button(page, 'LOGIN WITH Fingerprint Biometric').click();
  await atHome(page);
});

test('on an iPhone in German a golfer signs up; neither a lost connection nor an old code costs what was typed', async () => {
  const page = await openApp({ phone: 'iphone,no-devices', locale: 'de-DE' });
  await button(page, 'BEITRETEN').click();
  await field(page, 'Vorname').fill('Maximiliane');
  await field(page, 'Nachname').fill("O'Neil-Oberhuber");
  await field(page, 'Handy').fill('2175550166');
  await field(page, 'GEBEN SIE IHRE E-MAIL-ADRESSE EIN').fill('maxi@golfers.com');
  await page.getByRole('checkbox').click();
  await pressOffline(page, 'SEIEN SIE DABEI', 'Internet');

  await page.getByText('maxi@golfers.com').waitFor();
  const sent = lastCode();
  // Changes the record that the server checks the code against, not a copy in the test, so the
  // right code is now refused as too old.
  sent.expires = 0;
  const code = page.getByRole('textbox');
  await code.fill(sent.code);
  await button(page, 'BESTÄTIGEN').click();
  await told(page, 'That code has expired.');
  const [signUp] = sandbox.world.signUps.values();
  // The sign-up still waits under its own id after the refusal, so a new code can be sent for it
  // and the form need not be filled in again.
  sandbox.world.codes.send(signUp?._id ?? '', '');
  await code.fill(lastCode().code);
  await button(page, 'BESTÄTIGEN').click();
  await button(page, 'ENABLE').waitFor();
  const golfer = [...sandbox.world.golfers.values()].find(({ profile }) => profile.phone === '2175550166');
  // The apostrophe and the hyphen have to reach the profile just as they were typed.
  expect(golfer?.profile).toMatchObject({ last_name: "O'Neil-Oberhuber", want_newsletter: true });
});

test('a guest gets in with the guest id, however it is typed', async () => {
  const page = await openApp({ phone: 'no-devices' });
  await button(page, 'LOG IN').click();
  await button(page, 'LOGIN AS GUEST').click();
  await field(page, 'Phone').fill('2175550103');
  await field(page, 'GUEST ID').fill('gues');
  await button(page, 'CONTINUE').click();
  await told(page, 'guest id!');
  await field(page, 'GUEST ID').fill('guest7');
  await pressOffline(page, 'CONTINUE');
  await page.getByText('Gil Sorensen (Guest)').waitFor();
});

test('a golfer whose account has no e-mail address reaches support, and then the way in again', async () => {
  // Has to happen before SEND CODE is pressed: without an address the page offers CONTACT SUPPORT
  // instead of asking for a code.
  sandbox.world.newcomer.profile.email = '';
  const page = await openApp({ phone: 'no-devices' });
  await button(page, 'LOG IN').click();
  await field(page, 'Phone').fill('2175550101');
  await button(page, 'SEND CODE').click();
  await button(page, 'CONTACT SUPPORT').click();
  await field(page, 'First Name').fill('Nora');
  await field(page, 'Last Name').fill('Whitfield');
  await field(page, 'Email').fill('nora@golfers');
  await button(page, 'NEXT').click();
  await told(page, 'Please enter valid email!');
  // The blanks around the address are deliberate: the report checked at the end must hold it
  // without them.
  await field(page, 'Email').fill(' nora@golfers.com ');
  await pressOffline(page, 'NEXT');
  await button(page, 'My account').click();
  await button(page, 'My account, Please select problem type').click();
  await page.getByRole('radio', { name: 'I get no code', exact: true }).click();
  await field(page, 'Write your problem...').fill('My account has no e-mail address.');
  await pressOffline(page, 'SUBMIT');
  await link(page, 'CREATE ACCOUNT').waitFor();
  const report = sandbox.requests.find(({ path }) => path === '/api/guest/report/issue');
  expect(report).toMatchObject({
    body: { problemId: 'problem-4-1', first_name: 'Nora', last_name: 'Whitfield', email: 'nora@golfers.com' },
  });
});
