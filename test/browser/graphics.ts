import type { Page } from 'playwright-core';
import { buildClient } from '../../sandbox/buildClient';
import { startSandbox } from '../../sandbox/server';
import { arrive } from '../enter';
import { launch } from '../launch';
import { otherBrowsers } from '../remote';
import { browserTest } from '../runner';

const WINDOW = 318;
/** So much another colour (of 255) an area may have while people breathe and water flows, and so many areas may show something new. */
const [ALIKE, NEWS] = [40, 8];

/** The mean colour of each area of what the player sees. */
async function areas(page: Page): Promise<number[][]> {
  const picture = await page.screenshot();
  return page.evaluate(async data => {
    const SIDE = 64;
    const image = await createImageBitmap(await (await fetch(`data:image/png;base64,${data}`)).blob());
    const g = new OffscreenCanvas(image.width, image.height).getContext('2d', { willReadFrequently: true })!;
    g.drawImage(image, 0, 0);
    const found: number[][] = [];
    for (let y = 0; y < image.height; y += SIDE)
      for (let x = 0; x < image.width; x += SIDE) {
        const { data } = g.getImageData(x, y, SIDE, SIDE);
        found.push([0, 1, 2].map(colour => data.reduce((sum, value, at) => (at % 4 === colour ? sum + value : sum), 0) / SIDE ** 2));
      }
    return found;
  }, picture.toString('base64'));
}

const changed = (one: number[][], other: number[][]): number =>
  one.filter((area, at) => area.some((value, colour) => Math.abs(value - other[at]![colour]!) > ALIKE)).length;

/** What the player sees once everything is painted. */
async function atRest(page: Page): Promise<number[][]> {
  let seen = await areas(page);
  for (let alike = 0; alike < 3; await page.waitForTimeout(1000)) {
    const now = await areas(page);
    alike = changed(seen, now) ? 0 : alike + 1;
    seen = now;
  }
  return seen;
}

async function expectAgain(page: Page, what: string, before: number[][]): Promise<void> {
  let lost = Number.POSITIVE_INFINITY;
  for (const end = Date.now() + 30_000; lost > NEWS; await page.waitForTimeout(500)) {
    if (Date.now() > end) throw new Error(`${lost} of ${before.length} areas of ${what} have not come back`);
    lost = changed(before, await areas(page));
  }
}

browserTest(
  'the whole picture comes back after the device has taken the graphics',
  async ({ address }) => {
    const browser = await launch(true);
    try {
      const page = await browser.newPage({ viewport: { width: 1136, height: 640 }, bypassCSP: true });
      await arrive(page, address);
      await page.evaluate('(game.setFastState = () => {}, 0)'); // no question about the slow device
      const map = await atRest(page);
      await page.evaluate(`void uim.show(${WINDOW})`);
      const window = await atRest(page);
      const back = page.evaluate(
        () => new Promise<void>(done => document.querySelector('canvas')!.addEventListener('webglcontextrestored', () => done())),
      );
      await (await browser.newBrowserCDPSession()).send('Browser.crashGpuProcess');
      await back;
      await expectAgain(page, 'the window', window);
      await page.evaluate(`uim.hide(${WINDOW})`);
      await expectAgain(page, 'the map', map);
    } finally {
      await browser.close();
    }
  },
  240,
);

for (const [name, open] of Object.entries(otherBrowsers()))
  browserTest(`${name} shows as half transparent what workers have painted so`, async () => {
    const { address, close } = await startSandbox({ client: await buildClient(['test/inPage/workerPicture.html']) });
    const { page, close: end } = await open();
    try {
      await page.goto(`${address}test/inPage/workerPicture.html`);
      while (!(await page.evaluate(`'brightness' in globalThis`))) await page.waitForTimeout(100);
      const brightness = await page.evaluate<number>('brightness()');
      if (brightness > 100) throw new Error(`white that can hardly be seen is as bright as ${brightness} of 255`);
    } finally {
      await end();
      await close();
    }
  });
