import { type Sandbox, startSandbox } from '@sandbox/server';
import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';

let browser: Browser;
export let sandbox: Sandbox;

beforeAll(async () => {
  [browser, sandbox] = await Promise.all([
    chromium.launch({ executablePath: process.env.CHROMIUM }),
    startSandbox({ dist: 'dist/web' }),
  ]);
});

afterAll(async () => {
  await browser?.close();
  await sandbox?.close();
});

/** Opens the exported app as a start of the phone's app does: `phone` and `server` name situations of the sandbox. */
export async function openApp(
  situation: { phone?: string; server?: string; locale?: string; path?: string } = {},
  options: BrowserContextOptions = {},
): Promise<Page> {
  const { path = '/', ...query } = situation;
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, ...options });
  const page = await context.newPage();
  page.on('pageerror', (error) => problems.push(error.message));
  await page.goto(`${sandbox.address}${path}?${new URLSearchParams(query)}`);
  return page;
}

/** What no flow may leave behind: exceptions that nobody caught. */
const problems: string[] = [];
afterEach(() => {
  expect(problems.splice(0)).toEqual([]);
});
