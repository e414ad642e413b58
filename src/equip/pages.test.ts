import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../core/live';
import { UIData } from '../core/UIData';
import { EquipGridData } from '../data/EquipGridData';
import { Long } from '../net/Long';
import { AwakeModel } from '../net/modules/AwakeModel';
import { EquipModel } from '../net/modules/EquipModel';
import { testWindows } from '../ui/testWindows';
import '../ui/hints/hintWorld';
import { RolePop_awake } from './awaken/RolePop_awake';
import { ShenZhuPanel } from './casting/ShenZhuPanel';
import { levelTrack, NiepanPanel } from './forge/NiepanPanel';
import { ZhuLingPanel } from './ring/ZhuLingPanel';

const [HOLDS, FAILS] = [1, 2];
const STONE = 7;
const PILL = 113;
const cost = `${STONE}#1`;
const step = (condition: number) => ({ condition, itemid: cost, attribute: '1#5' });
const open = { condition: HOLDS, showType: 6, showTypeName: '兵甲' };
const tables = {
  conditions: { [HOLDS]: { conditionType: 1, conditionParam: 0 }, [FAILS]: { conditionType: 1, conditionParam: 999, txt: '还早' } },
  item: {
    [STONE]: {},
    [PILL]: { 2: '丹' },
    14: { 2: '冠', 23: 4 },
    15: { 2: '甲', 23: 5 },
    16: { 2: '靴', 23: 6 },
    531: { 23: 531 },
    532: { 23: 532 },
  },
  niepanopen: { 4: open, 5: open, 6: { ...open, condition: FAILS } },
  niepan: { 4: { 1: step(HOLDS) }, 5: { 1: step(FAILS) }, 6: {} },
  attribute_score: { 1: { description: '生命', type: 1, sort: 1, display: 1 } },
  awakeStrong: { 1: { cost, attribute: '1#1' }, 2: { cost, attribute: '1#2' } },
  itemdanyao: { [PILL]: { num: 3, attribute: '1#10' } },
  equipshenzhu: { 1: { 15: { cost } }, 2: { 15: { cost } } },
  ringlv: { 431: { 1: { type: 431, rank: 1, cost, condition: FAILS, attribute: '1#5' } } },
};

let game: ReturnType<typeof testWindows>;
const wear = (slot: number, itemId: number) => {
  const lid = new Long(slot, 0);
  gd.player.equipInfo[slot] = Object.assign(new EquipGridData(), { index: slot, itemId, lid, config: tables.item[itemId as 14] });
};
const sent: unknown[] = [];
beforeEach(() => {
  game = testWindows(tables);
  Object.assign(gd.bag, { getCount: () => 9, getMohunId: () => 0, attrItemList: { [PILL]: 1 } });
  sent.length = 0;
  for (const [slot, itemId] of [
    [4, 14],
    [5, 15],
    [6, 16],
  ] as const)
    wear(slot, itemId);
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

it('puts clothes first in nirvana, begins with what can rise, and says what closes a level', () => {
  const page = game.open(NiepanPanel);
  expect(page.lists.data.items.map(piece => (piece as EquipGridData).index)).toEqual([5, 4, 6]);
  expect([page.lists.selectedIndex, page.txt_chance.text]).toEqual([1, '']);
  game.tap(page.lists.cells[0]!);
  expect(page.txt_chance.text).not.toBe('');
  game.tap(page.lists.cells[2]!);
  expect([page.upBtn.visible, page.txt_no0.text]).toEqual([false, '当前已提升至最大等级']);
});

it.each([
  [0, 1, 0],
  [9, 1, 9],
  [10, 10, 1],
  [18, 10, 9],
])('tracks nirvana level %i from %i on', (level, first, reached) => {
  const track = levelTrack(level);
  expect([track[0]!.level, track.filter(mark => mark.isReached).length]).toEqual([first, reached]);
});

it('awakens the lowest piece that can rise and asks for one that is worn', () => {
  vi.spyOn(AwakeModel.ins(), 'send4').mockImplementation(slot => void sent.push(slot));
  wear(531, 531);
  wear(532, 532);
  gd.awake.awakeLevels = { 531: 1 };
  const page = game.open(RolePop_awake, new UIData(PILL));
  expect([page.selectSubType, page.up_lab_max.text]).toEqual([532, '累计上限 1/3']);
  game.tap(page.btn_up);
  game.tap(page.btn_close);
  game.tap(page.list_slots.cells[4]!);
  game.tap(page.btn_up);
  expect([sent, game.notices.at(-1)]).toEqual([[532], ['err', '暂未穿戴装备']]);
});

it('lists a piece under the stage that it takes next', () => {
  const page = game.open(ShenZhuPanel);
  const slots = () => page.lists.data.items.map(casting => (casting as { pos: number }).pos);
  expect(slots()).toEqual([4, 5, 6]);
  expect(page.list_titles.data.length).toBe(2);
  gd.player.setShenZhuInfo([{ lid: new Long(5, 0), type: 1 }]);
  game.pass();
  expect(slots()).toEqual([4, 6]);
  game.tap(page.list_titles.cells[1]!);
  expect([slots(), page.upBtn.visible, page.upBtn.enabled]).toEqual([[5], true, true]);
});

it('tells what closes the infusion instead of asking for it', () => {
  vi.spyOn(EquipModel.ins(), 'send44').mockImplementation(type => void sent.push(type));
  const page = game.open(ZhuLingPanel);
  game.tap(page.btn_up);
  expect([sent, game.notices.length, page.txt_attr1.text.split(' ')[0]]).toEqual([[], 1, '暂无属性']);
});

it('keeps the chosen piece when another slot changes', () => {
  vi.spyOn(EquipModel.ins(), 'send101').mockImplementation((slot: unknown) => void sent.push(slot));
  Object.assign(tables.equipshenzhu[1], { 14: { cost }, 16: { cost } });
  const page = game.open(ShenZhuPanel);
  game.tap(page.lists.cells[2]!);
  gd.player.changeEquip([{ equipIndex: 8, changeEquip: { itemId: 14, lid: new Long(88, 0), index: 8 } }] as never);
  game.pass();
  game.tap(page.upBtn);
  expect(sent).toEqual([6]);
});
