import type { Page } from 'playwright-core';
import { browserTest } from '../runner';
import { tap } from '../stage';

interface World {
  emIns?: {
    firstPlayer?: { x: number; y: number; gridX: number; gridY: number };
    getAllMonster(): Record<string, object>;
    getAllPlayer(): Record<string, object>;
  };
}

/** Creates a role and waits until it stands on the map. */
async function enter(page: Page): Promise<void> {
  await page.goto('/');
  await tap(page, 'btn_start');
  await tap(page, 'btn_carrer1');
  await tap(page, 'btn_start');
  await page.waitForFunction(() => (window as unknown as World).emIns?.firstPlayer !== undefined, undefined, { timeout: 30_000 });
}

const cell = (page: Page) =>
  page.evaluate(() => {
    const { gridX, gridY } = (window as unknown as World).emIns!.firstPlayer!;
    return { gridX, gridY };
  });

browserTest('a new character walks through the town', async ({ page, shot }) => {
  await enter(page);
  await page.waitForTimeout(3000);
  await shot('map-arrived');
  const before = await cell(page);
  await page.mouse.move(300, 420);
  await page.mouse.down();
  await page.waitForTimeout(1500);
  await shot('map-walking');
  await page.mouse.up();
  const after = await cell(page);
  if (after.gridX >= before.gridX) throw new Error(`the character stood at ${before.gridX} and stands at ${after.gridX}`);
});
