import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import { RoleModel } from '../../net/modules/RoleModel';
import { closed, hintWorld } from '../../ui/hints/hintWorld';
import { testWindows } from '../../ui/testWindows';
import { TianMingPanel } from './TianMingPanel';

const FAILS = 2;
const tables = {
  conditions: { [FAILS]: { conditionType: 1, conditionParam: 999 } },
  item: { 7: {} },
  global: { 422013: { value: '10|7#1' } },
  mingge: {
    1: { 1: { id: 11 }, 2: { id: 12 } },
    2: { 1: { id: 21 }, 2: { id: 22 } },
    3: { 1: { id: 31, openCondition: FAILS, txt2: '尚未开启' }, 2: { id: 32 } },
  },
};

let game: ReturnType<typeof testWindows>;
let sent: unknown[][];
beforeEach(() => {
  game = testWindows(tables);
  sent = requests(RoleModel.ins(), 'send94', 'send95', 'send96');
});
afterEach(() => {
  game.close();
  vi.restoreAllMocks();
});

const fate = (type: number, count: number, cfgId: number) => ({ type, count, cfgId });

it('lets the player go on from the highest level by himself, then choose', () => {
  const page = game.open(TianMingPanel);
  expect([page.txt_progress.text, page.btn_go.visible]).toEqual(['0%', false]);
  game.tap(page.btn_up);
  gd.player.updateMingGeInfo({ level: 9, beanList: [] });
  gd.player.updateMingGeInfo({ level: 10, beanList: [fate(1, 0, 0)] });
  expect([page.group_levels.visible, page.btn_go.visible]).toEqual([true, true]);
  game.tap(page.btn_go);
  game.tap(page.choose2);
  expect([page.group_choice.visible, sent]).toEqual([true, [['send94'], ['send95'], ['send96', 12]]]);
});

it('asks before a fate is replaced, refuses a second choice of the day, and keeps closed kinds closed', () => {
  gd.player.updateMingGeInfo({ level: 10, beanList: [fate(1, 0, 11), fate(2, 1, 22)] });
  const page = game.open(TianMingPanel);
  expect([page.chosen1.visible, page.choose1.visible, page.choose2.label]).toEqual([true, false, '重 选']);
  game.tap(page.choose2);
  expect(game.questions[0]?.slice(0, 2)).toEqual(['showAlertById', 1316]);
  game.tap(page.btn2);
  game.tap(page.choose1);
  game.tap(page.btn3);
  expect(page.chosen2.visible).toBe(true);
  expect(game.notices).toEqual([
    ['err', '次日再来重选'],
    ['err', '尚未开启'],
  ]);
  expect(sent).toEqual([['send94']]);
});

it('leaves its red dot alone while the page is closed', () => {
  hintWorld(closed(577, 1));
  gd.angler.tianMingHint = true;
  gd.angler.checkTianMingHint();
  expect(gd.angler.tianMingHint).toBe(true);
});
