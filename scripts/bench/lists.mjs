import { say } from './report.mjs';

/** Points that a list moves from one frame to the next under a quick finger. */
const STEP = 400;

/** How long the lists of a golfer with 2,000 rounds and 5,000 contacts hold a frame while they scroll to their end. */
export async function measureLists(open) {
  const page = await open({ phone: 'no-devices,many-contacts' });
  await page.evaluate("staticNav.navigate('Rounds')");
  say('scrolling 2,000 rounds', `at most ${Math.round(await page.evaluate(scroll, STEP))} ms for a frame`);
  await page.evaluate("staticNav.goBack(); staticNav.navigate('Friends')");
  await page.getByRole('button', { name: 'IMPORT CONTACTS' }).click();
  say('scrolling 5,000 contacts', `at most ${Math.round(await page.evaluate(scroll, STEP))} ms for a frame`);
  await page.context().close();
}

/** In the page: moves its long list to the end once it is there, and resolves with the longest time between two frames. */
async function scroll(step) {
  const isLong = (element) => element.scrollHeight > 50_000 && /auto|scroll/.test(getComputedStyle(element).overflowY);
  const frame = () => new Promise(requestAnimationFrame);
  let list;
  while (!list) {
    await new Promise((resolve) => setTimeout(resolve, 100));
    list = [...document.querySelectorAll('*')].find(isLong);
  }
  let hold = 0;
  let turn = await frame();
  while (list.scrollTop + list.clientHeight + 1 < list.scrollHeight) {
    list.scrollTop += step;
    const now = await frame();
    hold = Math.max(hold, now - turn);
    turn = now;
  }
  return hold;
}
