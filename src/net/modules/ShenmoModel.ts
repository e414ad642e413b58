import { defineModel } from '../defineModel';
import { arr, list } from '../schema';

export const ShenmoModel = defineModel('ShenmoModel', 194, {
  in: {
    194001: { bossId: 'L', state: 'v', bossName: 's', overTime: 'L' }, // ours
    194003: list({ rank: 'v', name: 's', score: 'v' }),
    194004: { rank: 'v', name: 's', score: 'v' },
    194005: { groupDemon: arr('L'), groupGod: arr('L'), noGroup: arr('L') }, // ours
    194006: 'v', // ours
    194007: null,
    194009: { x: 'v', y: 'v' },
  },
  out: {
    2: [],
  },
});
