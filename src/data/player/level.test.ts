import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { gd } from '../../core/live';
import { ActivityModel } from '../../net/modules/ActivityModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { heard, requests, testGame } from '../testGame';

let told: unknown[][];
let game: ReturnType<typeof testGame>;
const ids = (): unknown[] => told.map(([id]) => id);

beforeEach(() => {
  game = testGame({
    global: { 12701: { value: '60#70' }, 100005: { value: '5' } },
    activitys: { 113: { group: 9 } },
    rein: { 2: { reinLevel: 5 } },
    item: { 11: { 2: '修为' } },
  });
  told = heard(gd.player);
});
afterEach(() => vi.restoreAllMocks());

it('prompts once for a jump over several levels, and asks for one goal at a time', () => {
  const goals = requests(ActivityModel.ins(), 'send3');
  requests(RoleModel.ins(), 'send78');
  const { player } = gd;
  Object.assign(player, { level: 58, levjj: { 50: 1, 60: 0, 70: 0, 90: 0 }, levjjMin: 50 });
  player.setExpLevelUID({ curLevel: 72, levelPower: 5 });
  expect(ids()).toEqual(['recommended', 'experienceAndLevel', 'risen', 'firstDialog']);
  expect([goals, player.levjj[60], player.levjj[70]]).toEqual([[['send3', 9]], 1, 0]);

  told.length = 0;
  player.setExpLevelUID({ curLevel: 72, levelPower: 5 });
  expect(ids()).toEqual(['experienceAndLevel', 'risen']);
  player.setExpLevelUID({ curLevel: 73, levelPower: 5 });
  expect(goals).toHaveLength(2);
  player.setExpLevelUID({ curLevel: 70, levelPower: 5 });
  expect(player.level).toBe(70);
});

it('tells of a rebirth, its gain and the gifts that belong to it', () => {
  vi.spyOn(gd.activity, 'getyihuoGifts').mockReturnValue([[]]);
  gd.player.updateReinInfo({ cfgId: 2, reinNum: 30, fightValue: 8 });
  expect(ids()).toEqual(['rebirthLevel', 'recommended', 'risen', 'rebirth']);
  expect([gd.player.reinLevel, game.notices, game.questions[0]?.[1]]).toEqual([5, [], 234]);

  told.length = 0;
  gd.serv.enterComp = true;
  gd.player.updateReinInfo({ cfgId: 2, reinNum: 40, fightValue: 8 });
  expect(ids()).toEqual(['rebirth']);
  expect(String(game.notices[0])).toContain('修为 *10');
});

it('lets activities be announced that a new level opens while they run', () => {
  const settime = vi.fn();
  game = testGame({}, { reminders: { settime } as never });
  gd.serv.enterComp = true;
  gd.player.setExpLevelUID({ curLevel: gd.player.level + 1, levelPower: 5 });
  expect(settime).toHaveBeenCalledOnce();
});
