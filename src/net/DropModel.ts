import { defineModel, open } from './defineModel';
import { list } from './schema';

export const DropModel = defineModel('DropModel', 114, {
  in: {
    114002: list({ top: 'v', time: 'L', mapId: 'v', monsterId: 'v', itemId: 'v', rName: 's' }), // ours
  },
  out: {
    1: open(),
  },
});
