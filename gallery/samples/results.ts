import { gd } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { sampleRows, samples } from '../game';
import { item } from './items';

const GOODS = ['流火阔刀', '赤晶', '强化石', '经验丹', '灵羽', '龙骨', '沧浪阔刀', '寒玉阔刀', '金创药'];
const goods = (count: number) => GOODS.slice(0, count).map((name, at) => ({ itemId: item(name), count: 1 + at * at }));
const reward = (count: number, more: object = {}) => ({
  ...{
    itemBean: goods(count),
    success: true,
    dropType: 1,
    bossOwnerName: '青衫不改',
    bossOwnerUnionName: '云海阁',
    isShowOwner: 0,
    effect: 0,
  },
  ...more,
});

sampleRows.activityCrtgift = { 9: { 1: { 2: { box: 1, multiple: 3 } } } };

Object.assign(samples, {
  483: () => new UIData(2),
  730: () => new UIData(reward(9), 97),
  740: () => {
    Object.assign(gd.activity, { baojiZP: { num: 1, index: 2 } });
    return new UIData({ id: 9 });
  },
  772: () => new UIData({ result: true, rankStage: 4, star: 3, continuousWinCount: 5, rewardList: goods(4) }),
  789: () => new UIData(reward(6), 97),
  790: () => new UIData(reward(5), 1, 2),
  794: () => new UIData(501),
  804: () => new UIData(null, { type: 1, list: goods(6) }, { type: 2, list: goods(3) }),
  839: () => new UIData({ itemBean: goods(3) }),
});
