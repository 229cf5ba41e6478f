/*
 * Drives the simulated phone by address, restart and pressed alert buttons, and checks what the
 * app's native modules then answer and what the phone has kept.
 */
import { locale } from '@/native/locale';
import { platform } from '@/native/platform';
import { reachability } from '@/native/reachability';
import { sharing } from '@/native/sharing';
import { systemAlert } from '@/native/systemAlert';
import { phone } from './index';

test("the page's address picks the phone", async () => {
  phone.restartFrom('?phone=iphone,offline&locale=fr-CA&server=late', 'en-GB');
  expect([platform.os, locale.tag(), locale.region(), await reachability.isConnected()]).toEqual([
    'ios',
    'fr-CA',
    'CA',
    false,
  ]);
  phone.restartFrom('', 'en-GB');
  expect([platform.os, locale.tag(), await reachability.isConnected()]).toEqual(['android', 'en-GB', true]);
  // Every plain object inherits "constructor", so it is refused only because the lookup counts own
  // keys alone.
  expect(() => phone.restartFrom('?phone=iphone,constructor', 'en-GB')).toThrow('No phone is "constructor"');
});

test('alerts lie on each other and are answered from the top', () => {
  const pressed: string[] = [];
  systemAlert.show('', 'Below');
  systemAlert.show('Delete', 'Really?', [
    { text: 'No', style: 'cancel' },
    { text: 'Yes', onPress: () => pressed.push('Yes') },
  ]);
  // The alert below does have an "OK", but only the topmost one is searched, and a failed answer
  // leaves both showing.
  expect(() => phone.answerAlert('OK')).toThrow('No alert with the button "OK" shows.');
  phone.answerAlert('Yes');
  expect(pressed).toEqual(['Yes']);
  expect(phone.alerts).toEqual([{ title: '', message: 'Below', buttons: [{ text: 'OK' }] }]);
  phone.answerAlert('OK');
  expect(phone.alerts).toEqual([]);
});

test('a shared text can be copied; only an iPhone waits and tells', async () => {
  const share = () => sharing.shareText('Play with me: CV_1', 'Lets Play');
  expect(await share()).toBe('shared');
  phone.answerAlert('Cancel');
  phone.restart('iphone');
  const answer = share();
  // On an iPhone the promise settles only once a button is pressed, so awaiting it before this
  // line would never end.
  phone.answerAlert('Copy');
  expect([await answer, phone.clipboard]).toEqual(['copied', 'Play with me: CV_1']);
});
