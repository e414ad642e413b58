/**
 * Browser tests: each one gets its own page on the built client and its own zone, and fails on every exception
 * and every error line of the page.
 *
 *     browserTest('the bag opens', async ({ page, zone, shot }) => {
 *       await page.goto('/');
 *       …
 *       await shot('bag');
 *     });
 */
import { mkdirSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import type { Browser, BrowserContext, Page } from 'playwright-core';
import { buildClient, type ClientFiles } from '../sandbox/buildClient';
import { MORNING } from '../sandbox/morning';
import { startSandbox } from '../sandbox/server';
import type { Zone } from '../sandbox/zone/Zone';
import { launch } from './launch';

export interface TestTools {
  page: Page;
  /** The files of the built client, for servers of one's own. */
  client: ClientFiles;
  /** Where the game is, for browsers of one's own. */
  address: string;
  /** The zone that this page's client connects to: `zone.give(…)`, `zone.drop()` and so on. */
  zone: Zone;
  /** Saves a picture of the page as .cache/shots/NAME.png, for people to look at. */
  shot(name: string): Promise<void>;
  /** A page of another player, in a browser of his own. */
  another(): Promise<Page>;
  /** Lets error lines pass that the test provokes on purpose. */
  allow(error: RegExp): void;
}

type Run = (tools: TestTools) => Promise<void>;

interface BrowserTest {
  name: string;
  run: Run;
  seconds: number;
  strict: boolean;
}

const tests: BrowserTest[] = [];
/** Each page draws on the processor. */
const AT_ONCE = Math.max(1, Math.min(4, availableParallelism() >> 1));

/**
 * Declares a test; the files of test/browser/ are read when the tests run. It fails when it takes longer than so many seconds. When it is
 * strict, the policy of the operator's pages holds, and `page.waitForFunction` can't be used.
 */
export function browserTest(name: string, run: Run, seconds = 120, strict = false): void {
  tests.push({ name, run, seconds, strict });
}

/** What draws a picture that was freed fails at once. */
const freeAtOnce = 'globalThis.freesAtOnce = true';

/** Each picture is drawn by the processor: half of them are enough to play by, and the game doesn't ask about the slow device. */
function drawLess(): void {
  const next = window.requestAnimationFrame.bind(window);
  window.requestAnimationFrame = run => window.setTimeout(() => next(run), 25);
  let game: object | undefined;
  Object.defineProperty(window, 'game', {
    get: () => game,
    set: (started: object) => {
      game = Object.assign(started, { setFastState() {} });
    },
  });
}

/** When each test begins in the zone, an hour after the others. */
const START = MORNING + 3_600_000;

async function runOne(browser: Browser, client: ClientFiles, { run, seconds, strict }: BrowserTest): Promise<void> {
  const sandbox = await startSandbox({ client });
  // What is on at some hour of the week fills the home screen: each run meets the same.
  sandbox.zone.clock((START - sandbox.zone.now) / 60_000);
  const contexts: BrowserContext[] = [];
  const errors: string[] = [];
  const allowed: RegExp[] = [];
  const lost: string[] = [];
  const open = async (): Promise<Page> => {
    const context = await browser.newContext({
      viewport: { width: 1136, height: 640 },
      baseURL: sandbox.address,
      bypassCSP: !strict,
    });
    contexts.push(context);
    await context.addInitScript(freeAtOnce);
    await context.addInitScript(drawLess);
    context.setDefaultTimeout(60_000);
    const page = await context.newPage();
    page.on('console', line => line.text().startsWith('frame failed') && lost.push(line.text()));
    return page;
  };
  let timer: NodeJS.Timeout | undefined;
  try {
    const page = await open();
    page.on('pageerror', error => errors.push(error.stack ?? error.message));
    page.on('console', line => line.type() === 'error' && errors.push(`${line.text()} (${line.location().url})`));
    const tools: TestTools = {
      page,
      client,
      address: sandbox.address,
      zone: sandbox.zone,
      async shot(name) {
        mkdirSync('.cache/shots', { recursive: true });
        await page.screenshot({ path: `.cache/shots/${name}.png` });
      },
      another: open,
      allow: error => void allowed.push(error),
    };
    const late = new Promise<never>((_, fail) => {
      timer = setTimeout(() => fail(new Error(`not finished after ${seconds} s`)), seconds * 1000);
    });
    await Promise.race([run(tools), late]).catch(error => {
      throw new Error([error.stack ?? error, ...errors].join('\n'));
    });
    const faults = [...lost, ...errors.filter(error => !allowed.some(one => one.test(error)))];
    if (faults.length) throw new Error(`the page reported errors:\n${faults.join('\n')}`);
  } finally {
    clearTimeout(timer);
    for (const context of contexts) await context.close();
    await sandbox.close();
  }
}

/** Runs all tests, or those whose name or file contains `wanted`. */
export async function runBrowserTests(wanted = ''): Promise<{ passed: number; failed: number }> {
  for (const [file, load] of Object.entries(import.meta.glob('./browser/*.ts'))) {
    const before = tests.length;
    await load();
    if (!file.includes(wanted)) tests.push(...tests.splice(before).filter(({ name }) => name.includes(wanted)));
  }
  if (!tests.length) throw new Error(`no browser test is called ${wanted}`);
  const client = await buildClient();
  const attempt = async (browser: Browser, test: BrowserTest): Promise<boolean> => {
    const start = performance.now();
    const error = await runOne(browser, client, test).then(() => null, String);
    console.log(`${error ? '✗' : '✓'} ${test.name} (${((performance.now() - start) / 1000).toFixed(1)} s)${error ? `\n${error}` : ''}`);
    return error === null;
  };
  // The long ones first, so that none of them is left alone at the end.
  const queue = tests.toSorted((a, b) => b.seconds - a.seconds);
  const failed: BrowserTest[] = [];
  /** With a browser of its own, since the pages of one browser wait for each other's drawing. */
  const worker = async () => {
    const browser = await launch();
    for (let test = queue.shift(); test; test = queue.shift()) if (!(await attempt(browser, test))) failed.push(test);
    await browser.close();
  };
  await Promise.all(Array.from({ length: AT_ONCE }, worker));
  // What a busy machine was too slow for gets a second chance, alone.
  const still: string[] = [];
  const browser = await launch();
  for (const test of failed)
    if (!(await attempt(browser, { ...test, name: `${test.name}, once more`, seconds: 2 * test.seconds }))) still.push(test.name);
  await browser.close();
  return { passed: tests.length - still.length, failed: still.length };
}
