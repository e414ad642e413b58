import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Inscriptions in the slots of equipment. */
export const NewmingwenModel = defineModel('NewmingwenModel', 213, {
  in: {
    213003: {
      roleType: 'v',
      newMingWenList: list({ itemId: 'v', index: 'v', equipIndex: 'v', isLock: 'b', time: 'v', awake: 'v' }),
      equipIndex: 'v',
    },
    213004: { roleType: 'v', newMingWenBeans: list({ itemId: 'v', index: 'v', equipIndex: 'v', isLock: 'b', time: 'v', awake: 'v' }) },
  },
  out: {
    1: ['v', 'L', 'v', 'v', 'v'], // role type, item lid, item id, hole, equipment index
    2: ['v', 'v', 'v'], // role type, hole, equipment index
    5: ['v', 'v', 'v'], // role type, equipment index, hole
    6: ['v', 'v'], // hole, equipment index
  },
});
