import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Capability } from '../core/Capability';
import { GameEventCenter } from '../core/GameEventCenter';
import { emIns, gd } from '../core/live';
import { Vars } from '../core/settings';
import { heard, requests, testGame } from '../data/testGame';
import { clock } from '../engine/clock';
import { Long } from '../net/Long';
import { ActivityModel } from '../net/modules/ActivityModel';
import { RoleModel } from '../net/modules/RoleModel';
import { XuanshangModel } from '../net/modules/XuanshangModel';
import { Logic } from '../util/Logic';
import { RoleControl } from './RoleControl';

const long = (value: number): Long => Long.createLongFromNumber(value);
const ROLE = {
  createTime: 1,
  power: long(500),
  name: '甲&乙',
  level: 30,
  monthCardList: [],
  career: 1,
  sex: 1,
  exp: long(9),
  reinLevel: 12,
  levelPower: 3,
  punishmentNum: 0,
  attr: { attributeType: [1, 36, 5, 11], attributeValue: [long(1000), long(200), long(80), long(1000)] },
  innerPower: 0,
  hp: long(900),
  mp: long(150),
  hudun: long(0),
  titleId: 1,
  fashionId: 2,
  petFashion: 3,
  fashionWingId: 4,
  huanwu: 5,
  fashionFootMark: 6,
  huiji: 7,
  shenBaoLevel: 8,
  showFashion: [{ type: 13, fashionId: 77 }],
  horseState: 1,
  horseType: 2,
  sid: 21,
};

let game: ReturnType<typeof testGame>;
let asked: string[];
const control = new RoleControl();

beforeEach(() => {
  clock.freeze(0);
  game = testGame({
    rein: { 12: { reinLevel: 4 } },
    activitygoals: { 113: [{ goal: 20 }, { goal: 50 }] },
    activebuttons: { 100191: {}, 100196: {} },
    global: { 630008: { value: '600' } },
  });
  asked = [];
  vi.spyOn(globalThis, 'fetch').mockImplementation(async address => {
    asked.push(String(address));
    throw new Error('nobody there');
  });
  vi.spyOn(Logic, 'checkCondition').mockReturnValue(true);
  vi.spyOn(Logic, 'checkOpenLevel').mockReturnValue(false);
  vi.spyOn(Logic, 'hideAllPopup').mockReturnValue(undefined);
  requests(ActivityModel.ins(), 'send165', 'send167');
  requests(XuanshangModel.ins(), 'send15');
});
afterEach(() => {
  Capability.isNewPlayer = false;
  Vars.mergedServerid = 0;
  clock.release();
  vi.restoreAllMocks();
});

it('enters the game with the first base information: full red-dot check, home state, report to the operator', () => {
  const checkAll = vi.fn();
  Object.assign(gd.angler, { checkAllAngler: checkAll });
  control.update(8002, ROLE);
  const { player, serv } = gd;
  expect([player.level, player.oldlevel, player.reinLevel, player.hpMax, player.attIntval, player.zuoqi]).toEqual([
    30, 30, 4, 1000, 500, 77,
  ]);
  expect([player.levjj, player.levjjMin]).toEqual([{ 20: 1, 50: 0 }, 20]);
  expect([serv.enterComp, serv.reconnecting, Vars.mergedServerid]).toEqual([true, false, 21]);
  expect(game.game).toEqual([['changeState', 6]]);
  expect(checkAll).toHaveBeenCalledOnce();
  expect(asked.at(-1)).toContain('rolename=%E7%94%B2%26%E4%B9%99&power=0&level=30&rein=12');
  expect(game.platform.map(([name]) => name)).toContain('apiEnterGame');
});

it('after a reconnection keeps the game state, closes the alert and reports nothing to the operator', () => {
  const events = { centerEventHandler: vi.fn() };
  GameEventCenter.addListener(6, events);
  Object.assign(gd.serv, { reconnecting: true, enterComp: true });
  control.update(8002, ROLE);
  GameEventCenter.removeListener(6, events);
  expect(game.game).toEqual([]);
  expect(events.centerEventHandler).toHaveBeenCalledOnce();
  expect(asked.filter(address => address.includes('loginname'))).toEqual([]);
  expect([gd.serv.reconnecting, Vars.mergedServerid]).toEqual([false, 21]);
  expect(game.platform.map(([name]) => name)).toContain('apiEnterGame');
});

it('enters the game after a reconnection, too, when the line was lost before the base information', () => {
  gd.serv.reconnecting = true;
  control.update(8002, ROLE);
  expect(game.game).toEqual([['changeState', 6]]);
  expect(gd.serv.reconnecting).toBe(false);
});

it('checks no red dots for a role of level 1, and starts the offers of a new player', () => {
  const checkAll = vi.fn();
  const sent = requests(RoleModel.ins(), 'send78');
  Object.assign(gd.angler, { checkAllAngler: checkAll });
  gd.serv.servertime = 1_000_500;
  Capability.isNewPlayer = true;
  control.update(8002, { ...ROLE, level: 1 });
  expect(checkAll).not.toHaveBeenCalled();
  expect(sent).toEqual([
    ['send78', 2, 1600],
    ['send78', 3, 2800],
  ]);
});

it('tells of a new total power once, and lets a level that comes between two maps rise on the next one', () => {
  const told = heard(gd.player);
  control.update(8011, long(5));
  control.update(8011, long(5));
  control.update(8004, { curLevel: 9, levelPower: 1 });
  expect([gd.player.level, told]).toEqual([0, [['totalPower']]]);
  emIns.firstPlayer = {} as never;
  gd.player.onArrival!();
  emIns.firstPlayer = undefined;
  expect(gd.player.level).toBe(9);
});

it('keeps one record of each trial', () => {
  const first = { cfgId: 1, beans: [] };
  const second = { cfgId: 2, beans: [] };
  control.update(309001, [first]);
  control.update(309003, second);
  control.update(309003, { ...first, done: true });
  control.update(309003, null);
  expect(gd.player.trialInfo).toEqual([{ ...first, done: true }, second]);
});
