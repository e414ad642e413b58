import { defineModel } from '../defineModel';
import { arr, list } from '../schema';

/** Letters and the handbook. Attached items are pairs of item and count, as the tables write them. All layouts are ours. */
export const EmailModel = defineModel('EmailModel', 348, {
  in: {
    348001: list({ id: 'v', state: 'v', time: 'v', title: 's', desc: 's', items: 's' }), // all letters: `state` 0 new, 1 read, 2 claimed; `time` in seconds; `items` a list such as "601#3&602#1"
    348002: { id: 'v', state: 'v' }, // a letter has another state
    348004: arr('v'), // deleted letters
    348005: list({ id: 'v', state: 'v', title: 's', desc: 's', items: 's' }), // the handbook
  },
  out: {
    3: ['v', 'v'], // 0 was read, 1 takes the items, 2 deletes; letter id, 0 for all: then only letters go that were read and hold nothing
    4: ['v', 'v'], // 1 claims, 2 deletes; entry of the handbook
    10: [],
  },
});
