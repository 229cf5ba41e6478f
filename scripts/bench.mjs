import { spawn, spawnSync } from 'node:child_process';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { gzipSync } from 'node:zlib';
import { environment, exportApp, sandboxServer } from './lib/commands.mjs';
import { installChromium, installPackages, project } from './lib/install.mjs';

/** How long a start takes on a processor slowed four times, and how much JavaScript it has loaded by then. */
const SLOWED = 4;
const RUNS = 5;

installPackages();
await measureDevices();
const { chromium } = await import('playwright-core');
const executablePath = installChromium();

console.log('Building the app …');
const [build, ...buildParameters] = exportApp('web', 'web');
const { status } = spawnSync(build, buildParameters, {
  cwd: project,
  env: environment,
  stdio: ['ignore', 'ignore', 'inherit'],
});
if (status !== 0) throw new Error('The app could not be built.');
const [serve, ...serverParameters] = sandboxServer('--port', '8090', '--dist', 'dist/web');
const server = spawn(serve, serverParameters, { cwd: project, stdio: 'ignore' });
const address = 'http://localhost:8090';
while (!(await fetch(address).catch(() => null))) await new Promise((resolve) => setTimeout(resolve, 100));

const browser = await chromium.launch({ executablePath });
const runs = [];
for (let run = 0; run < RUNS; run++) runs.push(await measureStart());
await browser.close();
server.kill();

const median = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];
for (const [moment, text] of [
  ['splash', 'first frame of the splash'],
  ['welcome', 'page behind it'],
]) {
  const time = median(runs.map((run) => run[moment].time));
  const size = median(runs.map((run) => run[moment].size));
  console.log(`${text.padEnd(26)} ${Math.round(time)} ms, ${Math.round(size / 1000)} kB of JavaScript (gzipped)`);
}

/** What the app does with the bytes of devices, without compiling it on the way: phones interpret it too. */
async function measureDevices() {
  for (const flag of ['--no-opt', '--no-maglev', '--no-sparkplug', '--expose-gc']) setFlagsFromString(flag);
  const { tsImport } = await import('tsx/esm/api');
  const load = (file) => tsImport(`../${file}`, import.meta.url);
  const { storedRounds } = await load('sandbox/phone/devices/storedRounds.ts');
  const { buildRounds } = await load('src/device/storedRounds/buildRounds.ts');
  const { firmwareHeader } = await load('src/device/transfers/header.ts');
  const { sendImage } = await load('src/device/transfers/sendImage.ts');

  const { scores, shots } = storedRounds('dravik', { rounds: 50 });
  const history = { model: 'dravik', scoreBytes: [...scores], shotBytes: [...shots] };
  const course = { courseId: '1', courseCity: '', courseState: '', courseName: '' };
  runInNewContext('gc')();
  const memory = process.memoryUsage().heapUsed;
  let [hold, most, isDecoding, turn] = [0, 0, true, performance.now()];
  const watch = () => {
    const now = performance.now();
    hold = Math.max(hold, now - turn);
    most = Math.max(most, process.memoryUsage().heapUsed - memory);
    turn = performance.now();
    if (isDecoding) setImmediate(watch);
  };
  const start = performance.now();
  setImmediate(watch);
  await buildRounds(history, { uploaded: new Set(), courseOf: async () => course, clubs: [] });
  const time = performance.now() - start;
  isDecoding = false;
  const holds = `at most ${hold.toFixed(1)} ms at a time`;
  console.log(`${'50 rounds of a Dravik'.padEnd(26)} ${Math.round(time)} ms, ${holds}, ${(most / 1e6).toFixed(1)} MB`);

  const image = new Uint8Array(1_000_000);
  let pauses = 0;
  const link = {
    write: async () => {
      pauses += 100;
    },
  };
  const begin = performance.now();
  await link.write(firmwareHeader(image, 'FW.pkg'));
  await sendImage(link, image, 247, () => {});
  const ratio = (pauses + performance.now() - begin) / pauses;
  console.log(`${'firmware of a megabyte'.padEnd(26)} ${ratio.toFixed(4)} times the protocol's own pauses`);
}

async function measureStart() {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
  const scripts = [];
  page.on('response', (response) => {
    if (response.request().resourceType() === 'script')
      scripts.push(response.body().then((body) => gzipSync(body).length));
  });
  const size = async () => (await Promise.all(scripts)).reduce((sum, length) => sum + length, 0);
  // Resolves with the page's own clock in the frame after the selector first matches.
  const shown = (selector) =>
    page.evaluate(
      (wanted) =>
        new Promise((resolve) => {
          const look = () =>
            document.querySelector(wanted)
              ? requestAnimationFrame(() => resolve(performance.now()))
              : requestAnimationFrame(look);
          look();
        }),
      selector,
    );
  await page.goto(address, { waitUntil: 'commit' });
  const splash = { time: await shown('#root > *'), size: await size() };
  const welcome = { time: await shown('[role=button]'), size: await size() };
  await context.close();
  return { splash, welcome };
}
