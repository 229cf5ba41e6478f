/*
 * Takes the phone side of `open` through three outcomes: opened, failed in Linking, and turned
 * away before Linking is asked.
 */
import { start } from '../phoneSideForTests';

test.each([
  ['market://details?id=club', true, [], ['market://details?id=club']],
  ['mailto:admin@club.example', false, ['Invalid URL!'], ['mailto:admin@club.example']],
  ['intent://club', true, ['Invalid URL!'], []],
])('%s on a phone that can open it: %s; the golfer is told %j', async (address, canOpen, told, opened) => {
  const alerts: string[] = [];
  const asked: string[] = [];
  const Linking = {
    async openURL(url: string) {
      // Noted before the throw, so the failing "mailto:" row still expects its address here.
      asked.push(url);
      if (!canOpen) throw new Error('No app for it');
    },
  };
  // Has to come before `start`, which loads the links module and with it `systemAlert`.
  jest.doMock('@/native/systemAlert', () => ({ systemAlert: { show: (title: string) => alerts.push(title) } }));
  await start<typeof import('./index')>('links', { 'react-native': { Linking } }).links.open(address);
  expect([alerts, asked]).toEqual([told, opened]);
});
