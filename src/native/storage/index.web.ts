/*
 * Keeps both stores in the one `phone.disk` object, apart by a path prefix: `ordinary/THEME`
 * beside `secret/TOKEN`. The operations reach it through `disk()`, so a failure set on the phone
 * rejects their promise before anything is read or changed.
 */
import { phone } from '@sandbox/phone';
import type { Storage, TextStore } from './types';

export const storage: Storage = { ordinary: textStore('ordinary'), secret: textStore('secret') };

function textStore(name: 'ordinary' | 'secret'): TextStore {
  const disk = () => {
    if (phone.storageFails === true || phone.storageFails === name) throw new Error('The storage fails');
    return phone.disk;
  };
  return {
    get: async (key) => disk()[`${name}/${key}`] ?? null,
    async set(key, value) {
      // `full` stops only writes to `ordinary`; reading and removing go on.
      if (phone.storageFails === 'full' && name === 'ordinary') throw new Error('The storage is full');
      disk()[`${name}/${key}`] = value;
    },
    async remove(key) {
      delete disk()[`${name}/${key}`];
    },
    async clear(kept) {
      const keptPaths = kept.map((key) => `${name}/${key}`);
      for (const path of Object.keys(disk())) {
        if (path.startsWith(`${name}/`) && !keptPaths.includes(path)) delete phone.disk[path];
      }
    },
  };
}
