import { defineModel } from '../defineModel';
import { list } from '../schema';

/** Nirvana levels of worn equipment, slot by slot. All layouts are ours. */
export const NiepanModel = defineModel('NiepanModel', 95, {
  in: {
    95002: list({ index: 'v', subType: 'v', level: 'v' }),
    95003: { index: 'v', subType: 'v', level: 'v' },
  },
  out: {
    1: ['v'], // slot
  },
});
