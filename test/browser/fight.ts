import type { Page } from 'playwright-core';
import { strike } from '../../sandbox/zone/fight';
import type { Zone } from '../../sandbox/zone/Zone';
import { enter, grow } from '../enter';
import { browserTest } from '../runner';
import { tap } from '../stage';

interface Figure {
  uid: string;
  x: number;
  y: number;
  gridY: number;
  isDead: boolean;
}
interface World {
  emIns: {
    firstPlayer?: Figure & { playerObject: { truehp: number } };
    getEntity(key: string): Figure | undefined;
    getAllMonster(): Record<string, Figure>;
    getAllDrop(): Record<string, Figure & { dropObject: { name: string } }>;
  };
  sceneManager: { root: { localToGlobal(x: number, y: number): { x: number; y: number } } };
}
/** The page's own objects, for what runs there. */
declare const emIns: World['emIns'];
declare const sceneManager: World['sceneManager'];

/** A new character steps onto the meadow before the town. */
async function meadow(page: Page, zone: Zone): Promise<void> {
  await enter(page);
  await tap(page, 'txt_sure');
  await grow(page, zone, 30);
  zone.goto(1001, 58, 82);
  await page.waitForFunction(() => Object.keys(emIns.getAllMonster()).length > 3 && emIns.firstPlayer!.gridY > 70);
}

browserTest('a tapped monster is fought until it falls, and its drops are picked up', async ({ page, zone, shot }) => {
  await meadow(page, zone);
  const target = await page.waitForFunction(() =>
    Object.values(emIns.getAllMonster())
      .map(({ uid: key, x, y }) => ({ key, ...sceneManager.root.localToGlobal(x, y - 20) }))
      .find(({ x, y }) => x > 250 && x < 800 && y > 100 && y < 500),
  );
  const { key, x, y } = (await target.jsonValue())!;
  await page.mouse.click(x, y);
  await page.waitForFunction(key => emIns.getEntity(key)?.isDead !== false, key);
  await shot('fight-won');

  const [player] = zone.online;
  const { world, lid, x: column, y: row } = player!;
  world.drop(zone.content.id('item', '流火长剑'), 1, { ...player!, lid, x: column + 2, y: row }, lid, zone.now);
  const drop = await page.waitForFunction(() => {
    const one = Object.values(emIns.getAllDrop()).find(({ dropObject }) => dropObject.name === '流火长剑');
    return one && { key: one.uid, ...sceneManager.root.localToGlobal(one.x, one.y - 8) };
  });
  await page.waitForTimeout(400);
  await shot('fight-drop');
  const item = (await drop.jsonValue())!;
  await page.mouse.click(item.x, item.y);
  await page.waitForFunction(key => !emIns.getEntity(key), item.key);
});

browserTest('who has fallen stands up again with full life', async ({ page, zone, shot }) => {
  await meadow(page, zone);
  const [player] = zone.online;
  player!.hp = 1;
  strike(player!.world.monsters[0]!, player!, 10101, zone.now);
  await page.waitForFunction(() => emIns.firstPlayer!.isDead);
  await page.waitForTimeout(500);
  await shot('fight-lost');
  await tap(page, 'btn_cancel');
  await page.waitForFunction(() => !emIns.firstPlayer!.isDead && emIns.firstPlayer!.playerObject.truehp > 100);
});
