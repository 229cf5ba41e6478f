import { spawnSync } from 'node:child_process';
import { environment, exportApp } from './lib/commands.mjs';
import { installChromium, installPackages, project } from './lib/install.mjs';

/** Until the pages have loaded in the background, in milliseconds. */
const LOADED = 10_000;

installPackages();
const { chromium } = await import('playwright-core');
const { load } = await import('./bench/report.mjs');
const { measureStart } = await import('./bench/start.mjs');
const { measurePages } = await import('./bench/pages.mjs');
const { measureLists } = await import('./bench/lists.mjs');
const { measureMemory } = await import('./bench/memory.mjs');
const { measureDevices } = await import('./bench/devices.mjs');
const executablePath = installChromium();

console.log('Building the app …');
const [build, ...buildParameters] = exportApp('bench', 'web');
const { status } = spawnSync(build, buildParameters, {
  cwd: project,
  env: environment,
  stdio: ['ignore', 'ignore', 'inherit'],
});
if (status !== 0) throw new Error('The app could not be built.');

const { startSandbox } = await load('sandbox/server/index.ts');
const { playedRounds } = await load('sandbox/server/world/playedRounds.ts');
const { answerFirstQuestions, parameters, usedPhone } = await load('e2e/golfers.ts');
const sandbox = await startSandbox({ dist: 'dist/bench' });
const golfer = sandbox.world.regular;
answerFirstQuestions(golfer);
const browser = await chromium.launch({ executablePath });

/** The golfer's home, once the other pages have loaded in the background. */
async function open(situation) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, ...usedPhone(sandbox.address) });
  const page = await context.newPage();
  await page.goto(`${sandbox.address}/as/${golfer.profile.first_name}?${new URLSearchParams(situation)}`);
  await page.getByRole('toolbar').waitFor();
  await page.waitForTimeout(LOADED);
  return page;
}

await measureStart(browser, sandbox.address);
await measurePages(open, parameters(sandbox, golfer));
await measureMemory(open, parameters(sandbox, golfer));
// From here on the sandbox takes long for its statistics.
golfer.rounds = playedRounds(golfer.profile._id, 2000, 13);
await measureLists(open);
await browser.close();
await sandbox.close();
// Last, for it changes how this process runs.
await measureDevices();
