import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { requests } from '../../data/testGame';
import { clock } from '../../engine/clock';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import '../../map';
import '../../ui';
import { testWindows } from '../../ui/testWindows';
import { Logic } from '../../util/Logic';
import '../../game/features';
import { TianZaiBoss2, type TianZaiBoss2Render, TianZaiBoss3 } from './dragons';
import { TianZaiBoss1, type TianZaiBoss1Render } from './TianZaiBoss1';

const NOW = 1_000_000;
const row = { showid: '11#12', showReward: '5|6#5', deliver: '77' };
let world: ReturnType<typeof testWindows>;
beforeEach(() => {
  world = testWindows({
    getMonsterConfig: (id: number) => ({ id, name: `首领${id}` }),
    item: { 5: [5, '甲'], 6: [6, '乙'] },
    bossTiaoZhan: { 11001: row, 11002: row, 11003: { ...row, showid: '12', showReward: '5#6' } },
    global: { 220006: { value: '5|9' }, 220007: { value: '7' } },
  });
  gd.serv.servertime = NOW * 1000 - clock.now;
  gd.xuanShang.mapMonster1Time = { 12: { reliveTime: NOW + 3 } };
  Object.assign(gd.bag, { fengyin: 25 });
  requests(XuanshangModel.ins(), 'send3');
});
afterEach(() => {
  vi.restoreAllMocks();
  world.close();
});

it.each([
  [4, ['已复活', '00:00:03'], ['未刷新', '未刷新'], '未刷新'],
  [5, ['已复活', '00:00:03'], ['已复活', '00:00:03'], '未刷新'],
  [7, ['已复活', '00:00:03'], ['已复活', '00:00:03'], '00:00:03'],
])('knows on day %i of a server who has come and who is on his way back', (day, spirits, truths, dragon) => {
  gd.serv.openDay = day;
  const states = (cells: readonly unknown[]) => cells.map(cell => (cell as TianZaiBoss1Render | TianZaiBoss2Render).txt_state.text);
  const seen = [
    states(world.open(TianZaiBoss1, null, 5001).list_boss.cells),
    states(world.open(TianZaiBoss2, null, 5002).list_boss.cells),
    world.open(TianZaiBoss3, null, 5003).txt_state.text,
  ];
  expect(seen).toEqual([spirits, truths, dragon]);
});

it('shows the boss that was chosen with what it gives, and follows new times', () => {
  gd.serv.openDay = 9;
  const travel = vi.spyOn(Logic, 'deliverToFindNpc').mockReturnValue(false);
  const page = world.open(TianZaiBoss2);
  const second = page.list_boss.cells[1] as TianZaiBoss2Render;
  world.tap(second);
  world.pass(4000);
  const states = [second.txt_state.text];
  gd.xuanShang.setMapMonsterTime({ monsters: [{ monsterId: 12, reliveTime: NOW + 64 }], maps: [] });
  world.pass();
  states.push((page.list_boss.cells[1] as TianZaiBoss2Render).txt_state.text);
  world.tap(page.btn_go);
  expect([page.list_reward.data.items.length, states, travel.mock.calls]).toEqual([2, ['已复活', '00:01:00'], [[77, true]]]);
});
