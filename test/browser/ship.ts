import type { Page } from 'playwright-core';
import { browserTest } from '../runner';
import { see, tap, tapUntil } from '../stage';

/** Takes away what browsers of 2021 lack. Runs in the page and in its worker. */
function forget(): void {
  const lacks: [object | undefined, string[]][] = [
    [Array.prototype, ['at', 'findLast', 'findLastIndex', 'toSorted', 'toReversed', 'toSpliced', 'with']],
    [Object.getPrototypeOf(Int8Array.prototype), ['at', 'findLast', 'findLastIndex', 'toSorted', 'toReversed', 'with']],
    [String.prototype, ['at']],
    [Object, ['hasOwn', 'groupBy']],
    [globalThis.AbortSignal, ['timeout', 'any']],
    [globalThis.Path2D?.prototype, ['roundRect']],
    [globalThis.CanvasRenderingContext2D?.prototype, ['roundRect', 'letterSpacing', 'reset', 'createConicGradient']],
    [globalThis.OffscreenCanvasRenderingContext2D?.prototype, ['roundRect', 'letterSpacing', 'reset', 'createConicGradient']],
    [globalThis, ['structuredClone', 'requestIdleCallback']],
  ];
  for (const [owner, names] of lacks) for (const name of names) if (owner) Reflect.deleteProperty(owner, name);
}

/** Under the policy a page can't wait for an expression by itself. */
async function until(page: Page, expression: string): Promise<void> {
  for (const end = Date.now() + 90_000; Date.now() < end; await page.waitForTimeout(200))
    if (await page.evaluate(`Boolean(${expression})`)) return;
  throw new Error(`never came true: ${expression}`);
}

const MONSTER = `Object.values(emIns.getAllMonster())
  .map(({ x, y }) => sceneManager.root.localToGlobal(x, y - 20))
  .find(({ x, y }) => x > 250 && x < 800 && y > 100 && y < 500)`;

for (const workersPaint of [true, false])
  browserTest(
    `a browser of 2021 ${workersPaint ? 'whose workers paint' : 'without canvases in workers'} leads into the first fight`,
    async ({ page, zone, shot }) => {
      await page.addInitScript(forget);
      if (!workersPaint) await page.addInitScript(() => Reflect.deleteProperty(globalThis, 'OffscreenCanvas'));
      await page.route('**/program/sheetWorker-*', async route => {
        const response = await route.fetch();
        await route.fulfill({ response, body: `(${forget})();${await response.text()}` });
      });
      await page.goto('/');
      await tap(page, 'btn_start');
      await see(page, 'txt_input');
      await tap(page, 'btn_start');
      await until(page, 'globalThis.gd?.serv?.enterComp');
      await tap(page, 'txt_sure');
      zone.level(30);
      await until(page, 'gd.player.level === 30');
      zone.goto(1001, 58, 82);
      await until(page, 'Object.keys(emIns.getAllMonster()).length > 3 && emIns.firstPlayer.gridY > 70');
      const key = await tapUntil<string>(page, MONSTER, 'emIns.lastSelect');
      await until(page, `emIns.getEntity(${JSON.stringify(key)})?.isDead !== false`);
      await shot(workersPaint ? 'ship-worker' : 'ship-page');
    },
    120,
    true,
  );
