import { median, say } from './report.mjs';

const RUNS = 3;

/** The most used pages, each with a text of its content. */
const pages = {
  GameSteps: 'TEEING UP',
  SummaryStats: 'Scored Round',
  Rounds: 'AVG. +/-',
  Leaderboard: 'Create New Leaderboard',
  Friends: 'Friend Requests',
  ListMessage: 'Owen Blackwood',
  ChatScreen: 'Then I practise my putting.',
  MyDevices: 'SBXLUMORAP1',
  ProfileSummery: 'SCOREBOARD',
  Settings: 'Approach Assist',
};

/** How long the most used pages take to open, from the press to the first frame that holds their content. */
export async function measurePages(open, parameters) {
  const runs = [];
  for (let run = 0; run < RUNS; run++) {
    const page = await open({ phone: 'no-devices' });
    const times = {};
    for (const [name, text] of Object.entries(pages)) {
      times[name] = await page.evaluate(openPage, { name, params: parameters[name], text });
      await page.waitForTimeout(500);
      await page.evaluate('staticNav.goBack()');
      await page.waitForTimeout(500);
    }
    runs.push(times);
    await page.context().close();
  }
  for (const name of Object.keys(pages)) {
    say(`opening ${name}`, `${Math.round(median(runs.map((times) => times[name])))} ms`);
  }
}

/** In the page: resolves with the time until the frame after the text stands there once more than before. */
function openPage({ name, params, text }) {
  const count = () => document.body.textContent.toLowerCase().split(text.toLowerCase()).length;
  return new Promise((resolve) => {
    const before = count();
    const start = performance.now();
    globalThis.staticNav.navigate(name, params);
    const look = () => requestAnimationFrame(count() > before ? () => resolve(performance.now() - start) : look);
    look();
  });
}
