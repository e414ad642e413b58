import { afterEach, beforeEach, expect, it } from 'vitest';
import { fromZone } from '../../control/fromZone';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import { DailyactiveModel } from '../../net/modules/DailyactiveModel';
import '../../game/features';
import '../../map';
import '../../ui';
import { testWindows } from '../../ui/testWindows';
import type { KillGoal } from './goals';
import { QnbzPage, QnbzPage1, type QnbzRender } from './KillPages';

let world: ReturnType<typeof testWindows>;
let sent: unknown[][];
beforeEach(() => {
  const goal = (id: number) => [id, { id, type: 1, name: `${id}`, goal: 10 * id }];
  world = testWindows({ dailymission: { 1: Object.fromEntries([1, 2, 3].map(goal)) }, hongbaoturntable: {}, goals: {} });
  sent = requests(DailyactiveModel.ins(), 'send5', 'send7', 'send11');
  const goalList = [2, 1, 0].map((status, at) => ({ id: 10 * (at + 1), status, progress: 7 - at }));
  gd.lilian.updateQnbzInfo({ goalList, count: 1, useCount: 4, hasTurn: [] });
});
afterEach(() => world.close());

it('puts goals that were paid last, and pays those that are met', () => {
  const page = world.open(QnbzPage);
  world.tap((page.list_goals.cells[0] as QnbzRender).state_lq);
  expect((page.list_goals.data.items as KillGoal[]).map(({ id }) => id)).toEqual([2, 3, 1]);
  expect([page.txt_killed.text, gd.lilian.shengyuZhuanPan, sent]).toEqual(['当前击杀：7', 0, [['send5'], ['send7', 1, 20]]]);
});

it('turns the hand to the prize that was won, at once when the player wants it so', () => {
  const page = world.open(QnbzPage1);
  sent.length = 0;
  fromZone(56012, 1);
  world.pass(3100);
  const turned = [page.handAngle, sent.length];
  gd.lilian.isSkip = true;
  fromZone(56012, 5);
  expect([turned, page.handAngle, sent.length]).toEqual([[1440, 1], 540, 2]);
});
