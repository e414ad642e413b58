import { defineModel } from '../defineModel';
import { arr, list } from '../schema';

/** The war of gods and demons. All layouts are ours. */
export const ShenmoModel = defineModel('ShenmoModel', 194, {
  in: {
    194001: { bossId: 'L', state: 'v', bossName: 's', overTime: 'L' },
    194003: list({ rank: 'v', name: 's', killCount: 'v', score: 'v' }),
    194004: { rank: 'v', name: 's', killCount: 'v', score: 'v' },
    194005: { groupDemon: arr('L'), groupGod: arr('L'), noGroup: arr('L') },
    194006: 'v',
    194007: null,
    194009: { x: 'v', y: 'v' },
  },
  out: {
    2: [],
  },
});
