/*
 * Opens the app's routes one by one, checks that their controls have names, and goes back. The
 * routes come from the app's own stacks for different sessions, so a new route is visited without
 * being added here, provided that its parameters suit it. A table shares them out by golfer, phone
 * and theme; for each turn a page is opened, used for all its routes and closed.
 */
import { golferCalled } from '@sandbox/server/world';
import type { Page } from 'playwright-core';
import { type Session, stackOf } from '@/app/routes';
import type { RouteName } from '@/core/navigation';
import { button, openApp, openAs, sandbox } from './app';
import { parameters } from './golfers';

const session = { signedIn: true, firstTime: false, offersBiometrics: false, profile: undefined };
/**
 * The stacks depend on the session, so a change to it, such as signedIn: false, gives the routes
 * of another kind of visitor.
 */
const routesOf = (changes: Partial<Session>) => stackOf({ ...session, ...changes }).routes.map(({ name }) => name);
/** Miles has none of these devices. */
const adas: RouteName[] = ['LumoraPlus2Settings', 'LumoraGoSettings', 'AppleWatchSettings', 'LumoraGoFirmwareUpdate'];
const miless = routesOf({}).filter((name) => !adas.includes(name));
/**
 * Rounded up, so that the three slices leave none out: 20 routes are split into 7, 7 and 6.
 */
const third = Math.ceil(miless.length / 3);

type Visit = [phone: string, theme: string, routes: RouteName[]];

/** Every route of the three stacks, by who opens it, on both phones and in every theme. */
const visits: Record<string, Visit[]> = {
  nobody: [['iphone', 'dark', routesOf({ signedIn: false })]],
  Gil: [['android', 'light', routesOf({ profile: { is_guest: true } })]],
  Ada: [['iphone', 'light', adas]],
  Miles: [
    ['android', 'dark', miless.slice(0, third)],
    ['iphone', 'classic', miless.slice(third, 2 * third)],
    ['android', 'light', miless.slice(2 * third)],
  ],
};

/** Controls of which a screen reader says no more than what kind they are. */
const nameless =
  /- (button|link|textbox|checkbox|radio|radiogroup|tab|tablist|switch|slider|combobox|dialog)\b(?! ").*/g;

const inFront = (page: Page) => page.evaluate<string>('staticNav.getCurrentRoute().name');

/** What the page holds once nothing loads and nothing changes any more. */
async function settled(page: Page): Promise<string> {
  // Two equal snapshots 200 milliseconds apart count as settled. An empty snapshot is falsy and so
  // never returned, and a page that goes on showing its loading bar is waited for.
  for (let before = ''; ; ) {
    const now = await page.locator('body').ariaSnapshot();
    if (now && now === before && !now.includes('progressbar "Loading"')) return now;
    before = now;
    await page.waitForTimeout(200);
  }
}

async function visit(page: Page, name: RouteName, params: unknown): Promise<void> {
  const from = await inFront(page);
  await page.evaluate(`staticNav.navigate('${name}', ${JSON.stringify(params)})`);
  const controls = await settled(page);
  // The name is in the comparison so that a failure tells which route it was. The pattern finds
  // roles without a quoted name: a line with button "BACK" passes, a bare button doesn't.
  expect([name, await inFront(page), controls.match(nameless)]).toEqual([name, name, null]);
  // The route was already in front, so there is nothing to go back to.
  if (name === from) return;
  // Some pages are left by their own buttons only.
  const back = button(page, 'BACK').last();
  // isVisible answers at once, which is enough here because the page has settled.
  if (await back.isVisible()) await back.click();
  else await page.evaluate('staticNav.goBack()');
  await page.waitForFunction(`staticNav.getCurrentRoute().name === '${from}'`);
}

test.each(Object.entries(visits))(
  'every page that %s can open names its controls and is left again',
  async (name, turns) => {
    // Nobody is signed in for the first entry; the regular golfer merely provides the parameters
    // for its routes.
    const golfer = name === 'nobody' ? sandbox.world.regular : golferCalled(sandbox.world, name);
    const params = parameters(sandbox, golfer);
    for (const [phone, theme, routes] of turns) {
      // The theme is set in the sandbox before the page opens, since the app gets the profile from
      // there.
      Object.assign(golfer.profile, { theme, want_newsletter: true });
      const situation = { phone: `no-devices,${phone}` };
      const page = await (name === 'nobody' ? openApp(situation) : openAs(golfer, situation));
      // The question mark lets the wait go on while the app hasn't set up its navigation yet.
      await page.waitForFunction('globalThis.staticNav?.getCurrentRoute()');
      await settled(page);
      // One after another on the same page: each visit must be back where it began before the next
      // one starts.
      for (const route of routes) await visit(page, route, params[route]);
      await page.context().close();
    }
  },
);
