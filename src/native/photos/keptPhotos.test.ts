/*
 * Runs the phone's photo code against a disk that is only a set of addresses, and checks that a
 * kept photo is found after a restart and a move of the documents folder. The fake files read the
 * shared disk, documents and isFull, so each case sets these before it keeps anything.
 */
import type { Photos } from './types';

/** The phone's files by their addresses; the app's own place is another one after an update of an iPhone's. */
const disk = new Set<string>();
let documents = '';
let isFull = false;

class File {
  uri: string;
  constructor(...path: (string | { uri: string })[]) {
    // Takes folders as well as strings, since this class also plays Directory: 'app 1', 'photos'
    // and 'a.gif' become 'app 1/photos/a.gif'.
    this.uri = path.map((part) => (typeof part === 'string' ? part : part.uri)).join('/');
  }
  get name() {
    return this.uri.split('/').at(-1);
  }
  get extension() {
    return /\.\w+$/.exec(this.uri)?.[0];
  }
  get exists() {
    return disk.has(this.uri);
  }
  create() {}
  async copy({ uri }: File) {
    if (isFull) throw new Error('No space left');
    disk.add(uri);
  }
  delete() {
    disk.delete(this.uri);
  }
}
const Paths = {
  get document() {
    return documents;
  },
};

function start(): Photos {
  // Forgets the loaded module, so that the require below runs it afresh, as a restart would. The
  // mocks must be in place before that.
  jest.resetModules();
  jest.doMock('expo-file-system', () => ({ File, Directory: File, Paths }));
  for (const name of ['expo-image-manipulator', 'expo-image-picker']) jest.doMock(name, () => ({}));
  return require('./index').photos;
}

test.each([
  ['is there after a restart and an update', false, ['cache/a.gif']],
  ['that finds no room lasts as long as its own place', true, []],
])('a kept photo %s, until it is dropped', async (_, full, left) => {
  disk.clear();
  disk.add('cache/a.gif');
  documents = 'app 1';
  isFull = full;
  const name = await start().keep({ uri: 'cache/a.gif', file: new Blob() });
  // The update moves only what lies under the app's own place; 'cache/a.gif' keeps its address.
  const moved = [...disk].map((uri) => uri.replace('app 1', 'app 2'));
  disk.clear();
  for (const uri of moved) disk.add(uri);
  documents = 'app 2';

  const photos = start();
  const kept = photos.kept(name);
  expect(disk).toContain(kept?.uri);
  expect(kept?.uri).toMatch(/\.gif$/);
  photos.drop(name);
  expect(photos.kept(name)).toBeNull();
  expect([...disk]).toEqual(left);
});
