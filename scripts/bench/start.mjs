import { gzipSync } from 'node:zlib';
import { median, say } from './report.mjs';

const SLOWED = 4;
const RUNS = 5;

/** How long a start takes on a processor slowed four times, and how much JavaScript it has loaded by then. */
export async function measureStart(browser, address) {
  const runs = [];
  for (let run = 0; run < RUNS; run++) runs.push(await start(browser, address));
  for (const [moment, text] of [
    ['splash', 'first frame of the splash'],
    ['welcome', 'page behind it'],
  ]) {
    const time = median(runs.map((run) => run[moment].time));
    const size = median(runs.map((run) => run[moment].size));
    say(text, `${Math.round(time)} ms, ${Math.round(size / 1000)} kB of JavaScript (gzipped)`);
  }
}

async function start(browser, address) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
  const scripts = [];
  page.on('response', (response) => {
    if (response.request().resourceType() === 'script')
      scripts.push(
        response.body().then(
          (body) => gzipSync(body).length,
          // It came as the page closed.
          () => 0,
        ),
      );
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
