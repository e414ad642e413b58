import { afterEach, beforeEach, expect, it } from 'vitest';
import type { CallBack3 } from '../core/callbacks';
import { gd } from '../core/live';
import { heard, requests } from '../data/testGame';
import { GamepvpModel } from '../net/modules/GamepvpModel';
import '../map';
import '../ui';
import { testWindows } from '../ui/testWindows';
import { KuafuCaptureStrongholdPop } from './honour/pages';
import { KuaFuTvTCountdown } from './tvt/KuaFuTvTCountdown';
import '../game/features';

let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({ duplicate: { 69001: { id: 69001, buyTimes: '5#30' } }, global: { 330012: { value: 3 } } });
});
afterEach(() => world.close());

it('sells battles of the canyon, and tells how many were bought today', () => {
  const sent = requests(GamepvpModel.ins(), 'send23');
  gd.honourbattle.qzjdpanelinfo = { buyCount: 2 } as never;
  const page = world.open(KuafuCaptureStrongholdPop);
  world.tap(page.btn_add);
  const [[, question, , , answer] = []] = world.questions as [string, string, string, string[], CallBack3][];
  answer?.exec(1);
  expect(question).toContain('今日已购买次数：2/5');
  expect(sent).toEqual([['send23', 15]]);
});

it('counts down to a battle of teams, which then begins', () => {
  const told = heard(gd.arpgInst);
  gd.arpgInst.createTime = Math.floor(gd.serv.servertime / 1000);
  const { txt_left } = world.open(KuaFuTvTCountdown);
  const before = Number(txt_left.text);
  world.pass(4000);
  expect([before > 0, told.filter(([id]) => id === 706).length, world.uim.getUI(5000)]).toEqual([true, 1, undefined]);
});
