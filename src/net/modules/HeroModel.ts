import { Attributes, ChangedWorn } from '../beans';
import { defineModel } from '../defineModel';
import { arr, list, opt } from '../schema';

/** The hero companion. The messages from 22007 on are ours. */
export const HeroModel = defineModel('HeroModel', 22, {
  in: {
    22001: {
      heroId: 'L',
      power: 'L',
      attr: opt({ attributeType: arr('v'), attributeValue: arr('L') }),
      hp: 'L',
      mp: 'v',
      innerPower: 'v',
      name: 's',
      level: 'v',
      reinLevel: 'v',
      career: 'v',
      sex: 'v',
      exp: 'L',
      titleId: 'v',
      fashionId: 'v',
      fashionWingId: 'v',
      fashionFootMark: 'v',
      huanwu: 'v',
      huiji: 'v',
    },
    22004: { fight: 'b', nextCanCallToFightTime: 'v' },
    22007: 'v',
    22009: 'L',
    22010: { attr: opt(Attributes), power: 'L' },
    22011: { levelPower: 'v', curExp: 'L', curLevel: 'v' },
    22012: { cfgId: 'v', reinNum: 'v', fightValue: 'v' },
    22013: list(ChangedWorn), // all that it wears
    22014: { equipChange: list({ equipIndex: 'v', changeEquip: opt(ChangedWorn) }), type: 'v' },
    22015: { index: 'v', curAnger: 'v' }, // of a piece
  },
  out: {
    2: ['v', 'v'], // career, sex
    3: ['b'],
    5: ['v'], // career
    6: ['v'],
    8: ['L'], // target id
  },
});
