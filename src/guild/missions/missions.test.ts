import { afterEach, expect, it } from 'vitest';
import { gd } from '../../core/live';
import { heard, requests } from '../../data/testGame';
import '../../game/features';
import { DailyactiveModel } from '../../net/modules/DailyactiveModel';
import { testWindows } from '../../ui/testWindows';
import { missionRows } from './GuildTaskPanel';

const SHUT = 9;
let world: ReturnType<typeof testWindows>;
afterEach(() => world.close());

it('lists missions that can be claimed first and paid ones last, without those that are not for the player', () => {
  const row = (goals: number, showcondition?: number) => ({ goals, boxid: '7#1', showcondition });
  world = testWindows({
    conditions: { [SHUT]: { conditionType: 1, conditionParam: 100 } },
    item: { 7: { 0: 7 } },
    mission: { 1: { 1: row(101), 2: row(102), 3: row(103), 4: row(104, SHUT) }, 2: { 5: row(105, SHUT) } },
    goals: { 101: { count: 5, goInfo: '除妖' }, 102: { count: 9, link: '549' }, 103: { count: 2 } },
  });
  const sent = requests(DailyactiveModel.ins(), 'send10');
  const told = heard(gd.lilian);
  const goalList = [2, 0, 1, 1].map((status, at) => ({ id: at + 1, status, progress: at }));
  gd.lilian.updateMissionTaskData({ type: 1, goalList });
  const rows = missionRows(1);
  expect(rows.map(({ status, button, progress }) => [status, button, progress?.join('/')])).toEqual([
    [1, '领取奖励', '2/2'],
    [99, '前 往', '1/9'],
    [2, undefined, '0/5'],
  ]);
  rows[0]!.tap!();
  expect([sent, told.flat(), gd.angler.guildTaskHint]).toEqual([[['send10', 1, 103]], expect.arrayContaining(['missions']), true]);
  expect([1, 2].map(type => gd.lilian.missionShowByType(type))).toEqual([true, false]);
});

it('names a rank, and the lack of one', () => {
  world = testWindows({ junxian: { 0: { name: '' }, 3: { name: '百夫长' } } });
  gd.lilian.setJunXianInfo({ lv: 3, fightValue: 900, hasDrawCount: 1, lastDrawTime: 5 });
  expect([gd.lilian.junxian_name, gd.lilian.junxian_hasDrawCount]).toEqual(['百夫长', 1]);
  gd.lilian.updateJueXian({ lv: 0, fightValue: 0 });
  expect(gd.lilian.junxian_name).toBe('无');
});
