import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { feature } from '../../core/features';
import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { testWindows } from '../testWindows';
import { NpcDialogBase } from './NpcDialogBase';
import { NpcDialogManager } from './NpcDialogManager';

const tapped = vi.fn();
const heard = vi.fn();
class Talk extends withSkin(NpcDialogBase, skin('TestTalkSkin', { w: 300, h: 200, parts: { btn_go: { text: '前往' } } })) {
  protected override initBase(): void {
    super.initBase();
    this.hear(gd.player, { totalPower: heard });
  }
  override refresh(): void {
    this.addAutoEventListener(tapped, this.btn_go);
  }
}
feature({ npcDialogs: { 9001: Talk, 9002: class extends Talk {} } });

let world: ReturnType<typeof testWindows>;
let talks: NpcDialogManager;
beforeEach(() => {
  for (const one of [tapped, heard]) one.mockClear();
  world = testWindows();
  talks = new NpcDialogManager();
  talks.init();
});
afterEach(() => world.close());

test('one NPC dialog stands at a time, and each showing begins anew', () => {
  talks.showTips(9001, { id: 1 });
  const first = talks.curTip as Talk;
  talks.showTips(9002, { id: 2 });
  expect([first.stage, talks.curTip?.data]).toEqual([null, { id: 2 }]);
  talks.showTips(9001, { id: 3 });
  world.pass();
  expect(talks.curTip).toBe(first);
  world.tap(first.btn_go);
  gd.player.setTotalPower(0);
  expect([tapped.mock.calls.length, heard.mock.calls.length]).toEqual([1, 1]);
  talks.closeTip();
  gd.player.setTotalPower(0);
  expect([heard.mock.calls.length, first.stage, talks.curTip]).toEqual([1, null, null]);
});

test('the activity buttons make room for the dialog', () => {
  const bar = { visible: true };
  vi.spyOn(world.uim, 'getUI').mockImplementation(type => (type === 226 ? (bar as never) : undefined));
  talks.showTips(9001);
  const during = bar.visible;
  talks.closeTip();
  expect([during, bar.visible]).toEqual([false, true]);
});
