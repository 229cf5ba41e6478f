import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { startExportedApp } from './lib/exportedApp.mjs';
import { project } from './lib/install.mjs';

/** Makes the README's picture anew: pages of the app as they are now, side by side. */

const file = 'docs/pages.jpg';
/** How wide each stands in the picture; it is drawn twice as fine. */
const WIDTH = 240;
/** For pictures of courses and golfers, in milliseconds. */
const LOADED = 4000;

const app = await startExportedApp('readme');
// The page of one that is still to be posted scrolls down to that.
const round = app.golfer.rounds.find(({ hdcp_sync }) => hdcp_sync);
const leaderboard = app.sandbox.world.tournaments.find(({ tournament_name }) => tournament_name.endsWith('Spring Cup'));
const speaker = app.golfer.devices.find(({ slug }) => slug === 'lumora_p');
const pages = [
  { screen: null },
  { screen: 'SummaryStats', params: { rounndId: round._id } },
  { screen: 'HeronfieldInvitational', params: { id: leaderboard._id } },
  { screen: 'LumoraPlusSettings', params: { id: speaker._id } },
];

const pictures = [];
for (const { screen, params } of pages) {
  const page = await app.open({ phone: 'no-devices' }, { deviceScaleFactor: 2 });
  if (screen) await page.evaluate(([name, opened]) => staticNav.navigate(name, opened), [screen, params]);
  await page.waitForTimeout(LOADED);
  pictures.push(`data:image/png;base64,${(await page.screenshot()).toString('base64')}`);
  await page.context().close();
}

const sheet = await app.browser.newPage({ deviceScaleFactor: 2, viewport: { width: 1040, height: 600 } });
await sheet.setContent(
  `<body style="margin:0;display:inline-flex;gap:16px;padding:16px;background:#d0d4d8">${pictures
    .map((picture) => `<img src="${picture}" width="${WIDTH}" style="border-radius:16px">`)
    .join('')}</body>`,
);
mkdirSync(path.join(project, path.dirname(file)), { recursive: true });
writeFileSync(path.join(project, file), await sheet.locator('body').screenshot({ type: 'jpeg', quality: 80 }));
await app.close();
console.log(file);
