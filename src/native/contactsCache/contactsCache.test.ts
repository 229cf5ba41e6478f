/*
 * Feeds the cache a row without the `written` column and expects a whole contact back.
 */
import { start } from '../phoneSideForTests';

test('contacts that an earlier version has kept are read, without the way in which their numbers are written', async () => {
  // SQLite has no boolean type, so `is_user` comes as 1 and must turn into true.
  const old = { is_user: 1, name: 'Ada', phone: '61412345678', profile_image: '', status: 'friend', _id: 'ada' };
  // A row from `getFirstAsync` tells the cache that its table exists.
  const database = { getFirstAsync: async () => ({ name: 'tblContacts' }), getAllAsync: async () => [old] };
  const packages = { 'expo-sqlite': { openDatabaseAsync: async () => database } };
  const { contactsCache } = start<typeof import('./index')>('contactsCache', packages);
  expect(await contactsCache.read()).toEqual([{ ...old, is_user: true, written: '' }]);
});
