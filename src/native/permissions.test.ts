/*
 * Starts three permission requests at once against fakes that refuse when they overlap, and checks
 * that all are granted after just two questions.
 */
import { start } from './phoneSideForTests';

test('the golfer gets one question at a time, and all who need its answer share it', async () => {
  const asked: string[] = [];
  let isOpen = false;
  /** A question that comes while another one is open counts as refused, as on Android. */
  const question =
    <Answer>(name: string, yes: Answer, no: Answer) =>
    async () => {
      asked.push(name);
      if (isOpen) return no;
      isOpen = true;
      // Keeps the question open for a while, so that one asked without waiting finds `isOpen` true
      // and gets `no`.
      await new Promise(setImmediate);
      isOpen = false;
      return yes;
    };
  const PermissionsAndroid = {
    PERMISSIONS: { BLUETOOTH_CONNECT: 'connect', BLUETOOTH_SCAN: 'scan' },
    requestMultiple: question('devices', { connect: 'granted', scan: 'granted' }, {}),
  };
  const { bluetooth } = start<typeof import('./bluetooth')>('bluetooth', {
    'react-native': { NativeModules: {}, PermissionsAndroid },
    'expo-location': { requestForegroundPermissionsAsync: question('position', { granted: true }, { granted: false }) },
  });
  // Another `start` would reset the loaded modules, and the two sides would no longer share state
  // such as `last` in `permissions.ts`.
  const { position } = require('./position/index') as typeof import('./position');
  const answers = [bluetooth.askPermission(), position.askPermission(), bluetooth.askPermission()];
  expect(await Promise.all(answers)).toEqual([true, true, true]);
  // The second Bluetooth request adds no entry, as it shares the first one's answer.
  expect(asked).toEqual(['devices', 'position']);
});
