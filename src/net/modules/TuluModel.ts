import { defineModel } from '../defineModel';
import { arr, list, rec } from '../schema';

const EquipLevel = rec({ type: 'v', level: 'v' });

/** The catalogue of heroes. */
export const TuluModel = defineModel('TuluModel', 234, {
  in: {
    234002: list({ tid: 'v', level: 'v' }),
    234004: { tid: 'v', level: 'v' },
    234006: arr('v'),
    234009: list({ tid: 'v', tuLuEquipBean: list(EquipLevel) }),
    234010: { tid: 'v', tuLuEquipList: list(EquipLevel) },
    234012: { tid: 'v', size: 'v' },
  },
  out: {
    1: [],
    3: ['v'], // entry id
    5: ['v'], // entry id
    7: ['v'], // reward row id
    8: ['v', 'v'], // entry id, slot type
    11: ['v'], // entry id
  },
});
