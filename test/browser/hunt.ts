/*
 * Follows the character across maps from two sides: the zone's records, read directly in this
 * process, and the page's objects, read by functions that run there. The first test waits until
 * experience and bag have both grown, the second compares how many figures the town holds on two
 * visits.
 */
import { arrive, grow } from '../enter';
import { browserTest } from '../runner';
import { tap } from '../stage';

interface Figure {
  gridX: number;
  isDead: boolean;
}
/** The page's own objects, for what runs there. */
declare const emIns: { firstPlayer?: Figure; size: number; getAllPlayer(): Record<string, Figure>; getAllNpc(): object };
declare const gd: { map: { curMapId: number }; arpgInst: { autoFightType: number } };

const VALLEY = 1002;
const TOWN = 1001;

browserTest(
  'left alone, the character hunts on and fills its bag',
  async ({ page, zone, shot }) => {
    await arrive(page);
    await grow(page, zone, 30);
    zone.goto(VALLEY, 42, 104);
    // The map's number is written out because the function runs in the page, where VALLEY does not
    // exist.
    await page.waitForFunction(() => gd.map.curMapId === 1002 && emIns.firstPlayer !== undefined);
    await tap(page, 'btn_auto');
    const [player] = zone.online;
    const { character } = player!;
    // Counts pieces, not stacks: stacks of 3 and 1 make 4.
    const held = () => character.bag.reduce((sum, { count }) => sum + count, 0);
    const [exp, items] = [character.exp, held()];
    // Both must grow: from 500 experience and 3 pieces, the loop ends at 501 or more with at least
    // 5 pieces.
    while (character.exp <= exp || held() < items + 2) await page.waitForTimeout(500);
    await shot('hunt');
    if (await page.evaluate(() => emIns.firstPlayer!.isDead || gd.arpgInst.autoFightType !== 1)) throw new Error('the hunt has ended');
  },
  120,
);

browserTest('maps change without a trace of the old one', async ({ page, zone }) => {
  await arrive(page);
  const towns: number[] = [];
  for (const map of [VALLEY, TOWN, VALLEY, TOWN]) {
    zone.goto(map);
    // The map goes along as an argument, since the page can't see the loop's variable.
    await page.waitForFunction(
      id => gd.map.curMapId === id && emIns.firstPlayer !== undefined && Object.keys(emIns.getAllNpc()).length > 0,
      map,
    );
    await page.waitForTimeout(500);
    if (map === TOWN) towns.push(await page.evaluate(() => emIns.size));
  }
  if (towns[0] !== towns[1]) throw new Error(`the town held ${towns.join(' and then ')} figures`);
});
