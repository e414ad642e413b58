import { afterEach, expect, it, vi } from 'vitest';
import { packs } from '../core/doors';
import { gd } from '../core/live';
import type { Button } from '../engine/Button';
import '../map';
import '../ui';
import { hasDot, testWindows } from '../ui/testWindows';
import type { UIBase } from '../ui/UIBase';
import { ShenJianMijing } from './dragonSleep/ShenJianMijing';
import { FeiJianBossPanel } from './gardens/FeiJianBossPanel';
import { ShenJianBossPop } from './gates/ShenJianBossPop';
import '../game/features';
import { DragonShenXuanBoss } from './relics/DragonShenXuanBoss';

const OFFER = 9;
let world: ReturnType<typeof testWindows>;
afterEach(() => {
  world.close();
  vi.restoreAllMocks();
});

it.each<[string, new () => UIBase, string]>([
  ['relics', DragonShenXuanBoss, 'btn_act'],
  ['realm of the sleeping dragon', ShenJianMijing, 'btn_gift'],
  ['dark gate', ShenJianBossPop, 'btn_activity'],
  ['realm of the flying swords', FeiJianBossPanel, 'btn_act'],
])('the packs of the %s call the player until he has looked at them', (_, Page, name) => {
  const pack = { 1: { id: 1, time: 2 } };
  const boss = { typeName: '首领', showid: 71, showReward: '', deliver: 1, mapid: 1 };
  world = testWindows({
    getMonsterConfig: (id: number) => ({ id, name: `首领${id}` }),
    bossTiaoZhan: { 1: { ...boss, type: 1, type1: 8, type2: 2 }, 2: { ...boss, type: 2, type1: 14, type2: 1 } },
    mapPlay: { 1: { id: 1, name: '一', mapType: 49, monsterId: '71#72#73#74#75', activity: OFFER } },
    activitys: { [OFFER]: { id: OFFER } },
    purchase: { [OFFER]: pack, 900560: pack, 900561: pack },
    global: { 370004: { value: `1#${OFFER}#0` } },
  });
  world.live({ activityTimes: { checkActivityState: () => true } as never });
  Object.assign(gd.recharge, { PurchaseInfo: {} });
  Object.assign(gd.activity, { checkOnePurchaseShow: () => true });
  const opened = vi.spyOn(packs, 'toggle').mockReturnValue(undefined);
  const page = world.open(Page);
  const button = page[name as keyof UIBase] as unknown as Button;
  const before = [button.visible, hasDot(button)];
  world.tap(button);
  expect([before, opened.mock.calls.length, button.visible, hasDot(button)]).toEqual([[true, true], 1, true, false]);
});
