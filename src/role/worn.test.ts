import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Item } from '../config/item';
import { Capability } from '../core/Capability';
import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import { cm, gd } from '../core/live';
import { title_type } from '../core/title_type';
import { UIData } from '../core/UIData';
import { letTell } from '../data/letTell';
import { heard, requests } from '../data/testGame';
import '../game/features';
import type { List } from '../engine/List';
import { ChatControl } from '../guild/controls';
import { Long } from '../net/Long';
import { ChatModel } from '../net/modules/ChatModel';
import { EquipModel } from '../net/modules/EquipModel';
import { QianghuaModel } from '../net/modules/QianghuaModel';
import { RoleModel } from '../net/modules/RoleModel';
import { TitleModel } from '../net/modules/TitleModel';
import { UIPlayerAnimation } from '../scene/preview/UIPlayerAnimation';
import { DragEventData, DragManager } from '../ui/DragManager';
import { EquipItemRender, OTHERS_WORN, OWN_WORN, type SlotRecord } from '../ui/item/EquipItemRender';
import { ofOther } from '../ui/item/wornPieces';
import { testWindows } from '../ui/testWindows';
import { UIBase } from '../ui/UIBase';
import { UIManager } from '../ui/UIManager';
import { Logic } from '../util/Logic';
import { OtherRolePop } from './OtherRolePop';
import { PlayerFuncView } from './PlayerFuncView';
import type { RolePop_zb } from './RolePop_zb';
import { ShowEquipSuitPanel } from './ShowEquipSuitPanel';
import { RolePop_pmzb } from './series/RolePop_pmzb';
import { RolePop_zhuanShu } from './series/RolePop_zhuanShu';
import { RolePopFashion } from './series/RolePopFashion';
import { RolePopHunZhuan } from './series/RolePopHunZhuan';
import { RolePopShenZhuang } from './series/RolePopShenZhuang';
import { RoleKeYinPop } from './slots/RoleKeYinPop';
import { RoleLunHuiPop } from './slots/RoleLunHuiPop';
import { RoleShenQiPop } from './slots/RoleShenQiPop';
import { RoleXinFaPop } from './slots/RoleXinFaPop';
import type { SlotWindow } from './slots/SlotWindow';
import { slotWindows } from './slots/slotWindows';
import { XingXiuPanel } from './slots/XingXiuPanel';
import { thunderSuits } from './thunderSuits';

const PIECE = 31;
const SUIT_PIECE = 32;
const HELMET = 33;
const tiers = [3, 10].map((num, i) => ({ id: i + 1, group: 1, subType: '1#2#3', num, suit_name: '初世', type_name: '初世' }));
const tables = {
  item: {
    [PIECE]: { 2: '旧物', [Item.bigType]: 2, [Item.step]: 2 },
    [SUIT_PIECE]: { 2: '新物', [Item.bigType]: 2, [Item.step]: 5, [Item.suits]: '7' },
    [HELMET]: { [Item.bigType]: 2, [Item.slot]: 4, [Item.icon]: 'crown' },
  },
  modelInfo: { 91018: { 99: {} }, 92000: { 99: {} } },
  global: { 370007: { value: '甲&&2001&2002&6;乙&9&2011&2012&6;丙&&2021&2022&6' }, 630009: { value: '1#4#5' }, 15202: { value: '1#2' } },
  conditions: { 9: { conditionType: 1, conditionParam: 999 } },
  equipsuit2: { 6: { num: 2, subType: '2001#2002' }, 7: { num: 2, subType: '2021#2022' } },
  mergesuit: Object.fromEntries([...tiers, { ...tiers[0]!, id: 3, group: 2, num: 1, model: '101#201' }].map(row => [row.id, row])),
  star: { 5: { starlv: 2 } },
};

let world: ReturnType<typeof testWindows>;
const showTips = vi.fn();
const lid = (id: number) => Long.createLongFromNumber(id);
const wear = (slot: number, itemId = PIECE, more = {}) => {
  gd.player.equipInfo[slot] = { itemId, index: slot, lid: lid(slot), ...more } as never;
};
const shownIn = (list: List<SlotRecord>) => list.data.items.filter(one => one.config).map(one => one.index);

beforeEach(() => {
  world = testWindows({ ...tables });
  world.live({ tips: { showTips, closeTip() {} } as never });
  Object.assign(gd.arpgInst, { clickType: -1 });
  Object.assign(gd.player, { uid: lid(1), level: 60, sex: 1 });
});
afterEach(() => {
  gd.player.equipInfo = {};
  gd.player.otherPlayer = null;
  showTips.mockReset();
  vi.restoreAllMocks();
  world.close();
});

/** Somebody who wears a piece in each of these slots. */
const lookAt = (...slots: number[]) => {
  const pieces = slots.map(slot => ({ index: slot, subtype: slot, itemId: PIECE }));
  gd.player.otherPlayer = {
    name: '陆听澜',
    sex: 1,
    equipItemBeanList: pieces,
    keYinEquipList: pieces.slice(0, 1),
    shengxiaoList: [],
  } as never;
};

test.each([
  ['a second tap takes an own piece off', 3053, 3030, undefined, ['send3'], []],
  ['another player only lets himself be looked at', 3053, 3031, ofOther(), [], [4, 4]],
  ['own pieces of the six paths only tell about themselves', 626, 606, undefined, [], [2, 2]],
])('two taps in the window of a series: %s', (_what, type, slot, data, requested, modes) => {
  const sent = requests(EquipModel.ins(), 'send3');
  for (const own of [606, 3030]) wear(own);
  lookAt(3031);
  const window = world.open(slotWindows[type as 626] as new () => SlotWindow, data);
  expect(shownIn(window.list_equip)).toEqual([slot]);
  const cell = window.list_equip.cells.find(one => (one.data as SlotRecord).index === slot)!;
  world.tap(cell);
  world.tap(cell);
  world.pass(500);
  expect([sent.map(([name]) => name), showTips.mock.calls.map(([, , mode]) => mode)]).toEqual([requested, modes]);
});

test('on a desktop one click picks a piece of the six paths up, whose icon leaves the cell until it is let go', () => {
  Capability.mobileUI = false;
  wear(606);
  const { list_equip } = world.open(slotWindows[626], null, 626);
  const cell = list_equip.cells[0]! as EquipItemRender;
  const states = [cell, world.stage].map(part => {
    world.tap(part);
    world.pass(350);
    return [DragManager.instance._touchStatus, !!cell.icon.source];
  });
  expect(states).toEqual([
    [true, false],
    [false, true],
  ]);
});

test.each([
  ['a bag item over a cell is worn there', RolePopHunZhuan, 1, 'list_equip', undefined, [91]],
  ['between the cells nothing is worn', RolePopHunZhuan, 1, 'img_stage', undefined, []],
  ['the lists at the sides wear nothing', RolePopHunZhuan, 1, 'equipItems_L', undefined, []],
  ['nor do places that no piece is made for', RolePopShenZhuang, 1, 'equipItems_R', undefined, []],
  ['a worn piece of elsewhere is no bag item', RolePopHunZhuan, 7, 'list_equip', undefined, []],
  ['on the page of another player nothing is worn', RolePopHunZhuan, 1, 'list_equip', ofOther(), []],
] as const)('drops on a page: %s', (_what, Page, from, over, data, slots) => {
  const worn = vi.spyOn(gd.player, 'wearEquip').mockImplementation(() => {});
  lookAt();
  const page = world.open<RolePopHunZhuan | RolePopShenZhuang>(Page, data);
  const part = over === 'img_stage' ? page.img_stage : (page as RolePopHunZhuan)[over as 'list_equip'].cells[0]!;
  const stopP = part.localToGlobal(part.width / 2, part.height / 2);
  GameEventCenter.dispatch(GameEvent.DRAG_END, new DragEventData(page, { type: 2, id: PIECE, lid: lid(5) }, from, stopP));
  expect(worn.mock.calls.map(([, , slot]) => slot)).toEqual(slots);
});

test('on the page of a series the own character carries its shield, and nothing that belongs to the main equipment', () => {
  const drawn = vi.spyOn(UIPlayerAnimation.prototype, 'init2').mockImplementation(() => {});
  Object.assign(gd.player.showFashion, { [title_type.dun]: 7, [title_type.shouhu]: 8 });
  world.open(RolePopHunZhuan);
  const [, , , , , magicBody, shield, , , guardian] = drawn.mock.calls[0]!.slice(10);
  expect([magicBody, shield, guardian]).toEqual([0, 7, undefined]);
  gd.player.showFashion = {};
});

test('of two windows that lie over each other only the one in front takes a drop', () => {
  const worn = vi.spyOn(gd.player, 'wearEquip').mockImplementation(() => {});
  world.open(RolePopHunZhuan, undefined, 5001);
  const front = world.open(slotWindows[7940], undefined, 7940);
  const stopP = front.list_equip.cells[0]!.localToGlobal(20, 20);
  GameEventCenter.dispatch(GameEvent.DRAG_END, new DragEventData(front, { type: 2, id: PIECE, lid: lid(5) }, 1, stopP));
  expect(worn.mock.calls.map(([, , slot]) => slot)).toEqual([408]);
});

test('cells tell what was made of the pieces of another player, not of the own ones', () => {
  const [SWORD, EYE] = [3332, 160];
  cm.zhenyanup = { [EYE]: { 1: { iconChange: 'fire-ring' }, 2: { iconChange: 'whirlwind' } } };
  gd.bag.zhenYanInfo = { [EYE]: 1 };
  gd.player.equipInfo[SWORD] = { fuwenList: [{ place: 1, itemId: 9 }] } as never;
  gd.player.setOtherRaised({ fuwenList: [{ index: SWORD, place: 2, itemId: 9 }], zhenYanList: [{ pos: EYE, level: 2 }] });
  const cell = world.stage.addChild(new EquipItemRender());
  const seen = [OWN_WORN, OTHERS_WORN].map(from => {
    const of = (slot: number) => ({ from, index: slot, itemId: PIECE, config: { [Item.slot]: slot, [Item.useParam]: '2' } });
    cell.data = of(SWORD);
    const holes = [1, 2].filter(place => cell.runeAt(SWORD, place));
    cell.data = of(EYE);
    return [holes, String(cell.icon.source).split(':').at(-1)];
  });
  expect(seen).toEqual([
    [[1], 'fire-ring'],
    [[2], 'whirlwind'],
  ]);
});

test('every tab of the view of another player shows his pieces, and closing forgets him', () => {
  lookAt(1, 91, 569, 491, 454, 801, 5071);
  const treasure = (itemId: number) => ({ index: 453, itemId }) as never;
  gd.player.otherPlayer!.shengxiaoList = [treasure(0), treasure(PIECE)]; // the later one counts
  wear(92);
  const window = world.open(OtherRolePop, new UIData(null, 0, 1), 609);
  const seen = window.radioName.map((_, value) => {
    window.occupation!.choose(window.occupation!.getRadioButtonAt(value)!);
    world.pass();
    const { list_equip, equipItems } = window.page as unknown as Record<string, List<SlotRecord> | undefined>;
    return shownIn((list_equip ?? equipItems ?? { data: { items: [] } }) as List<SlotRecord>);
  });
  expect(seen).toEqual([[], [], [], [453], [491], [801], [91], [569], [5071]]);
  expect(window.txt_name.text).toBe('陆听澜');
  world.uim.hide(609);
  expect(gd.player.otherPlayer).toBeNull();
});

test('who was chosen on the map is looked at by his menu, if he may be', () => {
  const sent = requests(ChatModel.ins(), 'send6');
  const menu = world.open(PlayerFuncView, new UIData({ gameObject: { id: lid(7), name: '陆听澜' } }), 796);
  world.tap(menu.btn_look);
  expect([sent, menu.disposed]).toEqual([[['send6', lid(7)]], true]);
  const control = new ChatControl();
  const name = () => (world.uim.getUI(609) as OtherRolePop | undefined)?.txt_name.text;
  const names = [false, true].map(canLook => {
    control.update(6007, { canLook, name: '陆听澜', sex: 1 });
    world.pass();
    return name();
  });
  expect([names, world.notices]).toEqual([[undefined, '陆听澜'], [['err', '无法查看该玩家信息！']]]);
});

test('the value against demons is only told of the own character', () => {
  gd.player.attribute = { 281: 77 };
  const own = world.open(RolePop_pmzb);
  expect([own.group_strip.visible, own.pm_level.text]).toEqual([true, '77']);
  lookAt();
  expect(world.open(RolePop_pmzb, ofOther(), 5001).group_strip.visible).toBe(false);
});

test('engravings come by tier; those of another player from their own list', () => {
  for (const slot of [471, 479]) wear(slot);
  const window = world.open(RoleKeYinPop);
  expect(shownIn(window.list_equip)).toEqual([471]);
  world.tap(window.page_list!.cells[2]!);
  expect(shownIn(window.list_equip)).toEqual([479]);
});

test('mind arts: closed sets leave no tab, and the weakest piece names the suit', () => {
  wear(2021, SUIT_PIECE);
  const window = world.open(RoleXinFaPop);
  expect(window.list_radio.data.items.map(set => set.title)).toEqual(['甲', '丙']);
  expect(window.grp_eff.filter).toBe('grey');
  window.list_radio.selectedIndex = 1;
  wear(2022, SUIT_PIECE);
  gd.player.wornChanged();
  expect([shownIn(window.list_equip), window.grp_eff.filter]).toEqual([[2021, 2022], null]);
});

test('a whole rebirth suit lends its look: clothes first, then the weapon', () => {
  const sent = requests(TitleModel.ins(), 'send6', 'send8');
  Object.assign(gd.bag, { getStarArmId: (_types?: number[], values?: number[]) => values?.[0] ?? 0 });
  wear(1, PIECE, { extraType: [1], extraValue: [5] });
  const window = world.open(RoleLunHuiPop);
  expect([window.lab_tip.visible, window.img_sel.visible]).toEqual([true, false]);
  world.tap(window.itemList.cells[1]!);
  world.pass();
  expect([window.lab_tip.visible, window.img_sel.visible]).toEqual([false, true]);
  world.tap(window.img_sel);
  Object.assign(gd.player, { fashionId: 101, weaponId: 201 });
  letTell(gd.fame, 'titleWorn');
  expect(window.img_sel.selected).toBe(true);
  world.tap(window.img_sel);
  expect(sent).toEqual([
    ['send6', 101],
    ['send6', 201],
    ['send8', 101],
    ['send8', 201],
  ]);
});

test('thunder suits have the level that all ten parts reach, of those that a suit has', () => {
  Object.assign(cm, { leishensuit: { 1: { 10: { 1: {}, 3: {}, 5: {} } } }, global: { 15202: { value: '1#2#3#4#5#6#7#8#9#10' } } });
  const parts = (levels: number[]) => [{ group: 1, index: levels.map((_, i) => i + 1), ll: levels }];
  const suits = (levels: number[]) => {
    gd.player.otherPlayer = { leiShenList: parts(levels) } as never;
    return thunderSuits().map(({ lv }) => lv);
  };
  expect([suits([5, 5, 5, 5, 5, 5, 5, 5, 5, 4]), suits([5, 5, 5, 5, 5, 5, 5, 5, 5]), suits([])]).toEqual([[3], [], []]);
});

test('the ring of stars turns the shorter way, and no second tap disturbs it', () => {
  const ranks = { 1: { name: '壹', cost: '31#1' }, 2: { name: '贰', cost: '31#1' } };
  Object.assign(cm, {
    starupgrade: { 4: Object.fromEntries([1, 2, 3, 4, 5, 6, 7].map(star => [star, ranks])) },
    starsuit: { 4: { 1: {}, 2: {} } },
    global: { 135613: { value: '3#朱雀&4#玄武' } },
  });
  gd.player.xingXiuData = { 4: { 1: 2, 2: 2, 3: 1, 4: 1, 5: 1, 6: 1, 7: 1 } };
  const byItem = new UIData(null, 1, 4, 6);
  const page = world.open(XingXiuPanel, byItem);
  expect([page.titleList.selectedItem?.title, page.selectPos]).toEqual(['玄武', 6]);
  const star = (number: number) => page.grp_stars.children.find(one => one === (page as unknown as { stars: object[] }).stars[number - 1])!;
  const raised = requests(RoleModel.ins(), 'send63');
  world.tap(star(3)); // four places on, or three back
  for (let i = 0; i < 3; i++) {
    world.tap(page.btn_sj); // the ring still turns
    world.tap(star(6));
    for (let ms = 0; ms < 500; ms += 50) world.pass();
  }
  expect([raised.map(([, , one]) => one), page.selectPos]).toEqual([[3, 3, 3], 3]);
  world.tap(page.btn_all);
  expect(showTips.mock.calls.at(-1)![1]).toMatchObject({ title: '玄武', nextRankCnt: 2 });

  gd.player.initXingXiuData([{ key: 4, maps: [{ key: 3, value: 2 }] }]); // tells of the star that rose alone
  world.tap(page.btn_all);
  expect(showTips.mock.calls.at(-1)![1]).toMatchObject({ nextRankCnt: 3 });

  const dots = () => (page as unknown as { stars: { hint: { visible: boolean } }[] }).stars.map(({ hint }) => hint.visible);
  const before = dots();
  const itemList = [{ itemId: 31, lid: lid(9), count: 1 }];
  gd.bag.setBagInfo({ emptyGridCount: 1, maxGridCount: 2, addGridCount: 0, coinList: [], itemList } as never);
  expect([before.includes(true), dots()]).toEqual([false, [false, false, false, true, true, true, true]]);
  world.uim.hide(5000);
  const next = world.open(XingXiuPanel, byItem);
  expect([next.titleList.selectedIndex, next.selectPos, next.btn_sj.label]).toEqual([0, 1, '激 活']);
});

test.each([
  ['breakers', RolePop_pmzb],
  ['own treasures', RolePop_zhuanShu],
])('a single piece is heard when it is put on or taken off: %s', (_what, Page) => {
  world.open<UIBase>(Page);
  for (const slots of [[1], [5], [77], [1, 5]]) gd.player.wornChanged(slots);
  expect(world.sounds).toEqual([10001, 10002, 10003].map(sound => ['playSound', sound]));
});

test('a window of further pieces ends when the tab of the treasures opens', () => {
  world.open(class extends UIBase {}, null, 7940);
  world.open(RolePopFashion);
  expect(world.uim.getUI(7940)).toBeUndefined();
});

test('the notice of a suit leaves the place free to which the icon flies, and closes after three seconds', () => {
  for (const slot of [1, 4]) wear(slot);
  Logic.isShowEquipSuit(1);
  const notice = world.open(ShowEquipSuitPanel, new UIData(4), 873);
  const slots = () => notice.itemList.data.items.filter(one => one.config).map(one => one.index);
  const before = slots();
  gd.player.wornChanged();
  expect([before, slots()]).toEqual([[1], [1, 4]]);
  const closedAfter = (seconds: number): boolean => {
    for (let ms = 0; ms < 1000 * seconds; ms += 100) world.pass(100);
    return notice.disposed;
  };
  const first = closedAfter(2);
  world.uim.show(873, new UIData(1)); // the next piece flies
  expect([first, closedAfter(2), closedAfter(1.1)]).toEqual([false, false, true]);
});

test('the icon of a new suit piece flies from the bag to its place in the notice', () => {
  const addEquipFly = vi.fn();
  world.live({ homeScreen: { addEquipFly } as never });
  Logic.isShowEquipSuit(1);
  gd.player.equipPoint = { x: 5, y: 6 };
  gd.player.equipFlyToUI(HELMET);
  const { x, y } = (world.uim.getUI(873) as ShowEquipSuitPanel).itemList.localToGlobal();
  expect(addEquipFly.mock.calls).toEqual([[{ x: 5, y: 6, icon: 'crown', endPoint: { x: x + 63 + 30, y } }]]);
});

test('spirit treasures are among the worn pieces, and leave with their list', () => {
  const treasure = (index: number, itemId = PIECE) => ({ index, itemId, uniqueId: lid(itemId && index), fromBean: null });
  const told = heard(gd.lingbao);
  gd.lingbao.putOnEquip([treasure(41), treasure(42)]);
  gd.lingbao.putOnEquip([]);
  expect(gd.player.equipInfo[42]).toBe(gd.lingbao.mineLingbao['1']![42]);
  gd.lingbao.putOnEquip([treasure(42), treasure(43)]);
  gd.lingbao.changeInfo(treasure(42, 0));
  expect([Object.keys(gd.player.equipInfo), told]).toEqual([['43'], [['changed']]]);
});

test('a window with his pieces keeps to them: no entry is an empty cell, and a change of the own ones is none of his', () => {
  lookAt(666, 667);
  gd.player.otherPlayer!.shengxiaoList = [{ index: 666, itemId: PIECE }] as never;
  const window = world.open(slotWindows[612], ofOther(), 612);
  const before = shownIn(window.list_equip);
  gd.player.otherPlayer = null;
  gd.player.wornChanged([8]);
  expect([before, shownIn(window.list_equip)]).toEqual([[666], [666]]);
});

test('windows with further pieces are about whom their button belongs to, and close when somebody else is looked at', () => {
  UIManager.bindingrelation[3044] = slotWindows[3044]!;
  const eyes = () =>
    (world.uim.getUI(3044) as SlotWindow | undefined)?.list_equip.data.items.flatMap(({ itemId, index }) => (itemId ? index : []));
  const press = (view: OtherRolePop): void => {
    world.tap((view.page as RolePop_zb).btn_tj);
    world.pass();
  };
  wear(159);
  world.uim.show(3044);
  world.pass();
  const seen = [eyes()];
  lookAt(160);
  gd.player.otherPlayer!.artifactList = [{ index: 160, itemId: PIECE }] as never;
  const view = world.open(OtherRolePop, null, 609);
  press(view);
  seen.push(eyes());
  world.open(OtherRolePop, null, 609);
  seen.push(eyes());
  expect(seen).toEqual([[159], [160], undefined]);
});

test('the chosen artefact is the one that is raised, whatever else is put on meanwhile', () => {
  const sent = requests(QianghuaModel.ins(), 'send8');
  for (const slot of [701, 703]) wear(slot);
  gd.forge.dealShenQiData([{ index: 703, level: 2 }]);
  const window = world.open(RoleShenQiPop);
  world.tap(window.propList.cells[2]!);
  gd.player.wornChanged([8]);
  world.tap(window.btn_upgrade);
  letTell(gd.forge, 'artifacts');
  world.tap(window.btn_upgrade);
  expect(sent).toEqual([
    ['send8', 703],
    ['send8', 701],
  ]);
});
