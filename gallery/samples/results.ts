/*
 * Opens the windows that close a fight or a draw, each with a made-up outcome. The rewards come
 * from two helpers, so a sample only says how many items it wants.
 */
import { assistResult, fightResult, ladderResult, nestResult, robberyResult, trialResult, wheelReward } from '../../src/core/doors';
import { gd } from '../../src/core/live';
import { invasionResult, wonBuff } from '../../src/dungeon/doors';
import { excuses, sampleRows, samples } from '../game';
import { item } from '../props';

const GOODS = ['流火阔刀', '赤晶', '强化石', '经验丹', '灵羽', '龙骨', '沧浪阔刀', '寒玉阔刀', '金创药'];
/**
 * Amounts grow as 1, 2, 5, 10 and so on, to show short and long numbers. A count above nine still
 * gives nine items.
 */
const goods = (count: number) => GOODS.slice(0, count).map((name, at) => ({ itemId: item(name), count: 1 + at * at }));
/**
 * Fields in more are spread last and so replace the defaults.
 */
const reward = (count: number, more: object = {}) => ({
  itemBean: goods(count),
  success: true,
  dropType: 1,
  bossOwnerName: '青衫不改',
  bossOwnerUnionName: '云海阁',
  isShowOwner: 0,
  effect: 0,
  ...more,
});

// The keys 9, 1 and 2 are the same numbers as the id, num and index used by sample 740.
sampleRows.activityCrtgift = { 9: { 1: { 2: { box: 1, multiple: 3 } } } };

Object.assign(samples, {
  483: () => robberyResult.open(2),
  730: () => trialResult.open(reward(9)),
  740: () => {
    Object.assign(gd.activity, { baojiZP: { num: 1, index: 2 } });
    wheelReward.open({ id: 9, group: 0, showType: 0 });
  },
  772: () => ladderResult.open({ result: true, rankStage: 4, star: 3, continuousWinCount: 5, rewardList: goods(4) }),
  789: () => fightResult.open(reward(6), 97),
  790: () => nestResult.open(reward(5), 1, 2),
  794: () => wonBuff.open(501),
  804: () => invasionResult.open(null, { type: 1, list: goods(6) }, { type: 2, list: goods(3) }),
  839: () => assistResult.open({ itemBean: goods(3) }),
});
excuses[483] = { 'show nothing': 'the map shows through beside the words' };
