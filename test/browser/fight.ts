import type { Page } from 'playwright-core';
import { strike } from '../../sandbox/zone/fight';
import type { Zone } from '../../sandbox/zone/Zone';
import { enter, grow } from '../enter';
import { browserTest } from '../runner';
import { fightOne, onDrop, tap, tapUntil } from '../stage';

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
  await fightOne(page);
  await shot('fight-won');

  const [player] = zone.online;
  const { world, lid, x, y } = player!;
  const sword = zone.content.id('item', '流火长剑');
  world.drop(sword, 1, { ...player!, lid, x: x + 2, y }, lid, zone.now);
  await tapUntil(page, onDrop('流火长剑'), `gd.bag.getCount(${sword})`);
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
