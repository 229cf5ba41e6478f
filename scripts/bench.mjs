import { spawn, spawnSync } from 'node:child_process';
import { gzipSync } from 'node:zlib';
import { environment, exportApp, sandboxServer } from './lib/commands.mjs';
import { installChromium, installPackages, project } from './lib/install.mjs';

/** How long a start takes on a processor slowed four times, and how much JavaScript it has loaded by then. */
const SLOWED = 4;
const RUNS = 5;

installPackages();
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
