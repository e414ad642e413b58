/*
 * Brings the player before people of the street and uses what they offer. Each visit goes through
 * talkTo, which finds the person in the zone's content, moves the player there and taps the figure
 * in the page; the tests then press the buttons of the window that opens.
 */
import { arrive, grow } from '../enter';
import { browserTest, type TestTools } from '../runner';
import { see, tap, tapPoint } from '../stage';

declare const gd: { map: { curMapId: number } };

/** Stands before somebody and taps: nothing of the home screen lies over the middle. */
async function talkTo({ page, zone }: TestTools, map: number, name: string): Promise<void> {
  const id = zone.content.id('npc', name);
  // The person must be placed on that map, or the lookup throws. Somebody at (30, 40) is met from
  // (30, 41).
  const { x, y } = zone.content.places.get(map)!.npcs.find(npc => npc.id === id)!;
  zone.goto(map, x, y + 1);
  await page.waitForFunction(`gd.map.curMapId === ${map} && emIns.firstPlayer?.gridX === ${x}`);
  await tapPoint(
    page,
    `Object.values(emIns.getAllNpc()).filter(({ npcObject }) => npcObject.config.name === '${name}')
    .map(({ x, y }) => sceneManager.root.localToGlobal(x, y - 20))[0]`,
  );
}

browserTest('a teleporter who is tapped speaks, and sends the player on', async tools => {
  const { page, zone, shot } = tools;
  await arrive(page);
  await grow(page, zone, 30);
  await talkTo(tools, 1001, '引路人阿灯');
  await see(page, 'list_deliver');
  await page.waitForTimeout(1500);
  await shot('npc-places');
  await tap(page, 'txt1');
  // Where the journey ends is left open: a map other than 1001 is enough.
  await page.waitForFunction(() => gd.map.curMapId !== 1001);
});

browserTest(
  'people of the street hand out rewards and clean red names',
  async tools => {
    const { page, zone } = tools;
    await arrive(page);
    await grow(page, zone, 60);
    await talkTo(tools, 1320, '洗冤僧人');
    await tap(page, 'btn_clean');
    // Waiting for the result here keeps the move to the next person from overtaking it.
    await page.waitForFunction('gd.player.punishmentTime > 0');
    await talkTo(tools, 1320, '赏功官');
    await tap(page, 'btn_get');
    await see(page, 'img_got');
  },
  120,
);
