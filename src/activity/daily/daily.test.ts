import { afterEach, beforeEach, expect, test } from 'vitest';
import { Item } from '../../config/item';
import { gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { clock } from '../../engine/clock';
import type { Group } from '../../engine/Group';
import type { Label } from '../../engine/Label';
import '../../game/features';
import { runsOn } from '../../hud/activity/calendar';
import { FAILS, hintWorld } from '../../ui/hints/hintWorld';
import type { TabCell } from '../../ui/tabs';
import { testWindows } from '../../ui/testWindows';
import { ActivityDaTing, calendarOf } from './ActivityDaTing';
import { barShare, dailyTasks } from './DailyPanel';
import { totalOf } from './FuliRetrieve';
import { sortGains } from './FuliUnderLinePop';
import { GuidePanel } from './GuidePanel';
import { type GuideTextPage, guideLines } from './guidePages';

beforeEach(() => clock.freeze());
afterEach(() => clock.release());

test('points fill the bar box by box', () => {
  const steps = [20, 50, 100];
  expect([barShare(0, steps), barShare(35, steps), barShare(100, steps), barShare(300, steps), barShare(9, [])]).toEqual([0, 0.5, 1, 1, 0]);
});

test('a task comes once the one before it is done; what is done comes last', () => {
  const row = (more = {}) => ({ showAim: '', point: 1, ...more });
  hintWorld({ dailytask: { 1: row(), 2: row({ preid: 1 }), 3: row({ preid: 4 }), 4: row(), 5: row({ openConditions: FAILS }) } });
  const task = (id: number, progress: number) => ({ id, progress, target: 2, completedNum: 0 });
  gd.lilian.dailydic = { 1: task(1, 2), 2: task(2, 1), 3: task(3, 0), 4: task(4, 1), 5: task(5, 0) };
  expect(dailyTasks().map(({ progress }) => progress)).toEqual([1, 1, 2]);
});

test.each<[string, object, open: number[], closed: number[]]>([
  ['the first days of the server by their list', { serviceTime: '1#3', weekday: '2' }, [1, 3, 9], [2, 4, 8]],
  ['the raid, which rests on two days', { activityType: 2 }, [3, 5], [4, 7]],
  ['the peak race on its own day', { activityType: 58 }, [5], [4, 6]],
])('the calendar knows %s', (_, row, open, closed) => {
  const runs = (day: number) => runsOn({ activityType: 1, ...row } as never, day, ((day - 1) % 7) + 1, () => 5);
  expect([open.map(runs), closed.map(runs)]).toEqual([open.map(() => true), closed.map(() => false)]);
});

test('what is over today comes last, and only today', () => {
  const event = (id: number, from: number, to: number) => ({ id, activityType: 1, reminder: 1, startTime: from * 60, overTime: to * 60 });
  hintWorld({
    dailyActivityTime: { 1: event(1, 8, 9), 2: event(2, 20, 21), 3: { ...event(3, 1, 2), reminder: 0 } },
    gameactive: Object.fromEntries([1, 2, 3].map(id => [id, { id, activityid: id, sort: id }])),
  });
  Object.assign(gd.serv, { openDay: 9, curWeekDay: 3, curZeroTime: 0, servertime: 12 * 3_600_000 });
  const ids = (day: number) => calendarOf(day).map(({ cfg }) => cfg.id);
  expect([ids(3), ids(4)]).toEqual([
    [2, 1],
    [1, 2],
  ]);
});

test('what the calendar lists on an earlier day of the week is over, whenever it runs next', () => {
  const world = testWindows({
    dailyActivityTime: { 1: { id: 1, activityType: 1, reminder: 1, startTime: 1200, overTime: 1260, weekday: '1' } },
    gameactive: { 1: { id: 1, activityid: 1, sort: 1, name: '围猎' } },
  });
  Object.assign(gd.serv, { openDay: 9, curWeekDay: 4, curZeroTime: 0, servertime: 12 * 3_600_000 });
  const page = world.open(ActivityDaTing);
  world.tap(page.radio_1);
  world.pass();
  const cell = page.list_rows.cells[0] as unknown as { img_closed: Group; txt_state: Label };
  expect([cell.img_closed.visible, cell.txt_state.visible]).toEqual([true, false]);
  world.close();
});

test('the chapters of a guide book are open, whatever tabs of the window are closed', () => {
  const chapter = (id: number) => [
    id,
    { id, type2: 1, type: 1, typeName: `章${id}`, sort: id, text: '<font color=#ff0000>一<br>二</font>' },
  ];
  const shut = { conceal: FAILS, openCondition: FAILS };
  const world = testWindows({
    zn: Object.fromEntries([1, 2, 3, 4].map(chapter)),
    conditions: { [FAILS]: { conditionType: 1, conditionParam: 999 } },
    open_level: { 604: { 0: shut, 1: shut, 2: shut } },
    global: {},
  });
  const book = world.open(GuidePanel);
  const tabs = book.radioList!.cells as readonly TabCell[];
  expect(tabs.map(({ radio }) => [radio.label, radio.selected])).toEqual([1, 2, 3, 4].map(id => [`章${id}`, id === 1]));
  world.tap(tabs[2]!);
  world.pass();
  const { grp_text, txt_title } = book.page as GuideTextPage;
  const words = ((grp_text.children[0] as Group).children[0] as Label).runs;
  expect([txt_title.text, words.map(({ color }) => color)]).toEqual(['章3', words.map(() => words[0]!.color)]);
  expect(words.map(({ text }) => text).join('')).toBe('一\n二');
  world.close();
});

test('a chapter that the host hides calls nobody', () => {
  hintWorld({ zn: { 1: { id: 1, type2: 1, typeName: '光柱', prompt: 1 } } });
  expect(gd.lilian.checkZnHint()).toBe(true);
  js_gameVars.isWX = true;
  expect(gd.lilian.checkZnHint()).toBe(false);
  js_gameVars.isWX = undefined;
});

test('items stand among the words of a guide', () => {
  expect(guideLines('A itemId:101 B<br>C<br><br>itemId:7')).toEqual([['A ', 101, ' B'], ['C'], [], [7]]);
});

test('the price of everything counts one currency', () => {
  const missed = (left: number, cost: string) => ({ index: 1, left, row: { cost } }) as never;
  const all = [missed(3, '6#20'), missed(1, '6#50'), missed(9, '41#5'), missed(2, '8#5')];
  expect([totalOf(all, 6), totalOf(all, 41)]).toEqual([110, 45]);
});

test('gains: equipment before money before the rest, the best first', () => {
  const row = (bigType: number, quality: number) => ({ [Item.bigType]: bigType, [Item.quality]: quality });
  hintWorld({ item: { 1: row(3, 9), 2: row(1, 1), 3: row(2, 1), 4: row(2, 5), 5: row(3, 9) } });
  expect(sortGains([1, 2, 3, 4, 5].map(itemId => ({ itemId, count: 1 }))).map(one => one.itemId)).toEqual([4, 3, 2, 5, 1]);
});
