import { afterEach, beforeEach, expect, it, test } from 'vitest';
import { KuafuWorldBossResultPop } from '../../boss/crossServer/worldBossWindows';
import { Item } from '../../config/item';
import { ARPGEntityControl } from '../../control/ARPGEntityControl';
import { gd, type Windows } from '../../core/live';
import { UIData } from '../../core/UIData';
import { requests } from '../../data/testGame';
import { MoChaoControl } from '../../pvp/nestWar/controls';
import '../../game/features';
import { Long } from '../../net/Long';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { PlayModel } from '../../net/modules/PlayModel';
import { QunxingModel } from '../../net/modules/QunxingModel';
import { TokusentowerModel } from '../../net/modules/TokusentowerModel';
import { testWindows } from '../../ui/testWindows';
import { UIManager } from '../../ui/UIManager';
import { GodTowerDupResultPop } from '../tower/GodTowerDupResultPop';
import type { FightMoChaoResultPop } from './endings';
import { FightNestResultPop } from './FightNestResultPop';
import { FightResultPop } from './FightResultPop';
import { FightTianTiResultPop } from './FightTianTiResultPop';
import { FightUnionAssistResultPop } from './FightUnionAssistResultPop';
import { runCells } from './rewards';

const COIN = 1;
const TYPE = 5000;
const row = (id: number, quality: number, bigType = 2) => ({
  [Item.id]: id,
  [Item.bigType]: bigType,
  [Item.quality]: quality,
  [Item.step]: 1,
  [Item.name]: `${id}`,
});
const item = Object.fromEntries(
  [row(COIN, 1, 1), ...Array.from({ length: 14 }, (_, at) => row(100 + at, at % 3))].map(one => [one[Item.id], one]),
);
const goods = (count: number) => Array.from({ length: count }, (_, at) => ({ itemId: 100 + at, count: 1 }));

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  const map = { 1: { cls: 80 }, 2: { mapType: 39 }, 3: { cls: 1 } };
  world = testWindows({
    item,
    map,
    duplicate: { 7: { id: 7 }, 1: { id: 1, showRewards: '101#1' }, 2: { id: 2, showRewards: '102#1' }, 3: { id: 3 } },
    TowerDx: { 1: { 1: { id: 1, duplicate: 1 }, 2: { id: 2, duplicate: 2 }, 3: { id: 3, duplicate: 3 } } },
    ladderrank: { 1: { name: '青铜' } },
    kfladderrank: { 1: { name: '跨服' } },
  });
});
afterEach(() => world.close());

const isOpen = (): boolean => !!world.uim.getUI(TYPE);

test.each([
  ['an instance', 1, 0, ['send3']],
  ['a map play', 2, 0, ['send24']],
  ['a field', 3, 0, []],
  ['an instance that the player has left already', 3, 97, ['send3']],
])('closing the rewards of %s leaves it', (_what, mapId, cls, sent) => {
  const left = [requests(DuplicateModel.ins(), 'send3'), requests(PlayModel.ins(), 'send24')];
  gd.map.curMapId = mapId;
  const window = world.open(FightResultPop, new UIData({ itemBean: goods(2) }, cls));
  world.tap(window.btn_go);
  expect([left.flat(2), isOpen()]).toEqual([sent, false]);
});

it('leaves an instance also when a key closes its result before that is filled', () => {
  const left = requests(DuplicateModel.ins(), 'send3');
  UIManager.bindingrelation[TYPE] = FightResultPop;
  world.uim.show(TYPE, new UIData({ itemBean: goods(2) }, 97));
  world.uim.touchBackClose();
  expect(left).toEqual([['send3']]);
});

it('shows what the zone tells that a trial has paid', () => {
  new ARPGEntityControl().update(71053, { duplicateId: 7, success: true, itemBean: goods(3), dropType: 0 });
  world.pass();
  const window = world.uim.getUI(730) as FightResultPop;
  expect(window.itemList1.data.items).toHaveLength(3);
});

it('adds money up and shows the best of what a run gave', () => {
  const money = { itemId: COIN, count: 5 };
  const cells = runCells([money, ...goods(4), money] as never, 12).map(({ itemId, count }) => [itemId, count]);
  expect(cells).toEqual([
    [COIN, 10],
    [102, 1],
    [101, 1],
    [103, 1],
    [100, 1],
  ]);
  const shown = (count: number) =>
    world.open(FightNestResultPop, new UIData({ success: true, itemBean: goods(count) }, 1, 1)).itemContainer.data;
  expect(shown(7)).toHaveLength(7);
  world.uim.hide(TYPE);
  expect(shown(14)).toHaveLength(12);
});

it('goes on to the next floor by itself, once', () => {
  const asked = requests(QunxingModel.ins(), 'send3');
  const window = world.open(FightNestResultPop, new UIData({ success: true, itemBean: goods(1) }, 1, 2));
  world.pass(1000);
  expect([window.btn_next.label, asked.length]).toEqual(['下一层4s', 0]);
  world.pass(4000);
  expect([asked.length, isOpen()]).toEqual([1, false]);
  const next = world.open(FightNestResultPop, new UIData({ success: true, itemBean: goods(1) }, 1, 2));
  world.tap(next.btn_next);
  world.pass(6000);
  expect(asked).toHaveLength(2);
});

test.each([
  ['the next floor', FightNestResultPop, (id: number) => new UIData({ success: true, itemBean: [{ itemId: id, count: 1 }] }, 1, 2)],
  ['the next level of the tower', GodTowerDupResultPop, (id: number) => new UIData({ level: id - 100, success: true, isQuick: false })],
])('a second result shows its own rewards, and counts anew: %s', (_, Pop, record) => {
  const asked = [requests(QunxingModel.ins(), 'send3'), requests(TokusentowerModel.ins(), 'send5')];
  world.open<FightNestResultPop | GodTowerDupResultPop>(Pop, record(101));
  world.pass(4000);
  const { itemContainer } = world.open<FightNestResultPop | GodTowerDupResultPop>(Pop, record(102));
  world.pass(4000);
  expect([itemContainer.data.items.map(({ itemId }) => itemId), asked.flat(), isOpen()]).toEqual([[102], [], true]);
  world.pass(3000);
  expect([asked.flat().length, isOpen()]).toEqual([1, false]);
});

it('an empty run closes by itself; a lost one stays', () => {
  for (const success of [true, false]) {
    const window = world.open(FightNestResultPop, new UIData({ success, itemBean: [] }, 1, 1));
    expect([window.grp.visible, window.btn_next.visible]).toEqual([false, false]);
    world.pass(5100);
    expect(isOpen()).toBe(!success);
  }
});

it('counts down over the reward of a helper', () => {
  const { txt_time } = world.open(FightUnionAssistResultPop, new UIData({ itemBean: goods(1) }));
  const told = [txt_time.text];
  for (let second = 1; second <= 4; second++) {
    world.pass(1000);
    told.push(txt_time.text);
  }
  expect([told, isOpen()]).toEqual([['(3)', '(3)', '(2)', '(1)', '(0)'], false]);
});

it('begins anew with the reward of a second help', () => {
  const help = () => world.open(FightUnionAssistResultPop, new UIData({ itemBean: goods(1) }));
  help();
  world.pass(2000);
  const { txt_time } = help();
  expect(txt_time.text).toBe('(3)');
  for (let second = 0; second < 3; second++) world.pass(1000);
  expect([txt_time.text, isOpen()]).toEqual(['(1)', true]);
  world.pass(1000);
  expect(isOpen()).toBe(false);
});

test.each([
  [0, '很遗憾'],
  [1, '恭喜您'],
  [null, '恭喜您'],
])('a raid on a nest that ends with %s', (outcome, words) => {
  new MoChaoControl().update(327010, outcome);
  world.pass();
  expect((world.uim.getUI(483) as FightMoChaoResultPop).txt_desc.text).toContain(words);
});

test.each([
  [false, '当前段位：青铜', 590, 0],
  [true, '当前段位：跨服', 583, 1000],
])('the ladder leads on to its hub (between servers: %s)', (isCross, tier, hub, wait) => {
  requests(DuplicateModel.ins(), 'send3');
  gd.tianti.isKFTianti = isCross;
  const record = { result: true, rankStage: 1, star: 2, continuousWinCount: 0, rewardList: [] };
  const window = world.open(FightTianTiResultPop, new UIData(record));
  expect([window.txt_dw.text, window.txt_ls.text]).toEqual([tier, '']);
  const opened: number[] = [];
  const own: Windows = world.uim;
  const show = (type: number) => void opened.push(type);
  world.live({ uim: { getUI: () => undefined, hide: (type: number) => own.hide(type), show, showWayBack: show } as never });
  world.tap(window.btn_go);
  world.pass(wait);
  expect(opened).toEqual([hub]);
});

test.each([
  ['the ladder', FightTianTiResultPop, { result: true, rankStage: 1, star: 2, continuousWinCount: 0, rewardList: [] }],
  ['the boss of all servers', KuafuWorldBossResultPop, { itemBean: [], hurt: Long.Zero }],
])('a key that closes the result of %s leaves the fight, as its button does', (_, Pop, record) => {
  const sent = requests(DuplicateModel.ins(), 'send3');
  world.open<FightTianTiResultPop | KuafuWorldBossResultPop>(Pop, new UIData(record)).closeUI();
  expect([sent, isOpen()]).toEqual([[['send3']], false]);
});
