import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';
import type { Storage } from './types';

const INSTALLATION = 'installation';

/** Background work reads secrets while the phone is locked; they stay out of backups. */
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

let installation: Promise<string> | undefined;

/**
 * An iPhone's keychain outlives the app. Each secret therefore carries the mark of its installation, which rests in the
 * ordinary store and goes with the app; a secret with another mark counts as none.
 */
function markOfInstallation(): Promise<string> {
  installation ??= readOrMakeMark().catch((error) => {
    installation = undefined;
    throw error;
  });
  return installation;
}

async function readOrMakeMark(): Promise<string> {
  const stored = await AsyncStorage.getItem(INSTALLATION);
  if (stored) return stored;
  const mark = `${Date.now()}:`;
  await AsyncStorage.setItem(INSTALLATION, mark);
  return mark;
}

export const storage: Storage = {
  ordinary: {
    get: (key) => AsyncStorage.getItem(key),
    set: (key, value) => AsyncStorage.setItem(key, value),
    remove: (key) => AsyncStorage.removeItem(key),
    async clear(kept) {
      const keys = await AsyncStorage.getAllKeys();
      await AsyncStorage.multiRemove(keys.filter((key) => key !== INSTALLATION && !kept.includes(key)));
    },
  },
  secret: {
    async get(key) {
      const [mark, stored] = await Promise.all([markOfInstallation(), SecureStore.getItemAsync(key, options)]);
      return stored?.startsWith(mark) ? stored.slice(mark.length) : null;
    },
    async set(key, value) {
      await SecureStore.setItemAsync(key, (await markOfInstallation()) + value, options);
    },
    remove: (key) => SecureStore.deleteItemAsync(key, options),
  },
};
