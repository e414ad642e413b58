import { gd } from '../core/live';
import { partWithin, type Tests, within } from '../util/conditions/need';

/** Conditions about mounts, war spirits, their forms, and pets. */
export const conditions: Tests = {
  261: within(() => gd.zhanling.zlLevel),
  292: ({ value }) => gd.zhanling.zlLevel2 >= value,
  293: ({ value }) => gd.zhanling.zlLevel2 < value,
  308: partWithin(id => gd.zhanling.huanhuaZLDic[id]),
  309: ({ value }) => !(value in gd.zhanling.huanhuaZLDic),
  402: partWithin(pet => gd.zhanchong.battlePets[pet] ?? 0),
  404: ({ value }) => Object.keys(gd.zhanling.huanhuaDic).length >= value,
};
