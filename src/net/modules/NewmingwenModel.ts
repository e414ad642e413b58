import { defineModel } from '../defineModel';
import { list, rec } from '../schema';

/** A hole and what is set into it. */
const NewMingWenBean = rec({ itemId: 'v', index: 'v', equipIndex: 'v', isLock: 'b', time: 'v', awake: 'v' });

/** Inscriptions in the slots of equipment. */
export const NewmingwenModel = defineModel('NewmingwenModel', 213, {
  in: {
    213003: { roleType: 'v', newMingWenList: list(NewMingWenBean), equipIndex: 'v' },
    213004: { roleType: 'v', newMingWenBeans: list(NewMingWenBean) },
  },
  out: {
    1: ['v', 'L', 'v', 'v', 'v'], // role type, item lid, item id, hole, equipment index
    2: ['v', 'v', 'v'], // takes an inscription out, with its stars: role type, hole, equipment index
    5: ['v', 'v', 'v'], // role type, equipment index, hole
    6: ['v', 'v'], // hole, equipment index
  },
});
