import { arrive, grow } from '../enter';
import { browserTest } from '../runner';
import { see, tap } from '../stage';

interface Figure {
  x: number;
  y: number;
  npcObject: { config: { name: string } };
}
/** The page's own objects, for what runs there. */
declare const emIns: { getAllNpc(): Record<string, Figure>; firstPlayer?: { gridX: number } };
declare const sceneManager: { root: { localToGlobal(x: number, y: number): { x: number; y: number } } };
declare const gd: { map: { curMapId: number } };

browserTest('a teleporter who is tapped speaks, and sends the player on', async ({ page, zone, shot }) => {
  await arrive(page);
  await grow(page, zone, 30);
  zone.goto(1001, 55, 51);
  const lamp = await page.waitForFunction(() => {
    const npc = Object.values(emIns.getAllNpc()).find(({ npcObject }) => npcObject.config.name === '引路人阿灯');
    return npc && emIns.firstPlayer!.gridX === 55 && sceneManager.root.localToGlobal(npc.x, npc.y - 20);
  });
  await page.waitForTimeout(300);
  const { x, y } = await lamp.evaluate(found => found as { x: number; y: number });
  await page.mouse.click(x, y);
  await see(page, 'list_deliver');
  await page.waitForTimeout(1500);
  await shot('npc-places');
  await tap(page, 'txt1');
  await page.waitForFunction(() => gd.map.curMapId !== 1001);
});
