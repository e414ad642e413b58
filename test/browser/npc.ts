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

browserTest(
  'people of the street hand out rewards and clean red names',
  async ({ page, zone }) => {
    await arrive(page);
    await grow(page, zone, 60);
    const talkTo = async (name: string) => {
      const id = zone.content.id('npc', name);
      const { x, y } = zone.content.places.get(1320)!.npcs.find(npc => npc.id === id)!;
      zone.goto(1320, x, y + 1);
      await page.waitForFunction(`gd.map.curMapId === 1320 && emIns.firstPlayer?.gridX === ${x}`);
      await tapPoint(
        page,
        `Object.values(emIns.getAllNpc()).filter(({ npcObject }) => npcObject.config.name === '${name}')
        .map(({ x, y }) => sceneManager.root.localToGlobal(x, y - 20))[0]`,
      );
    };
    await talkTo('洗冤僧人');
    await tap(page, 'btn_clean');
    await page.waitForFunction('gd.player.punishmentTime > 0');
    await talkTo('赏功官');
    await tap(page, 'btn_get');
    await see(page, 'img_got');
  },
  120,
);
