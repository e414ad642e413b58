import { afterEach, beforeEach, describe, expect, it, test } from 'vitest';
import type { ActiveButtonRow } from '../../config/rows';
import { GameEvent, GameEventCenter } from '../../core/GameEventCenter';
import { cm, gd, mStage, uim } from '../../core/live';
import { js_gameVars, Vars } from '../../core/settings';
import { letTell } from '../../data/letTell';
import { heard, requests } from '../../data/testGame';
import type { Group } from '../../engine/Group';
import type { Label } from '../../engine/Label';
import '../../game/features';
import { FirstChargeTip } from '../../activity/firstCharge/prompts';
import { IconReceiveModel } from '../../net/modules/IconReceiveModel';
import { testWindows } from '../../ui/testWindows';
import { ActiveButton } from './ActiveButton';
import { ActiveButtonsBoxDialog } from './ActiveButtonsBoxDialog';
import { ActiveButtonsUICtrl } from './ActiveButtonsUICtrl';
import { serverWar } from './buttonTexts';
import { GiftsBoxDialog } from './GiftsBoxDialog';
import { placesOf, thirdLineOf } from './grid';

const NOW = 1_700_000_000;
const SHUT = 9;
const DREAMLAND = 24;
const activity = (id: number, more = {}) => [id, { id, group: id, ...more }];

let world: ReturnType<typeof testWindows>;
const start = (...rows: Partial<ActiveButtonRow>[]) => {
  world = testWindows({
    conditions: { [SHUT]: { conditionType: 1, conditionParam: 100 } },
    global: { 135614: { value: 2 }, 38905: { value: '1#6&1#30&1#98' }, 10903: { value: '0#2' } },
    activebuttons: Object.fromEntries(rows.map(row => [row.id, { icon: row.id, ...row }])),
    activitys: Object.fromEntries([
      activity(69),
      activity(70),
      activity(71, { activityType: 35002 }),
      activity(72, { param2: '600#1200' }),
    ]),
    mapPlay: { [DREAMLAND]: { mapType: DREAMLAND } },
    dailyActivityTime: { 103: { id: 103, startTime: 0, overTime: 1439 } },
  });
  world.live({
    activityTimes: {
      checkActivityState: () => true,
      checkActivityLastTime: (row?: { id: number }) =>
        row && { timedis: 100, endtime: NOW + ({ 69: 30_000_000, 72: 86_400 }[row.id] ?? 100) },
    } as never,
    reminders: { activeDatingBtn() {} } as never,
  });
  Object.assign(gd.serv, { servertime: NOW * 1000, curZeroTime: NOW * 1000, openTime: NOW * 1000 });
  Object.assign(gd.player, { level: 60 });
  return { grid: world.open(ActiveButtonsUICtrl, null, 217) };
};
beforeEach(() => void (Vars.serverid = 1));
afterEach(() => {
  Vars.serverid = 0;
  js_gameVars.isWX = undefined;
  world?.close();
});

it('has one button for a gift whose time is over, and stays quiet about it', () => {
  const { grid } = start({ id: 7, group: 2, data: '9999#71' });
  gd.activity.limitGiftInfo[71] = { time: NOW - 1, isBuy: 0, timeOut: [] };
  const told = heard(gd.activity);
  grid.changeShowOrHide(false);
  grid.removeButton(7);
  grid.changeShowOrHide(true);
  expect([grid.btnGro0.numChildren, told]).toEqual([1, []]);
});

test.each([
  [
    'what the second has no room for ends the third',
    undefined,
    [
      ['20 -77', '21 -154'],
      ['31 -77', '32 -154'],
      ['01 -154', '51 -231', '09 -308', '33 -385', '39 -462'],
    ],
  ],
  [
    'the third keeps off the own character',
    2,
    [
      ['20 -77', '21 -154', '33 -231'],
      ['31 -77', '32 -154', '09 -231', '39 -308'],
      ['01 -154', '51 -231'],
    ],
  ],
])('three lines grow to the left; %s', (_, thirdLine, lines) => {
  const named = (text: string) => text.split(' ').map(entry => ({ name: entry, group: Number(entry[0]), index: Number(entry.slice(1)) }));
  const places = placesOf(named('21 20 31 33 32 09 39 01 51'), 2, thirdLine);
  const line = (y: number) =>
    [...places]
      .filter(([, place]) => place.y === y)
      .sort(([, a], [, b]) => b.x - a.x)
      .map(([{ name }, { x }]) => `${name} ${x}`);
  expect([line(0), line(82), line(164)]).toEqual(lines);
});

it('gives each of many buttons a place of its own, none below the offers and the panel at the left edge', () => {
  const [besideOffers, besidePanel] = [6, 9];
  const many = Array.from({ length: 34 }, (_, index) => ({ index, group: index % 4 ? 2 : 3 }));
  const places = [...placesOf(many, 6, 3, besideOffers, besidePanel).values()];
  expect(new Set(places.map(({ x, y }) => `${x} ${y}`)).size).toBe(34);
  expect(places.filter(({ x, y }) => x < -77 * (y ? besidePanel : besideOffers))).toEqual([]);
});

it('lets the third line grow where it ends above the own character, as high as the game is, not its stage', () => {
  Object.assign(mStage, { stageWidth: 1136, stageHeight: 1000 });
  const room = [0, 640].map(limit => {
    js_gameVars.gameHeight = limit;
    return thirdLineOf(1000);
  });
  js_gameVars.gameHeight = undefined;
  expect(room).toEqual([Number.POSITIVE_INFINITY, 3]);
});

describe('the grid', () => {
  const ids = (grid: ActiveButtonsUICtrl) => [...grid._btnsDic.keys()];
  const rows = [
    { id: 5, group: 2 },
    { id: 6, group: 3, minimize: 1 },
    { id: 7, group: 1 },
    { id: 8, showCondition: SHUT },
  ];

  it('drops its small buttons when it is collapsed, and no refresh brings them back', () => {
    const { grid } = start(...rows);
    const seen = [ids(grid)];
    world.tap(grid.btn_hideUp);
    gd.activity.giftEnded();
    seen.push(ids(grid));
    gd.player.showFoldKey(true);
    seen.push(ids(grid));
    expect(seen).toEqual([[5, 6], [5], [5, 6]]);
  });

  it('gives buttons to the box of gifts as soon as there is one', () => {
    const { grid } = start(...rows, { id: 9, group: 3, move2: 1 }, { id: 100_201, group: 3, showCondition: SHUT });
    const seen = [ids(grid)];
    gd.player.level = 100;
    grid.updateBtn();
    GameEventCenter.dispatch(GameEvent.ADD_BUTTON, 9);
    seen.push(ids(grid).filter(id => id === 9));
    expect(seen).toEqual([[5, 6, 9], []]);
  });

  it('goes as a whole on the servers of the newest kind', () => {
    Vars.serverid = 90_001;
    const { grid } = start(...rows);
    grid.changeShowOrHide(false);
    world.pass(60_000);
    expect(ids(grid)).toEqual([]);
  });

  it('asks all rows once when much happens within a second', () => {
    const { grid } = start(...rows);
    let asked = 0;
    const { updateBtn } = grid;
    grid.updateBtn = id => {
      asked++;
      updateBtn.call(grid, id);
    };
    gd.player.level = 100;
    for (const news of ['experienceAndLevel', 'rebirthLevel', 'reviewBuild'] as const) {
      letTell(gd.player, news);
      world.pass(900);
    }
    const early = asked;
    world.pass(200);
    expect([early, asked, ids(grid)]).toEqual([0, 1, [5, 6, 8]]);
  });

  it('has the button of an activity soon after its beginning, and no longer after its end', () => {
    const { grid } = start({ id: 100_046, group: 2, param: 69 });
    const seen = [false, true, false].map(open => {
      world.live({ activityTimes: { checkActivityState: () => open, checkActivityLastTime() {} } as never });
      world.pass(60_000);
      return ids(grid);
    });
    expect(seen).toEqual([[], [100_046], []]);
  });

  it('shows no new button before it has its place', () => {
    const { grid } = start(...rows);
    gd.player.level = 100;
    letTell(gd.player, 'experienceAndLevel');
    const known = grid._btnsDic.size;
    while (grid._btnsDic.size === known) world.pass(16);
    expect([...grid._btnsDic.values()].filter(({ x }) => x === 0)).toEqual([]);
  });

  it('asks all rows anew when the host wants it', () => {
    const { grid } = start(...rows);
    gd.player.level = 100;
    gd.player.openNotice();
    world.pass(16);
    expect(ids(grid)).toContain(8);
  });

  it('counts the time in the dreamland from when it is told, and anew when there is more', () => {
    const { grid } = start({ id: 999, group: 2 });
    Object.assign(gd.map, { curMapId: DREAMLAND, config: { id: DREAMLAND } });
    const read = () => grid._btnsDic.get(999)?._txt_desc?.text;
    const seen = [read()];
    for (const dreamlandTime of [60, 3660]) {
      Object.assign(gd.arpgInst, { dreamlandTime });
      letTell(gd.arpgInst, 'time');
      seen.push(read());
    }
    expect(seen).toEqual([undefined, '00:01:00', '01:01:00']);
  });

  it('places an announced activity once, until that is over', () => {
    const { grid } = start({ id: 1002, data: '1', group: 2 });
    const seen: number[][] = [];
    const see = () => seen.push(ids(grid));
    gd.activity.announceButton(999_999);
    see();
    GameEventCenter.dispatch(GameEvent.REMOVE_BUTTON, 999_999);
    see();
    gd.activity.withdrawButton(999_999);
    see();
    gd.activity.announceButton(999_999);
    see();
    expect(seen).toEqual([[999_999], [], [], [999_999]]);
  });
});

describe('the caption of a button', () => {
  const caption = (row: Partial<ActiveButtonRow>) => {
    const { grid } = start({ group: 2, ...row });
    return grid._btnsDic.get(row.id!)?._txt_desc?.text;
  };
  const siegeIn = (startTime: number) => {
    gd.serv.openDay = 1;
    Object.assign(cm.dailyActivityTime, { 20: { startTime } });
  };
  const setting = (set: () => void, row: Partial<ActiveButtonRow>) => {
    start();
    set();
    const button = new ActiveButton({ icon: 1, group: 2, ...row } as ActiveButtonRow);
    const read = () => button._txt_desc?.text ?? '';
    const first = read();
    return { first, read };
  };

  test.each<[string, Partial<ActiveButtonRow>, () => void, string]>([
    ['an activity', { id: 7, timer: 1, data: '825#3#70' }, () => 0, '00:01:40'],
    [
      'the first activity of a group',
      { id: 7, timer: 1, data: '825#3' },
      () => (gd.angler.activity_groups = { 3: { 99: 1, 70: 1 } }),
      '00:01:40',
    ],
    ['no activity without an end', { id: 7, timer: 1, data: '825#3#69' }, () => 0, ''],
    ['an offer', { id: 7, data: '679#71' }, () => (gd.activity.limitGiftInfo[71] = { time: NOW + 61, isBuy: 0, timeOut: [] }), '00:01:01'],
    ['the first part of a day', { id: 100051, data: '825#72' }, () => 0, '10:00:00'],
    ['its second part', { id: 100051, data: '825#72' }, () => (gd.serv.servertime += 600 * 60_000), '10:00:00'],
    ['a siege', { id: 63 }, () => siegeIn(60), '01:00:00'],
    ['a siege that runs', { id: 63 }, () => siegeIn(-60), ''],
    [
      'an offer that is over',
      { id: 7, data: '679#71' },
      () => (gd.activity.limitGiftInfo[71] = { time: NOW - 1, isBuy: 0, timeOut: [] }),
      '',
    ],
    ['days since the opening', { id: 100198 }, () => (gd.serv.servertime += 86_400_000), '24:00:00'],
  ])('counts down to the end of %s', (_, row, set, text) => {
    expect(setting(set, row).first).toBe(text);
  });

  test.each([
    [0, '0/6元'],
    [6, '6/30元'],
    [97, '97/98元'],
    [98, ''],
  ])('tells how far %i is from the next tier', (allChargeState, text) => {
    const set = () => {
      Object.assign(gd.recharge, { allChargeState });
      gd.serv.openDay = 1;
    };
    expect(setting(set, { id: 100191 }).first).toBe(text);
  });

  it('asks for all buttons anew at its end', () => {
    const set = () => (gd.activity.limitGiftInfo[71] = { time: NOW + 2, isBuy: 0, timeOut: [] });
    const { read } = setting(set, { id: 7, data: '679#71' });
    const told: unknown[] = [];
    gd.activity.addObserver({ update: id => void told.push(id) });
    world.pass(1000);
    const late = read();
    world.pass(1000);
    expect([late, read(), told]).toEqual(['00:00:01', '', ['gifts']]);
  });

  test.each([
    ['opens the offer at its end', 0, [3055]],
    ['opens nothing long after it, as when the connection was lost', 5, []],
  ])('%s', (_, late, windows) => {
    setting(() => (gd.recharge.firstShowTime = NOW + 1), { id: 100196 });
    const opened: number[] = [];
    uim.show = type => void opened.push(type);
    gd.serv.servertime += late * 1000;
    world.pass(1000);
    expect(opened).toEqual(windows);
  });

  it('is the fixed text only in the third line', () => {
    expect(caption({ id: 7, text: '限时', group: 0 })).toBe('限时');
    world.close();
    expect(caption({ id: 7, text: '限时', group: 2 })).toBe(undefined);
  });
});

test.each([
  ['before the first', [3, 23], 59, { next: 5 }],
  ['on its day', [5, 21], 29, { next: 5 }],
  ['while it runs', [5, 21], 40, { end: 20 }],
  ['after it', [5, 22], 0, { next: 12 }],
  ['in a final, which takes longer', [12, 21], 30, { end: 60 }],
  ['in its last hour', [19, 22], 29, { end: 1 }],
  ['after the last', [19, 22], 30, {}],
])('the war of servers is announced %s', (_, day, minute, answer) => {
  expect(serverWar([5, 12, 19], day, minute)).toEqual(answer);
});

describe('a drag into the icon box', () => {
  const drag = (row: Partial<ActiveButtonRow>, InBtnBoxDialog: boolean, steps = [10, 20, 30]) => {
    const { grid } = start({ group: 2, data: '9999', ...row });
    const opened: number[] = [];
    uim.showOrHide = type => void opened.push(type);
    const sent = requests(IconReceiveModel.ins(), 'send1', 'send3');
    Object.assign(gd.player, { InBtnBoxDialog });
    const { x, y } = grid._btnsDic.get(row.id!)!.localToGlobal(0, 0);
    const { touches } = world.stage;
    touches.begin(1, x, y);
    for (const by of steps) touches.move(1, x + by, y);
    touches.end(1, x, y);
    return [sent, world.notices, opened];
  };
  test.each([
    ['sends one request and opens nothing', { id: 7 }, true, [[['send1', 7]], [], []]],
    ['is a tap while the box is closed', { id: 7 }, false, [[], [], [9999]]],
    ['is refused to a button that stays', { id: 7, move: 1 }, true, [[], [['err', '该图标不可拖动']], []]],
    ['does nothing to the button of the box itself', { id: 100 }, true, [[], [], [9999]]],
  ])('%s', (_, row, open, answer) => {
    expect(drag(row, open)).toEqual(answer);
  });

  it('begins only when the finger has moved far enough', () => {
    expect(drag({ id: 7 }, true, [3, 19])).toEqual([[], [], [9999]]);
  });
});

it('keeps the first-charge tip off the buttons, also when a level brings more of them', () => {
  const { grid } = start(
    { id: 17, group: 2 },
    ...[1, 2].map(id => ({ id, group: 3 })),
    ...[3, 4, 5, 6].map(id => ({ id, group: 2, showCondition: SHUT })),
    ...[7, 8, 9, 10].map(id => ({ id, group: 0, showCondition: SHUT })),
  );
  gd.player.checkShowFirstDialog(true);
  const tip = grid.btnGro0.children.find(child => child instanceof FirstChargeTip)!;
  const covered = () =>
    [...grid._btnsDic.values()]
      .filter(
        ({ x, y }) =>
          Math.abs(x - tip.x - tip.width / 2) < 20 + tip.width / 2 && Math.abs(y - tip.y - tip.height / 2) < 20 + tip.height / 2,
      )
      .map(({ btnMsg }) => btnMsg.id);
  const before = covered();
  gd.player.level = 100;
  grid.updateBtn();
  expect([grid._btnsDic.size, before, covered()]).toEqual([11, [], []]);
});

test.each([
  [1025, '00:00:59'],
  [17, undefined],
])('beside button %i the time for the later tiers of the first charge shows as %s, in place of a caption', (id, time) => {
  const { grid } = start({ id, group: 2 });
  const button = grid._btnsDic.get(id)!;
  button.addDescTxt('0/6元');
  Object.assign(gd.recharge, { DaoJiShitime: 60, firstChargeBol: true });
  gd.recharge.firstChargeChanged();
  world.pass(1000);
  button.addDescTxt('1/6元');
  const bubble = button.children.find(({ height }) => height === 90) as Group | undefined;
  expect([(bubble?.children.at(-1) as Label | undefined)?.text, button._txt_desc!.visible]).toEqual([time, !time]);
});

it('keeps buttons of one index in the order of their rows, however they came', () => {
  const { grid } = start({ id: 5, group: 2, showCondition: SHUT }, { id: 6, group: 2 });
  gd.player.level = 100;
  grid.updateBtn();
  world.pass(16);
  expect([grid._btnsDic.get(5)!.x, grid._btnsDic.get(6)!.x]).toEqual([-77, -154]);
});

it('shows one of two first-charge offers in the gifts box, in lines of four', () => {
  const gift = (id: number) => ({ id, move2: 1, group: 2 });
  const { grid } = start({ id: 100201 }, ...[1, 2, 3, 4, 100196, 100197].map(gift));
  const box = world.open(GiftsBoxDialog, null, 3060);
  const buttons = box.btnGro.children.filter(child => child instanceof ActiveButton).reverse();
  expect([[...grid._btnsDic.keys()], buttons.map(({ btnMsg, x, y }) => [btnMsg.id, x, y])]).toEqual([
    [100201],
    [
      [1, 37, 37],
      [2, 112, 37],
      [3, 187, 37],
      [4, 262, 37],
      [100196, 37, 119],
    ],
  ]);
  expect([box.btnGro.height, box.imgbg.height]).toEqual([157, 232]);
});

it('makes room in the gifts box for what stands below an icon', () => {
  start({ id: 100201 }, { id: 1, move2: 1, text: '今日<br>五折' }, ...[2, 3, 4, 5].map(id => ({ id, move2: 1, group: 2 })));
  const [last, ...others] = world.open(GiftsBoxDialog, null, 3060).btnGro.children as ActiveButton[];
  const caption = others.at(-1)!._txt_desc!;
  expect(last!.y - 82).toBe(37 + caption.textHeight);
});

it('keeps the gifts box on the screen, however many buttons it has', () => {
  start({ id: 100201 }, ...Array.from({ length: 40 }, (_, at) => ({ id: at + 1, move2: 1, group: 2 })));
  const box = world.open(GiftsBoxDialog, null, 3060);
  expect(box.y + box.imgbg.height).toBeLessThanOrEqual(mStage.stageHeight);
  expect(box.scro_buttons.maxV).toBe(box.btnGro.height - box.scro_buttons.height);
  expect(box.scro_buttons.maxV).toBeGreaterThan(0);
});

it('keeps the box of collected buttons around all of them, and on the screen', () => {
  const ids = Array.from({ length: 28 }, (_, at) => at + 1);
  start({ id: 100, group: 0 }, ...ids.map(id => ({ id, group: 2 })));
  gd.player.iconList = ids.map(iconId => ({ iconId }));
  const box = world.open(ActiveButtonsBoxDialog, null, 570);
  const lowest = Math.max(...box.btnGro.children.map(({ y }) => box.btnGro.y + y));
  expect(box.imgbg.height).toBeGreaterThan(lowest + 30);
  expect(box.y + box.height).toBeLessThanOrEqual(mStage.stageHeight);
});
