import { afterEach, beforeEach, expect, it } from 'vitest';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import { clock } from '../../engine/clock';
import { MapModel } from '../../net/modules/MapModel';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import '../../map';
import '../../ui';
import { testWindows } from '../../ui/testWindows';
import { hasPackLeft } from '../../util/packs';
import '../../game/features';
import { DragonShenXuanBoss } from './DragonShenXuanBoss';
import type { RelicBossHead } from './RelicBossHead';
import { placesOf, serverList } from './relics';

const FAILS = 2;
const NOW = 1_000_000;
const relic = (type: number, type2: number, more: object = {}) => ({
  type,
  type1: 8,
  type2,
  typeName: `${type}`,
  mapid: `${type}`,
  showid: '71#72',
  showReward: '',
  deliver: '1',
  ...more,
});

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({
    conditions: { [FAILS]: { conditionType: 1, conditionParam: 999 } },
    getMonsterConfig: (id: number) => ({ id, name: `首领${id}`, head: id }),
    bossTiaoZhan: {
      10: relic(10, 1),
      11: relic(11, 1),
      20: relic(20, 2),
      21: relic(21, 2, { condition: FAILS }),
      22: relic(22, 2),
      23: relic(23, 2, { showid: '71#72#73' }),
      30: relic(30, 3, { condition: FAILS }),
    },
    deliver: { 1: {} },
    purchase: { 900517: { 1: { id: 1, time: 2 }, 2: { id: 2, time: 5, condition: FAILS } } },
  });
  gd.serv.servertime = NOW * 1000 - clock.now;
  gd.recharge.PurchaseInfo = {};
});
afterEach(() => world.close());

it('opens on the last kind that is offered, and shows all relics of each kind again and again', () => {
  const sent = [...[requests(MapModel.ins(), 'send99')], requests(XuanshangModel.ins(), 'send3')];
  const page = world.open(DragonShenXuanBoss);
  const relics = () => page.list_tab.data.items.map(row => (row as { type: number }).type);
  const seen = [relics()];
  for (const kind of [0, 1, 0]) {
    world.tap(page.top_list.cells[kind]!);
    world.pass();
    seen.push(relics());
  }
  expect(seen).toEqual([
    [20, 22, 23],
    [10, 11],
    [20, 22, 23],
    [10, 11],
  ]);
  expect(sent).toEqual([[20, 10, 20, 10].map(map => ['send99', map]), [20, 10, 20, 10].map(type => ['send3', type])]);
});

it('puts the bosses where the map of the relic has them', () => {
  const page = world.open(DragonShenXuanBoss);
  world.tap(page.list_tab.cells[2]!);
  world.pass();
  expect(page.img_map.source).toBe('resource/jpg/sgjt_bg12.png');
  expect(page.list_heads.cells.map(({ x, y }) => [x, y])).toEqual([
    [450, 70],
    [620, 200],
    [224, 280],
  ]);
  expect([placesOf(31, 2), placesOf(11, 5)].map(places => places.length)).toEqual([5, 5]);
});

it('counts down to a boss of the own server; of a shared one it tells the hour or the owner', () => {
  gd.xuanShang.mapMonster1Time = { 71: { reliveTime: NOW + 2 }, 72: { reliveTime: NOW + 2 } };
  const page = world.open(DragonShenXuanBoss);
  const lines = () => page.list_heads.cells.map(cell => (cell as RelicBossHead).txt_time.text);
  gd.boss.updateXingGongInfo([{ mapId: 20, monsterId: 71, unionName: '', name: '南山南' }]);
  world.pass();
  expect(lines()).toEqual(['归属行会：无\n归属玩家：南山南', '19:15刷新']);
  world.tap(page.list_tab.cells[1]!);
  world.pass();
  expect(lines()[0]).toMatch(/00:0[12]$/);
  world.pass(3000);
  expect(lines()).toEqual(['已刷新', '已刷新']);
});

it('offers packs as long as one is left, and lists three servers a line', () => {
  const left = [0, 1, 2].map(count => {
    gd.recharge.PurchaseInfo = { 1: { count } } as never;
    return hasPackLeft(900517);
  });
  expect(left).toEqual([true, true, false]);
  expect(serverList([1, 2, 3, 4, 5, 6, 7, 8]).split('\n')).toEqual(['参与区服列表：', 's.1   s.2   s.3', 's.4   s.5   s.6', 's.7   s.8']);
});
