import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { fromZone } from '../../control/fromZone';
import { gd } from '../../core/live';
import { Vars } from '../../core/settings';
import { FashenModel } from '../../net/modules/FashenModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { testWindows } from '../../ui/testWindows';
import { Logic } from '../../util/Logic';
import '../../role/hints';
import '../hints';
import '../../ui/hints/hintWorld';
import { DuJiePanel } from './DuJiePanel';
import { NewFabaoPanel } from './NewFabaoPanel';
import { ReinTask } from './ReinTask';

const [HOLDS, FAILS] = [1, 2];
const treasure = (cost?: string) => ({ cost, attribute: '1#5' });
const tables = {
  conditions: { [HOLDS]: { conditionType: 1, conditionParam: 0 }, [FAILS]: { conditionType: 1, conditionParam: 999, txt: '达到999级' } },
  item: { 7: {}, 8: {} },
  rein: {
    1: { id: 1, reinLevel: 0, pointLevel: 0, platforms: '0' },
    2: { id: 2, reinLevel: 0, pointLevel: 10, condition: HOLDS, cost: '7#1', cost1: '8#5' },
    3: { id: 3, reinLevel: 1, pointLevel: 0, condition: HOLDS },
    4: { id: 4, reinLevel: 1, pointLevel: 3, condition: FAILS, condition2: HOLDS, txt: '未到时候', cost: '7#1' },
    9: { id: 9, reinLevel: 15, pointLevel: 0 },
  },
  dujie: {
    1: { reinLevel: 1, pointLevel: 3 },
    2: { reinLevel: 1, pointLevel: 4, condition: HOLDS, cost: '7#3' },
    3: { reinLevel: 1, pointLevel: 5, condition: FAILS, cost: '7#3', txt: '未到时候', deliver: 5 },
  },
  iconLinker: { 5: { link: '1#577' } },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
  fabao_jl: {
    1: { 0: treasure('8#1'), 10: treasure('8#1'), 11: treasure() },
    2: { 0: treasure('7#1'), 1: treasure() },
    3: { 0: treasure('7#1'), 1: treasure() },
  },
};

let game: ReturnType<typeof testWindows>;
const sent: unknown[] = [];
beforeEach(() => {
  game = testWindows(tables);
  Object.assign(gd.bag, { getCount: (id: number) => (id === 7 ? 3 : 0) });
  sent.length = 0;
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

const reborn = (cfgId: number): void => gd.player.updateReinInfo({ cfgId, reinNum: 0, fightValue: 0 });

it('lights the points of a rebirth and breaks through once all ten burn', () => {
  vi.spyOn(RoleModel.ins(), 'send9').mockImplementation(way => void sent.push(way));
  reborn(1);
  const page = game.open(ReinTask);
  expect([page.txt_gains.text.includes('还没有转生'), page.btn0.label, page.group_way1.visible]).toEqual([true, '转生', true]);
  game.tap(page.btn0);
  game.tap(page.btn1);
  reborn(2);
  game.pass();
  expect([page.btn0.label, page.group_way1.visible]).toEqual(['突破', false]);
  reborn(3);
  game.pass(50);
  game.tap(page.btn0); // the flames run together: nobody can step on
  game.pass(300);
  expect([sent, page.btn0.label, page.txt_level.text]).toEqual([[0, 1], '转生', '1转']);
});

it('closes a step whose condition fails, unless the world has gone far ahead', () => {
  reborn(3);
  gd.player.setWorldReinLevel(9);
  const page = game.open(ReinTask);
  expect([page.btn0.visible, page.tip0.visible, page.txt_world.text]).toEqual([
    true,
    false,
    '本服玩家最高转生：15转\n5转及以下无大陆限制!',
  ]);
  const { platform } = Vars;
  Vars.platform = '77';
  gd.player.setWorldReinLevel(9);
  game.tap(page.tip0);
  Vars.platform = platform;
  expect([page.btn0.visible, page.tip0.visible, page.txt_world.text]).toEqual([false, true, '']);
  expect(game.notices).toContainEqual(['err', '达到999级']);
});

it('opens the first magic treasure that can rise and lights ten points a stage', () => {
  vi.spyOn(FashenModel.ins(), 'send11').mockImplementation(type => void sent.push(type));
  Object.assign(gd.serv, { enterComp: true });
  const page = game.open(NewFabaoPanel);
  const lit = (): number => [0, 1, 2, 3, 4, 5, 6, 7, 8, 9].filter(point => page[`dian${point as 0}`].visible).length;
  expect(lit()).toBe(0);
  game.tap(page.btn_up);
  game.tap(page.btn1);
  for (const [lv, points] of [
    [10, 10],
    [11, 1],
  ] as const) {
    gd.fashen.updateFabao([{ type: 1, lv, group: 1 }]);
    expect(lit()).toBe(points);
  }
  expect([sent, page.btn_up.visible, page.txt_attr1.text]).toEqual([[2], false, '生命 5 已满级']);
});

it('takes a step of the tribulation once there is enough cultivation, and leads to what a closed one asks for', () => {
  Object.assign(gd.bag, { checkAllEquip: () => sent.push('pieces') });
  const follow = vi.spyOn(Logic, 'checkLinkOpen2').mockImplementation(() => {});
  const page = game.open(DuJiePanel);
  expect([page.txt_xiuwei.text, page.bar_xiuwei.value, page.btn_up.visible]).toEqual(['渡劫修为: 3/3', 1, true]);
  fromZone(8080, 1);
  gd.player.updateDuJieInfo(2);
  game.tap(page.txt_condition);
  expect([page.btn_up.visible, page.group_progress.visible, sent]).toEqual([false, false, ['pieces']]);
  expect(follow).toHaveBeenCalledWith('1#577');
});
