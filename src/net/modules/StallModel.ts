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
    4: ['L', 'v', 'L'], // lays something on the own stall: lid, count, price of one; the zone tells the price of all
    5: ['L'], // takes it back, into the bag: `lid`
    6: ['v'], // mode
    7: ['L', 'L'], // buys from a stall: seller `rid`, item `lid`
  },
});
