import { afterEach, describe, expect, it, test } from 'vitest';
import type { ActiveButtonRow } from '../../config/rows';
import { fromZone } from '../../control/fromZone';
import { Capability } from '../../core/Capability';
import { timedGifts } from '../../core/doors';
import { featured } from '../../core/features';
import { GameEvent, GameEventCenter } from '../../core/GameEventCenter';
import { gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import type { UIData } from '../../core/UIData';
import { letTell } from '../../data/letTell';
import { requests } from '../../data/testGame';
import '../../game/features';
import { Rect } from '../../engine/Shape';
import { Long } from '../../net/Long';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { AssistModel } from '../../net/modules/AssistModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { homePlaces } from '../../ui/homePlaces';
import { hasDot, testWindows } from '../../ui/testWindows';
import { UIBase } from '../../ui/UIBase';
import { ActiveButton } from '../activity/ActiveButton';
import { MobileNewTaskAlert } from '../task/MobileNewTaskAlert';
import { H5RightActiveCtrl } from './H5RightActiveCtrl';

const NOW = 1_700_000_000;
const SHUT = 9;
const gate = { 0: { openCondition: SHUT, openCondition1: SHUT } };
const maps: Record<number, object> = {
  1: { symbol: 1 },
  2: { symbol: 1 },
  4: { param2: '60#10' },
  5: { duplicate: 1 },
  9: { cls: 17 },
  10: { cls: 102 },
  11: { cls: 55 },
};

let world: ReturnType<typeof testWindows>;
/** What the pages of instances got when they opened, by name, in place of the real ones. */
let opened: [string, unknown, unknown][];
const pages = featured('pages') as Record<string, unknown>;
const real = { ...pages };
const bring = (...names: string[]) => {
  for (const name of names)
    pages[name] = class extends UIBase {
      override show(data?: UIData): void {
        opened.push([name, data?.data, data?.args[0]]);
      }
    };
};

const start = (buttons: Partial<ActiveButtonRow>[] = [], more = {}, known: () => unknown = () => undefined) => {
  opened = [];
  world = testWindows({
    conditions: { [SHUT]: { conditionType: 1, conditionParam: 100 } },
    map: Object.fromEntries(Object.entries(maps).map(([id, row]) => [id, { id: Number(id), cls: 0, ...row }])),
    mapPlay: { 6: { mapType: 34 }, 7: { mapType: 37 }, 11: { mapType: 8 } },
    duplicate: { 67: { mapId: 8, duplicateType: 67, totalTime: 1800 } },
    activebuttons: Object.fromEntries(buttons.map(row => [row.id, { icon: row.id, group: 1, ...row }])),
    ...more,
  });
  world.live({
    activityTimes: { checkActivityState: () => true, checkActivityLastTime: () => undefined } as never,
    emIns: { getAllPlayer: () => ({}), getAllMonster: () => ({}) } as never,
  });
  Object.assign(gd.serv, { servertime: NOW * 1000 });
  Object.assign(gd.player, { level: 101, career: 1 });
  enter(1);
  known();
  return world.open(H5RightActiveCtrl, null, 226);
};
const enter = (id: number, row = maps[id]) => {
  Object.assign(gd.map, { curMapId: id, config: { id, cls: 0, ...row } });
  gd.arpgInst.entered();
};
afterEach(() => {
  js_gameVars.WXGS = undefined;
  world.close();
  for (const name of Object.keys(pages)) delete pages[name];
  Object.assign(pages, real);
});

it('takes the text about the buff of a map away with the key that opens it', () => {
  const panel = start();
  enter(11);
  world.tap(panel.btn_buff);
  const there = panel.buffGro.visible;
  enter(1);
  expect([there, panel.buffGro.visible]).toEqual([true, false]);
});

describe('the pages', () => {
  const shown = ({ taskGroup, teamGroup, grp_1, activeGroup }: H5RightActiveCtrl) =>
    Object.entries({ taskGroup, teamGroup, grp_1, activeGroup })
      .filter(([, { visible }]) => visible)
      .map(([name]) => name);
  /** Taps the switch so often, and tells what was on show after each tap. */
  const round = (panel: H5RightActiveCtrl, taps: number) =>
    Array.from({ length: taps }, () => {
      world.tap(panel.btn_toggle);
      return shown(panel).join();
    });

  it('are switched in turn: two groups in the field, three in an instance', () => {
    bring('H5HomeSbkCtrl');
    const panel = start();
    expect(round(panel, 2)).toEqual(['grp_1', 'taskGroup']);
    enter(6);
    expect([shown(panel), opened]).toEqual([['activeGroup'], [['H5HomeSbkCtrl', null, true]]]);
    expect(round(panel, 3)).toEqual(['taskGroup', 'grp_1', 'activeGroup']);
  });

  it('keep the second tab when the group changes', () => {
    const panel = start();
    world.tap(panel.btn_1);
    expect([shown(panel), round(panel, 1), panel.btn_3.selected]).toEqual([['teamGroup'], ['grp_1'], true]);
  });

  it('stay as the player chose them from field to field, but not elsewhere', () => {
    const panel = start();
    world.tap(panel.btn_toggle);
    enter(2);
    const field = [shown(panel).join(), ...round(panel, 2)];
    enter(5);
    expect([field, shown(panel)]).toEqual([['grp_1', 'taskGroup', 'grp_1'], ['taskGroup']]);
  });

  it('end on the targets while these are locked', () => {
    const panel = start();
    world.tap(panel.btn_toggle);
    world.tap(panel.btn_lock);
    enter(5);
    expect([gd.player.LockTasktype, shown(panel)]).toEqual([1, ['grp_1']]);
    world.tap(panel.btn_toggle);
    expect(gd.player.LockTasktype).toBe(0);
  });

  it('begin with the tasks on a map without pages, which otherwise keeps what is on show', () => {
    bring('H5HomeSbkCtrl');
    const panel = start([], {}, () => enter(9));
    const seen = [shown(panel).join(), ...round(panel, 3)];
    enter(9);
    seen.push(shown(panel).join());
    enter(6);
    enter(9);
    expect([seen, shown(panel), round(panel, 3)]).toEqual([
      ['taskGroup', 'grp_1', 'taskGroup', 'grp_1', 'grp_1'],
      ['taskGroup'],
      ['grp_1', 'taskGroup', 'grp_1'],
    ]);
  });

  it('leave the place of the tasks to the small page of a map, also when the player comes back to it', () => {
    bring('H5ZhBossCtrl');
    const panel = start([], {}, () => enter(10));
    const hasList = () => panel.taskGroup.children.some(page => page instanceof MobileNewTaskAlert && page.visible);
    const seen = [hasList()];
    round(panel, 2);
    seen.push(hasList());
    expect([opened.map(([name]) => name), seen]).toEqual([['H5ZhBossCtrl'], [false, false]]);
    const after = [1, 9].map(next => {
      enter(10);
      enter(next);
      return hasList();
    });
    expect(after).toEqual([true, true]);
  });

  it('can be locked from level 101 on, while they are out', () => {
    const panel = start();
    const visible = [panel.btn_lock.visible];
    world.tap(panel.btn_toggle);
    visible.push(panel.btn_lock.visible);
    world.tap(panel.shouBtn1);
    visible.push(panel.btn_lock.visible);
    gd.player.level = 100;
    world.tap(panel.shouBtn1);
    visible.push(panel.btn_lock.visible);
    expect(visible).toEqual([false, true, false, false]);
  });

  it('tell an instance that ends by itself how long it lasts', () => {
    bring('H5ChuanLingTaCtrl');
    start();
    Object.assign(gd.arpgInst, { cfgId: 67, createTime: NOW - 100 });
    enter(8);
    expect(opened).toEqual([['H5ChuanLingTaCtrl', 1700, undefined]]);
  });

  it('come also when the zone tells about the instance after the player has arrived', () => {
    bring('H5ChuanLingTaCtrl');
    start();
    enter(8);
    const before = opened.length;
    fromZone(71001, { cfgId: 67, createTime: Long.createLongFromNumber(NOW), instnceId: Long.Zero });
    expect([before, opened]).toEqual([0, [['H5ChuanLingTaCtrl', 1800, undefined]]]);
  });

  it('of a race are its own and the team', () => {
    bring('H5XianDaoRaceGRJF', 'H5TeamPopZd');
    const panel = start();
    opened = [];
    enter(7);
    world.tap(panel.btn_5);
    expect(opened.map(([name]) => name)).toEqual(['H5XianDaoRaceGRJF', 'H5TeamPopZd']);
  });
});

it('slides out of the screen and back', () => {
  const panel = start();
  const places = [panel.grp_main.x];
  for (let i = 0; i < 2; i++) {
    world.tap(panel.shouBtn1);
    world.pass(100);
    places.push(panel.grp_main.x);
  }
  expect(places).toEqual([37, -202, 37]);
});

describe('the buttons on the left', () => {
  const buttons = ({ btnGro0, btnGro1, limitGro }: H5RightActiveCtrl) =>
    [btnGro0, btnGro1, limitGro].flatMap(group =>
      group.children.filter(child => child instanceof ActiveButton).map(({ btnMsg, x, y }) => [btnMsg.id, x, y]),
    );

  it('stand in pairs by their order, whichever column they belong to', () => {
    const panel = start([3, 1, 2, 5, 4].map((index, at) => ({ id: at + 1, index, group: at % 2 ? 1 : 4 })));
    expect(buttons(panel).sort(([a], [b]) => a! - b!)).toEqual([
      [1, 77, 0],
      [2, 0, 0],
      [3, 0, 87],
      [4, 154, 0],
      [5, 77, 87],
    ]);
  });

  it('show one offer; when it is over the second runs for half an hour', () => {
    const panel = start([{ id: 100196 }, { id: 100197 }]);
    const sent = requests(RoleModel.ins(), 'send78');
    const first = buttons(panel);
    fromZone(205002, [{ iconId: 100196, name: '' }]);
    gd.player.setRecordMsg([{ key: 3, value: NOW + 61 }] as never);
    expect([first, buttons(panel), sent]).toEqual([[[100196, 0, 0]], [[100197, 0, 0]], [['send78', 3, NOW + 1800]]]);
    const [offer] = panel.limitGro.children as ActiveButton[];
    expect(offer!._txt_desc?.text).toContain('1');
  });

  it('move into the gifts box without ending their offer', () => {
    const panel = start(
      [
        { id: 100196, move2: 1 },
        { id: 100201, showCondition: SHUT },
      ],
      {},
      () => (gd.player.level = 50),
    );
    const sent = requests(RoleModel.ins(), 'send78');
    const shown = () => buttons(panel).map(([id]) => id);
    const before = shown();
    gd.player.level = 100;
    GameEventCenter.dispatch(GameEvent.CHECK_BUTTON);
    GameEventCenter.dispatch(GameEvent.ADD_BUTTON, 100196);
    expect([before, shown(), sent]).toEqual([[100196], [100201], []]);
  });

  it('make room for the grid, which tells so with a yes or no', () => {
    const panel = start([{ id: 1 }]);
    const visible = [false, true].map(data => {
      gd.player.foldButtons(data);
      return panel.btnGro0.visible;
    });
    expect(visible).toEqual([false, true]);
  });
});

test('the rebate and the red packets of the day show before the zone has told of them', () => {
  const panel = start();
  const shown = [panel.txt_red.visible, panel.txt_red.text, panel.fanli_grp.visible, panel.btn_fanli.visible];
  world.tap(panel.shouBtn1);
  const folded = panel.fanli_grp.visible;
  js_gameVars.WXGS = true;
  world.tap(panel.shouBtn1);
  expect([shown, folded, panel.fanli_grp.visible]).toEqual([[true, '今日红包：0元', true, true], false, false]);
});

test('subsidised goods call until their gift was taken', () => {
  const sale = { id: 501_201, group: 201, showType: 88, param: '77#20', remind: 1 };
  const gift = { id: 1, sellId: 77, itemId: '7#1', moneyType: 20, price: 0, singleLimit: '1#1' };
  const panel = start([], { activitys: { [sale.id]: sale }, store: { 1: gift } });
  gd.activity.checkIsOpenActivity = () => true;
  gd.angler.activity_groups = { [sale.group]: { [sale.id]: 0 } };
  gd.store.updateStore({ state: 0, storeClassId: gift.sellId, nextFreshTime: 0, storeInfo: [] });
  const seen = [0, 1].map(count => {
    gd.store.changeStore({ storeId: gift.id, dayBuyNum: count } as never);
    return hasDot(panel.btn_bybt);
  });
  expect(seen).toEqual([true, false]);
});

it('marks the rebate also when the zone has told of it before the player entered', () => {
  const panel = start();
  gd.serv.enterComp = false;
  fromZone(39028, { totalMoney: 100, totalReward: [{ itemId: 2, count: 5 }] });
  gd.serv.enterComp = true;
  gd.angler.updateLogic();
  expect(panel.fanli_hint.visible).toBe(true);
});

describe('what a map offers', () => {
  it('is a call to the guild, which then has to rest', () => {
    const panel = start();
    const sent = requests(AssistModel.ins(), 'send6', 'send7');
    enter(4);
    gd.player.onMap();
    world.tap(panel.btn_callUnion);
    gd.player.setMapUnionCallTime({ mapId: 4, endTime: Long.createLongFromNumber(NOW + 90) });
    const rest = panel.txt_callSbk.text;
    world.tap(panel.btn_callUnion);
    expect([panel.grp_sbk.visible, rest, sent, world.notices.length]).toEqual([true, '00:01:30', [['send6', 4], ['send7']], 1]);
    world.pass(91_000);
    expect(panel.txt_callSbk.text).toBe('');
  });

  it('is the strip to the goals on ordinary maps, until the player folds it', () => {
    const panel = start();
    const seen = [panel.grp_roadgoal.visible];
    const go = (id: number) => {
      enter(id);
      gd.arpgInst.onMap();
      seen.push(panel.grp_roadgoal.visible);
    };
    go(5);
    go(1);
    world.tap(panel.btn_road);
    go(2);
    expect(seen).toEqual([true, false, true, false]);
  });
});

describe('offers with a time', () => {
  const goals = (id: number) => ({ [id]: [1, 2].map(goal => ({ id, goal, type: 1 })) });
  const state = (...states: number[]) =>
    Object.assign(gd.activity, { getActivityBean: (_id: number, goal: number) => ({ rewardState: states[goal - 1] }) });

  it('go when every reward was claimed', () => {
    const panel = start([], { activitys: { 700: { id: 700, group: 568 } }, activitygoals: goals(700) });
    const seen = [
      [0, 1],
      [2, 0],
      [2, 2],
    ].map(states => {
      state(...states);
      letTell(gd.activity, 'goal', { activityId: 700 });
      return [panel.czhlGro.visible, panel.img_hint1.visible];
    });
    expect(seen).toEqual([
      [true, true],
      [true, false],
      [false, false],
    ]);
  });

  it('come with the level for which they are made', () => {
    const conditions = { 5: { conditionType: 1, conditionParam: 110 } };
    const panel = start([], { activitys: { 700: { id: 700, group: 568, conditions: 5 } }, activitygoals: goals(700), conditions });
    state(0, 0);
    const before = panel.czhlGro.visible;
    gd.player.setExpLevelUID({ levelPower: 0, curLevel: 110 });
    expect([before, panel.czhlGro.visible]).toEqual([false, true]);
  });

  test.each([
    ['begins when the player first meets its condition', {}, {}, {}, [['send184', 230001]], '00:10:00'],
    ['runs on', { conditions: SHUT }, {}, { 230001: NOW - 100 }, [], '00:08:20'],
    ['is not for everybody', { conditions: SHUT }, {}, {}, [], undefined],
    ['is over with the purchase of a pack', {}, { 41: { count: 1 } }, { 230001: NOW - 100 }, [], undefined],
  ])('the limited gift %s', (_, row, PurchaseInfo, activityTimeInfo, requested, text) => {
    const sent = requests(ActivityModel.ins(), 'send184');
    const tables = {
      activitys: { 230001: { id: 230001, param: 600, ...row } },
      purchase: { 230001: { 41: {} } },
      conditions: { [SHUT]: { conditionType: 1, conditionParam: 200 } },
    };
    const panel = start([], tables, () => {
      Object.assign(gd.recharge, { PurchaseInfo });
      Object.assign(gd.activity, { activityTimeInfo });
    });
    expect([sent, panel.xslbGro.visible ? panel.txt_xslb.text : undefined]).toEqual([requested, text]);
  });

  it.each([NOW, 0])('the limited gift asks once and opens its window once, however late the zone answers %i', time => {
    const sent = requests(ActivityModel.ins(), 'send184');
    start([], { activitys: { 230001: { id: 230001, param: 600 } } });
    expect(timedGifts.window).toBeTruthy();
    timedGifts.close();
    letTell(gd.player, 'buttonBox');
    gd.activity.setActivityTimeInfo([{ activityId: 230001, time }]);
    world.pass(1000);
    expect([sent.length, timedGifts.window]).toEqual([1, undefined]);
  });
});

test('the status lines need their level', () => {
  const panel = start([], { open_level: { 401: gate } });
  const before = panel.att_grp.visible;
  gd.player.setExpLevelUID({ levelPower: 0, curLevel: 60 });
  const low = panel.att_grp.visible;
  gd.player.setExpLevelUID({ levelPower: 0, curLevel: 101 });
  const high = [panel.att_grp.visible, panel.fanli_grp.visible];
  gd.player.main_show = true;
  letTell(gd.player, 'panels');
  expect([before, low, high, panel.att_grp.visible]).toEqual([true, false, [true, true], false]);
});

test('offers keep off the money, also where it can only be read', () => {
  const panel = start([], {}, () => (Capability.mobileUI = false));
  const offer = world.stage.addChild(new Rect(60, 16));
  const money = panel.img_yb1.localToGlobal(10, 4);
  homePlaces.stand(offer, { wish: () => money });
  expect(offer.localToGlobal().y).toBeGreaterThan(panel.img_yb1.localToGlobal(0, panel.img_yb1.height).y);
});
