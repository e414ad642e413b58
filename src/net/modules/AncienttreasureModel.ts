/*
 * Defines module 222's messages: suits come in as a list or singly, and the request carries a suit
 * id.
 */
import { defineModel } from '../defineModel';
import { arr, list, opt, rec } from '../schema';

/**
 * Both 222001 and 222002 use this layout, so an edit here changes both.
 */
const Suit = rec({ suitId: 'v', itemIds: arr('v'), level: 'v', count: 'v', maxLevel: 'v', percentage: 'v' });

/** Suits of rare treasures. */
export const AncienttreasureModel = defineModel('AncienttreasureModel', 222, {
  in: {
    222001: list(Suit),
    222002: opt(Suit),
  },
  out: {
    3: ['v'], // suit id
  },
});
