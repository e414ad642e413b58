import { Buff } from '../beans';
import { defineModel } from '../defineModel';
import { list, rec } from '../schema';

/** A buff on the character's bar; its times are in seconds. */
const Shown = rec({ lid: 'L', buffId: 'v', endTime: 'v', buffCdEndTime: 'v' });

/** Buffs of everything that fights. All layouts are ours. */
export const BuffModel = defineModel('BuffModel', 70, {
  in: {
    70001: { lid: 'L', bid: 'v' }, // is gone
    70002: Buff,
    70003: Buff,
    70004: list(Shown),
    70005: Shown,
    70006: { lid: 'L', buffId: 'v' },
    70007: { lid: 'L', buffId: 'v' }, // shows once
  },
  out: {},
});
