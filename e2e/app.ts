import { openSession, type Sandbox, startSandbox } from '@sandbox/server';
import type { Golfer } from '@sandbox/server/world/golfers';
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

/** Opens the app as a golfer who signed in earlier on this phone. */
export async function openAs(golfer: Golfer, situation: Parameters<typeof openApp>[0]): Promise<Page> {
  const page = await openApp(situation);
  const { token } = openSession(sandbox.world, golfer);
  await page.evaluate((session) => {
    localStorage['secret/TOKEN'] = session;
  }, JSON.stringify({ token }));
  await page.reload();
  return page;
}

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
export const link = (page: Page, name: string) => page.getByRole('link', { name, exact: true });
export const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
export const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
/** Waits for a message to the golfer that holds this text. */
export const told = (page: Page, text: string) => page.getByRole('alert').filter({ hasText: text }).first().waitFor();

/** Takes the phone's connection away or gives it back. */
export const connect = (page: Page, connected: boolean) =>
  page.evaluate((state) => {
    (globalThis as unknown as { phone: { set(changes: object): void } }).phone.set({ connected: state });
  }, connected);

/** Presses a button without a connection, and again with one. */
export async function pressOffline(page: Page, name: string, message = 'Please connect with internet!'): Promise<void> {
  await connect(page, false);
  await button(page, name).click();
  await told(page, message);
  await connect(page, true);
  await button(page, name).click();
}

type SentCodes = Map<string, { code: string; expires: number }>;

/** The one-time code that the server sent last. */
export function lastCode(): { code: string; expires: number } {
  const { sent } = sandbox.world.codes as unknown as { sent: SentCodes };
  return [...sent.values()].at(-1) ?? { code: '', expires: 0 };
}

/** A code that the server didn't send. */
export const wrongCode = () => (lastCode().code === '123456' ? '123457' : '123456');

/** What no flow may leave behind: exceptions that nobody caught. */
const problems: string[] = [];
afterEach(() => {
  expect(problems.splice(0)).toEqual([]);
});
