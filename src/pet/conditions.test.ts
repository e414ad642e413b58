import { expect, test } from 'vitest';
import { gd } from '../core/live';
import { hintWorld } from '../ui/hints/hintWorld';
import { checkCondition } from '../util/conditions/conditions';

type Own = { spirits?: object; pets?: object };
test.each<[type: number, parameter: string | number, holds: Own, fails: Own]>([
  [261, '2#3', { spirits: { zlLevel: 3 } }, { spirits: { zlLevel: 4 } }],
  [292, 2, { spirits: { zlLevel2: 2 } }, {}],
  [293, 2, {}, { spirits: { zlLevel2: 2 } }],
  [308, '5#0#3', { spirits: { huanhuaZLDic: { 5: 0 } } }, {}],
  [309, 5, {}, { spirits: { huanhuaZLDic: { 5: 0 } } }],
  [402, '4#2#3', { pets: { battlePets: { 4: 3 } } }, {}],
  [404, 2, { spirits: { huanhuaDic: { 1: 0, 2: 0 } } }, { spirits: { huanhuaDic: { 1: 5 } } }],
])('condition %i with "%s"', (conditionType, conditionParam, holds, fails) => {
  const at = ({ spirits, pets }: Own) => {
    hintWorld({ conditions: { 9: { conditionType, conditionParam } } });
    Object.assign(gd.zhanling, spirits);
    Object.assign(gd.zhanchong, pets);
    return checkCondition(9);
  };
  expect([at(holds), at(fails)]).toEqual([true, false]);
});
