import { expect, test } from 'vitest';
import { gd } from '../../core/live';
import { letTell } from '../../data/letTell';
import { hasDot, testWindows } from '../../ui/testWindows';
import '../../ui/hints/hintWorld';
import { SponsorVipWage } from './SponsorVipWage';

test('the next level waits until the reward of the present one is taken', () => {
  const game = testWindows({ killVip2: { 1: { level: 1 }, 2: { level: 2, cost: '2#1' } }, item: { 2: { 0: 2 } } });
  Object.assign(gd.bag, { getCount: () => 5 });
  const record = (hasReward: boolean) => {
    gd.activity.zanZhuData = { level: 1, hasReward };
    letTell(gd.activity, 'sponsors');
  };
  record(false);
  const page = game.open(SponsorVipWage);
  const button = () => [page.btn_act.label, page.btn_act.enabled, hasDot(page.btn_act)];
  const reward = button();
  page.list_levels.selectedIndex = 1;
  record(false);
  const next = button();
  record(true);
  expect([reward, next, button()]).toEqual([
    ['领 取', true, true],
    ['激 活', false, false],
    ['激 活', true, true],
  ]);
  game.close();
});
