import { afterEach, beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { PcKeyBoardEvent, PcKeyCode } from '../core/keyboard';
import { gd } from '../core/live';
import { Vars, zara } from '../core/settings';
import { UIData } from '../core/UIData';
import { RoleModel } from '../net/modules/RoleModel';
import { testWindows } from '../ui/testWindows';
import { offersGiftCodes } from './basic/SystemSet_jc';
import { SystemSet_bh } from './pages/SystemSet_bh';
import { SystemSet_key } from './pages/SystemSet_key';
import { SystemSet_sq } from './pages/SystemSet_sq';
import { SystemSetPop } from './SystemSetPop';

const pickup = (id: number, type: number) => ({ id, type, itemid: id + 1000, typeName: `类${type}` });
const [A, B, C] = [pickup(5001, 1), pickup(5002, 1), pickup(5003, 2)];
let world: ReturnType<typeof testWindows>;
let sent: MockInstance;

beforeEach(() => {
  world = testWindows({ pickup: { 1: { 5001: A, 5002: B }, 2: { 5003: C } }, pickup_id: { 5001: A, 5002: B, 5003: C } });
  sent = vi.spyOn(RoleModel.ins(), 'send23').mockReturnValue(undefined);
});
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});

/** The zone's answer to a change. */
const echo = (key: number, more = {}) =>
  gd.player.changeRoleSettingInfo({ key, state: false, state1: false, value: 0, value2: 0, ...more });

test('links from other windows open the protection and the pick-up page', () => {
  const pages = [1, 3].map(tab => {
    const window = world.open(SystemSetPop, new UIData(null, tab), 579);
    const { page } = window;
    world.uim.hide(579);
    return page!.constructor.name;
  });
  expect(pages).toEqual(['SystemSet_bh', 'SystemSet_sq']);
});

test('a threshold keeps its switch, a switch its threshold, also before the zone has answered; a second tap until then changes nothing', () => {
  const page = world.open(SystemSet_bh);
  echo(1187, { value: 40 });
  page.slider4.emit('change', 55);
  const seen = [1, 2].map(() => {
    world.tap(page.jbcheck8);
    return page.jbcheck8.selected;
  });
  expect(seen).toEqual([false, false]);
  expect(sent.mock.calls).toEqual([
    [1187, false, undefined, 55, -1],
    [1187, true, undefined, 55, -1],
    [1187, true, undefined, 55, -1],
  ]);
  expect(page.sliTxt4.text).toContain('40%');
  echo(1187, { state: true, value: 55 });
  expect([page.sliTxt4.text, page.jbcheck8.selected, page.slider4.value]).toEqual(['角色生命低于55%, 使用瞬回药', true, 55]);
});

test('a kind of things is switched as a whole; what the zone never told of is picked up', () => {
  const page = world.open(SystemSet_sq);
  echo(5001, { state: false, state1: true });
  world.pass();
  world.tap((page.list.cells[0] as unknown as { grp_2: never }).grp_2);
  expect(sent.mock.calls).toEqual([
    [5001, false, true, -1, -1],
    [5002, false, true, -1, -1],
  ]);
});

test('a key goes to the window that the player chose last, and fixed keys stay', () => {
  const page = world.open(SystemSet_key);
  const press = (keyCode: number) => {
    world.tap(page.list_chosen.cells[0]!);
    world.stage.emit(PcKeyBoardEvent.PCKeyDown, { keyCode } as KeyboardEvent);
  };
  echo(1227, { value: PcKeyCode.V });
  for (const fixed of [PcKeyCode.M, PcKeyCode.Q, PcKeyCode.F5, PcKeyCode.ESCAPE]) press(fixed);
  expect(sent).not.toHaveBeenCalled();
  press(PcKeyCode.V);
  expect(sent.mock.calls).toEqual([
    [1227, undefined, undefined, 0, -1],
    [1229, undefined, undefined, PcKeyCode.V, -1],
  ]);
});

test.each([
  ['usually', 1, 1, false, false, true],
  ['not in a review build', 1, 999, true, false, false],
  ['not on iOS', 1, 999, false, true, false],
  ['on a strict channel not at level 200', 68, 200, false, false, false],
  ['there from level 201 on, whatever the build', 68, 201, true, true, true],
])('gift codes can be entered: %s', (_, channel, level, banshu, isIOSbuild, offered) => {
  const before = [{ ...Vars }, zara.isIOSbuild] as const;
  Object.assign(Vars, { $channel: channel, banshu });
  zara.isIOSbuild = isIOSbuild;
  gd.player.level = level;
  expect(offersGiftCodes()).toBe(offered);
  Object.assign(Vars, before[0]);
  zara.isIOSbuild = before[1];
});
