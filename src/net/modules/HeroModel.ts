import { defineModel } from '../defineModel';
import { arr, opt } from '../schema';

/** The hero companion. */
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
  },
  out: {
    2: ['v', 'v'], // career, sex
    3: ['b'],
    5: ['v'], // career
    6: ['v'],
    8: ['L'], // target id
  },
});
