import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import { requests } from '../../data/testGame';
import { Long } from '../../net/Long';
import { CrossModel } from '../../net/modules/CrossModel';
import '../../map';
import '../../ui';
import { testWindows } from '../../ui/testWindows';
import { Logic } from '../../util/Logic';
import '../../game/features';
import { DragonVillaWjboss } from './BossInfo';
import { DragonEmpire } from './DragonEmpire';
import { DragonVillaBoss, NewDragonVillaBoss } from './DragonVillaBoss';
import { DragonVillaFarm } from './DragonVillaFarm';
import { titleOf } from './rules';

const rows = {
  402: { type: 402, showid: '1#2#3', showReward: '5#2&6#9', txt: '首领的来历', deliver: '70' },
  401: { type: 401, deliver: '71#72', showReward: '5#1|6#3' },
  405: { type: 405, deliver: '73' },
  8002: { type: 8002, showid: '1#2#3#4' },
};
let world: ReturnType<typeof testWindows>;
let travel: ReturnType<typeof vi.spyOn>;
beforeEach(() => {
  world = testWindows({
    bossTiaoZhan: rows,
    getMonsterConfig: (id: number) => ({ id, name: `首领${id}`, group: id === 2 ? '9#3' : '' }),
    item: { 5: [5, '甲'], 6: [6, '乙'] },
    global: { 38401: { value: '88#74' } },
  });
  travel = vi.spyOn(Logic, 'deliverToFindNpc').mockReturnValue(false);
});
afterEach(() => {
  vi.restoreAllMocks();
  world.close();
});

it('counts what each boss still gives, and moves few bosses apart', () => {
  const page = world.open(DragonVillaBoss);
  const [first, second] = page.list_boss.cells;
  const lines = [page.txt_count.text];
  world.tap(second!);
  lines.push(page.txt_count.text);
  gd.boss.updateBossDropCount({ group: 9, count: 1 });
  lines.push(page.txt_count.text);
  expect([second!.x - first!.x - first!.width, lines]).toEqual([100, [0, 3, 2].map(left => `今日首领击杀剩余次数：${left}`)]);
});

it.each([
  ['a beast that has a record', [73], '本服历史最高朱雀力：420'],
  ['a beast without one', [72], '本服历史最高朱雀力：0'],
])('tells the power of %s, unless the page is the plain one', (_, typeList, text) => {
  Object.assign(gd.funcopen, { typeList, valueList: [Long.createLongFromNumber(420)] });
  const opened = [DragonVillaBoss, NewDragonVillaBoss].map(
    (Page, at) => world.open(Page, new UIData(rows[8002]), 5001 + at).txt_count.text,
  );
  expect(opened).toEqual([text, '今日首领击杀剩余次数：0']);
});

it('gives all demon gods one title', () => {
  const titles = ['跨服魔神', '跨服首领'].map(typeName => titleOf({ type: 408, type1: 98, typeName }));
  expect(titles).toEqual([403, 408]);
});

it('tells of the first bosses where the window names none, and closes whether or not the player sets out', () => {
  const page = world.open(DragonVillaWjboss, null, 583);
  const seen = [page.txt_desc.text, page.list_reward.data.items.map(({ itemId, count }) => [itemId, count])];
  world.tap(page.btn_go);
  expect([seen, travel.mock.calls, world.uim.open.length]).toEqual([
    [
      '首领的来历',
      [
        [5, 2],
        [6, 9],
      ],
    ],
    [[70]],
    0,
  ]);
});

it('leads to the place of relics that was chosen', () => {
  const page = world.open(DragonVillaFarm, new UIData(rows[401]));
  world.tap(page.list_area.cells[1]!);
  const rewards = page.list_reward.data.items.map(({ itemId }) => itemId);
  world.tap(page.btn_go);
  expect([rewards, travel.mock.calls]).toEqual([[6], [[72]]]);
});

it('opens a shorter way to the ancient city to who has its title', () => {
  const sent = requests(CrossModel.ins(), 'send1', 'send4');
  gd.kuafu.bossList = [{ sid: 12 }];
  gd.fame.titleDic = {};
  const page = world.open(DragonEmpire);
  world.tap(page.txt_deliver);
  gd.fame.titleDic = { 88: {} } as never;
  world.tap(page.txt_deliver);
  expect([sent, travel.mock.calls]).toEqual([
    [['send1'], ['send4']],
    [[73], [74]],
  ]);
});
