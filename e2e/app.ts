import type { phone } from '@sandbox/phone';
import { type Sandbox, startSandbox } from '@sandbox/server';
import type { Golfer } from '@sandbox/server/world/golfers';
import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { answerFirstQuestions, usedPhone } from './golfers';

type Phone = typeof phone;

let browser: Browser;
export let sandbox: Sandbox;

beforeAll(async () => {
  [browser, sandbox] = await Promise.all([
    chromium.launch({ executablePath: process.env.CHROMIUM }),
    startSandbox({ dist: process.env.APP_FOLDER ?? 'dist/web' }),
  ]);
});

afterAll(async () => {
  await browser?.close();
  await sandbox?.close();
});

/** What the page's address picks; the README lists it. */
type Situation = { phone?: string; server?: string; locale?: string; screen?: string; params?: string; path?: string };

/** Opens the exported app as a start of the phone's app does. */
export async function openApp(situation: Situation = {}, options: BrowserContextOptions = {}): Promise<Page> {
  const { path = '/', ...query } = situation;
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, ...options });
  const page = await context.newPage();
  page.setDefaultTimeout(120_000);
  page.on('pageerror', (error) => problems.push(error.message));
  await page.goto(`${sandbox.address}${path}?${new URLSearchParams(query)}`);
  return page;
}

/**
 * Opens the app as a golfer who signed in earlier on this phone: nothing comes between the steps of a flow. With
 * `isAsked` all that the app asks in the first days is still to be answered.
 */
export function openAs(
  golfer: Golfer,
  situation?: Situation,
  { isAsked = false, hasSurveys = false } = {},
): Promise<Page> {
  const opened = { ...situation, path: `/as/${golfer.profile.first_name}` };
  if (isAsked) return openApp(opened);
  answerFirstQuestions(golfer, { hasSurveys });
  return openApp(opened, usedPhone(sandbox.address));
}

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
export const link = (page: Page, name: string) => page.getByRole('link', { name, exact: true });
export const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
export const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
/** Waits for a member's home, in any language. */
export const atHome = (page: Page) => page.getByRole('toolbar').waitFor();
/** Waits for a message to the golfer that holds this text. */
export const told = (page: Page, text: string) => page.getByRole('alert').filter({ hasText: text }).first().waitFor();

/** Sets or reads the page's simulated phone: `onPhone(page, (phone) => phone.opened)`. */
export async function onPhone<Result>(page: Page, act: (phone: Phone, value: unknown) => Result, value?: unknown) {
  const handle = await page.evaluateHandle<Phone>('phone');
  return handle.evaluate(act, value);
}

/** Takes the phone's connection away or gives it back. */
export const connect = (page: Page, connected: boolean) =>
  onPhone(page, (phone, state) => phone.set({ connected: state === true }), connected);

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
