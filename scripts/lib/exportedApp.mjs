import { spawnSync } from 'node:child_process';
import { environment, exportApp } from './commands.mjs';
import { installChromium, installPackages, project } from './install.mjs';

/** Loads a TypeScript file by its path in the project. */
export async function load(file) {
  // The package may have been installed just now.
  const { tsImport } = await import('tsx/esm/api');
  return tsImport(`../../${file}`, import.meta.url);
}

/**
 * Exports the app into a folder of `dist` and serves it with a sandbox server of its own. `open` opens it in a browser as
 * the sandbox's regular golfer, on a phone that has been in use for a while, and waits for the home.
 */
export async function startExportedApp(folder) {
  installPackages();
  const executablePath = installChromium();
  const { chromium } = await import('playwright-core');

  console.log('Building the app …');
  const [build, ...parameters] = exportApp(folder, 'web');
  const { status } = spawnSync(build, parameters, {
    cwd: project,
    env: environment,
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  if (status !== 0) throw new Error('The app could not be built.');

  const { startSandbox } = await load('sandbox/server/index.ts');
  const { answerFirstQuestions, usedPhone } = await load('e2e/golfers.ts');
  const sandbox = await startSandbox({ dist: `dist/${folder}` });
  const golfer = sandbox.world.regular;
  answerFirstQuestions(golfer);
  const browser = await chromium.launch({ executablePath });

  async function open(situation, options = {}) {
    const context = await browser.newContext({
      viewport: { width: 390, height: 844 },
      ...usedPhone(sandbox.address),
      ...options,
    });
    const page = await context.newPage();
    await page.goto(`${sandbox.address}/as/${golfer.profile.first_name}?${new URLSearchParams(situation)}`);
    await page.getByRole('toolbar').waitFor();
    return page;
  }

  async function close() {
    await browser.close();
    await sandbox.close();
  }

  return { sandbox, golfer, browser, open, close };
}
