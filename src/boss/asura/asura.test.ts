import { afterEach, beforeEach, expect, it } from 'vitest';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import { clock } from '../../engine/clock';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import '../../map';
import '../../ui';
import { testWindows } from '../../ui/testWindows';
import '../../game/features';
import { asuraFloors, needOf } from './floors';
import { asuraLevels, faceOf, PASS } from './levels';
import { XiuLuoBossPanel } from './XiuLuoBossPanel';
import { XiuLuoBossRewardPanel } from './XiuLuoBossRewardPanel';

const HOLDS = 1;
const Needs = { blood: 2, steps: 3, bars: 4, both: 5 } as const;
const PACKS = 900_518;
const MINUTE = 60_000;
const floor = (param: number, condition: unknown, text?: string) => ({ id: param, groupId: 47, param, monsterId: param, condition, text });

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({
    conditions: {
      [HOLDS]: { conditionType: 1, conditionParam: 0 },
      [Needs.blood]: { conditionType: 245, conditionParam: '14#7#99' },
      [Needs.steps]: { conditionType: 317, conditionParam: '20' },
      [Needs.bars]: { conditionType: 67, conditionParam: 1, txt: '尚有封印' },
      [Needs.both]: { conditionType: 1, conditionParam: `${Needs.blood}#${Needs.steps}` },
    },
    fashenlv: { 14: { 7: { group: 3 } } },
    getMonsterConfig: (id: number) => ({ id, name: `首领${id}` }),
    xingdou: { 1: floor(1, HOLDS), 2: floor(2, HOLDS), 3: floor(3, Needs.blood), 4: floor(4, Needs.blood) },
    purchase: { [PACKS]: { 9: { id: 9, time: 2 } } },
    activitys: { [PASS]: { id: PASS, group: 7, param: '21' } },
    recharge: { 21: { id: 21, rmb: 68 } },
    milin: Object.fromEntries([1, 2, 3].map(id => [id, { id, activityid: PASS, goal: id }])),
    goals: Object.fromEntries([1, 2, 3].map(id => [id, { id, count: 10 * id, goInfo: `目标${id}` }])),
  });
  gd.fashen.typeList = { 14: 7 };
});
afterEach(() => world.close());

it('tells only of the next closed floor what it asks for', () => {
  gd.fashen.typeList = {};
  expect(asuraFloors().map(({ open, isNext }) => [open, isNext])).toEqual([
    [true, false],
    [true, false],
    [false, true],
    [false, false],
  ]);
});

it.each([
  ['the hour while it lies ahead', 1000, `${Needs.both}`, `${HOLDS}#1200`, ['20:00开启']],
  ['its needs once the hour has passed', 1201, `${Needs.both}`, `${HOLDS}#1200`, ['修罗血脉：3阶', '魔装总阶数：20阶']],
  ['each of its needs', 0, `${Needs.blood}&${Needs.steps}`, undefined, ['修罗血脉：3阶', '魔装总阶数：20阶']],
  ['only what bars it', 0, `${Needs.steps}&${Needs.bars}`, undefined, ['尚有封印']],
])('says of a closed floor %s', (_, minutes, condition, text, lines) => {
  Object.assign(gd.serv, { curZeroTime: 0, servertime: minutes * MINUTE - clock.now });
  const words = needOf(floor(3, condition, text) as never).replace(/<[^>]*>/g, '');
  expect(words.split('\n')).toEqual(lines);
});

it.each([
  ['a goal that is not reached', false, 1, 1, true, { status: 0, side: '条件不足' }],
  ['a free reward', true, 1, 0, false, { status: 1 }],
  ['a free reward that was taken, without the pass', true, 2, 1, false, { status: 0, side: '激活后可领取' }],
  ['a paid reward', true, 2, 1, true, { status: 1 }],
  ['a level without anything left', true, 2, 2, true, { status: 2 }],
])('offers what fits %s', (_, isReached, freeRewardState, payRewardState, hasPass, face) => {
  expect(faceOf({ freeRewardState, payRewardState }, isReached, hasPass)).toMatchObject(face);
});

it('shows the levels that are known at once, the emptied ones last, and claims both sides with the pass', () => {
  const sent = requests(ActivityModel.ins(), 'send3', 'send293');
  gd.activity.buyKaoshangDic = { [PASS]: true };
  gd.activity.KaoshangdDic = {
    [PASS]: {
      1: { freeRewardState: 2, payRewardState: 2, process: 25 },
      2: { freeRewardState: 2, payRewardState: 1, process: 25 },
      3: { freeRewardState: 0, payRewardState: 0, process: 25 },
    },
  };
  const window = world.open(XiuLuoBossRewardPanel);
  const before = window.list_item.data.length;
  asuraLevels()[0]!.tap!();
  expect([before, asuraLevels().map(({ text, progress }) => [text, progress]), window.btn_active.visible, sent]).toEqual([
    3,
    [
      ['目标2', [20, 20]],
      ['目标3', [25, 30]],
      ['目标1', [10, 10]],
    ],
    false,
    [
      ['send3', 7],
      ['send293', 2, 1],
      ['send293', 2, 0],
    ],
  ]);
});

it('offers its packs until they are sold out, and rewards until all are taken', () => {
  requests(WorldGardenModel.ins(), 'send10');
  gd.activity.checkIsOpenActivity = () => true;
  gd.recharge.PurchaseInfo = {};
  gd.activity.KaoshangdDic = { [PASS]: { 1: { freeRewardState: 2, payRewardState: 1 } } };
  const page = world.open(XiuLuoBossPanel);
  const buttons = () => [page.btn_act.visible, page.btn_bossReward.visible, page.btn_bossReward.x];
  const seen = [buttons()];
  gd.recharge.updataPurchaseInfo([{ cfgId: 9, count: 2, hasDrawCount: 0 }]);
  seen.push(buttons());
  gd.activity.KaoshangdDic[PASS]![1]!.payRewardState = 2;
  gd.angler.redraw();
  seen.push(buttons());
  expect([page.list_Btn.selectedIndex, seen]).toEqual([
    3,
    [
      [true, true, 243],
      [false, true, 160],
      [false, false, 160],
    ],
  ]);
});
