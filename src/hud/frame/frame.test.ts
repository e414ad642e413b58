import { afterEach, beforeEach, expect, it, test } from 'vitest';
import { gd, mStage, uim } from '../../core/live';
import { Group } from '../../engine/Group';
import '../../game/features';
import { testWindows } from '../../ui/testWindows';
import { AttributeRune } from '../small/AttributeRune';
import { MainUICtrlB } from './MainUICtrlB';

const HOME = 202;
const monster = (type: number) => ({ entityType: 4, monsterObject: { config: { type } } });

let world: ReturnType<typeof testWindows>;
let home: MainUICtrlB;
let layers: Record<number, Group>;
beforeEach(() => {
  const gate = { 1: { conditionType: 1, conditionParam: 100 } };
  world = testWindows({ conditions: gate, global: { 33801: { value: '0#1' } } });
  layers = {};
  world.live({
    sceneManager: { getLayer: (number: number) => (layers[number] ??= new Group()) } as never,
    reminders: { settime() {} } as never,
  });
  Object.assign(gd.player, { career: 1, level: 60 });
  Object.assign(gd.bag, { emptyItemGridCount: 40, getCount: (item: number) => ({ 63: 5, 20: 6, 2: 7 })[item] });
  home = world.open(MainUICtrlB, null, HOME);
});
afterEach(() => world.close());

it('hides the world and its regions behind a full window, and shows them only when they were hidden', () => {
  const regions = () => [213, 217, 220, 226, 231].map(type => (uim.getUI(type) as Group).visible);
  const all = (visible: boolean) => Array(5).fill(visible);
  const seen = [regions()];
  const set = (visible: boolean) => {
    home.showOrHideforMB(visible);
    seen.push(regions());
  };
  set(false);
  (uim.getUI(213) as Group).visible = true;
  set(true);
  home.smallmap!.visible = false;
  set(true); // nothing was hidden: the map stays as it is
  expect(seen).toEqual([all(true), all(false), all(true), [false, true, true, true, true]]);
  expect(home.taskViewVisible).toBe(true);
});

it('keeps the left panel back that opens again while a window hides the home screen', () => {
  home.showOrHideforMB(false);
  home.hideH5HomeRightActive();
  home.showH5HomeRightActive();
  const behind = home.taskview!.visible;
  home.showOrHideforMB(true);
  expect([behind, home.taskview!.visible]).toEqual([false, true]);
});

it('keeps the bar of a target back that comes while a window hides the home screen', () => {
  const bar = { visible: true, width: 0, setresize() {} };
  home.showOrHideforMB(false);
  world.live({ uim: { show: () => bar, getUI: () => undefined } as never });
  gd.arpgInst.choose(monster(3) as never);
  world.live({ uim: world.uim });
  expect(bar.visible).toBe(false);
});

it('keeps the bar of a target in the middle when the next one is wider', () => {
  const bar = { visible: true, x: 0, width: 262, setinfo: () => Object.assign(bar, { width: 560 }), setresize() {} };
  world.live({ uim: { show: () => bar, getUI: () => bar } as never });
  gd.arpgInst.choose(monster(3) as never);
  world.live({ uim: world.uim });
  expect(bar.x + bar.width / 2).toBe(mStage.stageWidth / 2);
});

it('counts what the player owns while that is shown, and leaves no gap', () => {
  const slots = () => [home.grp_0, home.grp_1, home.grp_2, home.grp_3].filter(({ visible }) => visible).map(({ x }) => x);
  home.showOrHideMoney(true);
  expect([slots(), home.txt_gold.text, home.txt_yuanbao.text, home.txt_money.text]).toEqual([[0, 160, 320], '5', '6', '7']);
  gd.player.level = 100;
  home.showOrHideMoney(false);
  home.showOrHideMoney(true);
  expect(slots()).toEqual([0, 160, 320, 480]);
});

test.each([
  ['a boss', monster(3), 1],
  ['a common monster', monster(2), 0],
  ['a player', { entityType: 6 }, 1],
])('the bar of a target opens for %s: %#', (_who, entity, count) => {
  const opened: unknown[] = [];
  world.live({ uim: { show: (type: number) => void opened.push(type), getUI: () => undefined } as never });
  gd.arpgInst.choose(entity as never);
  world.live({ uim: world.uim });
  expect(opened.length).toBe(count);
});

it('ends a gathering once, whoever tells of its end first', () => {
  const ends: unknown[] = [];
  gd.arpgInst.addObserver({ update: id => void (id === 'stopped' && ends.push(id)) });
  gd.arpgInst.beginProgress({ totalTime: 3, limitTime: 1, typeStr: '占领中', digType: 0, callback: () => gd.arpgInst.stopProgress() });
  const bar = home.children.at(-1)!;
  world.pass(1100);
  expect([ends.length, bar.disposed]).toEqual([2, true]);
});

it('shows one set of gains at a time, keeps two waiting and drops the rest', () => {
  const shown: string[] = [];
  const rune = AttributeRune.ins();
  const draw = (rune as unknown as { draw(lines: { name: string }[]): Group }).draw;
  Object.assign(rune, {
    draw(lines: { name: string }[]) {
      shown.push(lines[0]!.name);
      return draw.call(rune, lines);
    },
  });
  for (const name of ['甲', '乙', '丙', '丁']) rune.checkShowAttribute([{ name, text: '' }]);
  const first = [...shown];
  for (let time = 0; time < 4; time++) world.pass(1600);
  expect([first, shown]).toEqual([['甲'], ['甲', '乙', '丙']]);
});
