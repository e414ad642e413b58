import { ItemBean } from '../beans';
import { defineModel } from '../defineModel';
import { list, rec } from '../schema';

const Place = rec({ unionId: 'L', unionName: 's', rank: 'v', score: 'v' });

/** The guild fight. All layouts are ours. */
export const WnfcModel = defineModel('WnfcModel', 191, {
  in: {
    191001: list(Place),
    191002: 'L', // who holds the effect
    191003: 'v', // own score
    191004: { score: 'v', stage: 'v', alreadyStage: 'v' },
    191006: { stage: 'v', alreadyStage: 'v' },
    191007: { rankList: list(Place), itemBean: list(ItemBean) },
    191008: 'v', // buffs held
    191009: { x: 'v', y: 'v' },
  },
  out: {
    5: [],
  },
});
