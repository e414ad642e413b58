import { ItemBean } from '../beans';
import { defineModel } from '../defineModel';
import { list, opt, rec } from '../schema';

const Place = rec({ rank: 'v', serverName: 's', name: 's', sucCount: 'v', rankStage: 'v', star: 'v' });

/** The ladder. */
export const TiantiModel = defineModel('TiantiModel', 77, {
  in: {
    77002: {
      rankStage: 'v',
      point: 'v',
      star: 'v',
      attendCount: 'v',
      sucCount: 'v',
      leftCount: 'v',
      hasBuyCount: 'v',
      recoverCountDown: 'v',
    },
    77004: {
      targetList: list({
        serverName: 's',
        targetName: 's',
        targetCareer: 'v',
        targetSex: 'v',
        targetRange: 'v',
        targetStar: 'v',
        sucRate: 'v',
      }),
      duplicateId: 'v',
      uniqueDuplicateId: 'v',
    },
    77006: null,
    77008: { thisWeekRankInfoList: list(Place), thisWeekInfo: opt({ rankStage: 'v', sucCount: 'v', rank: 'v' }) },
    77009: { result: 'b', rankStage: 'v', star: 'v', continuousWinCount: 'v', rewardList: list(ItemBean) },
  },
  out: {
    1: [],
    3: [],
    5: [],
    7: [],
  },
});
