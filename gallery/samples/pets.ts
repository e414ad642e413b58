import { cm, gd } from '../../src/core/live';
import { UIData } from '../../src/core/UIData';
import { samples } from '../game';
import { tab, wear } from './furnace';
import { item } from './items';

Object.assign(samples, {
  446: () => new UIData({ config: cm.item[item('灵宠之卵')] }),
  3046: () => new UIData(),
  3047: () => new UIData(),
  674() {
    Object.assign(gd.player, { xl_upLevel: 9, xl_reinLevel: 2 });
    Object.assign(gd.zhanchong, { battlePets: { 1: 3, 2: 1 }, nowGroup: 1 });
    wear([
      [1301, '游侠斗笠'],
      [1304, '游侠腰刀'],
      [1310, '游侠信物'],
    ]);
    return new UIData(null, tab());
  },
});

/** The war drum stands at its fourth stage, and today's reward waits. */
samples[503] = () => {
  Object.assign(gd.fashen, { zgstar: 36, rewardGetCnt: 0 });
  return new UIData();
};
