import { siegeRewards } from '../../src/activity/doors';
import { merchant } from '../../src/core/doors';
import { cm, gd } from '../../src/core/live';
import { samples } from '../game';
import { openStores } from './shop';

Object.assign(samples, {
  779: () => {
    openStores();
    merchant.open(cm.npc[8607]!);
  },
  780: () => siegeRewards.open(3),
  781: () => {
    const pieces = [1, 5].map(index => ({ index, subtype: 0, itemId: 0 }));
    gd.union.sbkUniInfo = { unionName: '云海阁', ladderList: [{ name: '一剑霜寒', sex: 1, equipList: pieces, showFashion: [] }] };
    gd.union.sbkHistory = ['第一次攻沙：听雨楼 占领沙城', '第二次攻沙：云海阁 占领沙城', '第三次攻沙：云海阁 守住沙城'];
  },
} satisfies typeof samples);
