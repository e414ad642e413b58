import { Buff } from '../beans';
import { defineModel, open } from '../defineModel';
import { list } from '../schema';

/** Skills, hits and deaths on the map. All layouts are ours. */
export const FightModel = defineModel('FightModel', 69, {
  in: {
    // a blow or a spell, and what each target loses
    69002: {
      attackerId: 'L',
      targetId: 'L',
      type: 'v',
      skillId: 'v',
      level: 'v',
      x: 'v',
      y: 'v',
      dir: 'v',
      hurtList: list({ targetId: 'L', hurt: 'L', effectValue: 'v', plus: 'v', mp: 'L' }),
      bufferList: list(Buff),
    },
    69003: { attackerId: 'L', targetList: list({ targetId: 'L', x: 'v', y: 'v' }), x: 'v', y: 'v' }, // a charge: where it ends, and to where it pushes others
    69004: { lid: 'L', hp: 'L', mp: 'L' }, // what somebody has left
    69005: { skillId: 'v', cdTime: 'v' }, // the rest of the cool-down in ms
    69006: { lid: 'L', killerId: 'L' }, // dies; a monster lies there until 67008
    69007: { lid: 'L', type: 'v' }, // somebody resists
    69008: open(),
    69009: { lid: 'L', inner: 'L' },
    69011: open(),
    69012: open(),
    69013: { lid: 'L', x: 'v', y: 'v' }, // somebody slips to another cell without a step
    69015: 'v', // the skill to cast next
    69016: open(),
    69017: { lid: 'L', dunCount: 'L', maxCount: 'L' }, // the shield of somebody: what is left, and the most
    69018: list({ type: 'v', value: 'L' }),
    69019: list({ type: 'v', value: 'L' }),
  },
  out: {
    1: ['v', 'L', 'v', 'v'], // strikes: skill id (10101 is the plain blow that nobody has to learn), target, cell x, cell y
    14: ['b'], // whether the character fights by itself
  },
});
