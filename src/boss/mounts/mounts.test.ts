import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import { PlayModel } from '../../net/modules/PlayModel';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import '../../map';
import '../../ui';
import { testWindows } from '../../ui/testWindows';
import { Logic } from '../../util/Logic';
import '../../game/features';
import { ShengyuPop } from './ShengyuPop';

const FAILS = 2;
const row = (id: number, param?: number, condition?: number) => ({
  id,
  groupId: 10,
  param,
  monsterId: id,
  condition,
  deliver1: id,
  showText: '80级',
});
let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({
    conditions: { [FAILS]: { conditionType: 1, conditionParam: 999 } },
    getMonsterConfig: (id: number) => ({ id, name: `首领${id}` }),
    xingdou: Object.fromEntries(
      [row(10), row(20), row(30), row(41, 101), row(42, 101), row(43, 101, FAILS), row(51, 102), row(52, 102)].map(one => [one.id, one]),
    ),
    buff: { 40006001: { icon: 1, tipstxt: '生命提高2%' } },
  });
  gd.kuafu.iskuafu = true;
});
afterEach(() => {
  vi.restoreAllMocks();
  world.close();
});
const bossesOn = (page: ShengyuPop): number[] => page.list_boss.data.items.map(({ id }) => id);

it('lets the greatest boss of a set lead and chooses the next one, but the first of a pair', () => {
  requests(PlayModel.ins(), 'send36');
  requests(WorldGardenModel.ins(), 'send10');
  const page = world.open(ShengyuPop);
  const sets = [page.btn1, page.btn2, page.btn3].map(tab => {
    world.tap(tab);
    world.pass();
    return [bossesOn(page), page.list_boss.selectedItem?.id, page.two_grp.visible];
  });
  expect(sets).toEqual([
    [[30, 20, 10], 20, false],
    [[43, 41, 42], 41, false],
    [[51, 52], 51, true],
  ]);
  expect([page.txt_buff2.text, page.btn4.visible]).toEqual(['生命提高2%', false]);
});

it('asks for nothing while the servers play alone', () => {
  const sent = requests(WorldGardenModel.ins(), 'send10');
  gd.kuafu.iskuafu = false;
  const page = world.open(ShengyuPop);
  expect([page.img_ing.visible, page.btn_go.visible, sent]).toEqual([true, false, []]);
});

it.each([
  [24, undefined, false, []],
  [25, undefined, true, [['err', '请先激活特权']]],
  [25, 1, true, []],
])('on day %i offers the double reward to who has the privilege', (openDay, privilege, isOffered, notices) => {
  requests(PlayModel.ins(), 'send36');
  const sent = requests(WorldGardenModel.ins(), 'send10', 'send12');
  gd.serv.openDay = openDay;
  gd.player.attribute = privilege ? { 1024: privilege } : {};
  const page = world.open(ShengyuPop);
  if (isOffered) world.tap(page.grp_double);
  expect([page.grp_double.visible, world.notices, sent.slice(1)]).toEqual([isOffered, notices, privilege ? [['send12', 10]] : []]);
});

it('sets out for the chosen boss and closes its window', () => {
  requests(PlayModel.ins(), 'send36');
  requests(WorldGardenModel.ins(), 'send10');
  const travel = vi.spyOn(Logic, 'deliverToFindNpc').mockReturnValue(true);
  const page = world.open(ShengyuPop, null, 404);
  world.tap(page.list_boss.cells[2]!);
  world.tap(page.btn_go);
  expect([travel.mock.calls, world.uim.open.length]).toEqual([[[10, true]], 0]);
});
