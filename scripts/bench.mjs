import { measureDevices } from './bench/devices.mjs';
import { measureLists } from './bench/lists.mjs';
import { measureMemory } from './bench/memory.mjs';
import { measurePages } from './bench/pages.mjs';
import { measureStart } from './bench/start.mjs';
import { load, startExportedApp } from './lib/exportedApp.mjs';

/** Until the pages have loaded in the background, in milliseconds. */
const LOADED = 10_000;

const app = await startExportedApp('bench');
const { playedRounds } = await load('sandbox/server/world/playedRounds.ts');
const { parameters } = await load('e2e/golfers.ts');
const { sandbox, golfer, browser } = app;

async function open(situation) {
  const page = await app.open(situation);
  await page.waitForTimeout(LOADED);
  return page;
}

await measureStart(browser, sandbox.address);
await measurePages(open, parameters(sandbox, golfer));
await measureMemory(open, parameters(sandbox, golfer));
// From here on the sandbox takes long for its statistics.
golfer.rounds = playedRounds(golfer.profile._id, 2000, 13);
await measureLists(open);
await app.close();
// Last, for it changes how this process runs.
await measureDevices();
