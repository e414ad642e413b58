import { ItemBean } from '../beans';
import { defineModel } from '../defineModel';
import { arr, list } from '../schema';

/** Platforms on which eggs hatch. */
export const HatchingModel = defineModel('HatchingModel', 208, {
  in: {
    208002: list({ queue: arr('v'), reward: list(ItemBean), completionTime: 'v' }),
  },
  out: {
    1: [],
    3: ['v'], // platform
    4: ['v', 'v'], // puts an egg on a platform: egg id, platform
    5: ['v', 'v'], // takes back one that still waits: its place, platform
  },
});
