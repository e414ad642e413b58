import type { Page } from 'playwright-core';
import { strike } from '../../sandbox/zone/fight';
import type { Monster } from '../../sandbox/zone/Monster';
import type { Player } from '../../sandbox/zone/Player';
import type { Zone } from '../../sandbox/zone/Zone';
import { arrive, grow } from '../enter';
import { browserTest } from '../runner';
import { tap, tapPoint } from '../stage';

/** Stands on a map, and waits until the client does. */
async function go(page: Page, zone: Zone, map: number): Promise<void> {
  zone.goto(map);
  await page.waitForFunction(`gd.map.curMapId === ${map} && emIns.firstPlayer && uim.getUI(226)?.isInit()`);
  await page.waitForTimeout(1000);
}
const opened = (page: Page, window: number) => page.waitForFunction(`uim.getUI(${window})?.isInit()`);
/** The player's last blow against a creature. */
function slay(zone: Zone, prey: (one: Monster) => boolean = one => !one.died): void {
  const [player] = zone.online;
  const monster = player!.world.monsters.find(prey)!;
  monster.hp = 1;
  strike(player!, monster, 10101, zone.now);
}

browserTest(
  'quizzes, melees, hunts and contests open their windows by themselves',
  async ({ page, zone, shot }) => {
    await arrive(page);
    await grow(page, zone, 60);

    await go(page, zone, 116);
    await opened(page, 578);
    await page.waitForFunction('gd.union.datiInfo?.question');
    await tap(page, 'txt_answer');
    await page.waitForFunction('gd.union.datiInfo.answer');
    await page.waitForTimeout(1000);
    await shot('cause-quiz');

    await go(page, zone, 418);
    slay(zone);
    await page.waitForTimeout(500);
    zone.clock(11);
    await opened(page, 620);
    await page.waitForTimeout(1000);
    await shot('cause-melee');
    await page.evaluate('uim.hide(620)');

    await go(page, zone, 1301);
    slay(zone);
    await opened(page, 234);
    await page.waitForTimeout(1000);
    await shot('cause-hunt');

    await go(page, zone, 1311);
    await tap(page, 'btn_bossInfo');
    await page.waitForTimeout(1500);
    await shot('cause-gold');
    await page.evaluate('uim.hide(838)');

    await go(page, zone, 1312);
    const lord = zone.online[0]!.world.monsters.find(one => one.isBoss)!;
    lord.hp = Math.floor(lord.facts.hp * 0.75) + 1;
    strike(zone.online[0]!, lord, 10101, zone.now);
    await opened(page, 233);
    await page.waitForTimeout(1000);
    await shot('cause-lord');

    await go(page, zone, 1308);
    slay(zone);
    zone.clock(24 * 60);
    await opened(page, 846);
    await page.waitForTimeout(1000);
    await shot('cause-guilds');
    await page.evaluate('uim.hide(846)');
  },
  200,
);

browserTest(
  'a match of the king contest and one of the ladder are won, and lead back to where they began',
  async ({ page, zone, shot }) => {
    await arrive(page);
    await grow(page, zone, 60);
    const matches = [
      { hub: 318, tab: 1, begin: 'btn_pp', fights: 3, result: 793, leave: 'btn_ok' },
      { hub: 590, tab: 0, begin: 'btn_kspp', fights: 1, result: 772, leave: 'btn_go' },
    ];
    for (const { hub, tab, begin, fights, result, leave } of matches) {
      await page.evaluate(`uim.show(${hub}, { data: null, args: [${tab}, 1] })`);
      await tap(page, begin);
      await page.waitForFunction('gd.map.curMapId !== 1001 && emIns.firstPlayer');
      await page.waitForTimeout(1000);
      for (let fight = 0; fight < fights; fight++) slay(zone);
      await opened(page, result);
      await page.waitForTimeout(1000);
      await shot(`cause-${result}`);
      await tap(page, leave);
      await page.waitForFunction('gd.map.curMapId === 1001 && emIns.firstPlayer');
      await page.waitForTimeout(1000);
      await opened(page, hub);
      await shot(`cause-${hub}`);
      await page.evaluate(`uim.hide(${hub})`);
    }
  },
  200,
);

browserTest(
  'merchants, rankings, the black market and the castle are a few taps away',
  async ({ page, zone, shot }) => {
    await arrive(page);
    await grow(page, zone, 60);
    const [{ character }] = zone.online as [Player];
    character.worn[640] = { itemId: zone.content.id('item', '海神杖') } as (typeof character.worn)[number];

    zone.goto(1001, 45, 55);
    const merchant = `Object.values(emIns.getAllNpc()).filter(({ npcObject }) => npcObject.config.name === '挑夫阿贵')
      .map(({ x, y }) => emIns.firstPlayer.gridX === 45 && sceneManager.root.localToGlobal(x, y - 20))[0]`;
    await tapPoint(page, merchant);
    await tap(page, 'btn_g');
    await opened(page, 779);
    await page.waitForTimeout(2000);
    await shot('road-merchant');
    await page.evaluate('uim.hide(779)');

    await page.evaluate('uim.show(591)');
    await tap(page, 'btn_market');
    await tap(page, 'txt_way');
    await opened(page, 589);
    await page.waitForTimeout(1500);
    await shot('road-smelting');
    for (const window of [589, 5773, 591]) await page.evaluate(`uim.hide(${window})`);

    await page.evaluate('uim.show(536, { data: null, args: [1] })');
    await tap(page, 'activity_102');
    await tap(page, 'btn_look');
    await page.waitForTimeout(1500);
    await shot('road-race');
    await page.evaluate('uim.hide(736)');

    await page.evaluate('uim.show(536, { data: null, args: [97, 8000023] })');
    await tap(page, 'btn_reward');
    await opened(page, 780);
    await page.waitForTimeout(1500);
    await shot('road-siege');
    await page.evaluate('uim.hide(780)');
    await tap(page, 'btn_holder');
    await opened(page, 781);
    await page.waitForTimeout(1500);
    await shot('road-castle');
    await page.evaluate('uim.hide(536)');

    await page.evaluate('uim.show(734)');
    await tap(page, 'btn_rank');
    await opened(page, 482);
    await page.waitForTimeout(1500);
    await shot('road-resistance');
  },
  200,
);
