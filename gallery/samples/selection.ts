/*
 * Prepares divine sets, boss timers and selection tasks, and shows the pages that use them. Piece
 * names are put together from a set name and a shared list of endings, whose order also decides
 * the slot numbers.
 */
import { npcTreasures } from '../../src/core/doors';
import { cm, gd } from '../../src/core/live';
import { letTell } from '../../src/data/letTell';
import { RolePop_shenxuan } from '../../src/equip/selection/RolePop_shenxuan';
import { selectionPage, shenxuan_soul } from '../../src/equip/selection/shenxuan_soul';
import { XingZhuangPanel } from '../../src/equip/selection/XingZhuangPanel';
import { Long } from '../../src/net/Long';
import { DateUtil } from '../../src/util/DateUtil';
import { samples, scenes } from '../game';
import { item, pageScene, wear } from '../props';

/** Wears the first pieces of a set, whose names begin alike. */
const PIECES = ['杖', '戒', '镯', '冠', '袍', '履', '带', '链', '环', '珠'];
/**
 * Slots and lids both count up from first: ('海神', 640, 4) gives 640 to 643. A count above ten
 * still gives ten pieces.
 */
const setOf = (name: string, first: number, count: number) =>
  PIECES.slice(0, count).map((piece, i) => ({ index: first + i, lid: new Long(first + i, 0), itemId: item(name + piece) }));

samples[734] = () => {
  const group = (id: number, equips: object[]) => ({ group: id, equips });
  // Group 21 is complete with ten pieces, while group 22 has only four; the bag below holds all
  // ten of that second set.
  gd.player.setXingGongEquip([group(21, setOf('神使', 640, 10)), group(22, setOf('海神', 640, 4))] as never);
  gd.player.setXingGongActiveGroup({ group: [1, 11, 21], canUse: [1, 11, 21, 22] });
  gd.bag.equipList = setOf('海神', 640, 10).map((piece, gridIndex) => ({ ...piece, count: 1, gridIndex })) as never;
};
samples[699] = () => {
  gd.trea.resureIdByType = { 1: 104, 2: 200 };
  npcTreasures.open(null, 1);
};
samples[548] = () => {
  // The server clock counts milliseconds and this field seconds, hence the division. The boss
  // returns a little over an hour from now.
  gd.xuanShang.mapMonster1Time = { 2602: { reliveTime: DateUtil.serverNow() / 1000 + 3700 } };
  gd.setting.allChuangShiRemind = { 2601: { monsterId: 2601, state: 1 } } as never;
  // Told 100 milliseconds later on the real timer, after this function has returned.
  setTimeout(() => letTell(gd.xuanShang, 'returns'), 100);
};

const selected = selectionPage.tell({ data: { type: 1, type1: 1 } });
/** The second task of the first set is on its way. */
function select(): void {
  const goal = (goalId: number, curCount: number) => [{ goalId, curCount }];
  gd.equiptask.setTasks({
    nowTaskId: 12,
    taskList: [
      { taskId: 11, state: 3, goalDataList: [] },
      { taskId: 12, state: 2, goalDataList: goal(57_712, 7) },
      { taskId: 21, state: 2, goalDataList: goal(57_721, 0) },
    ],
  });
  // The slots agree with the order of PIECES from 171: the staff is first, the robe fifth at 175
  // and the chain eighth at 178.
  wear([
    [171, '青龙杖'],
    [175, '青龙袍'],
    [178, '青龙链'],
  ]);
}
scenes['divine selection'] = pageScene(RolePop_shenxuan, selected, select);
samples[5776] = () => {
  select();
};
scenes['beast souls'] = pageScene(shenxuan_soul, selected, () => {
  gd.shenxuan.setShenxuanZfInfo([
    { group: 1, level: 4 },
    { group: 2, level: 10 },
  ]);
});
scenes['sets as a whole'] = pageScene(XingZhuangPanel, undefined, () => {
  // Only the indexes 171 to 180 are kept from setOf, since wear takes pairs of slot and name.
  wear(setOf('青龙', 171, 10).map(({ index }, i) => [index, `青龙${PIECES[i]}`] as const));
  // The value is a list split by bars, and its first entry becomes the fashion id.
  gd.player.fashionId = Number(String(cm.global[43_001]?.value).split('|')[0]);
});
