import { arrive } from '../enter';
import { browserTest } from '../runner';
import { see, tap } from '../stage';

const WEAPON = 1;

browserTest('a better weapon is picked up, offered and worn with one tap', async ({ page, zone, shot }) => {
  await arrive(page);
  zone.level(30);
  await page.waitForFunction('gd.player.level === 30');
  const [player] = zone.online;
  const kind = ['阔刀', '月杖', '长剑'][player!.character.career - 1];
  const sword = zone.content.id('item', `寒玉${kind}`);
  const { world, lid, x, y } = player!;
  world.drop(sword, 1, { ...player!, lid, x: x + 2, y }, lid, zone.now);
  const drop = await page.waitForFunction(`(() => {
    const one = Object.values(emIns.getAllDrop())[0];
    return one && sceneManager.root.localToGlobal(one.x, one.y - 8);
  })()`);
  await page.waitForTimeout(400);
  const at = (await drop.jsonValue()) as { x: number; y: number };
  await page.mouse.click(at.x, at.y);
  await page.waitForFunction(`gd.bag.getCount(${sword}) === 1`);

  await see(page, 'btn_sure');
  await page.waitForTimeout(500);
  await shot('loot-offer');
  await tap(page, 'btn_sure');
  await page.waitForFunction(`gd.player.equipInfo[${WEAPON}]?.itemId === ${sword} && gd.bag.getCount(${sword}) === 0`);
  await page.evaluate('uim.show(541)');
  await page.waitForTimeout(1500);
  await shot('loot-worn');
});
