/*
 * Walks one page of the app through its routes in two rounds and reports heap, DOM nodes and
 * listeners before the first and after each. Since the page is never reloaded, whatever a visited
 * screen leaves behind adds up in the later figures.
 */
import { say } from './report.mjs';

/**
 * The label below knows only "once" and "twice", so a third round would need another.
 */
const ROUNDS = 2;

/** What the app keeps in memory after every page of a golfer has been opened and left again, once and twice. */
export async function measureMemory(open, parameters) {
  const page = await open({ phone: 'no-devices' });
  const session = await page.context().newCDPSession(page);
  const kept = async () => {
    // Without this, garbage not yet collected would count as kept.
    await session.send('HeapProfiler.collectGarbage');
    const { usedSize } = await session.send('Runtime.getHeapUsage');
    const { nodes, jsEventListeners } = await session.send('Memory.getDOMCounters');
    return `${(usedSize / 1e6).toFixed(1)} MB, ${nodes} nodes, ${jsEventListeners} listeners`;
  };
  say('memory at home', await kept());
  const routes = await page.evaluate('staticNav.getRootState().routeNames');
  for (let round = 1; round <= ROUNDS; round++) {
    for (const name of routes) {
      await page.evaluate(([route, params]) => globalThis.staticNav.navigate(route, params), [name, parameters[name]]);
      await page.waitForTimeout(400);
      // On Summary there is no going back.
      await page.evaluate("staticNav.getCurrentRoute().name !== 'Summary' && staticNav.goBack()");
      await page.waitForTimeout(100);
    }
    await page.waitForTimeout(1000);
    say(`… after every page ${round === 1 ? 'once' : 'twice'}`, await kept());
  }
  await page.context().close();
}
