import { strike } from '../../sandbox/zone/fight';
import { arrive, grow } from '../enter';
import { browserTest } from '../runner';
import { placeOf, see, tap } from '../stage';

interface Figure {
  uid: string;
  gridX: number;
  gridY: number;
}
/** The page's own objects, for what runs there. */
declare const emIns: { firstPlayer?: Figure; getAllMonster(): Record<string, Figure>; selectEntity(key: string): void };
declare const gd: { map: { curMapId: number }; arpgInst: { setAutoFight(mode: number): void } };

const VALLEY = 1002;
const HALL = 1003;
const FIRST_FLOOR = 1101;
/** The gate of the town that leads to the valley, and the size of the town in cells. */
const GATE = { x: 49, y: 94 } as const;
const TOWN = 100;

browserTest(
  'the area map leads from the town into the valley; in the hall the king falls, and the reward leads home',
  async ({ page, zone, shot }) => {
    await arrive(page);
    await grow(page, zone, 60);
    await tap(page, 'img_0');
    const picture = await placeOf(page, 'mapImg');
    await shot('area-map');
    const at = (cell: number, middle: number, size: number) => middle + ((cell + 0.5) / TOWN - 0.5) * size;
    await page.mouse.click(at(GATE.x, picture.x, 604), at(GATE.y, picture.y, 442));
    await page.waitForFunction(map => gd.map.curMapId === map && emIns.firstPlayer, VALLEY, { timeout: 90_000 });
    await page.waitForTimeout(2000);
    await shot('valley');

    zone.goto(HALL, 25, 24);
    await page.waitForFunction(map => gd.map.curMapId === map && Object.keys(emIns.getAllMonster()).length > 0, HALL);
    const [player] = zone.online;
    const king = player!.world.monsters.find(one => one.isBoss)!;
    await page.evaluate(key => emIns.selectEntity(key), String(king.lid));
    await see(page, 'txt_value1');
    strike(player!, king, 10101, zone.now);
    await tap(page, 'btn_hurtArrow');
    await page.waitForTimeout(2500);
    await shot('boss');
    king.hp = 1;
    strike(player!, king, 10101, zone.now);
    await see(page, 'img_verdict');
    await page.waitForTimeout(2500);
    await shot('boss-fallen');
    await tap(page, 'btn_go');
    await page.waitForFunction(map => gd.map.curMapId !== map, HALL);
  },
  150,
);

browserTest(
  'a floor of the god tower is won, pays and leads on to the next one',
  async ({ page, zone, shot }) => {
    await arrive(page);
    await grow(page, zone, 60);
    await page.evaluate('uim.show(528)');
    await page.waitForFunction('gd.godTower.towerInfo && gd.godTower.rankInfo');
    await page.waitForTimeout(1500);
    await shot('tower');
    await tap(page, 'btn_go');
    await page.waitForFunction(map => gd.map.curMapId === map && Object.keys(emIns.getAllMonster()).length > 0, FIRST_FLOOR);
    await page.waitForTimeout(2000);
    await shot('tower-floor');
    const [player] = zone.online;
    const [guard] = player!.world.monsters;
    guard!.hp = 1;
    strike(player!, guard!, 10101, zone.now);
    await see(page, 'btn_continue');
    await page.waitForFunction(map => gd.map.curMapId === map, FIRST_FLOOR + 1);
  },
  150,
);
