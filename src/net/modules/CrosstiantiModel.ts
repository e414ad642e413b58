import { ItemBean } from '../beans';
import { defineModel } from '../defineModel';
import { list, opt, rec } from '../schema';

const Place = rec({ rank: 'v', serverName: 's', name: 's', sucCount: 'v', rankStage: 'v' });
const Own = rec({ rankStage: 'v', sucCount: 'v', rank: 'v' });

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
    206008: { thisWeekRankInfoList: list(Place), lastWeekRankInfoList: list(Place), thisWeekInfo: opt(Own), lastWeekInfo: opt(Own) },
    206009: { result: 'b', rankStage: 'v', star: 'v', continuousWinCount: 'v', rewardList: list(ItemBean) },
  },
  out: {
    1: [],
    3: [],
    5: [],
    7: [],
  },
});
