import { Item } from '../beans';
import { defineModel } from '../defineModel';
import { list, opt, rec } from '../schema';

const Goods = rec({ itemBean: opt(Item), price: 'L' });

/** Stalls where players sell to each other. All messages of the zone and request 4 are ours. */
export const StallModel = defineModel('StallModel', 332, {
  in: {
    332002: list({ rid: 'L', name: 's', items: list(Goods) }),
    332003: { rid: 'L', name: 's', items: list(Goods), countdown: 'v' },
  },
  out: {
    1: ['v'], // kind
    4: ['L', 'v', 'L'], // lid, count, price of all
    5: ['L'], // item `lid`
    6: ['v'], // mode
    7: ['L', 'L'], // seller `rid`, item `lid`
  },
});
