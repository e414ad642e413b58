import { defineModel } from '../defineModel';
import { list, opt, rec } from '../schema';

const WingBean = rec({ wingId: 'v', illusionId: 'v', blessingValue: 'v', danNum: 'v', canActivity: 'b' });
const WingEquipBean = rec({ index: 'v', itemId: 'v', uniqueId: 'L' });

/** Light rings. The requests 4 and 13 are ours. */
export const WingModel = defineModel('WingModel', 18, {
  in: {
    18001: { fightValue: 'v', wingBean: opt(WingBean) },
    18003: { fightValue: 'v', wingBean: opt(WingBean) },
    18005: { fightValue: 'v', wingBean: opt(WingBean), from: 'v' },
    18006: { fightValue: 'v', wingEquipList: list(WingEquipBean) },
    18008: { equipPower: 'v', wingPower: 'v', wingEquipBean: opt(WingEquipBean) },
    18014: { probability: 'v', level: 'v' },
  },
  out: {
    4: ['b', 'v'], // whether to buy what is missing, role type
    13: ['v', 'v'], // ring row id, role type
    15: [],
  },
});
