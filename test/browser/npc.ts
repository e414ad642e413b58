import { arrive, grow } from '../enter';
import { browserTest } from '../runner';
import { see, tap, tapPoint } from '../stage';

declare const gd: { map: { curMapId: number } };

browserTest('a teleporter who is tapped speaks, and sends the player on', async ({ page, zone, shot }) => {
  await arrive(page);
  await grow(page, zone, 30);
  zone.goto(1001, 55, 51);
  const lamp = `Object.values(emIns.getAllNpc()).filter(({ npcObject }) => npcObject.config.name === '引路人阿灯')
    .map(({ x, y }) => emIns.firstPlayer.gridX === 55 && sceneManager.root.localToGlobal(x, y - 20))[0]`;
  await tapPoint(page, lamp);
  await see(page, 'list_deliver');
  await page.waitForTimeout(1500);
  await shot('npc-places');
  await tap(page, 'txt1');
  await page.waitForFunction(() => gd.map.curMapId !== 1001);
});
