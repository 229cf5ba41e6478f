/** Stands in for the package's player: it notes its calls, and the test tells what became of the sound. */
let calls: unknown[] = [];
/**
 * Holds the listener that the module added last, so that the test can play the player's reports.
 */
let report: (status: object) => void = () => undefined;

// `doMock` isn't hoisted, so the fake can use the variables above. The module must therefore be
// required after it, inside the test, and not imported at the top.
jest.doMock('expo-audio', () => ({
  setAudioModeAsync: async () => undefined,
  createAudioPlayer: () => ({
    addListener: (_: string, listener: typeof report) => {
      report = listener;
      return { remove: () => undefined };
    },
    replace: ({ uri }: { uri: string }) => calls.push(uri),
    seekTo: (at: number) => calls.push(at),
    play: () => calls.push('play'),
    pause: () => undefined,
  }),
}));

test('a sound loads once, unless it could not be played', async () => {
  const { sound } = require('./index') as typeof import('./index');
  const hear = async (address: string, end: object) => {
    calls = [];
    // `play` adds its listener before it returns, so the reports can follow at once; awaiting it
    // here would wait forever.
    const played = sound.play(address);
    // A report with neither an end nor an error must not settle the promise.
    report({ didJustFinish: false, error: null });
    report(end);
    return [await played, calls];
  };
  expect(await hear('a.mp3', { didJustFinish: true })).toEqual([true, ['a.mp3', 'play']]);
  // The same address again only goes back to 0. After the error below, "b.mp3" must load a second
  // time.
  expect(await hear('a.mp3', { didJustFinish: true })).toEqual([true, [0, 'play']]);
  expect(await hear('b.mp3', { error: 'gone' })).toEqual([false, ['b.mp3', 'play']]);
  expect(await hear('b.mp3', { didJustFinish: true })).toEqual([true, ['b.mp3', 'play']]);
});
