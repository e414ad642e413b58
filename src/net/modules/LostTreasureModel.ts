import { defineModel } from '../defineModel';

/** A treasure on the map that one player holds. All layouts are ours. */
export const LostTreasureModel = defineModel('LostTreasureModel', 35, {
  in: {
    35001: { lid: 'L', name: 's', unionName: 's' },
    35002: 'v', // own points
    35004: { x: 'v', y: 'v' },
    35005: 'v', // id of the reward that was taken
    35007: 'v', // id of the reward that was taken
  },
  out: {},
});
