/*
 * Runs the phone's storage module against two maps, one for files and one for the keychain, and
 * starts the module again to stand for a restart of the app. Emptying only `files` plays a
 * reinstallation: the old `TOKEN` must then read as null although nothing empties the keychain
 * map, and a new one must last through the next start.
 */
import { start } from '../phoneSideForTests';

test('secrets last as long as the installation, though the keychain outlives it', async () => {
  let now = 0;
  // Each reading of the clock gives a new number, so no two moments are equal.
  jest.spyOn(Date, 'now').mockImplementation(() => ++now);
  const files = new Map<string, string>();
  const keychain = new Map<string, string>();
  const packages = {
    '@react-native-async-storage/async-storage': {
      getItem: async (key: string) => files.get(key) ?? null,
      setItem: async (key: string, value: string) => files.set(key, value),
      getAllKeys: async () => [...files.keys()],
      multiRemove: async (keys: string[]) => keys.map((key) => files.delete(key)),
    },
    'expo-secure-store': {
      getItemAsync: async (key: string) => keychain.get(key) ?? null,
      setItemAsync: async (key: string, value: string) => keychain.set(key, value),
    },
  };
  const startApp = () => start<typeof import('./index')>('storage', packages).storage;

  const first = startApp();
  // Started together, so that the first uses of the secret store overlap.
  await Promise.all([first.ordinary.set('THEME', 'dark'), first.secret.get('OTHER'), first.secret.set('TOKEN', 'one')]);
  await first.ordinary.set('ONBOARD', 'DONE');
  await first.ordinary.clear(['ONBOARD']);
  expect([await first.ordinary.get('THEME'), await first.ordinary.get('ONBOARD')]).toEqual([null, 'DONE']);
  expect(await startApp().secret.get('TOKEN')).toBe('one');

  files.clear();
  const reinstalled = startApp();
  expect(await reinstalled.secret.get('TOKEN')).toBeNull();
  await reinstalled.secret.set('TOKEN', 'two');
  expect(await startApp().secret.get('TOKEN')).toBe('two');
});
