import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { Capability } from '../../core/Capability';
import { gd, goLive } from '../../core/live';
import { clock } from '../../engine/clock';
import { heard, testGame } from '../testGame';

beforeEach(() => {
  clock.freeze(0);
  testGame({ buff: { 9: { parameter: '700', cdTime: 2000 } }, skill: { 5: { releaseType: 2 } } });
});
afterEach(() => {
  Capability.mobileUI = true;
  clock.release();
});

it('frees the use of an item when the worn piece has rested, and takes it back with the piece', () => {
  const { player } = gd;
  const told = heard(player);
  player.equipInfo[301] = { config: { 41: 9 } } as never;
  player.checkNotCostBuff();
  expect(player.lwBuffStaticByItemid[700]).toEqual({ buffId: 9, endTime: 0, cdEndTime: 2 });
  clock.advance(2500);
  expect([player.lwBuffStaticByItemid[700]!.endTime, told.length, player.lwBuffTimeId]).toEqual([-1, 2, 0]);
  Object.assign(player.lwBuffStaticByItemid[700]!, { endTime: 4, cdEndTime: 6 });
  player.checkMinBuffTime();
  clock.advance(2000);
  expect([player.lwBuffStaticByItemid[700]!.endTime, player.minBuffTime]).toEqual([0, 6]);
  player.equipInfo = {};
  player.checkNotCostBuff();
  expect([player.lwBuffStaticByItemid, told.length]).toEqual([{}, 4]);
});

const key = (index: number, type: number, param: number) => ({ index, type, param });

it('lays out the quick slots of either layout', () => {
  const { player } = gd;
  player.sethandyKeys([key(20, 1, 5), key(21, 1, 59001), key(3, 2, 70)]);
  expect(player.mSkillHandKeysArr).toHaveLength(19);
  expect([20, 21, 25, 38].map(slot => player.mSkillHandDic[slot]!.param)).toEqual([5, 0, 58801, 59001]);
  Capability.mobileUI = false;
  player.sethandyKeys([key(3, 2, 70), key(16, 1, 5)]);
  expect([player.handyKeys.length, player.itemKeys, player.keysindex.slice(0, 2)]).toEqual([16, { 70: 3 }, [49, 50]]);
});

it('uses an item once in its cooldown, and lets an aimed skill wait for a touch', () => {
  const used = vi.fn();
  const cast = vi.fn();
  Object.assign(gd.bag, { sendReqUseItem: used, itemCDs: { 71: 100 } });
  goLive({ emIns: { firstPlayer: { ai: { findAttEnemy: () => null, WaiuseSkill: cast } } } as never });
  gd.player.sethandyKeys([key(20, 2, 70), key(21, 2, 71), key(22, 1, 5), key(23, 1, 6)]);
  for (const slot of [20, 21, 22, 23, 24]) gd.player.usehandyKey(slot);
  expect(used.mock.calls).toEqual([[1, 70]]);
  expect([gd.skill.usingSkillid, cast.mock.calls]).toEqual([5, [[6]]]);
});
