import { Amount } from '../beans';
import { defineModel } from '../defineModel';
import { list } from '../schema';

/** The guild fight. All layouts are ours. */
export const WnfcModel = defineModel('WnfcModel', 191, {
  in: {
    191001: list({ unionId: 'L', unionName: 's', rank: 'v', score: 'v' }),
    191002: 'L', // who holds the effect
    191003: 'v', // own score
    191004: { score: 'v', stage: 'v', alreadyStage: 'v' },
    191006: { stage: 'v', alreadyStage: 'v' },
    191007: { rankList: list({ unionId: 'L', unionName: 's', rank: 'v', score: 'v' }), itemBean: list(Amount) },
    191008: 'v', // buffs held
    191009: { x: 'v', y: 'v' },
  },
  out: {
    5: [],
  },
});
