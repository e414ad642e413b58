import { defineModel } from '../defineModel';
import { list, opt } from '../schema';

/** Light rings. The requests 4 and 13 are ours. */
export const WingModel = defineModel('WingModel', 18, {
  in: {
    18001: { fightValue: 'v', wingBean: opt({ wingId: 'v', illusionId: 'v', blessingValue: 'v', danNum: 'v', canActivity: 'b' }) },
    18003: { fightValue: 'v', wingBean: opt({ wingId: 'v', illusionId: 'v', blessingValue: 'v', danNum: 'v', canActivity: 'b' }) },
    18005: {
      fightValue: 'v',
      wingBean: opt({ wingId: 'v', illusionId: 'v', blessingValue: 'v', danNum: 'v', canActivity: 'b' }),
      from: 'v',
    },
    18006: { fightValue: 'v', wingEquipList: list({ index: 'v', itemId: 'v', uniqueId: 'L' }) },
    18008: { equipPower: 'v', wingPower: 'v', wingEquipBean: opt({ index: 'v', itemId: 'v', uniqueId: 'L' }) },
    18014: { probability: 'v', level: 'v' },
  },
  out: {
    4: ['b', 'v'], // whether to buy what is missing, role type
    13: ['v', 'v'], // ring row id, role type
    15: [],
  },
});
