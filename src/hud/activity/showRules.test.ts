import { afterEach, beforeEach, describe, expect, it, test } from 'vitest';
import type { ActiveButtonRow } from '../../config/rows';
import { GameEvent, GameEventCenter } from '../../core/GameEventCenter';
import { cm, gd } from '../../core/live';
import { js_gameVars, Vars, zara } from '../../core/settings';
import { testGame } from '../../data/testGame';
import { clock } from '../../engine/clock';
import '../../game/features';
import { checkShow, giftsBoxOpen } from './showRules';

const NOW = 1_700_000_000;
const SHUT = 9;
const tables = () => ({
  conditions: { [SHUT]: { conditionType: 1, conditionParam: 100 } },
  activitys: { 70: { id: 70, group: 3, opens: true }, 71: { id: 71 }, 72: { id: 72, opens: true } },
  activitygoals: {
    70: [
      { id: 70, goal: 5, type: 2 },
      { id: 70, goal: 6, type: 2 },
    ],
    71: [{ id: 71, goal: 5, type: 2 }],
  },
  purchase: { 70: { 1: { id: 701, time: 2 }, 2: { id: 702, time: 9, condition: SHUT } } },
  supervip: { 8: { channel: 8, phone: 1, money1: 1, number1: 2 }, 140: { channel: 140, phone: 1 } },
  global: { 45205: { value: '3#4' } },
  xsGoals: { 3: { condition: SHUT } },
  activebuttons: {
    4: { id: 4, move2: 1 },
    5: { id: 5, move2: 1, showCondition: SHUT },
    6: { id: 6 },
    100201: { id: 100201, data: '3060' },
  } as Record<number, ActiveButtonRow>,
});

const pages = [js_gameVars, zara, Vars] as object[];
let before: object[];
beforeEach(() => {
  before = pages.map(page => ({ ...page }));
  clock.freeze();
  testGame(tables(), { activityTimes: { checkActivityState: (row?: { opens?: boolean }) => !!row?.opens } as never });
  Object.assign(gd.serv, { servertime: NOW * 1000, curZeroTime: NOW * 1000 - 600 * 60_000 });
  Object.assign(gd.player, { level: 60 });
  Vars.platform = '3';
  Vars.$channel = 8;
});
afterEach(() => {
  for (const [at, page] of pages.entries()) {
    for (const key of Object.keys(page)) if (!(key in before[at]!)) delete (page as Record<string, unknown>)[key];
    Object.assign(page, before[at]);
  }
  clock.release();
});

const shows = (row: Partial<ActiveButtonRow>): boolean => checkShow({ id: 7, ...row } as ActiveButtonRow);
const boxed = () => (gd.player.iconList = [{ iconId: 60 }]);
test('the icon box holds all that the zone lists, in its order, also what lies there already', () => {
  testGame(tables(), { homeScreen: { checkShow } as never });
  gd.player.level = 60;
  const box = (...ids: number[]) => {
    gd.player.updateIconBox(ids.map(iconId => ({ iconId })) as never);
    return gd.player.iconList.map(({ iconId }) => iconId);
  };
  expect([box(6), box(6, 5, 4), box(6, 4)]).toEqual([[6], [6, 4], [6, 4]]);
});

const foreign = () => {
  js_gameVars.foreignSH = zara.isIOSbuild = true;
  boxed();
};
const download = (recharge: number, minStart: number, minEnd: number) => () => {
  js_gameVars.wdxz = { recharge, minStart, minEnd };
  gd.recharge.realTatalRecharge = 50;
};
const offer =
  (left: number, isBuy = 0) =>
  () => {
    gd.activity.limitGiftInfo[70] = { time: NOW + left, isBuy, timeOut: [] };
  };
const claimed = (first: number, second: number) => () => {
  Object.assign(gd.activity, {
    getActivityBean: (_activity: number, goal: number) => ({ rewardState: goal === 5 ? first : second }),
  });
};
const bounty =
  (curRewardType: number, xsBtnTime = 0) =>
  () =>
    void Object.assign(gd.xuanShang, { curType: 3, curRewardType, xsBtnTime });

test.each<[string, Partial<ActiveButtonRow>, () => unknown, boolean]>([
  ['a plain row', {}, () => 0, true],
  ['a button in the icon box', { id: 60 }, boxed, false],
  ['the one button of a foreign build, whatever its gates say', { id: 60, showCondition: SHUT }, foreign, true],
  ['any other button of that build', { id: 61 }, foreign, false],
  ['a row whose condition fails', { showCondition: SHUT }, () => 0, false],
  ['a platform that is shut out', { unopen: '2#3' }, () => 0, false],
  ['a platform that is named', { oper: '2#3' }, () => 0, true],
  ['a platform that is not named', { oper: '2#33' }, () => 0, false],
  ['another channel', { channel: '5#18' }, () => 0, false],
  ['a build where an earlier rule decides', { id: 100035 }, () => (js_gameVars.isTT = true), true],
  ['the same without that build', { id: 100035 }, () => 0, false],
  ['the download at its first minute', { id: 1003 }, download(50, 600, 700), true],
  ['the download at its last minute', { id: 1003 }, download(50, 500, 600), false],
  ['the download for one who has paid too little', { id: 1003 }, download(51, 500, 700), false],
  ['the download without an amount', { id: 1003 }, download(0, 500, 700), false],
  ['an id rule before the window rule of a review build', { id: 85, data: '550' }, () => (Vars.banshu = true), true],
  ['a window that sells, in a review build', { data: '550' }, () => (Vars.banshu = true), false],
  ['a gift whose time ends within the second', { data: '679#70' }, offer(0.5), true],
  ['a gift at its end', { data: '679#70' }, offer(0), false],
  ['a gift that was bought', { data: '679#70' }, offer(60, 1), false],
  ['a gift that nobody offers', { data: '679#70' }, () => 0, false],
  ['a gift of an unknown activity', { data: '679#99' }, () => 0, true],
  ['packs that are left', { data: '572#70' }, () => (gd.recharge.PurchaseInfo = { 701: { count: 1 } } as never), true],
  ['no pack for this player', { data: '572#70' }, () => (gd.recharge.PurchaseInfo = { 701: { count: 2 } } as never), false],
  ['goals of which one is open', { data: '783#70' }, claimed(2, 1), true],
  ['goals that were all claimed', { data: '783#70' }, claimed(2, 2), false],
  ['an activity without goals', { data: '783#72' }, () => 0, false],
  ['goals of an activity that has ended', { data: '783#71' }, () => 0, false],
  ['a group with an activity that has ended', { data: '825#3#71' }, () => 0, false],
  ['a group that runs', { data: '825#3#70' }, () => 0, true],
  ['a group of which nothing runs', { data: '825#4' }, () => 0, false],
  ['a bounty whose reward waits', { id: 100031 }, bounty(1), true],
  ['a bounty whose next stage is shut', { id: 100031 }, bounty(2), false],
  ['a bounty whose time is over', { id: 100031 }, bounty(1, NOW), false],
  ['a phone that is bound', { data: '568' }, () => (gd.player.bindMobileState = 1), false],
  ['a channel where only paying counts', { data: '568' }, () => [(Vars.$channel = 140), (gd.player.bindMobileState = 1)], true],
  ['a service without a picture', { data: '821' }, () => 0, false],
])('decides on %s', (_, row, set, answer) => {
  set();
  expect(shows(row)).toBe(answer);
});

it('looks again at each button whose time comes today', () => {
  const told: unknown[] = [];
  const listener = { centerEventHandler: (event: number, data: unknown) => void told.push([event, data]) };
  GameEventCenter.addListener(GameEvent.CHECK_BUTTON, listener);
  for (const [id, seconds] of [
    [21, 7200],
    [22, 3600],
  ] as const) {
    Object.assign(cm.conditions, { [id]: { conditionType: 55, conditionParam: `${NOW + seconds}#${NOW + 9000}` } });
    shows({ id, showCondition: id });
  }
  clock.advance(3_602_000);
  const first = [...told];
  clock.advance(3_600_000);
  GameEventCenter.removeListener(GameEvent.CHECK_BUTTON, listener);
  expect([first, told.length]).toEqual([[[GameEvent.CHECK_BUTTON, 22]], 2]);
});

describe('the gifts box', () => {
  it('gathers the rows that show, and is there while it has any', () => {
    expect([giftsBoxOpen().map(({ id }) => id), shows({ data: '3060' })]).toEqual([[4], true]);
    cm.activebuttons[4]!.showCondition = SHUT;
    expect([giftsBoxOpen(), shows({ data: '3060' })]).toEqual([[], false]);
  });

  it('is empty while its own button is shut', () => {
    cm.activebuttons[100201]!.showCondition = SHUT;
    expect(giftsBoxOpen()).toEqual([]);
  });
});
