/*
 * Watches a new character move, once under the pointer and once by itself. The first test compares
 * two pages, so a step counts only when the other player's page shows it too; the second makes a
 * single tap and waits for the tasks to advance.
 */
import type { Page } from 'playwright-core';
import { arrive, enter } from '../enter';
import { browserTest } from '../runner';
import { tap } from '../stage';

/** Where a character stands, as a page shows it: the own one without an id. */
const cellOf = (page: Page, id?: string): Promise<{ x: number; y: number } | null> =>
  page.evaluate(`(() => {
    const one = ${id ? `emIns.getAllPlayer()[${JSON.stringify(id)}]` : 'emIns.firstPlayer'};
    return one ? { x: one.gridX, y: one.gridY } : null;
  })()`);

browserTest(
  'a new character walks through the town, and another player sees it',
  async ({ page, shot, another }) => {
    await arrive(page);
    // The id as text is the key under which the other page lists this character.
    const walker = await page.evaluate('gd.player.uid.toString()');
    const watching = await another();
    await arrive(watching);
    await watching.waitForFunction(`emIns.getAllPlayer()["${walker}"]`);
    await shot('map-arrived');
    const before = (await cellOf(page))!;
    await page.mouse.move(300, 420);
    await page.mouse.down();
    // The button stays down until three cells are covered: from x 50 to 47 or less.
    await page.waitForFunction(`emIns.firstPlayer.gridX <= ${before.x - 3}`);
    await shot('map-walking');
    await page.mouse.up();
    await watching.waitForFunction(`emIns.getAllPlayer()["${walker}"].gridX <= ${before.x - 3}`);
    await watching.screenshot({ path: '.cache/shots/map-watching.png' });
  },
  120,
);

browserTest('who only says yes is led through the first tasks', async ({ page, shot }) => {
  await enter(page);
  await tap(page, 'txt_sure');
  // The second argument is empty because the options come third. Task 2 must have begun to count,
  // which shows that the first is over.
  await page.waitForFunction('gd.task.currentMainTask?.id === 2 && gd.task.currentMainTask.goalDataList[0]?.curCount > 0', undefined, {
    timeout: 60_000,
  });
  await shot('road-led');
});
