import { defineModel } from '../defineModel';

/** Trading face to face; what each side offers comes with the bag. All layouts are ours. */
export const TradeModel = defineModel('TradeModel', 356, {
  in: {
    356002: { uid: 'L', name: 's' }, // somebody wants to trade
    356003: { uid: 'L', name: 's' }, // who the partner is; nobody (0) once the trade is over
    356004: { uid: 'L', step: 'v' }, // how far a side is: 1 its offer stands, 2 it agrees
  },
  out: {
    1: ['L'], // asks a player
    5: ['L', 'b'], // answers
    6: ['v'], // 1 the own offer stands, 2 agrees, 5 cancels
  },
});
