import { defineModel } from '../defineModel';
import { rec } from '../schema';

const step = rec({ lid: 'L', x: 'v', y: 'v' });

/** Steps and turns. All layouts and requests are ours; the walker itself hears nothing unless a step is refused. */
export const MoveModel = defineModel('MoveModel', 68, {
  in: {
    68004: step, // walks
    68005: step, // runs
    68008: { lid: 'L', dir: 'v' },
  },
  out: {
    1: ['v', 'v'], // walk to the cell x, y
    2: ['v', 'v'], // run to the cell x, y
    3: ['v'], // turn
  },
});
