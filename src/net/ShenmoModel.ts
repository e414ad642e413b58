import { defineModel, open } from './defineModel';
import { arr } from './schema';

export const ShenmoModel = defineModel('ShenmoModel', 194, {
  in: {
    194001: { bossId: 'L', state: 'v', bossName: 's', overTime: 'L' }, // ours
    194003: open(),
    194004: open(),
    194005: { groupDemon: arr('L'), groupGod: arr('L'), noGroup: arr('L') }, // ours
    194006: 'v', // ours
    194007: open(),
    194009: open(),
  },
  out: {
    2: [],
  },
});
