import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Item } from '../config/item';
import { Capability } from '../core/Capability';
import { itemHandling } from '../core/doors';
import { cm, gd, mStage } from '../core/live';
import { UIData } from '../core/UIData';
import { letTell } from '../data/letTell';
import { apart, boxOf } from '../engine/box';
import { Label } from '../engine/Label';
import { MingWenData, SPECIAL } from '../growth/inscriptions/MingWenData';
import { Long } from '../net/Long';
import { BagModel } from '../net/modules/BagModel';
import { TradeData } from '../shop/trade/TradeData';
import { homePlaces } from '../ui/homePlaces';
import { cellRecord } from '../ui/item/CellRecord';
import { testWindows } from '../ui/testWindows';
import { UIBase } from '../ui/UIBase';
import { UIManager } from '../ui/UIManager';
import { BagData, type ItemEntry } from './BagData';
import { BagItemHandldeDialog } from './BagItemHandldeDialog';
import { BagPop } from './BagPop';
import { BatchItemUseAlert } from './batch/BatchItemUseAlert';
import { BlindBoxDialog } from './boxes/BlindBoxDialog';
import type { GiftBagItemRender } from './boxes/GiftBagItemRender';
import { GiftBagPop } from './boxes/GiftBagPop';
import { NoticeUseItemView } from './notices/NoticeUseItemView';
import { NoticeWearEquipView } from './notices/NoticeWearEquipView';
import type { OfferView } from './notices/OfferView';
import { type BagRecord, RealBagEquipRender } from './RealBagEquipRender';
import { RecyclePop } from './recycle/RecyclePop';
import { RecycleTipsDialog } from './recycle/RecycleTipsDialog';
import { StoragePop } from './StoragePop';
import { notices } from './store/offers';
import { Handling } from './store/sideBags';
import { CaiShenDialog } from './windows/CaiShenDialog';
import { EquipBagPop } from './windows/EquipBagPop';

const PILL = 100;
const BOX = 101;
const SWORDS = [201, 202, 203];
const GOD = 300;
/** A window of the home screen: offers look for free places beside it. */
const HOME_SCREEN = 226;

let world: ReturnType<typeof testWindows>;
let bag: BagData;
let used: unknown[][];
const { wear } = notices;

beforeEach(() => {
  world = testWindows({
    item: {
      [PILL]: { 0: PILL, 1: 3, 2: '丹' },
      [SPECIAL]: { 0: SPECIAL, 1: 3, 2: '铭文' },
      [GOD]: { 0: GOD, 1: 3, 2: '小财神', 21: 275, 22: '1#600#3' },
      [BOX]: { 0: BOX, 1: 3, 2: '匣', 21: 222, 22: `${PILL}#12;${SWORDS[0]}#1` },
      ...Object.fromEntries(SWORDS.map((id, i) => [id, { 0: id, 1: 2, 2: '剑', 23: 1, 39: 10 * (i + 1) }])),
    },
    huishou: { 1: { id: 1, type: 1, group: 1, groupName: '兵' } },
    mohun: {},
    star: {},
    global: { 11401: { value: '30' } },
  });
  bag = new BagData();
  gd.bag = bag;
  used = [];
  vi.spyOn(BagModel.ins(), 'send4').mockImplementation((count, item, _lid, wanted) => void used.push([count, item, wanted]));
  notices.wear = (entry, gain, owner) => new NoticeWearEquipView().open(entry, gain, owner);
});
afterEach(() => {
  for (const notice of bag.wearEquipTipsArr) notice.dispose();
  notices.wear = wear;
  world.close();
  vi.restoreAllMocks();
});

const stack = (itemId: number, count = 1): ItemEntry => {
  const entry = { lid: Long.createLongFromNumber(itemId), itemId, count, gridIndex: 0 } as ItemEntry;
  bag.bagDic[entry.lid.toString()] = entry;
  return entry;
};

test('of several better pieces one is offered; a beginner wears it after three seconds with a line, and the next one comes', () => {
  const worn: number[] = [];
  Object.assign(gd.player, { level: 10, wearEquip: (_who: number, _owner: Long, _slot: number, lid: Long) => worn.push(lid.toNumber()) });
  for (const sword of SWORDS) bag.offerWear(stack(sword), 5);
  const shown = () => bag.wearEquipTipsArr.map(notice => notice.hasTurn);
  world.pass();
  gd.serv.isLost = true;
  for (let second = 0; second < 4; second++) world.pass(1000);
  expect(shown()).toEqual([true, false, false]);
  gd.serv.isLost = false;
  for (let second = 0; second < 3; second++) world.pass(1000);
  expect(worn).toEqual([SWORDS[0]]);
  world.pass(1000);
  expect(shown()).toEqual([true, false]);
});

test('who puts on the best of two swords keeps it on, and what he takes off stays off, whether the bag tells of it first or the body', () => {
  const worn: number[] = [];
  const wearEquip = (_who: number, _owner: Long, _slot: number, lid: Long) => void worn.push(lid.toNumber());
  Object.assign(gd.player, { level: 10, sex: 1, career: 1, wearEquip });
  const [weak, best] = SWORDS.map(id => stack(id)) as [ItemEntry, ItemEntry];
  const come = (entry: ItemEntry): void => bag.checkEquipGet(cm.item[entry.itemId], entry, true, 1);
  const offers = () => bag.wearEquipTipsArr.length;
  const body = (piece: ItemEntry | null): void => gd.player.changeEquip([{ equipIndex: 1, changeEquip: piece && { ...piece, index: 1 } }]);
  come(weak);
  const seen = [offers()];
  body(best);
  for (let second = 0; second < 4; second++) world.pass(1000);
  seen.push(offers());
  body(null);
  come(best);
  seen.push(offers());
  body(best);
  come(best);
  body(null);
  world.pass(4000);
  expect([seen, offers(), worn]).toEqual([[1, 0, 0], 0, []]);
});

test.each<[what: string, row: object, rolled: number, says: [arrow: string | null, isOffered: boolean, isKept: boolean]]>([
  ['that is better', { 39: 25 }, 0, ['c_bg17', true, true]],
  ['that is weaker', { 39: 15 }, 0, [null, false, false]],
  ['that is better by what it has rolled', { 39: 15 }, 10, ['c_bg17', true, true]],
  ['for another career, which recycling is not told of', { 39: 25, 52: 2 }, 0, [null, false, true]],
  ['that another career upgrades with', { 39: 25, 59: 2 }, 0, [null, false, false]],
  ['for the other sex', { 39: 25, 56: 2 }, 0, [null, false, false]],
  ['for a hero', { 39: 25, 63: 2 }, 0, [null, false, true]],
  ['stronger than one of two rings', { 23: 2, 39: 15 }, 0, ['c_bg17', true, true]],
  ['weaker than both bracelets', { 23: 3, 39: 15 }, 0, [null, false, false]],
  ['for a later level', { 39: 25, 24: 99 }, 0, ['c_bg17', false, true]],
  ['of a series that is still closed', { 23: 121, 39: 25 }, 0, [null, false, true]],
  ['for the group of the palace that is in use', { 23: 621, 39: 15 }, 0, [null, false, false]],
  ['that completes a suit', { 39: 15, 64: '7' }, 0, ['c_bg18', false, true]],
])('arrow, offer and recycling agree on a piece %s', (_, row, rolled, says) => {
  const worn = (slot: number, power: number) => ({ itemId: 900 + slot, config: { 0: 900 + slot, 1: 2, 23: slot, 39: power } });
  const slots = [worn(1, 20), worn(2, 20), worn(9, 10), worn(3, 20), worn(10, 20)];
  Object.assign(cm.item, Object.fromEntries(slots.map(({ itemId, config }) => [itemId, config])));
  Object.assign(gd.player, { level: 10, sex: 1, career: 1, equipInfo: Object.fromEntries(slots.map(one => [one.config[23], one])) });
  Object.assign(gd.player, { xgActiveGroup: [1], xgEquipInfo: { 1: { 621: worn(1, 20) } } });
  Object.assign(cm, { equipsuit2: { 7: { subType: '1', num: 1 } } });
  Object.assign(cm.item[SWORDS[0]]!, row);
  const entry = Object.assign(stack(SWORDS[0]!), { jiPinBean: { power: rolled } });
  const cell = new RealBagEquipRender();
  cell.data = { ...entry, config: cm.item[entry.itemId] } as never;
  expect([cell.powerChange.source, !!bag.worthOf(cm.item[entry.itemId]!, entry), bag.testOfKept()(entry)]).toEqual(says);
  cell.dispose();
});

test.each([
  [10, 1],
  [11, 0],
])('automatic recycling that is switched on with %d free cells sends %d request', (emptyItemGridCount, requests) => {
  const recycled = vi.spyOn(BagModel.ins(), 'send7').mockReturnValue(undefined as never);
  cm.huishou[1]!.itemId = SWORDS[0]!;
  Object.assign(gd.player, { attribute: { 1001: 1 }, equipInfo: { 1: { itemId: SWORDS[1], config: cm.item[SWORDS[1]!] } } });
  const { lid } = stack(SWORDS[0]!);
  bag.emptyItemGridCount = emptyItemGridCount;
  bag.updateRecycleLog([{ equipLevelId: 1, state: true, itemIdList: [SWORDS[0]!] }]);
  bag.updateRecycleInfo({ equipLevelId: -1, itemId: 0, state: true });
  expect(recycled.mock.calls).toEqual(Array.from({ length: requests }, () => [[lid], 1]));
});

test('automatic recycling leaves what was just taken off, until a better piece is worn', () => {
  const sent: string[] = [];
  vi.spyOn(BagModel.ins(), 'send7').mockImplementation(lids => void sent.push(...lids!.map(String)));
  const sword = (itemId: number) => ({ itemId, index: 1, lid: new Long(itemId, 0), count: 1, gridIndex: 0 });
  const piece = sword(SWORDS[1]!);
  const wears = (worn: typeof piece | null): void => gd.player.changeEquip([{ equipIndex: 1, changeEquip: worn }]);
  Object.assign(gd.player, { attribute: { 1001: 1 }, career: 1 });
  Object.assign(bag, { autoRecycleBoo: true, canRecycle: { [SWORDS[1]!]: 1 }, subRecycle: { [SWORDS[1]!]: 1 }, maxItemGridCount: 5 });
  wears(piece);
  bag.change({ action: 0, coinList: [], itemList: [piece], removedIdList: [] } as never, false); // the zone tells of the bag first
  wears(null);
  const before = [...sent];
  wears(sword(SWORDS[2]!));
  expect([before, sent]).toEqual([[], [String(SWORDS[1])]]);
});

test('the open bag marks no piece as better any more once a better one is worn', () => {
  gd.mingwen = new MingWenData();
  const [weak, best] = SWORDS.slice(1).map(id => stack(id)) as [ItemEntry, ItemEntry];
  Object.assign(bag, { maxItemGridCount: 40 });
  best.gridIndex = 1;
  Object.assign(gd.player, { sex: 1, career: 1, equipInfo: {} });
  const { list_items } = world.open(BagPop);
  const arrows = () => [weak, best].map(({ gridIndex }) => (list_items.cells[gridIndex] as RealBagEquipRender).powerChange.source);
  const before = arrows();
  gd.player.changeEquip([{ equipIndex: 1, changeEquip: { ...best, index: 1 } }]);
  expect([before, arrows()]).toEqual([
    ['c_bg17', 'c_bg17'],
    [null, null],
  ]);
});

test('an offer to use things names and uses what is held, whatever was used elsewhere or came since', () => {
  cm.item[PILL]![Item.useType] = 2;
  const pills = stack(PILL, 5);
  const notice = new NoticeUseItemView().open({ ...pills }, 2);
  world.pass(1000);
  const told = [notice.txt_title.text];
  for (const count of [3, 4]) {
    pills.count = count;
    bag.itemsChanged();
    told.push(notice.txt_title.text);
  }
  world.tap(notice.btn_sure);
  expect([told, used]).toEqual([['数量：5', '数量：3', '数量：4'], [[4, PILL, 0]]]);
});

test('of two better antiques the second one is offered after the first, for the rank decides', () => {
  const [first, second] = [301, 302].map(id => {
    Object.assign(cm.item, { [id]: { 0: id, 1: 3, 2: '古玩', 4: 5, 8: 1200, 22: id } });
    return { lid: Long.createLongFromNumber(id), itemId: id, count: 1, gridIndex: id } as ItemEntry;
  });
  Object.assign(gd, { antique: { equipInfo: {} } });
  bag.setSpecBag({ group: 1200, maxGridCount: 9, emptyGridCount: 9, list: [] });
  bag.changeSpecBag({ group: 1200, list: [first!, second!], removedIdList: [] } as never);
  bag.wearEquipTipsArr[0]!.dispose();
  world.pass(1000);
  expect(bag.wearEquipTipsArr.map(({ entry, hasTurn }) => [entry.itemId, hasTurn])).toEqual([[302, true]]);
});

test('a blind box that is offered is opened in its dialog, and used once', () => {
  UIManager.bindingrelation[451] = BlindBoxDialog;
  Object.assign(cm.item, { [BOX]: { 0: BOX, 1: 3, 2: '盲盒', 8: 37, 26: '1#451#9' } });
  const notice = new NoticeUseItemView().open(stack(BOX), 1);
  world.pass(1000);
  world.tap(notice.btn_sure);
  world.pass();
  expect([used, notice.parent, world.uim.getUI(451)?.inView]).toEqual([[[1, BOX, 0]], null, true]);

  const next = new NoticeUseItemView().open(stack(BOX), 1);
  world.pass(1000);
  world.tap(next.btn_sure);
  world.pass(1000);
  expect(next.parent).not.toBeNull();
  (world.uim.getUI(451) as BlindBoxDialog).acting = false;
  world.pass(1000);
  expect(next.parent).toBeNull();
});

test('a finger on a locked cell of the warehouse offers to buy cells', () => {
  Object.assign(cm.global, { 135320: { value: `${PILL}|9#5` } });
  Object.assign(bag, { s_maxGridCount: 1, storageList: {} });
  world.tap(world.open(StoragePop).list_items.cells[1]!);
  expect(world.questions.map(([name]) => name)).toEqual(['showAlert']);
});

test('an offer stands in its place from the start, and the next one where the last one stood', () => {
  world.open(class extends UIBase {}, null, HOME_SCREEN);
  for (const sword of SWORDS) bag.offerWear(stack(sword), 5);
  const [first, second] = bag.wearEquipTipsArr as unknown as OfferView[];
  const places = [200, 1000].map(ms => {
    world.pass(ms);
    return [first!.x, first!.y];
  });
  first!.dispose();
  world.pass(1000);
  expect([...places, [second!.x, second!.y]]).toEqual(Array(3).fill(places[0]));
});

test('an offer that finds no room waits unseen from the start, also when the home screen comes back from behind a window', () => {
  const home = world.open(class extends UIBase {}, null, HOME_SCREEN);
  const cover = () =>
    home
      .addChild(new Label())
      .setSize(mStage.stageWidth, mStage.stageHeight)
      .on('tap', () => {});
  let control = cover();
  const notice = new NoticeUseItemView().open(stack(PILL), 1);
  bag.useItemNotices.push(notice);
  const seen: boolean[] = [];
  const look = () => {
    world.pass(300);
    seen.push(notice.visible);
  };
  look();
  bag.someTipsShowOrHinde(false);
  bag.someTipsShowOrHinde(true);
  look();
  control.dispose();
  Capability.onBack = 1;
  homePlaces.check();
  look();
  Capability.onBack = 0;
  homePlaces.check();
  look();
  control = cover();
  homePlaces.check();
  look();
  control.dispose();
  homePlaces.check();
  world.tap(notice.btn_sure); // the finger came for what stood there before
  look();
  expect([seen, notice.disposed]).toEqual([[false, false, false, true, false, true], false]);
});

test('an offer to wear something and one to use something keep their places while one after the other is answered', () => {
  world.open(class extends UIBase {}, null, HOME_SCREEN);
  // Every place lies on something that is read, as on a phone.
  const words = world.stage.addChild(new Label({ text: '自动战斗中' }).setSize(mStage.stageWidth, mStage.stageHeight));
  homePlaces.spare(words);
  const step = (ms: number) => {
    world.pass(ms);
    homePlaces.check();
  };
  for (const sword of SWORDS) bag.offerWear(stack(sword), 5);
  const use = new NoticeUseItemView().open(stack(PILL), 1);
  const [first, second] = bag.wearEquipTipsArr as unknown as OfferView[];
  step(1000);
  const places = [first!, use].map(view => boxOf(view));
  world.tap(first!.btn_sure);
  step(500);
  const late = new NoticeUseItemView().open(stack(BOX), 1); // it came while the finger was still there
  const isClear = apart(boxOf(late), places[0]!);
  step(600);
  const stay = [second!, use].map(view => boxOf(view));
  second!.dispose();
  for (let seconds = 0; seconds < 2; seconds++) step(1000);
  words.dispose();
  expect([isClear, ...stay, boxOf(use)]).toEqual([true, ...places, places[1]]);
});

test('the count of a use follows slider, buttons and bag', () => {
  const window = world.open(BatchItemUseAlert, new UIData({ ...stack(PILL, 250) }));
  const slide = (value: number): string => {
    window.hslider.emit('change', value);
    return window.txt_num.text;
  };
  expect([window.txt_num.text, slide(40), slide(0)]).toEqual(['1', '100', '1']);
  world.tap(window.btn_max);
  expect([window.txt_num.text, window.hslider.value]).toEqual(['250', 100]);
  stack(PILL, 1_234_567);
  bag.itemsChanged();
  world.tap(window.btn_max);
  expect(window.txt_num.text).toBe('1234567');
  stack(PILL, 113);
  bag.itemsChanged();
  expect(slide(100)).toBe('113');
  stack(PILL, 7);
  bag.itemsChanged();
  expect(window.txt_num.text).toBe('1');
  bag.bagDic = {};
  bag.itemsChanged();
  expect([window.txt_num.text, window.btn_sure.enabled]).toEqual(['0', false]);
});

test('of a stack that is stored goes what is left when the player agrees', () => {
  const stored = vi.spyOn(BagModel.ins(), 'send25').mockReturnValue();
  const { lid } = stack(PILL, 9);
  const window = world.open(BagItemHandldeDialog, itemHandling.tell(Handling.store, [PILL, lid, null, 9]));
  stack(PILL, 8);
  world.tap(window.btn_agree);
  expect(stored).toHaveBeenCalledWith(lid, null, 8);
});

test('a window that names no stack lets all of a thing be used, also after the bag has changed', () => {
  bag.itemCount = { [PILL]: 5 };
  const window = world.open(BatchItemUseAlert, new UIData(cellRecord(PILL, 5)));
  bag.itemsChanged();
  world.tap(window.btn_max);
  world.tap(window.btn_sure);
  expect(used).toEqual([[5, PILL, 0]]);
});

test('the boxes are divided among their rewards, and never more than there are', () => {
  const refused: string[] = [];
  world.live({ ncm: { err: (text: string) => refused.push(text) } as never });
  const window = world.open(GiftBagPop, new UIData({ ...stack(BOX, 3), config: { 0: BOX, 22: `${PILL}#12;${SWORDS[0]}#1` } }));
  const [first, second] = window.list_item.cells as readonly GiftBagItemRender[];
  world.tap(first!.btn_max);
  world.tap(second!.btn_add);
  expect([first!.txt_input.text, second!.txt_input.text, refused]).toEqual(['3', '0', ['超过最大数量！']]);
  world.tap(first!.btn_sub);
  world.tap(second!.btn_add);
  world.tap(window.btn_get);
  expect(used).toEqual([
    [2, BOX, PILL],
    [1, BOX, SWORDS[0]],
  ]);
});

test('a book can be chosen whomever it teaches, but none whose skill is at its end', () => {
  const [OTHERS, ENDED] = [401, 402];
  Object.assign(cm, { skills_condition: { 9: { 1: {}, 2: {} }, 8: { 1: {} } } });
  Object.assign(cm.item, { [OTHERS]: { 1: 3, 21: 64, 22: '9', 93: '9#2' }, [ENDED]: { 1: 3, 21: 216, 22: '8' } });
  Object.assign(gd.player, { career: 1 });
  gd.skill.roleSkillObject.skillDic[8] = { skillId: 8, level: 1 } as never;
  const window = world.open(GiftBagPop, new UIData({ ...stack(BOX), config: { 0: BOX, 22: `${OTHERS}#1;${ENDED}#1` } }));
  const cells = window.list_item.cells as readonly GiftBagItemRender[];
  expect(cells.map(({ grp_input }) => grp_input.visible)).toEqual([true, false]);
});

test('visitors follow each other, tell how often they still give, and the last one closes the window', () => {
  const visit = (lid: number, surplusCount: number) => ({ itemId: GOD, itemLid: Long.createLongFromNumber(lid), surplusCount, time: 0 });
  bag.firstUpdate = false;
  bag.getItemUseNumLid([visit(1, 2), visit(2, 3), visit(3, 0)], true);
  const first = { useParam: '1#600#3', lid: Long.createLongFromNumber(1), itemid: GOD, surplusCount: null };
  const window = world.open(CaiShenDialog, new UIData(first), 808);
  const uses = () => window.txt_count.text;
  const seen = [uses()];
  world.tap(window.btn_use);
  bag.getItemUseNumLid([visit(2, 3), visit(1, 0)], true);
  seen.push(uses());
  const closed = window.btn_use.enabled;
  world.tap(window.btn_close);
  seen.push(uses());
  world.tap(window.btn_close);
  expect([seen, closed, used, world.uim.getUI(808)]).toEqual([
    ['今日次数：1/3', '今日次数：3/3', '今日次数：0/3'],
    false,
    [[1, GOD, 0]],
    undefined,
  ]);
});

test('the open bag shows again what a called off trade gives back, and opens the cells that it grew by', () => {
  world.live({ uim: Object.assign(world.uim, { getUI: () => undefined }) });
  gd.mingwen = new MingWenData();
  const trade = new TradeData();
  const end = (): void => trade.setPartner({ uid: Long.Zero, name: '' });
  const sword = stack(SWORDS[0]!);
  Object.assign(bag, { maxItemGridCount: 40 });
  const window = world.open(BagPop);
  const first = () => (window.list_items.data.items[0] as BagRecord).itemId;
  const locked = () => window.list_items.data.items.filter(cell => (cell as BagRecord).bagSuo).length;
  gd.player.uid = new Long(1, 0);
  bag.tradeItemChange({ rid: new Long(1, 0), itemList: [sword] } as never);
  const offered = first();
  end();
  const [back, before] = [first(), locked()];
  bag.changeAddCount({ addGridCount: 8, emptyGridCount: 47, maxGridCount: 48 });
  expect([offered, back, before, locked()]).toEqual([undefined, SWORDS[0], 8, 0]);
});

test('beside the recycling of inscriptions one tap chooses, the next one puts back', () => {
  gd.mingwen = new MingWenData();
  const lid = Long.createLongFromNumber(9);
  bag.MingWenDic = { 9: { lid, mingWenId: SPECIAL, gridIndex: 0, count: 1 } as never };
  bag.MingwenList = Object.values(bag.MingWenDic);
  const window = world.open(BagPop, new UIData(true));
  world.open(class extends UIBase {}, null, 625);
  const chosen = [0, 1].map(() => {
    world.tap(window.list_items.cells[0]!);
    return gd.mingwen.toRecycle().map(({ lid }) => String(lid));
  });
  expect(chosen).toEqual([['9'], []]);
});

test('the inscriptions have one page, also when the player rises beside them', () => {
  gd.mingwen = new MingWenData();
  const window = world.open(BagPop, new UIData(true));
  letTell(gd.player, 'risen');
  world.pass();
  expect(window.scro?.visible).toBe(false);
});

test('the pouch takes the choice away from the recycling beside it', () => {
  stack(PILL);
  Object.assign(bag, { canRecycle: { [PILL]: 1 }, subRecycle: { [PILL]: 1 }, recycleCfg: { 1: new Set([PILL]) } });
  const window = world.open(RecyclePop);
  const before = window.txt_count.text;
  world.open(EquipBagPop, null, 5001);
  expect([before, window.txt_count.text, window.btn_oneKey.enabled]).toEqual(['已选 1 件', '已选 0 件', false]);
});

test('what recycling brings is told up to the first thing that nobody knows', () => {
  Object.assign(cm, { huishou: { 1: { itemId: `${PILL}` } } });
  cm.item[PILL]![Item.recycle] = `${BOX}#2&999#1&${GOD}#3`;
  const window = world.open(RecycleTipsDialog, new UIData(1));
  expect((window.list_items.cells[0] as unknown as { txt_yield: { text: string } }).txt_yield.text).toBe('匣*2');
});
