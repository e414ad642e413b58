/*
 * Plays the built game from the first page to the first fallen monster, in a browser stripped of
 * newer features and in other real browsers. `fight` is the common way for both and relies on
 * `until` for its waiting and on `colourful` to tell that the figure is really painted. `forget`
 * and `colourful` are sent into the page as source text, so they may use nothing from this module.
 */
import type { Page } from 'playwright-core';
import type { Zone } from '../../sandbox/zone/Zone';
import { otherBrowsers } from '../remote';
import { browserTest } from '../runner';
import { fightOne, see, tap } from '../stage';

/** Takes away what browsers of 2021 lack. Runs in the page and in its worker. */
function forget(): void {
  // The optional chains leave an owner undefined where a class doesn't exist, as with
  // `CanvasRenderingContext2D` in a worker, and the loop passes over it. The prototype above
  // `Int8Array.prototype` is the one that all typed arrays share.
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
  // `Reflect.deleteProperty` answers false where `delete` would throw in strict code, so one
  // stubborn property doesn't stop the rest.
  for (const [owner, names] of lacks) for (const name of names) if (owner) Reflect.deleteProperty(owner, name);
}

/** Under the policy a page can't wait for an expression by itself. */
async function until(page: Page, expression: string): Promise<void> {
  // Asks every 200 ms for up to 90 seconds. An expression that throws ends the wait at once, so
  // whatever may not exist yet needs `?.` in it.
  for (const end = Date.now() + 90_000; Date.now() < end; await page.waitForTimeout(200))
    if (await page.evaluate(`Boolean(${expression})`)) return;
  throw new Error(`never came true: ${expression}`);
}

/** Runs in the page: the own figure can be seen, and in colour. Some browsers show pictures that a worker made as black boxes. */
function colourful(): Promise<boolean> {
  const { emIns, sceneManager, zara } = globalThis as unknown as {
    emIns: { firstPlayer: { x: number; y: number; animal: { ready: boolean } } };
    sceneManager: { root: { localToGlobal(x: number, y: number): { x: number; y: number } } };
    zara: { SceneManager: { Instance: { _stage: { canvas: HTMLCanvasElement; stageWidth: number } } } };
  };
  const { firstPlayer } = emIns;
  const { canvas, stageWidth } = zara.SceneManager.Instance._stage;
  // The picture is copied within an animation frame, because a WebGL canvas that doesn't keep its
  // buffer reads as empty once the frame has been shown.
  return new Promise(done =>
    requestAnimationFrame(() => {
      // Canvas pixels for each unit of the stage: a canvas 2800 wide for a stage of 1400 gives 2,
      // and all places and sizes are multiplied by it.
      const sharpness = canvas.width / stageWidth;
      // The patch reaches from 15 left to 15 right of the figure's point, and from 60 to 10 above
      // it.
      const { x, y } = sceneManager.root.localToGlobal(firstPlayer.x - 15, firstPlayer.y - 60);
      const g = Object.assign(document.createElement('canvas'), { width: 30, height: 50 }).getContext('2d')!;
      g.drawImage(canvas, x * sharpness, y * sharpness, 30 * sharpness, 50 * sharpness, 0, 0, 30, 50);
      const { data } = g.getImageData(0, 0, 30, 50);
      let seen = 0;
      // Four bytes make a pixel. Red, green and blue must add up to more than 60, so a black box
      // counts nothing; alpha is left out, as it would be full there too.
      for (let at = 0; at < data.length; at += 4) if (data[at]! + data[at + 1]! + data[at + 2]! > 60) seen++;
      // 750 is half of the 30 × 50 pixels.
      done(firstPlayer.animal.ready && seen > 750);
    }),
  );
}

/** From the first page to the first monster that falls. */
async function fight(page: Page, zone: Zone): Promise<void> {
  await tap(page, 'btn_start');
  await see(page, 'txt_input');
  await tap(page, 'btn_start');
  await until(page, 'globalThis.gd?.serv?.enterComp');
  // The comma makes the expression end in 0, so that no function has to be handed back from the
  // page.
  await page.evaluate('(game.setFastState = () => {}, 0)'); // no question about the slow device
  await until(page, 'uim.getUI(593)?.isInit()');
  await tap(page, 'txt_sure');
  zone.level(30);
  await until(page, 'gd.player.level === 30');
  zone.goto(1001, 58, 82);
  // The zone was asked for row 82; any row beyond 70 counts as arrived.
  await until(page, 'Object.keys(emIns.getAllMonster()).length > 3 && emIns.firstPlayer.gridY > 70');
  for (const end = Date.now() + 90_000; !(await page.evaluate(colourful)); await page.waitForTimeout(200))
    if (Date.now() > end) throw new Error('the own figure never showed in colour');
  await fightOne(page);
}

for (const workersPaint of [true, false])
  browserTest(
    `a browser of 2021 ${workersPaint ? 'whose workers paint' : 'without canvases in workers'} leads into the first fight`,
    async ({ page, zone, shot }) => {
      await page.addInitScript(forget);
      // Taken away in the page only; the worker's text below gets nothing but `forget`.
      if (!workersPaint) await page.addInitScript(() => Reflect.deleteProperty(globalThis, 'OffscreenCanvas'));
      // Init scripts don't run in workers, so the source of `forget` is put in front of the
      // worker's program and called there before anything else.
      await page.route('**/program/*Worker-*', async route => {
        const response = await route.fetch();
        await route.fulfill({ response, body: `(${forget})();${await response.text()}` });
      });
      await page.goto('/');
      // The built page names the game's program, and the shell lets the browser fetch it.
      await until(
        page,
        `performance.getEntriesByType('resource').some(({ name }) => name === document.querySelector('link[rel=prefetch]')?.href)`,
      );
      await fight(page, zone);
      await shot(workersPaint ? 'ship-worker' : 'ship-page');
    },
    180,
    true,
  );

// Registers one test for each browser that `otherBrowsers` names, and none if it names none.
for (const [name, open] of Object.entries(otherBrowsers()))
  browserTest(
    `${name} leads into the first fight`,
    async ({ address, zone }) => {
      // The page comes from this browser and not from the runner, hence the full address in
      // `goto`.
      const { page, close } = await open();
      try {
        await page.goto(address);
        await fight(page, zone);
      } finally {
        // A picture that fails must neither hide the error of the fight nor keep the browser from
        // being closed.
        await page.screenshot({ path: `.cache/shots/ship-${name}.png` }).catch(() => {});
        await close();
      }
    },
    600, // with every processor busy each of its pictures takes a second
  );
