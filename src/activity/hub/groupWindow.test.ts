import { afterEach, expect, it } from 'vitest';
import type { ActiveButtonRow, ActivityRow } from '../../config/rows';
import { cm, gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { UIData } from '../../core/UIData';
import { requests } from '../../data/testGame';
import '../../game/features';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { testWindows } from '../../ui/testWindows';
import { ActivityTimeUtil } from '../ActivityTimeUtil';
import { buttons } from '../buttons';
import { ActivityGoal } from '../pages/goals/ActivityGoal';
import { ActivityPop } from './ActivityPop';
import { getActiveId } from './homeButton';
import { NewActivityPop } from './NewActivityPop';
import { tabDot } from './tabDots';

const FAILS = 9;
let world: ReturnType<typeof testWindows>;
afterEach(() => world.close());

function start(...activitys: Partial<ActivityRow>[]): void {
  const time = { timeType: 1, startTime: 1, overTime: 9, showStartTime: 1, showOverTime: 9 };
  const rows = activitys.map(row => [row.id, { group: 1, showType: 34_000, name: `页${row.id}`, ...time, ...row }]);
  world = testWindows({
    activitys: Object.fromEntries(rows),
    activebuttons: {},
    conditions: { [FAILS]: { conditionType: 1, conditionParam: 99 } },
  });
  world.live({ activityTimes: ActivityTimeUtil });
  Object.assign(gd.serv, { openDay: 2, servertime: 1.7e12, openTime: 1.7e12 - 86_400_000 });
}

it('shows the activities of a group behind tabs, of a pair the first, and one without a page by its name', () => {
  start(
    { id: 1, index: 5 },
    { id: 2, showType: 138, param3: 3, index: 1 },
    { id: 3, showType: 138, param3: 2 },
    { id: 4, showType: 138, param3: 0, conditions: FAILS, index: 2 },
    { id: 5, showType: 138, param3: 0, conditions: FAILS },
    { id: 6, conditions: FAILS },
    { id: 7, showType: 1_234_567, index: 9 },
    { id: 8, showType: 39 },
    { id: 9, group: 2 },
  );
  gd.activity.checkPayTouzi = ({ id }) => id === 4;
  const sent = requests(ActivityModel.ins(), 'send3');
  const window = world.open(NewActivityPop, new UIData(null, 0, 7), 825);
  expect([window.radioName, sent[0], window.txt_title.text]).toEqual([['页2', '页4', '页1', '页7'], ['send3', 1], '页2']);
  world.tap(window.radioList!.cells[2]!);
  world.pass();
  expect([window.txt_title.text, window.page?.constructor]).toEqual(['页1', ActivityGoal]);
  world.tap(window.radioList!.cells[3]!);
  expect([window.txt_title.text, window.page]).toEqual(['页7', null]);
  expect(world.told()).toEqual([
    'activity 1 shows goals, and the table activitygoals has none for it',
    'activity 7 has the showType 1234567, which has no page. See docs/tables.md',
  ]);
});

it('names with the log on what an open page waits for', () => {
  start({ id: 1, showType: 100_007 }, { id: 2, showType: 311 });
  js_gameVars.mylog = true;
  gd.debug.messageLog = ['4291,1'];
  const window = world.open(NewActivityPop, new UIData(null, 0, 1), 825);
  world.pass(3000);
  const told = [world.told()];
  world.tap(window.radioList!.cells[1]!);
  world.pass(3000);
  js_gameVars.mylog = undefined;
  expect([...told, world.told()]).toEqual([[], [expect.stringContaining('activity 2 waits for what these messages tell: 4126.')]]);
});

it('counts an opening for the button that opens the window, else for any that leads to the group', () => {
  start({ id: 1, group: 8 });
  const button = (id: number, data: string) => [id, { id, data }];
  const opens = (...buttons: (string | object | number)[][]) => {
    cm.activebuttons = Object.fromEntries(buttons);
    return [536, 339, 825].map(window => getActiveId(8, window));
  };
  expect(opens(button(3, '825#9'), button(4, '339#8#802'), button(5, '536#8'))).toEqual([5, 4, 4]);
  expect(opens(button(6, '339#8#802'), button(7, '8#8'))).toEqual([6, 6, 6]);
});

it('hides the buttons of closed groups, and names those that never open', () => {
  start({ id: 1, group: 2 }, { id: 2, group: 3, startTime: 5, showStartTime: 5 }, { id: 3, group: 4, showOverTime: 0 });
  const shown = (group: number) => buttons[536]!.shown!({ id: 500 } as ActiveButtonRow, group);
  expect([2, 3, 4, 6].map(shown)).toEqual([undefined, false, false, false]);
  expect(world.told()).toEqual([expect.stringContaining('group 4,'), expect.stringContaining('group 6,')]);
});

it('can be left while it shows a window of its own as the page', () => {
  start({ id: 1, showType: 47 });
  requests(ActivityModel.ins(), 'send3');
  const window = world.open(ActivityPop, new UIData(null, 1), 536);
  world.pass(300);
  const { x, y, width, height, scale } = window.page!;
  expect([x >= 0 && y >= 0, width * scale <= window.group_page.width, height * scale <= window.group_page.height]).toEqual([
    true,
    true,
    true,
  ]);
  world.tap(window.btn_close);
  expect(world.uim.getUI(536)).toBeUndefined();
});

it('closes at once without activities, and lets the red dots of the group be looked at', () => {
  start({ id: 1 });
  requests(ActivityModel.ins(), 'send3');
  const checked: unknown[] = [];
  gd.angler.checkActivityAngler = (...args) => void checked.push(args);
  world.open(NewActivityPop, new UIData(null, 3), 825);
  expect([world.uim.getUI(825), checked]).toEqual([undefined, [[true, 3]]]);
});

it.each([
  [536, ActivityPop, 1],
  [536, ActivityPop, 20],
  [825, NewActivityPop, 1],
] as const)('window %i that stands open over midnight has the activities of the new day, and shows the same one', (type, Hub, group) => {
  start(...[{ id: 1, showOverTime: 2 }, { id: 2 }, { id: 3 }, { id: 4, showStartTime: 3 }].map(row => ({ ...row, group })));
  requests(ActivityModel.ins(), 'send3');
  const window = world.open<ActivityPop | NewActivityPop>(Hub, new UIData(null, type === 536 ? group : 0, group), type);
  const tabs = () => {
    world.pass();
    return [window.timesArr.map(({ id }) => id), (window.page as ActivityGoal).actMsg.id];
  };
  world.tap(window instanceof ActivityPop && group === 1 ? window.radioDic.get(3)! : window.radioList!.cells[2]!);
  const seen = [tabs()];
  gd.serv.openDay = 3;
  window.newDay();
  expect([...seen, tabs()]).toEqual([
    [[1, 2, 3], 3],
    [[2, 3, 4], 3],
  ]);
  world.told();
});

it.each([
  ['the payments rather than the kills', 117, 30_007, false],
  ['the trial rather than the payments', 117, 30_006, true],
  ['the kills where no activity decides', undefined, 30_007, true],
])('the dot of a tab follows %s', (_, activityType, showType, wanted) => {
  start({ id: 1, activityType, showType });
  Object.assign(gd.angler, { monsterKillHint: true, trialHint: true });
  expect(tabDot({ id: 1, group: 1, activityType, showType } as ActivityRow)).toBe(wanted);
});
