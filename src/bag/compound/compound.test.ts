import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Item } from '../../config/item';
import '../../game/features';
import { fromZone } from '../../control/fromZone';
import { cm, gd } from '../../core/live';
import { UIData } from '../../core/UIData';
import type { CompoundRow } from '../../data/player/prompts';
import { requests } from '../../data/testGame';
import type { DisplayObject } from '../../engine/DisplayObject';
import { Long } from '../../net/Long';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { CompoundModel } from '../../net/modules/CompoundModel';
import { testWindows } from '../../ui/testWindows';
import { BagData, type ItemEntry } from '../BagData';
import { SuperRecyclePop } from '../exchange/SuperRecyclePop';
import { Kind } from '../store/recycle';
import { BagPopCompound } from './BagPopCompound';
import { CloudTraderPanel } from './CloudTraderPanel';
import { NewCompound } from './NewCompound';
import { ResolvePop } from './ResolvePop';

const STONE = 100;
const [SWORD, AXE, BOW, ROD, HIGH] = [201, 202, 203, 204, 205];
const recipe = (id: number, page1: number, page2: number, more: Partial<CompoundRow> = {}): CompoundRow => ({
  id,
  page1,
  page2,
  hero: 1,
  name: '武器',
  itemid1: `${STONE}#1`,
  product: `${id}#1`,
  ...more,
});

let world: ReturnType<typeof testWindows>;
let bag: BagData;
const change = (): void => {
  bag.itemsChanged();
  world.pass(600);
};

beforeEach(() => {
  const pieces = [SWORD, AXE, BOW, ROD, HIGH].map(id => [id, { 0: id, 1: 2, 2: `件${id}`, 23: 1 }]);
  const pages = {
    1: { 1: [recipe(SWORD, 1, 1), recipe(AXE, 1, 1)], 2: [recipe(BOW, 1, 2, { limit: 1, type: 3 }), recipe(ROD, 1, 2)] },
    2: { 1: [recipe(HIGH, 2, 1, { prompt3: 1 })] },
  };
  world = testWindows({
    item: { [STONE]: { 0: STONE, 1: 3, 2: '石' }, ...Object.fromEntries(pieces) },
    compound: pages,
    compound_group: {},
    mohun: {},
    star: {},
  });
  bag = new BagData();
  gd.bag = bag;
  bag.emptyItemGridCount = 9;
});
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});

test('page, branch and recipe stay when the bag changes, although titles repeat', () => {
  const sent = requests(CompoundModel.ins(), 'send3');
  const page = world.open(BagPopCompound, new UIData(null, 0, 0, BOW));
  const make = (): void => {
    change();
    world.tap(page.btn1);
    world.pass(700);
  };
  make();
  bag.compoundCountList = { [BOW]: 1 }; // the first of its branch can't be made again
  make();
  page.hide();
  const other = world.open(BagPopCompound, new UIData(null, 0, 0, HIGH), 5001);
  change();
  world.tap(other.btn1);
  expect(sent.map(([, id]) => id)).toEqual([BOW, ROD, HIGH]);
});

test('with the last recipe its mark goes from the button', () => {
  Object.assign(cm.compound, { 1: {}, 2: { 1: [recipe(HIGH, 2, 1, { limit: 1 })] } });
  vi.spyOn(bag, 'checkCompoundInGroup').mockImplementation(one => !!one);
  const page = world.open(BagPopCompound);
  const marked = vi.spyOn(page, 'updateUIEff');
  change();
  bag.compoundCountList = { [HIGH]: 1 };
  change();
  expect(marked.mock.calls.map(([, effect]) => !!effect)).toEqual([true, false]);
});

test('only the recipe that was made has to wait', () => {
  const page = world.open(BagPopCompound, new UIData(null, 0, 0, SWORD));
  fromZone(31004, 1);
  const waits = [page.btn1.label, page.btn1.enabled];
  world.tap(page.list_detailed.cells[2]!);
  expect([waits, page.btn1.label, page.btn1.enabled]).toEqual([['打造(5)', false], '打造', true]);

  requests(CompoundModel.ins(), 'send3');
  world.pass(700);
  world.tap(page.btn1);
  world.tap(page.list_detailed.cells[1]!); // the answer comes when the player looks at something else
  fromZone(31004, 1);
  expect(page.btn1.label).toBe('打造');
});

test.each([
  ['is reborn too rarely for the product', 1, [300], 0],
  ['only lacks a star of the same rebirth', 2, [], 1],
])('asks before making what can not be worn: who %s', (_what, reinLevel, questions, made) => {
  const sent = requests(CompoundModel.ins(), 'send3');
  Object.assign(cm, { rein: { 25: { reinLevel: 2 } } });
  cm.item[HIGH]![Item.rebirth] = 25;
  Object.assign(gd.player, { reinLevel, reinId: 21 });
  world.tap(world.open(BagPopCompound, new UIData(null, 0, 0, HIGH)).btn1);
  expect([world.questions.map(([, id]) => id), sent.length]).toEqual([questions, made]);
});

test('a change of the bag leaves the pause between two rewards as it is', () => {
  const sent = requests(ActivityModel.ins(), 'send77');
  Object.assign(cm, { huishouQuanFu: { 1: { activityId: 419, showId: `${SWORD}#1`, reward: `${STONE}#1` } } });
  Object.assign(gd.activity, { singleLimitArr: { 1: { recycleCfgId: 1, times: 0, status: 1 } } });
  gd.serv.servertime = 1_700_000_000_000;
  const window = world.open(SuperRecyclePop);
  const claim = (): void => world.tap((window.list.cells[0] as unknown as { btn: DisplayObject }).btn);
  claim();
  change();
  claim();
  expect([sent.length, world.notices.at(-1)]).toEqual([1, ['err', '点击过快，先领取下一个']]);
});

test.each<[what: string, switched: number[], on: number[], chosen: number, groups?: number[]]>([
  ['that has no switch, when one that counts as it is given away', [AXE, BOW], [BOW], 1],
  ['that is switched off itself, whatever counts as it, never', [SWORD, AXE, BOW], [AXE, BOW], 0],
  ['that is switched on itself', [SWORD, AXE, BOW], [SWORD], 1],
  ['that has no switch, by the group of one and the switch of another that count as it', [AXE, BOW], [BOW], 1, [AXE]],
])('the trader takes a piece %s', (_what, switched, on, chosen, groups = switched) => {
  for (const id of [AXE, BOW]) cm.item[id]![Item.base] = SWORD;
  Object.assign(cm, { huishou: { 1: { type: Kind.smelt } } });
  const entry = { lid: Long.createLongFromNumber(1), itemId: SWORD, count: 1, gridIndex: 0 } as ItemEntry;
  const every = Object.fromEntries(switched.map(id => [id, Number(groups.includes(id))]));
  Object.assign(bag, { bagDic: { 1: entry }, reTraderCfg: { 1: new Set(switched) }, canReTrader: every });
  Object.assign(bag, { subReTrader: Object.fromEntries(on.map(id => [id, 1])) });
  expect(world.open(CloudTraderPanel).txt_count.text).toBe(`已选 ${chosen} 件`);
});

test('the furnace keeps what the player put back while loot comes in, until he turns its switch', () => {
  Object.assign(cm, { huishou: { 1: { type: Kind.smelt } } });
  Object.assign(bag, { reTraderCfg: { 1: new Set([SWORD, AXE]) } });
  const give = (on: boolean, item = SWORD): void => {
    Object.assign(bag, { canReTrader: { [item]: Number(on) }, subReTrader: { [item]: 1 } });
    bag.switched();
    world.pass(600);
  };
  const loot = (id: number, itemId: number): void => {
    bag.bagDic[id] = { lid: Long.createLongFromNumber(id), itemId, count: 1, gridIndex: id } as ItemEntry;
    bag.itemsChanged();
    world.pass(600);
  };
  const page = world.open(CloudTraderPanel);
  const chosen = () => page.item_list.data.items.flatMap(({ lid, selected }) => (selected ? Number(lid) : []));
  const seen: number[][] = [];
  give(true);
  for (const [id, item] of [[1, SWORD] as const, [2, SWORD] as const, [3, AXE] as const]) loot(id, item);
  for (const cell of [0, 2]) world.tap(page.item_list.cells[cell]!);
  seen.push(chosen());
  loot(4, SWORD);
  seen.push(chosen());
  for (const on of [false, true]) {
    give(on);
    seen.push(chosen());
  }
  expect(seen).toEqual([[2, 3], [2, 3, 4], [3], [1, 2, 3, 4]]);
});

test('two pages of recipes show what was chosen in each of them, and a used up recipe leaves its tree but not its tab', () => {
  Object.assign(cm.compound, { 202: { 1: [recipe(ROD, 202, 1, { limit: 1 })], 2: [recipe(HIGH, 202, 2)] } });
  const bagPage = world.open(BagPopCompound, new UIData(null, 0, 0, SWORD), 5001);
  const forge = world.open(NewCompound, new UIData(null, 202), 5002);
  expect([bagPage, forge].map(({ txt_name }) => txt_name.text)).toEqual([`件${SWORD}`, `件${ROD}`]);
  fromZone(31008, [{ cfgId: ROD, count: 1 }]);
  expect([forge.list_detailed.data.items.length, forge.btn1.enabled]).toEqual([2, false]);
});

test('a cell that the operator left empty, or 0, asks for nothing and hides nothing', () => {
  const rates = { probability: 4000, probability2: '' as unknown as number };
  Object.assign(cm.compound, { 202: { 1: [recipe(ROD, 202, 1, rates)] } });
  Object.assign(cm, { resolve: { 1: [{ itemid: SWORD, type: 1, condition: 0 }] } });
  expect(world.open(NewCompound, new UIData(null, 202)).txt_con.text).toBe('合成成功率：40%');
  expect(world.open(ResolvePop, new UIData(null), 5001).btn_list.data.length).toBe(1);
});
