/*
 * Times two pieces of the app's device code in Node itself: decoding stored rounds and sending a
 * firmware image. A watcher runs between the decoder's turns to record the longest hold and the
 * peak heap, while the image goes to a link that only counts its pauses.
 */
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { load } from '../lib/exportedApp.mjs';
import { say } from './report.mjs';

/** What the app does with the bytes of devices, without compiling it on the way: phones interpret it too. */
export async function measureDevices() {
  // These come before the loads, so that the loaded code runs without the compilers.
  for (const flag of ['--no-opt', '--no-maglev', '--no-sparkplug', '--expose-gc']) setFlagsFromString(flag);
  const { storedRounds } = await load('sandbox/phone/devices/storedRounds.ts');
  const { buildRounds } = await load('src/device/storedRounds/buildRounds.ts');
  const { firmwareHeader } = await load('src/device/transfers/header.ts');
  const { sendImage } = await load('src/device/transfers/sendImage.ts');

  const { scores, shots } = storedRounds('dravik', { rounds: 50 });
  const history = { model: 'dravik', scoreBytes: [...scores], shotBytes: [...shots] };
  const course = { courseId: '1', courseCity: '', courseState: '', courseName: '' };
  // The flag came after this context was made, so gc is taken from a new one. Collecting first
  // keeps earlier garbage out of the baseline.
  runInNewContext('gc')();
  const memory = process.memoryUsage().heapUsed;
  let [hold, most, isDecoding, turn] = [0, 0, true, performance.now()];
  const watch = () => {
    const now = performance.now();
    hold = Math.max(hold, now - turn);
    most = Math.max(most, process.memoryUsage().heapUsed - memory);
    // Read anew, so that the memory reading above isn't counted as a hold.
    turn = performance.now();
    if (isDecoding) setImmediate(watch);
  };
  const start = performance.now();
  setImmediate(watch);
  await buildRounds(history, { uploaded: new Set(), courseOf: async () => course, clubs: [] });
  const time = performance.now() - start;
  isDecoding = false;
  const holds = `at most ${hold.toFixed(1)} ms at a time`;
  say('50 rounds of a Dravik', `${Math.round(time)} ms, ${holds}, ${(most / 1e6).toFixed(1)} MB`);

  const image = new Uint8Array(1_000_000);
  let pauses = 0;
  const link = {
    mtu: 247,
    write: async () => {
      pauses += 100;
    },
  };
  const begin = performance.now();
  await link.write(firmwareHeader(image, 'FW.pkg'));
  await sendImage(link, image, () => {});
  // Each write adds 100 ms without waiting: with 1,000 writes and 500 ms of work this is 100,500 /
  // 100,000 = 1.0050.
  const ratio = (pauses + performance.now() - begin) / pauses;
  say('firmware of a megabyte', `${ratio.toFixed(4)} times the protocol's own pauses`);
}
