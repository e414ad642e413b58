import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import { EscortModel } from '../../net/modules/EscortModel';
import '../../game/features';
import '../../map';
import '../../ui';
import { testWindows } from '../../ui/testWindows';
import { Logic } from '../../util/Logic';
import { DragonVillaExpress } from './DragonVillaExpress';

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({
    item: { 1: [1, '银两'] },
    biaoche: { 0: { id: 0 }, 1: { id: 1, cost: '1#2' } },
    bossTiaoZhan: { 404: { deliver: '77' } },
    global: { 16501: { value: '8' }, 16502: { value: '1#5' } },
  });
  Object.assign(gd.bag, { getCount: () => 9 });
});
afterEach(() => {
  vi.restoreAllMocks();
  world.close();
});

it('finishes no escort that the player can only begin', () => {
  const sent = requests(EscortModel.ins(), 'send5', 'send8', 'send9');
  Object.assign(gd.bag, { getCount: () => 4 }); // 2 for the cart, 5 for its end
  Object.assign(gd.serv, { openDay: 8 });
  gd.map.curMapId = 5279;
  world.tap(world.open(DragonVillaExpress).btn_finish);
  expect([sent.length, world.notices.length]).toEqual([1, 1]);
});

it.each([
  ['a better cart where carts are taken', 5279, 8, 1, '接取高级镖车', [['send5', 0, 0, 1], ['send8']], []],
  ['a plain cart where carts are taken', 5279, 8, 0, '接取低级镖车', [['send8']], []],
  ['nothing elsewhere, but leads there', 1, 8, 1, '立即前往', [], [[77]]],
  ['nothing on a young server', 5279, 7, 1, '接取高级镖车', [], []],
] as const)('finishes %s', (_, map, day, cart, label, asked, ways) => {
  const sent = requests(EscortModel.ins(), 'send5', 'send8', 'send9');
  const travel = vi.spyOn(Logic, 'deliverToFindNpc').mockReturnValue(true);
  gd.map.curMapId = map;
  gd.serv.openDay = day;
  const page = world.open(DragonVillaExpress);
  world.tap([page.gp_car0, page.gp_car1][cart]!);
  expect([page.btn_go.label, page.btn_go.x]).toEqual([label, day < 8 ? 237 : 135]);
  if (page.btn_finish.visible) world.tap(page.btn_finish);
  expect([sent.slice(1), travel.mock.calls]).toEqual([asked, ways]);
});
