/*
 * Follows items from the ground or a gift to the body or the warehouse. The zone turns item names
 * into ids, and the page's counts show when a step has arrived, so that the next one doesn't act
 * on a bag that is still out of date.
 */
import { arrive, grow } from '../enter';
import { browserTest } from '../runner';
import { onDrop, see, tap, tapUntil } from '../stage';

const WEAPON = 1;

browserTest('a better weapon is picked up, offered and worn with one tap', async ({ page, zone, shot }) => {
  await arrive(page);
  await grow(page, zone, 60); // below it the piece is worn by itself after three seconds
  const [player] = zone.online;
  // Careers count from 1 and the list from 0: career 2 takes 月杖, so the item looked up is 寒玉月杖.
  const kind = ['阔刀', '月杖', '长剑'][player!.character.career - 1];
  const sword = zone.content.id('item', `寒玉${kind}`);
  const { world, lid, x, y } = player!;
  // The piece lies two cells to the side of the player, whose other values are copied unchanged.
  world.drop(sword, 1, { ...player!, lid, x: x + 2, y }, lid, zone.now);
  await tapUntil(page, onDrop(`寒玉${kind}`), `gd.bag.getCount(${sword})`);

  await see(page, 'btn_sure');
  await page.waitForTimeout(500);
  await shot('loot-offer');
  await tap(page, 'btn_sure');
  // Worn and gone from the bag must hold together, so a piece present in both places doesn't pass.
  await page.waitForFunction(`gd.player.equipInfo[${WEAPON}]?.itemId === ${sword} && gd.bag.getCount(${sword}) === 0`);
  await page.evaluate('uim.show(541)');
  await page.waitForTimeout(1500);
  await shot('loot-worn');
});

browserTest('potions are made of what the bag holds, and go into the warehouse', async ({ page, zone, shot }) => {
  const made = zone.content.id('item', '回春丹');
  await arrive(page);
  await grow(page, zone, 60);
  zone.give('灯油', 6);
  await page.waitForFunction(`gd.bag.getCount(${zone.content.id('item', '灯油')}) === 6`);
  await page.evaluate('uim.show(518)');
  // The window exists before its page is filled; a tap before the recipe is set and the button
  // enabled would come too early.
  await page.waitForFunction('uim.getUI(518).page?.btn1.enabled && uim.getUI(518).page.recipe');
  await tap(page, 'btn1');
  await page.waitForFunction(`uim.getUI(634)?.txt_num?.text === '3'`);
  await page.waitForTimeout(500);
  await shot('loot-make');
  await tap(page, 'btn_sure');
  await page.waitForFunction(`gd.bag.getCount(${made}) === 3`);

  await page.evaluate('uim.hide(518); uim.show(542)');
  await see(page, 'btn_clearUp');
  // The entry's lid is read without a check for a missing one, which the wait for a count of 3
  // above makes possible.
  await page.evaluate(`gd.bag.storageIn(${made}, gd.bag.itemList.find(one => one.itemId === ${made}).lid, -1, 3)`);
  await page.waitForFunction(`uim.getUI(683)?.txt_input?.text === '3'`);
  await tap(page, 'btn_agree');
  await page.waitForFunction(`gd.bag.getCount(${made}) === 0 && Object.values(gd.bag.storageList)[0]?.count === 3`);
  await page.waitForTimeout(800);
  await shot('loot-stored');
});
