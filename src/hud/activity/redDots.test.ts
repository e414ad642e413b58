import { afterEach, beforeEach, describe, expect, it, test } from 'vitest';
import type { ActiveButtonRow } from '../../config/rows';
import { GameEvent, GameEventCenter } from '../../core/GameEventCenter';
import { gd } from '../../core/live';
import { testGame } from '../../data/testGame';
import { clock } from '../../engine/clock';
import '../../game/features';
import type { Marked } from './buttonRules';
import { checkAcitvityAngler, checkFulisignHint } from './groupDots';
import { redDots } from './redDots';

const NOW = 1_700_000_000;
const SHUT = 9;
const activity = (id: number, group: number, showType: number, more = {}) => ({ id, group, showType, opens: true, ...more });
/** By group: 2 has goals, 3 a fund, 4 a month card before a shop, 5 the naming of a server, 6 rewards for paying on. */
const activitys = [
  activity(20, 2, 51),
  activity(21, 2, 900, { remind: 1 }),
  activity(22, 2, 900),
  activity(23, 2, 51, { conditions: SHUT }),
  activity(24, 2, 2003, { remind: 1 }),
  activity(30, 3, 137, { conditions: SHUT }),
  activity(40, 4, 35030),
  activity(41, 4, 1),
  activity(50, 50, 18, { param: '0#100#0#500' }),
  activity(51, 50, 51),
  activity(60, 6, 100008),
  activity(70, 7, 35030, { opens: false }),
];

beforeEach(() => {
  clock.freeze();
  testGame(
    {
      conditions: { [SHUT]: { conditionType: 1, conditionParam: 100 } },
      activitys: Object.fromEntries(activitys.map(row => [row.id, row])),
      global: { 370106: { value: '1#0&2#0' } },
      sevenpay: { 1: { 1: [{ group: 1, type: 1, day: 2 }], 2: [{ group: 1, type: 2, day: 3 }] } },
      qiandao: { 3: {} },
      qiandaoLeiji: { 1: { id: 1, day: 2 }, 2: { id: 2, day: 7 } },
      activebuttons: {
        60: { id: 60, data: '402' },
        61: { id: 61, data: '3025' },
        100201: { id: 100201 },
        4: { id: 4, move2: 1, data: '679#70' },
      },
    },
    { activityTimes: { checkActivityState: (row?: { opens?: boolean }) => !!row?.opens } as never },
  );
  Object.assign(gd.serv, { servertime: NOW * 1000, openDay: 12 });
  Object.assign(gd.player, { level: 60 });
  Object.assign(gd.activity, { checkActivityGroupOpen: (group: number) => group !== 8 });
  redDots.rightBtnsHint = false;
});
afterEach(() => clock.release());

/** A button that remembers what was asked of it. */
function button() {
  const marks: [string, boolean][] = [];
  const it = {
    btnMsg: { id: 77 },
    showAnglerVisible: (on: boolean) => void marks.push(['dot', on]),
    showNewVisible: (on: boolean) => void marks.push(['new', on]),
  };
  return { marks, it: it as unknown as Marked & { btnMsg: { id: number } } };
}
const ask = (data: string, more: Partial<ActiveButtonRow> = {}) => {
  const { marks, it } = button();
  return [redDots.specialOper({ id: 77, data, ...more }, it), marks];
};
const flags = (one: object) => () => void Object.assign(gd.angler, one);
const hints = (group: number, ...ids: number[]) => flags({ activity_groups: { [group]: Object.fromEntries(ids.map(id => [id, 1])) } });

describe('the red dot of a button', () => {
  it('follows the flags of its window; a window without a rule leaves it as it is', () => {
    flags({ vipTurnHint: true })();
    expect([ask('402'), ask('3025'), ask('314'), ask('')]).toEqual([
      [true, [['dot', true]]],
      [false, [['dot', false]]],
      [false, []],
      [false, []],
    ]);
  });

  it('is also asked for what gathers in the icon box, and tells the arrow', () => {
    gd.player.iconList = [60, 61, 999].map(iconId => ({ iconId }));
    expect([ask('570')[0], redDots.rightBtnsHint]).toEqual([false, false]);
    flags({ duelHint: true })();
    expect([ask('570')[0], redDots.rightBtnsHint]).toEqual([true, true]);
  });

  it('stands for several groups at the first hub, of which only its own takes the button away', () => {
    hints(2, 20)();
    expect(ask('825#1')[0]).toBe(true);
    hints(4, 20)();
    expect(ask('825#1')[0]).toBe(false);
  });
});

test.each([
  ['on its day', '12#0', 12, true],
  ['a day later', '12#0', 13, false],
  ['a day later, within a day of its time', `12#${NOW - 86_399}`, 13, true],
  ['a day after its time', `12#${NOW - 86_400}`, 13, false],
  ['before its time', `12#${NOW + 1}`, 13, false],
])('a halo is new %s', (_, cell, openDay, isNew) => {
  gd.serv.openDay = openDay;
  expect(ask('3063#70', { new: cell })[1]).toEqual([['dot', true], ...(isNew ? [['new', true]] : [])]);
});

const naming =
  (totalRecharge: number, taken = {}) =>
  () => {
    hints(50, 50, 51)();
    Object.assign(gd.activity, {
      zaraGuanmingInfo: { statue: 1 },
      zaraGuanmingMoneyInfo: { totalRecharge },
      zaraGuanmRewards: taken,
    });
  };
const paid = (day: number, rewardList: number[], bigRewardList: number[]) => () => {
  hints(6, 60)();
  Object.assign(gd.activity, { lianchongData: { 60: { turn: 1 } }, lianchongBean: { 60: { 1: { day, rewardList, bigRewardList } } } });
};

test.each<[string, number, () => void, boolean]>([
  ['a goal was met', 2, hints(2, 20), true],
  ['a goal of an unknown activity was met', 2, hints(2, 99), false],
  ['a goal was met that this player has not', 2, hints(2, 23), false],
  ['an activity reminds', 2, hints(2, 21), true],
  ['an activity never reminds', 2, hints(2, 22), false],
  ['a page answers for itself alone', 2, hints(2, 24), false],
  ['seven days have their own flag', 21, flags({ sevenAngler: 1 }), true],
  ['weapons can be recycled', 1, flags({ activityArmRecycleHint: 1 }), true],
  [
    'a bought fund pays, whatever its condition',
    3,
    () => {
      hints(3, 30)();
      Object.assign(gd.activity, { payTZHasBought: [30], checkPayTZHintByAid: (_id: number, bought: boolean) => bought });
    },
    true,
  ],
  ['a month card was never opened: the shop behind it waits', 4, flags({ checkMonthCardHint2: () => false }), false],
  ['the month card was opened: the shop is asked', 4, () => (gd.activity.isFirstOpenLim = { 40: true }), true],
  ['a month card that has closed asks for nothing', 7, () => undefined, false],
  ['nothing is known of the naming: later pages wait', 50, hints(50, 50, 51), false],
  ['the naming has nothing: later pages are asked', 50, naming(99), true],
  ['rewards for two days of paying wait', 6, paid(2, [], []), true],
  ['they were taken', 6, paid(2, [2], []), false],
  ['the great one of the third day waits', 6, paid(3, [2], []), true],
])('a group has something to do: %s', (_, group, set, answer) => {
  set();
  expect(checkAcitvityAngler(group)).toBe(answer);
});

it('takes the button of a group away that has closed, unless another group asks', () => {
  const told: unknown[] = [];
  const listener = { centerEventHandler: (event: number, data: unknown) => void told.push([event, data]) };
  GameEventCenter.addListener(GameEvent.REMOVE_BUTTON, listener);
  const { marks, it: one } = button();
  const answers = [checkAcitvityAngler(8, one), checkAcitvityAngler(8, one, false), checkAcitvityAngler(8)];
  GameEventCenter.removeListener(GameEvent.REMOVE_BUTTON, listener);
  expect([answers, told, marks]).toEqual([[undefined, false, false], [[GameEvent.REMOVE_BUTTON, 77]], [['dot', false]]]);
});

test.each([
  ['a missed day without a reward', { 4: 1 }, [1], 0, false],
  ['a missed day with one', { 3: 1 }, [1], 0, true],
  ['a day that waits', { 4: 2 }, [1], 0, true],
  ['enough days for the next reward', {}, [1], 7, true],
  ['too few', {}, [1], 6, false],
  ['every reward taken', {}, [1, 2], 99, false],
])('the sign-in: %s', (_, qiandaoInfoDic, getGiftList, qiandaoDay, answer) => {
  Object.assign(gd.fuli, { qiandaoInfoDic, getGiftList, qiandaoDay });
  expect(checkFulisignHint()).toBe(answer);
});
