import { defineModel } from '../defineModel';
import { list } from '../schema';

/** God-xuan equipment. */
export const ShenxuanEquipModel = defineModel('ShenxuanEquipModel', 169, {
  in: {
    169007: { level: 'v', fightPower: 'v' },
    169009: { level: 'v', fightPower: 'v' },
    169011: list({ group: 'v', level: 'v' }),
  },
  out: {
    8: [],
    10: ['v'], // slot index
  },
});
