import { defineModel } from '../defineModel';
import { list, opt } from '../schema';

/** The ladder across servers. */
export const CrosstiantiModel = defineModel('CrosstiantiModel', 206, {
  in: {
    206002: {
      rankStage: 'v',
      point: 'v',
      star: 'v',
      attendCount: 'v',
      sucCount: 'v',
      leftCount: 'v',
      hasBuyCount: 'v',
      recoverCountDown: 'v',
    },
    206004: {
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
    206006: null,
    206008: {
      thisWeekRankInfoList: list({ rank: 'v', serverName: 's', name: 's', sucCount: 'v', rankStage: 'v' }),
      lastWeekRankInfoList: list({ rank: 'v', serverName: 's', name: 's', sucCount: 'v', rankStage: 'v' }),
      thisWeekInfo: opt({ rankStage: 'v', sucCount: 'v', rank: 'v' }),
      lastWeekInfo: opt({ rankStage: 'v', sucCount: 'v', rank: 'v' }),
    },
    206009: { result: 'b', rankStage: 'v', star: 'v', continuousWinCount: 'v', rewardList: list({ itemId: 'v', count: 'v' }) },
  },
  out: {
    1: [],
    3: [],
    5: [],
    7: [],
  },
});
