import { beforeEach, describe, expect, test } from 'vitest';
import { gd } from '../../core/live';
import { requests, testGame } from '../../data/testGame';
import { Long } from '../../net/Long';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { PlayModel } from '../../net/modules/PlayModel';
import '../../game/features';
import { leads } from './CallButton';
import { exits } from './exits';
import { HomeRightActiveType as Kind, type KindName } from './instanceKinds';
import { kindOfMap } from './kindOfMap';
import { rebateStep } from './Savings';

/** Enters a map: its row, the kind of its play, and the own instance with its type. */
const enter = (id: number, row: { cls?: number; mapType?: number } = {}, play?: number, duplicateType?: number) => {
  const config = { id, cls: 0, mapType: 0, ...row };
  const game = testGame({
    map: { [id]: config },
    mapPlay: play ? { [id]: { mapType: play } } : {},
    duplicate: { 1: { mapId: 500, duplicateType } },
    global: { 70701: { value: '11#0&12#0' }, 70702: { value: '21#0#22&23#0#24' }, 70703: { value: '31' } },
    baotucost: { 7: { 3: {} } },
    tipsBox: { 70: {}, 215: {} },
  });
  Object.assign(gd.map, { config, curMapId: id });
  Object.assign(gd.boss, { xingdouData: null, nowGSBossData: null });
  if (duplicateType) gd.arpgInst.cfgId = 1;
  return game;
};
const overlord = () => Object.assign(gd.boss, { xingdouData: {} });
const escort = () => Object.assign(gd.yabiao, { lid: Long.create(0, 1) });
const names = Object.entries(Kind).map(([name, kind]) => [kind, name]);
const nameOf = (kind: number) => names.find(([one]) => one === kind)?.[1] ?? kind;

test.each<[string, Parameters<typeof enter>, KindName, (() => unknown)?]>([
  ['a field', [1], 'none'],
  ['the own instance', [500, {}, undefined, 31], 'kuafuwzzb'],
  ['an instance with another name', [500, {}, undefined, 75], 'unionBoss'],
  ['an instance that is left to its map', [500, { mapType: 62 }, undefined, 22], 'sjzd'],
  ['an instance of a kind that nobody knows', [500, {}, undefined, 9999], 'unionboss'],
  ['another map than that of the own instance', [501, {}, undefined, 31], 'none'],
  ['the valley', [5279], 'ysValley'],
  ['the way of an escort', [5591, { mapType: 62 }], 'ysValley', escort],
  ['the same without one', [5591, { mapType: 62 }], 'sjzd'],
  ['an ascension', [1, { mapType: 76 }], 'dujie'],
  ['an ascension beside a boss', [1, { mapType: 76 }], 'gsboss', () => Object.assign(gd.boss, { nowGSBossData: {} })],
  ['the last invaded map', [316_007], 'HUNSHOURUQIN'],
  ['the map behind it', [316_008], 'none'],
  ['a spirit field with its lord', [1, { cls: 98 }], 'lingJieZhanChang', overlord],
  ['a spirit field without', [1, { cls: 98 }], 'none'],
  ['a play on the map of the valley', [5279, {}, 34], 'sbk'],
  ['a class of maps over a play', [1, { cls: 95 }, 34], 'mo_jie_yi_ji'],
  ['an asura map', [1, { cls: 195 }], 'xiuluo'],
  ['an asura map with something else', [5279, { cls: 195 }], 'ysValley'],
])('%s has its kind', (_, where, kind, set) => {
  enter(...where);
  set?.();
  expect(nameOf(kindOfMap().kind)).toBe(kind);
});

test('a siege between servers is told from the ordinary one', () => {
  enter(1, {}, 75);
  const cross = kindOfMap();
  enter(1025);
  expect([cross, kindOfMap()]).toEqual([
    { kind: Kind.sbk, crossSiege: true },
    { kind: Kind.sbk, crossSiege: false },
  ]);
});

describe('the way out', () => {
  let sent: unknown[][][];
  let questions: unknown[][];
  beforeEach(() => {
    questions = enter(1).questions;
    sent = [requests(DuplicateModel.ins(), 'send3'), requests(PlayModel.ins(), 'send24')];
  });

  test.each<[KindName, boolean, () => unknown, string[], number[]]>([
    ['material', false, () => 0, ['send3'], []],
    ['Ele', false, () => 0, ['send24'], []],
    ['sbk', false, () => 0, ['send3'], []],
    ['sbk', true, () => 0, ['send24'], []],
    ['KFWorldBoss', false, () => 0, ['send3'], []],
    ['KFWorldBoss', false, () => (gd.arpgInst.WorldBossCountInfo = 1), [], [215]],
    ['dugBook', false, () => 0, ['send3'], []],
    ['dugBook', false, () => Object.assign(gd.cangbaotu, { bookItemid: 7, bookDugIndexs: [1, 2] }), [], [70]],
    ['dugBook', false, () => Object.assign(gd.cangbaotu, { bookItemid: 7, bookDugIndexs: [1, 2, 3] }), ['send3'], []],
    ['ysValley', false, () => 0, [], []],
  ])('of %s (between servers: %s) %#', (kind, crossSiege, set, requested, asked) => {
    set();
    exits.get(Kind[kind])?.(crossSiege);
    expect([sent.flat().map(([name]) => name), questions.map(([, id]) => id)]).toEqual([requested, asked]);
  });

  test('is there on 59 kinds', () => {
    expect(exits.size).toBe(59);
  });
});

test.each([
  ['one title', 34, [12], true],
  ['half a pair', 34, [21, 24], false],
  ['a pair', 75, [23, 24], true],
  ['the title of the relic', 34, [31], false],
  ['the title of the relic there', 52, [31], true],
  ['a title of the castle there', 52, [12, 21, 22], false],
  ['every title, somewhere else', 1, [11, 21, 22, 31], false],
])('who calls his side to the castle: %s', (_, mapType, titles, answer) => {
  enter(1);
  gd.fame.titleDic = Object.fromEntries(titles.map(id => [id, {}])) as never;
  expect(leads(mapType)).toBe(answer);
});

test.each([
  [0, { money: 1, next: 100, part: 0 }],
  [150, { money: 5, next: 500, part: 0.3 }],
  [600, { money: 9, next: 500, part: 1 }],
])('the rebate on %i', (total, step) => {
  const steps = { 1: { id: 1, tired: 0, money: 1 }, 2: { id: 2, tired: 100, money: 5 }, 3: { id: 3, tired: 500, money: 9 } };
  expect(rebateStep(total, steps)).toEqual(step);
});
