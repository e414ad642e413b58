import { ItemBean } from '../beans';
import { defineModel } from '../defineModel';
import { list } from '../schema';

/** The world boss across servers. */
export const WorldrankModel = defineModel('WorldrankModel', 209, {
  in: {
    209002: {
      panelType: 'v',
      selfHurt: 'L',
      selfRank: 'v',
      dupId: 'v',
      rankBean: list({ roleName: 's', rank: 'v', sid: 'v', hurt: 'L', serverName: 's' }),
    },
    209003: 'L',
    209004: { duplicateId: 'v', itemBean: list(ItemBean), hurt: 'L' },
    209005: {
      monsterId: 'v',
      duplicateId: 'v',
      historyMaxHurt: 'L',
      group: 'L',
      duplicateLeftCount: 'v',
      duplicateLeftBuyCount: 'v',
      remainingTime: 'v',
      career: 'v',
      lastOpenServerDay: 'v',
      tokenExpirationTime: 'v',
    },
  },
  out: {
    1: ['v'], // rank panel
    6: [],
    7: [],
    8: [],
    9: [],
  },
});
