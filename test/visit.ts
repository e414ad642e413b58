import type { Browser, CDPSession, Page } from 'playwright-core';
import { buildClient } from '../sandbox/buildClient';
import { startSandbox } from '../sandbox/server';
import type { Figure } from './measure';
import { see, tap } from './stage';

/** A phone of the middle class on a mobile network: bytes a second, milliseconds, and by how much its processor is slower. */
const LINE = { offline: false, downloadThroughput: 500_000, uploadThroughput: 125_000, latency: 80 };
const SLOWER = 4;

/** What a visit cost so far: bytes that came over the network, requests that asked for them, and how long the page was blocked. */
interface Cost {
  bytes: number;
  requests: number;
  blocked: number;
  seconds: number;
}

/** The best that was reached, and a tenth. Seconds vary from machine to machine and have no aim. */
const AIMS: Record<string, Partial<Cost>> = {
  'first visit, zones': { bytes: 360, requests: 18 },
  'first visit, map': { bytes: 2290, requests: 32 },
  'second visit, zones': { bytes: 3.1, requests: 10 },
  'second visit, map': { bytes: 4.1, requests: 15 },
};
const UNITS: Record<keyof Cost, string> = { bytes: 'KB', requests: 'requests', blocked: 'seconds blocked', seconds: 'seconds' };

/** Runs in the page. */
function countBlocked(): void {
  const page = globalThis as unknown as { blocked: number };
  page.blocked = 0;
  new PerformanceObserver(list => {
    for (const { duration } of list.getEntries()) page.blocked += duration;
  }).observe({ type: 'longtask', buffered: true });
}

async function visit(page: Page, cdp: CDPSession, address: string, show: (at: string, cost: Cost) => void): Promise<void> {
  const cached = new Set<string>();
  /** What the browser fetches while the line is idle: only the way to the map waits for it. */
  const ahead = new Set<string>();
  const loaded = new Map<string, number>();
  cdp.on('Network.requestServedFromCache', ({ requestId }) => cached.add(requestId));
  cdp.on('Network.requestWillBeSent', ({ requestId, request }) => request.initialPriority === 'VeryLow' && ahead.add(requestId));
  cdp.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (!cached.has(requestId) && encodedDataLength) loaded.set(requestId, encodedDataLength / 1000);
  });
  await page.addInitScript(countBlocked);
  const start = performance.now();
  const tell = async (at: string, counted = [...loaded.keys()]) =>
    show(at, {
      bytes: counted.reduce((sum, id) => sum + loaded.get(id)!, 0),
      requests: counted.length,
      blocked: (await page.evaluate<number>('blocked')) / 1000,
      seconds: (performance.now() - start) / 1000,
    });
  await page.goto(address, { waitUntil: 'commit' });
  await see(page, 'btn_start');
  await tell(
    'zones',
    [...loaded.keys()].filter(id => !ahead.has(id)),
  );
  await tap(page, 'btn_start');
  await page.waitForFunction('js_gameVars.createRoleMsg', undefined, { polling: 100 });
  await page.waitForTimeout(1000);
  await tap(page, 'btn_start');
  await page.waitForFunction('globalThis.emIns?.firstPlayer && uim.getUI(220)?.isInit()', undefined, { polling: 100, timeout: 120_000 });
  await tell('map');
}

/** The way from the address to the map, the first time and once more, served as an operator serves it. */
export async function visits(browser: Browser, show: (figure: Figure) => void): Promise<void> {
  const { address, close } = await startSandbox({ client: await buildClient() });
  const context = await browser.newContext({ viewport: { width: 844, height: 390 }, bypassCSP: true });
  for (const which of ['first', 'second']) {
    const page = await context.newPage();
    const cdp = await context.newCDPSession(page);
    await cdp.send('Network.enable');
    await cdp.send('Network.emulateNetworkConditions', LINE);
    await cdp.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
    await visit(page, cdp, address, (at, cost) => {
      const name = `${which} visit, ${at}`;
      for (const [part, unit] of Object.entries(UNITS) as [keyof Cost, string][])
        show({ name: `${name}: ${unit}`, ratio: Math.round(cost[part] * 100) / 100, aim: AIMS[name]?.[part] });
    });
    await page.close();
  }
  await context.close();
  await close();
}
