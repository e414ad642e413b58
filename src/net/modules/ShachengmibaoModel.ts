import { ItemBean } from '../beans';
import { defineModel } from '../defineModel';
import { arr, list } from '../schema';

/** Treasures hidden in the castle. */
export const ShachengmibaoModel = defineModel('ShachengmibaoModel', 335, {
  in: {
    335002: { collectedMid: arr('L'), count: 'v' },
    335003: list(ItemBean),
  },
  out: {
    1: ['L'], // target entity id
  },
});
